/*
 * Draws a complete spin on the server's side: the symbols, thrown wilds, dice and feature rounds,
 * each with its bytes and its win. DrawSpin makes the normal round first; only when all three
 * boards get a die are three faces rolled, and the highest of them lead to DealWalk or DealSpins.
 * Messages.ReadResult counts the wins again from the bytes, so the layout and the win formulas
 * must change on both sides together.
 */
using Games.Kit;
using static Game61.Rules;

namespace Game61;

/// <summary>Deals the three boards, the dice, and the features of the highest dice. A round is paid at once, and never resumed.</summary>
public sealed class Croupier : SlotCroupier
{
    /// <summary>That a board shows a die.</summary>
    private const double DieChance = 0.185;

    /// <summary>That the gods throw wilds in a spin.</summary>
    private const double ThrowChance = 0.09;

    /// <summary>
    /// Lower numbers are the high symbols, as in CBarManager.RankOf, and thrown wilds spare them.
    /// </summary>
    private const int FirstLowSymbol = 5;
    /// <summary>
    /// The number of rounds travels as one byte in Messages.WriteBonus, so this must stay at 255 or
    /// below.
    /// </summary>
    private const int MostRounds = 200;

    private static readonly ReelStrips NormalStrips = ReelStrips.Load(Rules.Game, "reels.txt");
    private static readonly ReelStrips FreeStrips = ReelStrips.Load(Rules.Game, "free.txt");
    private static readonly ReelStrips SuperWildStrips = ReelStrips.Load(Rules.Game, "super_wild.txt");

    /// <summary>The side of a board's square of wilds; 0 for none.</summary>
    private static readonly Deck SquareSizes = Deck.Of(26, 0, 24, 5, 1);
    /// <summary>
    /// Weights of treasures 0 to 3: the more one pays in CBonusData.m_SlotRatio, the rarer it is.
    /// </summary>
    private static readonly Deck TreasureIcons = Deck.Of(1, 2, 4, 9);

    public override Protocol Protocol => Messages.Protocol;

    /// <summary>
    /// Rounds[0] is the normal spin and each feature adds one more, so three rounds mean two
    /// features. The byte at SpinBytes, just after the packed symbols, counts the thrown wilds.
    /// </summary>
    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats { get; } =
        new Dictionary<string, Func<Spin, bool>>
        {
            ["thrown wilds"] = spin => spin.Rounds[0].Cells[Messages.SpinBytes] >= 3,
            ["two dice"] = spin => DiceCells(Messages.ReadSpin(spin.Rounds[0].Cells)) is [>= 0, >= 0, < 0],
            ["bonus game"] = spin => Has(spin, Feature.Bonus),
            ["free games"] = spin => Has(spin, Feature.Free),
            ["super wilds"] = spin => Has(spin, Feature.SuperWild),
            ["two features"] = spin => spin.Rounds.Count == 3,
            ["all features"] = spin => spin.Rounds.Count == 4,
        };

    protected override Spin DrawSpin(Random random, int totalBet)
    {
        var baseBet = totalBet / Protocol.BetUnit;
        var icons = Deal(random, NormalStrips);
        var diceShown = 0;
        // A board gets at most one die here, so diceShown reaches three only when each has one:
        // 0.185 cubed, about one spin in 158.
        for (var board = 0; board < Boards; board++)
            if (random.NextDouble() < DieChance)
                (icons[board * BoardCells + random.Next(BoardCells)], diceShown) = (DICE_ICON, diceShown + 1);
        // The dice go in first, so a god's symbol that a die has covered no longer counts as a
        // thrower.
        var wilds = random.NextDouble() < ThrowChance ? Throw(random, icons) : [];
        var dice = diceShown < Boards ? [] : Array.ConvertAll(Enum.GetValues<Feature>(), Roll);
        var win = Count(enuGameType.Normal, icons, baseBet, wilds).IWinMoney;
        List<DealtRound> rounds = [new(Messages.WriteNormalSpin(icons, wilds, dice), win)];
        // Ties all win, in the order of Feature: faces 4, 6, 6 open the free games and the super
        // wilds, and 5, 5, 5 all three.
        foreach (var die in dice.Where(die => dice.All(other => other.DiceNumber <= die.DiceNumber)))
            rounds.Add(
                die.GameType == Feature.Bonus ? DealWalk(random, baseBet) : DealSpins(random, die.GameType, baseBet)
            );
        return new(totalBet, rounds) { Features = [.. rounds.Skip(1).Select(feature => feature.Win)] };

        SDiceData Roll(Feature feature) => new(feature, random.Next(1, 7));
    }

