using System.Numerics;
using Engine;

namespace Public;

/// <summary>Adds bands of even width to a mesh whose edges meet at each bend.</summary>
internal static class LineBand
{
    /// <summary>Where a line nearly turns back, the edges meet too far out to be drawn.</summary>
    private const float SharpestTurn = 0.05f;

    /// <param name="uv">The picture from the first point to the last; its lower edge lies on the right.</param>
    public static void Add(MeshWidget mesh, IReadOnlyList<Vector2> points, float halfWidth, Rect uv, Color tint)
    {
        for (var i = 0; i < points.Count; i++)
        {
            var side = JointAt(points, i) * halfWidth;
            var u = uv.X + uv.Width * i / points.Count;
            mesh.Vertices.Add(new(points[i] - side, new(u, uv.Y), tint));
            mesh.Vertices.Add(new(points[i] + side, new(u, uv.Y + uv.Height), tint));
            if (i == 0)
                continue;
            var first = mesh.Vertices.Count - 4;
            mesh.Triangles.AddRange([first, first + 1, first + 3, first, first + 3, first + 2]);
        }
    }

    /// <summary>From a point to the left edge of a band of half width 1. At a bend the edges of both segments cross there.</summary>
    private static Vector2 JointAt(IReadOnlyList<Vector2> points, int index)
    {
        if (index == 0)
            return SideOf(points[0], points[1]);
        var arriving = SideOf(points[index - 1], points[index]);
        if (index == points.Count - 1)
            return arriving;
        var leaving = SideOf(points[index], points[index + 1]);
        var turn = 1 + Vector2.Dot(arriving, leaving);
        return turn < SharpestTurn ? arriving : (arriving + leaving) / turn;
    }

    private static Vector2 SideOf(Vector2 from, Vector2 to)
    {
        var along = Vector2.Normalize(to - from);
        return new(-along.Y, along.X);
    }
}
