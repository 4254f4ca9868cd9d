/*
 * Steers the journey's page between the server's answers and GameQuestScene. Open stores the
 * parser and starts a time limit, which initGame ends when data arrives; initGame then draws the
 * stage if needed and starts the animation or the clear board. A finished stage goes from
 * OnClickCollectBtn through ShowCoinAni to onCoinAniFinished, which asks for the next stage's
 * data. Open must come before the other calls, as they use its parser.
 */
using System.Collections;
using Engine;
using Utility;
using static Lobby.GameQuest.SoundMgr;

namespace Lobby.GameQuest;

/// <summary>The journey's page: a stage as a railway, on which the train goes on to each game that is reached.</summary>
public sealed class GameQuestMgr : Component
{
    private const float waitServerTime = 3;
    private const int NoAnswerText = 520157;
    private const string IntroKey = "FirstOpenGameQuest";

    private readonly EventSounds sounds = new(GameQuestScene.Art);
    private GameQuestPacketParse quest = null!;
    private bool FirstInit = true;
    private bool isClosed;

    /// <summary>The next data begins a new stage.</summary>
    private bool m_IsNewStage;

    /// <summary>The train's first ride is still to be seen.</summary>
    public static bool PlaysIntro
    {
        // A missing key reads as 1, so the ride is due until Begin has stored 0.
        get => Preferences.GetInt(IntroKey, 1) == 1;
        set => Preferences.SetInt(IntroKey, value ? 1 : 0);
    }

    public GameQuestScene View { get; set; } = null!;

    public void Open(GameQuestPacketParse parser)
    {
        quest = parser;
        Later(waitServerTime, GiveUp);
    }

    public void initGame(GameQuestDataSet stage)
    {
        CancelLater(GiveUp);
        quest.CancelWaitServer();
        // Data that is neither the first nor the start of a new stage leaves the railway as drawn
        // and only goes on to the check below.
        if (FirstInit)
            Begin(stage);
        else if (m_IsNewStage)
        {
            m_IsNewStage = false;
            View.Show(stage);
            View.ShowNextStageWindow(stage);
        }
        // Leaves on a null game as well as on an unfinished one. While the mask or the stage's
        // window is up, new data must not start a second animation over the first.
        if (stage.NowGameQuestData is not { IsComplete: true } || View.IsBusy)
            return;
        // With IsGetReward set the station is stamped and the train moves on; otherwise the clear
        // board has to come first.
        if (stage.IsGetReward)
            Run(ShowDoneAni(stage));
        else
            quest.ShowClearBoard();
    }

    public void OnClickCollectBtn()
    {
        if (!View.m_CollectBtn.Interactable)
            return;
        // Switched off before the packet is sent, so a double press asks only once; ShowStageClear
        // switches it on again.
        View.m_CollectBtn.Interactable = false;
        quest.sendGetStageRewardPacket();
    }

    /// <summary>The server has paid the stage's reward.</summary>
    public void ShowCoinAni(GameQuestDataSet stage)
    {
        quest.CancelWaitServer();
        XMain.instance!.lobby!.CoinInjectionMgr?.play(CoinInjectionMgr.ECoinInjection.Gift);
        BasicInfo.Promise(stage.TotalReward).Redeem(playSound: true, onCoinAniFinished);
    }

    public void OnClickToGame(int game)
    {
        GameQuestPacketParse.OnClickToGame(game);
        OnClickCloseBtn();
    }

    public void OnClickCloseBtn()
    {
        // The close button, GiveUp and OnClickToGame all end here, and a second call must not
        // destroy the node or tell the parser again.
        if (isClosed)
            return;
        isClosed = true;
        Node.Active = false;
        Node.Destroy();
        quest.onGameDestroy();
    }

    /// <summary>A reward that was asked for is shown first: without the page nobody would add its coins.</summary>
    public void OnBack()
    {
        if (!View.IsBusy)
            OnClickCloseBtn();
    }

    private void Begin(GameQuestDataSet stage)
    {
        FirstInit = false;
        View.Show(stage);
        sounds.playBGM(Node, "map_bg");
        // The intro needs the first stage with its first station not yet completed. If that fails,
        // the stored mark is left as it is.
        if (!PlaysIntro || stage.Stage != 1 || stage.StatusOf(0) == EMissionStatus.Completed)
            return;
        // Stored before the ride starts, so leaving the page halfway does not bring the intro
        // back.
        PlaysIntro = false;
        Run(MoveTrain());
    }

    private IEnumerator MoveTrain()
    {
        View.m_ttBlackMask.Active = true;
        PlaySound(AudioSet.Whistle);
        yield return View.Railway.RideIn();
        View.m_ttBlackMask.Active = false;
    }

    private IEnumerator ShowDoneAni(GameQuestDataSet stage)
    {
        // Read before the first yield, so data that changes during the animation cannot send the
        // train elsewhere.
        var (station, isAllClear) = (stage.Station, stage.IsAllClear);
        View.m_ttBlackMask.Active = true;
        quest.sendShowNextGameAniPacket();
        XMain.instance!.localSetting.NeedShowNextGameAni = false;
        PlaySound(AudioSet.Done);
        yield return View.Railway.Stations[station].Stamp();
        // When all games are clear, the stage's window is opened before the mask goes, which keeps
        // IsBusy true without a gap.
        if (isAllClear)
        {
            PlaySound(AudioSet.All_Game);
            View.ShowStageClear();
        }
        else if (station + 1 < View.Railway.Stations.Count)
        {
            PlaySound(AudioSet.Whistle);
            yield return View.Railway.RideTo(station + 1);
            PlaySound(AudioSet.Unlock);
            yield return View.Railway.Stations[station + 1].UnLock();
            quest.requestMissionContentPacket();
        }
        View.m_ttBlackMask.Active = false;
    }

    private void onCoinAniFinished()
    {
        // Set before the request, so that the answer finds it and initGame draws the new stage.
        m_IsNewStage = true;
        // The coins may finish after the page was closed; the data is still requested then, but
        // without a wait.
        if (!isClosed)
            quest.AddWaitServer();
        quest.requestMissionContentPacket();
    }

    private void GiveUp()
    {
        UIMsgBox.Show(EMessageType.NORMAL, ZibUtility.GetSystemMsg(NoAnswerText));
        OnClickCloseBtn();
    }
}
