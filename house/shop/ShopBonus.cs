using Communication;

namespace House;

/// <summary>Coins for nothing in the shop's window, every eight hours.</summary>
[LobbyFeature(PurchaseChannel.Number, (byte)EPurchaseCommand.ShopBonus)]
internal sealed class ShopBonus : HouseService
{
    private const string Wait = "shop.bonus";

    private static readonly TimeSpan Period = TimeSpan.FromHours(8);

    private int toldAmount;

    private int Amount => (int)Account.Scaled(20_000);

    public override void Received(byte[] payload)
    {
        if (TryStartWait(Wait, Period))
            Account.Coins.Pay(Amount);
        var reply = Purchases.Reply(EPurchaseCommand.ShopBonus);
        reply.Add_Byte(1);
        reply.Add_ULong_6(Account.Coins.ToTell);
        Send(reply);
        TellNext();
    }

    /// <summary>At the login, and when a new level makes it larger.</summary>
    public override void Tick()
    {
        if (toldAmount != Amount)
            TellNext();
    }

    private void TellNext()
    {
        var left = WaitLeft(Wait, Period);
        var news = new 封包解析();
        news.Add_Bytes([0, (byte)EMainCommand.ShopBonus]);
        news.Add_int_3(toldAmount = Amount);
        // the client's clock may be a little behind: what is due has been so for ever
        news.Add_DateTime(left == TimeSpan.Zero ? default : (Clock.UtcNow + left).ToLocalTime());
        SendHeld(news);
    }
}
