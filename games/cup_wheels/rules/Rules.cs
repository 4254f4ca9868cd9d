using Games.StayingWilds;

namespace Games.CupWheels;

/// <summary>The numbers that both sides of these games know.</summary>
public static class Rules
{
    public const int Cells = 24;
    public const int Levels = 3;

    public const int Normal_FreeIcon = 10;
    public const int Special_FreeIcon = 11;

    /// <summary>On no board: it is what a special free-game icon shows while it turns wild.</summary>
    public const int NoNeedIcon = 12;
    public const int Special_Wild = 13;
    public const int Normal_Wild = 14;

    private static readonly int[][] Prizes =
    [
        [3, 4, 5, 6, 8, 10],
        [10, 11, 12, 15, 20],
        [12, 13, 14, 15, 30, 40],
    ];

    /// <summary>What the boards of a game win.</summary>
    public static GameData DataOf(int game) => new CupGameData(game) { MovesFreeGameIcons = false };

    /// <summary>The prizes of a wheel, as multiples of the total bet and rising.</summary>
    public static IReadOnlyList<int> GetLevelOdds(int level) => Prizes[level - 1];

    public static int GetReSpinOdd(int level) => level == 1 ? 2 : 5;

    /// <summary>Messages tell the cup level after the round; the wheel is that of the level just completed.</summary>
    public static int SetWGLevel(int cupLevel) => cupLevel == 1 ? Levels : cupLevel - 1;

    public static int NextLevel(int level) => level % Levels + 1;
}
