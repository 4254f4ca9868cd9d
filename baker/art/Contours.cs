/*
 * Turns a contour's name, a box and a radius into a closed path, which the caller owns. Round
 * picks the construction: ready-made Skia shapes, hand-drawn curves, or polygons from two helpers.
 * Cornered mirrors one corner into all four, and Wavy walks round an oval whose reach swells and
 * shrinks. The radius matters to Rounded, Octagon, Notched, Stepped, Barrel, Arch and Hexagon; the
 * others follow from the box alone.
 */
using SkiaSharp;

namespace Baker.Art;

/// <summary>The outline of a box, a ring or a clip. Where it has corners, the layer's radius is their size.</summary>
internal enum Contour
{
    /// <summary>
    /// As the zero value this is what layers get that name no contour, so it has to stay first.
    /// </summary>
    Rounded,
    Oval,

    /// <summary>Corners cut off.</summary>
    Octagon,

    /// <summary>Corners bitten out.</summary>
    Notched,

    /// <summary>Corners that go in by a step.</summary>
    Stepped,

    /// <summary>Sides that bulge by half the radius.</summary>
    Barrel,

    /// <summary>The upper edge is a bow as high as the radius.</summary>
    Arch,

    /// <summary>Points left and right.</summary>
    Hexagon,
    Diamond,
    Shield,

    /// <summary>An oval of petals.</summary>
    Flower,

    /// <summary>An oval of points.</summary>
    Burst,
    Gear,
}

internal static class Contours
{
    public static SKPath Round(this Contour contour, SKRect box, float radius)
    {
        // Callers may pass too much or too little: 999 becomes half the shorter side, which gives
        // fully round ends, and a negative radius becomes 0. A box of negative width or height
        // makes Clamp throw.
        var r = Math.Clamp(radius, 0, Math.Min(box.Width, box.Height) / 2);
        var (left, top, right, bottom, x, y) = (box.Left, box.Top, box.Right, box.Bottom, box.MidX, box.MidY);
        using var path = new SKPathBuilder();
        switch (contour)
        {
            case Contour.Rounded:
                path.AddRoundRect(box, r, r);
                break;
            case Contour.Oval:
                path.AddOval(box);
                break;
            case Contour.Octagon:
                // Corner points run from the left side to the upper edge. Cornered reverses them
                // for every second corner, which keeps the whole outline clockwise.
                path.AddPoly(Cornered(box, [new(0, r), new(r, 0)]));
                break;
            case Contour.Notched:
                // A quarter circle about the box's own corner in steps of 7.5 degrees, from (0, r)
                // at i = 0 to (r, 0) at i = 12, so the curve bends inwards.
                path.AddPoly(Cornered(box, [.. Enumerable.Range(0, 13).Select(i => Spoke((12 - i) / 48f, r, r))]));
                break;
            case Contour.Stepped:
                path.AddPoly(Cornered(box, [new(0, r), new(r / 2, r), new(r / 2, r / 2), new(r, r / 2), new(r, 0)]));
                break;
            case Contour.Barrel:
                // Corners move in by this and control points out by the same. A quadratic curve
                // goes halfway towards its control point, so the middle of each side just touches
                // the box.
                var bulge = r / 2;
                path.MoveTo(left + bulge, top + bulge);
                path.QuadTo(x, top - bulge, right - bulge, top + bulge);
                path.QuadTo(right + bulge, y, right - bulge, bottom - bulge);
                path.QuadTo(x, bottom + bulge, left + bulge, bottom - bulge);
                path.QuadTo(left - bulge, y, left + bulge, top + bulge);
                break;
            case Contour.Arch:
                path.MoveTo(left, bottom);
                path.LineTo(left, top + r);
                // A weight of about 0.707 would give a quarter of an ellipse; 0.6 makes the
                // shoulders flatter. Both halves are level where they meet at the top.
                path.ConicTo(left, top, x, top, 0.6f);
                path.ConicTo(right, top, right, top + r, 0.6f);
                path.LineTo(right, bottom);
                break;
            case Contour.Hexagon:
                // The radius is how far the tips stand out. Each tip occurs twice in the list,
                // once from the upper and once from the lower corner, which leaves the outline
                // unchanged.
                path.AddPoly(Cornered(box, [new(0, box.Height / 2), new(r, 0)]));
                break;
            case Contour.Diamond:
                path.AddPoly([new(x, top), new(right, y), new(x, bottom), new(left, y)]);
                break;
            case Contour.Shield:
                var shoulder = top + box.Height * 0.1f;
                path.MoveTo(x, top);
                path.QuadTo((x + right) / 2, shoulder, right, shoulder);
                path.CubicTo(right, y + box.Height * 0.15f, right, y + box.Height * 0.3f, x, bottom);
                path.CubicTo(left, y + box.Height * 0.3f, left, y + box.Height * 0.15f, left, shoulder);
                path.QuadTo((x + left) / 2, shoulder, x, top);
                break;
            case Contour.Flower:
                // Reach is 0.87 where two waves meet and 1 in mid-wave, which makes round petals
                // with creases between them.
                path.AddPoly(Wavy(box, 10, part => 0.87f + 0.13f * MathF.Sin(part * MathF.PI)));
                break;
            case Contour.Burst:
                // The other way round from the flower: 1 where waves meet and 0.84 in mid-wave, in
                // straight lines, so one of the points stands exactly at the top.
                path.AddPoly(Wavy(box, 16, part => 0.84f + 0.32f * MathF.Abs(part - 0.5f)));
                break;
            case Contour.Gear:
                path.AddPoly(Wavy(box, 12, part => 0.87f + 0.13f * Noise.Step(0.18f, 0.3f, MathF.Abs(part - 0.5f))));
                break;
        }
        // Draws the arch's lower edge, and lets ChainLayer see a closed way, on which it spaces
        // its layers without doubling the first.
        path.Close();
        return path.Detach();
    }

    private static SKPoint Spoke(float turns, float wide, float high) =>
        new(MathF.Cos(turns * MathF.Tau) * wide, MathF.Sin(turns * MathF.Tau) * high);

    /// <param name="corner">The upper left one, clockwise, measured from the box's own corner.</param>
    private static SKPoint[] Cornered(SKRect box, SKPoint[] corner) =>
        [
            .. corner.Select(point => new SKPoint(box.Left + point.X, box.Top + point.Y)),
            .. corner.Reverse().Select(point => new SKPoint(box.Right - point.X, box.Top + point.Y)),
            .. corner.Select(point => new SKPoint(box.Right - point.X, box.Bottom - point.Y)),
            .. corner.Reverse().Select(point => new SKPoint(box.Left + point.X, box.Bottom - point.Y)),
        ];

    /// <param name="reach">How far out the edge lies, along one wave from 0 to 1.</param>
    private static SKPoint[] Wavy(SKRect box, int waves, Func<float, float> reach)
    {
        const int steps = 24;
        var points = new SKPoint[waves * steps];
        for (var i = 0; i < points.Length; i++)
        {
            // Halved because reach 1 means the box's edge, half its width or height from the
            // middle.
            var half = reach((float)(i % steps) / steps) / 2;
            // Taking off a quarter turn starts the walk at the top; as y grows downwards, it goes
            // clockwise.
            points[i] = Spoke((float)i / points.Length - 0.25f, box.Width * half, box.Height * half);
            points[i].Offset(box.MidX, box.MidY);
        }
        return points;
    }
}
