/*
 * Holds one evaluated board; its two masks of cells are worked out at each read, not stored.
 */
using Games.Kit;

namespace Games.Samples;

/// <summary>A board and what it wins.</summary>
public sealed record SmallBoard(int[] Icons, LineData[] Lines, long Win, int FreeGames)
{
    public bool[] Crowns => Array.ConvertAll(Icons, icon => icon == SmallResult.Crown);

    public bool[] Winners => LineData.CellsOf(Lines, Icons.Length);
}
