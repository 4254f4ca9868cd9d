using SkiaSharp;

namespace Baker.Art;

/// <summary>A rounded surface: panels, plates, bars, fields.</summary>
internal sealed class BoxLayer : Layer
{
    public Colours? Fill { get; init; }

    public float Radius { get; init; } = 16;

    /// <summary>The colours of the line round it.</summary>
    public Colours? Line { get; init; }

    public float LineWidth { get; init; } = 2;

    public float Shadow { get; init; }

    public float Gloss { get; init; }

    /// <summary>Darkens the edges, as of something sunk into the page.</summary>
    public float Sunk { get; init; }

    protected override void Draw(SKCanvas canvas, SKRect box, Easel easel)
    {
        if (Shadow > 0)
            Drawing.Shadow(canvas, box, Radius, Shadow);
        using var shape = Drawing.Rounded(box, Radius);
        if (Fill != null)
        {
            using var shader = Fill.Over(box);
            using var paint = new SKPaint { IsAntialias = true, Shader = shader };
            canvas.DrawRoundRect(shape, paint);
        }
        if (Sunk > 0)
            DrawSunk(canvas, box, shape);
        if (Gloss > 0)
            Drawing.Gloss(canvas, box.Shrink(LineWidth + 1), Radius - LineWidth - 1, Gloss);
        if (Line != null)
            DrawLine(canvas, box);
    }

    private void DrawSunk(SKCanvas canvas, SKRect box, SKRoundRect shape)
    {
        canvas.Save();
        canvas.ClipRoundRect(shape, antialias: true);
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, Sunk * 0.6f);
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Color = SKColors.Black.WithAlpha(0.7f),
            MaskFilter = blur,
        };
        var hole = box;
        hole.Offset(0, Sunk * 0.5f);
        using var outside = Drawing.Rounded(box.Shrink(-Sunk * 4), Radius + Sunk * 4);
        using var inside = Drawing.Rounded(hole, Radius);
        canvas.DrawRoundRectDifference(outside, inside, paint);
        canvas.Restore();
    }

    private void DrawLine(SKCanvas canvas, SKRect box)
    {
        using var shader = Line!.Over(box);
        using var paint = new SKPaint
        {
            IsAntialias = true,
            IsStroke = true,
            StrokeWidth = LineWidth,
            Shader = shader,
        };
        using var shape = Drawing.Rounded(box.Shrink(LineWidth / 2), Radius - LineWidth / 2);
        canvas.DrawRoundRect(shape, paint);
    }
}
