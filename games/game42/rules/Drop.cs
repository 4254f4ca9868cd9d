using static Game42.CandyIndex;

namespace Game42;

/// <summary>A board that has come to rest on the table, and what bursts on it.</summary>
/// <param name="Win">With what the combo adds.</param>
public record Drop(int[] Candies, PayLine[] Lines, long Win)
{
    /// <summary>What each burst of a round adds to its win, in percent; further ones add as much as the last.</summary>
    private static readonly int[] m_aryPrecent = [0, 50, 100, 200, 300, 500];

    public bool HasLines => Lines.Length > 0;

    public bool StartsBonus => Candies.Count(candy => candy == BONUS) >= BonusNeeded;

    /// <summary>The cells that win.</summary>
    public bool[] Winners { get; } = Mark(Lines.SelectMany(line => line.Cells));

    /// <summary>The cells that are empty afterwards.</summary>
    public virtual bool[] Boom => Winners;

    /// <summary>Fills the table, and refills it as long as something bursts.</summary>
    public static List<Drop> Play(Func<int, int> next, long bet)
    {
        var bursts = 0;
        return Falls.Play(next, Judge, drop => drop.Boom);

        Drop Judge(int[] board)
        {
            var lines = PayLine.Find(board);
            var win = lines.Sum(line => PayTable.Main.getPay(bet, line.Type, line.Cells.Length));
            return new(board, lines, win + win * PercentOf(bursts++) / 100);
        }
    }

    /// <summary>What the combo adds.</summary>
    /// <param name="burst">Of a round, counted from 0.</param>
    public static int PercentOf(int burst) => m_aryPrecent[Math.Min(burst, m_aryPrecent.Length - 1)];

    protected static bool[] Mark(IEnumerable<int> cells)
    {
        var marks = new bool[Form.Count];
        foreach (var cell in cells)
            marks[cell] = true;
        return marks;
    }
}
