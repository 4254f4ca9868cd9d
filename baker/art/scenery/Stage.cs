using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Baker.Art;

/// <summary>A scenery while it is being painted: its colours, its light, and the ways to put things into it.</summary>
internal sealed class Stage(SceneryLayer scenery, SKCanvas canvas, SKRect area, Easel easel)
{
    /// <summary>Where things stand: just above a game's panel.</summary>
    public const float Ground = 258;

    // always the same dice: a bundle that is baked again must not change
    private readonly Random dice = new(scenery.Seed + 7);

    public SceneryLayer Scenery => scenery;

    public SKRect Area => area;

    public Ramp Sky { get; } = new(scenery.Sky.Tones);

    public Vector3 Light { get; } = Ramp.ToVector(scenery.Glow.Middle);

    public Vector3 Near { get; } = Ramp.ToVector(scenery.Near.Middle);

    public Vector2 Sun { get; } = new(scenery.Sun);

    public float Roll(float from, float to) => float.Lerp(from, to, dice.NextSingle());

    /// <summary>Places across the whole width, this far apart, mirrored about the middle.</summary>
    public IEnumerable<float> Across(float step, float first = 0)
    {
        for (var x = first % step; x < area.Right + step; x += step)
        {
            yield return x;
            if (x > 0)
                yield return -x;
        }
    }

    public void Add(params IEnumerable<Layer> layers)
    {
        foreach (var layer in layers)
            layer.Paint(canvas, area, easel);
    }

    /// <summary>Gives each pixel the colour and opacity that a function names for its place.</summary>
    /// <param name="step">Pixels from one question to the next: what is soft needs few.</param>
    public void Shade(Func<float, float, Vector4> colour, SKBlendMode mode = SKBlendMode.SrcOver, int step = 1)
    {
        using var pixels = Blank(step);
        Fill(pixels, (x, y, _) => colour(x, y));
        Lay(pixels, mode);
    }

    /// <summary>Shades what is drawn flat. The colour is also told how much of the light grazes an edge there.</summary>
    public void Shade(Action<SKCanvas, Easel> shape, Func<float, float, float, Vector3> colour)
    {
        using var pixels = Blank();
        var scale = pixels.Width / area.Width;
        using (var flat = new SKCanvas(pixels))
        {
            flat.Scale(scale);
            flat.Translate(-area.Left, -area.Top);
            shape(flat, easel);
        }
        // a copy: the colours are laid into the same pixels
        var (cover, width, height) = (pixels.Bytes, pixels.Width, pixels.Height);
        float Cover(int x, int y) =>
            cover[4 * (Math.Clamp(y, 0, height - 1) * width + Math.Clamp(x, 0, width - 1)) + 3] / 255f;
        Fill(
            pixels,
            (x, y, pixel) =>
            {
                var own = Cover(pixel.X, pixel.Y);
                if (own == 0)
                    return default;
                var toLight = new Vector2(Math.Clamp((Sun.X - x) / 400, -0.8f, 0.8f), -0.8f) * scale;
                var grazed = 0f;
                foreach (var reach in (ReadOnlySpan<float>)[1.5f, 2.6f, 4, 6.5f])
                    grazed += (1 - Cover(pixel.X + (int)(toLight.X * reach), pixel.Y + (int)(toLight.Y * reach))) / 4;
                return new(colour(x, y, grazed), own);
            }
        );
        Lay(pixels, SKBlendMode.SrcOver);
    }

    /// <summary>A spot of light.</summary>
    public void Shine(float x, float y, float radius, Vector3 colour, float strength)
    {
        SKColor[] fading =
        [
            .. new[] { 1, 0.4f, 0.15f, 0.04f, 0 }.Select(part => Ramp.ToColour(colour, part * strength)),
        ];
        using var shader = SKShader.CreateRadialGradient(new(x, y), radius, fading, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, BlendMode = SKBlendMode.Plus };
        canvas.DrawCircle(x, y, radius, paint);
    }

    /// <summary>Draws things a little blurred and in the colour of the light, as all that is not on the board must be.</summary>
    /// <param name="dark">How far they are taken towards the colour of the shadows.</param>
    public void Recede(float dark, float blur, params Layer[] layers)
    {
        var tint = Vector3.Lerp(Vector3.One, Light, 0.3f) * (1 - dark);
        using var colour = SKColorFilter.CreateLighting(Ramp.ToColour(tint), Ramp.ToColour(Near * dark));
        using var soft = blur > 0 ? SKImageFilter.CreateBlur(blur, blur) : null;
        using var paint = new SKPaint { ColorFilter = colour, ImageFilter = soft };
        canvas.SaveLayer(paint);
        Add(layers);
        canvas.Restore();
    }

    /// <summary>What lies over everything: shafts from the light, motes in them, and dark corners.</summary>
    public void DrawAir()
    {
        var shafts = scenery.Moon > 0 || scenery.Stars > 0 || scenery.Kind > SceneryKind.Pillars ? 0.06f : 0.24f;
        Shade(
            (x, y) =>
            {
                var way = new Vector2(x, y) - Sun;
                var beam = Noise.Step(0.45f, 0.9f, Noise.At(MathF.Atan2(way.X, way.Y) * 11 + 50, 3));
                return new(Light, shafts * beam * MathF.Exp(-way.Length() / 600) * Noise.Step(0, 90, way.Length()));
            },
            SKBlendMode.Screen,
            step: 3
        );
        for (var i = 0; i < area.Width / 26; i++)
            Shine(Roll(area.Left, area.Right), Roll(area.Top, Ground), Roll(3, 11), Light, Roll(0.2f, 0.8f));
        Shade(
            (x, y) => new(Near * 0.4f, 0.55f * Noise.Step(0.6f, 1.6f, new Vector2(x / 700, y / 430).Length())),
            step: 6
        );
    }

    private SKBitmap Blank(int step = 1)
    {
        var scale = canvas.TotalMatrix.MapRadius(1) / step;
        return Drawing.Blank(
            Math.Max(1, (int)MathF.Round(area.Width * scale)),
            Math.Max(1, (int)MathF.Round(area.Height * scale))
        );
    }

    private void Fill(SKBitmap pixels, Func<float, float, SKPointI, Vector4> colour)
    {
        var (width, step) = (pixels.Width, area.Width / pixels.Width);
        Parallel.For(
            0,
            pixels.Height,
            y =>
            {
                var row = MemoryMarshal.Cast<byte, uint>(pixels.GetPixelSpan()).Slice(y * width, width);
                for (var x = 0; x < width; x++)
                {
                    var tone = colour(area.Left + x * step, area.Top + y * step, new(x, y));
                    row[x] = Ramp.ToPixel(tone.AsVector3(), Math.Clamp(tone.W, 0, 1));
                }
            }
        );
    }

    private void Lay(SKBitmap pixels, SKBlendMode mode)
    {
        using var paint = new SKPaint { BlendMode = mode };
        canvas.DrawBitmap(pixels, area, new SKSamplingOptions(SKFilterMode.Linear), paint);
    }
}
