namespace Game56;

/// <summary>What one round of the chest game does and wins.</summary>
/// <param name="Cells">Those that count; of a floor that is shut, <see cref="ChestRound.Shut"/>.</param>
/// <param name="Held">Keys that have stayed from the round before: these cells don't spin.</param>
/// <param name="FollowsHold">The round before has held its keys, if there were any.</param>
/// <param name="Locks">Those that spring, by number.</param>
/// <param name="IsUpperOpen">Both floors spin from the beginning.</param>
/// <param name="OpensUpper">The last lock springs: the upper floor opens and spins before anything is counted.</param>
/// <param name="Multiples">What the chests hold, the greatest first.</param>
public sealed record ChestStep(
    int[] Cells,
    DragonAct Act,
    bool[] Held,
    bool FollowsHold,
    int[] Locks,
    bool IsUpperOpen,
    bool OpensUpper,
    int[] Multiples
)
{
    private const int DeadToEnd = 5;

    /// <summary>The keys that each chest takes, the greatest first.</summary>
    private static readonly int[] KeysFor = [8, 6, 4, 3];

    public bool IsRaised => Act is DragonAct.Double or DragonAct.DoubleAndHold;

    /// <summary>The smoke comes while all spin.</summary>
    public bool Smokes => Act == DragonAct.Smoke && !SmokeWaits;

    /// <summary>The smoke comes when the upper floor spins by itself.</summary>
    public bool SmokesAbove => Act == DragonAct.Smoke && SmokeWaits && OpensUpper;

    public int[] Coins => [.. CellsWith(ChestRound.Bag), .. CellsWith(ChestRound.Coin)];

    public int[] DeadCells => CellsWith(ChestRound.Dead);

    /// <summary>The chest that opens, the greatest being 0.</summary>
    public int? Chest => Array.FindIndex(KeysFor, keys => Keys.Length >= keys) is >= 0 and var chest ? chest : null;

    /// <summary>The keys that open it.</summary>
    public int[] ChestKeys => Chest is { } chest ? Keys[..KeysFor[chest]] : [];

    /// <summary>As a multiple of the total bet.</summary>
    public int CoinTimes => 2 * CellsWith(ChestRound.Bag).Length + CellsWith(ChestRound.Coin).Length;

    /// <summary>As a multiple of the total bet.</summary>
    public int ChestTimes => Chest is { } chest ? Multiples[chest] : 0;

    /// <summary>No further round follows.</summary>
    public bool IsLast => DeadCells.Length >= DeadToEnd;

    private int[] Keys => CellsWith(ChestRound.Key);

    /// <summary>There is nothing to spoil on the lower floor.</summary>
    private bool SmokeWaits => !IsUpperOpen && !FollowsHold && !Cells.Take(ChestRound.Floor).Contains(ChestRound.Dead);

    private int[] CellsWith(int value) => [.. Enumerable.Range(0, Cells.Length).Where(cell => Cells[cell] == value)];
}
