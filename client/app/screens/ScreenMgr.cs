using Engine;

/// <summary>
/// The open panels, the newest on top: the back key closes that one. Panels close themselves through here too, so the
/// stack never holds one that is gone.
/// </summary>
public static class ScreenMgr
{
    private static readonly Stack<ScreenData> m_stScreenData = [];
    private static bool m_bUnLockDoEvent = true;

    public delegate void OnDoScreenEvent();

    public delegate void OnBackBtnLocked(bool isUnlocked);

    /// <summary>Told the new state each time the stack is locked or unlocked.</summary>
    public static event OnBackBtnLocked? OnBackBtnValueChanged;

    public static bool HasScreenEvent => m_stScreenData.Count > 0;

    private static bool MayClose => m_bUnLockDoEvent || (m_stScreenData.TryPeek(out var top) && top.g_bIsIngoreLock);

    /// <summary>Registers an open panel; the answer is for its close button.</summary>
    public static OnDoScreenEvent? AddScreenEvent(
        bool canDisableScreen,
        bool canDisableClose,
        bool ignoreLock,
        Node? screen,
        Node? close,
        ScreenData.OnClose? onClose
    )
    {
        if (onClose == null)
        {
            Log.Error("ScreenMgr不能沒有OnClose事件");
            return null;
        }
        ChangeTopActive(false);
        m_stScreenData.Push(new ScreenData(canDisableScreen, canDisableClose, ignoreLock, screen, close, onClose));
        return DoScreenEvent;
    }

    /// <summary>Closes the panel on top.</summary>
    public static void DoScreenEvent()
    {
        if (!MayClose || !m_stScreenData.TryPop(out var closed))
            return;
        Close(closed.g_OnClose.Invoke);
        ChangeTopActive(true);
    }

    /// <summary>Closes the panels with this callback, wherever they stand.</summary>
    public static void DoScreenEventByKey(ScreenData.OnClose key)
    {
        if (!MayClose)
            return;
        var kept = new Stack<ScreenData>();
        while (m_stScreenData.TryPop(out var screen))
        {
            if (screen.g_OnClose != key)
            {
                kept.Push(screen);
                continue;
            }
            Close(screen.g_OnClose.Invoke);
            ChangeTopActive(true);
        }
        foreach (var screen in kept)
            m_stScreenData.Push(screen);
    }

    /// <summary>Closes panels from the top down to the one with this callback.</summary>
    public static void DoScreenEventUntil(ScreenData.OnClose key)
    {
        while (m_stScreenData.TryPop(out var screen))
        {
            Close(screen.g_OnClose.Invoke);
            if (screen.g_OnClose == key)
                return;
        }
        Log.Error($"沒有{key.Method.Name}事件");
    }

    public static void DoAllScreenEvent()
    {
        while (m_stScreenData.TryPop(out var screen))
            Close(screen.g_OnClose.Invoke);
    }

    /// <summary>For a panel that closed itself by other means.</summary>
    public static void CancelLastScreenEvent()
    {
        if (!m_stScreenData.TryPop(out _))
            Log.Warn("沒有返回事件可取消");
    }

    /// <summary>Forgets the panels with this callback without closing them.</summary>
    public static void CancelScreenEvent(ScreenData.OnClose key)
    {
        var kept = m_stScreenData.Where(screen => screen.g_OnClose != key).Reverse().ToArray();
        m_stScreenData.Clear();
        foreach (var screen in kept)
            m_stScreenData.Push(screen);
    }

    /// <summary>Forgets all panels without closing them.</summary>
    public static void ClearScreenEvent() => m_stScreenData.Clear();

    /// <summary>Locked, the back key closes nothing but the panels that ignore it.</summary>
    public static void SetUnLockDoEvent(bool isUnlocked)
    {
        m_bUnLockDoEvent = isUnlocked;
        OnBackBtnValueChanged?.Invoke(isUnlocked);
    }

    /// <summary>A panel that fails to close must not take the ones below it with it.</summary>
    internal static void Close(Action close)
    {
        try
        {
            close();
        }
        catch (Exception error)
        {
            Log.Error(error, "Closing a panel");
        }
    }

    private static void ChangeTopActive(bool active)
    {
        if (!m_stScreenData.TryPeek(out var top))
            return;
        if (top.g_bCanDisableScreen && top.g_goScreen.IsAlive())
            top.g_goScreen.Active = active;
        if (top.g_bCanDisableClose && top.g_goClose.IsAlive())
            top.g_goClose.Active = active;
    }
}
