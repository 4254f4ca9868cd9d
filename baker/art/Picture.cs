/*
 * Turns a sprite's recipe into a bitmap for one look. Draw paints the layers at full size through
 * the colour filter that Shade picks, has FindShown measure what can be seen, and copies that part
 * into a smaller bitmap. What was cut from each side goes along as Trimmed, so pixels and edges
 * together still give the full size. Whoever gets a Picture owns its Pixels and disposes them.
 */
using System.Runtime.InteropServices;
using Engine;
using SkiaSharp;

namespace Baker.Art;

/// <summary>A sprite that has been drawn and waits for its place on a page.</summary>
/// <param name="Pixels">Only the part that shows: the rest is <paramref name="Trimmed"/>.</param>
internal sealed record Picture(string Name, SpriteRecipe Recipe, SKBitmap Pixels, SpriteEdges Trimmed)
{
    /// <summary>What is fainter than this can't be seen.</summary>
    private const byte Faintest = 2;

    /// <summary>Clear pixels that stay round a picture: without them its edge would be jagged as soon as it turns.</summary>
    private const int Rim = 2;

    /// <summary>
    /// The look is an index into the recipe's States, so it needs an entry there: the usual single
    /// ending serves Normal only.
    /// </summary>
    public static Picture Draw(SpriteRecipe recipe, Look look, Easel easel)
    {
        using var full = Drawing.Blank(
            (int)MathF.Round(recipe.Size[0] * recipe.Scale),
            (int)MathF.Round(recipe.Size[1] * recipe.Scale)
        );
        using (var canvas = new SKCanvas(full))
        {
            using var shade = Shade(look);
            using var paint = new SKPaint { ColorFilter = shade };
            canvas.Scale(recipe.Scale);
            // The layers are gathered first and the filter is applied once, at Restore; filtering
            // them one by one would change how they blend where they overlap.
            canvas.SaveLayer(paint);
            var area = SKRect.Create(recipe.Size[0], recipe.Size[1]).Shrink(recipe.Pad);
            foreach (var layer in recipe.Layers)
                layer.Paint(canvas, area, easel);
            canvas.Restore();
        }
        // Slice lengths count from the outer edges, so a sliced picture must not lose any.
        var shown = recipe.Slice.Length > 0 ? full.Info.Rect : FindShown(full);
        var pixels = Drawing.Blank(shown.Width, shown.Height);
        using (var canvas = new SKCanvas(pixels))
            canvas.DrawBitmap(full, -shown.Left, -shown.Top, SKSamplingOptions.Default);
        return new Picture(
            recipe.Name + recipe.States[(int)look],
            recipe,
            pixels,
            new SpriteEdges(shown.Left, shown.Top, full.Width - shown.Right, full.Height - shown.Bottom)
        );
    }

    private static SKColorFilter? Shade(Look look) =>
        look switch
        {
            Look.Hover => Mix(colour: 1, light: 1.1f, lift: 0.035f),
            Look.Pressed => Mix(colour: 1, light: 0.78f, lift: 0),
            Look.Off => Mix(colour: 0.12f, light: 0.72f, lift: 0.02f),
            _ => null,
        };

    /// <summary>
    /// Each row's weights add up to light, so greys only get brighter or darker, while colour sets
    /// how much of the hue survives. For Off, white becomes 0.72 + 0.02 = 0.74. The last row leaves
    /// alpha alone.
    /// </summary>
    private static SKColorFilter Mix(float colour, float light, float lift)
    {
        // weights of the three colours in what the eye takes for brightness
        var (r, g, b) = (0.299f * (1 - colour) * light, 0.587f * (1 - colour) * light, 0.114f * (1 - colour) * light);
        var own = colour * light;
        // csharpier-ignore
        return SKColorFilter.CreateColorMatrix([
            own + r, g, b, 0, lift,
            r, own + g, b, 0, lift,
            r, g, own + b, 0, lift,
            0, 0, 0, 1, 0,
        ]);
    }

    private static SKRectI FindShown(SKBitmap bitmap)
    {
        // Needs four bytes a pixel, alpha in the highest, and rows without padding.
        var pixels = MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan());
        var shown = SKRectI.Empty;
        for (var y = 0; y < bitmap.Height; y++)
        {
            var row = pixels.Slice(y * bitmap.Width, bitmap.Width);
            var first = 0;
            while (first < row.Length && row[first] >> 24 <= Faintest)
                first++;
            if (first == row.Length)
                continue;
            // Needs no check of its range: the row has a visible pixel at first, where the loop
            // stops at the latest.
            var last = row.Length - 1;
            while (row[last] >> 24 <= Faintest)
                last--;
            var line = new SKRectI(first, y, last + 1, y + 1);
            shown = shown.IsEmpty ? line : SKRectI.Union(shown, line);
        }
        // A wholly clear picture still gets one pixel, as a bitmap can't be empty.
        if (shown.IsEmpty)
            return new SKRectI(0, 0, 1, 1);
        // The rim may reach past the bitmap, so it is cut back to it.
        shown.Inflate(Rim, Rim);
        return SKRectI.Intersect(shown, bitmap.Info.Rect);
    }
}
