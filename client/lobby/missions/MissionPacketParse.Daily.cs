/*
 * Turns the server's daily-mission replies into the lists that the mission window reads.
 * recvDailyMissionData chooses by byte 2 of the payload: a list reply empties and refills both
 * lists, a progress reply changes one mission already held. Either way the window is then redrawn
 * and its loading sign removed. Points are worked out from the lists on demand, so no total has to
 * be kept in step.
 */
using Communication;
using Engine;

namespace Lobby;

/// <summary>The missions of the day, whose points fill a bar.</summary>
public sealed partial class MissionPacketParse
{
    private const byte DailyList = 1;
    private const byte DailyProgress = 2;

    private readonly List<DailyItemData> m_listDailyItemData = [];
    private readonly List<DailyAwardData> m_listDailyAwardData = [];

    public IReadOnlyList<DailyItemData> DailyMissions => m_listDailyItemData;

    public IReadOnlyList<DailyAwardData> DailyAwards => m_listDailyAwardData;

    /// <summary>
    /// DefaultIfEmpty supplies a 0 for an empty list, on which Max would throw. With awards at 20,
    /// 60 and 100 this is 100, and completed missions worth 120 together still give a g_lUserPoint
    /// of 100.
    /// </summary>
    public int g_iHighestPoint => m_listDailyAwardData.Select(award => award.g_iPoint).DefaultIfEmpty().Max();

    /// <summary>Summed anew each time, so that a mission that is told twice counts once.</summary>
    public int g_lUserPoint =>
        Math.Min(g_iHighestPoint, m_listDailyItemData.Where(item => item.g_bIsComplete).Sum(item => item.g_iAward));

    public bool recvDailyMissionData(ref byte[] payload)
    {
        // Until the window has been built the reply is dropped unread; OpenMissionPanel asks for
        // the list again.
        if (m_Mission == null || payload[2] is not (DailyList or DailyProgress))
            return true;
        var data = new 封包解析(payload, 3);
        if (payload[2] == DailyList)
            initialDailyMission(data);
        else
            updateDailyMission(data);
        m_Mission.UpdateDailyMissionView();
        m_Mission.ShowLoading(false);
        return true;
    }

    private void initialDailyMission(封包解析 data)
    {
        m_listDailyItemData.Clear();
        m_listDailyAwardData.Clear();
        for (int left = data.Get_Byte(); left > 0; left--)
        {
            // The reads follow the layout of the payload, so their order must not change.
            var mission = new DailyItemData(data.Get_int_3());
            ReadProgress(mission, data);
            (mission.g_iGameNumber, mission.g_iAward) = (data.Get_Byte(), data.Get_int_3());
            (mission.g_iContentNumber, mission.ContentArguments) = (data.Get_int_3(), data.Get_String_含長度());
            mission.g_iIconType = (DailyMissionType)data.Get_Byte();
            m_listDailyItemData.Add(mission);
        }
        for (int left = data.Get_Byte(); left > 0; left--)
            m_listDailyAwardData.Add(new(data.Get_Byte(), data.Get_Long(6)));
        m_Mission!.SetServerTime(data.Get_DateTime());
    }

    private void updateDailyMission(封包解析 data)
    {
        var number = data.Get_int_3();
        if (m_listDailyItemData.Find(mission => mission.g_iMissionNumber == number) is { } found)
            ReadProgress(found, data);
        else
            Log.Warn("Non-Existed Daily Mission Index: " + number);
    }

    private static void ReadProgress(DailyItemData mission, 封包解析 data) =>
        mission.SetProgress(data.Get_Byte() == 1, data.Get_Long(6), data.Get_Long(6));
}
