using Games.Kit;

namespace Games.PickRows;

/// <summary>The board and its icons. Messages count its cells row by row, everything else reel by reel.</summary>
public static class Board
{
    public const int Width = 5;
    public const int Height = 3;
    public const int CellCount = Width * Height;
    public const int SlotIconTypeCount = 13;

    /// <summary>The highest of the plain icons; a line of it is greeted.</summary>
    public const int Mammon = 0;
    public const int Wild = 9;
    public const int FreeGame_INDEX = 10;
    public const int BONUS_INDEX = 11;

    /// <summary>So many free-game icons, or bonus icons, start their feature.</summary>
    public const int IconsForFeature = 3;

    public static BoardShape Shape { get; } = new(Width, Height, 146, 138);

    /// <summary>It counts wherever it stands.</summary>
    public static bool IsScatter(int icon) => icon is FreeGame_INDEX or BONUS_INDEX;
}
