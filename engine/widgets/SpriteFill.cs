/*
 * Turns an atlas picture into quads and triangles for the painter, by the widget's kind.
 * Sprite.PaintFill calls Paint for whatever a single plain quad can't show. Since sprite.Uv covers
 * only what the atlas kept, the clear edges come off the target area before texture and area are
 * matched; from there the same shares cut both. Nothing is stored between calls, so the result
 * depends only on the widget, the sprite and the painter.
 */
using System.Numerics;

namespace Engine;

/// <summary>The geometry of an atlas picture: which parts of it go where.</summary>
internal static class SpriteFill
{
    /// <summary>More tiles than this are no pattern but a mistake in the size.</summary>
    private const int MaxTiles = 4096;

    public static void Paint(Painter painter, Sprite widget, SpriteInfo sprite)
    {
        switch (widget.Kind)
        {
            // A sliced picture without a border falls through to the default and is stretched.
            // Trimmed edges come off at scale 1 here, since borders keep their size.
            case SpriteKind.Sliced when sprite.Border.Any:
                Sliced(painter, Shrunk(widget.DrawnRect, sprite, 1, 1), sprite, widget.IsHollow);
                break;
            case SpriteKind.Tiled:
                // Gets the untrimmed area, because the clear edges belong to the single tiles and
                // not to the whole.
                Tiled(painter, widget.DrawnRect, sprite);
                break;
            case SpriteKind.Filled:
                Filled(painter, widget, Stretched(widget.DrawnRect, sprite), sprite);
                break;
            default:
                painter.Quad(sprite.Texture, Stretched(widget.DrawnRect, sprite), sprite.Uv);
                break;
        }
    }

    /// <summary>The area without the clear edges that the atlas cut off, which stretch with the picture.</summary>
    private static Rect Stretched(Rect area, SpriteInfo sprite) =>
        sprite.Trimmed.Any ? Shrunk(area, sprite, area.Width / sprite.Width, area.Height / sprite.Height) : area;

    /// <summary>
    /// The factors x and y are area units per picture unit. A picture 100 wide with 10 trimmed on
    /// the left, stretched to 200, has x = 2 and loses 20 there.
    /// </summary>
    private static Rect Shrunk(Rect area, SpriteInfo sprite, float x, float y) =>
        area.Inset(
            sprite.Trimmed.Left * x,
            sprite.Trimmed.Bottom * y,
            sprite.Trimmed.Right * x,
            sprite.Trimmed.Top * y
        );

    private static void Sliced(Painter painter, Rect area, SpriteInfo sprite, bool isHollow)
    {
        var border = sprite.Border;
        var kept = Kept(sprite);
        // an area smaller than its borders squeezes them evenly instead of letting them overlap; a low one keeps round ends
        var y = Math.Min(1, area.Height / Math.Max(1, border.Bottom + border.Top));
        // Starting from y keeps corners in proportion in a low area: with borders of 20 on all
        // sides and an area of 200 by 20, both factors are 0.5 and corners become 10 by 10.
        var x = Math.Min(y, area.Width / Math.Max(1, border.Left + border.Right));
        var inner = area.Inset(border.Left * x, border.Bottom * y, border.Right * x, border.Top * y);
        // The squeeze is left out here on purpose: the full border of the texture goes into the
        // smaller border of the area. Dividing by the kept size turns border units into shares of
        // Uv.
        var innerUv = sprite.Uv.Inset(
            border.Left / kept.X * sprite.Uv.Width,
            border.Bottom / kept.Y * sprite.Uv.Height,
            border.Right / kept.X * sprite.Uv.Width,
            border.Top / kept.Y * sprite.Uv.Height
        );
        Span<float> xs = [area.MinX, inner.MinX, inner.MaxX, area.MaxX];
        Span<float> ys = [area.MinY, inner.MinY, inner.MaxY, area.MaxY];
        Span<float> us = [sprite.Uv.MinX, innerUv.MinX, innerUv.MaxX, sprite.Uv.MaxX];
        Span<float> vs = [sprite.Uv.MinY, innerUv.MinY, innerUv.MaxY, sprite.Uv.MaxY];
        for (var row = 0; row < 3; row++)
        for (var column = 0; column < 3; column++)
        {
            var part = Rect.Between(xs[column], ys[row], xs[column + 1], ys[row + 1]);
            if (!part.IsEmpty && !(isHollow && (row, column) == (1, 1)))
                painter.Quad(sprite.Texture, part, Rect.Between(us[column], vs[row], us[column + 1], vs[row + 1]));
        }
    }

    /// <summary>Side by side in the picture's full size, from the lower left; clear edges that were cut off stay clear.</summary>
    private static void Tiled(Painter painter, Rect area, SpriteInfo sprite)
    {
        var (width, height) = (sprite.Width, sprite.Height);
        // Sizes below 1 would divide by zero or make the loops crawl. Beyond the limit nothing is
        // drawn, not even a part.
        if (width < 1 || height < 1 || area.Width / width * (area.Height / height) > MaxTiles)
            return;
        for (var y = area.MinY; y < area.MaxY; y += height)
        for (var x = area.MinX; x < area.MaxX; x += width)
        {
            var tile = Shrunk(new(x, y, width, height), sprite, 1, 1);
            var seen = tile.Intersect(area);
            if (seen.IsEmpty)
                continue;
            // Tiles start at the area's lower left, so the area cuts them only at the right and
            // top and the texture origin stays put. In an area 250 wide, the third tile of 100
            // shows 50 and takes half the Uv width.
            var uv = sprite.Uv;
            painter.Quad(
                sprite.Texture,
                seen,
                new(uv.X, uv.Y, uv.Width * seen.Width / tile.Width, uv.Height * seen.Height / tile.Height)
            );
        }
    }

