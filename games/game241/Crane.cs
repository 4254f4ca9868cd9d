/*
 * Builds a crane whose claw wanders sideways without end and dips for a toy each time kit.Won
 * fires. Two players work on the same nodes: Prowl changes only the rope's X, and Grab only the
 * rope's height, the Y of claw and toy and the toy's alpha, so both can run at once. The node
 * names set in Build must match the paths in the clips.
 */
using Engine;
using Games.Kit;

namespace Game241;

/// <summary>A claw machine beside the board. Its claw prowls over the toys, and fishes one out for every win.</summary>
public static class Crane
{
    /// <summary>The upper edge of the glass, from the floor.</summary>
    private const int Rail = 372;

    private static readonly Clip Prowl = new Clip()
        .Looping()
        .On("Rope")
        .X((0, 0), (1.2f, 44, Ease.InOutSine), (3.6f, -44, Ease.InOutSine), (4.8f, 0, Ease.InOutSine));

    /// <summary>
    /// Rope height and claw Y mirror each other at every key, 140 against -140 at 0.5 s, which
    /// keeps the claw at the rope's end. The toy appears once the claw is down, and fades while it
    /// falls.
    /// </summary>
    private static readonly Clip Grab = new Clip()
        .On("Rope")
        .Height((0, 30), (0.5f, 140, Ease.InQuad), (0.7f, 140), (1.4f, 30, Ease.OutQuad))
        .On("Rope/Claw")
        .Y((0, -30), (0.5f, -140, Ease.InQuad), (0.7f, -140), (1.4f, -30, Ease.OutQuad))
        .On("Rope/Claw/Toy")
        .Alpha((0.5f, 0), (0.55f, 1), (2.3f, 1), (2.4f, 0))
        .Y((2, -62), (2.4f, -170, Ease.InQuad));

    public static void Build(SlotScene kit, World world, float x)
    {
        world.Stand("crane", x, 456, sway: 0);
        var node = world.Ground.AddNode("Crane", x, Rail);
        var rope = node.AddSprite("white", 0, 0, 4, 30);
        (rope.Node.Name, rope.Pivot, rope.Color) = ("Rope", Pivot.Top, Color.FromHex("#3a2a6a"));
        var claw = rope.Node.AddNode("Claw", 0, -30);
        var toy = claw.AddSprite(SymbolNames.Picture(0), 0, -62, 70, 70, kit.Bundle);
        (toy.Node.Name, toy.Alpha) = ("Toy", 0);
        claw.AddSprite("claw", 0, -30, 76, 76, kit.Bundle);
        node.Add<ClipPlayer>(player => (player.Clip, player.PlayWhenEnabled) = (Prowl, true));
        var grabbing = node.Add<ClipPlayer>();
        kit.Won.Add(_ =>
        {
            toy.SpriteName = SymbolNames.Picture(Maths.RandomInt(0, 4));
            grabbing.Play(Grab);
        });
    }
}
