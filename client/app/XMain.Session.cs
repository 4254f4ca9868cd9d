using Engine;
using Public;
using Utility;
using static MainService;
using static Public.LoadingMgr;
using static Utility.Settings;

/// <summary>
/// The beginning and every end of a login. What ends one leaves a text behind, and the next frame turns it into a box, a
/// countdown or the way back to the login scene.
/// </summary>
public sealed partial class XMain
{
    /// <summary>Refusals that name the seconds after which the player may log in again.</summary>
    private static readonly int[] TimedRefusals = [197, 338];
    private const int WrongAccount = 1067;

    /// <summary>The text of a disconnect or a refused login that the next frame has to handle.</summary>
    private string strLoginCheck = "";
    private int loginFailCode;

    /// <summary>The server or the connection ended the session, and not the player. May be set on the network thread.</summary>
    private volatile bool m_bIsLogoutByServerOrNoInternet;
    private bool m_bIsDisconnectFromServer;
    private bool m_bIsDisconnectFromConnectTimmer;

    /// <summary>A login by itself has run since the last success, be it the first or one after a refusal.</summary>
    private bool m_bIsRelogin;

    /// <summary>The login scene may log in by itself.</summary>
    public static bool isAutoLogin { get; set; }

    /// <summary>Since the last success the login scene has logged in by itself once; it does so no second time.</summary>
    public bool IsOnceOverAutoLogin { get; private set; }

    public bool getIsDisconnectFromServer => m_bIsDisconnectFromServer;

    /// <summary>The login scene's process, while that scene stands.</summary>
    public Login.LoginMainProcess? login { get; private set; }

    /// <summary>The network's thread takes it anew for each step; a step of a disposed one does nothing.</summary>
    private volatile MyMainController? controller;

    public void SetOnceAutoLogin() => IsOnceOverAutoLogin = true;

    public void setDisconnectFromConnectTimer() => m_bIsDisconnectFromConnectTimmer = true;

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

    /// <summary>Asks the player first.</summary>
    public void OnClickLogout()
    {
        var isPlatformAccount = MainService.loginType == LoginType.LoginByApple;
        UIMsgBox.Show(
            EMessageType.NORMAL,
            ZibUtility.GetSystemMsg(isPlatformAccount ? 12430 : 12440),
            _ =>
            {
                if (isPlatformAccount)
                    LogoutWithoutCheckFBState("");
                else
                    LogoutFacebook("");
            },
            buttons: MsgBoxType.MsgBoxType_OK_CANCEL
        );
    }

    public void OnClickInstantLogout() =>
        UIMsgBox.Show(
            EMessageType.NORMAL,
            ZibUtility.GetSystemMsg(520042),
            _ => LogoutWithoutCheckFBState(""),
            buttons: MsgBoxType.MsgBoxType_OK_CANCEL
        );

    public void OnErrorWidget() =>
        UIMsgBox.Show(EMessageType.ERROR, ZibUtility.GetSystemMsg(536), _ => LogoutFacebook(""));

    /// <summary>A game could not read the result of its round.</summary>
    public void onErrorPacket() =>
        UIMsgBox.Show(EMessageType.ERROR, ZibUtility.GetSystemMsg(259), _ => LogoutFacebook(""));

    /// <summary>Logs out of the social network too.</summary>
    public void LogoutFacebook(string reason)
    {
        if (MainService.loginType is LoginType.LoginByFB or LoginType.LoginByFBSecretKey)
        {
            JuxFB.Instance?.FBLogOut();
            localSetting.LoginMethod = LastLoginMethod.None;
        }
        LogoutWithoutCheckFBState(reason);
    }

    public void LogoutWithoutCheckFBState(string reason)
    {
        AudioPlayer._instance?.ClearAudios();
        localSetting.IsLogout = true;
        BackToLoginScene(reason);
    }

    /// <summary>Ends the session and logs in anew the same way.</summary>
    public void LogoutAndAutoLogin() => LogoutAndAutoLogin(MainService.loginType);

    public void LogoutAndAutoLogin(LoginType loginType)
    {
        MainService.loginType = loginType;
        if (MethodOf(loginType) is { } method)
            localSetting.LoginMethod = method;
        else
            Log.Error($"沒有定義{loginType}如何重新登入");
        isAutoLogin = true;
        var wasInLogin = isInLogin;
        BackToLoginScene("remove from addService");
        if (!wasInLogin || m_bIsRelogin)
            return;
        // the scene is there already and will not begin anew; the running reply is read to its end first
        m_bIsRelogin = true;
        Later(0, () => login?.AutoLogin());
    }

