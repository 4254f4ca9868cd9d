/*
 * Paints the bursts of Effects from nothing but their place, age and kind, so no drop or sparkle
 * is stored. A widget is one of two layers: with IsInAir it shows the flash and sparkles of bursts
 * that aren't plunges, without it the glow, rings and drops on the water. Paint sets strength
 * before it goes through the bursts, and the methods that it calls read it.
 */
using System.Numerics;
using Engine;

namespace Game22;

/// <summary>The light of bursting cubes, drawn additively: on the water below them, or in the air before them.</summary>
public sealed class WaterLight : Widget
{
    private static readonly Color Fire = Color.FromHex("#ff7a20");
    private static readonly Color Gold = Color.FromHex("#ffd880");
    private static readonly Color Foam = Color.FromHex("#c8fff4");

    /// <summary>
    /// Up to four bursts shine in full, while eight get 4 / 8 = 0.5 each. Plunges don't count.
    /// </summary>
    private float strength = 1;

    // set by the scene

    public Camera Camera { get; set; } = null!;

    public CubeEffectMgr Effects { get; set; } = null!;

    public bool IsInAir { get; set; }

    protected override Rect PaintedArea => Rect.Around(Vector2.Zero, new(1280, 720));

    protected override void Paint(Painter painter)
    {
        // together they would blind
        strength = MathF.Min(1, 4f / Math.Max(1, Effects.Bursts.Count(burst => !burst.IsPlunge)));
        foreach (var (place, age, isPlunge) in Effects.Bursts)
            if (IsInAir && !isPlunge)
                PaintAir(painter, Camera.Project(place), age);
            else if (!IsInAir)
                PaintWater(painter, place with { Z = Pool.Water }, isPlunge, age);
    }

    private static void Paint(Painter painter, string sprite, Vector2 at, float size, float turn, Color color)
    {
        // PaintAir doesn't check the age: its pictures end here, once their alpha has come down to
        // 0.
        if (color.A <= 0)
            return;
        var picture = Atlas.Find("ui")!.Need(sprite)!;
        painter.Quad(picture.Texture, at, new(size, size), turn, picture.Uv, color);
    }

    /// <summary>
    /// Climbs from 0 to 1 at top and falls back to 0 at to. With 0.05 and 0.5, an age of 0.275
    /// gives 0.225 / 0.45 = 0.5.
    /// </summary>
    private static float Bell(float top, float to, float at) =>
        Maths.Clamp01(at < top ? at / top : (to - at) / (to - top));

    private void PaintAir(Painter painter, Vector2 middle, float age)
    {
        Paint(painter, "glow", middle, 230, 0, Fire.WithAlpha(0.7f * strength * Bell(0.05f, 0.5f, age)));
        Paint(painter, "flare", middle, 330, 20, Gold.WithAlpha(strength * Bell(0.05f, 0.35f, age)));
        Paint(painter, "rays", middle, 330, 50 * age, Gold.WithAlpha(0.5f * strength * Bell(0.1f, 0.4f, age)));
        // The steps of 2.4 radians and the fractions of i * 0.618 scatter the sparkles without
        // chance, so each keeps its path from frame to frame.
        for (var i = 0; i < 8; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            var way = new Vector2(cos, sin * 0.8f + 0.5f) * (150 + 170 * (i * 0.618f % 1)) * age;
            way.Y -= 260 * age * age;
            Paint(painter, "sparkle", middle + way, 14 + 26 * (i * 0.414f % 1), i * 30, Gold.WithAlpha(1 - age / 0.9f));
        }
    }

    private void PaintWater(Painter painter, Vector3 place, bool isPlunge, float age)
    {
        // pieces take half a second to the water, where rings run out from them
        var risen = isPlunge ? age : age - 0.5f;
        if (!isPlunge)
            PaintFlat(painter, "glow", place, 170, Fire.WithAlpha(strength * Bell(0.1f, 0.9f, age)));
        // The second ring starts 0.14 after the first; each grows from 50 towards 188 and fades
        // within 0.6.
        for (var i = 0; i < 2; i++)
            if (risen - 0.14f * i is > 0 and < 0.6f and var run)
                PaintFlat(painter, "glow_ring", place, 50 + 230 * run, Foam.WithAlpha(1 - run / 0.6f));
        if (risen is < 0 or > 0.6f)
            return;
        for (var i = 0; i < 10; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            var reach = (60 + 90 * (i * 0.618f % 1)) * (0.3f + risen);
            // A throw that gravity bends back: the first drop starts with 190 and is at the water
            // again after 190 / 420, or about 0.45.
            var up = (190 + 260 * (i * 0.414f % 1)) * risen - 420 * risen * risen;
            var drop = Camera.Project(place + new Vector3(cos * reach, sin * reach, up));
            Paint(painter, "dot", drop, 10 + 18 * (i * 0.732f % 1), 0, Foam.WithAlpha(0.9f - risen / 0.7f));
        }
    }

    private void PaintFlat(Painter painter, string sprite, Vector3 place, float reach, Color color) =>
        Shadows.PaintFlat(painter, Camera, Atlas.Find("ui")!.Need(sprite)!, place, reach, color);
}
