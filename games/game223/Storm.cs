/*
 * Strikes a bolt at random intervals on the left or right of a world, with a flash of light that
 * fades after it. Build makes the node and hands over flash, bolt and pause; OnUpdate counts down,
 * draws the next pause and strikes.
 */
using Engine;
using Games.Kit;

namespace Game223;

/// <summary>Lightning in the clouds on both sides of the temple.</summary>
public sealed class Storm : Component
{
    private Lightning bolt = null!;
    private Sprite flash = null!;
    private FloatRange pause;
    /// <summary>
    /// The first bolt comes after one second, whatever the pause.
    /// </summary>
    private float next = 1;

    /// <param name="pause">Seconds from one bolt to the next.</param>
    public static Storm Build(World world, FloatRange pause)
    {
        var node = world.Node.AddNode("Storm");
        node.SiblingIndex = world.Picture.Node.SiblingIndex + 1; // behind whoever stands in this world
        return node.Add<Storm>(storm =>
        {
            (storm.flash, storm.bolt, storm.pause) = (
                node.AddLight("glow", 0, 0, 560, "#9ac8ff00"),
                Lightning.Create(node),
                pause
            );
            // The bolt's node is inactive until it strikes, so the search has to include hidden
            // nodes. Depth 0 replaces the 60 that Create has set.
            node.GetBelow<MeshWidget>(inactiveToo: true).Single().Depth = 0;
        });
    }

    protected override void OnUpdate()
    {
        // A flash of 0.9 is gone after 0.45 seconds.
        flash.Alpha = MathF.Max(0, flash.Alpha - 2 * Time.Delta);
        next -= Time.Delta;
        if (next > 0)
            return;
        next = pause.Draw();
        // The draw of 0 or 1 becomes a side of -1 or 1.
        var x = (Maths.RandomInt(0, 2) * 2 - 1) * Maths.RandomFloat(450, 640);
        bolt.Strike([new(x, 480), new(x + Maths.RandomFloat(-50, 50), 170), new(x + Maths.RandomFloat(-80, 80), -40)]);
        (flash.Node.LocalPosition, flash.Alpha) = (new(x, 190, 0), 0.9f);
    }
}
