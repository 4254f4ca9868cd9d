/*
 * Keeps the missions of the games, applies the server's replies to them and takes the player to a
 * mission's game. RecvGameMissionData picks the reply by byte 2: a list replaces what is held,
 * while the others find missions by number and change them in place, then redraw the window. A
 * number that isn't in the list is logged and changes nothing, so progress has an effect only
 * after a list has arrived.
 */
using Communication;
using Engine;
using Utility;

namespace Lobby;

/// <summary>The missions of the games.</summary>
public sealed partial class MissionPacketParse
{
    private const int FinishMissionFormat = 25961;

    private readonly List<GameItemData> m_listGameItemData = [];

    /// <summary>
    /// Compared with byte 2 of the payload by position, List being 0 and Progress 3, so the order
    /// of the names is part of the protocol.
    /// </summary>
    private enum EGameReply : byte
    {
        List,
        InProgress,
        Completed,
        Progress,
    }

    private static bool MayLeave => !XMain.instance!.IsInGame || BasicInfo.BackEnabled;

    public IReadOnlyList<GameItemData> OnRequestGameItemData()
    {
        // The flag depends on where the player is now, so it is worked out again at each request.
        // What is returned is the live list, which the next List reply empties.
        foreach (var mission in m_listGameItemData)
            mission.g_bCanPressBtnGo = mission.isProgressing && MayLeave && CanGoTo(mission.g_iGameNumber);
        return m_listGameItemData;
    }

    public void OnRequestGoToGame(int missionNumber)
    {
        if (!MayLeave)
            return;
        // The window closes even if the number is then not found.
        m_Mission?.Close();
        if (FindGameMission(missionNumber) is { } mission)
            lobby.LeaveForGame(mission.g_iGameNumber);
    }

    public bool RecvGameMissionData(ref byte[] payload)
    {
        var data = new 封包解析(payload, 3);
        switch ((EGameReply)payload[2])
        {
            case EGameReply.List:
                m_listGameItemData.Clear();
                for (int left = data.Get_Byte(); left > 0; left--)
                    m_listGameItemData.Add(ReadGameMission(data));
                return true;
            case EGameReply.InProgress:
                for (int left = data.Get_Byte(); left > 0; left--)
                    UpdateSingleGameData(data.Get_int_3(), data.Get_Long(6));
                break;
            case EGameReply.Completed:
                // Arguments are evaluated from left to right: the first number read picks the
                // mission's text, the second the mission.
                GameMissionCompleted(data.Get_int_3(), data.Get_int_3());
                break;
            case EGameReply.Progress:
                UpdateSingleGameData(data.Get_int_3(), data.Get_Long(6));
                break;
            default:
                return true;
        }
        m_Mission?.UpdateGameMissionView();
        m_Mission?.ShowLoading(false);
        return true;
    }

    private static bool CanGoTo(int game) =>
        !XMain.instance!.IsInGameID(game)
        && !GameSelectHandler.isGameYetOpen(game)
        && !GameSelectHandler.isGameClose(game)
        && BasicInfo.Level >= (ZibUtility.GameStreetMgr?.GetRestrictLevel(game) ?? 0);

    private static GameItemData ReadGameMission(封包解析 data)
    {
        // The arguments, then the initializer, are evaluated as written, which is the order of the
        // fields in the payload. Moving one shifts the meaning of those after it.
        var mission = new GameItemData(
            data.Get_int_3(),
            ZibUtility.GetMissionText(data.Get_int_3()),
            ZibUtility.GetMissionText(data.Get_int_3()),
            data.Get_Long(6),
            data.Get_Byte(),
            data.Get_int_3()
        )
        {
            isComplete = data.Get_Byte() == 1,
            withTimeLimit = data.Get_Byte() == 1,
            targetValue = data.Get_Long(6),
        };
        // The list carries no current value. A completed mission starts at its target, another at
        // 0 until an InProgress or Progress reply brings its number.
        mission.currentProgressValue = mission.isComplete ? mission.targetValue : 0;
        return mission;
    }

    private GameItemData? FindGameMission(int number) =>
        m_listGameItemData.Find(mission => mission.g_iMissionNumber == number);

    private void UpdateSingleGameData(int number, long progress)
    {
        // Reaching the target is enough: with a target of 50, progress 49 leaves the mission open
        // and 50 completes it. isProgressing stays true even then; GameMissionCompleted is what
        // turns it off.
        if (FindGameMission(number) is { } mission)
            (mission.currentProgressValue, mission.isComplete, mission.isProgressing) = (
                progress,
                progress >= mission.targetValue,
                true
            );
        else
            Log.Error("找不到刷新的任務編號 : " + number);
    }

    private void GameMissionCompleted(int text, int number)
    {
        // Comes before the search, since the notice needs only the text number: the player is told
        // even when no list has been loaded.
        lobby.g_NotifyPanel?.AddMissionCompleteNotify(
            ZibUtility.GetSystemMsg(FinishMissionFormat, ZibUtility.GetMissionText(text))
        );
        if (FindGameMission(number) is { } mission)
        {
            (mission.currentProgressValue, mission.isComplete, mission.isProgressing) = (
                mission.targetValue,
                true,
                false
            );
            return;
        }
        var fault = "找不到完成的任務編號 : " + number;
        Log.Error(fault);
        LogEventMgr.instance?.SendTrackerLog(fault);
    }
}
