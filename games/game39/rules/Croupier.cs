/*
 * Draws each outcome at random and keeps it as a list of rounds, each an encoded message with its
 * win. DrawSpin deals the main board first, then, if all three bonus columns came up, a walk, then
 * as many free spins as that walk gave. Both kinds of spin go through Deal, which picks a feature
 * and redeals the board until that feature wins. The feats read their facts back out of the
 * encoded rounds, so they depend on this order of rounds and on Messages reading what it wrote.
 */
using Games.Kit;
using static Game39.Island;

namespace Game39;

/// <summary>Deals boards with their features, and for three bonus icons a walk with its free games.</summary>
public sealed class Croupier : SlotCroupier
{
    /// <summary>That one of the three columns shows a bonus icon.</summary>
    private const double BonusChance = 0.2;

    /// <summary>
    /// Rolled for each special cell on its own; a feature may still overwrite the wild.
    /// </summary>
    private const double RateWildChance = 0.06;

    /// <summary>That a free spin with something to keep is followed by a respin.</summary>
    private const double RespinChance = 0.5;

    private const int NoFeature = 0;
    /// <summary>
    /// Follows TreeHouse, which is 3, so one draw from a feature deck yields either a Feature or
    /// this.
    /// </summary>
    private const int Cannons = 4;

    private static readonly List<int[]> Weights = Tables.Load<int>(39, "decks.txt");
    /// <summary>
    /// The first five decks serve the main spin by column, the next five the free spins, hence the
    /// column + Columns below.
    /// </summary>
    private static readonly Deck[] Decks =
    [
        .. Enumerable.Range(1, 2 * Columns).Select(column => new Deck(Weights, column)),
    ];

    /// <summary>By <see cref="Feature"/>, then the cannons.</summary>
    private static readonly Deck Features = Deck.Of(458, 9, 9, 12, 12);
    private static readonly Deck FreeFeatures = Deck.Of(58, 9, 9, 9, 3);

    /// <summary>
    /// The index drawn is the number of columns, 1 to 3. The weight of 0 keeps out an empty set,
    /// which ResultsData would not take for a genius.
    /// </summary>
    private static readonly Deck GeniusColumns = Deck.Of(0, 10, 4, 1);
    /// <summary>
    /// Only icons 3 to 8 can be drawn, the same range that the totem transforms.
    /// </summary>
    private static readonly Deck TotemTargets = Deck.Of(0, 0, 0, 1, 1, 2, 4, 8, 8);
    private static readonly Deck BoneRates = Deck.Of(0, 10, 5, 2, 1, 1);
    /// <summary>
    /// The index is added to RateWild, so multipliers of 1, 2 and 3 come up as 6 : 3 : 1.
    /// </summary>
    private static readonly Deck RateWilds = Deck.Of(6, 3, 1);

    public override Protocol Protocol => Messages.Protocol;

    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats { get; } =
        new Dictionary<string, Func<Spin, bool>>
        {
            ["fairy"] = spin => Main(spin).Feature == Feature.Genius,
            ["totem"] = spin => Main(spin).Feature == Feature.Totem,
            ["tree house"] = spin => Main(spin).Feature == Feature.TreeHouse,
            ["cannons"] = spin => Main(spin).Bone != null || FreeSpins(spin).Any(free => free.Bone != null),
            ["bonus game"] = spin => spin.HasFeature,
            ["free games"] = spin => spin.Rounds.Count > 2,
            ["clocks"] = spin => Walk(spin)?.miniGameMission.Count > 0,
            ["princess"] = spin => Walk(spin)?.addFS.Count > 0,
        };

    protected override Spin DrawSpin(Random random, int totalBet)
    {
        var bonusColumns = new List<int>();
        // Each column is rolled apart, so all three come up with 0.2 * 0.2 * 0.2 = 0.008, once in
        // 125 spins.
        foreach (var column in (int[])[0, 2, 4])
            if (random.NextDouble() < BonusChance)
                bonusColumns.Add(column);
        var main = Deal(random, isFree: false, bonusColumns);
        var rounds = new List<DealtRound> { new(Messages.WriteSpin(main), main.WinOf(totalBet)) };
        if (bonusColumns.Count == 3)
        {
            var walk = DealtWalk.Deal(random);
            // The cast makes both the sum and its product with the bet long, so a large bet does
            // not overflow an int.
            rounds.Add(new(Messages.WriteWalk(walk.Notes), walk.Turns.Sum(turn => (long)turn.Rate) * totalBet));
            for (var left = walk.Turns.Sum(turn => turn.FreeSpins); left > 0; left--)
            {
                var spin = DealFree(random);
                rounds.Add(new(Messages.WriteFreeSpin(spin), spin.WinOf(totalBet)));
            }
        }
        return new(totalBet, rounds);
    }

