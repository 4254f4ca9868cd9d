/*
 * Checks line drawing at two levels. Line makes a single CShowLineBaseMeshEffect, whose band is
 * read back as corner points, to test its shape, growth and end callback. Drawer makes one of the
 * LineDrawer types, which build several lines from cells or from text and can add cell frames or
 * arrows. An animated line first gets its points and its move count, then runShowAnimation, and
 * the stage's frames carry it on; runShowResult shows the whole line at once.
 */
using System.Numerics;
using Engine;
using Game.Tool;
using Public;

namespace Tests.Client.Slots;

public class LineTests : TestStage
{
    private static readonly Vector3[] Cells = [new(-100, 0, 0), new(0, 0, 0), new(100, 0, 0), new(100, 100, 0)];

    [Fact]
    public void A_bend_keeps_the_band_as_wide_as_it_is()
    {
        // At the corner (100, 0) the outer edge goes out to (108, -8) and the inner one in to (92,
        // 8), so both arms stay 16 wide.
        var line = Line(new(0, 0, 0), new(100, 0, 0), new(100, 100, 0));
        line.setLineWidth(8);
        line.runShowResult();
        // right edge first, then left, for each point
        Assert.Equal(
            [new(0, -8), new(0, 8), new(108, -8), new(92, 8), new(108, 100), new(92, 100)],
            Places(line).Select(place => new Vector2(MathF.Round(place.X), MathF.Round(place.Y)))
        );
    }

    /// <summary>
    /// The rows are a line that runs back over itself, one whose first part is 0.3 long, and one
    /// whose first two points coincide, so that part has no direction.
    /// </summary>
    [Theory]
    [InlineData(100f, 0f)]
    [InlineData(0.3f, 100f)]
    [InlineData(0f, 100f)]
    public void A_line_that_turns_back_or_hardly_moves_comes_to_its_end(float middle, float end)
    {
        var line = Line(new(0, 0, 0), new(middle, 0, 0), new(end, 0, 0));
        line.setMoveCount(20);
        var ended = 0;
        line.SetDelegateShowLineEnd(() => ended++);
        line.runShowAnimation();
        Steps(60);
        Assert.Equal((1, true), (ended, line.getLineShowEnd()));
        Assert.All(Places(line), place => Assert.InRange(place.Length(), 0, 120));
    }

    [Fact]
    public void A_line_grows_by_the_length_of_its_parts_with_the_arrow_on_its_tip()
    {
        var line = Line(new(0, 0, 0), new(300, 0, 0), new(300, 100, 0));
        line.setLineEnd(new(() => new("Arrow")), Root);
        // 400 units in 20 moves make 20 a move. The first move comes with the call itself, and 14
        // frames then bring the tip to 300, where the second part begins.
        line.setMoveCount(20);
        var end = line.GetLineEndObj()!.Parent!;
        Assert.False(end.Active);
        line.runShowAnimation();
        Assert.Equal((20, 0), (MathF.Round(end.LocalPosition.X), end.LocalAngle));
        Steps(14);
        Assert.Equal(300, end.LocalPosition.X);
        // A second call on the way must not start the line over; that would put the tip on the
        // first part again.
        line.runShowAnimation();
        Steps(5);
        Assert.Equal((100, 90), (end.LocalPosition.Y, end.LocalAngle));
        Assert.False(line.getLineShowEnd());
        Steps(1);
        Assert.True(line.getLineShowEnd());
    }

    [Fact]
    public void A_line_whose_game_was_hidden_can_be_shown_again()
    {
        var game = new Node("Game", Root);
        var line = Line(new(0, 0, 0), new(300, 0, 0), new(300, 100, 0));
        line.Node.Parent = game;
        line.setMoveCount(20);
        line.runShowAnimation();
        Steps(3);
        game.Active = false;
        game.Active = true;
        line.runShowResult();
        Assert.Equal(100, Places(line)[^1].Y);
    }

    [Fact]
    public void A_line_that_is_shown_anew_while_it_grows_stops_growing()
    {
        var line = Line(new(0, 0, 0), new(300, 0, 0), new(300, 100, 0));
        var ended = 0;
        line.SetDelegateShowLineEnd(() => ended++);
        line.setMoveCount(20);
        line.runShowAnimation();
        Steps(3);
        line.setActive(true);
        line.runShowResult();
        Steps(5);
        // The end is reported once in all, and the five further frames do not bring the line back
        // to a half-grown state.
        Assert.Equal((1, 100), (ended, Places(line)[^1].Y));
    }

    [Fact]
    public void Lines_reach_beyond_the_board_and_a_wrong_one_keeps_its_number()
    {
        var drawer = Drawer<DrawLine>();
        // Cell 9 does not exist. The second line fails with a logged error but keeps its place, so
        // index 2 still means the third line.
        var errors = Heard.ErrorsOf(() =>
            drawer.initLines(
                Cells,
                [
                    [0, 1, 2],
                    [0, 9, 2],
                    [0, 1, 3],
                ],
                30
            )
        );
        Assert.Equal(["DrawLine新增線失敗"], errors);
        // The 30 extends both ends sideways: X goes from -130 to 130, and the last point keeps the
        // height of its cell, 100.
        Assert.Equal([-130, -100, 0, 100, 130], drawer.m_listShowLine[2].v3Destination.Select(point => point.X));
        Assert.Equal(100, drawer.m_listShowLine[2].v3Destination[^1].Y);

        var ended = 0;
        drawer.onAllLinesEnded.Add(() => ended++);
        drawer.runLine([1, 0, 2, 3]);
        Assert.Equal(0, ended);
        Steps(60);
        Assert.Equal(1, ended);
        Assert.Equal([true, true, true], drawer.m_listShowLine.Select(line => line.Node.Active));
        drawer.stopLine();
        drawer.runLine([]);
        Steps(5);
        Assert.Equal(1, ended);
    }

