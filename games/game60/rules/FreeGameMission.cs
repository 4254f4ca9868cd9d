using Games.Kit;

namespace Game60;

/// <summary>
/// A round of the escape: its board, on which runaways stand as wilds with a factor. The numbers of its icons are those of
/// the messages, not of the symbols.
/// </summary>
public sealed class FreeGameMission
{
    public const int Scarecrow = 6;

    /// <summary>Of the cow; the other animals follow.</summary>
    public const int FirstAnimal = 7;

    /// <summary>The farmer's wife, who sends runaways home and frees those that are locked in.</summary>
    public const int Female = 11;

    /// <summary>The farmer, who locks runaways in.</summary>
    public const int Male = 12;

    private const int FullLine = 5;

    private static readonly float[] Factors = [3, 2.5f, 2, 1.5f];

    private static readonly LineRules Rules = new(
        Game60JudgeLines.Lines,
        [Scarecrow, .. Enumerable.Range(FirstAnimal, Factors.Length)],
        GetPay
    )
    {
        Scatters = [Female, Male],
    };

    public FreeGameMission(int[] board, long totalBet)
    {
        (Board, Lines) = (board, Rules.Find(board));
        Win = Lines.Sum(line => ScoreOf(line, totalBet));
    }

    public int[] Board { get; }

    public LineData[] Lines { get; }

    public long Win { get; }

    public int? MaleAt => FindLast(Male);

    public int? FemaleAt => FindLast(Female);

    public static AnimalType AnimalOf(int icon) =>
        icon - FirstAnimal is > 0 and < 4 and var animal ? (AnimalType)animal : AnimalType.Cow;

    /// <summary>Wilds alone pay like the scarecrow, and only on a whole line.</summary>
    private static float GetPay(int icon, int length) =>
        icon < Scarecrow ? Game60JudgeLines.RatingScore(icon, length)
        : icon < Female && length == FullLine ? Game60JudgeLines.RatingScore(Farm.Wild, length)
        : 0;

    /// <summary>The factors of a line's runaways add up. Each line is rounded by itself.</summary>
    private long ScoreOf(LineData line, long totalBet)
    {
        var factor = line
            .g_iListLinePosition.Select(cell => Board[cell])
            .Where(icon => icon is >= FirstAnimal and < Female)
            .Sum(icon => Factors[icon - FirstAnimal]);
        return (long)MathF.Round((factor > 0 ? factor : 1) * (line.g_fLineScore * totalBet));
    }

    private int? FindLast(int icon) => Array.LastIndexOf(Board, icon) is >= 0 and var cell ? cell : null;
}
