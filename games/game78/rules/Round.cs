using Games.Kit;
using static Game78.Icon;

namespace Game78;

public enum Icon
{
    黃金嘎嘎,
    憤怒嘎嘎,
    歡樂嘎嘎,
    害羞嘎嘎,
    冷酷嘎嘎,
    愛睏嘎嘎,
    閃電嘎嘎X1,
    閃電嘎嘎X2,
    閃電嘎嘎X3,
    閃電嘎嘎X5,
    閃電嘎嘎X8,
    貓頭鷹,
    空 = 14,
}

/// <summary>A board, and what its fifteen lines win.</summary>
public sealed class Round
{
    public const int Side = 3;
    public const int CellCount = Side * Side;
    public const int OwlsForFreeGame = 3;

    /// <summary>Hundredths of the bet for a line of each duck, and last for one of wilds alone.</summary>
    private static readonly int[] Pays = [800, 400, 200, 100, 50, 20, 1000];

    /// <param name="grids">Column by column, each from the top.</param>
    public Round(Icon[] grids, int totalBet)
    {
        RoundGrids = grids;
        var pays = LineData.ConvertAll(line => PayOf([grids[line[0]], grids[line[1]], grids[line[2]]]));
        WinLines = [.. Enumerable.Range(0, pays.Count).Where(line => pays[line] > 0)];
        RoundScore = (long)pays.Sum() * (totalBet / 100);
    }

    public static List<int[]> LineData { get; } = Tables.Load<int>(78, "lines.txt");

    public Icon[] RoundGrids { get; }

    public int[] WinLines { get; }

    public long RoundScore { get; }

    public bool[] GridWin =>
        [.. Enumerable.Range(0, CellCount).Select(cell => WinLines.Any(line => LineData[line].Contains(cell)))];

    /// <summary>It shows owls enough. How many free rounds follow is the server's word alone.</summary>
    public bool HasFreeGame => RoundGrids.Count(icon => icon == 貓頭鷹) >= OwlsForFreeGame;

    public static bool IsWild(Icon icon) => icon is >= 閃電嘎嘎X1 and <= 閃電嘎嘎X8;

    public static int GetIconMulti(Icon icon) =>
        icon switch
        {
            閃電嘎嘎X2 => 2,
            閃電嘎嘎X3 => 3,
            閃電嘎嘎X5 => 5,
            閃電嘎嘎X8 => 8,
            _ => 1,
        };

    public static int GetLinePay(Icon icon) => Pays[(int)(IsWild(icon) ? 閃電嘎嘎X1 : icon)];

    private static int PayOf(ReadOnlySpan<Icon> line)
    {
        var (kind, multiple) = (閃電嘎嘎X1, 1);
        foreach (var icon in line)
        {
            if (IsWild(icon))
                multiple *= GetIconMulti(icon);
            else if (icon < 貓頭鷹 && (IsWild(kind) || icon == kind))
                kind = icon;
            else
                return 0;
        }
        return GetLinePay(kind) * multiple;
    }
}
