using Communication;
using Engine;
using Utility;

/// <summary>How the lobby, the events and the games talk to the servers.</summary>
public sealed partial class XMain
{
    /// <summary>Requests that leave one a frame, however many are asked for at once.</summary>
    private readonly Queue<ByteArray> delayPackets = [];

    /// <summary>The service joined last; 0 once the wallet was asked for after it.</summary>
    private static int gameServiceCode;

    /// <summary>
    /// The player has come from the login scene and the lobby is not ready yet: it greets the player, and holds its own
    /// windows back while a server text waits for its OK.
    /// </summary>
    public bool IsComeFromLogin { get; private set; } = true;

    /// <summary>Texts of the server that came at the login and still wait for their OK.</summary>
    private int serverTextsToConfirm;

    public bool getIsRecvServerMsg => serverTextsToConfirm > 0 && UIMsgBox.HasNext;

    public void SetNotComeFromLogin() => IsComeFromLogin = false;

    /// <summary>Sends a request on the main channel; false when nobody is there to take it.</summary>
    public bool send(byte[] payload)
    {
        if (controller?.main is not { } main)
            return false;
        if (!IsDelayed(payload))
            return main.send(payload);
        delayPackets.Enqueue(new ByteArray(payload));
        return true;
    }

    public bool addPacketProcessor(int command, MainService.processPacketDelegate handler) =>
        controller?.main?.AddPacketProcessor(command, handler) ?? false;

    public bool delPacketProcessor(int command) => controller?.main?.DelPacketProcessor(command) ?? false;

    /// <summary>Joins a service. When that fails the player is told so, and is logged out with the OK.</summary>
    public bool addService(ServiceUser user, int serviceCode)
    {
        if (controller?.serviceManager is { } services)
        {
            gameServiceCode = serviceCode;
            if (services.AddService(user, serviceCode))
                return true;
        }
        UIMsgBox.Show(EMessageType.ERROR, ZibUtility.GetSystemMsg(21219, serviceCode), _ => LogoutFacebook(""));
        return false;
    }

    public void removeService(int serviceCode)
    {
        if (controller?.serviceManager is not { } services)
            return;
        services.removeService(serviceCode, "");
        gameServiceCode = 0;
    }

    /// <summary>Asks for the wallet once after each service that may have changed it.</summary>
    public void CheckPlayerMoney()
    {
        if (gameServiceCode == 0)
            return;
        gameServiceCode = 0;
        AskForMoney();
    }

    public void AskForMoney()
    {
        if (Lobby.BasicInfo.playerName.Length == 0)
            return;
        var request = new 封包解析();
        request.Add_Bytes([0, (byte)EMainCommand.PlayerDetail, 14]);
        request.Add_String(Lobby.BasicInfo.playerName);
        send(request.ToByteArray());
    }

    /// <summary>
    /// Hands out what the servers told to hold back: a game calls it when it has shown the result of its round.
    /// </summary>
    public bool CheckEventStatus4MissionAchieve()
    {
        if (controller?.serviceManager?.Connection is not { } connection)
            return false;
        connection.DequeueQueueDataInfo();
        return true;
    }

    public bool CheckQueueDataCallback(Func<CConnectManager.QueueDataInfo, bool>? callback)
    {
        if (callback == null || controller?.serviceManager?.Connection is not { } connection)
            return false;
        connection.OnQueueDataCallback = callback;
        return true;
    }

    public void SendPushNotificationInfoToServer() => SendPushIdentifiers(ZibUtility.IMEI_or_Serial, ZibUtility.gcmID);

    /// <summary>The push service has told who this device is.</summary>
    public void IdsAvailable(string? userId, string? pushToken) => SendPushIdentifiers(userId ?? "", pushToken ?? "");

    public void IsNeedToLockFPS30(bool needLock) => m_FPSChanger.IsNeedToLockFPS30(needLock);

    /// <summary>The new player has seen everything: offer the files that the beginning did without.</summary>
    public void OnTutorialFinal()
    {
        LogEventMgr.instance?.TrackerLogEvent("Guide_01_13");
        DownloadInitDataMgr.Instance!.AllDataDownloadFinish = null;
        DownloadInitDataMgr.Instance.DownloadAnotherAssetBundle();
        if (lobby.IsAlive())
            lobby.Tutorials.NeedTutorialEvent = false;
    }

    private static bool IsDelayed(byte[] payload) =>
        payload is [0, (byte)EMainCommand.FollowData, 1, ..] or [0, (byte)EMainCommand.PlayerDetail, 11, ..];

    private void SendDelayPackets()
    {
        if (delayPackets.TryDequeue(out var request))
            controller?.main?.send(request.ToArray());
    }

    private void SendPushIdentifiers(string device, string token)
    {
        var request = new 封包解析();
        request.Add_Bytes([0, (byte)EMainCommand.ClientInfo, 2]);
        request.Add_String_含長度(device);
        request.Add_String_含長度(MainService.APP_NAME);
        request.Add_String_含長度(token);
        send(request.ToByteArray());
    }
}
