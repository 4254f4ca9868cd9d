/*
 * Plays the journey's server on a stage taken from its own data table. The parser's requests
 * arrive in RecvPacketData, which changes the stage and usually sends a reply straight back into
 * the parser, within the same call. Begin prepares a stage, both at the start and when a request
 * moves on to the next one.
 */
using Communication;
using Engine;

namespace Lobby.GameQuest;

/// <summary>Answers the journey's requests in the server's place, at once, for a look at its screens.</summary>
public sealed class FakeServer
{
    private const int durationDay = 3;

    private readonly GameQuestPacketParse m_PacketParse;
    private readonly DataFactory table;
    private GameQuestDataSet stage = null!;

    /// <param name="table">Its own: the parser resets the one that it has.</param>
    /// <param name="station">The games before it are complete.</param>
    public FakeServer(GameQuestPacketParse parser, DataFactory table, int station)
    {
        (m_PacketParse, this.table) = (parser, table);
        Begin(1, station);
        Log.Info($"{stage}");
        // The stage and this handler must be in place before the request on the next line, since
        // its answer needs both.
        parser.SendRequestToServerEvent = RecvPacketData;
        parser.requestMissionContentPacket();
    }

    /// <summary>Moves each mission of the current game on by so much.</summary>
    public void SendFakeUpdateProgressPacket(long by = 1)
    {
        // The amount is added with no upper limit, so a mission can go past its target.
        foreach (var mission in stage.NowGameQuestData!.MissionDatas)
            mission.lMissionCurrent += by;
        Answer(QuestMessages.Progress(stage.NowGameQuestData));
    }

    private void RecvPacketData(byte[] request)
    {
        Log.Info("Fake server : get packet _" + string.Join(',', request));
        switch (request[3..])
        {
            case [1, 1]:
                Answer(QuestMessages.Init(stage));
                break;
            case [1, 2]:
                Answer(QuestMessages.MissionData(stage));
                break;
            // All is clear only if the stage's last game is complete when its reward is taken.
            case [2, 1, 1, _]:
                (stage.IsGetReward, stage.IsAllClear) = (true, stage.gameQuestDatas[^1].IsComplete);
                Answer(QuestMessages.QuestReward(stage.IsAllClear));
                break;
            // Moving to the next game sends no reply; the new game shows in later answers.
            case [2, 1, 2] when !stage.IsAllClear:
                (stage.GameID, stage.IsGetReward) = (stage.GetNextGameID(), false);
                break;
            case [2, 2]:
                Begin(stage.Stage + 1, 0);
                Answer(QuestMessages.StageReward());
                break;
            case [3, 1]:
                Begin(stage.Stage + 1, 0);
                Answer(QuestMessages.Init(stage));
                break;
        }
    }

    /// <summary>
    /// The station is an index into the stage's games: with 2, the first two games have their
    /// missions set to the target and the third becomes current. With 0, nothing is filled in.
    /// </summary>
    private void Begin(int number, int station)
    {
        stage = table.GetCurrentStage(number);
        (stage.GameID, stage.EndTime) = (
            stage.gameQuestDatas[station].iGameID,
            AActivityPacketParse.NowTime.AddDays(durationDay)
        );
        foreach (var mission in stage.gameQuestDatas[..station].SelectMany(game => game.MissionDatas))
            mission.lMissionCurrent = mission.lMissionTarget;
    }

    private void Answer(封包解析 reply) => m_PacketParse.RecvActivityData(reply.ToByteArray());
}
