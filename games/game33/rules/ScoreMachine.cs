using static Game33.Court;

namespace Game33;

/// <summary>
/// Finds the wins of a board one after the other. What has won is taken off, wilds stay and may win again. Ways run through
/// neighbouring columns from the left, then from the right; chests win anywhere, and a mermaid if she is in every column.
/// </summary>
public sealed class ScoreMachine
{
    private const int Middle = 2;

    private static readonly int[] FromLeft = [0, 1, 2, 3, 4];

    /// <summary>A way over all five would have been found from the left.</summary>
    private static readonly int[] FromRight = [4, 3, 2, 1];

    private readonly int[][] m_RollArray;
    private readonly long m_nBet;
    private readonly bool m_bIsBonus;
    private readonly List<LineDisplay> m_listLineDisplay = [];

    private ScoreMachine(int[] board, long bet, bool isBonus)
    {
        m_RollArray = [.. FromLeft.Select(column => Form.Column(board, column))];
        (m_nBet, m_bIsBonus) = (bet, isBonus);
    }

    /// <param name="isBonus">Mermaids open nothing in their own runs.</param>
    public static LineDisplay[] countScore(int[] board, long bet, bool isBonus)
    {
        var machine = new ScoreMachine(board, bet, isBonus);
        while (machine.checkWin() is var (icon, count))
            machine.addWinLine(icon, count);
        return [.. machine.m_listLineDisplay];
    }

    private static bool IsUsable(int icon) => icon is >= Wild and <= Clam;

    /// <summary>The next icon that wins, with its number of columns or of chests.</summary>
    private (int Icon, int Count)? checkWin() =>
        FindWay(FromLeft) ?? FindWay(FromRight) ?? FindChests() ?? FindMermaid();

    /// <summary>
    /// Each column gives its first icon that fits; a way that begins with wilds takes the first other icon that it meets. The
    /// first start that gets as far as the middle decides, even if the way then consists of wilds alone and pays nothing.
    /// </summary>
    private (int Icon, int Count)? FindWay(int[] columns)
    {
        foreach (var head in m_RollArray[columns[0]].Where(IsUsable))
        {
            var (icon, length) = (head, 1);
            foreach (var column in columns[1..])
            {
                var next = Array.FindIndex(
                    m_RollArray[column],
                    it => IsUsable(it) && (icon == Wild || it == icon || it == Wild)
                );
                if (next < 0)
                    break;
                length++;
                if (m_RollArray[column][next] is not Wild and var found)
                    icon = found;
            }
            if (length >= 3)
                return icon == Wild ? null : (icon, length);
        }
        return null;
    }

    private (int Icon, int Count)? FindChests()
    {
        var chests = m_RollArray.Sum(column => column.Count(icon => icon == Chest));
        return chests >= 3 ? (Chest, chests) : null;
    }

    /// <summary>Each only once: wilds are never taken off, and in every column they would call her for ever.</summary>
    private (int Icon, int Count)? FindMermaid()
    {
        if (m_bIsBonus)
            return null;
        foreach (var mermaid in (int[])[RedMermaid, GoldMermaid])
            if (
                !m_listLineDisplay.Exists(win => win.tWinIcon == mermaid)
                && Array.TrueForAll(m_RollArray, column => column.Contains(mermaid) || column.Contains(Wild))
            )
                return (mermaid, Form.Columns);
        return null;
    }

    /// <summary>
    /// An outer column counts if its neighbour does, whichever side the way was found from. So the ways are those through the
    /// whole board, and the length only chooses what each of them pays.
    /// </summary>
    private void addWinLine(int icon, int count)
    {
        List<int> cells = [];
        List<int> wilds = [];
        var ways = Take(Middle);
        foreach (var (inner, outer) in ((int, int)[])[(1, 0), (3, 4)])
        {
            var matches = Take(inner);
            ways *= Math.Max(1, matches);
            if (matches > 0 || icon == Chest)
                ways *= Math.Max(1, Take(outer));
        }
        var pay =
            icon == Chest ? m_winChestScore[count]
            : icon > Chest ? 0
            : (long)ways * PayOf(icon, count);
        if (m_nBet > 0 || icon > Chest)
            m_listLineDisplay.Add(new(icon, m_nBet * pay / 10, [.. cells.Order()], [.. wilds.Order()]));

        int Take(int column)
        {
            var before = cells.Count + wilds.Count;
            var icons = m_RollArray[column];
            for (var row = 0; row < icons.Length; row++)
            {
                var cell = Form.NumberOf(new(column, row));
                if (icons[row] == icon)
                {
                    cells.Add(cell);
                    icons[row] = None;
                }
                else if (icons[row] == Wild && icon != Chest)
                    wilds.Add(cell);
            }
            return cells.Count + wilds.Count - before;
        }
    }
}
