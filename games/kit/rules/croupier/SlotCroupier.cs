using Communication;

namespace Games.Kit;

/// <summary>
/// Deals for a game of bets and results. A game draws what a bet brings and writes its messages; charging, paying,
/// refusals, named deals and unfinished rounds are dealt with here.
/// </summary>
/// <remarks>
/// A client that resumes a round adds its win to the money that it was told at the login. So that part of a win is held
/// back, and paid when the round has been seen or is dropped.
/// </remarks>
public abstract class SlotCroupier : Croupier
{
    private const string Open = "round";
    private const int MostTries = 20_000_000;

    /// <summary>The deals that every slot has, by what they win. The client celebrates from 15, 25 and 50 times the bet on.</summary>
    public static IReadOnlyDictionary<string, Func<Spin, bool>> UsualDeals { get; } =
        new Dictionary<string, Func<Spin, bool>>
        {
            ["plain"] = spin => spin is { Win: 0, HasFeature: false },
            ["small win"] = spin => spin is { Times: > 0 and < 2, HasFeature: false },
            ["good win"] = spin => spin is { Times: >= 4 and < 15, HasFeature: false },
            ["big win"] = spin => spin is { Times: >= 15 and < 25, HasFeature: false },
            ["super win"] = spin => spin.Times is >= 25 and < 50,
            ["mega win"] = spin => spin.Times >= 50,
        };

    public override IReadOnlyCollection<string> Deals => [.. UsualDeals.Keys, .. Feats.Keys];

    /// <summary>What a spin of this game can achieve. Each is a named deal, and the house is told of those that come.</summary>
    protected virtual IReadOnlyDictionary<string, Func<Spin, bool>> Feats { get; } =
        new Dictionary<string, Func<Spin, bool>>();

    /// <summary>The player's money once he has seen the round.</summary>
    protected long Money => Seat.Money + Seat.Promised;

    /// <summary>The spin that the player has not seen to its end, if it can be resumed or awaits his choice.</summary>
    protected Spin? UnfinishedSpin => Seat.Recall<OpenRound>(Open)?.Spin;

    /// <summary>Draws until the spin is of the kind that was asked for.</summary>
    /// <exception cref="ArgumentException">There is no such deal, or it never comes.</exception>
    public virtual Spin Draw(Random random, int totalBet, string deal)
    {
        if (!Feats.TryGetValue(deal, out var fits) && !UsualDeals.TryGetValue(deal, out fits))
            throw new ArgumentException($"There is no deal '{deal}'; there are: {string.Join(", ", Deals)}");
        for (var i = 0; i < MostTries; i++)
            if (Draw(random, totalBet) is var spin && fits(spin))
                return spin;
        throw new ArgumentException($"The deal '{deal}' never comes.");
    }

    public override void Joined() => Seat.Send(7);

    public override void Received(byte[] payload)
    {
        if (payload is [11, 1])
            SitDown();
        else if (payload is [var head, ..] && head == Protocol.Bet)
            Bet(ReadBet(payload));
    }

    public override void RoundShown()
    {
        if (UnfinishedSpin is { AwaitsChoice: true } undecided)
            Book(undecided with { AwaitsChoice = false });
        if (Seat.Recall<OpenRound>(Open) is not { } round)
            return;
        Seat.Drop(Open);
        Seat.Promised = 0;
        Seat.Pay(round.HeldBack);
    }

    protected virtual byte[] WriteResult(Spin spin) => Protocol.WriteResult(Money, spin);

    /// <summary>The answer to the machine's login: what stands on the reels.</summary>
    protected abstract byte[] WriteMachine(Spin? unfinished);

    /// <summary>The total bet of a request; 0 for one that is malformed.</summary>
    protected virtual long ReadBet(byte[] request) =>
        request.Length == 5 ? (long)new 封包解析(request, 1).Get_int_4() * Protocol.BetUnit : 0;

    /// <summary>What the client adds to the player's money when it resumes this spin; none if it can't resume it.</summary>
    protected virtual long? WinOnResume(Spin spin) => null;

    /// <summary>Takes the bet from the player's money; false if he can't pay it. A free game costs nothing.</summary>
    protected virtual bool TryCharge(int totalBet) => Seat.TryCharge(totalBet);

    /// <summary>A spin has been drawn for a real bet, and is about to be paid: the place to feed and empty pools and meters.</summary>
    protected virtual Spin Complete(Spin spin) => spin;

    /// <summary>What stands on the reels when a player sits down: a spin without a win.</summary>
    protected Spin DrawPlain()
    {
        Spin spin;
        do spin = Draw(Seat.Random, 10_000, "plain");
        while (!IsGoodStart(spin));
        return spin;
    }

    /// <summary>
    /// Whether a board is fit to be seen first: its tall and giant pictures are whole. In play the reels may cut them.
    /// </summary>
    protected virtual bool IsGoodStart(Spin spin) => true;

    /// <summary>The player has made the choice that <see cref="UnfinishedSpin"/> awaits, and this is what has come of it.</summary>
    protected void Choose(Spin outcome)
    {
        if (UnfinishedSpin is not { AwaitsChoice: true })
            throw new InvalidOperationException("No choice is awaited.");
        Book(outcome);
    }

    /// <summary>Answers the machine's login.</summary>
    protected virtual void SitDown()
    {
        if (UnfinishedSpin is { } spin && WinOnResume(spin) == null)
            RoundShown();
        var round = Seat.Recall<OpenRound>(Open);
        Seat.Promised = round?.HeldBack ?? 0;
        Seat.Send(WriteMachine(round?.Spin));
    }

    private void Bet(long totalBet)
    {
        RoundShown();
        if (totalBet is <= 0 or > int.MaxValue || !Seat.MayBet((int)totalBet) || !TryCharge((int)totalBet))
        {
            if (Protocol.Refusal is { } refusal)
                Seat.Send(refusal);
            return;
        }
        var spin = Complete(
            Seat.TakeDeal() is { } deal ? Draw(Seat.Random, (int)totalBet, deal) : Draw(Seat.Random, (int)totalBet)
        );
        Book(spin);
        Seat.Send(WriteResult(spin));
    }

    /// <summary>Pays what is due now, and keeps the spin if there is more to come.</summary>
    private void Book(Spin spin)
    {
        var heldBack = spin.AwaitsChoice ? spin.Win : WinOnResume(spin);
        Seat.Promised = heldBack ?? 0;
        Seat.Pay(spin.Win - Seat.Promised);
        if (heldBack is { } amount)
            Seat.Keep(Open, new OpenRound(spin, amount));
        else
            Seat.Drop(Open);
        if (!spin.AwaitsChoice)
            Seat.Played(spin.TotalBet, spin.Win, [.. Feats.Where(feat => feat.Value(spin)).Select(feat => feat.Key)]);
    }

    private sealed record OpenRound(Spin Spin, long HeldBack);
}
