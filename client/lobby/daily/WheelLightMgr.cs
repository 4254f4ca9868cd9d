using Engine;

namespace Jux;

/// <summary>A wheel's lamps: two sets of white ones blink in turn, and a coloured light runs round while the wheel turns.</summary>
public sealed class WheelLightMgr : Component
{
    private float m_fWhiteTick;
    private float m_fWhiteShineRate;
    private bool m_bIsCircle;
    private float m_fColorShineRate;
    private float m_fColorTick;
    private int m_iCurIndex;
    private bool m_bShineColorLight;

    public enum EShineStatus
    {
        IDLE,
        ROTARY,
        RESULT,
        END,
    }

    public Widget m_wgWhiteCircleLight { get; set; } = null!;

    public Widget m_wgWhiteStarLight { get; set; } = null!;

    public Sprite[] m_spListColorLight { get; set; } = [];

    /// <summary>Seconds that a white light is lit; the two rates are the seconds that it is dark before.</summary>
    public float m_fWhiteShineDuration { get; set; } = 0.22f;

    public float m_fWhiteShineRateOfOther { get; set; } = 0.25f;

    public float m_fWhiteShineRateOfRotary { get; set; } = 0.02f;

    /// <summary>Rounds of the coloured light in one turn of the wheel.</summary>
    public int m_iColorShineCount { get; set; } = 6;

    public void initMember(float turnSeconds)
    {
        m_fColorTick = m_fColorShineRate = turnSeconds / (m_iColorShineCount * (m_spListColorLight.Length + 1) - 1);
        m_wgWhiteCircleLight.Alpha = m_wgWhiteStarLight.Alpha = 0;
        changeShineStatus(EShineStatus.IDLE);
    }

    public void changeShineStatus(EShineStatus status)
    {
        m_fWhiteShineRate = status is EShineStatus.ROTARY or EShineStatus.RESULT
            ? m_fWhiteShineRateOfRotary
            : m_fWhiteShineRateOfOther;
        m_bShineColorLight = status == EShineStatus.ROTARY;
        if (!m_bShineColorLight)
            setColorLightEnabled(status != EShineStatus.IDLE);
    }

    public void setColorLightEnabled(bool on)
    {
        foreach (var light in m_spListColorLight)
            light.Alpha = on ? 1 : 0;
    }

    protected override void OnUpdate()
    {
        BlinkWhite();
        if (m_bShineColorLight && (m_fColorTick += Time.Delta) >= m_fColorShineRate)
            Chase();
    }

    private void BlinkWhite()
    {
        m_fWhiteTick += Time.Delta;
        var isOver = m_fWhiteTick >= m_fWhiteShineRate + m_fWhiteShineDuration;
        (m_bIsCircle ? m_wgWhiteCircleLight : m_wgWhiteStarLight).Alpha =
            !isOver && m_fWhiteTick >= m_fWhiteShineRate ? 1 : 0;
        if (isOver)
            (m_fWhiteTick, m_bIsCircle) = (0, !m_bIsCircle);
    }

    /// <summary>One step of each round lights nothing.</summary>
    private void Chase()
    {
        for (var place = 0; place < m_spListColorLight.Length; place++)
            m_spListColorLight[place].Alpha = place == m_iCurIndex ? 1 : 0;
        (m_iCurIndex, m_fColorTick) = ((m_iCurIndex + 1) % (m_spListColorLight.Length + 1), 0);
    }
}
