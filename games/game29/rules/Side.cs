namespace Game29;

/// <summary>The two armies; their numbers are those of the messages.</summary>
public enum Side
{
    None,

    /// <summary>The angel's, who reads the lines from the right.</summary>
    Light,

    /// <summary>The demon's, who reads them from the left.</summary>
    Dark,
}

public static class Sides
{
    /// <summary>In a free game it holds nothing but wilds: the second one from where the side reads.</summary>
    public static int LockedReel(this Side side) => side == Side.Light ? 3 : 1;

    public static Side Enemy(this Side side) => side == Side.Light ? Side.Dark : Side.Light;

    /// <summary>As in the names of sprites, sounds and worlds.</summary>
    public static string Name(this Side side) => side == Side.Light ? "light" : "dark";
}
