/*
 * Decides what the player sees of the journey as scenes change, spins end and the event closes.
 * OnChangeSceneOfInGame picks between marking the lobby's logo, the progress and the hint, while
 * IsRewardDue tells when the clear board may open by itself. m_bIsInGame and m_bIsFirstOpenBoard
 * carry that decision from the change of scene to the end of a spin. After a spin, the step ends
 * at once or, if the clear board opens, later.
 */
using Engine;
using Lobby.GameQuest;

namespace Lobby;

/// <summary>When the bar, its boards and the page are shown.</summary>
public sealed partial class GameQuestPacketParse
{
    private const string LOG_EVENT_GAMEQUEST_OPEN = "OpenGameQuest";

    /// <summary>The scene that was entered last is the current game's.</summary>
    private bool m_bIsInGame;

    /// <summary>The clear board may still open by itself for the current game.</summary>
    private bool m_bIsFirstOpenBoard = true;

    public override bool OpensAfterSpin => IsRewardDue && !m_gameQuestDataSet!.IsAllClear;

    private static bool IsInGame => Root.IsInGame && !Game251.Game251Main.IsInTournamentGame;

    /// <summary>
    /// A current game implies a stage, which is why the stage is used without a check here and in
    /// OpensAfterSpin.
    /// </summary>
    private bool IsRewardDue =>
        m_bIsInGame && m_bIsFirstOpenBoard && Current is { IsComplete: true } && !m_gameQuestDataSet!.IsGetReward;

    public override bool CheckIsAtValidGameId(int gameID)
    {
        if (m_gameQuestDataSet == null)
            Log.Error("GameQuestDataSet is null!!");
        // Without a stage the comparison is with null and gives false.
        return gameID == m_gameQuestDataSet?.GameID;
    }

    public override void OnChangeSceneOfInGame(int gameID)
    {
        if (m_gameQuestBarMgr is not { } bar)
            return;
        // Hidden first, so that the early return below leaves nothing of the last scene on show.
        bar.Hide();
        if (Current is not { } game || IsNeedNewPlayerTutorial || IsDoingNewPlayerTutorial)
            return;
        // the tournament plays the same scenes, and its rounds don't count
        m_bIsInGame = IsInGame && CheckIsAtValidGameId(gameID);
        if (Root.IsInLobby)
            bar.StartWaitLobbyReady();
        else if (m_bIsInGame)
        {
            RequestStatus();
            // A complete game gets no mission board, which leaves the screen to the clear board
            // below.
            bar.ShowProgress(withMissionBoard: !m_gameQuestDataSet!.IsAllClear && !game.IsComplete);
        }
        else if (IsInGame && base.CheckIsAtValidGameId(gameID))
            bar.ShowHint();
        if (IsRewardDue)
            ShowClearBoard();
    }

    /// <summary>With the clear board the step ends later: when that, or the page after it, closes.</summary>
    public override void OnGameScoreRunEndCall()
    {
        if (OpensAfterSpin)
        {
            ShowClearBoard();
            return;
        }
        // A spin that leaves the current game incomplete lets the board open again, once a later
        // spin completes it. The flag is never cleared here.
        m_bIsFirstOpenBoard |= m_bIsInGame && Current is { IsComplete: false };
        base.OnGameScoreRunEndCall();
    }

    public override void OnActivityChange()
    {
        CancelWaitServer();
        if (m_gameQuest is { } page)
            ShowActivityEndMessage(page.OnClickCloseBtn);
        // nobody would answer its buttons; the server sends the reward to the inbox
        else if (m_gameQuestBarMgr is { IsClearBoardOpen: true })
            base.OnGameScoreRunEndCall();
        m_gameQuestBarMgr?.Hide();
        MarkLogos(marked: 0);
        GameQuestMgr.PlaysIntro = true;
    }

    public void ShowClearBoard()
    {
        // Cleared before the board opens, so that OpensAfterSpin is false from now on and the
        // board does not open twice.
        m_bIsFirstOpenBoard = false;
        m_gameQuestBarMgr?.ShowClearBoard(withCloseButton: false);
    }

    public void SetLobbyGameHint() => MarkLogos(m_gameQuestDataSet?.GameID ?? 0);

    public void ShowGameQuest()
    {
        // With the page open, fresh data is enough; otherwise the lobby has to go to the activity
        // page.
        if (m_gameQuest != null)
        {
            requestMissionContentPacket();
            return;
        }
        new TrackerEvent(LOG_EVENT_GAMEQUEST_OPEN, hasUserIdParam: true, hasLevelParam: true).Send();
        Root.lobby?.g_BottomBar?.gotoActivityPage();
    }

    public static void OnClickToGame(int game)
    {
        // A click on the game that is already being played does nothing.
        if (!Root.IsInGameID(game))
            Root.lobby?.LeaveForGame(game);
    }

    public void onGameDestroy()
    {
        // The page is gone, so replies must no longer reach it, and no loading cover may stay
        // behind.
        m_gameQuest = null;
        CancelWaitServer();
        if (m_gameQuestBarMgr is { } bar && m_gameQuestDataSet is { } stage && RemainTime > TimeSpan.Zero)
        {
            // Brings the bar up to the stage as it is now, unless the event's time has run out.
            bar.Init(stage);
            if (IsInGame && !Root.IsInGameID(stage.GameID))
                bar.ShowHint();
        }
        g_onDestory?.Invoke();
    }

    /// <summary>
    /// Switches the logos of the stage's games, on for the marked one and off for the others; 0
    /// marks none.
    /// </summary>
    private void MarkLogos(int marked)
    {
        foreach (var game in m_gameQuestDataSet?.gameQuestDatas ?? [])
            GameSelectHandler.SetActivityGameLogoActive(game.iGameID, game.iGameID == marked);
    }
}
