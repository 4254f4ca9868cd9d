using Engine;

namespace Jux;

/// <summary>
/// The bounce of a reel that stops: the strip drops below its stop position at once, climbs back ever more slowly
/// and settles. Distances and speeds grow with the height of a roll.
/// </summary>
public class RollStop_ReboundEffect
{
    private const float f_HEIGHT = 120;
    private const float f_MIN_POS = -25;
    private const float f_MAX_SPEED = 4;
    private const float f_MIN_SPEED = 0.8f;

    private static readonly float[] m_fAryDecreasingSpeedArg = caculateCubicBezierPoint(10, 1, 0.8f, 0.01f);

    private readonly int m_iRollHeight;
    private float m_fTargetPos;
    private float m_fMinPos;
    private float m_fMaxSpeed;
    private float m_fMinSpeed;
    private float m_fCurrentSpeed;
    private int? m_iMaxPos;
    private int m_iDecreasingSpeedAryIndex;
    private bool m_bIsPastMinPos;
    private bool m_bIsDoEffectOver;

    public RollStop_ReboundEffect(int rollHeight)
    {
        m_iRollHeight = rollHeight;
        calculateEffectData();
    }

    public void calculateEffectData()
    {
        var heightArg = m_iRollHeight / f_HEIGHT;
        m_fMinPos = f_MIN_POS * heightArg;
        m_fMaxSpeed = f_MAX_SPEED * heightArg;
        m_fMinSpeed = f_MIN_SPEED * heightArg;
    }

    public void changeTargetPos(float target)
    {
        m_fTargetPos = target;
        m_fMinPos = target + f_MIN_POS * (m_iRollHeight / f_HEIGHT);
    }

    /// <summary>Fixes the height of the top one of several stacked rolls.</summary>
    public void setMaxPos(int top) => m_iMaxPos = top;

    /// <summary>Rewinds the bounce; call it before each stop.</summary>
    public void resetEffect()
    {
        m_iDecreasingSpeedAryIndex = 0;
        m_bIsPastMinPos = false;
        m_bIsDoEffectOver = false;
    }

    /// <summary>One step; true once the head rests on the stop position.</summary>
    public bool doEffect(ref float head, Node[] rolls)
    {
        if (!m_bIsPastMinPos)
        {
            head = m_fMinPos;
            m_bIsPastMinPos = true;
        }
        else if (head < m_fTargetPos)
        {
            changeCurrentSpeed(ref m_fCurrentSpeed);
            head += m_fCurrentSpeed;
        }
        else
        {
            head = m_fTargetPos;
            m_bIsDoEffectOver = true;
        }
        moveAllRoll(rolls, head, m_iRollHeight);
        return m_bIsDoEffectOver;
    }

    public void changeCurrentSpeed(ref float speed)
    {
        speed = MathF.Max(m_fMaxSpeed * m_fAryDecreasingSpeedArg[m_iDecreasingSpeedAryIndex], m_fMinSpeed);
        if (m_iDecreasingSpeedAryIndex < m_fAryDecreasingSpeedArg.Length - 1)
            m_iDecreasingSpeedAryIndex++;
    }

    /// <summary>A single roll stands on the head; several hang one below the other, the first half their number above it.</summary>
    public void moveAllRoll(Node[] rolls, float head, int height)
    {
        var top = rolls.Length == 1 ? 0 : m_iMaxPos ?? height * (rolls.Length / 2);
        for (var i = 0; i < rolls.Length; i++)
            rolls[i].LocalPosition = new(rolls[i].LocalPosition.X, top + head - i * height, 0);
    }

    /// <summary>Points of a quadratic curve at even steps of its time; the end itself is not among them.</summary>
    public static float[] caculateCubicBezierPoint(int count, float start, float middle, float end)
    {
        var points = new float[count];
        var t = 0f;
        for (var i = 0; i < count; i++, t += 1f / count)
            points[i] = (1 - t) * (1 - t) * start + 2 * t * (1 - t) * middle + t * t * end;
        return points;
    }
}
