using static Game41.BonusGameRoundData;

namespace Game41;

/// <summary>
/// What the rows show in a round: the number that each asks for, and six balls. The first of them is what the player gets,
/// whichever he chooses; the others are there to be missed.
/// </summary>
public sealed class Round
{
    public const int BallsInRow = 6;

    /// <summary>Smaller codes are numbers; 0 is an empty ball.</summary>
    public const int UnLock = 101;
    public const int LevelUp = 102;
    public const int LevelMax = 103;
    public const int GameOver = 104;

    /// <summary>In a hundred rounds, how many show something special among the balls that are missed.</summary>
    private const int DecoyPercent = 30;
    private const int LevelUpDecoyPercent = 5;

    private readonly Random random;

    public Round(BonusGameRoundData data, Random random)
    {
        (Data, this.random) = (data, random);
        for (var row = 0; row < Rows; row++)
            if (data.Level[row] > 0)
                Fill(row, LevelRate[data.Level[row] - 1], data.Result[row]);
        AddDecoys();
    }

    public BonusGameRoundData Data { get; }

    /// <summary>0 for a closed row.</summary>
    public int[] TargetNumber { get; } = new int[Rows];

    public int[][] BallResult { get; } = [.. Enumerable.Range(0, Rows).Select(_ => new int[BallsInRow])];

    private void Fill(int row, int[] rates, int result)
    {
        var balls = BallResult[row];
        var target = result <= NotGet4 ? RateIndexOf(result) : random.Next(rates.Length);
        TargetNumber[row] = rates[target];
        balls[0] = result switch
        {
            BonusGameRoundData.LevelUp => LevelUp,
            BonusGameRoundData.LevelMax => LevelMax,
            BonusGameRoundData.GameOver => GameOver,
            >= UnLock1 => UnLock,
            _ when result % 2 == 0 => rates[target],
            // any other number of the level; the fourth one only where it may be asked for
            NotGet4 - 1 => rates[(target + random.Next(1, 4)) % 4],
            _ => rates[(target + random.Next(1, 3)) % 3],
        };
        for (var ball = 1; ball < BallsInRow; ball++)
            balls[ball] = rates[random.Next(result is NotGet4 or NotGet4 - 1 ? 4 : 3)];
    }

    private void AddDecoys()
    {
        var isTopLevel = Data.Level[0] == MaxLevel;
        if (!isTopLevel && Data.Level[^1] == 0 && Data.UnlockedLevel == 0)
            AddDecoy(UnLock);
        if (!isTopLevel && !Data.Has(BonusGameRoundData.LevelMax))
            AddDecoy(LevelMax);
        if (!Data.Has(BonusGameRoundData.GameOver))
            AddDecoy(GameOver);
        for (var row = 0; row < Rows; row++)
        {
            var (level, result) = (Data.Level[row], Data.Result[row]);
            if (level is 0 or MaxLevel)
                continue;
            if (result != BonusGameRoundData.LevelUp && level < MaxLevel - 1 && IsDrawn(LevelUpDecoyPercent))
                Place(row, LevelUp);
            if (result <= NotGet4 && result % 2 == 0 && !BallResult[row].Skip(1).Contains(TargetNumber[row]))
                Place(row, TargetNumber[row]);
        }
    }

    private void AddDecoy(int code)
    {
        if (IsDrawn(DecoyPercent))
            Place(random.Next(Rows), code);
    }

    private bool IsDrawn(int percent) => random.Next(100) < percent;

    private void Place(int row, int code) => BallResult[row][random.Next(1, BallsInRow)] = code;
}
