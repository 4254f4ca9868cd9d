/*
 * Draws one pipe with two tongues of flame, a glow and sparks, and lets a single countdown drive
 * its fire. Shoot fills the countdown and throws the sparks; OnUpdate runs it down and hands the
 * share that is left to Show, which sets light and flames from it. Once the countdown is spent,
 * updates change nothing until the next shot.
 */
using Engine;
using Games.Kit;

namespace Game32;

/// <summary>An exhaust pipe that fires once when it is told to.</summary>
public sealed class ExhaustFire : Component
{
    private const float Seconds = 1.1f;

    private Sprite[] tongues = [];
    private Sprite light = null!;
    private Particles sparks = null!;
    private float left;

    /// <param name="side">-1 for a pipe that points to the left.</param>
    public static ExhaustFire Create(SlotScene kit, Node parent, int number, float x, float y, int side)
    {
        var node = parent.AddNode("Exhaust", x, y);
        // The parts are laid out for a pipe that points left; for side 1 the scale of -1 mirrors
        // them.
        node.LocalScale = new(-side, 1, 1);
        return node.Add<ExhaustFire>(fire =>
        {
            fire.light = node.AddLight("glow", -84, 0, 0, "#8aff30");
            fire.light.SetSize(300, 190);
            fire.tongues = [Add(0, 84), Add(7, 58)];
            node.AddSprite("pipe", atlas: kit.Bundle);
            var label = node.AddLabel($"{number}", 6, 1, 17, TextStyle.Outlined);
            // Mirrored a second time, so that the number reads the right way round on both sides.
            label.Node.LocalScale = new(-side, 1, 1);
            fire.sparks = node.AddNode("Sparks", -50)
                .Add<Particles>(sparks =>
                {
                    (sparks.Atlas, sparks.SpriteNames, sparks.Material) = (
                        Atlas.Find("ui"),
                        ["dot"],
                        Material.Additive
                    );
                    (sparks.Life, sparks.Speed, sparks.Direction) = ((0.3f, 0.8f), (200, 560), (168, 192));
                    (sparks.Size, sparks.Tints) = ((0.3f, 0.9f), [Color.FromHex("#d8ff60"), Color.FromHex("#60ff20")]);
                });
            fire.Show(0);
        });

        Sprite Add(float turn, int width)
        {
            var tongue = node.AddSprite("flame", -24, 0, width, 190, kit.Bundle);
            (tongue.Pivot, tongue.Node.LocalAngle) = (Pivot.Bottom, 90 + turn);
            return tongue;
        }
    }

    public void Shoot()
    {
        left = Seconds;
        sparks.Emit(26);
    }

    protected override void OnUpdate()
    {
        if (left <= 0)
            return;
        left -= Time.Delta;
        // The last step can overshoot zero; the clamp ends it at exactly 0, which puts the fire
        // out and keeps a negative number from the square root in Show.
        Show(Math.Max(0, left / Seconds));
    }

    private void Show(float strength)
    {
        light.Alpha = strength;
        foreach (var (number, tongue) in tongues.Index())
        {
            // Swings between 0.7 and 1, with the two tongues out of step.
            var flicker = 0.85f + 0.15f * MathF.Sin(left * 70 + number * 2);
            // Opaque until strength falls to 0.4, which is 0.44 seconds before the end.
            tongue.Alpha = Math.Min(1, strength * 2.5f);
            tongue.Node.LocalScale = new(0.5f + strength / 2, MathF.Sqrt(strength) * flicker, 1);
        }
    }
}
