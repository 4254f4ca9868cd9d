/*
 * Passes a derived panel's calls on to the static stack and lock in ScreenMgr, which panels share.
 */
using Engine;

/// <summary>A panel that the back key closes.</summary>
public abstract class CanBackPanel : Component
{
    protected virtual void LockBackEvent() => ScreenMgr.SetUnLockDoEvent(false);

    /// <summary>
    /// One flag, not a count: a single unlock ends any number of locks.
    /// </summary>
    protected virtual void UnlockBackEvent() => ScreenMgr.SetUnLockDoEvent(true);

    protected void AddBackEvent(
        bool canDisableScreen,
        bool canDisableClose,
        bool ignoreLock,
        Node? screen,
        Node? close,
        ScreenData.OnClose onClose
    ) => ScreenMgr.AddScreenEvent(canDisableScreen, canDisableClose, ignoreLock, screen, close, onClose);

    protected void DoBackEvent() => ScreenMgr.DoScreenEvent();

    /// <summary>
    /// Drops other panels' entries too, and runs no close callback.
    /// </summary>
    protected void ClearBackEvent() => ScreenMgr.ClearScreenEvent();
}
