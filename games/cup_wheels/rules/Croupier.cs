using Games.Kit;
using Games.StayingWilds;

namespace Games.CupWheels;

/// <summary>
/// Deals the boards, and keeps each player's tiles. A paid win breaks the tiles under its lines; the last one brings the
/// wheel of its level, and the tiles of the next. <see cref="Collection"/> tells when that one breaks.
/// </summary>
/// <remarks>The steps of a spin are its boards, and behind them a last one for the wheel: [cup level][records].</remarks>
public abstract class Croupier(int game) : SlotCroupier
{
    private const string Tiles = "tiles";

    /// <summary>A wheel game ends with its next prize once it has had so many spins.</summary>
    private const int MostWheelSpins = 8;

    private static readonly bool[] AllTiles = [.. Enumerable.Repeat(true, Rules.Cells)];

    private readonly BoardDealer dealer = new(
        Rules.DataOf(game),
        ReelStrips.Load(game, "reels.txt"),
        ReelStrips.Load(game, "free_reels.txt")
    );

    /// <summary>For each level: how often its wheel stops on upgrade, on spin again, and on each of its prizes.</summary>
    private readonly List<int[]> chances = Tables.Load<int>(game, "wheels.txt");

    /// <summary>Moves on with every draw, so that a simulation meets the wheel as often as a player does.</summary>
    private Collection drawn = Collection.Empty(1);

    public override Protocol Protocol => Messages.Protocol;

    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats =>
        new Dictionary<string, Func<Spin, bool>>
        {
            ["free games"] = HasFreeGames,
            ["special wild"] = spin => dealer.HasSpecialWild(BoardsOf(spin)),
            ["retrigger"] = spin => dealer.HasRetrigger(BoardsOf(spin)),
            ["bonus game"] = HasWheel,
            ["upgrade"] = spin => RecordsOf(spin) is [(byte)WGType.Upgrade, ..],
            ["spin again"] = spin => RecordsOf(spin) is [(byte)WGType.ReSpin, ..],
            ["top prize"] = spin =>
                RecordsOf(spin) is [.., (byte)WGType.Normal, var odds] && odds == Rules.GetLevelOdds(Rules.Levels)[^1],
            ["wheel and free games"] = spin => HasWheel(spin) && HasFreeGames(spin),
        };

    private Collection Kept => Seat.Recall<Collection>(Tiles) ?? Collection.Empty(1);

    public override void Received(byte[] payload)
    {
        drawn = Kept;
        base.Received(payload);
    }

    protected override Spin DrawSpin(Random random, int totalBet)
    {
        List<DealtRound> steps;
        DealtRound[] freeGames;
        // the tiles move on with the spin, so it can't be given up later for what its free games win
        do
        {
            steps = dealer.Deal(random, totalBet);
            freeGames = [.. steps.Skip(1)];
        } while (freeGames.Length > 0 && freeGames.Sum(game => game.Win) < totalBet);
        var wins = steps[0].Win > 0;
        if (wins)
            drawn = drawn.With(WinningCells(steps[0]), totalBet);
        // the client breaks tiles only after a win, also when a lowered bet has earned the wheel already
        var wheel = wins && drawn.EarnsWheel(totalBet) ? DrawWheel(random, drawn.Level) : [];
        if (wheel.Count > 0)
            drawn = Collection.Empty(Rules.NextLevel(drawn.Level));
        steps.Add(new([(byte)drawn.Level, .. Messages.WriteWheel(wheel)], wheel.Sum(spin => spin.ScoreFor(totalBet))));
        return new(totalBet, steps) { Features = Spin.Tally(freeGames, wheel.Count > 0 ? [steps[^1]] : []) };
    }

    protected override Spin Complete(Spin spin)
    {
        var after = HasWheel(spin)
            ? Collection.Empty(spin.Rounds[^1].Cells[0])
            : Kept.With(WinningCells(spin.Rounds[0]), spin.TotalBet);
        Seat.Keep(Tiles, after);
        return spin;
    }

    /// <summary>The client starts with the first board's win in its panel.</summary>
    protected override long? WinOnResume(Spin spin) => spin.HasFeature ? spin.Win : null;

    protected override byte[] WriteResult(Spin spin)
    {
        bool[] breaking = HasWheel(spin)
            ? AllTiles
            : [.. WinningCells(spin.Rounds[0]).Zip(Kept.Broken, (wins, broken) => wins && broken)];
        return Messages.WriteResult(Money, spin.Win, breaking, Kept.Level, PlayOf(spin));
    }

    protected override byte[] WriteMachine(Spin? unfinished) =>
        unfinished is { } spin
            ? Messages.WriteMachine(
                spin.Rounds[0].Cells,
                Kept.Level,
                HasWheel(spin) ? AllTiles : Kept.Broken,
                Messages.WriteUnfinished(spin.TotalBet, spin.Rounds[0].Win, spin.Win, PlayOf(spin))
            )
            : Messages.WriteMachine(
                DrawPlain().Rounds[0].Cells,
                Kept.Level,
                Kept.Broken,
                Messages.WriteFinished(Kept.UsualBet)
            );

    private static bool HasFreeGames(Spin spin) => spin.Rounds.Count > 2;

    private static bool HasWheel(Spin spin) => spin.Rounds[^1].Win > 0;

    private static DealtRound[] BoardsOf(Spin spin) => [.. spin.Rounds.SkipLast(1)];

    private static byte[] RecordsOf(Spin spin) => spin.Rounds[^1].Cells[1..];

    private static byte[] PlayOf(Spin spin) => [.. RecordsOf(spin), .. BoardsOf(spin).SelectMany(board => board.Cells)];

    private bool[] WinningCells(DealtRound board) => dealer.Evaluate(board).g_bArrAnimatingStatus;

    private List<WheelRound> DrawWheel(Random random, int level)
    {
        const int firstPrize = 2;
        var spins = new List<WheelRound>();
        while (spins is not [.., { g_WGType: WGType.Normal }])
        {
            var weights = chances[level - 1];
            var left = random.Next(spins.Count < MostWheelSpins ? 0 : weights[..firstPrize].Sum(), weights.Sum());
            spins.Add(
                Array.FindIndex(weights, weight => (left -= weight) < 0) switch
                {
                    0 => new(WGType.Upgrade, level++, 0),
                    1 => new(WGType.ReSpin, level, Rules.GetReSpinOdd(level)),
                    var prize => new(WGType.Normal, level, Rules.GetLevelOdds(level)[prize - firstPrize]),
                }
            );
        }
        return spins;
    }
}
