namespace Lobby;

public enum MissionType
{
    Daily,
    Game,
}

/// <summary>The missions of the day and of the running game.</summary>
public sealed class MissionPacketParse
{
    public void OpenMissionPanel(MissionType type) { }
}
