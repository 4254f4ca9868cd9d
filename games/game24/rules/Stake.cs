namespace Game24;

/// <summary>What a game is played for: its bet opens one, three or five lines, and a bounty pays otherwise.</summary>
/// <param name="Level">Of the bet, from 1 to 3.</param>
/// <param name="BountyRound">The number of the bounty; 0 outside one.</param>
/// <param name="BountyTimes">Games that are left of it, this one included.</param>
public readonly record struct Stake(int Level, int BountyRound = 0, int BountyTimes = 0)
{
    public const int MostLevels = 3;
    public const int BountyGames = 30;

    /// <summary>The last games of a bounty are played on one line, and pay most.</summary>
    public const int FinaleGames = 8;

    /// <summary>The row of each reel, line by line.</summary>
    public static readonly int[][] Lines =
    [
        [0, 0, 0],
        [1, 1, 1],
        [2, 2, 2],
        [0, 1, 2],
        [2, 1, 0],
    ];

    private static readonly int[] levelOfLine = [2, 1, 2, 3, 3];

    public bool IsBounty => BountyRound > 0;

    public bool IsFinale => IsBounty && BountyTimes <= FinaleGames;

    /// <summary>At which a game of a bounty is played.</summary>
    public static int LevelOfBounty(int times) => times > FinaleGames ? MostLevels : 1;

    public bool IsOpen(int line) => Level >= levelOfLine[line];
}
