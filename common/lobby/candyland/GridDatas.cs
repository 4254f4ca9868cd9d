using static Lobby.CandyLand.CandyLandViewData;

namespace Lobby.CandyLand;

/// <summary>The board, which is always the same: 0 is the start, and the cells from 1 on take the five colours in turn.</summary>
public static class GridDatas
{
    public const int Castle = 25;
    public const int Colours = 5;

    /// <summary>One ladder and two slides.</summary>
    public static IReadOnlyDictionary<int, int> Jumps { get; } =
        new Dictionary<int, int>
        {
            [5] = 12,
            [19] = 9,
            [23] = 17,
        };

    public static EColor ColorOf(int cell) => (EColor)((cell + Colours - 1) % Colours);

    public static bool hasTarget(int cell) => Jumps.ContainsKey(cell);

    /// <summary>Where a piece ends that stops on this cell.</summary>
    public static int EndOf(int cell) => Jumps.GetValueOrDefault(cell, cell);

    /// <summary>The next cell of this colour; the present one when there is none.</summary>
    public static int getNextPositionIndex(int current, EColor color) =>
        Enumerable.Range(current + 1, Castle - current).FirstOrDefault(cell => ColorOf(cell) == color, current);

    /// <summary>How many colours, from the first on, have no cell left and lead straight to the castle.</summary>
    public static int PassedColours(int cell) => cell > Castle - Colours ? cell % Colours : 0;
}
