using System.Numerics;
using System.Runtime.InteropServices;
using Engine;

namespace Game41;

/// <summary>Flat pieces of paper in space, painted from far to near, each with a thin bright edge.</summary>
internal sealed class Sheets(SpriteInfo grain)
{
    /// <summary>The width of a cut edge, over which it fades: triangles have hard edges.</summary>
    private const float Edge = 1.6f;

    /// <summary>So many units of the canvas show the whole picture of the grain.</summary>
    private const float GrainSize = 64;

    private static readonly Vector3 Lamp = Vector3.Normalize(new(-0.45f, 0.6f, 0.7f));

    private readonly List<Sheet> sheets = [];
    private readonly List<MeshVertex> vertices = [];
    private readonly List<int> triangles = [];

    /// <param name="corners">Three or four, in order round a convex piece.</param>
    public void Add(Color paper, params ReadOnlySpan<Vector3> corners)
    {
        var depth = 0f;
        foreach (var corner in corners)
            depth += corner.Z / corners.Length;
        // pieces in one plane stay in their order
        depth += sheets.Count * 1e-4f;
        sheets.Add(new(corners[0], corners[1], corners[2], corners[^1], corners.Length, paper, depth));
    }

    /// <summary>Makes the picture of all that was added, and begins anew.</summary>
    /// <param name="size">Units of the canvas in one of the corners' units.</param>
    public void Build(float size)
    {
        vertices.Clear();
        triangles.Clear();
        sheets.Sort(static (one, other) => one.Depth.CompareTo(other.Depth));
        foreach (var sheet in sheets)
            AddPiece(sheet, size);
        sheets.Clear();
    }

    public void Paint(Painter painter) =>
        painter.Mesh(grain.Texture, CollectionsMarshal.AsSpan(vertices), CollectionsMarshal.AsSpan(triangles));

    private void AddPiece(in Sheet sheet, float size)
    {
        var normal = Vector3.Cross(sheet.B - sheet.A, sheet.C - sheet.A);
        var light = 0.62f + 0.56f * MathF.Max(0, Vector3.Dot(Vector3.Normalize(normal * MathF.Sign(normal.Z)), Lamp));
        var color = Shade(sheet.Paper, float.IsNaN(light) ? 1 : light);
        var edge = Color.Lerp(color, Color.White, 0.6f);
        ReadOnlySpan<Vector2> corners =
        [
            Flat(sheet.A) * size,
            Flat(sheet.B) * size,
            Flat(sheet.C) * size,
            Flat(sheet.D) * size,
        ];
        corners = corners[..sheet.Corners];
        var first = vertices.Count;
        foreach (var corner in corners)
            vertices.Add(new(corner, GrainAt(corner), color));
        for (var i = 2; i < corners.Length; i++)
            AddTriangle(first, first + i - 1, first + i);
        for (var i = 0; i < corners.Length; i++)
        {
            var (from, to) = (corners[i], corners[(i + 1) % corners.Length]);
            var along = Vector2.Normalize(to - from + new Vector2(1e-4f));
            var outwards = new Vector2(along.Y, -along.X) * MathF.Sign(normal.Z);
            AddEdge(from, to, outwards * Edge, edge);
        }
    }

    private void AddEdge(Vector2 from, Vector2 to, Vector2 outwards, Color color)
    {
        var first = vertices.Count;
        vertices.Add(new(from, GrainAt(from), color));
        vertices.Add(new(to, GrainAt(to), color));
        vertices.Add(new(to + outwards, GrainAt(to), color.WithAlpha(0)));
        vertices.Add(new(from + outwards, GrainAt(from), color.WithAlpha(0)));
        AddTriangle(first, first + 1, first + 2);
        AddTriangle(first, first + 2, first + 3);
    }

    /// <summary>A list that took all three at once would make an array of them first, in every frame.</summary>
    private void AddTriangle(int a, int b, int c)
    {
        triangles.Add(a);
        triangles.Add(b);
        triangles.Add(c);
    }

    private Vector2 GrainAt(Vector2 place)
    {
        return new(
            grain.Uv.X + Fold(place.X / GrainSize) * grain.Uv.Width,
            grain.Uv.Y + Fold(place.Y / GrainSize) * grain.Uv.Height
        );

        // there and back again, so that the picture never ends
        static float Fold(float along) => MathF.Abs(along - 2 * MathF.Round(along / 2));
    }

    private static Vector2 Flat(Vector3 point) => new(point.X, point.Y);

    /// <summary>Shadows are warm: blue and green are lost first.</summary>
    private static Color Shade(Color color, float light) =>
        light > 1
            ? Color.Lerp(color, Color.White, light - 1)
            : new(color.R * light, color.G * MathF.Pow(light, 1.25f), color.B * MathF.Pow(light, 1.1f));

    private readonly record struct Sheet(
        Vector3 A,
        Vector3 B,
        Vector3 C,
        Vector3 D,
        int Corners,
        Color Paper,
        float Depth
    );
}