    /// <summary>
    /// The area comes without its clear edges, so the amount is a share of the kept picture, not of
    /// the widget.
    /// </summary>
    private static void Filled(Painter painter, Sprite widget, Rect area, SpriteInfo sprite)
    {
        var amount = Math.Clamp(widget.FillAmount, 0, 1);
        if (amount == 0)
            return;
        switch (widget.Fill)
        {
            case FillKind.Horizontal:
                // Inverted, an amount of 0.25 covers the shares from 0.75 to 1.
                Part(painter, area, sprite, new(widget.FillInvert ? 1 - amount : 0, 0, amount, 1));
                break;
            case FillKind.Vertical:
                Part(painter, area, sprite, new(0, widget.FillInvert ? 1 - amount : 0, 1, amount));
                break;
            case FillKind.Radial90:
                Radial(painter, area, sprite, Vector2.Zero, 90, 90, amount, widget.FillInvert);
                break;
            case FillKind.Radial180:
                Radial(painter, area, sprite, new(0.5f, 0), 180, 180, amount, widget.FillInvert);
                break;
            default:
                Radial(painter, area, sprite, new(0.5f, 0.5f), 90, 360, amount, widget.FillInvert);
                break;
        }
    }

    private static void Part(Painter painter, Rect area, SpriteInfo sprite, Rect part) =>
        painter.Quad(sprite.Texture, Within(area, part), Within(sprite.Uv, part));

    /// <summary>
    /// Draws a fan around <paramref name="center"/>, clockwise from <paramref name="start"/>. Angles are those of a
    /// square, so that in any area a half always ends at the same edge.
    /// </summary>
    private static void Radial(
        Painter painter,
        Rect area,
        SpriteInfo sprite,
        Vector2 center,
        float start,
        float range,
        float amount,
        bool invert
    )
    {
        // Angles run counterclockwise from the right, so a negative sweep is clockwise. Inverting
        // starts at the far end and turns back: a quarter of Radial360 goes from 90 to 0, inverted
        // from -270 to -180.
        var from = invert ? start - range : start;
        var sweep = (invert ? 1 : -1) * range * amount;
        // the fan bends only at the square's corners, so its rays go there and to both ends
        Span<float> rays = stackalloc float[6];
        var count = 0;
        rays[count++] = 0;
        Span<Vector2> corners = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)];
        foreach (var corner in corners)
        {
            // A centre in a corner has no direction to itself.
            if (corner == center)
                continue;
            var angle = MathF.Atan2(corner.Y - center.Y, corner.X - center.X) * (180 / MathF.PI);
            // Degrees from the fan's start in its turning direction, from 0 up to 360; the second
            // remainder is needed because % keeps the sign. For half of Radial360, the corner at
            // 45 gives 45 and is kept, the one at 135 gives 315 and lies outside.
            var along = ((angle - from) * Math.Sign(sweep) % 360 + 360) % 360;
            // Corners on either end are skipped, as those rays are already in the list and would
            // add empty triangles.
            if (along > 0.001f && along < Math.Abs(sweep) - 0.001f)
                rays[count++] = along;
        }
        rays[count++] = Math.Abs(sweep);
        rays = rays[..count];
        // Corners were found in a fixed order, but triangles need neighbouring rays.
        rays.Sort();
        for (var i = 0; i + 1 < count; i++)
        {
            // No corner lies between two neighbouring rays, so a straight edge joins their ends.
            var first = Border(center, from + rays[i] * Math.Sign(sweep));
            var second = Border(center, from + rays[i + 1] * Math.Sign(sweep));
            ReadOnlySpan<MeshVertex> fan =
            [
                Corner(area, sprite, center),
                Corner(area, sprite, first),
                Corner(area, sprite, second),
            ];
            painter.Mesh(sprite.Texture, fan, [0, 1, 2]);
        }
    }

    /// <summary>Where a ray leaves the unit square.</summary>
    private static Vector2 Border(Vector2 center, float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * (MathF.PI / 180));
        // The nearer of the two edges is where the ray leaves. A ray almost parallel to an edge
        // must ignore it: with the centre on that edge, a rounding error in cos would give
        // distance 0 and collapse the triangle.
        var x = Math.Abs(cos) < 1e-5f ? float.MaxValue : ((cos > 0 ? 1 : 0) - center.X) / cos;
        var y = Math.Abs(sin) < 1e-5f ? float.MaxValue : ((sin > 0 ? 1 : 0) - center.Y) / sin;
        return Vector2.Clamp(center + new Vector2(cos, sin) * Math.Min(x, y), Vector2.Zero, Vector2.One);
    }

    private static MeshVertex Corner(Rect area, SpriteInfo sprite, Vector2 share) =>
        new(area.At(share.X, share.Y), sprite.Uv.At(share.X, share.Y), Color.White);

    private static Rect Within(Rect whole, Rect part) =>
        new(
            whole.X + whole.Width * part.X,
            whole.Y + whole.Height * part.Y,
            whole.Width * part.Width,
            whole.Height * part.Height
        );

    /// <summary>Size of what the atlas kept of the picture.</summary>
    private static Vector2 Kept(SpriteInfo sprite) =>
        new(
            sprite.Width - sprite.Trimmed.Left - sprite.Trimmed.Right,
            sprite.Height - sprite.Trimmed.Bottom - sprite.Trimmed.Top
        );
}
