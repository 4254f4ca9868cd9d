using System.Numerics;
using Engine;

namespace Games.Kit;

/// <summary>An arm of a dealer, of the theme's sprites "sleeve" and "hand". The hand goes where it is sent, as far as the arm is long.</summary>
/// <param name="side">-1 on the left, 1 on the right.</param>
/// <param name="shoulder">In the parent, like all places here.</param>
public sealed class DealerArm(Node parent, string atlas, int side, Vector2 shoulder, Vector2 rest, float length)
{
    private const float Haste = 0.35f;

    private readonly Vector2 rest = rest;
    private readonly Sprite sleeve = parent.AddSprite("sleeve", shoulder.X, shoulder.Y, atlas: atlas);
    private readonly Node hand = AddHand(parent, atlas, side);

    /// <summary>None lets it rest.</summary>
    public Vector2? Target { get; set; }

    public Vector2 Hand { get; private set; } = rest;

    /// <summary>Of sleeve and hand.</summary>
    public float Size { get; init; } = 1;

    /// <summary>Once a frame.</summary>
    public void Follow()
    {
        var way = (Target ?? rest) - shoulder;
        var goal = shoulder + Vector2.Normalize(way) * Math.Min(way.Length(), length);
        Hand = Vector2.Lerp(Hand, goal, Haste);
        var arm = Hand - shoulder;
        sleeve.Height = (int)(arm.Length() / Size) + 24;
        sleeve.Node.LocalPosition = new(shoulder + arm / 2, 0);
        hand.LocalPosition = new(Hand, 0);
        sleeve.Node.LocalScale = hand.LocalScale = new(Size, Size, 1);
        sleeve.Node.LocalAngle = hand.LocalAngle = float.RadiansToDegrees(MathF.Atan2(-arm.X, arm.Y));
    }

    private static Node AddHand(Node parent, string atlas, int side)
    {
        var hand = parent.AddNode("Hand");
        hand.AddSprite("hand", 0, 12, atlas: atlas).Flip = side < 0 ? Flip.Horizontal : Flip.None;
        return hand;
    }
}
