using Games.Kit;

namespace Game46;

/// <summary>
/// The rules. Cells count reel by reel from the top: 0 to 19 in the left window, 20 to 79 in the right one. The base bet
/// is a hundredth of the total bet.
/// </summary>
public static class CDataMgr
{
    public const int INT_WILD_ICON = 10;
    public const int INT_FREE_ICON = 11;
    public const int INT_BONUS_ICON = 12;
    public const int IconCount = 13;

    /// <summary>The icons below this one are the two characters, each a picture as tall as its reel.</summary>
    public const int FirstPlainIcon = 2;

    public const int Reels = 5;
    public const int LeftRows = 4;
    public const int RightRows = 12;
    public const int LeftCells = Reels * LeftRows;
    public const int Cells = LeftCells + Reels * RightRows;

    public const int Clues = 20;
    public const int Targets = 15;
    public const int BonusSlots = 5;

    private const int BonusIconsNeeded = 8;
    private const int FreeReelsNeeded = 3;

    private static readonly List<int[]> m_RatioMap = Tables.Load<int>(Scene.Game, "pays.txt");

    /// <summary>Times the total bet for each clue found, by round; later rounds keep the last.</summary>
    public static IReadOnlyList<int> m_BonusRatio { get; } = [1, 2, 5, 10, 20, 50, 100, 200];

    /// <summary>The row of each line on each reel.</summary>
    public static IReadOnlyList<int[]> LineRows { get; } = Tables.Load<int>(Scene.Game, "lines.txt");

    public static IReadOnlyList<int[]> m_LineDataMap { get; } =
    [.. LineRows.Select((rows, line) => rows.Select((row, reel) => Cell(IsRightLine(line), reel, row)).ToArray())];

    private static LineRules Rules { get; } =
        new(m_LineDataMap, [INT_WILD_ICON], (icon, length) => Pay(icon, length))
        {
            Scatters = [INT_FREE_ICON, INT_BONUS_ICON],
        };

    public static bool IsRightLine(int line) => line % 4 != 0;

    public static int Cell(bool isRight, int reel, int row) =>
        isRight ? LeftCells + reel * RightRows + row : reel * LeftRows + row;

    /// <summary>Times the base bet.</summary>
    public static int Pay(int icon, int length) => length < 3 ? 0 : m_RatioMap[icon][length - 3];

    public static NormalGameData SetNormalData(int[] icons, int baseBet, bool isFree)
    {
        var lines = Rules.Find(icons);
        return new(icons, lines, lines.Sum(line => (long)line.g_fLineScore) * baseBet * (isFree ? 2 : 1));
    }

    /// <summary>Only the first, third and fifth reel of each window count.</summary>
    public static int[] FreeCells(int[] icons) =>
        [.. CellsOf(icons, INT_FREE_ICON).Where(cell => StripOf(cell) % Reels % 2 == 0)];

    /// <summary>A game for each free icon, if they stand on three strips or more.</summary>
    public static int GetFreeNum(int[] icons) =>
        icons.AsSpan().Count(INT_FREE_ICON) >= FreeReelsNeeded
        && FreeCells(icons) is var cells
        && cells.DistinctBy(StripOf).Count() >= FreeReelsNeeded
            ? cells.Length
            : 0;

    public static bool IsBonusGame(int[] icons) => icons.AsSpan().Count(INT_BONUS_ICON) >= BonusIconsNeeded;

    public static int[] CellsOf(int[] icons, int icon) =>
        [.. Enumerable.Range(0, Cells).Where(cell => icons[cell] == icon)];

    /// <summary>Plays the search until a round finds nothing, or all is found. Throws if the digits end before that.</summary>
    /// <param name="digits">The targets, then five clues for each round.</param>
    public static BonusGameData SetBonusData(int[] digits, int baseBet)
    {
        var bonus = new BonusGameData(digits[..Targets], []);
        var remaining = bonus.ListIcons.ToList();
        for (var at = Targets; remaining.Count > 0; at += BonusSlots)
        {
            var slots = digits[at..(at + BonusSlots)];
            int[] found = [.. slots.Distinct().Where(remaining.Remove)];
            int[] scoring = [.. Enumerable.Range(0, BonusSlots).Where(slot => found.Contains(slots[slot]))];
            var ratio = m_BonusRatio[Math.Min(bonus.ListRounds.Count, m_BonusRatio.Count - 1)];
            bonus.ListRounds.Add(new(slots, scoring, found, 100L * baseBet * ratio * scoring.Length));
            if (bonus.ListRounds[^1].iWinMoney == 0)
                break;
        }
        return bonus;
    }

    /// <summary>0 to 4 for the left window's reels, 5 to 9 for the right one's.</summary>
    private static int StripOf(int cell) => cell < LeftCells ? cell / LeftRows : Reels + (cell - LeftCells) / RightRows;
}
