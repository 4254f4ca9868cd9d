using Engine;
using static Game34.Board;

namespace Game34;

/// <param name="listSlotLoc">Its cells, one on each reel.</param>
public sealed record LineData(int iconType, int[] listSlotLoc, long iScore);

/// <summary>What a jackpot level asks for in a round: a line of just this symbol and length.</summary>
public readonly record struct JackpotGoal(int Symbol, int Count)
{
    public byte Descriptor => (byte)(Symbol * 10 + Count);

    public static JackpotGoal Read(byte descriptor) => new(descriptor / 10, descriptor % 10);
}

/// <summary>One board, and all that it wins.</summary>
public sealed class GameData
{
    public const int ShortestLine = 3;
    public const int FewestHorses = 3;

    /// <summary>The pays are multiples of this part of the total bet.</summary>
    public const int BetParts = 10;

    /// <summary>For the symbols from 1, and for lines of 3 to 6.</summary>
    private static readonly int[][] m_BaseBet =
    [
        [24, 60, 150, 360],
        [16, 40, 100, 250],
        [10, 25, 60, 150],
        [6, 15, 40, 100],
        [5, 12, 30, 80],
        [4, 10, 25, 60],
        [3, 8, 20, 50],
        [2, 5, 12, 30],
    ];

    private static readonly int[] m_HorseBet = [8, 16, 30, 60, 100, 200, 400, 1000];

    private readonly List<LineData> found = [];
    private readonly long m_iBetMoney;

    public GameData(int[] icons, bool isBonus, int totalBet)
    {
        (listIcons, bBonus, m_iBetMoney) = (icons, isBonus, totalBet / BetParts);
        Span<int> path = stackalloc int[Reels];
        foreach (var cell in m_DataMap[isBonus ? Reels - 1 : 0])
            if (icons[cell] is not (Snake or Horse))
                CheckNextLine(icons[cell], cell, path, 0);
        var paying = found.Where(line => line.iconType != Bonus);
        listLineData = [.. isBonus ? paying.GroupBy(line => line.iconType).SelectMany(group => group) : paying];
    }

    public int[] listIcons { get; }

    /// <summary>It is a bonus round.</summary>
    public bool bBonus { get; }

    public LineData[] listLineData { get; }

    /// <summary>The lines that start the bonus rounds.</summary>
    public LineData[] listBonusLineData => LinesOf(new(Bonus, Reels));

    public bool bSkyHorse => Horses >= FewestHorses;

    public long iHorseScore => HorsePay(Horses) * m_iBetMoney;

    public long Score => iHorseScore + listLineData.Sum(line => line.iScore);

    private int Horses => listIcons.AsSpan().Count(Horse);

    public static int LinePay(int symbol, int length) =>
        symbol is >= 1 and <= 8 && length >= ShortestLine ? m_BaseBet[symbol - 1][length - ShortestLine] : 0;

    public static int HorsePay(int horses) =>
        horses < FewestHorses ? 0 : m_HorseBet[Math.Min(horses - FewestHorses, m_HorseBet.Length - 1)];

    /// <summary>The lines that meet a goal, without their pay.</summary>
    public LineData[] LinesOf(JackpotGoal goal) =>
        [
            .. found
                .Where(line => line.iconType == goal.Symbol && line.listSlotLoc.Length == goal.Count)
                .Select(line => line with { iScore = 0 }),
        ];

    /// <summary>What the reels stop on. A reel of a bonus round with a snake on top shows one of its cells among other symbols.</summary>
    public int[] DisguiseSnakes()
    {
        int[] shown = [.. listIcons];
        foreach (var cells in m_DataMap[1..^1].Where(cells => bBonus && listIcons[cells[0]] == Snake))
        {
            var kept = cells[Maths.RandomInt(0, cells.Length - 1)];
            foreach (var cell in cells.Where(cell => cell != kept))
                shown[cell] = Maths.RandomInt(0, 8);
        }
        return shown;
    }

    /// <summary>Every path that can't go on is a line of its own. Tells whether the cell matches.</summary>
    private bool CheckNextLine(int symbol, int cell, Span<int> path, int length)
    {
        if (listIcons[cell] != symbol && !(bBonus ? IsSnakeReel(listIcons, ReelOf(cell)) : listIcons[cell] == Snake))
            return false;
        path[length++] = cell;
        var goesOn = false;
        foreach (var next in Next(cell, bBonus))
            goesOn |= CheckNextLine(symbol, next, path, length);
        if (!goesOn && length >= ShortestLine)
            found.Add(new(symbol, [.. path[..length]], LinePay(symbol, length) * m_iBetMoney));
        return true;
    }
}
