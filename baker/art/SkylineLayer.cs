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
        using var paint = new SKPaint { Color = colour };
        var floor = box.Bottom - box.Height * ground;
        canvas.DrawRect(new SKRect(box.Left, floor, box.Right, box.Bottom), paint);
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
}
