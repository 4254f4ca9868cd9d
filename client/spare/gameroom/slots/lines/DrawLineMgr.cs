using System.Globalization;
using System.Numerics;
using Engine;

namespace Public;

/// <summary>Win lines whose points the scene gives: as objects, or as texts with a point on each line.</summary>
public sealed class DrawLineMgr : LineDrawer
{
    private int m_iTimer;
    private bool m_bPlayDirEnd;

    // set by the scene

    /// <summary>One child for each line, with a child for each point.</summary>
    public Node? m_LinePosData { get; set; }

    /// <summary>Without those objects: "x,y" on each line, and a line break after the last point.</summary>
    public string[] m_LineData { get; set; } = [];

    /// <summary>The lines whose picture is turned over.</summary>
    public List<int> VerticalMirroring { get; set; } = [];

    /// <summary>All lines that were asked for are there.</summary>
    public Signal onAllLineEnd => AllEnded;

    /// <summary>Draws lines; numbers without a line are left out.</summary>
    public void RunLine(List<int> lines) => Reveal(lines);

    public void StopLine()
    {
        HideAll();
        m_bPlayDirEnd = false;
    }

    protected override void OnCreated()
    {
        if (m_LinePosData == null)
        {
            for (var i = 0; i < m_LineData.Length; i++)
                addLine(PointsOf(m_LineData[i]), m_sprite, m_lineDir, VerticalMirroring.Contains(i));
            return;
        }
        var shift = m_LinePosData.LocalPosition with { Z = 0 };
        for (var i = 0; i < m_LinePosData.Children.Count; i++)
        {
            var line = m_LinePosData.Children[i];
            if (line.Active)
                addLine(
                    [.. line.Children.Select(point => point.LocalPosition + shift)],
                    m_sprite,
                    m_lineDir,
                    VerticalMirroring.Contains(i)
                );
        }
    }

    protected override void OnUpdate()
    {
        if (!m_bPlayDirEnd || m_iTimer++ < LineDir.m_DirUpdateTick)
            return;
        m_bPlayDirEnd = false;
        foreach (var dir in m_listLineDirs)
            dir.Reset();
        CloseDecorations();
    }

    protected override void OnAllEnded()
    {
        base.OnAllEnded();
        (m_bPlayDirEnd, m_iTimer) = (m_listLineDirs.Count > 0, 0);
    }

    private static Vector3[] PointsOf(string text) => [.. text.Split('\n').SkipLast(1).Select(PointOf)];

    private static Vector3 PointOf(string line)
    {
        var fields = line.Split(',');
        return fields.Length < 2 ? default : new(Number(fields[0]), Number(fields[1]), 0);

        static int Number(string field) =>
            int.TryParse(field, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : 0;
    }
}
