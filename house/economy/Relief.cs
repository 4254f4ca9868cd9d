using Communication;

namespace House;

/// <summary>
/// Coins for a player who has hardly any left, for watching an advert. The first few of a day set him up at his own level;
/// after them there is always enough for some small bets, and too little to be worth losing for.
/// </summary>
[LobbyFeature(0, Command)]
internal sealed class Relief : HouseService
{
    private const byte Command = (byte)EMainCommand.Bankrupt;
    private const byte Ask = 1;
    private const byte Take = 2;
    private const string Offered = "relief.offer";
    private const string Wait = "relief.next";
    private const string Taken = "relief.taken";
    private const int GenerousOnesADay = 3;

    /// <summary>An offer is shown for so long, and so long after one was taken there is none.</summary>
    private static readonly TimeSpan Period = TimeSpan.FromMinutes(3);

    private Offer Present =>
        TimesToday(Taken) < GenerousOnesADay ? new(Account.Scaled(100_000), 5) : new(30 * Economy.LowestBet, 0);

    public override void Received(byte[] payload)
    {
        if (payload is [_, _, Ask, ..])
            MakeOffer();
        else if (payload is [_, _, Take, ..])
            Pay();
    }

    private void MakeOffer()
    {
        var offer = Present;
        // his chips on a table count as the coins that he has bet: what they will bring would betray the result
        var coins = Account.Coins.ToTell + Account.TableStakes.Where(stake => !stake.IsInBills).Sum(stake => stake.Bet);
        var isOpen = coins < offer.Coins && WaitLeft(Wait, Period) == TimeSpan.Zero;
        Account.Keep(Offered, isOpen ? offer : null);
        var reply = new 封包解析();
        reply.Add_Bytes([0, Command, Ask]);
        reply.Add_Bool(isOpen);
        reply.Add_TimeSpan(Period);
        reply.Add_ULong_6(offer.Coins);
        reply.Add_Byte(offer.Spins);
        Send(reply);
    }

    /// <summary>The client waits for the answer, also when there is nothing to pay.</summary>
    private void Pay()
    {
        if (Account.Recall<Offer>(Offered) is { } offer && TryStartWait(Wait, Period))
        {
            Account.Drop(Offered);
            CountToday(Taken);
            Account.Coins.Pay(offer.Coins);
            Account.ExtraSpins += offer.Spins;
        }
        Send(0, Command, Take);
    }

    private sealed record Offer(long Coins, byte Spins);
}
