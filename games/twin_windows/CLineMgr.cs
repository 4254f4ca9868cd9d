using System.Collections;
using Engine;
using Games.Kit;

namespace TwinWindows;

/// <summary>The winning lines: they appear one after another, and then pulse together.</summary>
public sealed class CLineMgr(SlotScene kit, Windows windows, SoundHolder sounds)
{
    private const int PulseFrames = 30;

    private readonly LineSheet sheet = new(kit.Front);
    private readonly HashSet<int> shown = [];
    private Routine? pulse;

    /// <summary>Frames from one line to the next.</summary>
    public int Interval { get; init; } = 2;

    /// <summary>Every so many lines are heard.</summary>
    public int HeardEvery { get; init; } = 2;

    /// <summary>Ends when the pulse begins.</summary>
    public IEnumerator Play(LineData[] lines)
    {
        foreach (var (index, line) in lines.Index())
        {
            SelectLinePlay([line.g_iLineIndex], playSound: index % HeardEvery == 0);
            yield return Wait.Frames(Interval);
        }
        pulse = kit.Panel.Run(Pulse());
    }

    /// <summary>Other lines stay as they are.</summary>
    public void SelectLinePlay(int[] lines, bool playSound)
    {
        foreach (var line in lines.Where(shown.Add))
        {
            var places = Array.ConvertAll(TwinBoard.Lines[line], windows.PlaceOf);
            sheet.Show(line, places, TwinBoard.IsRightLine(line) ? 4 : 8);
        }
        if (playSound)
            sounds.PlaySound("line");
    }

    public void Idle()
    {
        pulse?.Stop();
        shown.Clear();
        sheet.Clear();
        sheet.Alpha = 1;
    }

    private IEnumerator Pulse()
    {
        for (var frame = 0; ; frame = (frame + 1) % (2 * PulseFrames))
        {
            sheet.Alpha = Math.Abs(1 - (float)frame / PulseFrames);
            yield return null;
        }
    }
}
