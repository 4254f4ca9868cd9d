/*
 * Builds the young dragon from jointed nodes, then poses it anew each frame from the clock and
 * IsBreathing alone, so no pose is carried over between frames. The mouth hangs on the head and
 * moves with it, so fire that starts there follows the head.
 */
using Engine;
using Games.Kit;

namespace Game56;

/// <summary>The young dragon, still in its shell: it bobs, looks about, and spits. Its node lies under the shell.</summary>
public sealed class YoungDragon : Component, IFireBreather
{
    private Node body = null!;
    private Node head = null!;
    private Node[] wings = [];
    private Sprite gape = null!;

    public Node Mouth { get; private set; } = null!;

    public bool IsBreathing { get; set; }

    public static YoungDragon Create(Node parent, string art, float x, float y)
    {
        var node = parent.AddNode("Young", x, y);
        return node.Add<YoungDragon>(dragon =>
        {
            dragon.body = node.AddNode("Body", 0, 60);
            dragon.wings = [.. ((int[])[1, -1]).Select(AddWing)];
            dragon.body.AddSprite("baby_body", 0, 70, 250, 250, art).Lit();
            dragon.head = dragon.body.AddNode("Head", 4, 122);
            dragon.head.AddSprite("baby_head", 16, 64, 230, 230, art).Lit();
            dragon.gape = dragon.head.AddSprite("baby_gape", 96, 26, 54, 46, art);
            dragon.Mouth = dragon.head.AddNode("Mouth", 126, 30);
            // The shell hangs on the root, not on the body, so it stays still while the body hops
            // up to 7 units inside it.
            node.AddSprite("shell", 4, 62, 250, 170, art).Lit();

            Node AddWing(int side)
            {
                var wing = dragon.body.AddNode("Wing", -40 * side, 84);
                wing.LocalScale = new(side, 1, 1);
                wing.AddSprite("wing", -60, 58, 136, 198, art).Lit();
                return wing;
            }
        });
    }

    protected override void OnUpdate()
    {
        var now = Time.Now;
        var hop = MathF.Abs(Maths.Sin(now * 2.4f));
        body.LocalPosition = new(0, 60 + 7 * hop, 0);
        head.LocalAngle = 5 * Maths.Sin(now * 1.3f) + (IsBreathing ? 9 : 0);
        gape.Alpha = IsBreathing ? 1 : 0;
        // The X scale is 1 or -1, so the mirrored wing turns the other way: one swings between -2
        // and 22 degrees while the other goes between 2 and -22.
        foreach (var wing in wings)
            wing.LocalAngle = wing.LocalScale.X * (10 + 12 * Maths.Sin(now * 7));
    }
}
