using Communication;
using Engine;
using Game251;
using Jux;

/// <summary>The root of a game's scene: it hears every packet of the game's service.</summary>
public abstract class GameInstance : Component
{
    public EGameSpeedMode m_juxGameSpeedMode { get; set; } = EGameSpeedMode.X2;

    public GameSpeedFactory m_juxGameSpeedFactory { get; } = new();

    /// <summary>The machine let the player in; the packet holds what the game starts with.</summary>
    public abstract void gameInitialData(byte[] payload);

    public virtual void backToSelector() { }

    public abstract void NetworkHandle(ref byte[] payload);

    /// <summary>Takes a message of the game's own source as if the server had sent it.</summary>
    public void Deliver(byte[] payload) => NetworkHandle(ref payload);

    public void SetupCommunication() => GameNetworkMgr.OnRcvNetworkData.Add(NetworkHandle);

    public void RemoveCommunication() => GameNetworkMgr.OnRcvNetworkData.Remove(NetworkHandle);

    /// <summary>Asks for a spin. Its head is the game's own, except in a tournament.</summary>
    public static void SendBetToServer(byte head, int betValueForServer) =>
        GameNetworkMgr.Current.send(BetPacket(head, betValueForServer));

    internal static byte[] BetPacket(byte head, int betValueForServer) =>
        [Game251Main.IsInTournamentGame ? Game251Main.BetHead : head, .. 封包解析.數值轉byte_4(betValueForServer)];
}
