using Engine;

/// <summary>While its node is shown, the back key is for this and not for what lies beneath.</summary>
internal sealed class ClosesOnBack : Component
{
    private bool isAwaited;

    public Action Close { get; set; } = null!;

    public bool IgnoresLock { get; set; }

    // what is still open after the key takes it again
    protected override void OnUpdate()
    {
        if (!isAwaited)
            ScreenMgr.AddScreenEvent(false, false, IgnoresLock, null, null, OnBack);
        isAwaited = true;
    }

    protected override void OnDisabled()
    {
        isAwaited = false;
        ScreenMgr.CancelScreenEvent(OnBack);
    }

    private void OnBack()
    {
        isAwaited = false;
        Close();
    }
}
