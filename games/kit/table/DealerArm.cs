using System.Numerics;
using Engine;

namespace Games.Kit;

/// <summary>
/// An arm of a dealer, of the theme's sprites "sleeve", "forearm" and "hand". The hand goes where it is sent, as far as the
/// arm is long, and the elbow gives way to the outside.
/// </summary>
/// <param name="side">-1 on the left, 1 on the right.</param>
/// <param name="shoulder">In the parent, like all places here.</param>
public sealed class DealerArm(Node parent, string atlas, int side, Vector2 shoulder, Vector2 rest, float length)
{
    private const float Haste = 0.35f;

    /// <summary>How far the elbow gives way at most, as a share of the way to the hand: she leans towards who looks on.</summary>
    private const float Bend = 0.24f;

    /// <summary>Both halves reach so far beyond the elbow.</summary>
    private const int Joint = 11;

    private readonly Vector2 rest = rest;
    private readonly Sprite forearm = parent.AddSprite("forearm", atlas: atlas);

    // over the elbow
    private readonly Sprite sleeve = parent.AddSprite("sleeve", atlas: atlas);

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
        var slack = MathF.Sqrt(Math.Max(0, length * length - arm.LengthSquared())) / 2;
        var bend = Math.Min(slack, Bend * arm.Length());
        var outside = Vector2.Normalize(new(MathF.Abs(arm.Y) * side, -MathF.Sign(arm.Y) * arm.X * side));
        var elbow = shoulder + arm / 2 + outside * bend;
        Lay(sleeve, shoulder, elbow);
        Lay(forearm, elbow, Hand);
        hand.LocalPosition = new(Hand, 0);
        hand.LocalScale = new(Size, Size, 1);
        hand.LocalAngle = forearm.Node.LocalAngle;
    }

    private static Node AddHand(Node parent, string atlas, int side)
    {
        var hand = parent.AddNode("Hand");
        hand.AddSprite("hand", 0, 12, atlas: atlas).Flip = side < 0 ? Flip.Horizontal : Flip.None;
        return hand;
    }

    private void Lay(Sprite half, Vector2 from, Vector2 to)
    {
        var way = to - from;
        half.Height = (int)(way.Length() / Size) + 2 * Joint;
        half.Node.LocalPosition = new(from + way / 2, 0);
        half.Node.LocalScale = new(Size, Size, 1);
        half.Node.LocalAngle = float.RadiansToDegrees(MathF.Atan2(-way.X, way.Y));
    }
}
