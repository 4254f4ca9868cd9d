using System.Numerics;
using Engine;

namespace Public;

/// <summary>
/// A reel: a strip of cells that runs downwards and comes to rest on its targets. Everything is counted in frames. The
/// strip holds one cell more than can be seen; what leaves below comes back at the top.
/// </summary>
public class CBarUnit : Component
{
    /// <summary>For each place from the top (0) to the spare one below the window, the cell that stands there.</summary>
    protected int[] m_aryIndex = [];

    protected CBarManager m_mother = null!;
    protected enuStep m_eStep;

    /// <summary>From top to bottom. Held, not copied: what is written into it while the reel runs still counts.</summary>
    protected internal int[] m_aryiTarget = [];

    /// <summary>How far the strip stands above its rest.</summary>
    protected float m_fCurrentHead;

    protected float m_fCurrentSpeed = 1;
    protected Vector3 m_v3FixPos;

    /// <summary>Targets that this stop has brought in.</summary>
    protected int m_iEndCount;

    protected int m_iTickTime;
    private RollStop_ReboundByAniCurve? m_juxRollStop_ReboundEffect;
    private float m_fStopDegree;

    public enum enuStep
    {
        Idle,
        Run,
        ReadyToStop,
        Stop,
        Shock,
    }

    // set by the scene

    public Template m_prefabsSlotUnit { get; set; } = null!;

    /// <summary>The cells that can be seen.</summary>
    public int m_iUnitConut { get; set; }

    public int m_iWidth { get; set; }

    public int m_iHeight { get; set; }

    /// <summary>Stops by itself after so many frames; never if negative.</summary>
    public int m_iAutoStopTick { get; set; } = -1;

    /// <summary>Units a frame; less than a cell's height.</summary>
    public float m_fRunSpeed { get; set; }

    /// <summary>What the speed gains each frame.</summary>
    public float m_fSpeedUp { get; set; }

    /// <summary>The share of its speed that the bounce keeps each frame.</summary>
    public float m_fSlowDown { get; set; } = 0.8f;

    /// <summary>What the bounce swings on each frame, in radians.</summary>
    public float m_fPowerDown { get; set; } = 1.5f;

    /// <summary>It stands still while the others run, and counts as stopped.</summary>
    public bool IsLocked { get; set; }

    public RollStopSetting? m_rollStopSetting { get; set; }

    /// <summary>Swings along a curve in place of the bounce.</summary>
    public bool m_bUseJux_ReboundEffect { get; private set; }

    public List<CSlotUnit> m_listSlotUnit { get; } = [];

    /// <summary>The reel has its last target and is about to rest: the moment for its sound.</summary>
    public Signal m_funOnStop { get; } = new();

    public virtual void init(CBarManager mother, Atlas? atlas, string[] names)
    {
        m_mother = mother;
        if (Node.Get<Panel>() is { } window)
        {
            window.BaseClip = Rect.Around(default, new(m_iWidth, m_iUnitConut * m_iHeight));
            window.ClipOffset = new(0, -m_iUnitConut * m_iHeight / 2f);
        }
        m_aryiTarget = new int[m_iUnitConut];
        m_aryIndex = new int[m_iUnitConut + 1];
        for (var i = 0; i <= m_iUnitConut; i++)
        {
            var cell = m_prefabsSlotUnit.Create<CSlotUnit>(Node);
            cell.init(m_iWidth, m_iHeight, atlas, names);
            cell.Node.Name = i.ToString();
            cell.Node.LocalPosition = new(0, -m_iHeight * i, 0);
            m_listSlotUnit.Add(cell);
            m_aryIndex[i] = i;
        }
        setRandom();
    }

    /// <summary>Starts to run, if it rests. Without targets those before stay.</summary>
    public virtual void setRun(int[]? targets)
    {
        if (targets != null)
            m_aryiTarget = targets;
        if (m_eStep == enuStep.Idle && !IsLocked)
            setStep(enuStep.Run);
    }

    /// <summary>Brings the targets in and comes to rest; does nothing unless it runs.</summary>
    public virtual void setStop()
    {
        if (m_eStep == enuStep.Run)
            setStep(enuStep.ReadyToStop);
    }

    /// <summary>Comes to rest on what happens to be there.</summary>
    public virtual void setStrongStop()
    {
        if (m_eStep is enuStep.Run or enuStep.ReadyToStop)
            setStep(enuStep.Stop);
    }

    /// <summary>Shows targets on the resting strip at once, from bottom to top: the other way round than a stop.</summary>
    public virtual void ResetAssign(int[] targets)
    {
        m_iEndCount = 0;
        m_aryiTarget = targets;
        for (var i = 0; i < m_iUnitConut; i++)
            changeIcon(i, true);
    }

