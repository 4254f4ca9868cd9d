using Engine;

namespace Game251;

/// <summary>While a window lies over the tournament's page, the back key is for that window and not for the page.</summary>
internal sealed class ClosesOnBack : Component
{
    private bool isAwaited;

    public Action Close { get; set; } = null!;

    // the screen of prizes stays open for the next prize, and then takes the key again
    protected override void OnUpdate()
    {
        if (!isAwaited)
            ScreenMgr.AddScreenEvent(false, false, false, null, null, OnBack);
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
