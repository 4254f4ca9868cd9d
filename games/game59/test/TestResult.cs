/*
 * Turns rounds written out as text into the GameData of a spin, so that the scene can run with
 * known results. TestPanel offers the entries of All and keeps the chosen one; Play then parses
 * its numbers, has the board's lines judged for the given bet, and builds the free spins and the
 * pitches. An entry holds no bet: that comes in only when it is played.
 */
namespace Game59;

/// <summary>A fixed result, for the scene that runs by itself. Icons are numbered as the client shows them.</summary>
/// <param name="Title">In the panel that chooses it.</param>
/// <param name="FreeGames">Nine icons each, and the fireball's key.</param>
/// <param name="Pitches">As numbers of <see cref="RoundMode"/>.</param>
public sealed record TestResult(string Title, string Board, string[] FreeGames, string Pitches = "")
{
    /// <summary>
    /// The order matters at both ends: TestPanel begins with the first entry, and IsScripted means
    /// the last one, so a new entry belongs between them.
    /// </summary>
    public static readonly TestResult[] All =
    [
        new("No win", "0 9 1 1 6 2 2 7 3 3 8 5 4 0 8", []),
        new("Wild", "0 3 2 2 3 11 8 4 11 3 3 11 10 1 7", []),
        new("Full board", "0 0 0 0 0 0 0 0 0 0 0 0 0 0 0", []),
        new(
            "Free games",
            "1 10 9 2 7 10 10 11 3 3 10 7 10 7 10",
            [
                "10 2 10 5 10 4 5 0 2 21",
                "4 3 1 0 5 2 1 3 4 5",
                "0 1 2 3 4 5 10 2 5 2",
                "3 3 3 3 3 3 3 3 3 16",
                "1 2 5 3 10 4 3 0 2 18",
                "0 0 0 2 3 5 10 4 1 4",
                "4 4 3 3 0 0 10 10 5 8",
                "0 2 1 5 10 4 5 3 2 6",
                "1 2 3 3 0 0 5 4 3 19",
                "1 2 3 10 4 4 5 5 5 12",
                "2 3 1 10 4 4 1 5 10 2",
                "4 5 2 3 2 1 1 5 3 10",
                "2 2 1 1 5 5 10 10 3 10",
                "3 2 1 4 5 10 2 1 3 10",
                "10 3 1 5 3 1 2 2 1 10",
            ]
        ),
        new(
            "Six innings",
            "9 9 1 3 0 11 8 0 3 11 10 7 5 9 3",
            [],
            "4 3 5 5 5 5 1 5 3 1 5 2 6 6 5 5 4 5 2 5 3 5 5 5 5 4 6 6 6 1 5 5 5"
        ),
        new(
            "Bonus and free games",
            "10 6 9 11 4 5 8 4 9 3 10 7 10 9 0",
            [
                "0 1 2 3 4 5 10 1 2 2",
                "3 10 2 1 5 5 10 1 0 7",
                "5 2 10 5 10 4 5 0 2 24",
                "0 2 1 1 3 4 10 1 2 9",
                "0 0 5 0 10 4 3 4 2 18",
            ],
            "3 5 2 5 5 1 6 6 5 5 4 5 5 5 5"
        ),
        new("Two innings", "8 1 1 3 1 11 9 1 3 8 1 2 9 1 9", [], "1 2 3 4 6 6 6 5 5 5 5 6 6 6"),
        new(
            "Every pitch",
            "8 1 1 3 1 11 9 1 9 0 1 0 5 9 10",
            [],
            "1 5 2 5 3 5 4 4 4 5 5 6 6 6 1 5 2 5 3 5 5 6 6 6 6 6 6"
        ),
    ];

    /// <summary>The last one shows every view of the pitch scene in turn.</summary>
    public bool IsScripted => this == All[^1];

    public GameData Play(int totalBet)
    {
        var board = Numbers(Board);
        // One Baseball takes all the pitches of the round, in the order in which they are written.
        var game = new Baseball(totalBet);
        // The last number of a spin is split off as the key: "10 2 10 5 10 4 5 0 2 21" gives nine
        // icons and the key 21. A spin without any number would throw here.
        FreeGameMission[] free =
        [
            .. FreeGames.Select(Numbers).Select(spin => new FreeGameMission(spin[..^1], spin[^1], totalBet)),
        ];
        // An entry without pitches gives an empty array, and HasBonus below is then false.
        BonusGameMission[] bonus = Array.ConvertAll(Numbers(Pitches), pitch => game.Play((RoundMode)pitch));
        return new(null, 0, board, Game59JudgeLines.JudgeCommonLine(board, totalBet), free, bonus)
        {
            HasBonus = bonus.Length > 0,
            HasFreeGames = free.Length > 0,
        };
    }

    /// <summary>
    /// Repeated spaces do no harm, and text without numbers gives an empty array; anything that is
    /// not a whole number throws.
    /// </summary>
    private static int[] Numbers(string text) =>
        [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)];
}
