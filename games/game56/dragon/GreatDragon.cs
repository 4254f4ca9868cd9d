using Engine;
using Games.Kit;

namespace Game56;

/// <summary>
/// The great dragon, put together of parts about their joints: it breathes, beats its wing, blinks, turns its head and
/// opens its jaws. Its node lies in the middle of its body.
/// </summary>
public sealed class GreatDragon : Component, IFireBreather
{
    private const float HeadAngle = -38;

    /// <summary>The jaws are painted wide open.</summary>
    private const float ShutAngle = 20;
    private const float EyesOpen = 3.4f;
    private const float Blink = 0.16f;

    private Node body = null!;
    private Node wing = null!;
    private Node neck = null!;
    private Node jaw = null!;
    private Sprite lid = null!;
    private float turn;
    private float gape;

    public Node Mouth { get; private set; } = null!;

    public bool IsBreathing { get; set; }

    /// <summary>Degrees by which it turns its head away from its rest.</summary>
    public float Turn { get; set; }

    public static GreatDragon Create(Node parent, string art, float x, float y)
    {
        var node = parent.AddNode("Dragon", x, y);
        return node.Add<GreatDragon>(dragon =>
        {
            dragon.wing = node.AddNode("Wing", -46, -23);
            dragon.wing.AddSprite("wing", -116, 127, atlas: art).Lit();
            dragon.body = node.AddNode("Body", 0, -290);
            dragon.body.AddSprite("dragon", 0, 290, atlas: art).Lit();
            node.AddSprite("paw", 252, -100, atlas: art).Lit();
            dragon.neck = dragon.body.AddNode("Neck", 152, 552);
            dragon.jaw = dragon.neck.AddNode("Jaw", 10, -23);
            dragon.jaw.AddSprite("jaw", 55, 15, 250, 250, art).Lit();
            dragon.neck.AddSprite("head", 65, -8, 250, 250, art).Lit();
            dragon.lid = dragon.neck.AddSprite("lid", 80, 20, 52, 40, art);
            dragon.Mouth = dragon.neck.AddNode("Mouth", 165, -50);
        });
    }

    protected override void OnUpdate()
    {
        var now = Time.Now;
        var haste = 1 - MathF.Exp(-9 * Time.Delta);
        turn += (Turn - turn) * haste;
        gape += ((IsBreathing ? 1 : 0.12f + 0.08f * Maths.Sin(now * 1.7f)) - gape) * haste;
        var breath = Maths.Sin(now * 1.7f);
        body.LocalScale = new(1 - 0.006f * breath, 1 + 0.012f * breath, 1);
        wing.LocalAngle = 5 * Maths.Sin(now * 1.1f) - 14 * gape * MathF.Abs(Maths.Sin(now * 5));
        neck.LocalAngle = HeadAngle + turn + 2.5f * Maths.Sin(now * 0.9f) + (IsBreathing ? Maths.Sin(now * 31) : 0);
        jaw.LocalAngle = ShutAngle * (1 - gape);
        lid.Alpha = now % EyesOpen < Blink ? 1 : 0;
    }
}
