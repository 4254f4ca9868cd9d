using Games.Kit;

namespace Game59;

/// <summary>The lines that a board wins, and its win in coins.</summary>
public sealed record SingleMission(LineData[] m_listSingleMissionLineData, long m_lSingleMissionWinScore);

/// <summary>Judges the twenty lines. They run from the left, and pay times the total bet; free games pay less.</summary>
public static class Game59JudgeLines
{
    private const int Shortest = 3;

    private static readonly List<float[]> Pays = Tables.Load<float>(59, "pays.txt");
    private static readonly List<int[]> Cells = Tables.Load<int>(59, "lines.txt");
    private static readonly LineRules Main = CreateRules(RatingScore);
    private static readonly LineRules Free = CreateRules(FreeRatingScore);

    public static IReadOnlyList<int[]> Lines => Cells;

    public static float RatingScore(int icon, int length) =>
        icon < Pays.Count && length >= Shortest ? Pays[icon][length - Shortest] : 0;

    public static float FreeRatingScore(int icon, int length) =>
        icon < Pays.Count && length >= Shortest ? Pays[icon][length] : 0;

    /// <summary>What the lines pay is added up exactly, and only the sum loses its fraction.</summary>
    public static SingleMission JudgeCommonLine(int[] board, long totalBet, bool isFreeGame = false)
    {
        // lines that have begun without a wild are shown first
        LineData[] lines =
        [
            .. (isFreeGame ? Free : Main).Find(board).Where(line => !IsBlocked(line)).OrderBy(BeginsWild),
        ];
        return new(lines, (long)(lines.Sum(line => (decimal)line.g_fLineScore) * totalBet));

        bool BeginsWild(LineData line) => CellsOf(line)[..Shortest].Any(cell => board[cell] == Ballpark.Wild);

        // three wilds and a symbol win nothing before an icon of a feature
        bool IsBlocked(LineData line) =>
            CellsOf(line)[..Shortest].All(cell => board[cell] == Ballpark.Wild)
            && board[CellsOf(line)[^1]] is Ballpark.Bonus or Ballpark.Free;
    }

    private static int[] CellsOf(LineData line) => Cells[line.g_iLineIndex];

    private static LineRules CreateRules(Func<int, int, float> payOf) =>
        new(Cells, [Ballpark.Wild], payOf) { Scatters = [Ballpark.Bonus, Ballpark.Free] };
}
