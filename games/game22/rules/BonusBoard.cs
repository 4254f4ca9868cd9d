using Games.Kit;
using static Game22.Rings;

namespace Game22;

/// <summary>A board of the second game, in which groups of three or more burst while both rings turn.</summary>
/// <param name="Cubes">The icon of each cell, before any lightning.</param>
/// <param name="Next">The board that follows.</param>
public sealed record BonusBoard(int[] Cubes, HiddenGame? Hidden, bool[] Burst, long Win, int[] Next)
{
    public const int LeastGroup = 3;

    public static readonly List<int[]> Patterns = Tables.Load<int>(22, "patterns.txt");

    private static readonly List<int[]> Pays = Tables.Load<int>(22, "clusters.txt");
    private static readonly Cascade Cascade = new([], m_iCubeContrast);

    public bool Bursts => Burst.Contains(true);

    /// <summary>Hundredths of the total bet. A group of wilds alone bursts and pays nothing.</summary>
    public static int PayOf(int icon, int size) =>
        icon <= Earth && size >= LeastGroup ? Pays[size - LeastGroup][icon] : 0;

    /// <summary>Fills a board and goes on until one has nothing to burst.</summary>
    /// <param name="hidden">Asked for the pattern by its number.</param>
    public static List<BonusBoard> Play(Supply<int> cubes, Supply<HiddenMove> hidden, long betMoney)
    {
        List<BonusBoard> boards = [];
        var board = Cascade.Refill(new int[Count], [.. Enumerable.Repeat(true, Count)], cubes.Next);
        do
        {
            var pattern = Patterns.FindIndex(cells => HasOneIcon(board, cells));
            var game = pattern < 0 ? null : HiddenGame.Read(board[Centre], Patterns[pattern], hidden.Next(pattern));
            var judged = Judge(board, game, betMoney);
            if (judged.Bursts)
                board = Cascade.Refill(TurnBoth(judged.Changed), TurnBoth(judged.Burst), cubes.Next);
            boards.Add(judged with { Next = board });
        } while (boards[^1].Bursts);
        return boards;
    }

    /// <summary>The cubes after the lightning.</summary>
    public int[] Changed =>
        Hidden == null ? Cubes : [.. Cubes.Select((icon, cell) => Hidden.Struck.Contains(cell) ? Hidden.Icon : icon)];

    public static BonusBoard Judge(int[] board, HiddenGame? hidden, long betMoney)
    {
        var judged = new BonusBoard(board, hidden, new bool[Count], 0, board);
        var changed = judged.Changed;
        var groups = Groups.Find(changed, Neighbours, (kind, icon) => icon == kind || icon == Wild, LeastGroup);
        foreach (var cell in groups.SelectMany(group => group))
            judged.Burst[cell] = true;
        return judged with { Win = groups.Sum(group => (long)PayOf(changed[group[0]], group.Length)) * betMoney };
    }

    private static bool HasOneIcon(int[] board, int[] cells) =>
        board[Centre] != Wild && Array.TrueForAll(cells, cell => board[cell] == board[Centre]);
}
