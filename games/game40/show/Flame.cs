/*
 * Draws a flickering fire whose height and brightness follow one strength. Burn, Die and Flare set
 * that strength or its goal, and OnUpdate moves the one towards the other and hides the node once
 * the strength is 0.
 */
using Engine;
using Games.Kit;

namespace Game40;

/// <summary>A fire over one cell.</summary>
public sealed class Flame : Component
{
    private Sprite tongue = null!;
    private Sprite light = null!;
    private float goal;
    private float strength;
    private float phase;

    public static Flame Create(SlotScene kit, Node parent, float x, float y)
    {
        var node = parent.AddNode("Flame", x, y);
        return node.Add<Flame>(fire =>
        {
            fire.light = node.AddLight("glow", 0, 0, 230, "#ff8020");
            fire.tongue = node.AddSprite("flame", 0, -64, 150, 176, kit.Bundle);
            fire.tongue.Pivot = Pivot.Bottom;
            // Fires side by side get different phases, so they don't flicker in step.
            fire.phase = x + y;
            node.Active = false;
        });
    }

    /// <summary>Until it is told to die.</summary>
    public void Burn() => (Node.Active, strength, goal) = (true, 0.1f, 1);

    public void Die() => goal = 0;

    /// <summary>Burns up once.</summary>
    public void Flare() => (Node.Active, strength, goal) = (true, 1.2f, 0);

    protected override void OnUpdate()
    {
        // Clamped at the goal, so a dying fire reaches exactly 0. That takes 15 updates from 1,
        // and 18 from the 1.2 of a flare.
        strength = strength > goal ? Math.Max(goal, strength - 0.07f) : Math.Min(goal, strength + 0.12f);
        phase += 0.4f;
        Node.Active = strength > 0;
        tongue.Node.LocalScale = new(
            0.9f + 0.1f * MathF.Sin(phase * 1.7f),
            strength * (1 + 0.12f * MathF.Sin(phase)),
            1
        );
        (tongue.Alpha, light.Alpha) = (Math.Min(0.85f, strength), Math.Min(1, strength) * 0.7f);
    }
}