    protected override byte[] WriteMachine(Spin? unfinished) =>
        Messages.WriteMachine(Messages.ReadSpin(DrawPlain().Rounds[0].Cells));

    /// <summary>
    /// Relies on DealSpins and Messages.WriteBonus both beginning a block with its feature.
    /// </summary>
    private static bool Has(Spin spin, Feature feature) =>
        spin.Rounds.Skip(1).Any(block => block.Cells[0] == (byte)feature);

    /// <summary>A 0 on the strips is the god of the board.</summary>
    private static int[] Deal(Random random, ReelStrips strips) =>
        [
            .. from board in Enumerable.Range(0, Boards)
            from icon in strips.DealColumns(random, Rows)
            select icon == 0 ? board : icon,
        ];

    /// <summary>Each symbol of a god turns a low symbol of the next board wild.</summary>
    private static int[] Throw(Random random, int[] icons) =>
        [
            .. Enumerable
                .Range(0, Boards)
                .SelectMany(god =>
                {
                    int[] free =
                    [
                        .. CellsOf((god + 1) % Boards).Where(cell => icons[cell] is >= FirstLowSymbol and < WILD_ICON),
                    ];
                    random.Shuffle(free);
                    // Take gives fewer when the next board has too few low cells. The symbols stay
                    // as dealt; the cells go separately to Count and into the message.
                    return free.Take(icons.AsSpan().Count(god));
                }),
        ];

    private static DealtRound DealSpins(Random random, Feature feature, int baseBet)
    {
        var type = feature == Feature.Free ? enuGameType.Free : enuGameType.SuperWild;
        int[][] spins =
        [
            .. Enumerable
                .Range(0, FeatureSpins)
                .Select(_ => feature == Feature.Free ? Deal(random, FreeStrips) : DealSquares(random)),
        ];
        return new(
            [(byte)feature, .. spins.SelectMany(HalfBytes.Pack)],
            spins.Sum(icons => Count(type, icons, baseBet).IWinMoney)
        );
    }

    /// <summary>At least one board gets a square of wilds.</summary>
    private static int[] DealSquares(Random random)
    {
        var (icons, sizes) = (Deal(random, SuperWildStrips), new int[Boards]);
        // The sizes start at zero, so this draws at least once, and again while no board has a
        // square.
        while (sizes.Max() == 0)
            sizes = SquareSizes.Draw(random, Boards);
        foreach (var (board, size) in sizes.Index())
        {
            // The top left cell, placed so that the whole square fits: size 3 starts on reel 0 to
            // 2 and row 0 or 1, so at cell 9 of its board at most.
            var first = random.Next(Reels - size + 1) * Rows + random.Next(Rows - size + 1);
            foreach (var cell in new SuperWildData.SSuperWild(board, size, first).Cells)
                icons[cell] = WILD_ICON;
        }
        return icons;
    }

    private static DealtRound DealWalk(Random random, int baseBet)
    {
        var walk = new CBonusData();
        while (walk.LivesLeft > 0 && walk.m_listGameData.Count < MostRounds)
        {
            // Rebuilt each round because the weights depend on where the god stands. The 0 in
            // front makes each face its own index. From the start, faces 1 to 6 weigh 6, 2, 6, 24,
            // 6 and 2, so the bomb four cells on has 24 parts in 46.
            var die = Deck.Of([0, .. Enumerable.Range(1, 6).Select(WeightOf)]);
            walk.Add(TreasureIcons.Draw(random, CBonusData.Treasures), die.Draw(random));
        }
        // The walk scores in total bets, hence the factor BetUnit, which Messages.ReadResult
        // applies as well.
        return new(Messages.WriteBonus(walk), walk.m_lWinMoney * baseBet * Messages.Protocol.BetUnit);

        // with an even die the map would pay some 500 times the bet
        int WeightOf(int face) =>
            CBonusData.m_GridMap[CBonusData.Walk(walk.Position, face)[^1]] switch
            {
                CBonusData.Bomb => 24,
                >= 110 => 1,
                > CBonusData.Bomb or < 0 => 2,
                _ => 6,
            };
    }
}
