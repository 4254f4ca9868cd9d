/*
 * Turns the wheel to the prize and marks it. initMember draws a place to stop and works out the
 * whole way as one negative number, so it must run before the rest. showRotaryWheel then turns,
 * blinks and pauses, while Skip jumps to the same angle and only blinks. hasEnded, set by both,
 * keeps a late skip from repeating the end.
 */
using System.Collections;
using Engine;
using Jux;

namespace Lobby.DailyBonus;

/// <summary>The daily wheel. It turns clockwise from wherever it stands, and stops on the prize that the server has drawn.</summary>
public sealed class RotaryWheel : Component
{
    public const float CellDegrees = 30;

    private const float WHEEL_TRANSITIONS_DELAY = 0.8f;
    private const float StartDelay = 0.2f;
    /// <summary>
    /// Half a cell is 15 degrees, so the wheel stops at least 2 degrees away from an edge.
    /// </summary>
    private const float MostOffset = 13;

    private readonly float m_fInitWheelAngle = Maths.RandomFloat(-360, 0);

    /// <summary>How far beside the middle of its cell the wheel stops.</summary>
    private readonly float m_fFloatingValue = Maths.RandomFloat(-MostOffset, MostOffset);
    private SoundMgr sound = null!;

    /// <summary>The whole way, in degrees below 0.</summary>
    private float gap;
    private bool hasEnded;

    // set by the view's scene

    public WheelLightMgr m_WheelLightMgr { get; set; } = null!;

    public RoulettePointAni pointer { get; set; } = null!;

    public Node m_tfRotary { get; set; } = null!;

    /// <summary>Fades the frame in that marks the prize.</summary>
    public TweenAlpha m_tweenAlphaShine { get; set; } = null!;

    public Curve m_curveRotary { get; set; } = null!;

    public int m_iRotaryCount { get; set; }

    public float m_fRotaryDuration { get; set; }

    public float m_fShineRate { get; set; }

    public float m_fShineDelay { get; set; }

    public int m_iShineCount { get; set; }

    /// <summary>For each prize in turn, the angles at which it stands under the pointer.</summary>
    public float[][] m_wheelRewardSetting { get; set; } = [];

    public void initMember(long bonus, SoundMgr sounds, long[] prizes)
    {
        sound = sounds;
        // Finds the prize by its amount; if two are equal, the first one counts. An amount that
        // isn't in the list gives index -1, and the wheel then stops at angle 0.
        var cells = m_wheelRewardSetting.ElementAtOrDefault(Array.IndexOf(prizes, bonus)) ?? [0];
        // A prize that stands on two cells stops at one of them by chance.
        var stop = cells[Maths.RandomInt(0, cells.Length)] - m_fFloatingValue;
        // Leads downwards to the stop and adds the full turns. From -100 to -35 with 4 turns: -35
        // - 260 - 1440 = -1735, and -100 - 1735 = -1835, which is -35 after five turns. A stop at
        // -200 already lies below the start, so its way is -100 - 1440 = -1540.
        gap = stop - (stop <= m_fInitWheelAngle ? m_fInitWheelAngle : m_fInitWheelAngle + 360) - m_iRotaryCount * 360;
        m_tfRotary.LocalAngle = m_fInitWheelAngle;
        m_WheelLightMgr.initMember(m_fRotaryDuration);
    }

    public IEnumerator showRotaryWheel()
    {
        m_WheelLightMgr.changeShineStatus(WheelLightMgr.EShineStatus.ROTARY);
        yield return Wait.Seconds(StartDelay);
        yield return Turn();
        sound.playSound(SoundMgr.Cue.Stop);
        m_WheelLightMgr.changeShineStatus(WheelLightMgr.EShineStatus.RESULT);
        yield return Blink();
        // Comes before the pause, so that a skip during it doesn't sound and blink again.
        End();
        yield return Wait.Seconds(WHEEL_TRANSITIONS_DELAY);
    }

    public void Skip()
    {
        if (hasEnded)
            return;
        // The angle that Turn reaches when its share is 1, so a skipped wheel shows the same
        // prize.
        m_tfRotary.LocalAngle = m_fInitWheelAngle + gap;
        End();
        sound.playSound(SoundMgr.Cue.Stop);
        // Runs as a routine of the wheel, because the manager has just stopped its own, and the
        // ladder doesn't wait for it.
        Run(Blink());
    }

    private void End()
    {
        hasEnded = true;
        m_WheelLightMgr.changeShineStatus(WheelLightMgr.EShineStatus.END);
    }

    private IEnumerator Turn()
    {
        // Edges lie halfway between the cells: from a start at -100 the first one is -3.5 * 30 =
        // -105, the next -135.
        var nextEdge = (MathF.Ceiling(m_fInitWheelAngle / CellDegrees) - 0.5f) * CellDegrees;
        var (time, share) = (0f, 0f);
        while (share < 1)
        {
            yield return null;
            var before = share;
            share = m_curveRotary.At(time += Time.Delta / m_fRotaryDuration);
            var angle = m_tfRotary.LocalAngle = m_fInitWheelAngle + share * gap;
            // The angle falls, so an edge is passed once the angle is no longer above it. One edge
            // is handled per frame; if a frame passes several, the others tick in the frames after
            // it.
            if (angle > nextEdge)
                continue;
            sound.playSound(SoundMgr.Cue.Tick);
            // The share covered in this frame, so the pointer gets more the faster the wheel
            // turns.
            pointer.increasePoint(share - before);
            nextEdge -= CellDegrees;
        }
    }

    private IEnumerator Blink()
    {
        yield return Wait.Seconds(m_fShineDelay);
        // Turns the frame by as much as the cell is off the middle: with an offset of 5 a cell at
        // -30 stops at -35, and the frame stands at -5.
        m_tweenAlphaShine.Node.LocalAngle = -m_fFloatingValue;
        m_tweenAlphaShine.PlayForward();
        // Always an odd number of switches, so the light stays on at the end: a count of 3 gives
        // on, off, on, off, on.
        for (var toggle = 0; toggle < m_iShineCount * 2 - 1; toggle++)
        {
            yield return toggle == 0 ? null : Wait.Seconds(m_fShineRate);
            m_WheelLightMgr.setColorLightEnabled(toggle % 2 == 0);
        }
    }
}
