/*
 * Builds a patch of grass from two rows of blades and bends them anew in every frame. Create lays
 * down the rows and the den between them; from then on OnUpdate turns each blade by the sum of its
 * resting lean, a slow sway, a rustle that dies away and a parting. Other code steers it only
 * through Rustle and IsParted, and OnUpdate makes the passage between states smooth.
 */
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game21;

/// <summary>A patch of tall grass, blade by blade. It sways, rustles when something moves in it, and parts for a shot.</summary>
public sealed class GrassPatch : Component
{
    private const float HalfWidth = 112;

    private readonly List<Blade> blades = [];
    private double time;
    private float rustle;
    private float parted;

    /// <summary>Who hides here stands between the rows of blades.</summary>
    public Node Den { get; private set; } = null!;

    /// <summary>The blades in the middle lean aside.</summary>
    public bool IsParted { get; set; }

    /// <summary>Shines behind all blades.</summary>
    public Node Rays { get; private set; } = null!;

    public static GrassPatch Create(Node parent, SlotScene kit, Vector2 foot, int seed, float size = 1) =>
        parent
            .AddNode("Grass", foot.X, foot.Y)
            .Add<GrassPatch>(patch =>
            {
                patch.Node.LocalScale = new(size, size, 1);
                patch.Rays = patch.Node.AddRays(0, 100, 620, "#fff8c0b0");
                patch.Rays.Active = false;
                // The order of adding sets the depth: rays, tall back row, den, low front row. An
                // animal put in the den is thus covered by the front blades alone.
                patch.AddRow(kit, 17, 205, 0, "#7cb070", seed);
                patch.Den = patch.Node.AddNode("Den");
                patch.AddRow(kit, 17, 138, -24, "#ffffff", seed + 1);
            });

    /// <summary>
    /// Replaces what is left of an earlier rustle and does not add to it. It fades by 1.4 a second,
    /// so a strength of 1 lasts about 0.7 seconds.
    /// </summary>
    public void Rustle(float strength = 1) => rustle = strength;

    protected override void OnUpdate()
    {
        time += Time.Delta;
        rustle = MathF.Max(0, rustle - Time.Delta * 1.4f);
        // The cap of 1 keeps a long frame from overshooting: 0.2 seconds would otherwise give a
        // step of 1.8 times the distance.
        parted += ((IsParted ? 1 : 0) - parted) * MathF.Min(1, Time.Delta * 9);
        foreach (var blade in blades)
        {
            var sway =
                2.4f * Maths.Sin(time * 1.3f + blade.Phase) + 13 * rustle * Maths.Sin(time * 27 + blade.Phase * 2);
            // Leans a blade further to its own side, the middle ones most: at Across 0 it is the
            // full 46 degrees, at 0.94 under 3.
            var aside = -MathF.CopySign(46, blade.Across) * parted * (1 - MathF.Abs(blade.Across));
            blade.Node.LocalAngle = -blade.Across * 22 + sway + aside;
        }
    }

    /// <summary>
    /// Nothing here is random: the same seed grows the same row. It must not be negative, or the
    /// remainders would be too and name a sprite such as blade_-1.
    /// </summary>
    private void AddRow(SlotScene kit, int count, int height, float y, string light, int seed)
    {
        for (var i = 0; i < count; i++)
        {
            var across = (i + 0.5f) / count * 2 - 1;
            // Blades shrink towards the edges and vary by 0.85 to 1.13. With height 205, seed 1
            // and i = 8, across is 0 and the blade is 205 * 1.1 * 0.99, or 223 high.
            var tall = height * (1.1f - across * across * 0.45f) * (0.85f + (i * 7 + seed) % 5 * 0.07f);
            var sprite = $"blade_{(i + seed) % 3}";
            var foot = y - (i * 5 + seed) % 4 * 6;
            var blade = Node.AddSprite(sprite, across * HalfWidth, foot, (int)(tall * 0.34f), (int)tall, kit.Bundle);
            (blade.Pivot, blade.Color) = (Pivot.Bottom, Color.FromHex(light));
            blades.Add(new(blade.Node, across, i * 1.7f + seed));
        }
    }

    /// <param name="Across">Its place in the patch, from -1 to 1.</param>
    private readonly record struct Blade(Node Node, float Across, float Phase);
}
