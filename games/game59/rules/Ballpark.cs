namespace Game59;

/// <summary>The board: five reels of three cells, counted reel by reel from the top.</summary>
public static class Ballpark
{
    public const int Columns = 5;
    public const int Rows = 3;
    public const int Cells = Columns * Rows;

    /// <summary>Symbols below this one pay on lines.</summary>
    public const int Bonus = 9;
    public const int Free = 10;
    public const int Wild = 11;

    /// <summary>Either feature needs so many of its icons, wherever they stand.</summary>
    public const int IconsForFeature = 3;

    public static bool[] CellsWith(int[] board, int icon) => Array.ConvertAll(board, it => it == icon);

    /// <summary>The spins that a board with so many scatters gives.</summary>
    public static int GetFreeGameTimes(int[] board) =>
        board.Count(icon => icon == Free) switch
        {
            < IconsForFeature => 0,
            3 => 5,
            4 => 10,
            _ => 15,
        };
}
