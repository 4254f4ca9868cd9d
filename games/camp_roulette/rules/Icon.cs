namespace Games.CampRoulette;

/// <summary>The icons with a role. Sun and moon stand for the first and the second camp, whatever a game calls them.</summary>
public static class Icon
{
    public const int RED_SEVEN = 1;
    public const int PURPLE_SEVEN = 2;
    public const int BLUE_SEVEN = 3;
    public const int BONUS_INDEX = 8;
    public const int WILD_INDEX = 9;
    public const int SUN_JP = 10;
    public const int MOON_JP = 11;
    public const int DAY_AND_NIGHT_JP_WILD = 12;
    public const int SUN_JP_WILD = 13;
    public const int MOON_JP_WILD = 14;

    /// <summary>Stands on no reel: it is the row of the pay table for mixed sevens.</summary>
    public const int ANY_SEVEN = 15;

    public static bool IsWild(int icon) => icon is WILD_INDEX or DAY_AND_NIGHT_JP_WILD or SUN_JP_WILD or MOON_JP_WILD;

    public static bool IsLuckySeven(int icon) => icon is RED_SEVEN or PURPLE_SEVEN or BLUE_SEVEN;

    /// <summary>Counts wherever it stands, and ends every line.</summary>
    public static bool IsException(int icon) => icon is BONUS_INDEX or SUN_JP or MOON_JP;

    public static bool CountsForSun(int icon) => icon is SUN_JP or SUN_JP_WILD or DAY_AND_NIGHT_JP_WILD;

    public static bool CountsForMoon(int icon) => icon is MOON_JP or MOON_JP_WILD or DAY_AND_NIGHT_JP_WILD;
}
