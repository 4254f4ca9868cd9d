using Engine;
using Public;
using Utility;
using static MainService;
using static Public.LoadingMgr;
using static Utility.Settings;

/// <summary>The way back to the login scene: for good, or to log in anew.</summary>
public sealed partial class XMain
{
    /// <summary>The login scene was told to log in anew; until that succeeds it is told no second time.</summary>
    private bool m_bIsRelogin;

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
        if (isInLogin)
            loadingMgr.EndWait(ELoadingType.LOGIN_TO_LOBBY);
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
        if (!wasInLogin)
            return;
        // the scene is there already and will not begin anew; the running reply is read to its end first
        if (m_bIsRelogin)
            OnDisconnect("The new login was refused too");
        else
            Later(0, LoginAnew);
        m_bIsRelogin = true;
    }

    /// <summary>The page has covered the buttons until now: a second login beside this one would stop both.</summary>
    private void LoginAnew()
    {
        loadingMgr.EndWait(ELoadingType.LOGIN_TO_LOBBY);
        login?.AutoLogin();
    }

    private static LastLoginMethod? MethodOf(LoginType loginType) =>
        loginType switch
        {
            LoginType.LoginByFB or LoginType.LoginByFBSecretKey => LastLoginMethod.loginByFacebook,
            LoginType.LoginByInstantPlay => LastLoginMethod.loginByDeviceID,
            LoginType.LoginByApple => LastLoginMethod.loginByApple,
            _ => null,
        };

    private void BackToLoginScene(string reason)
    {
        // the login page has sheets of its own
        if (!isInLogin)
            StandInSheet.Current?.Back();
        rewardedAdMgr?.reset();
        controller?.Logout(reason);
        if (!isInLogin)
        {
            // whatever the hall or a game was waited for, it won't come
            loadingMgr.Reset();
            loadingMgr.addLoadingEvent(ELoadingType.LOBBY_TO_LOGIN, hideBackground: false);
            GotoLoginScene();
        }
        IsComeFromLogin = true;
        serverTextsToConfirm = 0;
        Lobby.GameSelectHandler.WhenLogOutSetNotLimitGameStateFalse();
        lobby?.basicInfo?.Release();
        ScreenMgr.ClearScreenEvent();
    }
}
