/*
 * Remembers the discount and the spins last told to the client, and on each tick compares them
 * with the current ones. A difference sends the news and renews the remembered value, so a change
 * is told once. A request from the client is answered at once from the current values.
 */
using Communication;

namespace House;

/// <summary>Tells the client what makes bets cheaper, when it asks and when it changes: a discount, and extra spins.</summary>
[LobbyFeature(0, DiscountCommand), LobbyFeature(0, SpinsCommand)]
internal sealed class CheapBets : HouseService
{
    private const byte DiscountCommand = (byte)EMainCommand.BetCostOff;
    private const byte SpinsCommand = (byte)EMainCommand.ExtraSpin;
    private const byte News = 1;
    private const byte Prolonged = 2;

    private Discount discount = Discount.None;
    private int spins;

    public override void Joined() => (discount, spins) = (DiscountHere, Account.ExtraSpins);

    public override void Received(byte[] payload)
    {
        if (payload[1] == DiscountCommand)
            TellDiscount();
        else
            TellSpins();
    }

    /// <summary>The end of a discount needs no word: the client counts down to it.</summary>
    public override void Tick()
    {
        if (spins != Account.ExtraSpins)
            TellSpins();
        if (discount == DiscountHere)
            return;
        // Sent ahead of the details, and only if the old discount still runs and the new one ends
        // later. It must come before TellDiscount, which overwrites the old one.
        if (discount.RunsAt(Clock.UtcNow) && DiscountHere.End > discount.End)
            Send(0, DiscountCommand, Prolonged);
        TellDiscount();
    }

    private void TellDiscount()
    {
        discount = DiscountHere;
        // An expired discount is told as None, while the field keeps what was read, so that Tick
        // sees no difference and stays quiet.
        var running = discount.RunsAt(Clock.UtcNow) ? discount : Discount.None;
        var news = new 封包解析();
        news.Add_Bytes([0, DiscountCommand, News, running.Percent]);
        news.Add_UShort_2((ushort)Math.Min(running.Minutes, ushort.MaxValue));
        // The remaining time follows only for a running discount; without one the message ends
        // after the minutes.
        if (running != Discount.None)
            news.Add_TimeSpan(running.End - Clock.UtcNow);
        Send(news);
    }

    private void TellSpins()
    {
        spins = Account.ExtraSpins;
        var news = new 封包解析();
        news.Add_Bytes([0, SpinsCommand, 0]);
        news.Add_int_3(spins);
        Send(news);
    }
}
