/*
 * Runs the reward event in the lobby: it asks the server for the state, opens the panel during the
 * greetings and keeps the lobby button up to date. RequestActive sends the question early, and
 * CheckAndOpenActive later opens the panel, waits for the reply or ends the greeting step.
 * OpenActive loads the panel on first use and is called again when the load is done. The fields
 * here are filled by the reply parsers, and ShowRewards hands them to the panel.
 */
using Engine;
using Lobby;
using Utility;
using static HundredfoldActivity.HundredfoldMessages;

namespace HundredfoldActivity;

/// <summary>Seven rewards that fall due one after the other, the last a hundred times the first.</summary>
public sealed partial class HundredfoldActivePackageParse : LobbyFeature
{
    private const int WaitingText = 63;
    private const string DownloadFileName = "HundredfoldActivity";
    private const string PlayerPrefsKey = "HundredfoldActivityInGame";

    /// <summary>
    /// Shared by the greetings' wait for the state and the wait for a collected reward; either
    /// reply stops it.
    /// </summary>
    private readonly EventWatchdog watchdog = new();
    private Lobby.Lobby lobby = null!;
    private HundredfoldActivityMgr? m_activityMgr;

    /// <summary>Those that are collected are 0.</summary>
    private long[] m_llistReward = [];
    /// <summary>
    /// The server's time in the last state reply, the lower bound for ServerTime.
    /// </summary>
    private DateTime toldTime;
    private DateTime m_dCloseTime;
    private DateTime m_dNextGetRewardTime;

    /// <summary>It opens by itself only once in a login.</summary>
    private bool m_bFirstOpen = true;
    private bool m_bActiveOpen;

    /// <summary>A reward was due when the server last told.</summary>
    private bool m_bOnStartOpen;
    /// <summary>
    /// A state reply has come since RequestActive last cleared this.
    /// </summary>
    private bool m_bGetData;

    /// <summary>The greetings wait for the state.</summary>
    private bool m_bWiatData;

    /// <summary>The first game that is entered while there are rewards tells of them, and no later one.</summary>
    private bool CanShowGameTip => m_bActiveOpen && Preferences.GetInt(PlayerPrefsKey) != 1;

    /// <summary>The lobby's clock may lag behind the last reply, and a reward that is due would seem not to be.</summary>
    private DateTime ServerTime =>
        Lobby.ServerClock.BestKnownTime > toldTime ? Lobby.ServerClock.BestKnownTime : toldTime;

    public override void Register() => Template.Register(DownloadFileName, HundredfoldActivityMgr.Build);

    public override void Attach(Lobby.Lobby lobby)
    {
        this.lobby = lobby;
        lobby.Hear(EMainCommand.HundredfoldActivity, rcvPacket);
        lobby.g_lobbyReadyServerEventMgr.RegisterEvent(Greetings.AskForEnvelopes, RequestActive);
        lobby.g_lobbyReadyServerEventMgr.RegisterEvent(Greetings.Envelopes, CheckAndOpenActive);
        // Detach has to take this handler off again, or a later game load would still call into
        // this lobby.
        GameFramework.onLoadGameCompleted.Add(ShowGameTip);
    }

    public override void Detach() => SkipGameTip();

    public void SkipGameTip() => GameFramework.onLoadGameCompleted.Remove(ShowGameTip);

    public void OpenActive()
    {
        GameSelectHandler.cancelAutoGoToGame();
        // The first call finds no panel and starts the load. OnMgrDownloadEnd sets the field and
        // calls again, and that call takes this branch.
        if (m_activityMgr != null)
        {
            m_activityMgr.Open();
            // Shows what is already known at once; the reply to the question below redraws it.
            ShowRewards();
            // they grow with the player's level
            Ask(State);
            return;
        }
        Public.AssetMgr.Instance.LoadFile(
            DownloadFileName,
            OnMgrDownloadEnd,
            showLoading: true,
            parent: lobby.functionPanel
        );
    }

    private static void Ask(byte what) => XMain.instance?.send([0, (byte)EMainCommand.HundredfoldActivity, what]);

