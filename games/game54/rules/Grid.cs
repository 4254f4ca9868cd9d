namespace Game54;

/// <summary>
/// One grid of the duel and all that happens on it, in the order in which it happens. Cells are numbered bar by bar from
/// the top, six to a bar; the middle of the shorter bars is open.
/// </summary>
public sealed class Grid(Fighter fighter, int[] icons)
{
    public const int Slots = 6;

    /// <summary>Icons up to this one pay.</summary>
    public const int LastPaying = 3;

    public const int Medal = 4;

    /// <summary>The wizard's crystal ball; a sword against the others.</summary>
    public const int Special = 5;

    public const int Hole = -1;

    /// <summary>For each fighter, the cells of each bar.</summary>
    private static readonly int[][] Bars =
    [
        [6, 4, 2, 4, 6],
        [6, 4, 2, 2, 4, 6],
        [6, 4, 2, 2, 2, 4, 6],
    ];

    private static readonly int[][] Cells = Array.ConvertAll(Bars, bars => bars.SelectMany(CellsOfBar).ToArray());

    public Fighter Fighter => fighter;

    /// <summary>As they come to stand, before anything happens.</summary>
    public IReadOnlyList<int> Icons { get; } = [.. icons];

    /// <summary>They turn into <see cref="MedalIcon"/>, all of them.</summary>
    public int[] Medals { get; internal set; } = [];

    public int MedalIcon { get; internal set; }

    public IReadOnlyList<int> IconsAfterMedals => [.. Icons.Select(icon => icon == Medal ? MedalIcon : icon)];

    /// <summary>Silver swords that strike the mouse or the lion.</summary>
    public int[] Swords { get; internal set; } = [];

    /// <summary>What the swords take off the magic.</summary>
    public int Loss { get; internal set; }

    /// <summary>Groups of three and more equal icons.</summary>
    public int[] Burst { get; internal set; } = [];

    /// <summary>What the lion leaps at: all other icons of the kinds that have burst.</summary>
    public int[] Prey { get; internal set; } = [];

    /// <summary>What the burst adds to the magic.</summary>
    public int Gain { get; internal set; }

    /// <summary>What the wizard's missiles hit, in the order in which they fly.</summary>
    public int[] Missiles { get; internal set; } = [];

    /// <summary>Of the missiles: 1 to 3, or 0 if there are none.</summary>
    public int Level => Math.Min((Missiles.Length + 3) / 4, 3);

    /// <summary>In hundredths of the total bet.</summary>
    public long Units { get; internal set; }

    /// <summary>Crystal balls that call <see cref="Called"/>.</summary>
    public int[] Balls { get; internal set; } = [];

    public Fighter? Called { get; internal set; }

    /// <summary>The magic is full, and these try to stop the great spell; none on any other grid.</summary>
    public int[]? GoldSwords { get; internal set; }

    public bool IsSpellBroken => GoldSwords?.Length > Duel.TooFewSwords;

    public static int BarsOf(Fighter fighter) => Bars[(int)fighter].Length;

    public static int[] CellsOf(Fighter fighter) => Cells[(int)fighter];

    private static IEnumerable<int> CellsOfBar(int count, int bar) =>
        Enumerable
            .Range(0, Slots)
            .Where(slot => slot < count / 2 || slot >= Slots - count / 2)
            .Select(slot => bar * Slots + slot);
}
