using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game43;

/// <summary>The dealer as she is seen: a figure behind the table, and two arms over it that follow the cards.</summary>
public sealed class DealerFigure : Component
{
    private const int WinkFrames = 14;
    private const float LongestReach = 112;

    private Character body = null!;
    private Sprite twinkle = null!;
    private Arm[] arms = [];

    /// <param name="behind">Is drawn before the table.</param>
    /// <param name="above">Is drawn after the cards.</param>
    public static DealerFigure Create(Node behind, Node above) =>
        above.Add<DealerFigure>(figure =>
        {
            figure.body = Character.Create(behind, Art.Bundle, "dealer", 186, 0, 118);
            figure.twinkle = above.AddLight("sparkle", 26, 228, 76, "#fff4c000");
            figure.arms = [new(above, -1), new(above, 1)];
        });

    /// <summary>The nearer hand goes towards a place on the table, and she leans after it.</summary>
    public void Reach(Vector3 place)
    {
        Rest();
        arms[place.X < 0 ? 0 : 1].Target = new(place.X, place.Y);
    }

    public void Rest()
    {
        twinkle.Alpha = 0;
        foreach (var arm in arms)
            arm.Target = null;
    }

    public IEnumerator Wink()
    {
        for (var frame = 1; frame <= WinkFrames; frame++)
        {
            yield return null;
            twinkle.Alpha = MathF.Sin(MathF.PI * frame / WinkFrames);
            twinkle.Node.LocalAngle = 8 * frame;
        }
    }

    protected override void OnUpdate()
    {
        var lean = (arms[0].Target != null ? 4 : 0) - (arms[1].Target != null ? 4 : 0) - 5 * twinkle.Alpha;
        body.Node.LocalAngle = Maths.Lerp(body.Node.LocalAngle, lean, 0.25f);
        foreach (var arm in arms)
            arm.Follow();
    }

    private sealed class Arm
    {
        private readonly Vector2 shoulder;
        private readonly Vector2 rest;
        private readonly Sprite sleeve;
        private readonly Node hand;
        private Vector2 wrist;

        public Arm(Node parent, int side)
        {
            (shoulder, rest) = (new(side * 50, 146), new(side * 44, 112));
            sleeve = parent.AddArt("sleeve", shoulder.X, shoulder.Y);
            hand = parent.AddNode("Hand");
            hand.AddArt("hand", 0, 12).Flip = side < 0 ? Flip.Horizontal : Flip.None;
            wrist = rest;
            Follow();
        }

        public Vector2? Target { get; set; }

        public void Follow()
        {
            var way = (Target ?? rest) - shoulder;
            var goal = shoulder + Vector2.Normalize(way) * Math.Min(way.Length(), LongestReach);
            wrist = Vector2.Lerp(wrist, goal, 0.35f);
            var arm = wrist - shoulder;
            sleeve.Height = (int)arm.Length() + 24;
            sleeve.Node.LocalPosition = new(shoulder + arm / 2, 0);
            hand.LocalPosition = new(wrist, 0);
            sleeve.Node.LocalAngle = hand.LocalAngle = float.RadiansToDegrees(MathF.Atan2(-arm.X, arm.Y));
        }
    }
}
