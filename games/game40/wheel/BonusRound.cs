/*
 * Moves the selector and its pale companions over the ring in play. Init sets the starting radius,
 * MoveTo brings the selector to a ring, Run ends on the given cell, and ShowResult blinks there.
 * StopAt replaces the rest of a Run that was cut short. Positions are counted in cells clockwise
 * from the top and may be fractions or go past a full turn. The fields radius and size keep the
 * current ring between calls, so MoveTo has to come before Run or StopAt.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game40;

/// <summary>
/// Ten frames on a ring. They fan out over its cells, whirl, and fold together to the selector, which runs round and stops
/// on the cell of the round's result.
/// </summary>
public sealed class BonusRound
{
    private const float Above = 320;
    private const int FanFrames = 10;
    private const int WhirlFrames = 70;
    private const int ResultFrames = 66;
    private const int HurriedResultFrames = 20;

    private static readonly PointerSpin Spin = new()
    {
        TopSpeed = 36,
        Frames = 20,
        Turns = 5,
        Brakes = false,
        Damping = 0.7f,
    };

    private readonly SoundHolder sounds;
    private readonly Sprite[] m_FrameObj;
    private readonly Particles sparks;

    /// <summary>How far the ring of frames lies from the middle.</summary>
    private float radius;

    /// <summary>
    /// The scale of the frames on the current ring, set by MoveTo: 1 on the outer ring, 150 / 210
    /// or about 0.71 on the next.
    /// </summary>
    private float size = 1;

    public BonusRound(SlotScene kit, Node parent, SoundHolder sounds)
    {
        this.sounds = sounds;
        m_FrameObj =
        [
            .. Enumerable
                .Range(0, BonusData.CellsOfRing)
                .Select(frame =>
                    parent.AddSprite(frame == 0 ? "selector" : "selector_pale", 0, 0, 116, 116, kit.Bundle)
                ),
        ];
        // The selector becomes the last child, after the pale frames that lie on the same spot
        // when the fan is folded.
        m_FrameObj[0].Node.SiblingIndex = parent.Children.Count - 1;
        sparks = parent
            .AddNode("Sparks")
            .Add<Particles>(bits =>
            {
                (bits.Atlas, bits.SpriteNames, bits.Material) = (
                    Atlas.Find("ui"),
                    ["sparkle", "dot"],
                    Material.Additive
                );
                (bits.Life, bits.Speed, bits.Size) = ((0.3f, 0.7f), (60, 260), (0.3f, 0.8f));
                (bits.Tints, bits.Limit) = ([Color.FromHex("#ffd060")], 300);
                bits.AlphaOverLife = new((0, 1), (1, 0));
            });
        Close();
    }

    public void Init() => radius = Above;

    public void Close()
    {
        foreach (var frame in m_FrameObj)
            frame.Node.Active = false;
    }

    /// <summary>The selector drops on a ring, ever faster, and shakes.</summary>
    public IEnumerator MoveTo(int level)
    {
        var goal = RingOfNumbers.Radius[level];
        // The gain grows with the distance, so each drop takes four steps. From 320 to 210 it is
        // about 12.2, and the radius goes 320, 306.8, 281.3, 243.7 and then past the goal.
        var (speed, gain) = (1f, (radius - goal) / 9);
        (m_FrameObj[0].Node.Active, size) = (true, RingOfNumbers.SizeOf(level));
        for (; radius > goal; radius -= speed += gain)
        {
            Place(0, 0);
            yield return null;
        }
        // The last step overshoots, to about 193.8 in that case, so the radius is set to the ring
        // exactly.
        radius = goal;
        sounds.PlaySound("ring_lands");
        // The swing starts at a tenth of a cell, or 3.6 degrees, and loses a fifth each frame. Sin
        // reads the counter as radians, which makes the side change every few frames.
        for (var (degree, offset) = (1, 0.1f); degree <= 31; degree++, offset *= 0.8f)
        {
            Place(0, offset * MathF.Sin(degree));
            yield return null;
        }
        Place(0, 0);
    }

    /// <summary>Ends when the selector has stopped on the cell.</summary>
    public IEnumerator Run(int cell)
    {
        sounds.PlaySound("fan_out");
        for (var frame = 1; frame <= FanFrames; frame++)
        {
            Fan((float)frame / FanFrames, 0);
            yield return null;
        }
        sounds.PlaySound("whirl");
        var turned = 0f;
        for (var frame = 1; frame <= WhirlFrames; frame++)
        {
            // Ten frames back by 0.1 and sixty forward by 0.3 add up to about 17 cells. The fold
            // and the spin both start from this value, so the selector doesn't jump.
            turned += frame <= 10 ? -0.1f : 0.3f;
            Fan(1, turned);
            if (frame % 8 == 0)
                for (var spark = 0; spark < BonusData.CellsOfRing; spark++)
                    sparks.EmitAt(RingOfNumbers.PlaceOf(spark, radius), 3);
            yield return null;
        }
        sounds.PlaySound("fold");
        for (var frame = 1; frame <= FanFrames; frame++)
        {
            Fan(1 - (float)frame / FanFrames, turned);
            yield return null;
        }
        Close();
        m_FrameObj[0].Node.Active = true;
        // The loop runs until Land stops it. Spin is given Land for that, and StopAt calls it
        // after a cut.
        sounds.PlaySound("ring_runs", loop: true);
        const float degreesOfCell = 360f / BonusData.CellsOfRing;
        yield return Spin.Run(
            turned * degreesOfCell,
            cell * degreesOfCell,
            angle =>
            {
                Place(0, angle / degreesOfCell);
                sparks.EmitAt(m_FrameObj[0].Node.LocalPosition, 1);
            },
            Land
        );
    }

    /// <summary>After a <see cref="Run"/> that was cut short: the selector stands on the cell at once.</summary>
    public void StopAt(int cell)
    {
        // Run may have been cut with the whole fan out, so all frames are hidden before the
        // selector is shown alone.
        Close();
        m_FrameObj[0].Node.Active = true;
        Place(0, cell);
        Land();
    }

    /// <summary>The selector blinks on the cell that it has chosen.</summary>
    public IEnumerator ShowResult(bool isHurried)
    {
        sparks.EmitAt(m_FrameObj[0].Node.LocalPosition, 40);
        for (var frame = 0; frame < (isHurried ? HurriedResultFrames : ResultFrames); frame++)
        {
            // The sprite changes every five frames, beginning with the pale one.
            m_FrameObj[0].SpriteName = frame / 5 % 2 == 0 ? "selector_pale" : "selector";
            yield return null;
        }
        m_FrameObj[0].SpriteName = "selector";
    }

    private void Land()
    {
        // StopAt can lead here before Run has reached the loop, so the sound need not be playing.
        sounds.StopSound("ring_runs");
        sounds.PlaySound("ring_lands");
    }

    /// <param name="share">0 where all frames lie on the selector, 1 where each has a cell.</param>
    /// <param name="turned">In cells.</param>
    private void Fan(float share, float turned)
    {
        // Frame 0 stays at the turned position and the others spread ahead of it: with a share of
        // 0.5 and no turn, frame 4 lies on cell 2.
        for (var frame = 0; frame < m_FrameObj.Length; frame++)
        {
            m_FrameObj[frame].Node.Active = true;
            Place(frame, turned + frame * share);
        }
    }

    private void Place(int frame, float cell)
    {
        var node = m_FrameObj[frame].Node;
        node.LocalPosition = RingOfNumbers.PlaceOf(cell, radius);
        // The angle is negative because cells run clockwise: cell 1 of ten tilts the frame by -36
        // degrees, so it keeps facing outwards.
        node.LocalAngle = -cell * 360 / BonusData.CellsOfRing;
        node.LocalScale = new(size);
    }
}