    [Fact]
    public void A_single_line_frames_its_cells_in_its_colour()
    {
        var drawer = Drawer<DrawLineWithFrame>(d =>
        {
            (d.m_panel, d.m_tfFrameParent) = (d.Node.Add<Panel>(), d.Node);
            d.m_goFramePrefab = new(() =>
            {
                var frame = new Node();
                frame.Add<Sprite>();
                return frame;
            });
            d.m_taLineColor = "red\tgreen\tblue\n0\t0\t0\r\n255\t128\t0\r\n";
        });
        drawer.initLines(
            Cells,
            [
                [0, 1, 2],
                [0, 1, 3],
            ],
            30
        );
        var frames = drawer.Node.Children.Where(child => child.Name.StartsWith("Frame")).ToArray();
        drawer.runLine([0, 1]);
        drawer.ShowFrame([true, true, true, false]);
        Assert.All(frames, frame => Assert.False(frame.Need<Sprite>().Enabled));
        drawer.runLine([1]);
        drawer.ShowFrame([true, true, false, true]);
        Assert.Equal([true, true, false, true], frames.Select(frame => frame.Need<Sprite>().Enabled));
        Assert.Equal(new Color(1, 128 / 255f, 0, 1), frames[0].Need<Sprite>().Color);
        Steps(30);
        Assert.InRange(drawer.m_panel.Alpha, 0.4f, 0.6f);
    }

    [Theory]
    [InlineData("10,20\r\n30,40\r\n50,60\r\n", 3, 50, 60)]
    [InlineData("10,20\n30,40\n50,60", 2, 30, 40)]
    [InlineData("10,20\n7\n", 2, 0, 0)]
    [InlineData("10,20\nx,9\n", 2, 0, 9)]
    public void Points_may_come_from_a_text(string text, int count, int x, int y)
    {
        // A row counts when a line break closes it, so the text without a final one yields two
        // points. A row with a single value gives (0, 0), and a part that is no number becomes 0:
        // x,9 gives (0, 9).
        var points = Drawer<DrawLineMgr>(d => d.m_LineData = [text]).m_listShowLine[0].v3Destination;
        Assert.Equal((count, new Vector3(x, y, 0)), (points.Length, points[^1]));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Arrows_take_their_trails_in_when_all_lines_are_there(bool close)
    {
        var drawer = Drawer<DrawLineMgr>(d =>
        {
            (d.m_LineData, d.m_bIsEndCloseDir) = (["0,0\n50,0\n90,0\n"], close);
            d.m_lineDir = new(() =>
            {
                var arrow = new Node("Arrow");
                arrow.Add<Sprite>();
                arrow.Add<LineDir>(dir => (dir.m_iTrailCount, dir.m_TrailPrefab) = (3, new(Trail)));
                return arrow;
            });
        });
        drawer.RunLine([0]);
        var arrow = drawer.m_listLineDirs[0].Node;
        var alphas = arrow.Children.Select(trail => trail.Need<Sprite>().Alpha);
        Assert.Equal([0.6f, 0.4f, 0.2f], alphas);
        Assert.Equal([-10, -20, -30], arrow.Children.Select(trail => trail.LocalPosition.X));
        while (!drawer.getLineShowEnd())
            Steps(1);
        Steps(3);
        // The arrow is partly faded three frames after the end. Six later its alpha is back at 1,
        // and m_bIsEndCloseDir decides whether it stays visible.
        Assert.InRange(arrow.Need<Sprite>().Alpha, 0.4f, 0.7f);
        Steps(6);
        Assert.Equal((1, !close), (arrow.Need<Sprite>().Alpha, arrow.ActiveInTree));

        static Node Trail()
        {
            var trail = new Node();
            trail.Add<Sprite>();
            return trail;
        }
    }

    private static CShowLineBaseMeshEffect Line(params Vector3[] points)
    {
        var line = new Node("Line", Root).Add<CShowLineBaseMeshEffect>();
        line.setDestination(points);
        line.init(null);
        return line;
    }

    /// <summary>The corners of the outer band.</summary>
    private static Vector2[] Places(CShowLineBaseMeshEffect line)
    {
        var vertices = line.Node.Need<MeshWidget>().Vertices;
        return [.. vertices.Take(vertices.Count / 2).Select(vertex => vertex.Position)];
    }

    private static T Drawer<T>(Action<T>? set = null)
        where T : LineDrawer, new()
    {
        var node = new Node("Lines");
        var drawer = node.Add<T>(d =>
        {
            d.m_tfLineRoot = node;
            // The settings go in while the drawer is being added, before the node joins Root;
            // DrawLineMgr then has its lines ready when Drawer returns.
            set?.Invoke(d);
        });
        node.Parent = Root;
        return drawer;
    }
}
