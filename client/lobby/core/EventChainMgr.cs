using Engine;

namespace Lobby;

/// <summary>
/// Runs steps one after another in the order of their keys. A step tells with <see cref="OnEventEnd"/> that it is over:
/// at once, after a reply, when its window closes. Features add their steps without knowing each other.
/// </summary>
public sealed class EventChainMgr
{
    private readonly SortedDictionary<int, Action> steps = [];
    private Action? m_dFinalEvent;
    private bool m_bStart;

    /// <summary>The key of the running step, which may have been removed meanwhile; less than any key before the first.</summary>
    private int running;

    public bool HasSteps => steps.Count > 0;

    /// <summary>A key that is taken keeps its step. During a run a step still has its turn if its key lies ahead.</summary>
    public void RegisterEvent(int key, Action step)
    {
        if (!steps.TryAdd(key, step))
            Log.Error($"{key}_已被註冊");
    }

    public void UnRegisterEvent(int key) => steps.Remove(key);

    /// <summary>
    /// Begins a run that ends with <paramref name="finalEvent"/>; ignored during another one. A chain without steps waits
    /// for one <see cref="OnEventEnd"/> all the same.
    /// </summary>
    public void StartEvent(Action? finalEvent)
    {
        if (m_bStart)
            return;
        (m_bStart, running, m_dFinalEvent) = (true, int.MinValue, finalEvent);
        RunNext();
    }

    /// <summary>The running step is over.</summary>
    public void OnEventEnd()
    {
        if (!m_bStart || RunNext())
            return;
        var final = m_dFinalEvent;
        CancelFinalEvent();
        final?.Invoke();
    }

    /// <summary>For what may also close outside its step: it must not end another's.</summary>
    public void EndStep(int key)
    {
        if (m_bStart && running == key)
            OnEventEnd();
    }

    /// <summary>For what the running step does, now or later: if that throws, nothing else would ever end the step.</summary>
    public void Contain(Action part)
    {
        var key = running;
        try
        {
            part();
        }
        catch (Exception error)
        {
            Log.Error(error, $"Step {key}");
            EndStep(key);
        }
    }

    /// <summary>Ends the run where it stands.</summary>
    public void CancelFinalEvent() => (m_dFinalEvent, m_bStart) = (null, false);

    private bool RunNext()
    {
        var (key, step) = steps.FirstOrDefault(step => step.Key > running);
        if (step == null)
            return false;
        running = key;
        Contain(step);
        return true;
    }
}
