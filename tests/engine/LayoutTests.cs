/*
 * Checks where grids and tables place their children, and how sliders and toggles answer the
 * pointer. The layout tests fill the shared parent and call Reposition before they read positions;
 * the others act through Hand, whose steps let the controls take the input in.
 */
using System.Numerics;
using Engine;

namespace Tests.Engine;

public class LayoutTests
{
    private readonly Node parent;

    public LayoutTests()
    {
        Stage.Begin(new ManualClock());
        parent = new Node("Parent", Scenes.Current);
    }

    /// <summary>
    /// Child 3 is hidden, so five of six are placed and no gap is left. With BottomRight and three
    /// per line, the full row lies 50 above the pivot and the short one still starts at the left,
    /// at -200.
    /// </summary>
    [Theory]
    [InlineData(Arrangement.Horizontal, 2, Pivot.TopLeft, "0,0 100,0 0,-50 100,-50 0,-100")]
    [InlineData(Arrangement.Vertical, 2, Pivot.TopLeft, "0,0 0,-50 100,0 100,-50 200,0")]
    [InlineData(Arrangement.Horizontal, 0, Pivot.Center, "-200,0 -100,0 0,0 100,0 200,0")]
    [InlineData(Arrangement.Horizontal, 3, Pivot.BottomRight, "-200,50 -100,50 0,50 -200,0 -100,0")]
    public void A_grid_fills_its_lines_around_its_pivot_and_passes_hidden_children(
        Arrangement arrangement,
        int perLine,
        Pivot pivot,
        string expected
    )
    {
        for (var i = 0; i < 6; i++)
            new Node($"{i}", parent) { Active = i != 3 };
        var grid = parent.Add<Grid>(g => (g.CellWidth, g.CellHeight, g.Pivot) = (100, 50, pivot));
        (grid.Arrangement, grid.PerLine) = (arrangement, perLine);
        grid.Reposition();
        var places = grid.Cells().Select(cell => $"{cell.LocalPosition.X},{cell.LocalPosition.Y}");
        Assert.Equal(expected, string.Join(' ', places));
    }

    [Fact]
    public void A_table_makes_room_for_the_largest_of_each_column_and_row()
    {
        (int Width, int Height)[] sizes = [(100, 20), (40, 60), (60, 40), (80, 10)];
        // ToArray makes the boxes now; a lazy Select would leave the table without children when
        // it is laid out.
        var cells = sizes.Select(size => Hand.Box("cell", parent, default, size.Width, size.Height)).ToArray();
        parent.Add<Table>(table => (table.Columns, table.Padding) = (2, new(5, 5))).Reposition();
        // Columns are 100 and 80 wide and rows 60 and 40 high, each with 5 of padding on both
        // sides. Boxes sit at the top left of their cells: the second column begins at 110, so its
        // first box has its centre at 110 + 5 + 20 = 135.
        Assert.Equal(new Vector3(55, -15, 0), cells[0].LocalPosition);
        Assert.Equal(new Vector3(135, -35, 0), cells[1].LocalPosition);
        Assert.Equal(new Vector3(35, -95, 0), cells[2].LocalPosition);
    }

    [Fact]
    public void A_slider_follows_the_pointer_by_its_thumb_or_its_track_in_steps()
    {
        var track = Hand.Box("Track", Scenes.Current, default, 200, 20);
        var thumb = Hand.Box("Thumb", track, default, 20, 20, 1);
        var slider = track.Add<Slider>(s => (s.Background, s.Thumb) = (track.Get<Widget>(), thumb));
        Hand.Frames();
        Assert.Equal(-100, thumb.Position.X);

        Hand.Press(new(50, 0));
        // The track runs from -100 to 100, so 50 is 150 of its 200 units.
        Assert.Equal((0.75f, 50), (slider.Value, thumb.Position.X));
        Hand.Move(new(500, 0));
        Hand.Release();
        Assert.Equal(1, slider.Value);

        // the thumb is held where it was taken
        Hand.Press(new(92, 0));
        Assert.Equal(1, slider.Value, 0.001f);
        // The thumb was taken 8 units left of its centre, so a pointer at -8 puts that centre at
        // 0, the middle of the track.
        Hand.Move(new(-8, 0));
        Assert.Equal(0.5f, slider.Value, 0.001f);
        Hand.Release();

        slider.Steps = 5;
        slider.Direction = FillDirection.RightToLeft;
        Hand.Click(new(60, 0));
        // Counted from the right, 60 is 40 of 200 units, or 0.2. Five steps allow 0, 0.25, 0.5,
        // 0.75 and 1, so it snaps to 0.25, which lies at 50.
        Assert.Equal((0.25f, 50), (slider.Value, thumb.Position.X));
    }

    [Fact]
    public void Of_a_group_one_toggle_is_on_and_only_those_that_changed_say_so()
    {
        var told = new List<string>();
        var toggles = Enumerable.Range(0, 3).Select(MakeToggle).ToArray();
        Hand.Click(new(100, 0));
        Hand.Click(new(100, 0));
        Hand.Click(new(200, 0));
        // The second click on a toggle that is already on changes nothing and tells nothing. The
        // third turns the old one off before the new one reports.
        Assert.Equal(["1 True", "1 False", "2 True"], told);
        // Toggle 2 goes off here as well, and just as silently, so the count stays at 3.
        toggles[0].SetWithoutNotice(true);
        Assert.Equal([true, false, false], toggles.Select(toggle => toggle.Value));
        Assert.Equal(3, told.Count);

        Toggle MakeToggle(int i)
        {
            var toggle = Hand.Box($"{i}", Scenes.Current, new(i * 100, 0), 50, 50).Add<Toggle>(t => t.Group = 7);
            toggle.Changed.Add(on => told.Add($"{i} {on}"));
            return toggle;
        }
    }
}
