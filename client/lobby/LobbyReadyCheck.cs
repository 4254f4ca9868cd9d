namespace Lobby;

/// <summary>What the lobby waits for before it is ready.</summary>
public sealed class LobbyReadyCheck
{
    public static LobbyReadyCheck _Instance { get; } = new();

    /// <summary>The hall scene has loaded.</summary>
    public bool XMainLoadSceneReady { get; set; }
}
