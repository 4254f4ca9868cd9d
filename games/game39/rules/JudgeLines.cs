using Games.Kit;

namespace Game39;

/// <summary>The lines of a board whose features are over. They run from the left, and pay times the total bet.</summary>
public static class JudgeLines
{
    private const int Shortest = 3;

    private static readonly List<float[]> Pays = Tables.Load<float>(39, "pays.txt");

    private static readonly LineRules Rules = new(
        Tables.Load<int>(39, "lines.txt"),
        [Island.Wild, Island.RateWild, Island.RateWild + 1, Island.RateWild + 2],
        RatingScore
    );

    public static IReadOnlyList<int[]> Lines => Rules.Lines;

    public static float RatingScore(int icon, int length) =>
        icon < Pays.Count && length >= Shortest ? Pays[icon][length - Shortest] : 0;

    /// <summary>The multiplying wilds of a line add up, also those behind its winning cells.</summary>
    public static LineData[] Find(int[] board) =>
        [
            .. Rules
                .Find(board)
                .Select(line =>
                    line with
                    {
                        g_fLineScore =
                            line.g_fLineScore
                            * Math.Max(1, Lines[line.g_iLineIndex].Sum(cell => Island.RateOf(board[cell]))),
                    }
                ),
        ];

    /// <summary>The sum is rounded to tenths of the bet.</summary>
    public static long WinOf(IEnumerable<LineData> lines, int totalBet) =>
        (long)(Math.Round((decimal)lines.Sum(line => line.g_fLineScore), 1, MidpointRounding.AwayFromZero) * totalBet);
}
