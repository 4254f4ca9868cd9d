using Engine;
using Utility;
using static MainService;
using static Public.LoadingMgr;

/// <summary>A login from its beginning to the standing lobby, and the connection that it runs on.</summary>
public sealed partial class XMain
{
    /// <summary>The network's thread takes it anew for each step; a step of a disposed one does nothing.</summary>
    private volatile MyMainController? controller;

    /// <summary>The login scene may log in by itself.</summary>
    public static bool isAutoLogin { get; set; }

    /// <summary>Since the last success the login scene has logged in by itself once; it does so no second time.</summary>
    public bool IsOnceOverAutoLogin { get; private set; }

    /// <summary>The login scene's process, while that scene stands.</summary>
    public Login.LoginMainProcess? login { get; private set; }

    public void SetOnceAutoLogin() => IsOnceOverAutoLogin = true;

    /// <summary>The player is sent to another program for a while: the time there does not count as silence.</summary>
    public void setPassCorrectTime() => controller?.SetPassCorrectTime();

    public void setNotPassCorrectTime() => controller?.SetNotPassCorrectTime();

    public bool loginCreated(Login.LoginMainProcess? process)
    {
        if (process == null)
            return false;
        login = process;
        gameServiceCode = 0;
        return true;
    }

    public void loginDestroyed() => login = null;

    /// <summary>Logs in, after the missing bundles were offered to a player who has been here before.</summary>
    public void Login(LoginType loginType)
    {
        if (!localSetting.NoFirstOpen)
        {
            StartLogin(loginType);
            return;
        }
        DownloadInitDataMgr.Instance!.AllDataDownloadFinish = () => StartLogin(loginType);
        DownloadInitDataMgr.Instance.DownloadRequiredAssetBundle(true);
    }

    private void StartLogin(LoginType loginType)
    {
        // what an earlier attempt left behind must not end this one, nor hide its end
        m_bIsDisconnectFromServer = m_bIsDisconnectFromConnectTimmer = false;
        strLoginCheck = "";
        loadingMgr.SetLoadingMsg(ZibUtility.GetSystemMsg(25760));
        loadingMgr.addLoadingEvent(ELoadingType.LOGIN_TO_LOBBY, hideBackground: false);
        if (controller == null)
            return;
        StatisticsMgr.HandleEvent(StatisticsMgr.EAnalyticsEvent.Login);
        controller.Login(loginType);
    }

    private void InitMainController()
    {
        var fresh = new MyMainController(ZibUtility.GetSystemMsg, Log.Info, Log.Warn);
        fresh.OnMainServiceCreated += OnMainServiceCreated;
        fresh.OnConnectMainServiceFail += OnConnectMainServiceFali;
        fresh.OnDisConnectMainService += setLogoutByServer;
        fresh.OnDisconnect += OnDisconnect;
        fresh.OnStartReConnectService += OnStartReConnect;
        fresh.OnCanceReConnectService += OnCanceReConnect;
        controller = fresh;
    }

    private void OnMainServiceCreated()
    {
        var main = controller!.main!;
        main.OnLoginSuccess += OnLoginSuccess;
        main.OnLoginFailed += OnLoginFailed;
        main.OnRcvAMGMsg += OnRcvServerMessageText;
        main.IsLobbyExist = IsLobbyExist;
        main.OnDisconnect += OnDisconnect;
        login?.InitPacketProcessor();
    }

    private void DestroyController()
    {
        controller?.Dispose();
        controller = null;
    }

    private bool IsLobbyExist() => !isDestroy && lobby is { Alive: true, CanReceive: true };

    private void OnLoginSuccess()
    {
        m_bIsLogoutByServerOrNoInternet = IsOnceOverAutoLogin = m_bIsRelogin = false;
        localSetting.IsLogout = false;
        StatisticsMgr.HandleEvent(StatisticsMgr.EAnalyticsEvent.Loading_Lobby);
        LoadSceneWithLoading(LobbySceneName);
    }

    private void OnRcvServerMessageText(string text)
    {
        var key = UIMsgBox.Show(EMessageType.NORMAL, text, IsComeFromLogin ? OnCheckLastMsg : null);
        if (IsComeFromLogin && key != MsgBox.ADD_MESSAGE_FAIL)
            serverTextsToConfirm++;
    }

    /// <summary>The lobby held its own windows back for the server's texts; after the last one they may come.</summary>
    private void OnCheckLastMsg(Node button)
    {
        serverTextsToConfirm--;
        var isHallOpen = global::Lobby.LobbyReadyCheck._Instance._bAllReady;
        if (isHallOpen && lobby is { Tutorials.DoingNewPlayerTutorial: false } && !UIMsgBox.HasNext)
            lobby.StartOnLobbyReadyServerEvent();
    }
}
