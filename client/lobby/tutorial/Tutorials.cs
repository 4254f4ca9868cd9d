/*
 * Decides at login whether a tutorial is due and brings the player to the place where it can go
 * on. Attach hooks InitializeTutorial to the login package; from the last finished step it either
 * sends him into a game or opens the window that the next step explains. Later the lobby's queue
 * of greetings calls BeginNewPlayerTutorial and StartOldPlayerTutorial, which create the tutorial
 * object or let a running one continue. At most one is held, in g_Tutorial, until ForgetTutorial
 * lets it go. A greeting that has nothing to show must still end its event, or the queue would
 * wait for it.
 */
using System.Collections;
using Communication;
using Engine;
using Utility;
using Step = NewPlayerStep;

namespace Lobby;

/// <summary>
/// The server keeps how far a new player's tutorial has come. This finds out what that asks for: nothing, a game that
/// comes before the lobby, or a window; the tutorials themselves run on their own.
/// </summary>
public sealed class Tutorials : LobbyFeature
{
    private static readonly byte[] END_TUTORIAL_PACKET = [0, (byte)EMainCommand.EndTutorial, 1];

    private Lobby lobby = null!;
    /// <summary>
    /// Kept after the draw so that a retry enters the same game, and so that failed downloads of
    /// other games can be told apart.
    /// </summary>
    private int m_iTutorialGameID;

    public ITutorial? g_Tutorial { get; private set; }

    /// <summary>The new player's tutorial is due.</summary>
    public bool NeedNewPlayerTutorial { get; set; }

    /// <summary>
    /// Also set before the tutorial object exists, when he resumes at the achievement. On its own
    /// it is enough to let BeginNewPlayerTutorial start.
    /// </summary>
    public bool DoingNewPlayerTutorial { get; set; }

    public bool DoingOldPlayerTutorial { get; set; }

    /// <summary>The new player's tutorial waits for his next login, which finds it where it was.</summary>
    public bool IsPutOff { get; set; }

    /// <summary>Events hold their own news back.</summary>
    public bool NeedTutorialEvent { get; set; }

    public long tutorialFinishMoney { get; private set; }

    /// <summary>
    /// Lives in the root's local settings, not in this object, so it does not go away with the
    /// lobby.
    /// </summary>
    public bool NeedOldPlayerTutorial
    {
        get => Root.localSetting.NeedOldPlayerTutorial;
        set => Root.localSetting.NeedOldPlayerTutorial = value;
    }

    /// <summary>A game has to be played before the lobby is shown.</summary>
    public bool NeedGoTutorialGame
    {
        get;
        set
        {
            field = value;
            // The ready step is the opposite of the value: true holds the lobby back, false marks
            // the step as done. It is written even when the value stays the same, so assigning
            // false at login matters although the property already starts as false.
            LobbyReadyCheck._Instance.Set(EReadyStep.GameTutorialEnd, !value);
        }
    }

    /// <summary>
    /// Counts the friend tutorial too, which InTutorial leaves out because it sets neither flag.
    /// </summary>
    public bool HasTutorial => g_Tutorial != null;

    public bool InTutorial => DoingNewPlayerTutorial || DoingOldPlayerTutorial;

    public static bool IsGameEnableReady => LobbyReadyCheck._Instance.Has(EReadyStep.GameEnable);

    private static XMain Root => XMain.instance!;

    /// <summary>
    /// The last step done, not the one to show. NewPlayerTutorial goes on with the one after it,
    /// except that Spin leads straight to Level_Introduction.
    /// </summary>
    private static Step LastFinished => (Step)Root.localSetting.TutorialStep;

    public override void Attach(Lobby lobby)
    {
        this.lobby = lobby;
        lobby.Hear(EMainCommand.TutorialFinishedMoney, ReceiveTutorialFinishedMoney);
        lobby.g_lobbyReadyServerEventMgr.RegisterEvent(Greetings.NewPlayerTutorial, BeginNewPlayerTutorial);
        lobby.g_lobbyReadyServerEventMgr.RegisterEvent(Greetings.OldPlayerTutorial, StartOldPlayerTutorial);
        // Assigned rather than added, so it replaces an earlier handler; Detach clears it.
        LobbyReadyCheck._Instance.onLoginPackageReady = InitializeTutorial;
    }

    public override void Detach()
    {
        // The download events are static and would otherwise keep calling this object after the
        // lobby has gone.
        ForgetTutorialDownload();
        LobbyReadyCheck._Instance.onLoginPackageReady = null;
    }

    public void EndGuide() => Root.send(END_TUTORIAL_PACKET);

    public void GameWithTutorialOpened() => StatisticsMgr.HandleEvent(StatisticsMgr.EAnalyticsEvent.Tutorial_Loaded);

    /// <summary>A game has been left.</summary>
    public void SetTutorialGameEnd()
    {
        // Without this check, leaving any game would write the ready step, not just the one that
        // the lobby waits for.
        if (NeedGoTutorialGame)
            NeedGoTutorialGame = false;
    }

