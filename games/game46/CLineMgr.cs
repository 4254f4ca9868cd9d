/*
 * Draws the winning lines on one sheet: Play adds them one by one and then starts an endless pulse
 * of the sheet's alpha, which runs until Idle stops it. The set of shown lines keeps a line from
 * being drawn twice until Idle empties it.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game46;

/// <summary>The winning lines: they appear one after another, and then pulse together.</summary>
public sealed class CLineMgr(SlotScene kit, SoundHolder sounds)
{
    private const int PulseFrames = 30;

    private readonly LineSheet sheet = new(kit.Front);
    private readonly HashSet<int> shown = [];
    private Routine? pulse;

    /// <summary>Ends when the pulse begins.</summary>
    public IEnumerator Play(LineData[] lines)
    {
        foreach (var (index, line) in lines.Index())
        {
            SelectLinePlay([line.g_iLineIndex], playSound: index % 2 == 0);
            yield return Wait.Frames(2);
        }
        pulse = kit.Panel.Run(Pulse());
    }

    /// <summary>Other lines stay as they are.</summary>
    public void SelectLinePlay(int[] lines, bool playSound)
    {
        // Add is false for a line already on the sheet, which skips it.
        foreach (var line in lines.Where(shown.Add))
        {
            var places = Array.ConvertAll(CDataMgr.m_LineDataMap[line], Window.PlaceOf);
            sheet.Show(line, places, CDataMgr.IsRightLine(line) ? 4 : 8);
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
            // Falls from 1 to 0 and climbs back: frame 15 gives 0.5, frame 30 gives 0, frame 45
            // gives 0.5.
            sheet.Alpha = Math.Abs(1 - (float)frame / PulseFrames);
            yield return null;
        }
    }
}
