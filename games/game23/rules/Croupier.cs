using Games.Kit;

namespace Game23;

/// <summary>
/// Deals single cells, among which equal ones meet by chance and melt; now and then a whole giant, as a rule of the
/// small symbols. In a free game there is always one.
/// </summary>
public sealed class Croupier : SlotCroupier
{
    private const int Columns = 5;
    private const int Rows = 4;

    private const double GiantChance = 0.1;
    private const double FreeChance = 0.0075;
    private const double BonusChance = 0.008;
    private const double MoreFreeChance = 0.06;

    /// <summary>A series that goes on for longer is dealt anew.</summary>
    private const int MostFreeGames = 40;

    /// <summary>A bonus that goes on for longer is dealt anew.</summary>
    private const int MostTurns = 16;

    private static readonly List<int[]> Reels = Tables.Load<int>(23, "reels.txt");
    private static readonly Deck[] Decks =
    [
        .. Enumerable.Range(1, 2 * Columns).Select(column => new Deck(Reels, column)),
    ];

    /// <summary>Of giants: mostly of the symbols that pay least.</summary>
    private static readonly Deck Giants = Deck.Of(44, 26, 14, 8, 3, 2, 2);

    /// <summary>How many cells of free games come at a time. Four of them are a giant.</summary>
    private static readonly Deck FreeCells = Deck.Of(0, 0, 30, 30, 40);

    private static readonly Deck FirstGems = Deck.Of(26, 26, 12, 16, 9, 4, 2, 1);
    private static readonly Deck OtherGems = Deck.Of(36, 24, 22, 11, 4, 2, 1, 1);
    private static readonly Deck Multipliers = Deck.Of(52, 27, 12, 5, 2, 1, 1);

    public override Protocol Protocol => Messages.Protocol;

    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats { get; } =
        new Dictionary<string, Func<Spin, bool>>
        {
            ["giants"] = spin => !spin.HasFeature && spin.Win > 0 && HasGiant(DataOf(spin).Boards[0].Icons),
            ["free games"] = spin => DataOf(spin).HasFreeGames,
            ["more free games"] = spin => DataOf(spin).Boards.Skip(1).Any(board => board.FreeGames > 0),
            ["bonus game"] = spin => DataOf(spin).HasBonus,
            ["four pointers"] = spin =>
                DataOf(spin).Wheel.Any(round => round.Prizes.Length == BonusRoundData.MostPointers),
        };

    protected override Spin DrawSpin(Random random, int totalBet)
    {
        var feature = random.NextDouble();
        var isFree = feature < FreeChance;
        var isBonus = !isFree && feature < FreeChance + BonusChance;
        var first = new SlotRoundData(Deal(random, isFree, isBonus));
        List<DealtRound> rounds = [Round(first)];
        if (isFree)
            rounds.AddRange(DealFreeGames(random, first.FreeGames).Select(Round));
        if (isBonus)
        {
            var wheel = DealWheel(random);
            rounds.Add(new(Messages.WriteWheel(wheel), wheel.Sum(round => (long)round.Pay) * totalBet));
        }
        return new(totalBet, rounds);

        DealtRound Round(SlotRoundData board) => new(Messages.WriteBoard(board.Icons), board.WinOf(totalBet));
    }

    protected override byte[] WriteMachine(Spin? unfinished) =>
        Messages.WriteMachine(1, DataOf(DrawPlain()).Boards[0].Icons);

    /// <summary>Equal neighbours at the upper or lower edge are half a giant, unless its other half lies there too.</summary>
    protected override bool IsGoodStart(Spin spin)
    {
        var icons = DataOf(spin).Boards[0].Icons;
        return Enumerable
            .Range(0, Columns - 1)
            .All(column => !IsHalf(column, edge: 0, inner: 1) && !IsHalf(column, edge: Rows - 1, inner: Rows - 2));

        bool IsHalf(int column, int edge, int inner) =>
            IsPair(column, edge) && !(IsPair(column, inner) && At(column, inner) == At(column, edge));

        bool IsPair(int column, int row) => At(column, row) == At(column + 1, row);

        int At(int column, int row) => icons[column * Rows + row];
    }

    private static GameData DataOf(Spin spin) => Messages.ReadResult(Messages.Protocol.WriteResult(0, spin));

    private static int[] Deal(Random random, bool isFree, bool isBonus)
    {
        var icons = DealCells(random, firstDeck: 0);
        if (random.NextDouble() < GiantChance)
            Lay(icons, Giants.Draw(random), random.Next(Columns - 1), random.Next(Rows - 1), size: 2);
        if (isFree)
            Strew(random, icons, Icons.Free, FreeCells.Draw(random));
        else if (isBonus)
            Strew(random, icons, Icons.Bonus, Icons.BonusNeeded);
        return icons;
    }

    /// <summary>A series in which nothing wins is dealt anew.</summary>
    private static List<SlotRoundData> DealFreeGames(Random random, int won)
    {
        while (true)
        {
            var boards = new List<SlotRoundData>();
            for (var left = won; left > 0 && boards.Count <= MostFreeGames; left--)
            {
                boards.Add(new(DealFree(random)));
                left += boards[^1].FreeGames;
            }
            if (boards.Count <= MostFreeGames && boards.Exists(board => board.Lines.Length > 0))
                return boards;
        }
    }

    /// <summary>The giant keeps off the first column. It may hang over the board's edge, with two rows or more in sight.</summary>
    private static int[] DealFree(Random random)
    {
        var icons = DealCells(random, firstDeck: Columns);
        var size = random.Next(3, 5);
        Lay(icons, Giants.Draw(random), random.Next(1, Columns - size + 1), random.Next(2 - size, Rows - 1), size);
        if (random.NextDouble() < MoreFreeChance)
            icons[random.Next(Rows)] = Icons.Free;
        return icons;
    }

    private static int[] DealCells(Random random, int firstDeck) =>
        Array.ConvertAll(Icons.Form.Places, place => (int)Decks[firstDeck + place.Column].Draw(random));

    private static void Lay(int[] icons, int icon, int left, int top, int size)
    {
        for (var column = left; column < left + size; column++)
        for (var row = Math.Max(0, top); row < Math.Min(Rows, top + size); row++)
            icons[Icons.Form.NumberOf(new(column, row))] = icon;
    }

    /// <summary>Four of them lie together in every second board, and are a giant.</summary>
    private static void Strew(Random random, int[] icons, int icon, int count)
    {
        if (count == 4 && random.Next(2) == 0)
        {
            Lay(icons, icon, random.Next(Columns - 1), random.Next(Rows - 1), size: 2);
            return;
        }
        int[] cells = [.. Enumerable.Range(0, icons.Length)];
        random.Shuffle(cells);
        foreach (var cell in cells[..count])
            icons[cell] = icon;
    }

    private static BonusRoundData[] DealWheel(Random random)
    {
        while (true)
        {
            var rounds = BonusRoundData
                .Play(pointer => new((pointer == 0 ? FirstGems : OtherGems).Draw(random), Multipliers.Draw(random)))
                .Take(MostTurns + 1)
                .ToArray();
            if (rounds.Length <= MostTurns && rounds.Length > 1)
                return rounds;
        }
    }

    /// <summary>Four equal cells in a square.</summary>
    private static bool HasGiant(int[] icons)
    {
        for (var cell = 0; cell < icons.Length - Rows - 1; cell++)
            if (
                cell % Rows < Rows - 1
                && new[] { cell + 1, cell + Rows, cell + Rows + 1 }.All(it => icons[it] == icons[cell])
            )
                return true;
        return false;
    }
}
