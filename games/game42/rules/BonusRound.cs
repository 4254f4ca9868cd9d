using static Game42.CandyIndex;

namespace Game42;

/// <summary>
/// A round in the cauldron. Six bubbles hold a kind each and burst one after the other, as soon as their kind wins. With a
/// bubble all sweets of its kind leave the board for good, and the smallest group that wins grows by one. What the last kind
/// then wins ends the round, as does a board without a win.
/// </summary>
/// <param name="order">The kinds in the order of their bubbles.</param>
public sealed class BonusRound(int[] order)
{
    public const int Bubbles = 6;

    public int[] Order => order;

    /// <summary>The bubbles that have burst. The next one is the target.</summary>
    public int Burst { get; private set; }

    public List<BonusDrop> Drops { get; private set; } = [];

    public long Win => Drops.Sum(drop => drop.Win);

    /// <summary>Another round follows. The bonus game ends with one that wins nothing.</summary>
    public bool HasWon => Drops[0].HasLines;

    /// <summary>The smallest group that wins when so many bubbles have burst.</summary>
    public static int LeastOf(int burst) => PayLine.LeastCells + burst;

    public BonusRound Play(Func<int, int> next, long bet)
    {
        Drops = Falls.Play(next, Judge, drop => drop.IsGreatWin ? new bool[Form.Count] : drop.Boom);
        return this;

        BonusDrop Judge(int[] board)
        {
            var lines = PayLine.Find(board, LeastOf(Burst));
            var win = lines.Sum(line => PayTable.Bonus.getPay(bet, line.Type, line.Cells.Length));
            var drop = new BonusDrop(board, lines, win, order[Burst], Burst);
            Burst += drop.HasBurst ? 1 : 0;
            return drop;
        }
    }
}