    /// <summary>Begins the new player's tutorial, or goes on with it.</summary>
    public void StartNewPlayerTutorial()
    {
        DoingNewPlayerTutorial = true;
        Log.Info($"DoingNewPlayerTutorial: {DoingNewPlayerTutorial}, NeedNewPlayerTutorial: {NeedNewPlayerTutorial}");
        StartOrContinue(ETutorialType.New_Player);
    }

    public void HideTutorial() => g_Tutorial?.HideTutorial();

    public void ContinueTutorial() => g_Tutorial?.ContinueTutorial();

    public void CloseTutorial() => g_Tutorial?.CloseTutorial();

    /// <summary>The player has pressed the achievement that ends the new player's tutorial.</summary>
    public void CollectTutorialReward() => (g_Tutorial as NewPlayerTutorial)?.DoCoinAnimation();

    /// <summary>The returning player has gone on into a game, where nothing stands that it could point at.</summary>
    public void EndOldPlayerTutorial()
    {
        if (!DoingOldPlayerTutorial)
            return;
        // Cleared before closing, so a second call returns at once.
        DoingOldPlayerTutorial = false;
        CloseTutorial();
    }

    public void StartFriendTutorial(Action onFinished)
    {
        // While another tutorial runs this one is dropped, and onFinished is not called.
        if (g_Tutorial != null)
            return;
        g_Tutorial = lobby.g_Creator.CreateTutorial(ETutorialType.Friend);
        g_Tutorial.g_onTutorialFinished = onFinished;
        g_Tutorial.StartTutorial();
    }

    internal void ForgetTutorial(ITutorial closed)
    {
        // Only the tutorial held now is let go, so a late call for an older one cannot drop its
        // successor.
        if (g_Tutorial == closed)
            g_Tutorial = null;
    }

    private void InitializeTutorial()
    {
        // only the server's word counts at the next login
        if (IsPutOff)
            Root.localSetting.TutorialStep = (int)Step.Finished;
        // Reached with Finished either because he is done or because the lines above have just put
        // him off. Assigning false below still marks the game step as done, which the ready check
        // needs.
        if (LastFinished == Step.Finished)
        {
            DoingNewPlayerTutorial = false;
            NeedGoTutorialGame = false;
            return;
        }
        Root.localSetting.NeedHintMaxBetUp = true;
        // Keeps the returning player's tutorial from following this one.
        NeedOldPlayerTutorial = false;
        NeedNewPlayerTutorial = NeedTutorialEvent = true;
        LogEventMgr.instance?.TrackerLogEvent("Guide_01_01");
        if (LastFinished == Step.Default)
            LogEventMgr.instance?.AttributionSendEvent("QV_Regist");
        CheckTutorialStep();
    }

    private void CheckTutorialStep()
    {
        switch (LastFinished)
        {
            case >= Step.Default and <= Step.Level_Introduction:
                // Returns without touching NeedGoTutorialGame, since the coroutine sets it once it
                // knows whether a game is open. Falling through to the last line would release the
                // lobby too early.
                lobby.Run(GoToTutorialGame());
                return;
            // These steps explain the inside of the mission window, so it has to be open again
            // before the tutorial resumes. If Bottom_Bar_Mission was the last one done, the next
            // points at the daily list.
            case >= Step.Bottom_Bar_Mission and <= Step.Mission2:
                lobby.g_Mission.OpenMissionPanel(MissionType.Daily);
                break;
            case >= Step.TapGameMission and <= Step.Mission_Award:
                lobby.g_Mission.OpenMissionPanel(MissionType.Game);
                break;
            case Step.Open_PlayerInfo:
                lobby.OpenPlayerInfo(BasicInfo.SSName);
                break;
            case Step.TapAchievement:
                Root.send([0, (byte)EMainCommand.TutorialFinishedMoney, (byte)Step.TapAchievement]);
                // Set before the window opens, so that InTutorial already holds while it does.
                DoingNewPlayerTutorial = true;
                lobby.OpenPlayerInfo(BasicInfo.SSName);
                break;
        }
        // Steps without a case, such as Collect, need no window and let the lobby appear at once.
        NeedGoTutorialGame = false;
    }

