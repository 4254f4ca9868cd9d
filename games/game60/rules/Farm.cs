using Games.Kit;

namespace Game60;

/// <summary>The animals, in the order of the symbols that show them.</summary>
public enum AnimalType
{
    Cow,
    Pig,
    Sheep,
    Chicken,
}

/// <summary>The two boards: the farm's, and the food's beside it, whose lines double what the first one wins.</summary>
public static class Farm
{
    public const int Cells = 15;
    public const int Columns = 5;
    public const int Rows = 3;
    public const int FoodCells = 9;

    public const int Wild = 8;
    public const int Free = 9;
    public const int Bonus = 10;

    /// <summary>Either feature needs so many of its icons, wherever they stand.</summary>
    public const int IconsForFeature = 3;

    /// <summary>The first symbol of the food board, which is its wild; messages leave this number out.</summary>
    public const int GoldenApple = 20;

    public const int Foods = 5;

    public static BoardForm Form { get; } = BoardForm.Even(Columns, Rows);

    public static bool[] CellsWith(int[] board, int icon) => Array.ConvertAll(board, it => it == icon);
}
