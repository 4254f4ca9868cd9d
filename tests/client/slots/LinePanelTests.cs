/*
 * Checks how UILinesMgr uncovers its lines through a clipping window on each side and how it fades
 * them. Build gives both sides the same setting and puts the node on the stage, and the tests then
 * advance it frame by frame to read the window's centre, the alpha and the end callbacks.
 */
using Engine;
using Public;

namespace Tests.Client.Slots;

public class LinePanelTests : TestStage
{
    /// <summary>Rises in its second half.</summary>
    private static readonly string Path = string.Concat(
        Enumerable.Range(0, 101).Select(i => $"{i * 4};{Math.Max(0, i - 50) * 4};{Math.Max(0, i - 50) * 4 + 6}\r\n")
    );

    [Theory]
    [InlineData(false, 1)]
    [InlineData(false, -1)]
    [InlineData(true, 1)]
    [InlineData(true, -1)]
    public void A_window_uncovers_the_lines_from_its_side(bool arrow, int side)
    {
        var mgr = Build(arrow);
        // Child 0 is the DirPanel that Build made, so the windows follow as 1 for SetLine and 2
        // for SetLine_R.
        var window = mgr.Node.Children[side > 0 ? 1 : 2].Need<Panel>();
        var ended = 0;
        (side > 0 ? mgr.LinesFinish : mgr.LinesFinish_R).Add(() => ended++);
        if (side > 0)
            mgr.SetLine([0], 20);
        else
            mgr.SetLine_R([0]);
        // The window starts a full width of 400 off to its side. It is about halfway after 11
        // frames, in place after 21, and the end callback comes one frame later.
        Assert.Equal(-400 * side, window.BaseClip.CenterX);
        Steps(11);
        Assert.Equal(-200 * side, window.BaseClip.CenterX, 5f);
        Steps(10);
        Assert.Equal((0, 0), (window.BaseClip.CenterX, ended));
        Steps(1);
        Assert.Equal(1, ended);
        mgr.ResetLines();
        Steps(5);
        Assert.Equal((-400 * side, 1), (window.BaseClip.CenterX, ended));
    }

    [Fact]
    public void A_line_breathes()
    {
        var mgr = Build(false);
        var band = mgr.Node.Children[1].Children[0].Need<MeshWidget>();
        mgr.SetLine([0], 20);
        mgr.StartLinesAlphaAni(0);
        Steps(50);
        // The alpha falls to 0.01 in 50 frames and is back near 1 after 100.
        Assert.Equal(0.01f, band.Alpha, 0.001f);
        Steps(50);
        Assert.Equal(1, band.Alpha, 0.02f);
        mgr.ResetLines();
        Assert.Equal((1, false), (band.Alpha, band.Node.Active));
    }

    private static UILinesMgr Build(bool withArrow)
    {
        var side = new UILinesMgr.SideSetting
        {
            m_LineData = [Path],
            UseTrail = true,
            m_Dir = withArrow ? new(Arrow) : null,
        };
        var node = new Node("Lines");
        var dirs = new Node("DirPanel", node).Add<Panel>();
        var mgr = node.Add<UILinesMgr>(m =>
        {
            (m.m_iWidth, m.m_iHeight, m.m_DirPanel) = (400, 200, dirs);
            (m.Left, m.Right) = (side, side);
        });
        node.Parent = Root;
        return mgr;

        static Node Arrow()
        {
            var arrow = new Node("Arrow");
            arrow.Add<Sprite>();
            return arrow;
        }
    }
}
