using System.Numerics;

namespace Engine;

public enum Arrangement
{
    /// <summary>Row by row.</summary>
    Horizontal,

    /// <summary>Column by column.</summary>
    Vertical,
}

public enum Sorting
{
    /// <summary>As the children come.</summary>
    None,
    Alphabetic,
    Horizontal,
    Vertical,
}

/// <summary>Lays its node's children out in cells of one size, to the right and downwards.</summary>
public sealed class Grid : Component
{
    public float CellWidth { get; set; } = 200;

    public float CellHeight { get; set; } = 200;

    public Arrangement Arrangement { get; set; }

    /// <summary>Cells in a row (or column) before the next begins; 0 for no limit.</summary>
    public int PerLine { get; set; }

    /// <summary>Which part of the whole lies on the node, measured between the centres of its outer cells.</summary>
    public Pivot Pivot { get; set; } = Pivot.TopLeft;

    public Sorting Sorting { get; set; }

    /// <summary>Leaves no cell for hidden children.</summary>
    public bool HideInactive { get; set; } = true;

    /// <summary>The children that have a cell, in cell order.</summary>
    public List<Node> Cells()
    {
        var cells = Node.Children.Where(child => child.Active || !HideInactive);
        return Sorting switch
        {
            Sorting.Alphabetic => [.. cells.OrderBy(child => child.Name, StringComparer.Ordinal)],
            Sorting.Horizontal => [.. cells.OrderBy(child => child.LocalPosition.X)],
            Sorting.Vertical => [.. cells.OrderByDescending(child => child.LocalPosition.Y)],
            _ => [.. cells],
        };
    }

    public void Reposition()
    {
        var cells = Cells();
        var perLine = PerLine > 0 ? PerLine : Math.Max(1, cells.Count);
        var across = Math.Min(perLine, cells.Count) - 1;
        var lines = (cells.Count - 1) / perLine;
        var (columns, rows) = Arrangement == Arrangement.Horizontal ? (across, lines) : (lines, across);
        var share = Pivot.Share();
        var first = new Vector2(-share.X * columns * CellWidth, (1 - share.Y) * rows * CellHeight);
        for (var i = 0; i < cells.Count; i++)
        {
            var (line, place) = Math.DivRem(i, perLine);
            var (column, row) = Arrangement == Arrangement.Horizontal ? (place, line) : (line, place);
            cells[i].LocalPosition = cells[i].LocalPosition with
            {
                X = first.X + column * CellWidth,
                Y = first.Y - row * CellHeight,
            };
        }
        Node.GetAbove<ScrollView>()?.InvalidateBounds();
    }

    protected override void OnStart() => Reposition();
}
