using System.Numerics;
using Engine;

namespace Game43;

/// <summary>
/// Draws a card that lies face down with its lower left corner rolled over, so that a part of its face shows. Lengths are
/// those of <see cref="CardFace"/>, from the card's middle.
/// </summary>
/// <param name="Depth">How far in from the corner the face is seen.</param>
public readonly record struct CardBend(float Depth)
{
    private const float Radius = 5;
    private const float QuarterTurn = Radius * MathF.PI / 2;
    private const float Far = 1000;

    private static readonly Vector2 Size = new(CardPrint.Width, CardPrint.Height);

    /// <summary>The roll moves this way. At this slant the side pips show before those in the middle.</summary>
    private static readonly Vector2 Along = Vector2.Normalize(new(0.85f, 0.53f));

    /// <summary>The card is drawn in strips along the roll; these are their edges, from <see cref="Depth"/>.</summary>
    private static readonly float[] BackStrips = [0, 3, QuarterTurn, Far];
    private static readonly float[] FaceStrips = [-Far, -18, -QuarterTurn, -5, -2.5f, 0];

    private static readonly int[] Fan = [0, 1, 2, 0, 2, 3, 0, 3, 4, 0, 4, 5];

    /// <summary>Where the fingers hold it.</summary>
    public Vector2 Corner => Bend(new Vector2(12, 10) - Size / 2);

    public void PaintBack(Painter painter, SpriteInfo back, bool upsideDown)
    {
        var mark = new CardMark(back.Name, Rect.One, upsideDown, Color.White);
        Paint(painter, back, AsShadow(mark), BackStrips, new(2, -3));
        Paint(painter, back, mark, BackStrips, default);
    }

    /// <param name="marks">The blank card first.</param>
    public void PaintFace(Painter painter, ReadOnlySpan<(SpriteInfo Sprite, CardMark Mark)> marks)
    {
        if (marks is [var (paper, blank), ..])
            Paint(painter, paper, AsShadow(blank), FaceStrips, new(3, -2));
        foreach (var (sprite, mark) in marks)
            Paint(painter, sprite, mark, FaceStrips, default);
    }

    private static CardMark AsShadow(CardMark mark) => mark with { Ink = Color.Black.WithAlpha(0.4f) };

    private static float ReachOf(Vector2 point) => Vector2.Dot(point + Size / 2, Along);

    /// <summary>Keeps the part of a polygon where the reach is on one side of an edge.</summary>
    /// <returns>How many corners that part has.</returns>
    private static int Cut(ReadOnlySpan<Vector2> polygon, Span<Vector2> kept, float edge, int side)
    {
        var count = 0;
        for (var i = 0; i < polygon.Length; i++)
        {
            var (from, to) = (polygon[i], polygon[(i + 1) % polygon.Length]);
            var (a, b) = ((ReachOf(from) - edge) * side, (ReachOf(to) - edge) * side);
            if (a >= 0)
                kept[count++] = from;
            if (a >= 0 != b >= 0)
                kept[count++] = Vector2.Lerp(from, to, a / (a - b));
        }
        return count;
    }

    private void Paint(Painter painter, SpriteInfo sprite, CardMark mark, float[] strips, Vector2 offset)
    {
        if (sprite.Texture.Disposed)
            return;
        var area = Rect.Around((mark.Area.Center - new Vector2(0.5f)) * Size, mark.Area.Size * Size);
        ReadOnlySpan<Vector2> whole = [area.At(0, 0), area.At(0, 1), area.At(1, 1), area.At(1, 0)];
        Span<Vector2> half = stackalloc Vector2[5];
        Span<Vector2> strip = stackalloc Vector2[6];
        Span<MeshVertex> corners = stackalloc MeshVertex[6];
        for (var i = 1; i < strips.Length; i++)
        {
            var count = Cut(half[..Cut(whole, half, Depth + strips[i - 1], 1)], strip, Depth + strips[i], -1);
            for (var j = 0; j < count; j++)
            {
                var share = (strip[j] - area.At(0, 0)) / area.Size;
                if (mark.UpsideDown)
                    share = Vector2.One - share;
                corners[j] = new(Bend(strip[j]) + offset, sprite.Uv.At(share.X, share.Y), mark.Ink * LightAt(strip[j]));
            }
            painter.Mesh(sprite.Texture, corners, Fan.AsSpan(0, 3 * Math.Max(0, count - 2)));
        }
    }

    /// <summary>Round half a cylinder, and then flat again over the card's back.</summary>
    private Vector2 Bend(Vector2 point)
    {
        var lifted = Depth + QuarterTurn - ReachOf(point);
        if (lifted <= 0)
            return point;
        var past = lifted < 2 * QuarterTurn ? -Radius * MathF.Sin(lifted / Radius) : lifted - 2 * QuarterTurn;
        return point + Along * (lifted + past);
    }

    /// <summary>The roll is darker where it turns away.</summary>
    private Color LightAt(Vector2 point)
    {
        var fromRoll = ReachOf(point) - Depth;
        var light = Maths.Lerp(0.66f, 1, MathF.Sqrt(MathF.Abs(fromRoll) / (fromRoll > 0 ? QuarterTurn : 18)));
        return new(light, light, light);
    }
}
