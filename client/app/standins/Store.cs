/*
 * Sells products for play money and keeps purses and unfinished purchases together in store.json.
 * Initialize reads that file and must come first, since a write before it would replace the stored
 * books with empty ones. InitiatePurchase checks the product and opens a sheet; paying records the
 * purchase, charges the purse and tells the listener, and ConfirmPendingPurchase then strikes the
 * purchase off. Changes reach the disk through Write, which saves the whole record.
 */
using System.Text.Json;
using Engine;

/// <summary>
/// Stands in for the app store. It takes play money from the player's own purse, and keeps each purchase on disk until the
/// program confirms it, so that an unfinished one is delivered again at the next start.
/// </summary>
public sealed class Store(InAppPurchase listener)
{
    private Books books = new();

    public enum InitializationFailure
    {
        PurchasingUnavailable,
        NoProductsAvailable,
        AppNotKnown,
    }

    public enum PurchaseFailure
    {
        PurchasingUnavailable,
        ExistingPurchasePending,
        ProductUnavailable,
        SignatureInvalid,
        UserCancelled,
        PaymentDeclined,
        DuplicateTransaction,
        Unknown,
    }

    /// <summary>Lets the store refuse to start.</summary>
    public static InitializationFailure? Fault { get; set; }

    /// <summary>Of the player who is logged in.</summary>
    public PlayPurse Purse
    {
        // A player without an entry gets a new purse that is not stored until something sets it.
        get => books.Purses.GetValueOrDefault(Player) ?? PlayPurse.Open(Today);
        set => Write(books with { Purses = new(books.Purses) { [Player] = value } });
    }

    public decimal Money => Purse.MoneyOn(Today);

    private static string Player => Lobby.BasicInfo.UserID;

    private static DateOnly Today => DateOnly.FromDateTime(Stage.Clock.UtcNow.ToLocalTime());

    private static string FileName => Path.Combine(Device.DataFolder, "store.json");

    public void Initialize(IReadOnlyList<string> products)
    {
        books = Read();
        if ((Fault ?? (products.Count == 0 ? InitializationFailure.NoProductsAvailable : null)) is { } failure)
        {
            listener.OnInitializeFailed(failure);
            return;
        }
        // Confirming swaps in a new array, so the listener may confirm a purchase while the loop
        // below walks the old one.
        listener.OnInitialized();
        foreach (var purchase in books.Unfinished)
            listener.ProcessPurchase(purchase);
    }

    /// <summary>The player has logged in. His play money grows from the first time on.</summary>
    public void OpenPurse()
    {
        var purse = Purse.Reopen(Today);
        // Without an entry the right side is null, so a player's first login stores his purse.
        if (purse != books.Purses.GetValueOrDefault(Player))
            Purse = purse;
    }

    public void InitiatePurchase(string id)
    {
        // A product with an unconfirmed purchase can't be bought again; the failure carries that
        // earlier purchase along.
        if (Utility.ZibUtility.m_ProductDataManager.GetProductData(id) is not { } product)
            listener.OnPurchaseFailed(null, PurchaseFailure.ProductUnavailable);
        else if (Array.Find(books.Unfinished, purchase => purchase.ProductId == id) is { } unfinished)
            listener.OnPurchaseFailed(unfinished, PurchaseFailure.DuplicateTransaction);
        else
            Offer(product);
    }

    public void ConfirmPendingPurchase(StorePurchase done) =>
        Write(books with { Unfinished = Array.FindAll(books.Unfinished, purchase => purchase != done) });

    private void Offer(ProductData product)
    {
        // Decides which buttons appear: when the money falls short, only the cancel button is
        // there, in the middle at 0 instead of -120.
        var isCovered = Money >= (decimal)product.price;
        var sheet = StandInSheet.Open(StandInSheet.Booth.Shop, "模擬商店", Cancel);
        var goods = sheet.Page.AddCard(0, 62, 500, 170, Tone.Red).Node;
        goods.AddSprite("prize_bag", -160, 0, 150, 150).Node.Beating(1.05f);
        goods.AddLabel(product.name, 70, 36, 34, TextStyle.Gold, 290);
        goods.AddLabel(product.PriceText, 70, -30, 60, TextStyle.Amount, 290);
        sheet.AddText($"模擬錢包餘額 ${Money:0.00}（每天增加 ${PlayPurse.DailyMoney:0.00}）", 0, -56, 23);
        sheet.AddText(isCovered ? "這是模擬付款，不會使用真實金錢。" : "餘額不足，還不能購買。", 0, -94, 23);
        sheet.AddChoice("btn_dark", "取消", isCovered ? -120 : 0, -168, Cancel);
        if (isCovered)
            sheet.AddChoice("btn_green", "付款", 120, -168, () => Pay(product));

        void Cancel() => listener.OnPurchaseFailed(null, PurchaseFailure.UserCancelled);
    }

    private void Pay(ProductData product)
    {
        var purchase = StorePurchase.Of(product);
        // written together with the purse: a crash leaves both or neither
        books = books with
        {
            Unfinished = [.. books.Unfinished, purchase],
        };
        // The setter writes the whole record, so the purchase added above is saved here too,
        // before the listener hears of it.
        Purse = Purse.After((decimal)product.price, Today);
        listener.ProcessPurchase(purchase);
    }

    /// <summary>
    /// Memory changes first, as the argument is evaluated before the file is written.
    /// </summary>
    private void Write(Books changed) => Files.Write(FileName, JsonSerializer.Serialize(books = changed));

    private static Books Read()
    {
        try
        {
            return JsonSerializer.Deserialize<Books>(Files.ReadText(FileName) ?? "{}") ?? new();
        }
        catch (JsonException)
        {
            // Setting the old file aside happens inside the message, so that call must stay even
            // if the log goes.
            Log.Error(
                $"The store's books are damaged, and its play money begins anew. The old file is now '{Files.KeepDamaged(FileName)}'"
            );
            return new();
        }
    }

    private sealed record Books
    {
        /// <summary>By their owners' user ids.</summary>
        public Dictionary<string, PlayPurse> Purses { get; init; } = [];

        public StorePurchase[] Unfinished { get; init; } = [];
    }
}
