/*
 * Moves and lights the frame of one row, in the coordinates of that row. SelectRow lets it Grow
 * once, calls Follow each frame while the player may choose, and hands over to SelectAutoUpdate if
 * time runs out without a click. Blink then marks a ball that brings something and leaves the
 * frame lit until EndBlink.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game41;

/// <summary>The frame with which a ball is chosen.</summary>
public sealed class SelectFrame : Component
{
    /// <summary>When it follows the pointer.</summary>
    private const float FollowSpeed = 200;

    private Sprite m_Select = null!;
    private Sprite m_Award = null!;
    private SoundHolder sounds = null!;

    public static SelectFrame Create(SlotScene kit, Node row, SoundHolder sounds) =>
        row.AddNode("Select")
            .Add<SelectFrame>(frame =>
            {
                frame.sounds = sounds;
                frame.m_Award = frame.Node.AddLight("glow", 0, 0, 230, "#ffd060");
                // behind the ball
                frame.m_Award.Depth = -1;
                frame.m_Select = frame.Node.AddSprite("sl_01", atlas: kit.Bundle);
            });

    public void Hide() => (Node.Active, m_Award.Alpha) = (false, 0);

    public IEnumerator Grow(float x)
    {
        (Node.LocalPosition, Node.Active) = (new(x, 0, 0), true);
        // Seven frames, from 0 to 0.9; the steps do not meet 1, so the full size is set after the
        // loop.
        for (var size = 0f; size < 1; size += 0.15f)
        {
            Node.LocalScale = new(size, size, 1);
            yield return null;
        }
        Node.LocalScale = Vector3.One;
    }

    /// <summary>
    /// True while the frame is still on its way, which SelectRow uses to wait for its return. Slots
    /// are 144 apart, so a neighbouring one is reached in a single step.
    /// </summary>
    public bool Follow(float x) => Node.StepTo(x, FollowSpeed);

    /// <summary>Runs to and fro ever slower, until it is so slow that it stops at the next place.</summary>
    /// <param name="places">From left to right.</param>
    public IEnumerator SelectAutoUpdate(float[] places, Action<int> onStopped)
    {
        // It begins by heading left; a frame that still rests left of the first place therefore
        // just turns round in its first step.
        var (speed, isHeadingRight, stop) = (Maths.RandomFloat(70, 90), false, -1);
        while (stop < 0)
        {
            // Loses 1 to 2 percent a frame down to 40, then 9 to 10 percent, and keeps its speed
            // once below 10. Without that floor it could come to rest between two places.
            speed *=
                speed >= 40 ? Maths.RandomFloat(0.98f, 0.99f)
                : speed >= 10 ? Maths.RandomFloat(0.9f, 0.91f)
                : 1;
            var x = Node.LocalPosition.X;
            if (isHeadingRight ? x < places[^1] - speed : x > places[0] + speed)
            {
                x += isHeadingRight ? speed : -speed;
            }
            else
            {
                isHeadingRight = !isHeadingRight;
                sounds.PlaySound("slot");
            }
            Node.LocalPosition = new(x, 0, 0);
            // The window reaches one step to either side, so a slow frame cannot jump over a
            // place. With none in reach FindIndex gives -1 and the run goes on.
            if (speed <= 10)
                stop = Array.FindIndex(places, place => MathF.Abs(place - x) < speed);
            yield return null;
        }
        onStopped(stop);
    }

    /// <summary>Five frames up, five frames down, and lit at the end.</summary>
    public IEnumerator Blink()
    {
        // Seven phases of five frames: the odd ones rise, so the last one ends with full light and
        // the second sprite.
        for (var frame = 1; frame <= 35; frame++)
        {
            var isRising = (frame - 1) / 5 % 2 == 0;
            m_Award.Alpha = Math.Clamp(m_Award.Alpha + (isRising ? 0.2f : -0.2f), 0, 1);
            if (frame % 5 == 0)
                m_Select.SpriteName = isRising ? "sl_02" : "sl_01";
            yield return null;
        }
    }

    public void EndBlink() => (m_Award.Alpha, m_Select.SpriteName) = (0, "sl_01");
}
