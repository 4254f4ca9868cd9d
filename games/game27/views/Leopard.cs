/*
 * Sends the leopard across the table from right to left in three bounds. Leap shows the node and
 * starts Cross, which computes each position from the frame number and hides the node at the end;
 * hiding it parks it far off to the right.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game27;

/// <summary>The golden leopard that bounds across the table when a triple falls.</summary>
public sealed class Leopard : Component
{
    private const int Frames = 66;
    private const int Bounds = 3;
    private const float Reach = 1000;

    public static Leopard Create(Node parent)
    {
        var node = new Node("Leopard", parent) { Active = false };
        node.AddRays(0, 120, 520);
        Character.Create(node, Scene.Art, "hero", 300).Speed = 2;
        node.AddGlints(120, 110, 420, 180, rate: 30);
        return node.Add<Leopard>();
    }

    public void Leap()
    {
        Node.Active = true;
        Game27.playSound(Game27.ESound.Leopard);
        Run(Cross());
    }

    /// <summary>The table may be left in mid-leap.</summary>
    protected override void OnDisabled() => Node.LocalPosition = new(3 * Reach, 0, 0);

    private IEnumerator Cross()
    {
        for (var frame = 0; frame <= Frames; frame++)
        {
            var share = (float)frame / Frames;
            // The fraction of the current bound: halfway across gives 1.5, the middle of the
            // second one.
            var inBound = share * Bounds % 1;
            // A parabola that is 0 at both ends of a bound and peaks at 760 / 4 = 190, so the
            // height runs from -260 to -70.
            Node.LocalPosition = new(Reach * (1 - 2 * share), -260 + 760 * inBound * (1 - inBound), 0);
            // Tilts one way on the rise and the other way on the fall, and is level at the top and
            // on landing.
            Node.LocalAngle = -16 * MathF.Sin(inBound * MathF.Tau);
            yield return null;
        }
        Node.Active = false;
    }
}
