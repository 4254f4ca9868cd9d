namespace Games.Kit;

/// <summary>A winning line.</summary>
/// <param name="g_iLineIndex">Its place in the table of lines.</param>
/// <param name="g_iRepeatIcon">What it pays for, once wilds have taken the icon beside them.</param>
/// <param name="g_fLineScore">Times the bet that the game's pays count by.</param>
/// <param name="g_iListLinePosition">The cells that win, from the left.</param>
public sealed record LineData(int g_iLineIndex, int g_iRepeatIcon, float g_fLineScore, int[] g_iListLinePosition)
{
    /// <summary>Which cells of a board win on any of the lines.</summary>
    public static bool[] CellsOf(IEnumerable<LineData> lines, int cellCount)
    {
        var cells = new bool[cellCount];
        foreach (var line in lines)
        foreach (var cell in line.g_iListLinePosition)
            cells[cell] = true;
        return cells;
    }
}
