namespace Game03;

/// <summary>What boards pay. A line pays in eighths of the total bet, all else in whole bets.</summary>
public static class Pays
{
    public const int AnyBar = 10;
    public const int AnySeven = 50;
    public const int AllFruits = 15;
    public const int AllBars = 40;
    public const int AllSevens = 200;

    /// <summary>So many win without a line.</summary>
    public const int FewestSevens = 2;

    private static readonly int[] Cherries = [0, 2, 5, 10];
    private static readonly int[] Threes = [0, 10, 14, 16, 18, 20, 30, 50, 100, 200, 300, 0];
    private static readonly int[] Nines = [0, 40, 50, 60, 70, 80, 80, 100, 200, 500, 700, 0];

    /// <summary>For two sevens to eight: mixed ones, the first kind alone, the second alone.</summary>
    private static readonly int[][] Sevens =
    [
        [1, 2, 5, 10, 20, 40, 60],
        [2, 4, 8, 20, 50, 100, 150],
        [3, 6, 12, 30, 70, 140, 200],
    ];

    /// <param name="icon">The first of the line.</param>
    /// <param name="isSame">The line has only this one, and not others of its kind.</param>
    public static int OfLine(int icon, int count, bool isSame) =>
        icon == Icon.Cherry ? Cherries[count]
        : count < 3 ? 0
        : isSame ? Threes[icon]
        : Icon.IsBar(icon) ? AnyBar
        : AnySeven;

    public static int OfSevens(int[] sevens)
    {
        var isSame = Array.TrueForAll(sevens, seven => seven == sevens[0]);
        return Sevens[isSame ? sevens[0] - Icon.FirstSeven + 1 : 0][sevens.Length - FewestSevens];
    }

    public static int OfFullBoard(int icon, bool isSame) =>
        isSame ? Nines[icon]
        : Icon.IsFruit(icon) ? AllFruits
        : Icon.IsBar(icon) ? AllBars
        : AllSevens;
}
