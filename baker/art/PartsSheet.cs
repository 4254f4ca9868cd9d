/*
 * Draws a contact sheet as a PNG, one cell for each numbered part of an icon. Draw renders the
 * icon once whole and once more per part with that part left out, through the same Icons so that
 * drawings are reused. Compare then turns each pair into a cell where the pixels that differ stand
 * out.
 */
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Baker.Art;

/// <summary>One picture of an icon's parts with their numbers, each marked in the whole: for people who leave some out.</summary>
public static class PartsSheet
{
    private const int Side = 150;
    private const int Columns = 12;

    private static readonly SKColor Mark = new(0xff, 0x00, 0x90);

    public static byte[] Draw(Pantry pantry, string icon)
    {
        var icons = new Icons(pantry);
        // Counted on the bare name, since words after the space could cut parts away and the
        // numbers would no longer cover the full icon.
        var count = Costume.CountParts(icons.Find(icon.Split(' ')[0]).Body);
        // Rows are rounded up: 25 parts give (25 + 11) / 12 = 3 rows.
        using var surface = SKSurface.Create(new SKImageInfo(Columns * Side, (count + Columns - 1) / Columns * Side));
        surface.Canvas.Clear(SKColors.White);
        using var typeface = SKTypeface.FromFile(pantry.Find(Lettering.Black));
        using var letters = new SKFont(typeface, 22);
        using var ink = new SKPaint { IsAntialias = true };
        using var whole = Pixels(icons.Draw(icon, Side));
        for (var part = 0; part < count; part++)
        {
            var (x, y) = (part % Columns * Side, part / Columns * Side);
            using var rest = Pixels(icons.Draw($"{icon} -{part}", Side));
            using var marked = Compare(whole, rest);
            surface.Canvas.DrawBitmap(marked, x, y, SKSamplingOptions.Default);
            surface.Canvas.DrawText($"{part}", x + 4, y + 22, SKTextAlign.Left, letters, ink);
        }
        using var sheet = surface.Snapshot();
        return sheet.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }

    /// <summary>
    /// Copies the picture, which Icons keeps for later calls; the caller disposes of the copy only.
    /// </summary>
    private static SKBitmap Pixels(SKImage picture)
    {
        var pixels = Drawing.Blank(Side, Side);
        picture.ReadPixels(pixels.Info, pixels.GetPixels(), pixels.RowBytes, 0, 0);
        return pixels;
    }

    /// <summary>The whole picture, faint, with all that is gone from the other one marked.</summary>
    private static SKBitmap Compare(SKBitmap whole, SKBitmap rest)
    {
        var marked = Drawing.Blank(Side, Side);
        using (var canvas = new SKCanvas(marked))
        using (var faint = new SKPaint { Color = SKColors.White.WithAlpha(0.35f) })
            canvas.DrawBitmap(whole, 0, 0, SKSamplingOptions.Default, faint);
        var before = whole.GetPixelSpan();
        var after = rest.GetPixelSpan();
        // One uint is one pixel of four bytes, so pixel i matches bytes 4 * i to 4 * i + 3 of the
        // others; all three bitmaps must share size and format.
        var pixels = MemoryMarshal.Cast<byte, uint>(marked.GetPixelSpan());
        for (var i = 0; i < pixels.Length; i++)
        {
            var change = 0;
            for (var channel = 4 * i; channel < 4 * i + 4; channel++)
                change = Math.Max(change, Math.Abs(before[channel] - after[channel]));
            // The largest difference in one channel decides: 12 still passes as noise, 13 is
            // marked.
            if (change > 12)
                pixels[i] = Ramp.ToPixel(Ramp.ToVector(Mark));
        }
        return marked;
    }
}
