/*
 * Builds the flying ball and the bonus sign once, both hidden, and shows them again for each
 * flight. Fly is a coroutine to be run to its end: it moves the ball along the curve that Course
 * lays out, swells it, hides it and hands over to ShowSign. Flights share the same two nodes, so
 * one must end before the next begins.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game30;

/// <summary>The white ball on its way: it slips its string, flies in a curve to the middle, bursts, and the bonus sign springs out.</summary>
public sealed class BonusBall
{
    private const int FlightFrames = 20;
    private const int SwellFrames = 26;
    private const int SignFrames = 62;

    /// <summary>How high a curve may bend without leaving the window.</summary>
    private const float Ceiling = 310;

    /// <summary>The sign's size, each for two frames.</summary>
    private static readonly float[] SignSizes = [0.12f, 0.25f, 0.9f, 1.05f, 1.07f, 1];

    private readonly SoundHolder sounds;
    private readonly Scraps scraps;
    private readonly Node ball;
    private readonly Node pGetBonus;

    public BonusBall(SlotScene kit, SoundHolder sounds, Scraps scraps)
    {
        (this.sounds, this.scraps) = (sounds, scraps);
        var stage = kit.Front.AddNode("Bonus");
        ball = stage.AddNode("BonusBall");
        var trail = Trail.Create(stage, ball);
        (trail.Width, trail.Seconds, trail.Color) = (70, 0.9f, Color.FromHex("#ffb8e8"));
        ball.AddLight("glow", 0, 0, 230, "#fff0c0c0").Breathing(0.6f, 0.3f);
        ball.AddSprite("string", 0, -78, atlas: kit.Bundle).Node.Swaying(9, 0.35f);
        ball.AddSprite(SymbolNames.Of(Step.White), 0, 0, atlas: kit.Bundle);
        ball.AddGlints(0, 0, 110, 110, rate: 7);
        pGetBonus = stage.AddNode("GetBonus");
        pGetBonus.AddRays(0, 0, 720, "#ffe08ac0");
        pGetBonus.AddSprite("sign", 0, 0, atlas: kit.Bundle);
        pGetBonus.AddGlints(0, 0, 330, 220, rate: 20);
        ball.Active = pGetBonus.Active = false;
    }

    public IEnumerator Fly(int cell, Vector3 from)
    {
        var (start, bend1, bend2) = Course(cell, new(from.X, from.Y));
        sounds.PlaySound("take_off");
        ball.Active = true;
        // The eased share drives both path and size, so the ball grows from 1.08 to 1.58 as it
        // arrives. The swelling below starts at 1.58, and a change to one number needs the other
        // changed too.
        yield return Motions.OverFrames(
            FlightFrames,
            share =>
            {
                share = Ease.InOutSine.At(share);
                ball.LocalPosition = new(Maths.Bezier(start, bend1, bend2, Vector2.Zero, share), 0);
                Resize(ball, 1.08f + 0.5f * share);
            }
        );
        yield return Motions.OverFrames(
            SwellFrames,
            share => Resize(ball, 1.58f + 0.8f * share * share + 0.05f * MathF.Sin(share * 40))
        );
        ball.Active = false;
        yield return ShowSign();
    }

    /// <summary>Up, and down on the middle from the other side; balls of the lowest row rise higher.</summary>
    private static (Vector2 Start, Vector2 Bend1, Vector2 Bend2) Course(int cell, Vector2 from)
    {
        // The side is 1 for the three left columns and -1 for the others. In column 1 at x = -100,
        // the bends lie at -80 and 20, so the curve comes down from beyond the middle. The two
        // inner columns have fixed bends, being too near the middle for this sum. A start at y =
        // 150 would give a height of 350 and is held at 310.
        var column = cell % Step.Side;
        var height = Math.Min(Ceiling, from.Y + (cell / Step.Side == Step.Side - 1 ? 300 : 200));
        var side = column < Step.Side / 2 ? 1 : -1;
        var (first, second) = column switch
        {
            2 => (-37, -5),
            3 => (30, 11),
            _ => (from.X / 2 - side * 30, from.X / 2 + side * 70),
        };
        return (from, new(first, height), new(second, height));
    }

    private static void Resize(Node node, float size) => node.LocalScale = new(size, size, 1);

    private IEnumerator ShowSign()
    {
        sounds.PlaySound("sign");
        scraps.Burst(Step.White, Vector3.Zero);
        scraps.Splash(Vector3.Zero, 90);
        scraps.Flash(Step.White, Vector3.Zero, 700);
        pGetBonus.Active = true;
        // Two frames share a size: a share of 0.1 gives frame 6, entry 3 and size 1.05. Past the
        // last entry the index is capped, so the sign stands at size 1 for the remaining frames.
        yield return Motions.OverFrames(
            SignFrames,
            share => Resize(pGetBonus, SignSizes[Math.Min((int)(share * SignFrames) / 2, SignSizes.Length - 1)])
        );
        pGetBonus.Active = false;
    }
}
