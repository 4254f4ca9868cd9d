/*
 * Collects the quads of a text in three layers and replays them in drawing order. Begin empties
 * the layers and stores the scale, SetLook stores the colours and offsets, Add and Strike file
 * pieces, and End joins the layers into one list. SetLook has to come before the pieces, because
 * they take their colours and reach as they are added. Paint only walks the joined list, so it can
 * repeat without a new set-up until Label finds that Scale differs from the painter's.
 */
using System.Numerics;
using System.Text;

namespace Engine;

/// <summary>What a label draws: first all shadows, then all outlines, then the letters, so that none covers a neighbour.</summary>
internal sealed class LabelInk
{
    /// <summary>The gradient runs over the letters' bodies, from here to there in parts of the font size.</summary>
    private const float GradientBottom = -0.06f;
    private const float GradientTop = 0.82f;
    private const int LargestPixels = 320;

    private readonly List<Piece> shadows = [];
    private readonly List<Piece> outlines = [];
    private readonly List<Piece> bodies = [];
    private readonly List<Piece> all = [];
    private IReadOnlyList<Color> fill = [];
    private Color outlineColor;
    private float outline;
    private Color shadowColor;
    private Vector2 shadow;

    /// <summary>Pixels to a unit that the letters were drawn for; 0 when they are out of date.</summary>
    public float Scale { get; set; }

    public void Begin(float scale)
    {
        Scale = scale;
        shadows.Clear();
        outlines.Clear();
        bodies.Clear();
    }

    public void SetLook(
        IReadOnlyList<Color> newFill,
        Color newOutlineColor,
        float newOutline,
        Color newShadowColor,
        Vector2 newShadow
    ) =>
        (fill, outlineColor, outline, shadowColor, shadow) = (
            newFill,
            newOutlineColor,
            newOutline,
            newShadowColor,
            newShadow
        );

    /// <param name="place">Where the baseline starts.</param>
    public void Add(Typeface face, Rune rune, Vector2 place, float size, Color? color)
    {
        // Size 24 at scale 1.5 asks for a glyph of 36 pixels, each 0.67 units wide. Past the upper
        // limit the unit grows instead, so the glyph is stretched.
        var pixels = Math.Clamp((int)MathF.Round(size * Scale), 4, LargestPixels);
        var unit = size / pixels;
        // whole pixels keep small letters sharp
        place = new Vector2(MathF.Round(place.X / unit), MathF.Round(place.Y / unit)) * unit;
        var glyph = face.Glyph(rune);
        if (Rune.IsWhiteSpace(rune) || GlyphAtlas.Get(face, glyph, pixels, 0) is not { } body)
            return;
        // A visible outline gets at least one pixel, however thin; 2 units at 0.67 units a pixel
        // give 3.
        var reach = outline > 0 && outlineColor.A > 0 ? Math.Max(1, (int)MathF.Round(outline / unit)) : 0;
        // The shadow takes the outlined shape where there is one, else the bare letter's.
        if (reach > 0 && GlyphAtlas.Get(face, glyph, pixels, reach) is { } around)
        {
            Add(outlines, around, place, unit, outlineColor);
            if (shadowColor.A > 0)
                Add(shadows, around, place + shadow, unit, shadowColor);
        }
        else if (shadowColor.A > 0)
        {
            Add(shadows, body, place + shadow, unit, shadowColor);
        }
        // A letter's own colour beats the fill. A single colour must not reach AddGradient, which
        // divides by the count less one.
        if (color != null || fill.Count == 1)
            Add(bodies, body, place, unit, color ?? fill[0]);
        else
            AddGradient(body, place, unit, size);
    }

    public void Add(SpriteInfo sprite, Vector2 place, float scale, Color? color)
    {
        var trimmed = sprite.Trimmed;
        // The place is the lower left corner of the untrimmed box; the quad covers only what is
        // left inside the trimmed margins.
        var area = new Rect(place.X, place.Y, sprite.Width * scale, sprite.Height * scale).Inset(
            trimmed.Left * scale,
            trimmed.Bottom * scale,
            trimmed.Right * scale,
            trimmed.Top * scale
        );
        // White leaves the sprite's own colours as they are; fill, outline and shadow play no part
        // here.
        var tint = color ?? Color.White;
        bodies.Add(new(sprite.Texture, area, sprite.Uv, tint, tint));
    }

    /// <summary>
    /// Lies over its letter because Label adds it afterwards to the same layer. It takes the first
    /// fill colour, not the gradient.
    /// </summary>
    public void Strike(Rect line, Color? color) =>
        bodies.Add(new(Texture.White, line, Rect.One, color ?? fill[0], color ?? fill[0]));

    /// <summary>
    /// Paint reads only this joined list, so pieces added later stay unseen until the next call.
    /// </summary>
    public void End()
    {
        all.Clear();
        all.AddRange(shadows);
        all.AddRange(outlines);
        all.AddRange(bodies);
    }

    public void Paint(Painter painter)
    {
        foreach (var piece in all)
            painter.Quad(piece.Texture, piece.Area, piece.Uv, piece.Bottom, piece.Top);
    }

    private static void Add(List<Piece> into, GlyphImage image, Vector2 place, float unit, Color color) =>
        into.Add(new(image.Page, Area(image, place, unit), image.Uv, color, color));

    private static Rect Area(GlyphImage image, Vector2 place, float unit) =>
        new(
            place.X + image.Place.X * unit,
            place.Y + image.Place.Y * unit,
            image.Place.Width * unit,
            image.Place.Height * unit
        );

    /// <summary>Cuts the letter into a band for each pair of colours.</summary>
    private void AddGradient(GlyphImage image, Vector2 place, float unit, float size)
    {
        var area = Area(image, place, unit);
        var (bottom, top) = (place.Y + size * GradientBottom, place.Y + size * GradientTop);
        // With size 100, a baseline at 0 and three colours, the gradient runs from 82 down to -6
        // in two bands of 44 that meet at 38.
        var band = (top - bottom) / (fill.Count - 1);
        for (var i = 0; i < fill.Count - 1; i++)
        {
            // the outermost bands take what lies beyond the gradient
            var high = i == 0 ? area.MaxY : Math.Min(area.MaxY, top - i * band);
            var low = i == fill.Count - 2 ? area.MinY : Math.Max(area.MinY, top - (i + 1) * band);
            // A low letter such as a comma may miss the upper bands altogether.
            if (high <= low)
                continue;
            var part = Rect.Between(area.MinX, low, area.MaxX, high);
            // The texture is cut in the same proportion as the area, so the bands join without a
            // shift.
            var uv = image.Uv with
            {
                Y = image.Uv.Y + (low - area.MinY) / area.Height * image.Uv.Height,
                Height = (high - low) / area.Height * image.Uv.Height,
            };
            bodies.Add(new(image.Page, part, uv, ColorAt((top - low) / band), ColorAt((top - high) / band)));
        }
    }

    /// <summary>
    /// Counts bands from the top: 1.25 lies a quarter of the way from the second colour to the
    /// third. The clamp keeps index + 1 within the list at the gradient's lower end and beyond.
    /// </summary>
    private Color ColorAt(float band)
    {
        var index = Math.Clamp((int)band, 0, fill.Count - 2);
        return Color.Lerp(fill[index], fill[index + 1], band - index);
    }

    private readonly record struct Piece(Texture Texture, Rect Area, Rect Uv, Color Bottom, Color Top);
}
