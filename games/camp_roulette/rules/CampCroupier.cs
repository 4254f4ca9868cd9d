using Games.Kit;

namespace Games.CampRoulette;

/// <summary>
/// Deals a whole round at once, and tells the player how the pools grow. The steps of a spin are its base board and, if
/// there is a bonus, the camp with its awards, and each free board.
/// </summary>
public abstract class CampCroupier(int game) : SlotCroupier
{
    private const string ProgressKey = "progress";
    private const int MostFreeGames = 99;

    private static readonly long[] NoExtras = new long[Pools.JP_TOTAL_COUNT];
    private static readonly TimeSpan NewsEvery = TimeSpan.FromSeconds(2);

    private readonly CampOdds odds = new(game);
    private DateTime told;

    /// <summary>News of an emptied pool would give away a jackpot that the player has yet to see.</summary>
    private bool isRoundOnScreen;

    public override Protocol Protocol => Messages.Protocol;

    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats { get; } = NameFeats();

    protected override Spin DrawSpin(Random random, int totalBet)
    {
        var (rules, pools) = (GameData.Usual, new Pools(NoExtras));
        List<byte[]> boards = [odds.DealBoard(random)];
        var first = rules.CreateRoundData(boards[0], totalBet, pools);
        if (!first.g_bNeedBonusGame)
            return new(totalBet, [new(boards[0], first.Score)]);
        var (camp, awards) = ((EBonusCamp)random.Next(2), odds.DealAwards(random));
        var freeGames = new BonusData(awards[^1]).g_iFreeSpinCount;
        while (boards.Count <= freeGames)
        {
            var board = odds.DealBoard(random, camp);
            var more = rules.CreateRoundData(board, totalBet, pools).g_iMoreFreeSpinCount;
            if (freeGames + more > MostFreeGames)
                continue;
            boards.Add(board);
            freeGames += more;
        }
        return Count(new(NoExtras, [.. boards], camp, awards), totalBet, pools);
    }

    public override void Received(byte[] payload)
    {
        if (payload is not [Heads.SpecialGame])
            base.Received(payload);
        else if (UnfinishedSpin != null)
            Latest = Latest with { Starts = Latest.Starts + 1 };
    }

    public override void Tick()
    {
        if (isRoundOnScreen || (Seat.Clock.UtcNow - told).Duration() < NewsEvery)
            return;
        told = Seat.Clock.UtcNow;
        Seat.Send(Messages.WritePools(PoolsNow().Extras));
    }

    public override void RoundShown()
    {
        base.RoundShown();
        isRoundOnScreen = false;
    }

    /// <summary>The drawn spin knows only what the pools start from: here it gets their extras too.</summary>
    protected override Spin Complete(Spin spin)
    {
        var shared = PoolsNow();
        shared.Feed(spin.TotalBet);
        (Latest, isRoundOnScreen) = (new(shared.Extras), true);
        return PayFrom(shared, spin);
    }

    /// <summary>Counts a drawn spin again with the pools as they stand, and empties those that it wins.</summary>
    public static Spin PayFrom(SharedPools shared, Spin spin)
    {
        var pools = new Pools(shared.Extras);
        spin = Count(BlockOf(spin, shared.Extras), spin.TotalBet, pools);
        shared.Extras = [.. pools.Extras];
        return spin;
    }

    /// <summary>The client puts what it had shown back into its score, and ends with the whole win.</summary>
    protected override long? WinOnResume(Spin spin) => spin.HasFeature ? spin.Win : null;

    protected override byte[] WriteResult(Spin spin) =>
        Messages.WriteResult(Money, spin.Win, BlockOf(spin, Latest.Extras));

    protected override byte[] WriteMachine(Spin? unfinished)
    {
        (isRoundOnScreen, told) = (unfinished != null, default);
        if (unfinished is not { } spin)
            return Messages.WriteMachine(DrawPlain().Rounds[0].Cells);
        // the client tells the pick and then the start of the free games; who left between them picks again
        var isInFreeGames = Latest.Starts >= 2;
        if (!isInFreeGames)
            Latest = Latest with { Starts = 0 };
        var (status, stepsSeen) = isInFreeGames ? (EPauseStatus.FREE_GAME, 2) : (EPauseStatus.BONUS_GAME, 1);
        var score = spin.Rounds.Take(stepsSeen).Sum(step => step.Win);
        var block = BlockOf(spin, Latest.Extras);
        return Messages.WriteMachine(block.Boards[0], new(status, spin.TotalBet, score, spin.Win, block));
    }

    private Progress Latest
    {
        get => Seat.Recall<Progress>(ProgressKey) ?? new(NoExtras);
        set => Seat.Keep(ProgressKey, value);
    }

    private static Dictionary<string, Func<Spin, bool>> NameFeats()
    {
        var feats = new Dictionary<string, Func<Spin, bool>>
        {
            ["bonus game"] = spin => spin.HasFeature,
            ["free games"] = spin => spin.HasFeature,
            ["small wheel"] = Shows(result => result.Bonus.Any(award => award.g_JackpotData?.g_iMultiple > 1)),
            ["retrigger"] = Shows(result => result.Rounds.Skip(1).Any(round => round.g_bNeedBonusGame)),
        };
        foreach (var level in Enumerable.Range(0, Pools.MOON_JP_START_INDEX))
            feats[$"jackpot {Pools.JP_NEED_COUNT + level}"] = Shows(result =>
                result.Jackpots.SelectMany(won => won.WonPools).Any(pool => pool % Pools.MOON_JP_START_INDEX == level)
            );
        return feats;

        // most spins are too poor to be worth a second count
        static Func<Spin, bool> Shows(Func<SpinResult, bool> feat) =>
            spin =>
                (spin.HasFeature || spin.Win >= Pools.InitAward(0, spin.TotalBet))
                && feat(GameData.Usual.ParseGameData(BlockOf(spin, NoExtras), spin.TotalBet, new(NoExtras)));
    }

    private static Spin Count(GameBlock block, int totalBet, Pools pools)
    {
        var result = GameData.Usual.ParseGameData(block, totalBet, pools);
        var steps = block.Boards.Zip(result.Rounds, (board, round) => new DealtRound(board, round.Score)).ToList();
        if (result.HasBonus)
            steps.Insert(1, new([(byte)block.Camp, .. block.Awards], result.BonusScore));
        return new(totalBet, steps);
    }

    private static GameBlock BlockOf(Spin spin, long[] extras)
    {
        byte[][] boards = [.. spin.Rounds.Where((_, step) => step != 1).Select(step => step.Cells)];
        var bonus = spin.HasFeature ? spin.Rounds[1].Cells : [0];
        return new(extras, boards, (EBonusCamp)bonus[0], bonus[1..]);
    }

    private SharedPools PoolsNow()
    {
        var pools = Seat.Shared<SharedPools>();
        pools.LetOthersPlay(Seat.Clock.UtcNow, Seat.Random);
        return pools;
    }

    /// <summary>What a resumed spin needs besides its steps.</summary>
    /// <param name="Extras">Of the pools as the spin found them.</param>
    /// <param name="Starts">How often the client has sent <see cref="Heads.SpecialGame"/>.</param>
    private sealed record Progress(long[] Extras, int Starts = 0);
}
