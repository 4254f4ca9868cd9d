using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A corner of a free mesh, in the space of the widget's node.</summary>
public readonly record struct MeshVertex(Vector2 Position, Vector2 Uv, Color Color)
{
    public MeshVertex(Vector2 position, Color color)
        : this(position, default, color) { }
}

/// <summary>Free triangles: win lines, arrows, fills of any form. Change the lists at will; they are drawn as they stand.</summary>
public sealed class MeshWidget : Widget
{
    public List<MeshVertex> Vertices { get; } = [];

    /// <summary>Three indices into <see cref="Vertices"/> make a triangle.</summary>
    public List<int> Triangles { get; } = [];

    /// <summary>None for plain colours.</summary>
    public Texture? Texture { get; set; }

    protected internal override Rect PaintedArea
    {
        get
        {
            if (Vertices.Count == 0)
                return default;
            var (min, max) = (Vertices[0].Position, Vertices[0].Position);
            foreach (var vertex in Vertices)
                (min, max) = (Vector2.Min(min, vertex.Position), Vector2.Max(max, vertex.Position));
            return Rect.Between(min.X, min.Y, max.X, max.Y);
        }
    }

    public void Clear()
    {
        Vertices.Clear();
        Triangles.Clear();
    }

    /// <summary>Adds a band of even width along the points.</summary>
    public void AddLine(ReadOnlySpan<Vector2> points, float width, Color color)
    {
        for (var i = 0; i < points.Length; i++)
        {
            var along = Vector2.Zero;
            if (i > 0)
                along += Vector2.Normalize(points[i] - points[i - 1]);
            if (i < points.Length - 1)
                along += Vector2.Normalize(points[i + 1] - points[i]);
            along = along == Vector2.Zero ? Vector2.UnitX : Vector2.Normalize(along);
            var side = new Vector2(-along.Y, along.X) * (width / 2);
            // a bend needs a longer side to keep the band's width, but never a spike
            if (i > 0 && i < points.Length - 1)
                side /= Math.Max(0.4f, Math.Abs(Vector2.Dot(along, Vector2.Normalize(points[i + 1] - points[i]))));
            Vertices.Add(new(points[i] - side, new(i, 0), color));
            Vertices.Add(new(points[i] + side, new(i, 1), color));
            if (i == 0)
                continue;
            var last = Vertices.Count - 4;
            Triangles.AddRange([last, last + 1, last + 2, last + 1, last + 3, last + 2]);
        }
    }

    /// <summary>Adds a band along the points that is coloured across. A clear outermost colour makes its edge soft.</summary>
    /// <param name="fades">It grows out of nothing at its first point, as a tail does.</param>
    /// <param name="across">How far left of the line each colour lies, from right to left.</param>
    public void AddBand(ReadOnlySpan<Vector2> points, bool fades, params ReadOnlySpan<(float Left, Color Color)> across)
    {
        var first = Vertices.Count;
        for (var i = 0; i < points.Length; i++)
        {
            var along = points[Math.Min(i + 1, points.Length - 1)] - points[Math.Max(i - 1, 0)];
            var left = along == Vector2.Zero ? Vector2.Zero : Vector2.Normalize(new(-along.Y, along.X));
            var share = fades ? (float)i / (points.Length - 1) : 1;
            for (var k = 0; k < across.Length; k++)
            {
                var (reach, color) = across[k];
                Vertices.Add(new(points[i] + left * reach * share, color.WithAlpha(color.A * share)));
                if (i == 0 || k == 0)
                    continue;
                var here = first + i * across.Length + k;
                var before = here - across.Length;
                Triangles.AddRange([before - 1, before, here - 1, before, here, here - 1]);
            }
        }
    }

    protected override void Paint(Painter painter) =>
        painter.Mesh(
            Texture ?? Texture.White,
            CollectionsMarshal.AsSpan(Vertices),
            CollectionsMarshal.AsSpan(Triangles)
        );
}
