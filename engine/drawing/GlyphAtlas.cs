using SkiaSharp;

namespace Engine;

/// <summary>A letter's mask on its page; places are pixels from the baseline's start, y up.</summary>
internal readonly record struct GlyphImage(Texture Page, Rect Uv, Rect Place);

/// <summary>
/// Draws letters once and keeps them as masks, with or without an outline around them. Colours come from the vertices,
/// so one mask serves every colour, gradient and shadow.
/// </summary>
internal static class GlyphAtlas
{
    private const int PageSize = 2048;
    private const int MaxPages = 4;

    private static readonly Dictionary<Key, GlyphImage?> Known = [];
    private static readonly List<Texture> Pages = [];
    private static int x;
    private static int y;
    private static int rowHeight;

    /// <param name="pixels">The font size in pixels.</param>
    /// <param name="outline">How far the mask reaches beyond the letter, in pixels.</param>
    /// <returns>None for a blank.</returns>
    public static GlyphImage? Get(Typeface face, ushort glyph, int pixels, int outline)
    {
        var key = new Key(face, glyph, pixels, outline);
        if (!Known.TryGetValue(key, out var image))
            Known[key] = image = Draw(key);
        return image;
    }

    private static GlyphImage? Draw(Key key)
    {
        using var path = key.Face.Outline(key.Glyph, key.Pixels);
        if (path == null)
            return null;
        var bounds = path.TightBounds;
        // one clear pixel around, so that a neighbour never shows at the edge
        var left = (int)MathF.Floor(bounds.Left) - key.Outline - 1;
        var top = (int)MathF.Floor(bounds.Top) - key.Outline - 1;
        var width = (int)MathF.Ceiling(bounds.Right) + key.Outline + 1 - left;
        var height = (int)MathF.Ceiling(bounds.Bottom) + key.Outline + 1 - top;
        if (width > PageSize || height > PageSize)
            return null;

        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Alpha8, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Color = SKColors.White,
            Style = key.Outline > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill,
            StrokeWidth = key.Outline * 2,
            StrokeJoin = SKStrokeJoin.Round,
        };
        canvas.Translate(-left, -top);
        canvas.DrawPath(path, paint);
        canvas.Flush();

        var page = Place(width, height);
        page.Update(new TexturePart(x, y, width, height, Rows(bitmap)));
        var uv = new Rect((float)x / PageSize, (float)y / PageSize, (float)width / PageSize, (float)height / PageSize);
        x += width;
        return new(page, uv, new(left, -top - height, width, height));
    }

    private static byte[] Rows(SKBitmap bitmap)
    {
        var rows = new byte[bitmap.Width * bitmap.Height];
        var from = bitmap.GetPixelSpan();
        for (var row = 0; row < bitmap.Height; row++)
            from.Slice(row * bitmap.RowBytes, bitmap.Width).CopyTo(rows.AsSpan(row * bitmap.Width));
        return rows;
    }

    /// <summary>Finds room at x and y of the last page, or begins a row or a page.</summary>
    private static Texture Place(int width, int height)
    {
        if (x + width > PageSize)
            (x, y, rowHeight) = (0, y + rowHeight, 0);
        if (Pages.Count == 0 || y + height > PageSize)
        {
            if (Pages.Count == MaxPages)
                StartOver();
            Pages.Add(Texture.Mask(PageSize, PageSize));
            (x, y, rowHeight) = (0, 0, 0);
        }
        rowHeight = Math.Max(rowHeight, height);
        return Pages[^1];
    }

    /// <summary>Forgets every letter: what is still shown is soon drawn again, and the rest is no loss.</summary>
    private static void StartOver()
    {
        foreach (var page in Pages)
            page.Dispose();
        Pages.Clear();
        Known.Clear();
        Fonts.Changed();
    }

    private readonly record struct Key(Typeface Face, ushort Glyph, int Pixels, int Outline);
}
