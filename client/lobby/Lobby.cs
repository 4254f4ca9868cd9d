using Communication;
using Engine;

namespace Lobby;

/// <summary>The lobby: created by the hall scene, it stays until the player is back in the login scene.</summary>
public sealed partial class Lobby : Component
{
    private const float TimeBetweenQuestions = 5;

    public BasicInfo? basicInfo { get; set; }

    public TopBar? g_TopBar { get; set; }

    public bool NeedTutorialEvent { get; set; }

    public bool DoingNewPlayerTutorial { get; private set; }

    /// <summary>Whether the server may put the player out at once; in a game it has to wait.</summary>
    public bool CanDo249 { get; private set; } = true;

    private static XMain Root => XMain.instance!;

    public void setCannotDo249() => CanDo249 = false;

    public void GameWithTutorialOpened() => StatisticsMgr.HandleEvent(StatisticsMgr.EAnalyticsEvent.Tutorial_Loaded);

    public void SetBackgroundVisible(bool visible) { }

    public void StartOnLobbyReadyServerEvent() { }

    public void StopAllHint() { }

    protected override void OnCreated() => Root.lobby = this;

    protected override void OnStart()
    {
        Root.addPacketProcessor((int)EMainCommand.BasicInfo, RecvBasicInfo2);
        // the answers are also the main service's sign of life
        Later(0, () => Root.send([0, (byte)EMainCommand.ServerTime]), every: TimeBetweenQuestions);
    }

    /// <summary>Who the player is, and the secret with which the next login finds the same account.</summary>
    private bool RecvBasicInfo2(ref byte[] payload)
    {
        var data = new 封包解析(payload, 3);
        basicInfo?.setBills(data.Get_int_4());
        BasicInfo.Level = data.Get_int_3();
        if (data.Get_String_含長度().Split('\t') is [var queryName, var name, var socialID])
            (BasicInfo.SSName, BasicInfo.playerName, BasicInfo.FBID) = (queryName, name, socialID);
        basicInfo?.setCoins(data.Get_Long(6));
        basicInfo?.SetExp(data.Get_int_3(), data.Get_Long(6), isLevelUp: false);
        var tutorialStep = data.Get_Byte();
        SaveSecretKey(data.Get_String_含長度());
        BasicInfo.UserID = data.Get_String_含長度();
        Root.localSetting.TutorialStep = tutorialStep;
        var waiting = Public.LoadingMgr.ELoadingType.LOGIN_TO_LOBBY;
        if (Root.loadingMgr.CheckHaveKey(waiting))
            Root.loadingMgr.cancelLoadingEvent(waiting);
        return true;
    }

    private static void SaveSecretKey(string secret)
    {
        if (MainService.loginType == MainService.LoginType.LoginByInstantPlay)
            Root.localSetting.InstantLoginSecretKey = secret;
        else if (MainService.loginType != MainService.LoginType.LoginByApple)
            Root.localSetting.FBLoginSecretKey = secret;
        Root.localSetting.Save();
    }
}
