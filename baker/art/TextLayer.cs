using SkiaSharp;

namespace Baker.Art;

/// <summary>Display letters in the middle of the box, smaller than asked for where they would not fit.</summary>
internal sealed class TextLayer : Layer
{
    public TextLayer() => Shadow = 2;

    public required string Text { get; init; }

    public Face Face { get; init; }

    /// <summary>How far the middle of the text stands above its ends, of the letters' height.</summary>
    public float Arch { get; init; }

    /// <summary>How far the letters lean to the right, of their height.</summary>
    public float Slant { get; init; }

    public float Height { get; init; } = 32;

    /// <summary>For a letter that stands alone: its own middle is the box's, and its tail stays inside.</summary>
    public bool Alone { get; init; }

    public Colours Fill { get; init; } = "gold";

    public Colours Outline { get; init; } = "#5a1206";

    /// <summary>Of the letters' height.</summary>
    public float OutlineWidth { get; init; } = 0.16f;

    protected override void Draw(SKCanvas canvas, SKRect box, Easel easel)
    {
        var rim = Lettering.Size * OutlineWidth;
        using var letters = Place(canvas, box, easel, rim);
        using var line = Pen(rim);
        line.Color = Outline.Middle;
        canvas.Save();
        canvas.Translate(0, rim * 0.3f);
        canvas.DrawPath(letters, line);
        canvas.Restore();
        canvas.DrawPath(letters, line);

        using var shader = Fill.Over(letters.TightBounds);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        canvas.DrawPath(letters, paint);
    }

    protected override void DrawShape(SKCanvas canvas, SKRect box, Easel easel)
    {
        // hairlines need some body to catch the light
        var body = Face is Face.Sans or Face.Round ? 1 : 2.4f;
        using var letters = Place(canvas, box, easel, body);
        using var pen = Pen(body);
        canvas.DrawPath(letters, pen);
    }

    protected override float UsualBevel(SKRect box) => Height * 0.05f;

    private static SKPaint Pen(float width) =>
        new()
        {
            IsAntialias = true,
            Style = SKPaintStyle.StrokeAndFill,
            StrokeWidth = width,
            StrokeJoin = SKStrokeJoin.Round,
        };

    /// <summary>Traces the letters, and moves the canvas so that they fit the box with all that lies round them.</summary>
    private SKPath Place(SKCanvas canvas, SKRect box, Easel easel, float pen)
    {
        var letters = easel.Lettering.Trace(Text, Face, Arch * Lettering.Size);
        letters.Transform(SKMatrix.CreateSkew(-Slant, 0));
        var bounds = letters.TightBounds;
        var room = box.Shrink(Rims.Sum(rim => rim.Width));
        var scale = Math.Min(Height / Lettering.Size, room.Width / (bounds.Width + pen));
        canvas.Translate(box.MidX, box.MidY);
        canvas.Scale(Alone ? Math.Min(scale, room.Height / (bounds.Height + pen)) : scale);
        canvas.Translate(-bounds.MidX, Alone ? -bounds.MidY : 0);
        return letters;
    }
}
