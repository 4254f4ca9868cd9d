/*
 * Builds a large butterfly with a title and two half-size ones on one body node, and plays their
 * entry and exit as a coroutine. Build must run first and leaves it all hidden; play shows it,
 * lifts it in, fades in the title, holds, lifts it out and hides it again. The small butterflies
 * are placed relative to the body, so moving the body carries them along.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game37;

/// <summary>A butterfly of coloured glass rises before the rings with the bonus game's name, two small ones at its sides.</summary>
public sealed class CFlyingAnimation : Component
{
    private const float Below = -640;
    private const int RiseFrames = 16;
    private const int RiseStep = 43;
    private const int SideFrames = 9;
    private const int SideStep = 61;
    private const int SideX = 370;
    private const int FadeFrames = 20;
    private const int LeaveStep = 25;
    private const float Above = 760;

    private readonly Node[] sides = new Node[2];
    private Node body = null!;
    private Sprite title = null!;
    private Particles sparks = null!;

    public void Build(SlotScene kit)
    {
        body = Node.AddNode("Body");
        for (var side = 0; side < sides.Length; side++)
            AddButterfly(kit, sides[side] = body.AddNode("Side"), 0.5f);
        body.AddLight("glow", 0, 0, 900, "#ffb060b0");
        AddButterfly(kit, body, 1.25f);
        title = body.AddNode("Title", 0, -6).Add<Sprite>();
        title.Node.AddLight("glow", 0, 0, 0, "#2a0a50e0").SetSize(760, 220);
        kit.AddWord(title.Node, "第五環開啟", 0, 0, 130, 620);
        sparks = body.AddGlints(0, 0, 760, 260, rate: 40);
        Node.Active = false;
    }

    public IEnumerator play()
    {
        Node.Active = true;
        (title.Alpha, sparks.Node.Active) = (0, false);
        PlaceSides(SideFrames);
        for (var frame = 1; frame <= RiseFrames; frame++)
        {
            // Sixteen steps of 43 from -640 end at 48, where the body stays until it leaves.
            body.LocalPosition = new(0, Below + RiseStep * frame, 0);
            yield return null;
        }
        for (var frame = 1; frame <= FadeFrames; frame++)
        {
            title.Alpha = (float)frame / FadeFrames;
            // The small ones rise 61 a frame from 549 below and are level at frame 9; Math.Max
            // holds them there for the rest of the fade.
            PlaceSides(Math.Max(0, SideFrames - frame));
            sparks.Node.Active = frame > SideFrames;
            yield return null;
        }
        // The fade's last eleven frames count towards this second, which so runs from the moment
        // the small ones are in place.
        yield return Wait.Seconds(1 - (float)(FadeFrames - SideFrames) / Time.Rate);
        while (body.LocalPosition.Y < Above)
        {
            body.LocalPosition += new Vector3(0, LeaveStep, 0);
            yield return null;
        }
        Node.Active = false;
    }

    private static void AddButterfly(SlotScene kit, Node parent, float size)
    {
        var butterfly = parent.AddNode("Butterfly");
        butterfly.LocalScale = new(size, size, 1);
        // The left wing sits in an extra node that mirrors it, so the inner node handed to
        // Fluttering keeps its own scale and the same offset of 134 lands on the left.
        Node[] wings = [butterfly.AddNode("Right"), butterfly.AddNode("Left").AddNode("Left")];
        wings[1].Parent!.LocalScale = new(-1, 1, 1);
        foreach (var wing in wings)
            wing.AddSprite("wing", 134, 0, atlas: kit.Bundle);
        butterfly.AddSprite("body", 0, -10, atlas: kit.Bundle);
        butterfly.Add<Fluttering>(flight => (flight.Wings, flight.Reach, flight.Beats) = (wings, new(8, 8), 1.5f));
    }

    /// <param name="steps">That the small ones are still below their places.</param>
    private void PlaceSides(int steps)
    {
        // Side 0 gives x = -370, side 1 gives 370.
        for (var side = 0; side < sides.Length; side++)
            sides[side].LocalPosition = new((side - 0.5f) * 2 * SideX, -steps * SideStep, 0);
    }
}