    private static LastLoginMethod? MethodOf(LoginType loginType) =>
        loginType switch
        {
            LoginType.LoginByFB or LoginType.LoginByFBSecretKey => LastLoginMethod.loginByFacebook,
            LoginType.LoginByInstantPlay => LastLoginMethod.loginByDeviceID,
            LoginType.LoginByApple => LastLoginMethod.loginByApple,
            _ => null,
        };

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

    private void OnLoginFailed(string message, string subMessage, int errorCode)
    {
        Log.Info($"OnLoginFailed\nmsg_{message}\nsubMsg_{subMessage}\nerrorCode_{errorCode}");
        CancelLoadingKey(ELoadingType.LOBBY_TO_LOGIN);
        loginFailCode = errorCode;
        strLoginCheck = message + subMessage;
        controller?.serviceManager?.Connection?.disConnect(strLoginCheck);
    }

    private void OnDisconnect(string reason) => (strLoginCheck, loginFailCode) = (reason, 0);

    private void setLogoutByServer() => m_bIsLogoutByServerOrNoInternet = true;

    private void OnConnectMainServiceFali()
    {
        loadingMgr.Reset();
        UIMsgBox.Show(EMessageType.ERROR, ZibUtility.GetSystemMsg(3), OnClickAppUpdateCancel);
    }

    private void OnStartReConnect()
    {
        Log.Info($"在 {m_eInWhere} 開始重新連線");
        if (IsInGame)
            return;
        loadingMgr.SetLoadingMsg(ZibUtility.GetSystemMsg(7));
        loadingMgr.addLoadingEvent(ELoadingType.WAIT_FOR_RECONNECT, showProgress: false);
    }

    private void OnCanceReConnect()
    {
        Log.Info($"在 {m_eInWhere} 取消重新連線");
        // one that began outside a game may end inside it
        CancelLoadingKey(ELoadingType.WAIT_FOR_RECONNECT);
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
        if (isHallOpen && lobby is { DoingNewPlayerTutorial: false } && !UIMsgBox.HasNext)
            lobby.StartOnLobbyReadyServerEvent();
    }

    private void GotoLoginCheck()
    {
        if (m_bIsDisconnectFromConnectTimmer || strLoginCheck.Length == 0)
            return;
        var text = strLoginCheck;
        strLoginCheck = "";
        Log.Info("Main Game service already terminated due to " + text);
        loadingMgr.Reset();
        m_bIsDisconnectFromServer = true;
        if (!TimedRefusals.Contains(loginFailCode))
            UIMsgBox.Show(
                EMessageType.ERROR,
                ZibUtility.GetSystemMsg(loginFailCode == WrongAccount ? 3 : 12062),
                OnClickDisconnected
            );
        else if (TryGetReLoginSecond(text, out var seconds) && login.IsAlive())
            Run(login.AutoLoginAfterSecond(seconds + 1));
        else
        {
            Log.Error("伺服器訊息未包含重新登入所需的秒數");
            UIMsgBox.Show(EMessageType.ERROR, ZibUtility.GetSystemMsg(12062));
        }
    }

    private void OnClickDisconnected(Node button)
    {
        if (m_bIsLogoutByServerOrNoInternet && localSetting.LoginMethod == LastLoginMethod.loginByFacebook)
            LogoutAndAutoLogin();
        else
            LogoutWithoutCheckFBState("");
    }

    /// <summary>Reads the 30 of 請於30秒後再登入.</summary>
    private static bool TryGetReLoginSecond(string text, out int seconds)
    {
        seconds = 0;
        if (text.Split('於', '秒') is not [_, var number, ..])
            return false;
        if (int.TryParse(number, out seconds))
            return true;
        Log.Warn($"讀取需等待秒數發生問題，轉換【{number}】為int失敗");
        return false;
    }

    private void BackToLoginScene(string reason)
    {
        rewardedAdMgr?.reset();
        controller?.Logout(reason);
        if (isInLogin)
            CancelLoadingKey(ELoadingType.LOGIN_TO_LOBBY);
        else
        {
            loadingMgr.addLoadingEvent(ELoadingType.LOBBY_TO_LOGIN, hideBackground: false);
            GotoLoginScene();
        }
        IsComeFromLogin = true;
        serverTextsToConfirm = 0;
        Lobby.GameSelectHandler.WhenLogOutSetNotLimitGameStateFalse();
        lobby?.basicInfo?.Release();
        ScreenMgr.ClearScreenEvent();
    }

    private void CancelLoadingKey(ELoadingType reason)
    {
        if (loadingMgr.CheckHaveKey(reason))
            loadingMgr.cancelLoadingEvent(reason);
    }
}
