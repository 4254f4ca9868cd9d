/*
 * Talks to the server about the journey and keeps its latest answer. The first reply names stage,
 * current game and end, upon which the status is requested, and the news that follows fills in
 * missions, progress and rewards. Page and bar register themselves here and are told of changes;
 * either may be missing, so calls to them are conditional. The stage's table comes with the bar's
 * bundle, and no stage can be set up before it is there.
 */
using System.Text;
using Communication;
using Engine;
using Lobby.GameQuest;
using Public;
using static Lobby.GameQuest.QuestMessages;

namespace Lobby;

/// <summary>
/// The journey: stages of six games with three missions each. The server keeps all of it; this shows what it says on the
/// page and on the bar, and asks again after each step.
/// </summary>
public sealed partial class GameQuestPacketParse : AActivityPacketParse
{
    private const LoadingMgr.ELoadingType Waiting = LoadingMgr.ELoadingType.WAIT_FOR_SERVER;

    /// <summary>None while the page is closed.</summary>
    private GameQuestMgr? m_gameQuest;
    private GameQuestBarMgr? m_gameQuestBarMgr;
    private DataFactory? table;
    /// <summary>
    /// Whether this class has a loading event open; AddWaitServer and CancelWaitServer keep the two
    /// in step.
    /// </summary>
    private bool isWaiting;

    /// <summary>None until the server has named a stage.</summary>
    public GameQuestDataSet? m_gameQuestDataSet { get; private set; }

    private GameQuestData? Current => m_gameQuestDataSet?.NowGameQuestData;

    private static XMain Root => XMain.instance!;

    public override void RegisterActivity(Node page)
    {
        m_gameQuest = page.Need<GameQuestMgr>();
        m_gameQuest.Open(this);
        AddWaitServer();
        Root.loadingMgr.SetLoadingMsg("Open JourneyQuest");
        requestMissionContentPacket();
    }

    public override void RegisterGameObjectInGameHall(Node collector)
    {
        m_gameQuestBarMgr = collector.Need<GameQuestBarMgr>();
        m_gameQuestBarMgr.Quest = this;
        m_gameQuestBarMgr.Hide();
        var text = AssetMgr.Instance.Bundles.Find(GameQuestBarMgr.Art)!.Content.ReadBytes(DataFactory.TableName);
        table = new(Encoding.UTF8.GetString(text).Split('\n'));
        // Asked after the table is in place, because RcvInit drops a reply that comes without one.
        requestMissionContentPacket();
    }

    public override void RecvActivityData(byte[] payload)
    {
        // the progress of a spin is held back until its end, when this event may have taken the place of another
        if (payload[2] != Head[2])
        {
            Log.Info("recive different activiy packet!!_" + string.Join(',', payload));
            return;
        }
        // The fourth byte names the kind of reply and the data begins behind it. News before the
        // first Init is dropped, as there is no stage to apply it to.
        var data = new 封包解析(payload, 4);
        if ((EReply)payload[3] == EReply.Init)
            RcvInit(data);
        else if (m_gameQuestDataSet is { } stage)
            RcvNewsOf(stage, (EReply)payload[3], data);
    }

    public void requestMissionContentPacket() => Send(1, 1);

    public void sendShowNextGameAniPacket() => Send(2, 1, 2);

    public void sendGetRewardPacket(bool isDoubled)
    {
        // Kept on the game as well as sent, so that the choice is known when the reply hands this
        // game to the bar.
        Current?.IsDoubleReward = isDoubled;
        AddWaitServer();
        Send(2, 1, 1, isDoubled ? (byte)1 : (byte)0);
    }

    public void sendGetStageRewardPacket()
    {
        AddWaitServer();
        Send(2, 2);
    }

    /// <summary>
    /// May be called repeatedly: one loading event is added at most, so a single CancelWaitServer
    /// ends it.
    /// </summary>
    public void AddWaitServer()
    {
        if (!isWaiting)
            Root.loadingMgr.addLoadingEvent(Waiting, true, true);
        isWaiting = true;
    }

    public void CancelWaitServer()
    {
        if (isWaiting)
            Root.loadingMgr.EndWait(Waiting);
        isWaiting = false;
    }

    private void RcvInit(封包解析 data)
    {
        if (table == null)
        {
            // the bar, which brings the table, asks again when it has arrived
            Log.Warn("gameQuestDataSets is null !!");
            return;
        }
        // The reader moves on with each read, so the order here is the packet's: stage, game, end
        // time.
        var stage = m_gameQuestDataSet = table.GetCurrentStage(data.Get_Byte());
        (stage.GameID, stage.EndTime) = (data.Get_Byte(), data.Get_DateTime());
        // Needs the GameID just read, since it marks the logo of that game.
        SetLobbyGameHint();
        RequestStatus();
    }

    /// <summary>
    /// Applies a reply to the stage first and tells bar and page afterwards. Progress and
    /// QuestReward need a current game and are ignored without one. QuestReward is taken if the
    /// reward is not yet marked as collected or a request is still waiting, and keeps the old
    /// IsAllClear if the reply brings none.
    /// </summary>
    private void RcvNewsOf(GameQuestDataSet stage, EReply kind, 封包解析 data)
    {
        switch (kind)
        {
            case EReply.MissionData:
                (stage.IsGetReward, stage.IsAllClear) = (data.Get_Bool(), data.Get_Bool());
                ReadMissions(data, stage.Missions, takesTargets: true);
                // New missions may be completed in their turn, so the clear board is allowed to
                // open again.
                m_bIsFirstOpenBoard = true;
                m_gameQuestBarMgr?.Init(stage);
                m_gameQuest?.initGame(stage);
                break;
            case EReply.Progress when Current is { } game:
                // Progress touches the current game alone and leaves its targets as they are.
                ReadMissions(data, game.MissionDatas, takesTargets: false);
                m_gameQuestBarMgr?.UpdateProgress(game);
                break;
            // a second reply must not add the reward again
            case EReply.QuestReward when Current is { } game && (!stage.IsGetReward || isWaiting):
                (stage.IsGetReward, stage.IsAllClear) = (true, data.HasNextByte ? data.Get_Bool() : stage.IsAllClear);
                m_gameQuestBarMgr?.UpdateReward(game);
                break;
            case EReply.StageReward:
                m_gameQuest?.ShowCoinAni(stage);
                break;
        }
    }

    private static void ReadMissions(封包解析 data, IEnumerable<MissionData> missions, bool takesTargets)
    {
        // The data is a run of number, current and target until it ends. The target is read even
        // when it is not taken, or the next mission would start at the wrong byte. A number that
        // matches no mission changes nothing.
        while (data.HasNextByte)
        {
            var (number, current, target) = (data.Get_int_3(), data.Get_Long(6), data.Get_Long(6));
            foreach (var mission in missions.Where(mission => mission.iMissionNumber == number))
                (mission.lMissionCurrent, mission.lMissionTarget) = (
                    current,
                    takesTargets ? target : mission.lMissionTarget
                );
        }
    }

    private void RequestStatus() => Send(1, 2);

    private void Send(params ReadOnlySpan<byte> request) => SendRequestToServer([.. Head, .. request]);
}
