using System.Collections;
using Engine;
using Games.Kit;

namespace Game32;

/// <summary>A coin that turns on its edge: the skull is its left side, the bike its right one.</summary>
public sealed class SpinningCoin : Component
{
    /// <summary>Degrees a frame: a turn in twelve thirtieths of a second.</summary>
    private const float Speed = 15;

    private Sprite face = null!;
    private Sprite edge = null!;
    private float angle;
    private float? goal;

    public static SpinningCoin Create(SlotScene kit, Node parent, float x, float y)
    {
        var node = parent.AddNode("Coin", x, y);
        node.AddLight("glow", 0, 0, 620, "#ffb040a0");
        node.AddRays(0, 0, 640, "#ffd07070");
        return node.Add<SpinningCoin>(coin =>
        {
            coin.edge = node.AddSprite("coin_edge", 0, 0, 34, 292, kit.Bundle);
            coin.face = node.AddSprite("coin_left", atlas: kit.Bundle);
            coin.Enabled = false;
        });
    }

    public void Spin() => (goal, Enabled) = (null, true);

    /// <summary>Ends when the coin has come round to this side.</summary>
    public IEnumerator StopAt(bool left)
    {
        goal = left ? 0 : 180;
        return Wait.While(() => Enabled);
    }

    protected override void OnUpdate()
    {
        angle = (angle + Speed) % 360;
        var width = MathF.Cos(angle * MathF.PI / 180);
        face.SpriteName = width >= 0 ? "coin_left" : "coin_right";
        face.Node.LocalScale = new(Math.Max(0.02f, Math.Abs(width)), 1, 1);
        edge.Alpha = Math.Abs(width) < 0.5f ? 1 : 0;
        Enabled = angle != goal;
    }
}