    protected override byte[] WriteMachine(Spin? unfinished) => Messages.WriteMachine(Main(DrawPlain()).mainResultNew);

    private static MaryGameGameData? Walk(Spin spin) =>
        spin.HasFeature ? Messages.ReadWalk(spin.Rounds[1].Cells) : null;

    private static ResultsData Main(Spin spin) => Messages.ReadSpin(spin.Rounds[0].Cells);

    private static IEnumerable<ResultsData> FreeSpins(Spin spin) =>
        spin.Rounds.Skip(2).Select(round => Messages.ReadSpin(round.Cells));

    /// <summary>
    /// A respin's icons carry no cell numbers: SetReSpinData pairs them with the unsettled regular
    /// cells in column order, so they must be drawn in that order. If only cells 0 to 2 are
    /// settled, the first icon is for cell 3 and comes from Decks[6].
    /// </summary>
    private static ResultsData DealFree(Random random)
    {
        var spin = Deal(random, isFree: true, []);
        var settled = spin.isIconFinish;
        if (settled.Contains(true) && random.NextDouble() < RespinChance)
            spin.SetReSpinData([
                .. from column in Enumerable.Range(0, Columns)
                from cell in rowData[column]
                where !settled[cell]
                select (int)Decks[column + Columns].Draw(random),
            ]);
        return spin;
    }

    /// <summary>A feature always wins something.</summary>
    private static ResultsData Deal(Random random, bool isFree, List<int> bonusColumns)
    {
        // Drawn once, outside the loop, so that redealing losing boards does not make a feature
        // rarer than its weight. Cannons need no winning line, as each cell they hit pays at least
        // 1.
        var kind = (isFree ? FreeFeatures : Features).Draw(random);
        ResultsData spin;
        do spin = Deal(random, isFree, bonusColumns, kind);
        while (kind is not (NoFeature or Cannons) && spin.Lines.Length == 0);
        return spin;
    }

    private static ResultsData Deal(Random random, bool isFree, List<int> bonusColumns, int kind)
    {
        var board = new int[Cells];
        for (var column = 0; column < Columns; column++)
            foreach (var cell in rowData[column])
                board[cell] = Decks[isFree ? column + Columns : column].Draw(random);
        // Must follow the filling of the columns, or the reels would overwrite the bonus icons.
        foreach (var column in bonusColumns)
            board[rowData[column][random.Next(rowData[column].Length)]] = Bonus;
        foreach (var cell in SpecialCells)
            board[cell] = random.NextDouble() < RateWildChance ? RateWild + RateWilds.Draw(random) : Empty;

        // The tree house needs both middle cells to count as a feature; the others take one
        // special cell at random. Either may replace a multiplying wild.
        if (kind == (int)Feature.TreeHouse)
            board[9] = board[10] = TreeHouse;
        else if (kind != NoFeature)
            board[SpecialCells[random.Next(SpecialCells.Length)]] = kind switch
            {
                (int)Feature.Genius => Genius,
                (int)Feature.Totem => Totem,
                _ => BoneEye,
            };
        // Shuffled and cut to length, so the genius never gets the same column twice.
        int[] columns = [0, 1, 2, 3, 4];
        random.Shuffle(columns);
        return new(
            board,
            kind == (int)Feature.Genius ? columns[..GeniusColumns.Draw(random)] : [],
            kind == (int)Feature.Totem ? TotemTargets.Draw(random) : null,
            kind == Cannons ? DealBone(random) : null
        );
    }

    private static BoneData DealBone(Random random)
    {
        var rates = new int[Cells];
        foreach (var cell in RegularCells)
            rates[cell] = BoneRates.Draw(random);
        // A copy, because shuffling RegularCells itself would upset the cell order that messages
        // and respins rely on. The first three are distinct, so no multiple counts twice: hits of
        // 1, 1 and 5 pay 7 times the bet.
        int[] cells = [.. RegularCells];
        random.Shuffle(cells);
        return new(rates, cells[..3]);
    }
}
