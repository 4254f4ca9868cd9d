using Games.Kit;

namespace Game56;

/// <summary>The board: four reels of four cells, and a fifth with a single one, which decides what a round brings.</summary>
public static class Den
{
    /// <summary>On the fifth reel the first three icons are the dragon's ages, the greatest first.</summary>
    public const int GreatDragon = 0;

    public const int YoungDragon = 1;
    public const int Egg = 2;
    public const int Wild = 8;
    public const int Bonus = 9;
    public const int Icons = 10;

    /// <summary>The cell of the fifth reel.</summary>
    public const int Special = 16;

    public const int Cells = 17;

    /// <summary>The four reels that can burn.</summary>
    public static BoardForm Hoard { get; } = BoardForm.Even(4, 4);

    public static BoardForm Form { get; } = new(4, 4, 4, 4, 1);

    /// <summary>The cells of each reel.</summary>
    public static int[][] Reels { get; } = Form.Reels;
}
