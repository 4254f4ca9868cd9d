/*
 * Builds one side's bands and arrows, all hidden, and uncovers the chosen ones together by sliding
 * one clipping window over them. SetLine picks the lines and restarts the count; Tick then moves
 * arrows and window each frame until the count passes playTicks, and calls the finished signal.
 * Reset hides every line and shuts the window.
 */
using System.Numerics;
using Engine;

namespace Public;

/// <summary>The lines that are uncovered from one side.</summary>
internal sealed class UILineSide
{
    private readonly List<UILineUnit> lines = [];
    private readonly Panel window;
    private readonly Vector2 size;
    private readonly int direction;
    private readonly Signal finished;
    private List<UILineUnit> shown = [];
    private int tick;
    private bool isDrawing;

    /// <param name="direction">1 uncovers from the left, -1 from the right.</param>
    public UILineSide(UILinesMgr mgr, UILinesMgr.SideSetting setting, int direction, Signal finished)
    {
        (size, this.direction, this.finished) = (new(mgr.m_iWidth, mgr.m_iHeight), direction, finished);
        var node = mgr.Node.AddNode(direction > 0 ? "LinePanel" : "LinePanel_R");
        window = node.Add<Panel>(panel => (panel.Depth, panel.Clipping) = (mgr.m_iLineDepth, Clipping.Soft));
        foreach (var data in setting.m_LineData)
        {
            var path = PixelPosData.Parse(data);
            // Index 0 must be where the uncovering starts, as the arrow walks the path by index
            // and measures its cover from path[0].
            if (direction < 0)
                path.Reverse();
            var dir =
                setting.m_Dir is { } arrow && path.Count > 1
                    ? new UILineDir(arrow, mgr.m_DirPanel.Node, path, size, direction < 0, setting.UseTrail)
                    : null;
            lines.Add(new(AddBand(node, path, setting.Colors[lines.Count % setting.Colors.Length]), dir));
        }
        Reset();
    }

    public void SetLine(IEnumerable<int> numbers)
    {
        shown = [.. numbers.Select(number => lines[number])];
        foreach (var line in shown)
            line.Show();
        (tick, isDrawing) = (0, true);
    }

    /// <summary>
    /// The band changes only while its line is among those last given to SetLine, since Tick skips
    /// the others.
    /// </summary>
    public void StartAlphaAni(int number) => lines[number].StartAlphaAni();

    public void Reset()
    {
        isDrawing = false;
        foreach (var line in lines)
            line.Reset();
        Uncover(0);
    }

    public void Tick(int playTicks)
    {
        if (isDrawing)
            Draw(playTicks);
        foreach (var line in shown)
            line.Tick();
    }

    private void Draw(int playTicks)
    {
        // Progress includes both 0 and 1, so 20 ticks draw 21 times and the 22nd call signals the
        // end.
        if (tick > playTicks)
        {
            isDrawing = false;
            finished.Call();
            return;
        }
        var progress = (float)tick++ / playTicks;
        var uncovered = progress;
        // the window follows the arrows, whose way may be steep
        foreach (var line in shown)
            uncovered = line.m_LineDir?.Draw(progress) ?? uncovered;
        Uncover(uncovered);
    }

    /// <summary>
    /// The size stays and only the centre moves: at width 750 and direction 1, share 0 centres it
    /// on -750, 0.5 on -375, which bares the left half, and 1 on 0.
    /// </summary>
    private void Uncover(float share) => window.BaseClip = Rect.Around(new((share - 1) * size.X * direction, 0), size);

    private MeshWidget AddBand(Node parent, List<PixelPosData> path, Color color) =>
        parent
            .AddNode("Line")
            .Add<MeshWidget>(band =>
            {
                if (path.Count < 2)
                    return;
                Vector2[] points = [.. path.Select(column => column.MiddleIn(size))];
                // The first column alone sets the thickness, at least 1.
                band.AddLine(points, Math.Max(1, path[0].m_Y2 - path[0].m_Y1), color);
            });
}
