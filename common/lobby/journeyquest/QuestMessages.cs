/*
 * Builds the byte replies of the journey from the stage and game records. Begin writes the shared
 * head and a byte for the kind; the public methods then append their own fields in a fixed order,
 * which a reader has to follow exactly. Missions go through With, for a whole stage or a single
 * game.
 */
using Communication;

namespace Lobby.GameQuest;

/// <summary>The replies of the journey, as the house and the offline answerer write them.</summary>
public static class QuestMessages
{
    public enum EReply : byte
    {
        /// <summary>
        /// Numbering runs on from here, so StageReward is 5; a member put in between would shift
        /// those after it.
        /// </summary>
        Init = 1,
        MissionData,
        Progress,
        QuestReward,
        StageReward,
    }

    /// <summary>All requests and replies begin so.</summary>
    public static byte[] Head => [0, (byte)EActivityCommand.ActivityData, (byte)EActivity.GameQuest];

    public static 封包解析 Init(GameQuestDataSet stage)
    {
        var reply = Begin(EReply.Init);
        // Each goes out as one byte, so both must lie within 0 to 255.
        reply.Add_Bytes([(byte)stage.Stage, (byte)stage.GameID]);
        reply.Add_DateTime(stage.EndTime);
        return reply;
    }

    public static 封包解析 MissionData(GameQuestDataSet stage)
    {
        var reply = Begin(EReply.MissionData);
        reply.Add_Bool(stage.IsGetReward);
        reply.Add_Bool(stage.IsAllClear);
        return reply.With(stage.Missions);
    }

    public static 封包解析 Progress(GameQuestData game) => Begin(EReply.Progress).With(game.MissionDatas);

    public static 封包解析 QuestReward(bool isAllClear)
    {
        var reply = Begin(EReply.QuestReward);
        reply.Add_Bool(isAllClear);
        return reply;
    }

    public static 封包解析 StageReward() => Begin(EReply.StageReward);

    private static 封包解析 Begin(EReply kind)
    {
        var reply = new 封包解析();
        reply.Add_Bytes([.. Head, (byte)kind]);
        return reply;
    }

    /// <summary>
    /// No count precedes the missions, so the reader must know it: 18 for a stage from DataFactory,
    /// 3 for one game.
    /// </summary>
    private static 封包解析 With(this 封包解析 reply, IEnumerable<MissionData> missions)
    {
        foreach (var mission in missions)
        {
            reply.Add_int_3(mission.iMissionNumber);
            reply.Add_ULong_6(mission.lMissionCurrent);
            reply.Add_ULong_6(mission.lMissionTarget);
        }
        return reply;
    }
}
