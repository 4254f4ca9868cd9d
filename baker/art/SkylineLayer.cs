using SkiaSharp;

namespace Baker.Art;

/// <summary>A strip of silhouettes on the ground: a pale far row and a dark near one. Its ends meet when it is repeated.</summary>
internal sealed class SkylineLayer : Layer
{
    /// <summary>Silhouette icons, in turn.</summary>
    public required string[] Icons { get; init; }

    public required Colours Fill { get; init; }

    protected override void Draw(SKCanvas canvas, SKRect box, Easel easel)
    {
        canvas.ClipRect(box);
        DrawRow(canvas, box, easel, count: 7, height: 0.62f, ground: 0.2f, alpha: 0.42f, new Random(3));
        DrawRow(canvas, box, easel, count: 4, height: 0.88f, ground: 0.1f, alpha: 1, new Random(5));
    }

    private void DrawRow(
        SKCanvas canvas,
        SKRect box,
        Easel easel,
        int count,
        float height,
        float ground,
        float alpha,
        Random dice
    )
    {
        var colour = Fill.Middle;
        using var faded = new SKPaint { Color = SKColors.White.WithAlpha(alpha) };
        canvas.SaveLayer(faded);
        var floor = box.Bottom - box.Height * ground;
        DrawHills(canvas, box, floor, count, colour);
        for (var i = 0; i < count; i++)
        {
            var size = box.Height * height * (0.72f + 0.28f * dice.NextSingle());
            var middle = (i + 0.5f + 0.3f * (dice.NextSingle() - 0.5f)) * box.Width / count;
            // sunk a little: an icon leaves some room below its picture
            var lift = floor + size * 0.08f - size / 2 - box.MidY;
            // what sticks out at one end comes in at the other
            foreach (var repeat in (float[])[-box.Width, 0, box.Width])
            {
                if (middle + repeat < -size / 2 || middle + repeat > box.Width + size / 2)
                    continue;
                new IconLayer
                {
                    Icon = "g:" + Icons[i % Icons.Length],
                    Tint = Fill,
                    Shadow = 0,
                    Mirrored = i % 2 == 1,
                    At = [middle + repeat - box.Width / 2, lift],
                    Size = [size, size],
                }.Paint(canvas, box, easel);
            }
        }
        canvas.Restore();
    }

    /// <summary>Rolling ground: whole waves, so that the strip's ends meet.</summary>
    private static void DrawHills(SKCanvas canvas, SKRect box, float floor, int waves, SKColor colour)
    {
        const int steps = 96;
        using var hills = new SKPathBuilder();
        hills.MoveTo(box.Left, box.Bottom);
        for (var i = 0; i <= steps; i++)
        {
            var angle = MathF.Tau * i / steps;
            var rise = MathF.Sin(angle * (waves / 2)) + 0.6f * MathF.Cos(angle * waves);
            hills.LineTo(box.Left + box.Width * i / steps, floor - rise * box.Height * 0.025f);
        }
        hills.LineTo(box.Right, box.Bottom);
        hills.Close();
        using var path = hills.Detach();
        using var paint = new SKPaint { IsAntialias = true, Color = colour };
        canvas.DrawPath(path, paint);
    }
}
