using System.Numerics;
using Engine;

namespace Game.Tool;

/// <summary>Turns a wheel so that it comes to rest on the slice that the server has chosen.</summary>
public sealed class RouletteAni : Component
{
    private RouletteHandler m_RouletteHandler = RouletteHandler.ClockWise;
    private int m_iExtraRotaryCount;
    private float m_fInitDeg;
    private float m_fRotaryDuration;
    private float m_fNextBlockDeg;
    private float m_fIntervalDeg;
    private float m_fRotaryRate;
    private float m_fOffsetDeg;
    private float m_fLastDeg;
    private float m_fRotaryDeg;
    private float m_fStartDeg;
    private float m_fTime;
    private bool m_bOnRotate;
    private DEventCallBack? m_onRotateEnd;
    private DEventCallBack? m_onBlock;

    public delegate void DEventCallBack();

    public enum EDirection
    {
        CLOCK_WISE,
        ANTI_CLOCK_WISE,
    }

    // set by the scene

    public Node m_tfTable { get; set; } = null!;

    /// <summary>The share of the way over the share of the time. The turn ends when it reaches 1.</summary>
    public Curve m_curveRotaryRate { get; set; } = Curve.Linear(0, 0, 1, 1);

    public EDirection m_eDirection { get; set; }

    /// <summary>Rests anywhere on the slice, and not in its middle.</summary>
    public bool m_bNeedOffset { get; set; }

    /// <summary>Degrees that are kept from the slice's edges.</summary>
    public float m_fOffset { get; set; } = 2;

    /// <summary>Call it once before the first turn.</summary>
    public void initRouletteParam(int iRewardCount, int iExtraRotaryCount, float fRotaryDuration)
    {
        m_RouletteHandler =
            m_eDirection == EDirection.CLOCK_WISE ? RouletteHandler.ClockWise : RouletteHandler.AntiClockWise;
        (m_iExtraRotaryCount, m_fRotaryDuration) = (iExtraRotaryCount, fRotaryDuration);
        m_fIntervalDeg = RouletteHandler.calculateIntervalDeg(iRewardCount);
        m_fInitDeg = getCurrentDeg();
        resetRouletteAngle();
    }

    public void registerEndCallBack(DEventCallBack? ended) => m_onRotateEnd = ended;

    /// <summary>Called when the edge of a slice passes under the pointer, at most once a frame.</summary>
    public void registerBlockCallBack(DEventCallBack? passed) => m_onBlock = passed;

    /// <summary>Call it only while the wheel rests.</summary>
    public void startRotation(int iRewardIndex)
    {
        m_fStartDeg = m_fLastDeg = getCurrentDeg();
        m_fOffsetDeg = DrawOffset();
        m_fRotaryDeg = m_RouletteHandler.calculateRotaryDeg(
            m_fOffsetDeg,
            iRewardIndex,
            m_iExtraRotaryCount,
            m_fIntervalDeg,
            m_fStartDeg
        );
        m_bOnRotate = true;
    }

    /// <summary>Puts the wheel back as it stood at first.</summary>
    public void resetRouletteAngle()
    {
        SetTableAngle(m_fInitDeg);
        m_fNextBlockDeg = m_RouletteHandler.initNextBlockDeg(m_fInitDeg, m_fIntervalDeg);
    }

    /// <summary>The last frame's part of the whole way.</summary>
    public float getRotaryRate() => m_fRotaryRate;

    /// <summary>How far beside the middle of its slice the wheel comes to rest.</summary>
    public float getOffsetDeg() => m_fOffsetDeg;

    public float getCurrentDeg() => m_RouletteHandler.convertToCurrentDeg(m_tfTable.LocalAngle);

    protected override void OnUpdate()
    {
        if (!m_bOnRotate)
            return;
        m_fTime += Time.Delta / m_fRotaryDuration;
        var percent = m_curveRotaryRate.At(m_fTime);
        var degree = m_fStartDeg + percent * m_fRotaryDeg;
        m_fRotaryRate = m_fRotaryDeg == 0 ? 0 : (degree - m_fLastDeg) / m_fRotaryDeg;
        m_fLastDeg = degree;
        SetTableAngle(degree);
        if (m_RouletteHandler.isTriggerBlock(m_fNextBlockDeg, degree))
        {
            m_RouletteHandler.updateNextBlockDeg(ref m_fNextBlockDeg, degree, m_fIntervalDeg);
            m_onBlock?.Invoke();
        }
        if (percent < 1)
            return;
        (m_bOnRotate, m_fTime) = (false, 0);
        m_fNextBlockDeg = m_RouletteHandler.initNextBlockDeg(getCurrentDeg(), m_fIntervalDeg);
        m_onRotateEnd?.Invoke();
    }

    private void SetTableAngle(float degree) => m_tfTable.LocalAngles = new Vector3(0, 0, degree);

    private float DrawOffset()
    {
        if (!m_bNeedOffset)
            return 0;
        var room = m_fIntervalDeg / 2 - m_fOffset;
        if (room > 0)
            return Maths.RandomFloat(-room, room);
        Log.Error("[RouletteAni]偏移量大於輪盤區塊，會導致畫面顯示錯誤，請調整!!!");
        return 0;
    }
}