    public virtual void tick()
    {
        switch (m_eStep)
        {
            case enuStep.Run:
                TickRun();
                break;
            case enuStep.ReadyToStop:
                TickReadyToStop();
                break;
            case enuStep.Stop:
                m_fCurrentHead -= m_fCurrentSpeed;
                if (m_fCurrentHead <= 0)
                    setStep(enuStep.Shock);
                fixPositioning();
                break;
            case enuStep.Shock when m_bUseJux_ReboundEffect && m_juxRollStop_ReboundEffect != null:
                if (m_juxRollStop_ReboundEffect.doEffect(ref m_fCurrentHead))
                    onFinish();
                fixPositioning();
                break;
            case enuStep.Shock:
                TickBounce();
                break;
        }
    }

    public virtual void fixPositioning()
    {
        for (var i = 0; i < m_listSlotUnit.Count; i++)
        {
            m_v3FixPos.Y = m_fCurrentHead - i * m_iHeight;
            m_listSlotUnit[getIndex(i)].Node.LocalPosition = m_v3FixPos;
        }
    }

    public virtual int getRandomPic() => Maths.RandomInt(0, m_mother.m_arySName.Length);

    /// <param name="end">Brings in the next target, the lowest first.</param>
    public virtual void changeIcon(int position, bool end) =>
        m_listSlotUnit[getIndex(position)]
            .setIcon(end ? m_aryiTarget[m_iUnitConut - m_iEndCount++ - 1] : getRandomPic());

    public virtual void playStopSound() => m_funOnStop.Call();

    public virtual void onFinish()
    {
        (m_eStep, m_iTickTime) = (enuStep.Idle, 0);
        m_mother.onBarStop();
    }

    public void setStep(enuStep step)
    {
        (m_eStep, m_iTickTime) = (step, 0);
        switch (step)
        {
            case enuStep.Run:
                m_fCurrentSpeed = 1;
                break;
            case enuStep.ReadyToStop:
                m_iEndCount = 0;
                break;
            case enuStep.Stop:
                playStopSound();
                break;
            case enuStep.Shock:
                m_fStopDegree = 0;
                m_juxRollStop_ReboundEffect?.resetEffect();
                break;
        }
    }

    /// <summary>Everything moves one place down, and the spare cell comes to the top.</summary>
    public void fixListIndex()
    {
        for (var i = 0; i < m_aryIndex.Length; i++)
            m_aryIndex[i] = m_aryIndex[i] < 1 ? m_iUnitConut : m_aryIndex[i] - 1;
    }

    public bool isRun() => m_eStep != enuStep.Idle;

    /// <summary>Hides the icon at this place until the cell gets another one.</summary>
    public void setDisable(int position) => m_listSlotUnit[getIndex(position)].setEnable(false);

    public int getIndex(int position) => m_aryIndex[Math.Clamp(position, 0, m_iUnitConut)];

    public void setRandom()
    {
        foreach (var cell in m_listSlotUnit)
            cell.setIcon(getRandomPic());
    }

    public void setGameSpeed(float runSpeed, float speedUp) => (m_fRunSpeed, m_fSpeedUp) = (runSpeed, speedUp);

    public void setUseJuxReboundEffect(bool use)
    {
        m_bUseJux_ReboundEffect = use;
        if (use && m_rollStopSetting != null)
            m_juxRollStop_ReboundEffect ??= new(m_rollStopSetting, m_iHeight);
    }

    private void TickRun()
    {
        m_fCurrentSpeed = MathF.Min(m_fCurrentSpeed + m_fSpeedUp, m_fRunSpeed);
        if (MoveDown())
            changeIcon(0, false);
        fixPositioning();
        if (m_iAutoStopTick >= 0 && ++m_iTickTime >= m_iAutoStopTick)
            setStop();
    }

    private void TickReadyToStop()
    {
        if (MoveDown())
        {
            changeIcon(0, true);
            if (m_iEndCount == m_aryiTarget.Length)
                setStep(enuStep.Stop);
        }
        fixPositioning();
    }

    /// <summary>True when the next cell has come in at the top.</summary>
    private bool MoveDown()
    {
        m_fCurrentHead -= m_fCurrentSpeed;
        if (m_fCurrentHead > 0)
            return false;
        m_fCurrentHead += m_iHeight;
        fixListIndex();
        return true;
    }

    private void TickBounce()
    {
        m_fCurrentSpeed *= m_fSlowDown;
        if (m_fCurrentSpeed < 1)
        {
            m_fCurrentHead = 0;
            fixPositioning();
            onFinish();
            return;
        }
        m_fCurrentHead = -m_fCurrentSpeed * MathF.Cos(m_fStopDegree);
        m_fStopDegree += m_fPowerDown;
        fixPositioning();
    }
}
