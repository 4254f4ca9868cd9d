using Games.Kit;
using TwinWindows;

namespace Game44;

/// <summary>What the boards of the spins and of the hunt win. The base bet is a hundredth of the total bet.</summary>
public static class GameRules
{
    public const int Game = 44;

    public const int WildIconIndex = 2;
    public const int BonusIconIndex = 11;
    public const int FreeIconIndex = 12;

    /// <summary>On the board of the hunt.</summary>
    public const int BonusGameOverIndex = 8;
    public const int BonusGameWildIconIndex = 9;

    public const int Stages = 8;

    /// <summary>Cells of the hunt's three reels that turn, which lie between two reels of talismans.</summary>
    public const int HuntCells = 12;

    private const int KingsToEnd = 2;

    /// <summary>Times the base bet.</summary>
    public const long DuelPrize = 2500;

    /// <summary>By the kind of full board, times the total bet.</summary>
    private static readonly int[] FullPrizes = [0, 650, 350];

    public static TwinRules Rules { get; } = new(Game, WildIconIndex, FreeIconIndex, BonusIconIndex);

    /// <summary>The cells of each line on the hunt's board, which counts like the left window.</summary>
    public static IReadOnlyList<int[]> BonusLineMapData { get; } =
    [
        .. Tables
            .Load<int>(Game, "hunt_lines.txt")
            .Select(rows => rows.Select((row, reel) => TwinBoard.Cell(false, reel, row)).ToArray()),
    ];

    public static int FullPrizeOf(FullBoard kind) => FullPrizes[(int)kind];

    /// <summary>The number on a jar, times the total bet for each line of its spirit.</summary>
    public static int NumberOf(int level) => 1 << level;

    public static MainGameData CalGameMoney(int[] icons, int baseBet, bool isFree)
    {
        var full = FullTypeOf(icons);
        var lines = full == FullBoard.None ? Rules.FindLines(icons) : [];
        var times = 100L * FullPrizeOf(full) + lines.Sum(line => (long)line.g_fLineScore);
        return new(icons, isFree, lines, full, Rules.GetFreeNum(icons), times * baseBet);
    }

    /// <summary>Wilds count for neither kind.</summary>
    public static FullBoard FullTypeOf(int[] icons) =>
        !icons.AsSpan().ContainsAnyExcept(0, 1) ? FullBoard.Heroes
        : !icons.AsSpan().ContainsAnyExcept([3, 4, 5, 6]) ? FullBoard.Relics
        : FullBoard.None;

    /// <summary>A line wins if its three middle cells show the same spirit.</summary>
    public static BonusLine[] FindBonusLines(int[] icons) =>
        [
            .. from line in BonusLineMapData.Index()
            let spirits = line.Item.Select(cell => icons[cell]).Where(icon => icon != BonusGameWildIconIndex).Distinct()
            where spirits.Count() == 1 && spirits.First() < BonusGameOverIndex
            select new BonusLine(line.Index, spirits.First(), line.Item),
        ];

    public static bool IsBonusGameOver(BonusGameData spin) => spin.Kings.Length >= KingsToEnd;
}
