using Communication;

namespace Games.Kit;

/// <summary>
/// Deals for the games whose result is [head][money][win][boards], nearly all line slots. A game gives what one spin
/// brings; money, refusals, named deals and spins that were left unfinished are dealt with here.
/// </summary>
public abstract class SlotCroupier : Croupier
{
    private const string Unfinished = "spin";
    private const int MostTries = 2_000_000;

    /// <summary>The deals that every slot has, by what they win. The client celebrates from 15, 25 and 50 times the bet on.</summary>
    private static readonly Dictionary<string, Func<Spin, bool>> UsualDeals = new()
    {
        ["plain"] = spin => spin is { Win: 0, HasFeature: false },
        ["small win"] = spin => spin is { Times: > 0 and < 2, HasFeature: false },
        ["good win"] = spin => spin is { Times: >= 4 and < 15, HasFeature: false },
        ["big win"] = spin => spin is { Times: >= 15 and < 25, HasFeature: false },
        ["super win"] = spin => spin.Times is >= 25 and < 50,
        ["mega win"] = spin => spin.Times >= 50,
    };

    public override IReadOnlyCollection<string> Deals => [.. UsualDeals.Keys, .. OwnDeals.Keys];

    protected virtual byte RefusalHead => 21;

    /// <summary>Bets travel in this unit.</summary>
    protected virtual int BetUnit => 100;

    /// <summary>The game's own named deals, by what makes them.</summary>
    protected virtual IReadOnlyDictionary<string, Func<Spin, bool>> OwnDeals { get; } =
        new Dictionary<string, Func<Spin, bool>>();

    /// <summary>Draws all that one bet brings. Charges and pays nothing: simulations draw millions.</summary>
    public abstract Spin Draw(Random random, int totalBet);

    /// <summary>The player's latest spin, if it had more than one board and he has not left the machine since.</summary>
    protected Spin? UnfinishedSpin => Seat.Recall<Spin>(Unfinished);

    public override void Joined() => Seat.Send(7);

    public override void Received(byte[] payload)
    {
        if (payload is [11, 1])
            Seat.Send(InitialData());
        else if (payload.Length == 5 && payload[0] == BetHead)
            Bet(new 封包解析(payload, 1).Get_int_4());
    }

    public override void RoundShown() => Seat.Drop(Unfinished);

    /// <summary>Draws until the spin is of the kind that was asked for.</summary>
    /// <exception cref="ArgumentException">There is no such deal, or it never comes.</exception>
    public Spin Draw(Random random, int totalBet, string deal)
    {
        if (!UsualDeals.TryGetValue(deal, out var fits) && !OwnDeals.TryGetValue(deal, out fits))
            throw new ArgumentException($"There is no deal '{deal}'; there are: {string.Join(", ", Deals)}");
        for (var i = 0; i < MostTries; i++)
            if (Draw(random, totalBet) is var spin && fits(spin))
                return spin;
        throw new ArgumentException($"The deal '{deal}' never comes.");
    }

    /// <summary>What the client hears of an unfinished spin besides the win of its first board: the rest, or all of it.</summary>
    protected virtual long PendingScore(Spin spin) => spin.Win - spin.Rounds[0].Win;

    private void Bet(int units)
    {
        var totalBet = (long)units * BetUnit;
        if (totalBet is <= 0 or > int.MaxValue || !Seat.MayBet((int)totalBet) || !Seat.TryCharge(totalBet))
        {
            Seat.Send(RefusalHead);
            return;
        }
        var spin = Seat.TakeDeal() is { } deal
            ? Draw(Seat.Random, (int)totalBet, deal)
            : Draw(Seat.Random, (int)totalBet);
        Seat.Pay(spin.Win);
        if (spin.HasFeature)
            Seat.Keep(Unfinished, spin);
        else
            Seat.Drop(Unfinished);
        var result = new 封包解析();
        result.Add_Byte(BetHead);
        result.Add_ULong_6(Seat.Money);
        result.Add_ULong_6(spin.Win);
        foreach (var round in spin.Rounds)
            result.Add_Bytes(round.Cells);
        Seat.Send(result.ToByteArray());
    }

    /// <summary>
    /// The board that stands on the reels, and the free games that a player who lost his line has not seen to their end.
    /// They are paid already.
    /// </summary>
    private byte[] InitialData()
    {
        var spin = UnfinishedSpin;
        var board = (spin ?? Draw(Seat.Random, BetUnit, "plain")).Rounds[0];
        var data = new 封包解析();
        data.Add_Byte(111);
        data.Add_UShort_2((ushort)board.Cells.Length);
        data.Add_Bytes(board.Cells);
        data.Add_Byte(spin == null ? (byte)0 : (byte)1);
        if (spin == null)
            return data.ToByteArray();
        data.Add_UShort_2((ushort)(spin.TotalBet / BetUnit));
        data.Add_ULong_6(board.Win);
        data.Add_ULong_6(PendingScore(spin));
        foreach (var round in spin.Rounds)
            data.Add_Bytes(round.Cells);
        return data.ToByteArray();
    }
}
