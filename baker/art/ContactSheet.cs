/*
 * Lays out the wanted sprites of a bundle in rows on a sheet of fixed width and returns it as a
 * PNG. The work takes two passes, because the sheet's height is known only once each sprite has
 * its place: the first fills a list of cells, the second draws them with their names. Atlas pages
 * are decoded once and shared by the cells cut from them.
 */
using Engine;
using SkiaSharp;

namespace Baker.Art;

/// <summary>One picture of everything in a bundle's atlases, each sprite with its name: for people who look for art.</summary>
public static class ContactSheet
{
    private const int Width = 1800;
    private const int Gap = 12;
    private const int NameHeight = 14;
    private const int LargestSprite = 420;

    /// <param name="font">A font file for the names.</param>
    public static byte[] Draw(Bundle bundle, Func<string, bool> wanted, string font)
    {
        var pages = new Dictionary<string, SKImage>();
        var cells = new List<(SKRect Place, AtlasSprite Sprite, SKImage Page)>();
        // The next free spot and the height of the tallest sprite so far in the current row.
        var (x, y, row) = (Gap, Gap, 0);
        foreach (var atlas in bundle.AtlasNames.Select(bundle.ReadAtlas))
        {
            foreach (var sprite in atlas.Sprites.Where(sprite => wanted(sprite.Name)))
            {
                var page = atlas.Pages[sprite.Page].Entry;
                if (!pages.TryGetValue(page, out var image))
                    pages[page] = image = SKImage.FromEncodedData(bundle.ReadBytes(page));
                // Shrinks but never enlarges: 840 by 420 becomes 420 by 210, while 40 by 40 stays
                // as it is.
                var zoom = Math.Min(1, LargestSprite / (float)Math.Max(sprite.Width, sprite.Height));
                var (width, height) = ((int)(sprite.Width * zoom), (int)(sprite.Height * zoom));
                // Reckons 6 pixels for each letter of the 10 point font, so that a long name under
                // a small sprite does not run into the next: 30 letters reserve 180.
                var cell = Math.Max(width, sprite.Name.Length * 6);
                if (x + cell > Width)
                    (x, y, row) = (Gap, y + row + Gap + NameHeight, 0);
                cells.Add((SKRect.Create(x, y, width, height), sprite, image));
                (x, row) = (x + cell + Gap, Math.Max(row, height));
            }
        }

        // With no sprite wanted this still gives a valid strip, 12 + 0 + 12 + 14 = 38 high.
        using var surface = SKSurface.Create(new SKImageInfo(Width, y + row + Gap + NameHeight));
        var canvas = surface.Canvas;
        canvas.Clear(new SKColor(0x5c, 0x58, 0x78));
        using var typeface = SKTypeface.FromFile(font);
        using var letters = new SKFont(typeface, 10);
        using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true };
        foreach (var (place, sprite, page) in cells)
        {
            var part = SKRect.Create(sprite.X, sprite.Y, sprite.Width, sprite.Height);
            canvas.DrawImage(page, part, place, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), paint);
            // The y is the baseline; 2 pixels of the name's strip are left for letters that reach
            // below it.
            canvas.DrawText(sprite.Name, place.Left, place.Bottom + NameHeight - 2, SKTextAlign.Left, letters, paint);
        }
        using var sheet = surface.Snapshot();
        return sheet.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }
}
