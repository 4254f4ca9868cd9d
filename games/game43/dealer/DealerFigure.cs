using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game43;

/// <summary>The dealer as she is seen: she leans over the table's edge, looks after the cards, and her arms follow them.</summary>
public sealed class DealerFigure : Component
{
    private const int WinkFrames = 14;
    private const float LongestReach = 164;

    private Character body = null!;
    private Sprite twinkle = null!;
    private DealerArm[] arms = [];

    /// <param name="behind">Is drawn before the felt.</param>
    /// <param name="above">Is drawn after the cards.</param>
    public static DealerFigure Create(Node behind, Node above) =>
        above.Add<DealerFigure>(figure =>
        {
            figure.body = Character.Create(behind, Art.Bundle, "dealer", 190, 0, 104);
            figure.twinkle = above.AddLight("sparkle", 20, 236, 70, "#fff4c000");
            figure.arms = [AddArm(above, -1), AddArm(above, 1)];
        });

    /// <summary>The nearer hand goes towards a place on the table, and she leans after it.</summary>
    public void Reach(Vector3 place)
    {
        Rest();
        arms[place.X < 0 ? 0 : 1].Target = new(place.X, place.Y);
        body.Mirrored = place.X < 0;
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

    private static DealerArm AddArm(Node parent, int side)
    {
        var arm = new DealerArm(parent, Art.Bundle, side, new(side * 42, 176), new(side * 76, 88), LongestReach);
        arm.Follow();
        return arm;
    }
}
