/*
 * Builds the balloon scene and animates it from a single value, heat. A win sets heat to 1,
 * OnUpdate lets it cool to leastHeat, and flame, light and height all follow from it. The outer
 * node sways while the inner one rises, so the two motions do not overwrite each other.
 */
using Engine;
using Games.Kit;

namespace Game30;

/// <summary>A sheep and a duck in the basket of a great balloon beside the plate, whose burner roars when something is won.</summary>
public sealed class Balloonists : Component
{
    private const float Lift = 26;

    private Sprite flame = null!;
    private Sprite light = null!;
    private Node balloon = null!;
    private float heat;
    private float leastHeat;

    public static void Create(SlotScene kit, float x, float y)
    {
        var place = kit.Ground.AddNode("Balloonists", x, y).Swaying(1.6f, 3.4f);
        place.Add<Balloonists>(it =>
        {
            it.balloon = place.AddNode("Balloon");
            foreach (var side in (int[])[-1, 1])
            foreach (var (foot, head) in ((int, int)[])[(84, 38), (52, 18)])
            {
                // A rope stands midway between its foot and its head and leans inwards: 84 and 38
                // give x = 61 and 18.4 degrees.
                var rope = it.balloon.AddSprite("white", side * (foot + head) / 2f, 110, 4, 152);
                (rope.Color, rope.Node.LocalAngle) = (Color.FromHex("#5a3418"), side * (foot - head) * 0.4f);
            }
            it.light = it.balloon.AddLight("glow", 0, 210, 300, "#ffc060");
            it.flame = it.balloon.AddLight("flare", 0, 150, 80, "#ffb040");
            it.balloon.AddSprite("envelope", 0, 290, 256, 256, kit.Bundle);
            it.balloon.AddLight("glow", 0, 220, 220, "#ffd08060");
            Character.Create(it.balloon, kit.Bundle, "duck", 176, 56, -22);
            Character.Create(it.balloon, kit.Bundle, "hero", 214, -40, -36);
            it.balloon.AddSprite("basket", 0, 0, 200, 108, kit.Bundle);
            kit.Won.Add(_ => it.heat = 1);
            // in the evening the burner is never off, so that the balloon glows
            kit.Worlds.Changed.Add(world => it.leastHeat = world == kit.Home ? 0 : 0.55f);
        });
    }

    protected override void OnUpdate()
    {
        // From 1 the heat is gone after about 1.4 seconds, or stops at 0.55 when that is the
        // least.
        heat = Math.Max(leastHeat, heat - Time.Delta * 0.7f);
        var flicker = 0.85f + 0.15f * Maths.Sin(Time.Now * 31);
        flame.Alpha = (0.35f + 0.65f * heat) * flicker;
        flame.Node.LocalScale = new(1 + heat, 1 + 2 * heat, 1);
        light.Alpha = 0.2f + 0.6f * heat * flicker;
        var rise = Lift * MathF.Sin(Math.Min(1, heat) * MathF.PI / 2);
        var height = balloon.LocalPosition.Y;
        // The height closes a part of the gap each frame, so a sudden win lifts the balloon
        // gently. The cap at 1 keeps a long frame from overshooting.
        balloon.LocalPosition = new(0, height + (rise - height) * Math.Min(1, 2 * Time.Delta), 0);
    }
}
