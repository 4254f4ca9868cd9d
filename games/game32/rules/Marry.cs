using Games.Kit;

namespace Game32;

/// <summary>Which end of the inner reels the ring's icon joins.</summary>
public enum LineEnd
{
    None,
    Left,
    Right,
}

/// <summary>The rules of the ring: an icon pays when the light stops on it, and once more if the inner reels make a line.</summary>
public static class Marry
{
    /// <summary>The icon on each cell, clockwise from the upper left corner.</summary>
    public static int[] item { get; } = Tables.Load<int>(Judge.Game, "ring.txt")[0];

    /// <summary>The ring has the board's icons but the wild, and pays the same for them, in line bets.</summary>
    /// <param name="length">Of a line; a hit of the light pays like the shortest.</param>
    public static int Pay(int icon, int length = 3) =>
        icon == MarryByteData.Exit ? 0 : Judge.RatingScore(SymbolOf(icon), length);

    /// <summary>The board's icon.</summary>
    public static int SymbolOf(int icon) => icon + 1;

    /// <summary>All that a stop wins, in line bets.</summary>
    public static int PayOf(MarryByteData stop) =>
        Pay(stop.marryData) + (CheckLinewin(stop) is { End: not LineEnd.None } line ? Pay(line.Icon, line.Length) : 0);

    /// <summary>The longest run of equal icons, with the ring's icon before the first reel or behind the last.</summary>
    public static (LineEnd End, int Length, int Icon) CheckLinewin(MarryByteData stop)
    {
        var first = arrayCheck([stop.marryData, .. stop.soltData]);
        var second = arrayCheck([.. stop.soltData, stop.marryData]);
        return first.Length >= 3 && first.Length >= second.Length ? (LineEnd.Left, first.Length, first.Icon)
            : second.Length >= 3 ? (LineEnd.Right, second.Length, second.Icon)
            : (LineEnd.None, 0, 0);
    }

    /// <summary>The run at either end of five icons; the left one if both are as long.</summary>
    private static (int Length, int Icon) arrayCheck(int[] icons)
    {
        var left = icons.TakeWhile(icon => icon == icons[0]).Count();
        var right = icons.Reverse().TakeWhile(icon => icon == icons[^1]).Count();
        return left >= right ? (left, icons[0]) : (right, icons[^1]);
    }
}
