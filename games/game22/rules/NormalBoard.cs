using Games.Kit;
using static Game22.Rings;

namespace Game22;

/// <summary>A board of the first game. One that has nothing to burst lets the inner ring turn.</summary>
/// <param name="Cubes">The icon of each cell.</param>
/// <param name="Next">The board that follows.</param>
public sealed record NormalBoard(int[] Cubes, bool[] Burst, long Win, int[] Next)
{
    private const int LeastBonusCubes = 3;

    private static readonly List<int[]> Pays = Tables.Load<int>(22, "pays.txt");

    private static readonly LineRules Lines = new(
        [.. Tables.Load<int>(22, "lines.txt").SelectMany(line => (int[][])[line, [.. line.Reverse()]])],
        [Wild],
        (icon, length) => PayOf(icon, length)
    )
    {
        Scatters = [Bonus],
    };

    private static readonly Cascade Cascade = new(Sides, m_iCubeContrast);

    /// <summary>Three or more open the second board, before this one bursts; otherwise there are none.</summary>
    public int[] BonusCubes { get; init; } = [];

    public bool Bursts => Burst.Contains(true);

    /// <summary>Hundredths of the total bet.</summary>
    public static int PayOf(int icon, int length) => icon <= Earth && length >= 3 ? Pays[icon][length - 3] : 0;

    /// <summary>
    /// Boards burst and refill until one has nothing to burst. Then the inner ring turns, once a round, and they go on.
    /// </summary>
    /// <param name="cubes">What comes into a cell.</param>
    /// <param name="isOver">Asked after the turn: whether the last board is not judged any more.</param>
    public static List<NormalBoard> Play(Supply<int> cubes, long betMoney, Func<bool> isOver)
    {
        List<NormalBoard> boards = [];
        var board = Cascade.Refill(new int[Count], [.. Enumerable.Repeat(true, Count)], cubes.Next);
        for (var hasTurned = false; !hasTurned || !isOver(); )
        {
            var judged = Judge(board, betMoney);
            if (judged.Bursts)
                board = Cascade.Refill(board, judged.Burst, cubes.Next);
            else if (hasTurned)
                break;
            else
                (board, hasTurned) = (TurnInner(board), true);
            boards.Add(judged with { Next = board });
        }
        return boards;
    }

    public static NormalBoard Judge(int[] board, long betMoney)
    {
        int[] bonus = [.. Enumerable.Range(0, Count).Where(cell => board[cell] == Bonus)];
        if (bonus.Length < LeastBonusCubes)
            bonus = [];
        var lines = Lines.Find(board);
        var burst = LineData.CellsOf(lines, Count);
        foreach (var cell in bonus)
            burst[cell] = true;
        return new(board, burst, lines.Sum(line => (long)line.g_fLineScore) * betMoney, board) { BonusCubes = bonus };
    }
}
