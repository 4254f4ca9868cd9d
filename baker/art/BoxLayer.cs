/*
 * Paints a surface in up to four coats, later ones over earlier: gradient fill, darkened inner
 * edge, gloss, line. Draw builds the outline once through Contour.Round and lends it to DrawSunk
 * as a clip, while DrawLine builds a smaller one of its own. DrawShape fills the same outline in
 * plain opaque black, whatever the colours, so its contour and radius must stay in step with Draw.
 */
using SkiaSharp;

namespace Baker.Art;

/// <summary>A rounded surface: panels, plates, bars, fields.</summary>
internal sealed class BoxLayer : Layer
{
    public Colours? Fill { get; init; }

    /// <summary>
    /// Rounded if left out, as that is the enum's zero value.
    /// </summary>
    public Contour Contour { get; init; }

    /// <summary>The fill runs from the middle outwards.</summary>
    public bool Radial { get; init; }

    public float Radius { get; init; } = 16;

    /// <summary>The colours of the line round it.</summary>
    public Colours? Line { get; init; }

    public float LineWidth { get; init; } = 2;

    public float Gloss { get; init; }

    /// <summary>Darkens the edges, as of something sunk into the page.</summary>
    public float Sunk { get; init; }

    protected override void Draw(SKCanvas canvas, SKRect box, Easel easel)
    {
        using var shape = Contour.Round(box, Radius);
        if (Fill != null)
        {
            using var shader = Radial ? Fill.Around(box) : Fill.Over(box);
            using var paint = new SKPaint { IsAntialias = true, Shader = shader };
            canvas.DrawPath(shape, paint);
        }
        if (Sunk > 0)
            DrawSunk(canvas, box, shape);
        if (Gloss > 0)
            Drawing.Gloss(canvas, box.Shrink(LineWidth + 1), Radius - LineWidth - 1, Gloss);
        if (Line != null)
            DrawLine(canvas, box);
    }

    protected override void DrawShape(SKCanvas canvas, SKRect box, Easel easel)
    {
        using var shape = Contour.Round(box, Radius);
        using var paint = new SKPaint { IsAntialias = true };
        canvas.DrawPath(shape, paint);
    }

    private void DrawSunk(SKCanvas canvas, SKRect box, SKPath shape)
    {
        // The clip keeps the blurred shade inside the surface; it has to be lifted again before
        // Draw goes on to the gloss and the line.
        canvas.Save();
        canvas.ClipPath(shape, antialias: true);
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, Sunk * 0.6f);
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Color = SKColors.Black.WithAlpha(0.7f),
            MaskFilter = blur,
        };
        var hole = box;
        hole.Offset(0, Sunk * 0.5f);
        using var outside = Contour.Round(hole, Radius);
        // Everything except the lowered outline is painted, so shade creeps in over the edge, most
        // of all at the top. Sunk = 10 lowers it by 5 and blurs with a sigma of 6.
        outside.FillType = SKPathFillType.InverseWinding;
        canvas.DrawPath(outside, paint);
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
        // A stroke spreads half its width to either side of its path. At width 2 and radius 16 the
        // path has radius 15, and the stroke's outer edge meets the fill's.
        using var shape = Contour.Round(box.Shrink(LineWidth / 2), Radius - LineWidth / 2);
        canvas.DrawPath(shape, paint);
    }
}
