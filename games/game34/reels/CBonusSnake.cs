/*
 * Moves a snake over one reel in two coroutines that share the panel of the reel's symbols. FadeIn
 * lets the snake climb and then hides the symbols; FadeOut brings them back while the snake sinks,
 * so it has to follow each FadeIn. Both only count frames and leave the placing to Pose.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Jux;

namespace Game34;

/// <summary>A long snake that climbs a reel of a bonus round and covers it, with a chain of flames along its body.</summary>
public sealed class CBonusSnake
{
    /// <summary>Longer than all flames take.</summary>
    private const int ClimbFrames = 48;
    /// <summary>
    /// With both ratios at 1, the last flame starts after 6 * 4 = 24 frames and is full 10 frames
    /// later, at 34 of 48.
    /// </summary>
    private const int FlameDelay = 4;
    private const int Flames = 7;

    private readonly Panel window;
    private readonly Node node;
    private readonly Sprite body;
    private readonly Node head;
    private readonly Sprite[] flames;

    public CBonusSnake(SlotScene kit, CBarUnit reel)
    {
        var height = reel.m_iUnitConut * reel.m_iHeight;
        (window, node) = (reel.Window, SlotScene.AddLayer(reel.Lantern, "Snake", 3));
        // Flame 0 is at the top and flame 6 at the bottom, by turns at -18 and 18 across.
        flames =
        [
            .. Enumerable
                .Range(0, Flames)
                .Select(i =>
                    node.AddSprite(
                        "flame",
                        i % 2 * 36 - 18,
                        (height - 70) * (0.5f - i / (Flames - 1f)),
                        72,
                        72,
                        kit.Bundle
                    )
                ),
        ];
        foreach (var (i, flame) in flames.Index())
            flame.Node.Swaying(9, 0.2f + 0.03f * i);
        body = node.AddSprite("snake_body", 0, -24, 90, height - 48, kit.Bundle);
        (body.Kind, body.Fill) = (SpriteKind.Filled, FillKind.Vertical);
        head = Character.Create(node, kit.Bundle, "snake", 116).Node;
        node.Active = false;
    }

    /// <summary>Ends when the reel's symbols have faded.</summary>
    public IEnumerator FadeIn(GameSpeed_G34 speed)
    {
        var (frames, delay) = PaceOf(speed);
        node.Active = true;
        for (var frame = 0; frame <= frames; frame++)
        {
            // The lowest flame lights first, as the snake comes from below; in FadeOut the top one
            // goes first.
            Pose((float)frame / frames, flame => (frame - (Flames - 1 - flame) * delay) * 0.1f);
            yield return null;
        }
        for (; window.Alpha > 0; window.Alpha = Math.Max(0, window.Alpha - 0.2f))
            yield return null;
    }

    public IEnumerator FadeOut(GameSpeed_G34 speed)
    {
        var (frames, delay) = PaceOf(speed);
        for (var frame = 0; frame <= frames; frame++)
        {
            Pose(1 - (float)frame / frames, flame => 1 - (frame - flame * delay) * 0.1f);
            window.Alpha = Math.Min(1, window.Alpha + 0.05f);
            yield return null;
        }
        node.Active = false;
    }

    /// <summary>
    /// These are whole-number divisions: a ratio of 2 gives 24 frames and a delay of 2. The first
    /// ratio must lie between 1 and 48, since both loops divide by the frames.
    /// </summary>
    private static (int Climb, int FlameDelay) PaceOf(GameSpeed_G34 speed) =>
        (ClimbFrames / speed.g_iCPicPlayerDelayRatio, FlameDelay / speed.g_iSnakeFadeDelayRatio);

    private void Pose(float climbed, Func<int, float> alphaOfFlame)
    {
        body.FillAmount = climbed;
        // The head rises as fast as the body fills, and swings twice on the way: x is 14 at 0.125
        // and 0 again at 0.25.
        head.LocalPosition = new(14 * MathF.Sin(climbed * 4 * MathF.PI), (climbed - 0.5f) * body.Height - 74, 0);
        // The callers pass values beyond the range, such as -2.4 for flame 0 at the first frame,
        // and rely on the clamping.
        for (var i = 0; i < Flames; i++)
            flames[i].Alpha = Maths.Clamp01(alphaOfFlame(i));
    }
}
