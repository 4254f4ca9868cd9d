using Communication;
using Engine;

namespace Lobby;

/// <summary>Reads which event runs and until when, and sees to it that the event's parser lives as long.</summary>
public sealed class ActivityPacketParse(ActivityFramework activityFramework)
{
    private const byte GET_ACTIVITY_TIME = 1;

    private EActivity currentActivity;

    /// <summary>0 outside games.</summary>
    private int m_iLogGameID;

    public event Action<EActivity>? onActivityChange;

    private AActivityPacketParse? Parser => activityFramework.activityCreator.g_activityPacketParse;

    private static Lobby? LobbyObject => XMain.instance?.lobby;

    public EActivity GetNowAcitvity() => currentActivity;

    public void RegisterOnScenceChange() => XMain.instance?.registerOnChangeSceneOfInGame(LogGameID);

    public void UnregisterOnSceneChange()
    {
        XMain.instance?.UnregisterOnChangeSceneOfInGame(LogGameID);
        if (Parser is { } parser)
            XMain.instance?.UnregisterOnChangeSceneOfInGame(parser.OnChangeSceneOfInGame);
    }

    public void LogGameID(int gameID) => m_iLogGameID = gameID;

    public bool RcvActivityData(byte[] payload)
    {
        if (payload is [_, _, GET_ACTIVITY_TIME, ..])
            SetActivity(payload);
        return true;
    }

    public void OnGameScoreRunEndCall()
    {
        if (Parser is not { OpensAfterSpin: true })
            RunStep();
        else if (LobbyObject is { IsFeatureOpen: true })
            SpinEndStep.End();
        else
            Lobby.AfterGreatWin(RunStep);
    }

    private void SetActivity(byte[] payload)
    {
        var data = new 封包解析(payload, 3);
        var (activity, now, end) = ((EActivity)data.Get_Byte(), data.Get_DateTime(), data.Get_DateTime());
        Log.Info($"開始時間 : {now},結束時間 : {end}");
        LobbyObject?.Clock.ServerClockLead = now - Stage.Clock.UtcNow.ToLocalTime();
        LobbyObject?.g_BottomBar?.changeActivity(activity, now, end, data.Get_Bool());
        CreateActivity(activity, end);
    }

    private void CreateActivity(EActivity activity, DateTime end)
    {
        if (activity != currentActivity)
            ChangeActivity(activity);
        if (Parser is { } parser)
        {
            parser.EndTime = end;
            parser.OnActivityCreate(m_iLogGameID);
        }
        currentActivity = activity;
    }

    private void ChangeActivity(EActivity activity)
    {
        if (Parser is { } old)
        {
            XMain.instance?.UnregisterOnChangeSceneOfInGame(old.OnChangeSceneOfInGame);
            old.OnActivityChange();
        }
        activityFramework.activityCreator.CreateActivityPacketParse(activity);
        LobbyObject?.g_Creator.createActivityInGameHall(activity);
        if (Parser is { } parser)
            XMain.instance?.registerOnChangeSceneOfInGame(parser.OnChangeSceneOfInGame);
        onActivityChange?.Invoke(activity);
    }

    /// <summary>A new player learns to spin first.</summary>
    private void RunStep()
    {
        if (
            Parser is { } parser
            && LobbyObject is { Tutorials.NeedNewPlayerTutorial: false, Tutorials.DoingNewPlayerTutorial: false }
        )
            parser.OnGameScoreRunEndCall();
        else
            LobbyObject?.g_beforeAutoBetEventMgr.OnEventEnd();
    }
}
