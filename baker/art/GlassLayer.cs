using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Baker.Art;

/// <summary>Stained glass, lit from its middle. With more fields than one, they are mirrored round it: a kaleidoscope.</summary>
internal sealed class GlassLayer : Layer
{
    private static readonly Vector3 Lead = new(0.17f, 0.136f, 0.068f);

    public required Colours Glass { get; init; }

    public int Count { get; init; } = 1;

    /// <summary>The width of a piece of glass.</summary>
    public float Piece { get; init; } = 60;

    public int Seed { get; init; }

    /// <summary>How far the light reaches; half the box if left out.</summary>
    public float? Reach { get; init; }

    protected override void Draw(SKCanvas canvas, SKRect box, Easel easel)
    {
        var scale = canvas.TotalMatrix.MapRadius(1);
        var (width, height) = ((int)MathF.Ceiling(box.Width * scale), (int)MathF.Ceiling(box.Height * scale));
        var reach = Reach ?? Math.Max(box.Width, box.Height) / 2;
        using var picture = Drawing.Blank(width, height);
        Ramp[] ramps = [.. Glass.Tones.Select(Ramp.Around)];
        Parallel.For(
            0,
            height,
            y =>
            {
                var row = MemoryMarshal.Cast<byte, uint>(picture.GetPixelSpan()).Slice(y * width, width);
                for (var x = 0; x < width; x++)
                {
                    var sum = Vector3.Zero;
                    foreach (
                        var (right, down) in (ReadOnlySpan<(float, float)>)[(0, 0), (0.5f, 0), (0, 0.5f), (0.5f, 0.5f)]
                    )
                        sum += Colour(
                            new Vector2(x + right - width / 2f, y + down - height / 2f) / scale,
                            ramps,
                            reach
                        );
                    row[x] = Ramp.ToPixel(sum / 4);
                }
            }
        );
        using var image = SKImage.FromBitmap(picture);
        canvas.DrawImage(image, box, new SKSamplingOptions(SKFilterMode.Linear));
    }

    private Vector3 Colour(Vector2 point, Ramp[] ramps, float reach)
    {
        var away = point.Length();
        var place = (Count > 1 ? Fold(point) * away : point) / Piece;

        // each piece is all that lies nearest to its own middle
        var (nearest, second, way, chance) = (9f, 9f, Vector2.Zero, 0f);
        var (column, row) = ((int)MathF.Floor(place.X), (int)MathF.Floor(place.Y));
        for (var i = column - 1; i <= column + 1; i++)
        for (var j = row - 1; j <= row + 1; j++)
        {
            var toMiddle = place - new Vector2(i + Noise.Hash(i + Seed, j), j + Noise.Hash(i, j + Seed + 77));
            var distance = toMiddle.Length();
            if (distance < nearest)
                (second, nearest, way, chance) = (nearest, distance, toMiddle, Noise.Hash(i + 5, j + Seed));
            else
                second = Math.Min(second, distance);
        }
        var edge = second - nearest;
        var light = 0.34f - 0.16f * way.Y + 0.24f * (chance - 0.5f) + 0.12f * MathF.Exp(-edge * 9);
        var glass = ramps[(int)(chance * 97) % ramps.Length][light];
        return Vector3.Lerp(Lead, glass, Noise.Step(0.02f, 0.06f, edge)) * (0.16f + 1.1f * MathF.Exp(-away / reach));
    }

    /// <summary>The direction of a point, folded into one half of a field as between two mirrors.</summary>
    private Vector2 Fold(Vector2 point)
    {
        var field = MathF.Tau / Count;
        var turn = MathF.Abs((MathF.Atan2(point.X, -point.Y) / field % 1 + 1.5f) % 1 - 0.5f) * field;
        return new(MathF.Sin(turn), MathF.Cos(turn));
    }
}
