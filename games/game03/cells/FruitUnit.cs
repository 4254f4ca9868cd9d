using Engine;
using Games.Kit;
using Jux;
using Public;

namespace Game03;

/// <summary>
/// A cell of the board: a reel of its own with two icons that take turns. It counts how often the first has run through,
/// but only once it knows where to land.
/// </summary>
public sealed class FruitUnit : Component
{
    /// <summary>A cell that is told to stop lands after so many more passes.</summary>
    private const int m_nLastStopCount = 2;

    private const float BlurredFrom = 20;

    private STATE m_State;
    private RollStop_ReboundByAniCurve rollStop_ReboundByAniCurve = null!;
    private int[] strip = [];
    private bool m_bRecvResult;
    private bool m_bStoped;
    private bool m_bCanPlayStopSound;
    private bool isNextAbove;
    private int m_nMovingCount;
    private int m_nStopCount;
    private int m_nDestinationIndex;
    private int current;
    private int next;
    private float m_fSpeed;
    private float head;

    private enum STATE
    {
        IDLE,
        RUN,
        READYSTOP,
    }

    // set by the scene

    public Sprite m_Current { get; set; } = null!;

    public Sprite m_Next { get; set; } = null!;

    public float m_fIconHeight { get; set; }

    public GameSpeed_G03 Speed { get; set; } = null!;

    /// <summary>It begins to land. Tells whether this is to be heard.</summary>
    public Signal<bool> Landing { get; } = new();

    public bool IsAtRest => m_State == STATE.IDLE;

    public int Icon => m_nDestinationIndex;

    public bool IsShown
    {
        set => m_Current.Node.Active = value;
    }

    public void Show(int icon)
    {
        (m_State, m_nDestinationIndex, current, next, head, isNextAbove) = (STATE.IDLE, icon, icon, icon, 0, true);
        Place();
    }

    /// <summary>Runs until it is told where to land.</summary>
    /// <param name="icons">Those that pass by.</param>
    public void StartRun(int[] icons)
    {
        (strip, m_State, m_fSpeed, m_nMovingCount) = (icons, STATE.RUN, 1, 0);
        (m_bRecvResult, m_bStoped, isNextAbove, IsShown) = (false, false, true, true);
        next = DrawIcon();
    }

    /// <param name="stopCount">Lands after so many passes from now on.</param>
    public void SetResult(int destination, int stopCount, bool isHeard = true) =>
        (m_nDestinationIndex, m_nStopCount, m_bCanPlayStopSound, m_bRecvResult) = (
            destination,
            stopCount,
            isHeard,
            true
        );

    public void Stop()
    {
        if (m_State == STATE.RUN && !m_bStoped)
            (m_bStoped, m_nStopCount) = (true, m_nMovingCount + m_nLastStopCount);
    }

    protected override void OnCreated() => rollStop_ReboundByAniCurve = new(RollStopSetting.Heavy, (int)m_fIconHeight);

    protected override void OnUpdate()
    {
        if (m_State == STATE.IDLE)
            return;
        if (m_State == STATE.RUN)
            Run();
        else if (rollStop_ReboundByAniCurve.doEffect(ref head))
            (m_State, head) = (STATE.IDLE, 0);
        Place();
    }

    private void Run()
    {
        if (!m_bStoped)
        {
            m_fSpeed = Math.Min(m_fSpeed + Speed.g_fFruitUnit_SpeedUp, Speed.g_fFruitUnit_MaxSpeed);
            m_bStoped = m_bRecvResult && m_nMovingCount >= m_nStopCount - m_nLastStopCount;
        }
        if (m_bRecvResult && m_nMovingCount >= m_nStopCount && head <= 0)
        {
            m_State = STATE.READYSTOP;
            (next, isNextAbove) = (DrawIcon(), true);
            rollStop_ReboundByAniCurve.resetEffect();
            Landing.Call(m_bCanPlayStopSound);
            return;
        }
        if (head <= -m_fIconHeight)
        {
            head += 2 * m_fIconHeight;
            isNextAbove = false;
            if (m_bRecvResult)
                m_nMovingCount++;
            current = m_bRecvResult && m_nMovingCount >= m_nStopCount ? m_nDestinationIndex : DrawIcon();
        }
        else if (!isNextAbove && head <= 0)
            (next, isNextAbove) = (DrawIcon(), true);
        head -= Speed.g_fFruitUnit_MoveDistance * m_fSpeed;
    }

    private int DrawIcon() => strip[Maths.RandomInt(0, strip.Length)];

    private void Place()
    {
        var isFast = m_State == STATE.RUN && m_fSpeed > BlurredFrom;
        var names = isFast ? (Func<int, string>)SymbolNames.Blurred : SymbolNames.Of;
        (m_Current.SpriteName, m_Next.SpriteName) = (names(current), names(next));
        m_Current.Node.LocalPosition = new(0, head, 0);
        m_Next.Node.LocalPosition = new(0, head + (isNextAbove ? m_fIconHeight : -m_fIconHeight), 0);
    }
}
