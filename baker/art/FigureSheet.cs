using System.Text.Json.Nodes;
using SkiaSharp;

namespace Baker.Art;

/// <summary>
/// A figure of a theme by itself, for people who compose one: large with the square that paths are written for, and in the
/// course of its act. Takes a second, where the game takes half a minute.
/// </summary>
public static class FigureSheet
{
    private const int Side = 800;
    private const int Small = 200;

    /// <param name="icon">As a recipe names it: "@hero", or a cut of it.</param>
    public static byte[] Draw(Pantry pantry, JsonObject theme, string icon)
    {
        var easel = new Easel(pantry).For(theme);
        using var surface = SKSurface.Create(new SKImageInfo(Side + 2 * Small, Side));
        var canvas = surface.Canvas;
        canvas.Clear(new SKColor(0x60, 0x60, 0x80));
        canvas.DrawImage(easel.Draw(icon, Side, frame: null, sturdy: false), 0, 0, SKSamplingOptions.Default);
        if (!Figures.IsCut(icon))
            DrawGrid(canvas, easel.Figures.Find(icon[1..]), pantry.Find(Lettering.Black));
        for (var i = 0; i < 8; i++)
            canvas.DrawImage(
                easel.Draw(icon, Small, i * 2 + 1, sturdy: false),
                Side + i % 2 * Small,
                i / 2 * Small,
                SKSamplingOptions.Default
            );
        using var picture = surface.Snapshot();
        return picture.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }

    private static void DrawGrid(SKCanvas canvas, Figure figure, string font)
    {
        using var line = new SKPaint { Color = SKColors.White.WithAlpha(0.25f) };
        using var ink = new SKPaint { Color = SKColors.White, IsAntialias = true };
        using var typeface = SKTypeface.FromFile(font);
        using var letters = new SKFont(typeface, 14);
        var zoom = Side / figure.Whole.Width;
        canvas.Save();
        canvas.ClipRect(SKRect.Create(Side, Side));
        for (var place = -20; place <= 120; place += 10)
        {
            var at = figure.Place(place, place);
            var (x, y) = ((at.X - figure.Whole.Left) * zoom, (at.Y - figure.Whole.Top) * zoom);
            canvas.DrawLine(x, 0, x, Side, line);
            canvas.DrawLine(0, y, Side, y, line);
            canvas.DrawText($"{place}", x + 2, 14, SKTextAlign.Left, letters, ink);
            canvas.DrawText($"{place}", 2, y - 2, SKTextAlign.Left, letters, ink);
        }
        canvas.Restore();
    }
}
