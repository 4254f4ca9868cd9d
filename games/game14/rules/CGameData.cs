using Games.Kit;

namespace Game14;

/// <summary>A run that pays.</summary>
/// <param name="listIndex">Its cells, from the top or from the left.</param>
public sealed record SLineData(int[] listIndex, int iconType, long iScore);

/// <summary>
/// Turns values into boards, finds their lines and refills what bursts, for client and house. A board lists its columns
/// from the left, each from the top.
/// </summary>
public sealed class CGameData(Supply<byte> values, int totalBet, bool isBonus)
{
    public const int LINE_LENGTH = 7;
    public const int MIN_LINE_COUNT = 4;
    public const int Cells = LINE_LENGTH * LINE_LENGTH;
    public const int Jackpots = 4;

    /// <summary>Added to an icon, it makes a bonus cell.</summary>
    public const int Key = 8;

    /// <summary>A jackpot type: there can be none, or it has been shown.</summary>
    public const int NoMoreJackpot = -1;

    /// <summary>Factors of the total bet, for lines of 4 to 7 and for each icon.</summary>
    private static readonly float[][] BaseOdds =
    [
        [0.1f, 0.15f, 0.2f, 0.25f, 1, 1.5f],
        [1, 1.5f, 2, 2.5f, 5, 7.5f],
        [6, 9, 12, 15, 30, 45],
        [18, 27, 36, 45, 90, 135],
    ];

    private static readonly float[][] BonusOdds =
    [
        [0.1f, 0.2f, 0.3f, 0.5f, 1],
        [0.3f, 0.6f, 0.9f, 1.5f, 3],
        [1, 2, 3, 5, 10],
        [3, 6, 9, 15, 30],
    ];

    private static readonly int[][] Beside = BoardForm.Even(LINE_LENGTH, LINE_LENGTH).Neighbours;

    /// <summary>The values of the cells.</summary>
    public byte[] Board { get; } = new byte[Cells];

    public List<SLineData> m_listLineData { get; } = [];

    /// <summary>The cells of all lines, each once, in the order in which they were found.</summary>
    public int[] LineCells => [.. m_listLineData.SelectMany(line => line.listIndex).Distinct()];

    /// <summary>The cells next to those of the lines; in the base game they burst too.</summary>
    public int[] Neighbours => isBonus ? [] : [.. LineCells.SelectMany(cell => Beside[cell]).Except(LineCells)];

    /// <summary>1 to 4 once a line has won a jackpot, of which 1 is the greatest; 0 before.</summary>
    public int m_iJPType { get; set; } = isBonus ? NoMoreJackpot : 0;

    private int WILD_INDEX => WildOf(isBonus);

    public static int WildOf(bool isBonus) => isBonus ? 5 : 6;

    /// <summary>Nothing for an icon that the tables don't know.</summary>
    public static float OddsOf(int icon, int length, bool isBonus) =>
        length < MIN_LINE_COUNT
            ? 0
            : (isBonus ? BonusOdds : BaseOdds)[length - MIN_LINE_COUNT].ElementAtOrDefault(icon);

    public long GetScore() => m_listLineData.Sum(line => line.iScore);

    /// <summary>For diagnosis: every value that has come.</summary>
    public string GetLog() => string.Concat(values.Taken.Select(value => $"{value},"));

    /// <summary>For diagnosis: the icon of every cell.</summary>
    public string GetPointLog() => string.Concat(Board.Select(value => $"{value % Key},"));

    /// <summary>Takes a whole new board. False if the values have run out.</summary>
    public bool CheckNewGame() => Fill(Enumerable.Range(0, Cells));

    /// <summary>Refills the cells that have burst. False if the values have run out.</summary>
    public bool CheckNext() => Fill(LineCells.Concat(Neighbours).Order());

    /// <summary>Takes the keys off the cells of the lines, so that they start the bonus game only once.</summary>
    /// <returns>The cells that had one.</returns>
    public int[] TakeKeys()
    {
        var cells = Array.FindAll(LineCells, cell => !isBonus && Board[cell] / Key == 1);
        foreach (var cell in cells)
            Board[cell] -= Key;
        return cells;
    }

    private bool Fill(IEnumerable<int> cells)
    {
        foreach (var cell in cells)
            if (!values.TryNext(out Board[cell]))
                return false;
        CheckLine();
        return true;
    }

    private void CheckLine()
    {
        m_listLineData.Clear();
        // no scan starts at or before the last icon that another has taken; the wilds after it may be shared
        var takenInColumn = -1;
        Span<int> takenInRow = stackalloc int[LINE_LENGTH];
        takenInRow.Fill(-1);
        for (var cell = 0; cell < Cells; cell++)
        {
            var (column, row) = Math.DivRem(cell, LINE_LENGTH);
            if (takenInColumn < cell)
                CheckPoint(cell, step: 1, room: LINE_LENGTH - row, ref takenInColumn);
            if (takenInRow[row] < cell)
                CheckPoint(cell, step: LINE_LENGTH, room: LINE_LENGTH - column, ref takenInRow[row]);
        }
    }

    private void CheckPoint(int start, int step, int room, ref int taken)
    {
        var (icon, length) = (WILD_INDEX, 0);
        for (var cell = start; length < room; length++, cell += step)
        {
            var next = Board[cell] % Key;
            if (next == WILD_INDEX)
                continue;
            if (icon != WILD_INDEX && next != icon)
                break;
            (icon, taken) = (next, cell);
        }
        if (length >= MIN_LINE_COUNT && icon != WILD_INDEX)
            SetLineData(start, step, length, icon);
    }

    private void SetLineData(int start, int step, int length, int icon)
    {
        int[] cells = [.. Enumerable.Range(0, length).Select(i => start + i * step)];
        m_listLineData.Add(new(cells, icon, (long)(OddsOf(icon, length, isBonus) * totalBet + 0.5)));
        if (length == LINE_LENGTH && icon < Jackpots && (m_iJPType == 0 || Jackpots - icon < m_iJPType))
            m_iJPType = Jackpots - icon;
    }
}
