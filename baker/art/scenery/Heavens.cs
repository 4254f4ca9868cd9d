using System.Numerics;
using SkiaSharp;

namespace Baker.Art;

/// <summary>What lies behind everything outdoors: the sky with its light, stars and clouds, or open water.</summary>
internal sealed class Heavens(Stage stage)
{
    private readonly SceneryLayer scenery = stage.Scenery;

    public void Draw()
    {
        var glare = scenery.Moon > 0 || scenery.Stars > 0 ? 0.35f : 0.8f;
        stage.Shade(
            (x, y) =>
            {
                var far = Vector2.Distance(new(x, y), stage.Sun);
                var light = glare * (MathF.Exp(-far / 130) + 0.3f * MathF.Exp(-far / 500));
                // a trace of noise hides the steps of so long a gradient
                return new(
                    SkyAt(y)
                        + (Vector3.One - SkyAt(y) * 0.8f) * stage.Light * light * 1.3f
                        + new Vector3(Noise.Hash((int)x, (int)y) / 160),
                    1
                );
            },
            step: 2
        );
        DrawStars(scenery.Kind == SceneryKind.Space ? Math.Max(scenery.Stars, 400) : scenery.Stars);
        if (scenery.Aurora != null)
            DrawAurora(Ramp.ToVector(scenery.Aurora.Middle));
        if (scenery.Moon > 0)
            stage.Shade(Moon);
        switch (scenery.Kind)
        {
            case SceneryKind.Underwater:
                stage.Shade(Ripples, SKBlendMode.Plus, step: 2);
                break;
            case SceneryKind.Space:
                stage.Shade(Nebula, SKBlendMode.Plus, step: 2);
                break;
            case not SceneryKind.Cave when scenery.Clouds > 0:
                stage.Shade(Cloud, step: 2);
                break;
        }
    }

    private Vector3 SkyAt(float y) => stage.Sky[(y + 360) / 500];

    private void DrawStars(int count)
    {
        for (var i = 0; i < count * stage.Area.Width / 1280; i++)
        {
            var (x, y) = (stage.Roll(stage.Area.Left, stage.Area.Right), stage.Roll(stage.Area.Top, 160));
            stage.Shine(x, y, 2.5f + 6 * MathF.Pow(stage.Roll(0, 1), 5), Vector3.One, stage.Roll(0.5f, 1));
        }
    }

    private void DrawAurora(Vector3 colour) =>
        stage.Shade(
            (x, y) =>
            {
                var above = -250 + 260 * Noise.Rough(x / 380 + scenery.Seed, 4, 2) - y;
                var folds = 0.35f + 0.8f * Noise.Rough(x / 16 + y / 90, 1, 2);
                var strength = Noise.Step(-16, 10, above) * MathF.Exp(-Math.Max(above, 0) / 85) * folds;
                return new(Vector3.Lerp(colour, stage.Light, Noise.Step(20, 160, above)), strength * 0.7f);
            },
            SKBlendMode.Plus,
            step: 2
        );

    private Vector4 Moon(float x, float y)
    {
        var place = (new Vector2(x, y) - stage.Sun) / scenery.Moon;
        var inside = Noise.Step(0, 1.5f, (1 - place.Length()) * scenery.Moon);
        if (inside == 0)
            return default;
        var seas = Noise.Step(0.45f, 0.7f, Noise.Rough(place.X * 2 + 9, place.Y * 2 + 3));
        return new(
            Vector3.Lerp(stage.Light, Vector3.One, 0.6f) * (1.05f - 0.17f * seas - 0.12f * place.LengthSquared()),
            inside
        );
    }

    private Vector4 Cloud(float x, float y)
    {
        if (y > 200)
            return default;
        var thick = Noise.Rough(x / 300 + scenery.Seed, y / 85, 5);
        var cover = Noise.Step(0, 0.2f, thick - 0.72f + 0.48f * scenery.Clouds);
        if (cover == 0)
            return default;
        var lit = thick - Noise.Rough(x / 300 + scenery.Seed, (y + 9) / 85, 5);
        var near = MathF.Exp(-Vector2.Distance(new(x, y), stage.Sun) / 220);
        return new(
            SkyAt(y) * 0.72f + stage.Light * Math.Max(0, lit * 3.4f + 0.05f + 0.3f * SkyAt(y).Y + near * 0.4f),
            cover * 0.8f
        );
    }

    private Vector4 Ripples(float x, float y)
    {
        var net = 1 - MathF.Abs(2 * Noise.Rough(x / 70 + Noise.At(x / 50, y / 30), y / 24, 2) - 1);
        return new(stage.Light, MathF.Pow(net, 9) * 0.4f * Noise.Step(-40, -380, y));
    }

    private Vector4 Nebula(float x, float y)
    {
        var gas = Noise.Rough(x / 260 + scenery.Seed + Noise.Rough(x / 150, y / 150, 3), (y + x * 0.3f) / 190, 5);
        return new(
            Vector3.Lerp(stage.Sky[1], stage.Light, Noise.Step(0.55f, 0.85f, gas)),
            Noise.Step(0.42f, 0.85f, gas) * 0.7f
        );
    }
}
