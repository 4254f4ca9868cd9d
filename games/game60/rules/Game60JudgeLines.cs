using Games.Kit;

namespace Game60;

/// <summary>What the two boards of a spin win together.</summary>
/// <param name="m_lWinScore">Of the farm's lines; of the food's lines if the farm has none.</param>
/// <param name="m_lWinAdditionScore">After doubling; 0 if nothing is doubled.</param>
/// <param name="m_iRate">2 for one line of food, 4 for two, up to 32; 0 if nothing is doubled.</param>
public sealed record SingleMission(
    long m_lWinScore,
    long m_lWinAdditionScore,
    int m_iRate,
    LineData[] Lines,
    LineData[] FoodLines
)
{
    public long Win => Math.Max(m_lWinScore, m_lWinAdditionScore);
}

/// <summary>Judges the lines of both boards. They run from the left, and pay times the total bet.</summary>
public static class Game60JudgeLines
{
    private const int Shortest = 3;

    private static readonly List<float[]> Pays = Tables.Load<float>(60, "pays.txt");

    private static readonly LineRules Barn = new(Tables.Load<int>(60, "lines.txt"), [Farm.Wild], RatingScore)
    {
        Scatters = [Farm.Free, Farm.Bonus],
    };

    private static readonly LineRules Crate = new(
        Tables.Load<int>(60, "food_lines.txt"),
        [Farm.GoldenApple],
        FoodScore
    );

    public static IReadOnlyList<int[]> Lines => Barn.Lines;

    public static IReadOnlyList<int[]> FoodLines => Crate.Lines;

    public static float RatingScore(int icon, int length) =>
        icon < Pays.Count && length >= Shortest ? Pays[icon][length - Shortest] : 0;

    public static SingleMission JudgeLine(int[] farm, int[] food, long totalBet)
    {
        // lines that begin without a wild are shown first
        LineData[] lines = [.. Barn.Find(farm).OrderBy(line => BeginsWild(line, farm))];
        var foodLines = Crate.Find(food);
        var win = SumOf(lines.Length > 0 ? lines : foodLines) * totalBet;
        var rate = lines.Length > 0 && foodLines.Length > 0 ? 1 << foodLines.Length : 0;
        return new((long)Math.Round(win), (long)Math.Round(win * rate), rate, lines, foodLines);
    }

    private static float FoodScore(int icon, int length) =>
        length < Shortest ? 0
        : icon == Farm.GoldenApple ? 0.2f
        : icon < Farm.GoldenApple + Farm.Foods ? 0.1f
        : 0;

    private static bool BeginsWild(LineData line, int[] board) =>
        line.g_iListLinePosition[..Shortest].Any(cell => board[cell] == Farm.Wild);

    private static decimal SumOf(LineData[] lines) => lines.Sum(line => (decimal)line.g_fLineScore);
}
