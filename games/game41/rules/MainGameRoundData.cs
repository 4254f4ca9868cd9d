using Games.Kit;

namespace Game41;

/// <summary>A board and the groups that fly off it.</summary>
/// <param name="Triangles">The colour of each cell.</param>
public sealed record MainGameRoundData(int[] Triangles, Group[] Groups)
{
    /// <summary>Colours below this one pay.</summary>
    public const int BonusIndex = 7;

    public const int WildIndex = 8;

    public const int BonusTrianglesNeeded = 3;

    /// <summary>The size of the smallest group that pays.</summary>
    public const int Least = 4;

    private static readonly Cascade cascade = new([], [.. Enumerable.Range(0, Game41.Triangles.Count)]);

    public bool[] Removed => [.. Triangles.Select((_, cell) => Groups.Any(group => group.Cells.Contains(cell)))];

    public bool HasBonus => Triangles.Count(color => color == BonusIndex) >= BonusTrianglesNeeded;

    /// <summary>Fills the board, and again whatever has flown off, until no group is left.</summary>
    /// <param name="sent">
    /// How many triangles the house has sent. The board that takes the last of them is final: it is not searched any more.
    /// </param>
    public static MainGameRoundData[] Play(Supply<int> triangles, long totalBet, int? sent = null) =>
        [
            .. cascade.Play(
                triangles.Next,
                board => new MainGameRoundData(board, triangles.Taken.Count == sent ? [] : FindGroups(board, totalBet)),
                round => round.Removed
            ),
        ];

    public static Group[] FindGroups(int[] board, long totalBet) =>
        [
            .. Games
                .Kit.Groups.Find(board, Game41.Triangles.Neighbours, Joins, Least)
                .Select(cells => new Group(board[cells[0]], cells, totalBet)),
        ];

    private static bool Joins(int color, int other) => color < BonusIndex && (other == color || other == WildIndex);
}
