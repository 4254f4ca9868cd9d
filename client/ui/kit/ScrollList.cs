using Engine;

/// <summary>
/// A scrolling list or grid that builds all its cells anew: for up to some dozens. Longer ones take a
/// <see cref="SliderPanel"/>, which reuses its rows.
/// </summary>
public sealed class ScrollList
{
    private readonly Node cells;
    private readonly Label none;
    private readonly (int Width, int Height) area;

    /// <summary>Its bar takes 32 more units at the right.</summary>
    public ScrollList(Node parent, float x, float y, int width, int height, string whenEmpty = "")
    {
        area = (width, height);
        View = parent.AddScrollArea(x, y, width, height);
        cells = View.Node.AddNode("Cells");
        none = parent.AddLabel(whenEmpty, x, y, 26, TextStyle.Outlined, width - 40);
    }

    public ScrollView View { get; }

    /// <summary>Replaces the cells, and stays where it was scrolled to. Each gets a node at its middle to build on.</summary>
    public void Fill<T>(IReadOnlyList<T> items, int cellHeight, Action<Node, T> build, int columns = 1)
    {
        foreach (var old in cells.Children.ToArray())
        {
            old.Active = false;
            old.Destroy();
        }
        var cellWidth = (float)area.Width / columns;
        for (var i = 0; i < items.Count; i++)
        {
            var (row, column) = Math.DivRem(i, columns);
            var (x, y) = ((column + 0.5f) * cellWidth - area.Width / 2f, area.Height / 2f - (row + 0.5f) * cellHeight);
            var cell = new Node("Cell") { LocalPosition = new(x, y, 0) };
            build(cell, items[i]);
            cell.Parent = cells;
        }
        none.Enabled = items.Count == 0;
        var height = Math.Max(area.Height, (items.Count + columns - 1) / columns * cellHeight);
        View.WholeContent = new Rect(-area.Width / 2f, area.Height / 2f - height, area.Width, height);
        if (!View.Running)
            return;
        View.RestrictWithinBounds(instant: true);
        View.UpdateBars(recalculate: true);
    }
}
