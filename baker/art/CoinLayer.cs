/*
 * Draws one frame of a turning coin as flat shapes, without any 3D. Draw turns the angle into a
 * squeeze of the face and a thickness of the edge, paints the edge first, then shifts and squeezes
 * the canvas so that DrawFace can work on a plain circle. The face carries a disc, a ring and a
 * star, with moving bands of light on top. Frames half a turn apart look the same, so 180 degrees
 * make a full loop.
 */
using SkiaSharp;

namespace Baker.Art;

/// <summary>A coin that turns about its upright axis: one frame of the turn.</summary>
internal sealed class CoinLayer : Layer
{
    private const string Star =
        "M50 18 L59.5 38.5 L82 41 L65.4 56.2 L70 78.3 L50 67.2 L30 78.3 L34.6 56.2 L18 41 L40.5 38.5 Z";

    /// <summary>Degrees; 0 shows the face.</summary>
    public float Angle { get; init; }

    public Material Metal { get; init; } = "gold";

    protected override void Draw(SKCanvas canvas, SKRect box, Easel easel)
    {
        var (sin, cos) = MathF.SinCos(Angle * MathF.PI / 180);
        var radius = Math.Min(box.Width, box.Height) / 2 * 0.94f;
        // How much of the thickness shows: nothing at 0 degrees, a fifth of the radius at 90. The
        // sign tells which way the coin has turned.
        var edge = radius * 0.2f * sin;
        // A coin seen edge-on would scale the face to nothing, and such a matrix cannot be
        // inverted; a sliver of 2% remains instead.
        var width = Math.Max(MathF.Abs(cos), 0.02f);
        canvas.Translate(box.MidX, box.MidY);

        DrawEdge(canvas, radius, width, edge);

        // Puts the face on the near end of the edge. Beyond 90 degrees the cosine turns negative
        // and the face moves to the other end.
        canvas.Translate(edge / 2 * MathF.Sign(cos), 0);
        canvas.Scale(width, 1);
        // The doubled angle gives the light the same half-turn period as the shape: 1 at 25
        // degrees, 0 at 115, 1 again at 205.
        DrawFace(canvas, easel, radius, light: 0.5f + 0.5f * MathF.Cos((Angle - 25) * 2 * MathF.PI / 180));
    }

    private static void DrawEdge(SKCanvas canvas, float radius, float width, float edge)
    {
        using var shader = Colours.Parse("#c46a08", "#ffd45a", "#a84e06", "#7a3604").Over(new(0, -radius, 0, radius));
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        // The thickness is two ovals, one for each side of the coin, with a rectangle filling the
        // gap between them.
        var half = MathF.Abs(edge) / 2;
        canvas.DrawOval(-half, 0, radius * width, radius, paint);
        canvas.DrawOval(half, 0, radius * width, radius, paint);
        canvas.DrawRect(new SKRect(-half, -radius, half, radius), paint);
    }

    private void DrawFace(SKCanvas canvas, Easel easel, float radius, float light)
    {
        Layer[] parts =
        [
            new BoxLayer
            {
                Contour = Contour.Oval,
                Inset = radius * 0.1f,
                Material = Metal,
                Light = 0.44f,
                Bevel = 1,
            },
            new RingLayer
            {
                Contour = Contour.Oval,
                Width = radius * 0.22f,
                Material = Metal,
                Light = 0.62f,
            },
            new ShapeLayer
            {
                Path = Star,
                Inset = radius * 0.08f,
                Material = Metal,
                Light = 0.66f,
                Bevel = radius * 0.3f,
                Chisel = true,
                Shadow = radius * 0.05f,
            },
        ];
        foreach (var part in parts)
            part.Paint(canvas, new(-radius, -radius, radius, radius), easel);

        // a band of light wanders over the face while the coin turns
        canvas.Save();
        using var rim = new SKPathBuilder();
        rim.AddCircle(0, 0, radius);
        using var face = rim.Detach();
        canvas.ClipPath(face, antialias: true);
        canvas.RotateDegrees(28);
        using var shine = new SKPaint
        {
            IsAntialias = true,
            Color = SKColors.White.WithAlpha(0.16f),
            BlendMode = SKBlendMode.Plus,
        };
        // At light 1 the broad band covers 0.5 to 0.92 of the radius and the narrow one starts at
        // 1.1, outside the clip; at light 0 the narrow one shows near the left edge and the broad
        // one is out of sight.
        canvas.DrawRect(SKRect.Create((light - 0.75f) * radius * 2, -radius, radius * 0.42f, radius * 2), shine);
        canvas.DrawRect(SKRect.Create((light - 0.45f) * radius * 2, -radius, radius * 0.12f, radius * 2), shine);
        canvas.Restore();
    }
}
