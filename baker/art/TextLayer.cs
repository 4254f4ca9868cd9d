using SkiaSharp;

namespace Baker.Art;

/// <summary>Display letters in the middle of the box, smaller than asked for where they would not fit.</summary>
internal sealed class TextLayer : Layer
{
    public required string Text { get; init; }

    public float Height { get; init; } = 32;

    public Colours Fill { get; init; } = "gold";

    public Colours Outline { get; init; } = "#5a1206";

    /// <summary>Of the letters' height.</summary>
    public float OutlineWidth { get; init; } = 0.16f;

    protected override void Draw(SKCanvas canvas, SKRect box, Easel easel)
    {
        // traced large and scaled: the shapes stay smooth at any size
        using var letters = easel.Lettering.Trace(Text, 100);
        var bounds = letters.TightBounds;
        var rim = 100 * OutlineWidth;
        var scale = Math.Min(Height / 100, box.Width / (bounds.Width + rim));
        canvas.Translate(box.MidX, box.MidY);
        canvas.Scale(scale);
        // the middle of a capital or of a Chinese letter, so that words of one row stand level
        canvas.Translate(-bounds.MidX, 37);

        using var line = new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.StrokeAndFill,
            StrokeWidth = rim,
            StrokeJoin = SKStrokeJoin.Round,
            Color = Outline.Middle,
        };
        using var shadow = SKImageFilter.CreateDropShadow(0, 4, 3, 3, SKColors.Black.WithAlpha(0.5f));
        line.ImageFilter = shadow;
        canvas.Save();
        canvas.Translate(0, rim * 0.3f);
        canvas.DrawPath(letters, line);
        canvas.Restore();
        line.ImageFilter = null;
        canvas.DrawPath(letters, line);

        using var shader = Fill.Over(bounds);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        canvas.DrawPath(letters, paint);
    }
}
