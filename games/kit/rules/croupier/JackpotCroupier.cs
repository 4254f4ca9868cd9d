namespace Games.Kit;

/// <summary>
/// Deals for a machine with a history board and with <see cref="JackpotPools"/>. Each player sees the pools as large as he
/// can win them, by his highest bet; a lower bet wins its share. A spin that wins a pool ends with the step
/// <see cref="Jackpot"/>.
/// </summary>
/// <param name="times">What each pool starts from, as a multiple of the bet.</param>
public abstract class JackpotCroupier(int[] times) : HistoryCroupier
{
    private static readonly TimeSpan NewsEvery = TimeSpan.FromSeconds(2);

    private DateTime told;

    /// <summary>News of an emptied pool would give away a jackpot that the player has yet to see.</summary>
    private bool isRoundOnScreen;

    /// <summary>As this player can win them at this moment.</summary>
    protected long[] PoolsNow => ValuesOf(SharedNow(), Seat.HighestBet);

    /// <summary>The pools as the latest spin has found them, or as they stood when the player sat down.</summary>
    protected long[] Pools { get; private set; } = [];

    public override void Tick()
    {
        base.Tick();
        if (Pools.Length == 0 || isRoundOnScreen || (Seat.Clock.UtcNow - told).Duration() < NewsEvery)
            return;
        told = Seat.Clock.UtcNow;
        TellPools(PoolsNow);
    }

    public override void RoundShown()
    {
        base.RoundShown();
        isRoundOnScreen = false;
    }

    /// <summary>The pool that a spin wins, counted from 0.</summary>
    protected static int? JackpotOf(Spin spin) => spin.Rounds[^1].Cells is [var pool] ? pool : null;

    /// <summary>All steps but the jackpot.</summary>
    protected static IEnumerable<DealtRound> BoardsOf(Spin spin) => spin.Rounds.Where(step => step.Cells.Length > 1);

    /// <summary>The deals "jackpot 1" and so on, and "bonus game".</summary>
    protected static Dictionary<string, Func<Spin, bool>> NameFeats(int pools, Func<Spin, bool> hasBonus)
    {
        var feats = Enumerable
            .Range(0, pools)
            .ToDictionary(pool => $"jackpot {pool + 1}", pool => (Func<Spin, bool>)(spin => JackpotOf(spin) == pool));
        feats["bonus game"] = hasBonus;
        return feats;
    }

    /// <summary>Wins what the pool starts from; a real spin gets its growth too.</summary>
    protected DealtRound Jackpot(int pool, int totalBet) => new([(byte)pool], (long)times[pool] * totalBet);

    /// <summary>Every few seconds between rounds, for a game whose client listens.</summary>
    protected virtual void TellPools(long[] pools) { }

    protected override void SitDown()
    {
        Pools = PoolsNow;
        base.SitDown();
        (told, isRoundOnScreen) = (default, false);
    }

    protected override Spin Complete(Spin spin)
    {
        var (shared, share) = (SharedNow(), (double)spin.TotalBet / Seat.HighestBet);
        shared.Feed(share);
        (Pools, isRoundOnScreen) = (ValuesOf(shared, Seat.HighestBet), true);
        if (JackpotOf(spin) is { } pool)
        {
            var won = spin.Rounds[^1] with { Win = ValuesOf(shared, spin.TotalBet)[pool] };
            spin = spin with { Rounds = [.. BoardsOf(spin), won] };
            shared.Take(pool, share);
        }
        return base.Complete(spin);
    }

    private long[] ValuesOf(JackpotPools shared, int bet) =>
        [.. times.Select((start, pool) => (long)((1 + shared.Growth[pool]) * start * bet))];

    private JackpotPools SharedNow()
    {
        var shared = Seat.Shared<JackpotPools>();
        shared.LetOthersPlay(Seat.Clock.UtcNow);
        return shared;
    }
}
