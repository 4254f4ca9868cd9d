using Engine;

namespace Lobby;

public enum MissionType
{
    Daily,
    Game,
}

/// <summary>The missions of the day and of the running game.</summary>
public sealed class MissionPacketParse
{
    /// <summary>Told when the missions' window has closed.</summary>
    public Signal m_dOnMissionClose { get; } = new();

    public void OpenMissionPanel(MissionType type) => XMain.instance?.lobby?.ShowSoon();
}
