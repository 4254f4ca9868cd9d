using System.Numerics;

namespace Engine;

/// <summary>
/// A clipping window as the shader wants it: maps the canvas to a square from -1 to 1, with how steeply the picture
/// fades at its edges.
/// </summary>
internal readonly record struct ClipWindow(Vector4 Axes, Vector2 Offset, Vector2 Steepness, Rect Bounds)
{
    /// <summary>Clips nothing.</summary>
    public static readonly ClipWindow None = new(default, default, new(1e6f, 1e6f), new(-1e6f, -1e6f, 2e6f, 2e6f));

    /// <summary>Lets nothing through.</summary>
    private static readonly ClipWindow Closed = new(default, new(2, 2), Vector2.One, default);

    private bool Upright => Axes is { Y: 0, Z: 0 };

    /// <param name="rect">In the space of <paramref name="world"/>.</param>
    public static ClipWindow Of(Rect rect, Vector2 softness, in Matrix4x4 world, in ClipWindow outer)
    {
        var half = rect.Size / 2;
        if (rect.IsEmpty)
            return Closed;
        var toCanvas =
            new Matrix3x2(half.X, 0, 0, half.Y, rect.CenterX, rect.CenterY)
            * new Matrix3x2(world.M11, world.M12, world.M21, world.M22, world.M41, world.M42);
        var reach = new Vector2(
            Math.Abs(toCanvas.M11) + Math.Abs(toCanvas.M21),
            Math.Abs(toCanvas.M12) + Math.Abs(toCanvas.M22)
        );
        var bounds = Rect.Around(toCanvas.Translation, reach * 2);
        // a hard edge still gets one pixel to fade, so that it doesn't flicker when it moves
        var steepness = half / Vector2.Max(softness, new(1 / Screen.Density));
        if (outer.Bounds != None.Bounds)
        {
            var shared = bounds.Intersect(outer.Bounds);
            if (toCanvas is { M12: 0, M21: 0 } && outer.Upright && shared != bounds)
                return Of(shared, reach / steepness, Matrix4x4.Identity, None);
            // a turned window can't be cut upright: it keeps its own form, and what lies wholly outside is left out
            bounds = shared;
        }
        if (bounds.IsEmpty || !Matrix3x2.Invert(toCanvas, out var inverse))
            return Closed;
        return new(new(inverse.M11, inverse.M12, inverse.M21, inverse.M22), inverse.Translation, steepness, bounds);
    }
}
