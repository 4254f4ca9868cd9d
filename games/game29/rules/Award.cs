namespace Game29;

/// <summary>Where the turntable stops: so many times the total bet, free games for one side, or the end.</summary>
/// <param name="Code">As the messages tell it.</param>
public sealed record Award(int Code)
{
    public const int GameOver = 0;
    public const int FewFreeGames = 11;
    public const int ManyFreeGames = 12;

    /// <summary>The sectors of the turntable that show a prize, by the order below.</summary>
    private static readonly int[][] sectors =
    [
        [4, 12],
        [3, 7, 11, 14],
        [1, 5, 9],
        [6, 13],
        [2],
        [10],
        [8],
        [0],
    ];

    /// <summary>Whose free games they are.</summary>
    public Side Side { get; init; }

    /// <summary>The free games themselves; none if their side has no bet.</summary>
    public MissionList[] Games { get; init; } = [];

    public bool IsGameOver => Code == GameOver;

    public int FreeGames =>
        Code switch
        {
            FewFreeGames => 5,
            ManyFreeGames => 8,
            _ => 0,
        };

    /// <summary>The total bet is paid so many times. Codes that nobody knows pay it once.</summary>
    public int Times =>
        IsGameOver || FreeGames > 0 ? 0
        : Code is >= 1 and <= 5 ? Code
        : 1;

    /// <summary>Those that show this award; the wheel may stop on any of them.</summary>
    public int[] Sectors =>
        sectors[
            Code switch
            {
                FewFreeGames => 6,
                ManyFreeGames => 7,
                _ => Times,
            }
        ];

    public long WinOf(Stakes stakes) => (long)Times * stakes.Total + Games.Sum(game => game.Score);
}
