using Games.Kit;

namespace Game29;

/// <summary>The icons of the board: whose they are, and what they pay.</summary>
public static class Icons
{
    public const int Bonus = 9;

    /// <summary>Five wilds follow each other, which multiply a line by 1 to 5.</summary>
    public const int Wild = 10;
    public const int LastWild = 14;

    /// <summary>What hides a free game's board until it spins.</summary>
    public const int Cover = 20;

    private static readonly List<int[]> aryMoney = Tables.Load<int>(29, "pays.txt");

    private static readonly int[] DarkIconIndex = [1, 4, 6, 8];
    private static readonly int[] LightIconIndex = [0, 2, 3, 5, 7];

    public static int[] Of(Side side) => side == Side.Dark ? DarkIconIndex : LightIconIndex;

    public static bool IsWild(int icon) => icon is >= Wild and <= LastWild;

    /// <summary>What a wild multiplies a line by; 1 for any other icon.</summary>
    public static int MultipleOf(int icon) => IsWild(icon) ? icon - Wild + 1 : 1;

    /// <summary>In percent of the side's bet; nothing for wilds and bonus icons.</summary>
    public static int PayOf(int icon, int length) => icon < aryMoney.Count ? aryMoney[icon][length - 3] : 0;
}
