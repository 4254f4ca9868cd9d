namespace Game41;

/// <summary>One round of the bonus: what the chosen ball of each row holds.</summary>
/// <param name="Level">Of each row in this round; 0 for one that is closed.</param>
/// <param name="Result">Of each row, 0 for one that is closed: up to 8 the even ones pay, the others are below.</param>
public sealed record BonusGameRoundData(int[] Level, int[] Result, long TotalBet)
{
    public const int Rows = 5;
    public const int MaxLevel = 8;

    /// <summary>The highest result that draws a number; the two highest only come to rows that play at the top level.</summary>
    public const int NotGet4 = 8;

    /// <summary>This result and the next ones open a row at level 1, 2 and so on.</summary>
    public const int UnLock1 = 9;
    public const int UnLock7 = 15;

    public const int LevelUp = 16;

    /// <summary>All rows play the next round at the top level.</summary>
    public const int LevelMax = 17;

    public const int GameOver = 18;

    /// <summary>The numbers that a row of each level may ask for, in times the total bet.</summary>
    public static int[][] LevelRate { get; } =
    [
        [1, 3, 5],
        [3, 5, 7],
        [5, 7, 9],
        [7, 9, 11],
        [9, 11, 13],
        [11, 13, 15],
        [13, 15, 17],
        [20, 25, 30, 35],
    ];

    public long Money => Enumerable.Range(0, Rows).Sum(row => WinOf(row) * TotalBet);

    public int OpenRows => Level.Count(level => level > 0);

    public bool Has(int result) => Result.Contains(result);

    /// <summary>The level at which a row opens in this round; 0 if none does.</summary>
    public int UnlockedLevel => Result.FirstOrDefault(IsUnlock) is > 0 and var result ? result - UnLock1 + 1 : 0;

    public static bool IsUnlock(int result) => result is >= UnLock1 and <= UnLock7;

    /// <summary>The place of a result's number in its level's rates.</summary>
    public static int RateIndexOf(int result) => (result - 1) / 2;

    private long WinOf(int row) =>
        Level[row] > 0 && Result[row] is <= NotGet4 and var result && result % 2 == 0
            ? LevelRate[Level[row] - 1][RateIndexOf(result)]
            : 0;
}
