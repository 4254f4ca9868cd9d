/*
 * Reads finished sprites back from the bundle's first atlas and paints them into one PNG, with a
 * row of 1280 by 720 for the game without a feature and a further one below for each feature. Draw
 * moves the origin to the middle of a row and calls DrawScene, which reads the theme for that
 * feature and stamps sprites from back to front. Decoded atlas pages are shared by all rows.
 */
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Engine;
using SkiaSharp;

namespace Baker.Art;

/// <summary>A game's sprites put together roughly as its scene does it, once for each feature: to judge a theme before there is code.</summary>
internal sealed partial class Preview(Bundle bundle, JsonNode theme)
{
    private const int Width = 1280;
    private const int Height = 720;

    private readonly AtlasIndex atlas = bundle.ReadAtlas(bundle.AtlasNames.First());
    private readonly Dictionary<int, SKImage> pages = [];

    public byte[] Draw()
    {
        // The empty name gives the first row, without a feature; two features make three rows,
        // 2160 high.
        var features = Names(theme["features"]).Prepend("").ToArray();
        using var surface = SKSurface.Create(new SKImageInfo(Width, Height * features.Length));
        foreach (var (row, feature) in features.Index())
        {
            surface.Canvas.Save();
            surface.Canvas.Translate(Width / 2, (row + 0.5f) * Height);
            // Set after the shift, so it is measured from the row's middle; it keeps wide scenery
            // out of the neighbouring rows.
            surface.Canvas.ClipRect(SKRect.Create(-Width / 2, -Height / 2, Width, Height));
            DrawScene(surface.Canvas, feature);
            surface.Canvas.Restore();
        }
        using var picture = surface.Snapshot();
        return picture.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }

    private static IEnumerable<string> Names(JsonNode? parts) => parts?.AsObject().Select(part => part.Key) ?? [];

    /// <summary>
    /// Anchored at both ends, so that a feature's variant such as symbol_3_free is not dealt as a
    /// symbol of its own.
    /// </summary>
    [GeneratedRegex(@"^symbol_\d+$")]
    private static partial Regex WholeSymbol();

    private void DrawScene(SKCanvas canvas, string feature)
    {
        var world = ThemeCook.Read(theme, theme["features"]?[feature]);
        var (board, cabinet) = (world.Board, world.Cabinet);
        var (columns, rows, width, height) = ((int)board[0], (int)board[1], board[2], board[3]);
        // A feature's own sprite goes before the common one; if neither exists, Stamp draws
        // nothing.
        void Put(string name, float x = 0, float y = 0, float zoom = 1) =>
            Stamp(canvas, Find($"{name}_{feature}") ?? Find(name), x, y, zoom);

        Put("scenery");
        Put("reels");
        var symbols = atlas.Sprites.Select(sprite => sprite.Name).Where(name => WholeSymbol().IsMatch(name)).ToArray();
        // Shuffled cell numbers, taken modulo the symbols, spread them evenly: 15 cells and 8
        // symbols show each once or twice. Without symbols the range is empty, so the modulo is
        // not reached.
        var dealt = Enumerable.Range(0, symbols.Length > 0 ? columns * rows : 0).ToArray();
        new Random(1).Shuffle(dealt);
        foreach (var (cell, symbol) in dealt.Index())
        {
            var (x, y) = (cell % columns - (columns - 1) / 2f, cell / columns - (rows - 1) / 2f);
            var open = cabinet.Open.Length > cell % columns ? cabinet.Open[cell % columns] : rows;
            if (cell / columns >= open)
                continue;
            // Centres a shorter column: with 2 of 4 rows open, -1.5 and -0.5 become -0.5 and 0.5.
            y += (rows - open) / 2f;
            Put(symbols[symbol % symbols.Length], x * width, y * height, Math.Min(width, height) / Symbol.Side);
        }
        Put("frame");
        // Zip stops at the shorter list, so characters beyond the sides are left out. The plain
        // sprite must exist, as its height is read here.
        foreach (var (name, side) in Names(theme["characters"]).Zip(Pieces.Sides))
            Put(name, side * 525, Stage.Ground - 0.42f * Find(name)!.Height / Find(name)!.Scale);
        Put("bar_top", y: -338);
        Put("bar_bottom", y: 323);
        Put("title", y: -rows * height / 2 - 34);
        Put("field", -300, 316);
        Put("round", -400, 316);
        Put("button", 400, 316);
        Put("ribbon", 0, 316);
    }

    private AtlasSprite? Find(string name) => atlas.Sprites.FirstOrDefault(sprite => sprite.Name == name);

    private void Stamp(SKCanvas canvas, AtlasSprite? sprite, float x, float y, float zoom)
    {
        if (sprite == null)
            return;
        // Decoded on first use and kept, since many stamps share a page.
        if (!pages.TryGetValue(sprite.Page, out var page))
            pages[sprite.Page] = page = SKImage
                .FromEncodedData(bundle.ReadBytes(atlas.Pages[sprite.Page].Entry))
                .ToRasterImage();
        // Trimmed margins count towards the middle: with 10 cut off left, 30 right and 100 left
        // over, the picture starts at -60, not -50.
        var (trimmed, unit) = (sprite.Trimmed, zoom / sprite.Scale);
        canvas.DrawImage(
            page,
            SKRect.Create(sprite.X, sprite.Y, sprite.Width, sprite.Height),
            SKRect.Create(
                x + unit * (trimmed.Left - trimmed.Right - sprite.Width) / 2,
                y + unit * (trimmed.Top - trimmed.Bottom - sprite.Height) / 2,
                unit * sprite.Width,
                unit * sprite.Height
            ),
            new SKSamplingOptions(SKFilterMode.Linear)
        );
    }
}
