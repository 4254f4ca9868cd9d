using System.Collections;
using Engine;

namespace Game239;

/// <summary>A step of the lobby's chain after a spin: it holds the later steps back for a moment while free games are shown.</summary>
public sealed class FreeGameDelay : Component
{
    private const int orderForBeforeAutoBetEvent = Lobby.RoundEndSteps.FreeGamePause;
    private const float delayToExitFreeGamePanel = 1.5f;

    private readonly Lobby.EventChainMgr? BeforeAutoBetEventMgr = XMain.instance?.lobby?.g_beforeAutoBetEventMgr;

    /// <summary>Set by the view.</summary>
    public Func<bool> IsBusy { get; set; } = null!;

    protected override void OnCreated() => BeforeAutoBetEventMgr?.RegisterEvent(orderForBeforeAutoBetEvent, OnStep);

    protected override void OnDestroyed() => BeforeAutoBetEventMgr?.UnRegisterEvent(orderForBeforeAutoBetEvent);

    private void OnStep()
    {
        if (IsBusy())
            Run(EndLater());
        else
            BeforeAutoBetEventMgr!.OnEventEnd();
    }

    private IEnumerator EndLater()
    {
        yield return Wait.Seconds(delayToExitFreeGamePanel);
        BeforeAutoBetEventMgr!.OnEventEnd();
    }
}
