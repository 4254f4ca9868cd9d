using Engine;
using Games.Kit;

namespace Game56;

/// <summary>The egg: it rocks, and glows through its cracks. Its node lies under it.</summary>
public sealed class DragonEgg : Component, IFireBreather
{
    private const float RestingGlow = 0.35f;

    private Node egg = null!;
    private Sprite cracks = null!;
    private Sprite glow = null!;
    private float heat;

    public Node Mouth { get; private set; } = null!;

    public bool IsBreathing { get; set; }

    public static DragonEgg Create(Node parent, string art, float x, float y)
    {
        var node = parent.AddNode("Egg", x, y);
        return node.Add<DragonEgg>(it =>
        {
            it.egg = node.AddNode("Shell");
            it.glow = it.egg.AddLight("glow", 0, 150, 520, "#ff9a30ff");
            it.egg.AddSprite("egg", 0, 150, 250, 312, art).Lit();
            it.cracks = it.egg.AddSprite("cracks", 0, 165, 250, 312, art);
            it.Mouth = it.egg.AddNode("Mouth", 30, 240);
        });
    }

    protected override void OnUpdate()
    {
        var now = Time.Now;
        heat = Maths.MoveTowards(heat, IsBreathing ? 1 : 0, 3 * Time.Delta);
        // it rocks now and then, and trembles before its fire
        var rocking = MathF.Max(0, Maths.Sin(now * 1.1f)) * Maths.Sin(now * 9);
        egg.LocalAngle = 2.5f * rocking + 4 * heat * Maths.Sin(now * 45);
        cracks.Alpha = heat;
        glow.Alpha = RestingGlow + 0.1f * Maths.Sin(now * 3) + 0.5f * heat;
    }
}
