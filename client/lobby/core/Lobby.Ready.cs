using Engine;
using Utility;

namespace Lobby;

/// <summary>What happens each time the player stands in the hall, be it after the login or after a game.</summary>
public sealed partial class Lobby
{
    /// <summary>The server puts the player out and says why.</summary>
    private const byte WithMessage = 1;
    private const int PutOutText = 338;

    private bool m_bCanDo249;

    /// <summary>The server wanted to put the player out while that was not possible.</summary>
    private byte[]? m_btAry249;

    public delegate void DLobbyReady();

    /// <summary>Called once, when the player stands in the hall again.</summary>
    public DLobbyReady? g_onLobbyReady { get; set; }

    /// <summary>Features that ask the server for their state each time the player stands in the hall.</summary>
    public Signal g_dOnCheck { get; } = new();

    /// <summary>Features that greet a player who comes from the login.</summary>
    public Signal g_dOnStartHintEvent { get; } = new();

    /// <summary>What greets the player in the hall, one after the other: see <see cref="Greetings"/>.</summary>
    public EventChainMgr g_lobbyReadyServerEventMgr { get; } = new();

    /// <summary>In a game the server has to wait before it puts the player out.</summary>
    public void setCannotDo249() => m_bCanDo249 = false;

    public void OnReadyInLobby()
    {
        if (Root.IsInLobby)
        {
            // the last text's OK starts the steps
            if (!Root.getIsRecvServerMsg)
                StartOnLobbyReadyServerEvent();
            m_bCanDo249 = true;
            if (m_btAry249 is { } kept)
            {
                m_btAry249 = null;
                RcvBrokenConnect(ref kept);
            }
        }
        var ready = g_onLobbyReady;
        g_onLobbyReady = null;
        ready?.Invoke();
    }

    public void StartOnLobbyReadyServerEvent()
    {
        g_rateUsControl.UnRegisteredNeedOpen();
        if (!Tutorials.NeedGoTutorialGame)
            g_lobbyReadyServerEventMgr.StartEvent(null);
    }

    /// <summary>
    /// The player has gone on into a game, perhaps by a banner that greeted him: the greetings that were still to come are
    /// over, or the ones after the game would wait for them for ever.
    /// </summary>
    public void EndGreetings()
    {
        g_lobbyReadyServerEventMgr.CancelFinalEvent();
        Tutorials.EndOldPlayerTutorial();
        Root.SetNotComeFromLogin();
    }

    /// <summary>Leaves the daily bonus and the banners out of the greetings: for tests, pictures, and the way straight into a game.</summary>
    public void SkipOffers()
    {
        g_lobbyReadyServerEventMgr.UnRegisterEvent(Greetings.DailyBonus);
        g_lobbyReadyServerEventMgr.UnRegisterEvent(Greetings.Banners);
        SkipOldPlayerTutorial();
    }

    /// <summary>For tests and pictures, whose accounts have no new player's tutorial and so count as returning.</summary>
    public void SkipOldPlayerTutorial() => g_lobbyReadyServerEventMgr.UnRegisterEvent(Greetings.OldPlayerTutorial);

    /// <summary>Keeps away what comes unasked: the seven envelopes, the rating, and the notice of the ranking's end.</summary>
    public void SkipReminders()
    {
        g_lobbyReadyServerEventMgr.UnRegisterEvent(Greetings.Envelopes);
        Feature<HundredfoldActivity.HundredfoldActivePackageParse>().SkipGameTip();
        g_rateUsControl.IsSkipped = true;
        Feature<Rank.RankPacketParse>().SkipWillCloseTip();
    }

    private void RegisterLobbyReadyServerEvent()
    {
        g_lobbyReadyServerEventMgr.RegisterEvent(Greetings.Checks, SendCheckPackaget);
        g_lobbyReadyServerEventMgr.RegisterEvent(Greetings.Hints, StartLobbyReadyHint);
    }

    private void UnRegisterLobbyReadyServerEvent()
    {
        // the album takes its own away
        for (var key = Greetings.AskForEnvelopes; key <= Greetings.Hints; key++)
            g_lobbyReadyServerEventMgr.UnRegisterEvent(key);
        g_dOnStartHintEvent.Clear();
    }

    private void SendCheckPackaget()
    {
        GameSelectHandler.SendNotLimitGameSataRequest();
        Discount.CheckBetCostOff();
        g_dOnCheck.Call();
        g_lobbyReadyServerEventMgr.OnEventEnd();
    }

    private void StartLobbyReadyHint()
    {
        if (Root.IsComeFromLogin)
        {
            g_dOnStartHintEvent.Call();
            OpenHintPanel(HintPanel.EHint.Ranking);
        }
        Root.SetNotComeFromLogin();
        Feature<SurveyController>().StartSurveyIfNeed(g_lobbyReadyServerEventMgr.OnEventEnd);
    }

    /// <summary>The server puts the player out.</summary>
    public bool RcvBrokenConnect(ref byte[] payload)
    {
        if (!m_bCanDo249)
        {
            m_btAry249 = payload;
            return true;
        }
        if (payload is [_, _, WithMessage, ..])
            UIMsgBox.Show(EMessageType.ERROR, ZibUtility.GetSystemMsg(PutOutText));
        XMain.isAutoLogin = false;
        Root.LogoutWithoutCheckFBState("");
        return true;
    }
}
