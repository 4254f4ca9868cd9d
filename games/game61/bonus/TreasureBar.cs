/*
 * Winds three sprites past a window to imitate an endless reel. SetRun starts the Spin coroutine,
 * which first lifts the strip, then lets it fall through Roll until SetStop raises isStopping, and
 * at last brings in the target and shakes. m_fCurrentHead is how far the strip stands above rest;
 * MoveTo alone writes it, so that number and sprites agree. SetRun clears isStopping, so a stop
 * given before it is lost.
 */
using System.Collections;
using Engine;

namespace Game61;

/// <summary>A reel of one cell: it winds up, runs, takes its treasure at the first turn after the stop, and shakes.</summary>
public sealed class TreasureBar : Component
{
    public const int m_iHeight = 111;

    private const float m_fSpeedUp = 1.5f;
    private const float m_fMaxSpeed = 105;
    private const float StopSpeed = 90;
    private const float m_fShockSpeed = 0.5f;
    private const float m_fShockDegree = 0.8f;
    private const float m_fViolence = 2.5f;
    private const int ShockFrames = 8;

    /// <summary>From top to bottom.</summary>
    private Sprite[] units = [];
    private float m_fCurrentHead;
    private bool isStopping;

    /// <summary>The unit that is seen at rest.</summary>
    public Sprite Window => units[1];

    public static string PictureOf(int treasure) => $"icon_{treasure + 25}";

    public static TreasureBar Create(Node parent, string art, float x) =>
        parent
            .AddNode("Bar", x, 0)
            .Add<TreasureBar>(bar =>
            {
                bar.units =
                [
                    .. Enumerable.Range(0, 3).Select(_ => bar.Node.AddSprite(PictureOf(AnyTreasure()), atlas: art)),
                ];
                bar.MoveTo(0);
            });

    public void SetRun(int target)
    {
        isStopping = false;
        Run(Spin(target));
    }

    public void SetStop() => isStopping = true;

    private static int AnyTreasure() => Maths.RandomInt(0, CBonusData.m_SlotRatio.Count);

    private IEnumerator Spin(int target)
    {
        var speed = 1f;
        // Steps of 1.5, 2.25, 3.375 and so on lift the strip to about 74 in eight frames; the
        // limit is 55, as 111 / 2 is an integer division.
        while (m_fCurrentHead < m_iHeight / 2 && !isStopping)
        {
            MoveTo(m_fCurrentHead + (speed *= m_fSpeedUp));
            yield return null;
        }
        while (!isStopping)
        {
            Roll(speed = Math.Min(speed * m_fSpeedUp, m_fMaxSpeed), AnyTreasure());
            yield return null;
        }
        while (!Roll(StopSpeed, target))
            yield return null;
        while (m_fCurrentHead > 0)
        {
            yield return null;
            MoveTo(m_fCurrentHead - StopSpeed);
        }
        speed = StopSpeed;
        for (var frame = 0; frame < ShockFrames; frame++)
        {
            yield return null;
            // The swing halves each frame while the cosine changes its sign: -112.5 at first, then
            // about -39, and about +10 in the fourth frame.
            MoveTo(-(speed *= m_fShockSpeed) * MathF.Cos(frame * m_fShockDegree) * m_fViolence);
        }
        MoveTo(0);
    }

    /// <summary>True if this treasure has come in at the top.</summary>
    private bool Roll(float speed, int next)
    {
        // When this step would bring the head to 0 or below, the bottom unit goes to the top and
        // the head gains one height, so nothing jumps: head 20 at speed 90 becomes 41. Window then
        // means another sprite, which gets its picture while still a full cell up.
        var hasTurned = m_fCurrentHead <= speed;
        if (hasTurned)
        {
            (units[0], units[1], units[2]) = (units[2], units[0], units[1]);
            Window.SpriteName = PictureOf(next);
        }
        MoveTo(m_fCurrentHead - speed + (hasTurned ? m_iHeight : 0));
        return hasTurned;
    }

    private void MoveTo(float head)
    {
        m_fCurrentHead = head;
        for (var i = 0; i < units.Length; i++)
            units[i].Node.LocalPosition = new(0, head + (1 - i) * m_iHeight, 0);
    }
}
