using Engine;

namespace Lobby;

/// <summary>
/// The missions of the day and those of the games. The server counts and pays; it tells of progress while their window is
/// open, and of a completed game mission at any time.
/// </summary>
public sealed partial class MissionPacketParse : LobbyFeature
{
    private const byte StopUpdates = 0;
    private const byte AskForList = 1;

    private Lobby lobby = null!;

    /// <summary>Built when it is first opened.</summary>
    private Mission? m_Mission;

    /// <summary>Told once, when the window next closes.</summary>
    public Signal m_dOnMissionClose { get; } = new();

    public override void Attach(Lobby lobby)
    {
        this.lobby = lobby;
        lobby.Hear(EMainCommand.GameMission, RecvGameMissionData);
        lobby.Hear(EMainCommand.DailyMission, recvDailyMissionData);
    }

    /// <param name="tab">None for the one that was shown last.</param>
    public void OpenMissionPanel(MissionType? tab = null)
    {
        m_Mission ??= Mission.Build(lobby, this);
        m_Mission.OpenPanel(tab);
        sendRequestInitialDailyMission();
        Send(EMainCommand.GameMission, AskForList);
    }

    public void sendRequestInitialDailyMission()
    {
        m_Mission?.ShowLoading(true);
        Send(EMainCommand.DailyMission, AskForList);
    }

    public void OnMissionClose()
    {
        Send(EMainCommand.GameMission, StopUpdates);
        Send(EMainCommand.DailyMission, StopUpdates);
        m_dOnMissionClose.Call();
        m_dOnMissionClose.Clear();
    }

    private static void Send(EMainCommand command, byte request) => XMain.instance?.send([0, (byte)command, request]);
}
