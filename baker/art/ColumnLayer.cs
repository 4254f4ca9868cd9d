using SkiaSharp;

namespace Baker.Art;

/// <summary>A fluted column between a capital and a foot.</summary>
internal sealed class ColumnLayer : Layer
{
    /// <summary>The capital is wider than the shaft by this.</summary>
    private const float Capital = 1.42f;

    public Material Stone { get; init; } = "marble";

    public Material Metal { get; init; } = "gold";

    protected override void Draw(SKCanvas canvas, SKRect box, Easel easel)
    {
        foreach (var part in Pieces.Column(0, -box.Height / 2, box.Height / 2, box.Width / Capital, Stone, Metal))
            part.Paint(canvas, box, easel);
    }
}
