using System.Numerics;

namespace Engine;

public static class Corners
{
    /// <summary>Where the corners lie in the scene: bottom left, top left, top right, bottom right.</summary>
    public static Vector3[] ToWorld(this Rect rect, Node node, Vector3[] into)
    {
        into[0] = node.ToWorld(new(rect.MinX, rect.MinY, 0));
        into[1] = node.ToWorld(new(rect.MinX, rect.MaxY, 0));
        into[2] = node.ToWorld(new(rect.MaxX, rect.MaxY, 0));
        into[3] = node.ToWorld(new(rect.MaxX, rect.MinY, 0));
        return into;
    }

    /// <summary>The upright rectangle around them.</summary>
    public static Rect Bounds(this ReadOnlySpan<Vector3> corners)
    {
        var (min, max) = (corners[0], corners[0]);
        foreach (var corner in corners[1..])
            (min, max) = (Vector3.Min(min, corner), Vector3.Max(max, corner));
        return Rect.Between(min.X, min.Y, max.X, max.Y);
    }
}
