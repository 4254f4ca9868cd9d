using System.Text.Json;
using Engine;

/// <summary>
/// Stands in for the app store. It takes play money from a purse that grows by the day, and keeps each purchase on disk
/// until the program confirms it, so that an unfinished one is delivered again at the next start.
/// </summary>
public sealed class Store(InAppPurchase listener)
{
    public const decimal DailyMoney = 3;
    public const decimal MostMoney = 100;

    private const decimal FirstMoney = 5;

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

    /// <summary>In dollars.</summary>
    public decimal Purse
    {
        get => Math.Min(MostMoney, books.Money + DailyMoney * Math.Max(0, (Today - books.CountedOn).Days));
        set => Write(books with { Money = value, CountedOn = Today > books.CountedOn ? Today : books.CountedOn });
    }

    private static DateTime Today => Stage.Clock.UtcNow.ToLocalTime().Date;

    private static string FileName => Path.Combine(Device.DataFolder, "store.json");

    public void Initialize(IReadOnlyList<string> products)
    {
        if ((Fault ?? (products.Count == 0 ? InitializationFailure.NoProductsAvailable : null)) is { } failure)
        {
            listener.OnInitializeFailed(failure);
            return;
        }
        books = Read();
        Write(books); // the purse grows from the first start on
        listener.OnInitialized();
        foreach (var purchase in books.Unfinished)
            listener.ProcessPurchase(purchase);
    }

    public void InitiatePurchase(string id)
    {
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
        var sheet = StandInSheet.Open("模擬商店", () => listener.OnPurchaseFailed(null, PurchaseFailure.UserCancelled));
        sheet.Page.AddSprite("icon_shop", 0, 108, 72, 72);
        sheet.AddText(product.name, 0, 48, 28);
        sheet.AddText(product.PriceText, 0, 0, 44);
        sheet.AddText($"模擬錢包餘額 ${Purse:0.00}（每天增加 ${DailyMoney:0.00}）", 0, -54, 20);
        sheet.AddText("這是模擬付款，不會使用真實金錢。", 0, -88, 20);
        sheet.AddChoice(
            "btn_dark",
            "取消",
            -120,
            -160,
            () => listener.OnPurchaseFailed(null, PurchaseFailure.UserCancelled)
        );
        sheet.AddChoice("btn_green", "付款", 120, -160, () => Pay(product));
    }

    private void Pay(ProductData product)
    {
        var left = Purse - (decimal)product.price;
        if (left < 0)
        {
            listener.OnPurchaseFailed(null, PurchaseFailure.PaymentDeclined);
            return;
        }
        var purchase = StorePurchase.Of(product);
        // written together with the purse: a crash leaves both or neither
        books = books with
        {
            Unfinished = [.. books.Unfinished, purchase],
        };
        Purse = left;
        listener.ProcessPurchase(purchase);
    }

    private void Write(Books changed) =>
        Files.Write(FileName, JsonSerializer.Serialize(books = changed), ownerOnly: true);

    private static Books Read()
    {
        try
        {
            return JsonSerializer.Deserialize<Books>(Files.ReadText(FileName) ?? "{}") ?? new();
        }
        catch (JsonException error)
        {
            Log.Error(error, "Reading the store's books");
            return new();
        }
    }

    private sealed record Books
    {
        public decimal Money { get; init; } = FirstMoney;

        public DateTime CountedOn { get; init; } = Today;

        public StorePurchase[] Unfinished { get; init; } = [];
    }
}
