using System.Text.Json;
using Communication;
using static ProductData;

namespace House;

/// <summary>Judges the store's receipts, credits each once, and tells the client what the player may still buy.</summary>
[LobbyFeature(0, (byte)EMainCommand.LoginPurchaseServer)]
[LobbyFeature(Channel, (byte)EPurchaseCommand.GoogleReceipt)]
[LobbyFeature(Channel, (byte)EPurchaseCommand.PendingPurchaseHasFinished)]
internal sealed class Purchases : HouseService
{
    private const byte Channel = PurchaseChannel.Number;
    private const string Kept = "purchases";

    private static readonly List<ProductData> Products = ProductTable.Read().ProductDatas;

    /// <summary>None until the client has joined the channel.</summary>
    private int? countsToldInHour;

    private enum Verdict : byte
    {
        Credited = 1,
        AlreadyCredited = 2,
        Forged = 3,
        NotSold = 4,
    }

    private IEnumerable<Account> Everybody => Seat.Session.House.Accounts.All;

    private PlayPurse Purse => Account.Recall<PlayPurse>(PlayPurse.Kept) ?? PlayPurse.Open(ClockDay);

    private DateTime LocalTime => Clock.UtcNow.ToLocalTime();

    /// <summary>Begins a little late: the counts let an open shop change its goods, and the client's clock may be behind.</summary>
    private int HourOfCounts => LocalTime.AddSeconds(-2).Hour;

    public static 封包解析 Reply(EPurchaseCommand command)
    {
        var reply = new 封包解析();
        reply.Add_Bytes([Channel, (byte)command]);
        return reply;
    }

    public override void Joined() => Account.Keep(PlayPurse.Kept, Purse.Reopen(ClockDay));

    public override void Received(byte[] payload)
    {
        var request = new 封包解析(payload, 2);
        if (payload[0] != Channel)
            TellWhatIsForSale();
        else if (payload[1] == (byte)EPurchaseCommand.GoogleReceipt)
            Judge(request.Get_String_含長度(), request.Get_String_含長度());
        else
            TellWhetherCredited(request.Get_String());
    }

    public override void Tick()
    {
        if (countsToldInHour is { } hour && hour != HourOfCounts)
            TellCounts();
    }

    private static Bought[] BoughtBy(Account account) => account.Recall<Bought[]>(Kept) ?? [];

    private static StorePurchase.Order? Read(string json)
    {
        try
        {
            return JsonSerializer.Deserialize<StorePurchase.Order>(json);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>A receipt counts once in the whole house, whoever shows it.</summary>
    private Account? Buyer(string order) =>
        Everybody.FirstOrDefault(account => BoughtBy(account).Any(bought => bought.Order == order));

    private void Judge(string json, string signature)
    {
        var order = Read(json);
        var product = Products.Find(product => product.id == order?.productId);
        if (order?.orderId is not { Length: > 0 } id || signature != StorePurchase.Sign(json))
            Tell(Verdict.Forged, Account);
        else if (Buyer(id) is { } buyer)
            Tell(Verdict.AlreadyCredited, buyer);
        else if (product == null || !CanDeliver(product) || HasHadHisShare(product) || !IsCovered(product))
            Tell(Verdict.NotSold, Account);
        else
        {
            // also if others took the last one meanwhile: the store has taken the money
            Credit(id, product);
            // after the coins: it takes the client's cover away, and the next press would buy again before they fly
            Tell(Verdict.Credited, Account);
            TellWhatIsForSale();
        }

        void Tell(Verdict verdict, Account player) =>
            Answer(EPurchaseCommand.GoogleReceipt, (byte)verdict, order?.orderId ?? "", player);
    }

    private void TellWhetherCredited(string order)
    {
        var buyer = Buyer(order);
        Answer(EPurchaseCommand.PendingPurchaseHasFinished, buyer == null ? (byte)0 : (byte)1, order, buyer ?? Account);
    }

    private void Answer(EPurchaseCommand command, byte result, string order, Account player)
    {
        var reply = Reply(command);
        reply.Add_Byte(result);
        reply.Add_String($"{order}\t{player.Name}");
        Send(reply);
    }

    private bool CanDeliver(ProductData product) =>
        product is { productType: ProductType.一般商品, specialFeature: SpecialFeature.沒有 }
        || Seller(product) != null;

    private bool HasHadHisShare(ProductData product) =>
        product.amountLimitType == AmountLimitType.個人限量
            ? Sold(product) >= product.totalAmount
            : product.limitCondition == LimitCondition.沒消費過
                && BoughtBy(Account).Any(bought => bought.Product == product.id);

    /// <summary>
    /// Anybody can sign a receipt, so the house believes no more of them than the player's purse can have paid. A refused one
    /// stays with the store and can be sent again.
    /// </summary>
    private bool IsCovered(ProductData product) => (decimal)product.price <= Purse.MoneyOn(ClockDay);

    private Goods? Seller(ProductData product) =>
        Seat.Services.OfType<Goods>().FirstOrDefault(goods => goods.Sells(product));

    private void Credit(string order, ProductData product)
    {
        Seat.Session.House.Accounts.MustOutlastPowerCut = true;
        Account.Keep<Bought[]>(Kept, [.. BoughtBy(Account), new(order, product.id, product.price, LocalTime)]);
        Account.Keep(PlayPurse.Kept, Purse.After((decimal)product.price, ClockDay));
        Seller(product)?.Deliver(product);
        if (product.productType == ProductType.一般商品)
        {
            Account.Coins.Pay(product.NowCoinAmount);
            var news = Reply(EPurchaseCommand.PurchasedCoin);
            news.Add_ULong_6(product.NowCoinAmount);
            news.Add_ULong_6(Account.Coins.ToTell);
            news.Add_Byte(product.specialFeature == SpecialFeature.額外金幣7天 ? DailyCoins.DayCount : (byte)0);
            Send(news);
        }
    }

    /// <summary>The counts go first: the client chooses its banners as soon as it knows the past purchases.</summary>
    private void TellWhatIsForSale()
    {
        TellCounts();
        var bought = BoughtBy(Account);
        var past = Reply(EPurchaseCommand.PastBuyInformation);
        past.Add_Byte(0);
        past.Add_Bytes(BitConverter.GetBytes(bought.Select(purchase => purchase.Price).DefaultIfEmpty().Max()));
        if (bought is [.., var last])
            past.Add_DateTime(last.At);
        Send(past);
    }

    private void TellCounts()
    {
        countsToldInHour = HourOfCounts;
        var limited = Products.FindAll(product => product.amountLimitType != AmountLimitType.不限);
        var counts = Reply(EPurchaseCommand.LimitedProductCount);
        counts.Add_Byte((byte)limited.Count);
        foreach (var product in limited)
        {
            counts.Add_String_含長度(product.id);
            counts.Add_UShort_2((ushort)Math.Max(0, product.totalAmount - Sold(product)));
        }
        Send(counts);
    }

    /// <summary>A player's own limit is by the month. The house's is by the day, and the made-up players buy most of it by midnight.</summary>
    private int Sold(ProductData product)
    {
        var today = LocalTime.Date;
        return product.amountLimitType == AmountLimitType.個人限量
            ? Since(today.AddDays(1 - today.Day), Account)
            : Everybody.Sum(account => Since(today, account)) + product.totalAmount * LocalTime.Hour / 24;

        int Since(DateTime start, Account account) =>
            BoughtBy(account).Count(bought => bought.Product == product.id && bought.At >= start);
    }

    /// <param name="At">In the house's local time.</param>
    private sealed record Bought(string Order, string Product, float Price, DateTime At);
}
