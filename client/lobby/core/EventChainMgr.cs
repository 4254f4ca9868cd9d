using Engine;

namespace Lobby;

/// <summary>
/// Runs steps one after another in the order of their keys. A step tells with <see cref="OnEventEnd"/> that it is over:
/// at once, after a reply, when its window closes. Features add their steps without knowing each other.
/// </summary>
public sealed class EventChainMgr
{
    private readonly Dictionary<int, Action> m_dicEvent = [];
    private readonly List<int> m_ilistKey = [];
    private Action? m_dFinalEvent;

    /// <summary>The place of the running step in the list of keys.</summary>
    private int m_iNowState;
    private bool m_bStart;

    public bool HasSteps => m_ilistKey.Count > 0;

    /// <summary>A key that is taken keeps its step.</summary>
    public void RegisterEvent(int key, Action step)
    {
        if (m_dicEvent.TryAdd(key, step))
            m_ilistKey.Add(key);
        else
            Log.Error($"{key}_已被註冊");
        if (m_bStart)
            m_ilistKey.Sort();
    }

    public void UnRegisterEvent(int key)
    {
        var place = m_ilistKey.IndexOf(key);
        if (place < 0)
            return;
        m_ilistKey.RemoveAt(place);
        m_dicEvent.Remove(key);
        if (m_iNowState > 0 && m_iNowState >= place)
            m_iNowState--;
    }

    /// <summary>
    /// Begins a run that ends with <paramref name="finalEvent"/>; ignored during another one. A chain without steps waits
    /// for one <see cref="OnEventEnd"/> all the same.
    /// </summary>
    public void StartEvent(Action? finalEvent)
    {
        if (m_bStart)
            return;
        (m_bStart, m_iNowState, m_dFinalEvent) = (true, 0, finalEvent);
        m_ilistKey.Sort();
        RunStep();
    }

    /// <summary>The running step is over.</summary>
    public void OnEventEnd()
    {
        if (!m_bStart)
            return;
        m_iNowState++;
        if (RunStep())
            return;
        var final = m_dFinalEvent;
        CancelFinalEvent();
        m_iNowState = 0;
        final?.Invoke();
    }

    /// <summary>For what may also close outside its step: it must not end another's.</summary>
    public void EndStep(int key)
    {
        if (m_bStart && m_iNowState < m_ilistKey.Count && m_ilistKey[m_iNowState] == key)
            OnEventEnd();
    }

    /// <summary>Ends the run where it stands.</summary>
    public void CancelFinalEvent() => (m_dFinalEvent, m_bStart) = (null, false);

    private bool RunStep()
    {
        if (m_iNowState >= m_ilistKey.Count)
            return false;
        m_dicEvent[m_ilistKey[m_iNowState]]();
        return true;
    }
}
