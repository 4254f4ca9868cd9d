using Games.Kit;

namespace Game33;

/// <summary>The board, a hexagon of nineteen cells, its icons and what they pay.</summary>
public static class Court
{
    public const int Wild = 0;

    /// <summary>The last of the icons that pay for ways; the first is 1.</summary>
    public const int Clam = 8;

    public const int Chest = 9;
    public const int RedMermaid = 10;
    public const int GoldMermaid = 11;

    /// <summary>A cell without an icon, or one that has been paid.</summary>
    public const int None = -1;

    /// <summary>The middle of the hexagon. The trident stands there while mermaids rule.</summary>
    public const int Heart = 9;

    private static readonly List<int[]> m_winOddValueArray = Tables.Load<int>(33, "pays.txt");

    public static readonly BoardForm Form = new(3, 4, 5, 4, 3);

    /// <summary>By the number of chests.</summary>
    public static int[] m_winChestScore { get; } = Tables.Load<int>(33, "chests.txt")[0];

    /// <summary>The cells that a mermaid holds during her runs.</summary>
    public static int[] SeatsOf(int mermaid) => mermaid == RedMermaid ? [1, 17] : [8, 10];

    /// <summary>Of one way, in tenths of the total bet.</summary>
    public static int PayOf(int icon, int columns) =>
        icon is > Wild and <= Clam && columns >= 3 ? m_winOddValueArray[icon - 1][columns - 3] : 0;
}
