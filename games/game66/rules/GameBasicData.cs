using Games.Kit;

namespace Game66;

/// <summary>The board and its icons. A boosted icon, which adds a fifth to the ways through it, has a number of its own.</summary>
public static class GameBasicData
{
    /// <summary>Kinds from 0 up to this one pay, and can be cracked.</summary>
    public const int Paying = 9;

    public const int Wild = 9;
    public const int Bonus = 10;

    /// <summary>So many of them, on the last three reels, bring the bonus.</summary>
    public const int BonusNeeded = 3;

    private const int Boost = 20;

    private static readonly List<int[]> m_Pays = Tables.Load<int>(66, "pays.txt");

    public static readonly BoardForm Form = new(2, 3, 4, 4, 4);

    /// <summary>The first cell of the reels on which bonus icons lie.</summary>
    public static int FirstBonusCell { get; } = Form.NumberOf(new(2, 0));

    /// <summary>In hundredths of the total bet.</summary>
    public static int PayOf(int kind, int length) => kind < Paying && length > 1 ? m_Pays[kind][length - 2] : 0;

    /// <summary>The cells whose bonus icons count: those of the last three reels.</summary>
    public static bool[] BonusIconsOf(int[] icons) =>
        [.. icons.Select((icon, cell) => icon == Bonus && cell >= FirstBonusCell)];

    public static int KindOf(int icon) => icon % Boost;

    public static bool IsBoosted(int icon) => icon >= Boost;

    public static int IconOf(int kind, bool isBoosted) => isBoosted ? kind + Boost : kind;
}