    private IEnumerator GoToTutorialGame()
    {
        // The game's state is read below, so the list of enabled games must have come first.
        yield return Wait.For(() => IsGameEnableReady);
        var games = ZibUtility.TutorialGamesList;
        if (games.Length == 0)
            Log.Warn("System文字90解析新手遊戲館失敗 : " + ZibUtility.GetSystemMsg(90));
        else
            m_iTutorialGameID = games[Maths.RandomInt(0, games.Length)];
        // An empty list is tested first, so no state is asked for a game that was never drawn.
        if (games.Length == 0 || GameSelectHandler.GetGameState(m_iTutorialGameID) == GameLogoData.State.Close)
        {
            Log.Warn($"伺服器沒開Game{m_iTutorialGameID}，取消新手教學");
            // With these flags down, BeginNewPlayerTutorial ends its event at once and the lobby
            // opens as usual. The saved step is left as it is.
            DoingNewPlayerTutorial = NeedNewPlayerTutorial = NeedTutorialEvent = false;
            Root.localSetting.NoFirstOpen = true;
            NeedGoTutorialGame = false;
            yield break;
        }
        Log.Info("進入新手教學Game" + m_iTutorialGameID);
        // Both handlers are in place before the game is entered, so an early result is not missed.
        GameSelectHandler.g_OnGameFinish += OnDownloadTutorialGameSuccess;
        GameSelectHandler.g_OnGameFail += OnDownloadTutorialGameFail;
        NeedGoTutorialGame = true;
        EnterTutorialGame();
    }

    private void EnterTutorialGame()
    {
        StatisticsMgr.HandleEvent(StatisticsMgr.EAnalyticsEvent.Loading_Tutorial);
        GameSelectHandler.changeToGameHall(m_iTutorialGameID, false);
    }

    private void OnDownloadTutorialGameSuccess() => ForgetTutorialDownload();

    private void OnDownloadTutorialGameFail(int game)
    {
        // The handlers stay while the box is open, so a retry that fails brings it up again. The
        // other answer removes them before logging out.
        if (game == m_iTutorialGameID)
            UIMsgBox.Show(
                EMessageType.ERROR,
                ZibUtility.GetSystemMsg(520057),
                _ => EnterTutorialGame(),
                _ =>
                {
                    ForgetTutorialDownload();
                    Root.LogoutWithoutCheckFBState("");
                },
                MsgBoxType.MsgBoxType_OK_CANCEL
            );
    }

    private void ForgetTutorialDownload()
    {
        // Removing a handler that is not there does nothing, so success, giving up and Detach may
        // each call this in any order.
        GameSelectHandler.g_OnGameFinish -= OnDownloadTutorialGameSuccess;
        GameSelectHandler.g_OnGameFail -= OnDownloadTutorialGameFail;
    }

    /// <summary>The step ends with the window that the tutorial explains; at once when there is nothing to explain.</summary>
    private void BeginNewPlayerTutorial()
    {
        if (!DoingNewPlayerTutorial && !NeedNewPlayerTutorial)
        {
            lobby.g_lobbyReadyServerEventMgr.OnEventEnd();
            return;
        }
        // he has read enough for a first visit: the banners wait for his next login
        lobby.g_lobbyReadyServerEventMgr.UnRegisterEvent(Greetings.Banners);
        // Hooked up before the tutorial starts. This greeting then ends when the player's info
        // window closes, not when this method returns.
        lobby.m_juxPlayerInfoPackerParse.g_dOnClosePlayInfo.Add(lobby.g_lobbyReadyServerEventMgr.OnEventEnd);
        StartNewPlayerTutorial();
    }

    /// <summary>Where the friends are being explained it waits until he stands in the hall again.</summary>
    private void StartOldPlayerTutorial()
    {
        // When another tutorial is in the way, NeedOldPlayerTutorial stays true, so a later round
        // of greetings can try again.
        if (!NeedOldPlayerTutorial || HasTutorial)
        {
            lobby.g_lobbyReadyServerEventMgr.OnEventEnd();
            return;
        }
        lobby.g_Mission.m_dOnMissionClose.Add(() =>
            lobby.g_lobbyReadyServerEventMgr.EndStep(Greetings.OldPlayerTutorial)
        );
        (DoingOldPlayerTutorial, NeedOldPlayerTutorial) = (true, false);
        StartOrContinue(ETutorialType.Old_Player);
    }

    private void StartOrContinue(ETutorialType type)
    {
        // A running tutorial is continued whatever type was asked for. A new one is stored before
        // it starts, so code called from its first step already finds it in g_Tutorial.
        if (g_Tutorial is { } running)
            running.ContinueTutorial();
        else
            (g_Tutorial = lobby.g_Creator.CreateTutorial(type)).StartTutorial();
    }

    public bool ReceiveTutorialFinishedMoney(ref byte[] payload)
    {
        tutorialFinishMoney = new 封包解析(payload, 2).Get_Long(6);
        // Ends the wait that DoCoinAnimation began when it asked for the reward.
        Root.loadingMgr.EndWaitForServer();
        NeedNewPlayerTutorial = false;
        Root.localSetting.NoFirstOpen = true;
        // The tutorial is looked up only when the callback runs, so nothing happens if it has been
        // closed by then.
        BasicInfo.Promise(tutorialFinishMoney).Redeem(playSound: true, () => g_Tutorial?.EndTutorial());
        LogEventMgr.instance?.TrackerLogEvent("Guide_01_12");
        Log.Info("完成新手導引獎勵_" + tutorialFinishMoney);
        return true;
    }
}
