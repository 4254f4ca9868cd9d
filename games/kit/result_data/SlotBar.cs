using Engine;

namespace Games.Kit;

/// <summary>A reel whose speed grows by a factor each frame, and that tells when it lands and when it rests.</summary>
public sealed class SlotBar : SymbolBar
{
    private bool isLifting;

    /// <summary>Rises a quarter of a cell before it runs; it can't be stopped meanwhile.</summary>
    public bool Lifts { get; set; }

    /// <summary>The icons that run by.</summary>
    public Func<int> RandomIcon { get; set; } = () => 0;

    /// <summary>It has reached its top speed in this spin.</summary>
    public bool IsAtSpeed { get; private set; }

    /// <summary>It has hit its stop, and begins to swing.</summary>
    public Signal m_funOnReadyFinish { get; } = new();

    public Signal m_funOnFinish { get; } = new();

    /// <summary>What it will stop on, from the top.</summary>
    public void SetBarData(int[] targets) => m_aryiTarget = targets;

    /// <summary>Shows icons at once; a stop without other targets brings them back.</summary>
    public void SetIcons(int[] icons)
    {
        SetBarData(icons);
        foreach (var (row, icon) in icons.Index())
            UnitAt(row).setIcon(icon);
    }

    public override void setRun(int[]? targets)
    {
        if (isRun())
            return;
        var speed = m_fCurrentSpeed;
        base.setRun(targets);
        (IsAtSpeed, isLifting) = (false, Lifts);
        if (Lifts)
            m_fCurrentSpeed = speed;
        else if (Blurs)
            Blur();
    }

    public override void setStop()
    {
        if (m_eStep != enuStep.Run || isLifting)
            return;
        m_fCurrentSpeed = m_fRunSpeed;
        base.setStop();
    }

    public override int getRandomPic() => RandomIcon();

    public override void tick()
    {
        var before = m_eStep;
        if (isLifting)
            Lift();
        else if (m_eStep == enuStep.Run)
            Roll();
        else
            base.tick();
        if (m_eStep != before && m_eStep == enuStep.Shock)
            m_funOnReadyFinish.Call();
        else if (m_eStep != before && m_eStep == enuStep.Idle)
            m_funOnFinish.Call();
    }

    /// <summary>While the reel swings below its rest, the spare cell fills the gap at the top.</summary>
    public override void fixPositioning()
    {
        base.fixPositioning();
        if (m_fCurrentHead < 0)
            UnitAt(m_iUnitConut).Node.LocalPosition = new(0, m_fCurrentHead + m_iHeight, 0);
    }

    private void Lift()
    {
        m_fCurrentSpeed *= m_fSpeedUp;
        m_fCurrentHead += m_fCurrentSpeed;
        if (m_fCurrentHead >= m_iHeight / 4)
            (isLifting, m_fCurrentSpeed) = (false, 1);
        fixPositioning();
    }

    private void Roll()
    {
        m_fCurrentSpeed = MathF.Min(m_fCurrentSpeed * m_fSpeedUp, m_fRunSpeed);
        IsAtSpeed = m_fCurrentSpeed == m_fRunSpeed;
        m_fCurrentHead -= m_fCurrentSpeed;
        if (m_fCurrentHead <= 0)
        {
            m_fCurrentHead += m_iHeight;
            fixListIndex();
            changeIcon(0, end: false);
        }
        fixPositioning();
    }

    private void Blur()
    {
        for (var row = 0; row <= m_iUnitConut; row++)
            UnitAt(row).SetBlurryIcon();
    }
}
