using Engine;
using Jux;
using Lobby;

/// <summary>
/// Carries the timed events: joins their service for as long as the lobby lives, and hands its replies to the status, to
/// the running event and to the events that are over.
/// </summary>
public sealed class ActivityFramework : Component
{
    private static readonly byte[] ASK_ACTIVITY_STATUS = [0, (byte)EActivityCommand.ActivityStatus, 1];

    private readonly Signal<EActivity> onActivityChange = new();
    private ActivityPacketParse? activityPacketParse;
    private GameLifePacket? m_juxGameLifePacket;

    /// <summary>None until the service has let the player in.</summary>
    private ActivityEndHandler? eventEndHandler;

    public ActivityCreator activityCreator { get; private set; } = null!;

    /// <summary>Called by the lobby when it is created.</summary>
    public void Init()
    {
        Log.Info("初始化ActivityFramework");
        activityPacketParse = new(this);
        activityCreator = new(SendRequestToServer);
        ActivityService.OnRcvNetworkData.Add(NetworkHandle);
        ActivityService.InitService();
        activityPacketParse.RegisterOnScenceChange();
        activityPacketParse.onActivityChange += OnChangeActivity;
        XMain.instance?.lobby?.g_beforeAutoBetEventMgr.RegisterEvent(
            RoundEndSteps.Event,
            activityPacketParse.OnGameScoreRunEndCall
        );
        m_juxGameLifePacket = new(ActivityService.Current.SendOrDrop);
    }

    public void NetworkHandle(ref byte[] payload)
    {
        switch ((EActivityCommand)payload.ElementAtOrDefault(1))
        {
            case EActivityCommand.LoginSuccess:
                Log.Info("969 connection success");
                RequestActivityStatus();
                eventEndHandler = new(SendRequestToServer);
                break;
            case EActivityCommand.ActivityStatus:
                activityPacketParse?.RcvActivityData(payload);
                break;
            case EActivityCommand.ActivityData:
                activityCreator.recvActivityData(payload);
                break;
            case EActivityCommand.EventEnd:
                eventEndHandler?.RcvEventEndData(payload);
                break;
            case EActivityCommand.LifePacket:
                m_juxGameLifePacket?.recvServerLifePacket(payload);
                break;
        }
    }

    public void SendRequestToServer(byte[] payload) => ActivityService.Current.send(payload);

    public void RequestActivityStatus() => SendRequestToServer(ASK_ACTIVITY_STATUS);

    /// <summary>The event that runs.</summary>
    public EActivity GetNowAcitvity() => activityPacketParse?.GetNowAcitvity() ?? EActivity.ComingSoon;

    public void RegistOnActivityChange(Action<EActivity> listener) => onActivityChange.Add(listener);

    public void UnRegistOnActivityChange(Action<EActivity> listener) => onActivityChange.Remove(listener);

    /// <summary>Another event runs, or the time of the present one is over.</summary>
    public void OnChangeActivity(EActivity activity) => onActivityChange.Call(activity);

    /// <summary>For developers: the shortest request there is.</summary>
    public void sendBingo() => SendRequestToServer([0]);

    /// <summary>For developers: listens again after the service has forgotten its listeners.</summary>
    public void reconnect()
    {
        ActivityService.OnRcvNetworkData.Remove(NetworkHandle);
        ActivityService.OnRcvNetworkData.Add(NetworkHandle);
        sendBingo();
    }

    protected override void OnUpdate() => m_juxGameLifePacket?.countTimeToSendServerLifePacket();

    protected override void OnDestroyed()
    {
        if (activityPacketParse == null)
            return;
        Log.Info("移除活動服服務");
        ActivityService.RemoveService();
        activityPacketParse.onActivityChange -= OnChangeActivity;
        activityPacketParse.UnregisterOnSceneChange();
    }
}
