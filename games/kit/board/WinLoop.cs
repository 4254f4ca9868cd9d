using Public;

namespace Games.Kit;

public static class WinLoop
{
    /// <summary>Keeps a win on the board until the next spin: line after line, then all at once, and again.</summary>
    /// <param name="cells">All that win on a line.</param>
    /// <param name="others">Those that win without one, and are shown before the lines.</param>
    public static void Arm(this LoopIconAndLineEffect loop, LineData[] lines, bool[] cells, bool[]? others = null)
    {
        loop.SetNeedRun(true);
        loop.SetLineDataAndOtherIcon(
            [.. cells],
            others ?? [],
            showOther: others != null,
            Array.ConvertAll(lines, line => line.g_iLineIndex),
            lines.ToDictionary(line => line.g_iLineIndex, line => line.g_iListLinePosition)
        );
    }
}
