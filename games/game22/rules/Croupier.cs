using Games.Kit;
using static Game22.Rings;

namespace Game22;

/// <summary>Deals cubes for as long as its rounds need them.</summary>
public sealed class Croupier : SlotCroupier
{
    /// <summary>That five equal cubes wait on the second board.</summary>
    private const double CallChance = 0.15;

    private static readonly List<int[]> Cubes = Tables.Load<int>(22, "cubes.txt");

    /// <summary>Neighbours in every direction come from other decks: what is common in one is rare in the next.</summary>
    private static readonly Deck[] Decks =
    [
        .. Places.Select(place => new Deck(Cubes, 1 + (place.Row + 2 * place.Column) % Side)),
    ];

    private static readonly Deck BonusDeck = new(Cubes, 1 + Side);

    /// <summary>What the five equal cubes show, mostly something cheap: the lightning makes one great group of it.</summary>
    private static readonly Deck Called = Deck.Of(1, 2, 3, 6, 10, 14);

    private static readonly Deck Roller = Deck.Of(0, 5, 4, 3, 3, 2, 2);

    public override Protocol Protocol => Messages.Protocol;

    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats { get; } =
        new Dictionary<string, Func<Spin, bool>>
        {
            ["long cascade"] = spin => !spin.HasFeature && DataOf(spin).Boards.Count(board => board.Bursts) > 4,
            ["bonus game"] = spin => spin.HasFeature,
            ["rollers"] = spin => HiddenIn(spin).Any(),
            ["three equal rollers"] = spin => HiddenIn(spin).Any(game => game.IsTriple),
        };

    protected override Spin DrawSpin(Random random, int totalBet)
    {
        while (true)
        {
            var (spin, bonuses) = Deal(random, totalBet);
            // nobody rides through the fall for nothing
            if (bonuses.All(game => game[0].Bursts))
                return spin;
        }
    }

    private static (Spin Spin, List<BonusBoard>[] Bonuses) Deal(Random random, int totalBet)
    {
        var called =
            random.NextDouble() < CallChance ? BonusBoard.Patterns[random.Next(BonusBoard.Patterns.Count)] : [];
        var icon = Called.Draw(random);
        var waiting = called.ToHashSet();
        var cubes = new Supply<int>(cell => Decks[cell].Draw(random));
        var bonusCubes = new Supply<int>(cell => waiting.Remove(cell) ? icon : BonusDeck.Draw(random));
        var hidden = new Supply<HiddenMove>(pattern => Roll(random, BonusBoard.Patterns[pattern]));
        var (boards, bonuses) = CubeData.Play(
            cubes,
            bonusCubes,
            hidden,
            totalBet / Messages.Protocol.BetUnit,
            isOver: () => false
        );
        var win = boards.Sum(board => board.Win) + bonuses.Sum(game => game.Sum(board => board.Win));
        var codes = Messages.WriteCodes(cubes.Taken, bonusCubes.Taken, hidden.Taken);
        return (
            new(totalBet, [new(codes, win)]) { Features = [.. bonuses.Select(game => game.Sum(board => board.Win))] },
            bonuses
        );
    }

    public static byte[] Write(Spin spin, long money) => Messages.WriteResult(money, spin.Win, spin.Rounds[0].Cells);

    protected override byte[] WriteResult(Spin spin) => Write(spin, Money);

    protected override byte[] WriteMachine(Spin? unfinished) =>
        Messages.WriteMachine(1, DataOf(DrawPlain()).Boards[0].Cubes);

    private static CubeData DataOf(Spin spin) => Messages.ReadResult(Write(spin, money: 0), spin.TotalBet);

    private static IEnumerable<HiddenGame> HiddenIn(Spin spin) =>
        spin.HasFeature
            ? DataOf(spin).Bonuses.SelectMany(game => game).Select(board => board.Hidden).OfType<HiddenGame>()
            : [];

    /// <summary>Lightning strikes as many cells as the rollers say, two of them beside the middle: so a group always bursts.</summary>
    private static HiddenMove Roll(Random random, int[] pattern)
    {
        var numbers = Roller.Draw(random, 3);
        int[] beside = [.. Neighbours[Centre]];
        random.Shuffle(beside);
        int[] others = [.. Enumerable.Range(0, Count).Except(pattern).Except(beside[..2])];
        random.Shuffle(others);
        return HiddenGame.Write(numbers, [.. beside[..2], .. others[..(numbers.Sum() - 2)]]);
    }
}
