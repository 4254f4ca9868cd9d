using Engine;

namespace Game.Tool;

/// <summary>
/// The steps of a round, one at a time in the order of their numbers. Each waits for its time and, if it must, for a
/// condition. The owner updates the chain each frame.
/// </summary>
public sealed class GameEventChainMgr
{
    private readonly SortedList<int, EventData> m_dicEvent = [];
    private EventData? nowSetect;
    private int m_iNowState;
    private float m_fTime;
    private bool m_bStart;
    private bool callChange;

    /// <summary>The chain was cleared by a step of its own, whose frame ends there.</summary>
    private bool needReturn;

    /// <param name="action">Called once in each run, when the time has come.</param>
    /// <param name="waitTime">Seconds on the chain's clock, which stands still while a step waits for anything else.</param>
    /// <param name="needResetTime">The clock starts over after this step; if not, the next one counts from the same moment.</param>
    /// <param name="autoChangeNext">Goes on by itself; if not, the chain waits for <see cref="ChangeNextEvent"/>.</param>
    /// <param name="anotherCheck">The step is over only once this says so.</param>
    public void RegisterEvent(
        int iOrder,
        Action? action,
        float waitTime,
        bool needResetTime = true,
        bool autoChangeNext = true,
        Func<bool>? anotherCheck = null
    )
    {
        if (!m_dicEvent.TryAdd(iOrder, new(action, waitTime, needResetTime, autoChangeNext, anotherCheck)))
            Log.Error($"{iOrder}_已被註冊");
    }

    public void UnRegisterEvent(int iOrder) => m_dicEvent.Remove(iOrder);

    public void UnRegisterAll()
    {
        needReturn |= m_bStart;
        m_dicEvent.Clear();
        (m_bStart, m_iNowState, m_fTime) = (false, 0, 0);
    }

    /// <summary>Starts at the first step, unless the chain runs already.</summary>
    public void StartEvent()
    {
        if (m_bStart)
            return;
        (m_iNowState, m_fTime) = (0, 0);
        if (m_dicEvent.Count == 0)
            return;
        foreach (var step in m_dicEvent.Values)
            step.alreadtTrriger = false;
        nowSetect = m_dicEvent.Values[0];
        m_bStart = true;
    }

    /// <summary>Goes on at the end of the frame, whatever the present step waits for.</summary>
    public void ChangeNextEvent() => callChange |= m_bStart;

    /// <summary>Leaves the present step if it is this one.</summary>
    public void CancellAction(Action action)
    {
        if (nowSetect == null || !action.Equals(nowSetect.updateEvent))
            return;
        (m_fTime, nowSetect) = (0, null);
        ChangeNextEvent();
    }

    public void Update()
    {
        if (!m_bStart)
            return;
        if (nowSetect is { } step)
        {
            if (!FrameTime.HasReached(m_fTime, step.waitTime))
                m_fTime += Time.Delta;
            else if (!Play(step))
                return;
        }
        if (!callChange)
            return;
        callChange = false;
        SetNext();
    }

    /// <summary>Goes to the next step; after the last one the chain ends.</summary>
    public void SetNext()
    {
        m_iNowState++;
        if (m_iNowState < m_dicEvent.Count)
            nowSetect = m_dicEvent.Values[m_iNowState];
        else
            (m_bStart, m_iNowState, nowSetect) = (false, 0, null);
    }

    /// <summary>False if the step has cleared the chain.</summary>
    private bool Play(EventData step)
    {
        if (!step.alreadtTrriger)
        {
            step.alreadtTrriger = true;
            step.updateEvent?.Invoke();
        }
        if (needReturn)
        {
            needReturn = false;
            return false;
        }
        if (step.anotherCheck?.Invoke() == false)
            return true;
        if (step.needResetTime)
            m_fTime = 0;
        if (step.autoChangeNext)
            SetNext();
        else
            nowSetect = null;
        return true;
    }

    private sealed record EventData(
        Action? updateEvent,
        float waitTime,
        bool needResetTime,
        bool autoChangeNext,
        Func<bool>? anotherCheck
    )
    {
        /// <summary>It has had its call in this run.</summary>
        public bool alreadtTrriger { get; set; }
    }
}
