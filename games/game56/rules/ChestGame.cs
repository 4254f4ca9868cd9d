namespace Game56;

/// <summary>
/// The rules of the chest game. It keeps what lasts from round to round: sprung locks, held keys, and what the chests hold.
/// </summary>
public sealed class ChestGame
{
    public static readonly int[] BaseMultiples = [15, 8, 5, 3];

    /// <summary>The cells that have locks, by the locks' numbers. A key that lands there springs its lock.</summary>
    public static readonly int[] LockSeats = [0, 2, 3, 5];

    private readonly HashSet<int> sprung = [];
    private int[] multiples = BaseMultiples;

    /// <summary>Cells whose keys stay for the next round.</summary>
    public bool[] Held { get; private set; } = new bool[ChestRound.Count];

    /// <summary>The last round has held its keys, if there were any.</summary>
    public bool FollowsHold { get; private set; }

    public bool IsUpperOpen { get; private set; }

    /// <summary>Whether the upper floor counts in a round with these cells on the lower one.</summary>
    public bool NeedsUpper(int[] cells) => IsUpperOpen || sprung.Union(LocksOf(cells)).Count() == LockSeats.Length;

    public ChestStep Play(ChestRound round)
    {
        var (wasOpen, needsUpper) = (IsUpperOpen, NeedsUpper(round.Cells));
        int[] locks = wasOpen ? [] : [.. LocksOf(round.Cells).Except(sprung)];
        sprung.UnionWith(locks);
        if (round.Act is DragonAct.Double or DragonAct.DoubleAndHold)
            multiples = [.. multiples.Select(multiple => 2 * multiple)];
        IsUpperOpen = needsUpper;
        int[] cells =
        [
            .. round.Cells.Select((value, cell) => cell < ChestRound.Floor || needsUpper ? value : ChestRound.Shut),
        ];
        var step = new ChestStep(
            cells,
            round.Act,
            Held,
            FollowsHold,
            locks,
            wasOpen,
            needsUpper && !wasOpen,
            multiples
        );
        FollowsHold = round.Act == DragonAct.DoubleAndHold;
        Held = FollowsHold
            ? [.. cells.Select((value, cell) => value == ChestRound.Key || step.Held[cell])]
            : new bool[ChestRound.Count];
        return step;
    }

    private static IEnumerable<int> LocksOf(int[] cells) =>
        Enumerable.Range(0, LockSeats.Length).Where(it => cells[LockSeats[it]] == ChestRound.Key);
}
