namespace Rate;

/// <summary>
/// The step after every round that asks the server whether the player has rated the app. The house learns from that
/// question that the round has been seen. The rating panel itself is not built yet.
/// </summary>
public sealed class RateUsControl : Lobby.LobbyFeature
{
    public const int ChainKey = 6;

    /// <summary>The chain waits for this step. A reply after the time-out must not end another one.</summary>
    private bool isAsking;

    /// <summary>The watchdog runs for this step, and not for another request.</summary>
    private bool isWatched;

    private static XMain? Shell => XMain.isDestroy ? null : XMain.instance;

    private static Lobby.EventChainMgr? Chain => Shell?.lobby?.g_beforeAutoBetEventMgr;

    public override void Attach(Lobby.Lobby lobby)
    {
        lobby.Hear(EMainCommand.RateUs, RcvCheckAlreadyRate);
        lobby.g_beforeAutoBetEventMgr.RegisterEvent(ChainKey, OpenRateUs);
    }

    /// <summary>A great win was shown: ask after this round.</summary>
    public void RegisteredNeedOpen(bool autoClose) { }

    /// <summary>The player leaves: drop the question.</summary>
    public void DisConnectClosePanel() { }

    private void OpenRateUs()
    {
        if (Shell is not { } shell)
            return;
        (isAsking, isWatched) = (true, !shell.ConnectionInterrupter.IsStart);
        if (isWatched)
            shell.ConnectionInterrupter.StartConnect(
                OnRateUsEnd,
                autoClear: true,
                showProgress: false,
                hideBackGround: true,
                needShowMessage: false,
                needShowLoading: false
            );
        shell.send([0, (byte)EMainCommand.RateUs, 1]);
    }

    private bool RcvCheckAlreadyRate(ref byte[] payload)
    {
        if (isWatched)
            Shell?.ConnectionInterrupter.StopConnect();
        OnRateUsEnd();
        return true;
    }

    private void OnRateUsEnd()
    {
        if (!isAsking)
            return;
        (isAsking, isWatched) = (false, false);
        Chain?.OnEventEnd();
    }
}
