using Communication;
using Engine;
using static Public.LoadingMgr;

/// <summary>The one receiver of the running game's service. It hands every packet to whoever listens, in their order.</summary>
public sealed class GameNetworkMgr : KeepingServiceUser
{
    private static GameNetworkMgr? m_GameNetworkMgr;

    /// <summary>The server would not let the client join. The player hears of it when the connection is done with the answer.</summary>
    private bool isJoinRefused;
    private bool isReconnecting;

    private GameNetworkMgr() { }

    public delegate void RcvNetworkData(ref byte[] payload);

    public delegate void DistroiedEvent();

    public static GameNetworkMgr Current => m_GameNetworkMgr ??= new();

    /// <summary>Kept until the service has been left, whatever scenes come and go.</summary>
    public static List<RcvNetworkData> OnRcvNetworkData { get; } = [];

    /// <summary>Called once, when the service has been left.</summary>
    public static List<DistroiedEvent> OnDistroied { get; } = [];

    /// <summary>The line is being restored: answers come after that.</summary>
    public static bool IsReconnecting => m_GameNetworkMgr is { isReconnecting: true };

    public static int ServiceOf(int gameNumber) => CConnectManager.SERVICE_MAIN + gameNumber;

    public static void InitData(int GameNo) => XMain.instance?.addService(Current, ServiceOf(GameNo));

    /// <summary>Joins the service that several games share.</summary>
    public static void InitMixGameData() => XMain.instance?.addService(Current, CConnectManager.COMPLEX_GAME_SERVICE);

    public static void OnJoinRefused(int serviceId)
    {
        if (m_GameNetworkMgr is { } receiver && receiver.myService?.serviceCode == serviceId)
            receiver.isJoinRefused = true;
    }

    public static void Destroy()
    {
        OnRcvNetworkData.Clear();
        m_GameNetworkMgr = null;
    }

    public static bool SendLifePacket(byte[] payload) => Current.SendOrDrop(payload);

    public override void receive(byte[] bytes) => ExcuteOnRcvNetworkData(ref bytes);

    /// <summary>One that joins on the way hears the packet too; one that fails does not keep it from the others.</summary>
    public static void ExcuteOnRcvNetworkData(ref byte[] payload)
    {
        for (var i = 0; i < OnRcvNetworkData.Count; i++)
        {
            try
            {
                OnRcvNetworkData[i](ref payload);
            }
            catch (Exception error)
            {
                Log.Error(error, $"Packet {payload.FirstOrDefault()} of the game's service");
            }
        }
    }

    public static void ExcuteOnDistroiedEvent()
    {
        foreach (var listener in OnDistroied.ToArray())
            listener();
        OnDistroied.Clear();
    }

    public override void distroiedACK(string reason)
    {
        ExcuteOnDistroiedEvent();
        Destroy();
        if (XMain.instance is not { } root)
            return;
        root.loadingMgr.cancelLoadingEvent(ELoadingType.LOBBY_TO_GAME);
        root.LoadSceneWithLoading("Lobby");
        root.lobby?.Tutorials.SetTutorialGameEnd();
    }

    public override void receiveGroup(byte[] bytes, ServiceGroup? group, ServiceOuterPlayer player) { }

    public override void tick() { }

    public override void startReconnect() => isReconnecting = true;

    public override void endReconnect() => isReconnecting = false;

    /// <summary>A refused join ends like a refused machine. One in mid-game is asked for again by the reconnect.</summary>
    public override void graphicThreadTick()
    {
        base.graphicThreadTick();
        if (!isJoinRefused)
            return;
        isJoinRefused = false;
        if (!GameFramework.isChangedToGame)
            receive([10]);
    }
}
