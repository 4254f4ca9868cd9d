using Games.Kit;
using static Game34.Board;

namespace Game34;

/// <summary>
/// Deals each cell by itself, and new goals for the jackpots with every spin. The first step of a spin is its board with
/// these goals behind it; each further one is a bonus round.
/// </summary>
public sealed class Croupier() : JackpotCroupier(JackpotTimes)
{
    public const int BonusRounds = 5;
    public static readonly int[] JackpotTimes = [200, 50, 15];

    /// <summary>Lines of six bonus symbols would hardly ever come by themselves.</summary>
    private const double BonusLineChance = 1 / 145.0;

    private const double SnakeReelChance = 0.105;

    /// <summary>For each level: the symbols from which its goal is drawn, and the length.</summary>
    private static readonly (int From, int To, int Count)[] Goals = [(1, 2, 6), (3, 5, 6), (1, 4, 5)];

    private static readonly List<int[]> Symbols = Tables.Load<int>(34, "symbols.txt");
    private static readonly Deck[] Decks = [.. new[] { 1, 2, 2, 2, 2, 3 }.Select(column => new Deck(Symbols, column))];
    private static readonly Deck BonusDeck = new(Symbols, 4);

    public override Protocol Protocol => Messages.Protocol;

    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats { get; } =
        NameFeats(Messages.Levels, spin => spin.HasFeature)
            .Prepend(
                new("horses", spin => spin.Rounds[0].Cells.AsSpan(..Cells).Count((byte)Horse) > GameData.FewestHorses)
            )
            .ToDictionary();

    /// <summary>The result as the client gets it; the test mode has one written too.</summary>
    private static byte[] Write(Spin spin, long money) =>
        Messages.WriteResult(
            money,
            spin.Win,
            JackpotOf(spin) == null ? 0 : spin.Rounds[^1].Win,
            JackpotOf(spin) + 1 ?? 0,
            spin.Rounds[0].Cells[Cells..],
            BoardsOf(spin).Select(step => step.Cells[..Cells])
        );

    protected override Spin DrawSpin(Random random, int totalBet)
    {
        var game = new GameData(DealBoard(random), isBonus: false, totalBet);
        var goals = Array.ConvertAll(Goals, goal => new JackpotGoal(random.Next(goal.From, goal.To + 1), goal.Count));
        List<DealtRound> steps = [StepOf(game, Array.ConvertAll(goals, goal => goal.Descriptor))];
        while (game.listBonusLineData.Length > 0 && steps.Count <= BonusRounds)
            steps.Add(StepOf(new(DealBonusBoard(random), isBonus: true, totalBet)));
        var features = Spin.Tally(steps[1..]);
        if (Array.FindIndex(goals, goal => game.LinesOf(goal).Length > 0) is >= 0 and var pool)
            steps.Add(Jackpot(pool, totalBet));
        return new(totalBet, steps) { Features = features };
    }

    protected override void TellPools(long[] pools) => Seat.Send(Messages.WritePools(pools));

    protected override byte[] WriteResult(Spin spin) => Write(spin, Money);

    protected override byte[] WriteMachine(Spin? unfinished)
    {
        var cells = DrawPlain().Rounds[0].Cells;
        return Messages.WriteMachine(cells[Cells..], Pools, cells[..Cells]);
    }

    private static DealtRound StepOf(GameData game, params byte[] goals) =>
        new([.. Array.ConvertAll(game.listIcons, icon => (byte)icon), .. goals], game.Score);

    private static int[] DealBoard(Random random)
    {
        var icons = new int[Cells];
        for (var cell = 0; cell < Cells; cell++)
            icons[cell] = Decks[ReelOf(cell)].Draw(random);
        var way = random.NextDouble() < BonusLineChance ? m_DataMap[0] : [];
        while (way.Length > 0)
        {
            var cell = way[random.Next(way.Length)];
            (icons[cell], way) = (Bonus, Next(cell, isBonus: false));
        }
        return icons;
    }

    /// <summary>At least one reel is full of snakes.</summary>
    private static int[] DealBonusBoard(Random random)
    {
        var icons = new int[Cells];
        var sure = random.Next(1, Reels - 1);
        foreach (var (reel, cells) in m_DataMap.Index())
            if (reel is 0 or Reels - 1 || (reel != sure && random.NextDouble() >= SnakeReelChance))
                Array.ForEach(cells, cell => icons[cell] = BonusDeck.Draw(random));
        return icons;
    }
}
