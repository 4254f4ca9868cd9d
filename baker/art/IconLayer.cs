using SkiaSharp;

namespace Baker.Art;

/// <summary>An icon of the packages, fitted into the box.</summary>
internal sealed class IconLayer : Layer
{
    // csharpier-ignore
    private static readonly SKImageFilter Deepen = SKImageFilter.CreateColorFilter(SKColorFilter.CreateColorMatrix([
        1.24f, -0.09f, -0.03f, 0, -0.06f,
        -0.05f, 1.2f, -0.03f, 0, -0.06f,
        -0.05f, -0.09f, 1.26f, 0, -0.06f,
        0, 0, 0, 1, 0,
    ]));

    public IconLayer() => Shadow = 3;

    public required string Icon { get; init; }

    /// <summary>Colours of a silhouette; a shaded icon keeps its own.</summary>
    public Colours Tint { get; init; } = "white";

    public bool Mirrored { get; init; }

    /// <summary>Deeper colours and shadows: beside metal and gems a picture looks pale without them.</summary>
    public bool Vivid { get; init; }

    /// <summary>Takes this frame of the icon's act, if it has one. That fetches a large package: games only.</summary>
    public int? Frame { get; init; }

    /// <summary>What can be seen of it fills the box, whatever margins it is drawn with; thin lines grow wider.</summary>
    public bool Fitted { get; init; }

    protected override bool IsShaded => !Icons.IsSilhouette(Icon);

    protected override void Draw(SKCanvas canvas, SKRect box, Easel easel)
    {
        var side = Math.Min(box.Width, box.Height);
        var area = SKRect.Create(box.MidX - side / 2, box.MidY - side / 2, side, side);
        if (Fitted)
            area = easel.Measure(Icon, Frame).Fill(area);
        var image = easel.Draw(Icon, (int)MathF.Ceiling(canvas.TotalMatrix.MapRadius(area.Width)), Frame, Fitted);
        if (Figures.IsCut(Icon))
            canvas.ClipRoundRect(Drawing.Rounded(area, area.Width * 0.12f), antialias: true);
        if (Mirrored)
            canvas.Scale(-1, 1, area.MidX, area.MidY);

        if (!Icons.IsSilhouette(Icon))
        {
            Stamp(canvas, image, area, Vivid && !Figures.IsOne(Icon) ? Deepen : null);
            return;
        }
        canvas.SaveLayer(area, null);
        Stamp(canvas, image, area, null);
        using var shader = Tint.Over(area);
        using var tint = new SKPaint { Shader = shader, BlendMode = SKBlendMode.SrcIn };
        canvas.DrawRect(area, tint);
        canvas.Restore();
    }

    private static void Stamp(SKCanvas canvas, SKImage image, SKRect area, SKImageFilter? filter)
    {
        using var paint = new SKPaint { IsAntialias = true, ImageFilter = filter };
        canvas.DrawImage(image, area, new SKSamplingOptions(SKCubicResampler.CatmullRom), paint);
    }
}
