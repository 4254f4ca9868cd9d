using Engine;
using Utility;

namespace Rate;

/// <summary>
/// The step after every round that asks the server whether the player has rated the app. If not, and the round was a
/// super win, he is asked to. The house also learns from that question that the round has been seen.
/// </summary>
public sealed class RateUsControl : Lobby.LobbyFeature
{
    private const int Rating_Message_Content = 520095;
    private const string App_Store_Name_Google = "Google Play";

    private RateControl? m_rateControl;
    private bool m_bIsNeedOpen;
    private bool willAutoClose;

    /// <summary>The chain waits for the server's reply. A reply after the time-out must not end another one.</summary>
    private bool isAsking;

    /// <summary>The watchdog runs for this step, and not for another request.</summary>
    private bool isWatched;

    /// <summary>Nobody is there to be asked: a test or a picture.</summary>
    public bool IsSkipped { get; set; }

    private static XMain? Shell => XMain.isDestroy ? null : XMain.instance;

    private static Lobby.EventChainMgr? Chain => Shell?.lobby?.g_beforeAutoBetEventMgr;

    public override void Register() => Template.Register("RatePanel", RateControl.Build);

    public override void Attach(Lobby.Lobby lobby)
    {
        lobby.Hear(EMainCommand.RateUs, RcvCheckAlreadyRate);
        lobby.g_beforeAutoBetEventMgr.RegisterEvent(Lobby.RoundEndSteps.Rating, OpenRateUs);
    }

    /// <summary>A great win was shown: ask after this round.</summary>
    public void RegisteredNeedOpen(bool autoClose) => (m_bIsNeedOpen, willAutoClose) = (true, autoClose);

    public void UnRegisteredNeedOpen() => m_bIsNeedOpen = false;

    public void DownloadRateControl(Node panel)
    {
        m_rateControl = panel.Need<RateControl>();
        var message = ZibUtility.GetSystemMsg(Rating_Message_Content, App_Store_Name_Google);
        m_rateControl.Init(Lobby.BasicInfo.UserID, message, OnRateUsEnd, SendRate);
        m_rateControl.Open(willAutoClose);
    }

    private static void SendRate(int stars) => Shell?.send([0, (byte)EMainCommand.RateUs, 2, (byte)stars]);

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
        if (!isAsking)
            return true;
        if (isWatched)
            Shell?.ConnectionInterrupter.StopConnect();
        (isAsking, isWatched) = (false, false);
        OpenPanel(m_bIsNeedOpen && !IsSkipped && payload is [_, _, 0, ..]);
        return true;
    }

    private void OpenPanel(bool opens)
    {
        if (!opens || Shell?.lobby is not { Tutorials.DoingNewPlayerTutorial: false, IsFeatureOpen: false } lobby)
        {
            OnRateUsEnd();
            return;
        }
        m_bIsNeedOpen = false;
        Lobby.Lobby.AfterGreatWin(() =>
        {
            if (m_rateControl != null)
                m_rateControl.Open(willAutoClose);
            else
                lobby.g_Creator.downloadRatePanel(DownloadRateControl);
        });
    }

    private void OnRateUsEnd()
    {
        (isAsking, isWatched) = (false, false);
        Chain?.EndStep(Lobby.RoundEndSteps.Rating);
    }
}