    private static void SetShowGameTip() => Preferences.SetInt(PlayerPrefsKey, 1);

    private void ShowGameTip()
    {
        // Leaving here does not mark the tip as shown, so a player in a tutorial still gets it
        // with a later game.
        if (!CanShowGameTip || lobby.Tutorials.InTutorial || lobby.Tutorials.NeedNewPlayerTutorial)
            return;
        SetShowGameTip();
        lobby.g_NotifyPanel?.SetNeedShow("百倍紅包活動中！\n記得每天回大廳領一包。");
    }

    private void RequestActive()
    {
        // Once the panel has opened by itself the state is not asked for here again, and the flags
        // keep their values.
        if (m_bFirstOpen)
        {
            m_bWiatData = m_bGetData = false;
            Ask(State);
        }
        // The step ends without waiting for the reply; CheckAndOpenActive deals with one that is
        // still on its way.
        lobby.g_lobbyReadyServerEventMgr.OnEventEnd();
    }

    /// <summary>
    /// Has three outcomes: wait for the state, open the panel, or end the step. After a wait the
    /// state reply calls it again, now with m_bGetData set, so it cannot wait twice.
    /// </summary>
    private void CheckAndOpenActive()
    {
        m_bWiatData = !m_bGetData;
        if (m_bWiatData)
        {
            // The watchdog gets OnActivityClose, so that a missing reply does not hold up the
            // greetings behind this step.
            watchdog.Start(OnActivityClose);
            XMain.instance?.loadingMgr.SetLoadingMsg(ZibUtility.GetSystemMsg(WaitingText));
            Ask(State);
        }
        // a newcomer learns to spin first
        else if (
            m_bOnStartOpen
            && m_bActiveOpen
            && m_bFirstOpen
            && !lobby.Tutorials.NeedNewPlayerTutorial
            && !lobby.Tutorials.InTutorial
        )
        {
            // Cleared only here: a player who opens the panel by the button does not use up the
            // automatic opening.
            m_bFirstOpen = false;
            OpenActive();
        }
        else
            OnActivityClose();
    }

    private void OnMgrDownloadEnd(Node panel)
    {
        m_activityMgr = panel.Need<HundredfoldActivityMgr>();
        // The last action closes the event locally when its time runs out, without waiting for a
        // reply.
        m_activityMgr.Init(OnClickCollectBtn, OnActivityClose, () => m_bActiveOpen = false);
        OpenActive();
    }

    /// <summary>
    /// Needs a loaded panel, which the callers make sure of. While m_bActiveOpen is set, the list
    /// holds RewardCount entries, as the panel expects.
    /// </summary>
    private void ShowRewards()
    {
        if (m_bActiveOpen)
            m_activityMgr!.SetReward(m_llistReward, ServerTime, m_dNextGetRewardTime, m_dCloseTime);
        else
            m_activityMgr!.OnEndTimeTimeOut();
    }

    private void OnClickCollectBtn()
    {
        // The panel has its own wait cover, so no other loading display is asked for.
        watchdog.Start(OnNotCollected, showsLoading: false);
        Ask(GetGift);
    }

    /// <summary>
    /// Reached when the panel closes, when there is nothing to open and when the watchdog gives up.
    /// In each case the greetings go on.
    /// </summary>
    private void OnActivityClose()
    {
        m_bWiatData = false;
        SetLobbyButton();
        lobby.g_lobbyReadyServerEventMgr.EndStep(Greetings.Envelopes);
    }

    private void SetLobbyButton()
    {
        if (lobby.g_TopBar is not { } bar)
            return;
        bar.InitHundredfoldActivityLobbyBtn(m_bActiveOpen, ServerTime, m_dCloseTime, OpenActive);
        bar.SetHundredfoldActivityTime(ServerTime, m_dNextGetRewardTime);
        // The button was just set up above, so inside a game it has to be hidden again after every
        // update.
        if (XMain.instance is { IsInGame: true } || Game251.Game251Main.IsInTournamentGame)
            bar.SetTopObjectActive(false);
    }
}
