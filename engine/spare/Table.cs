using System.Numerics;

namespace Engine;

/// <summary>Lays its node's active children out in rows and columns that are as large as their content, to the right and downwards.</summary>
public sealed class Table : Component
{
    /// <summary>0 puts everything into one row.</summary>
    public int Columns { get; set; } = 1;

    /// <summary>Room on each side of every cell.</summary>
    public Vector2 Padding { get; set; }

    public void Reposition()
    {
        var cells = Node.Children.Where(child => child.Active).ToList();
        var columns = Columns > 0 ? Columns : Math.Max(1, cells.Count);
        var sizes = cells.ConvertAll(child => Extent.Of(child, child) ?? default);
        var widths = new float[columns];
        var heights = new float[(cells.Count + columns - 1) / columns];
        for (var i = 0; i < cells.Count; i++)
        {
            var scale = cells[i].LocalScale;
            widths[i % columns] = Math.Max(widths[i % columns], sizes[i].Width * scale.X);
            heights[i / columns] = Math.Max(heights[i / columns], sizes[i].Height * scale.Y);
        }
        var (x, y) = (0f, 0f);
        for (var i = 0; i < cells.Count; i++)
        {
            var (scale, size) = (cells[i].LocalScale, sizes[i]);
            cells[i].LocalPosition = cells[i].LocalPosition with
            {
                X = x + Padding.X - size.MinX * scale.X,
                Y = y - Padding.Y - size.MaxY * scale.Y,
            };
            x += widths[i % columns] + Padding.X * 2;
            if (i % columns < columns - 1)
                continue;
            x = 0;
            y -= heights[i / columns] + Padding.Y * 2;
        }
        Node.GetAbove<ScrollView>()?.InvalidateBounds();
    }

    protected override void OnStart() => Reposition();
}
