using System.Collections;
using Engine;
using Public;
using Utility;
using static MainService;
using static Public.LoadingMgr;
using static Utility.Settings;

namespace Login;

/// <summary>
/// The login scene at work. On arrival it logs in by itself the way the player did the last time, unless the player has
/// logged out; otherwise it waits for a button.
/// </summary>
public sealed class LoginMainProcess : Component
{
    /// <summary>In the error of a sign-in that the player broke off.</summary>
    private const string cancelAppleLoginCode = "1001";

    public Label screenSizeSuggestLabel { get; set; } = null!;

    public Label maintenanceLabel { get; set; } = null!;

    private static XMain Root => XMain.instance!;

    private static Settings Settings => Root.localSetting;

    private static bool HasLoginMethod => Settings.LoginMethod != LastLoginMethod.None;

    public void OnClickFacebookLoginButton() => StartLoginFBProcess();

    public void OnClickInstantLoginButton() => StartInstantLoginProcess();

    public void OnClickAppleLoginButton() => SignInWithApple.Login(OnLoginAppleSuccess, OnLoginAppleError);

    /// <summary>Logs in the way the player did the last time.</summary>
    public void AutoLogin()
    {
        switch (Settings.LoginMethod)
        {
            case LastLoginMethod.loginByDeviceID:
                StartInstantLoginProcess();
                break;
            case LastLoginMethod.loginByFacebook:
                StartLoginFBProcess();
                break;
            case LastLoginMethod.loginByApple when Settings.AppleLoginSecretKey == "": // the first time at this server
                OnClickAppleLoginButton();
                break;
            case LastLoginMethod.loginByApple:
                Login(LoginType.LoginByApple);
                break;
        }
    }

    /// <summary>Counts down before the next try, as the server has asked for.</summary>
    public IEnumerator AutoLoginAfterSecond(int seconds)
    {
        Root.loadingMgr.addLoadingEvent(ELoadingType.LOGIN_TO_LOBBY, hideBackground: false);
        for (float remaining = seconds; remaining > 0; remaining -= Time.RealDelta)
        {
            Root.loadingMgr.SetLoadingMsg(ZibUtility.GetSystemMsg(12049, MathF.Ceiling(remaining)));
            Root.loadingMgr.SetProgress((seconds - remaining) / seconds);
            yield return Wait.EndOfFrame;
        }
        Root.loadingMgr.EndWait(ELoadingType.LOGIN_TO_LOBBY);
        AutoLogin();
    }

    /// <summary>Each login has a table of handlers of its own.</summary>
    public void InitPacketProcessor() => Root.addPacketProcessor((int)EMainCommand.FbCreateFail, RcvFBCreateFail);

    /// <summary>A game that was left by force still holds its service.</summary>
    protected override void OnEnabled() => GameNetworkMgr.Destroy();

    protected override void OnStart()
    {
        screenSizeSuggestLabel.Text = ZibUtility.GetSystemMsg(25039);
        maintenanceLabel.Text = ZibUtility.GetSystemMsg(12174);
        Root.loginCreated(this);
        Settings.Save();
        BackgroundMusicPlayer._instance?.ChangeMusic(0);
        if (!XMain.isAutoLogin || Root.IsOnceOverAutoLogin)
            CloseAutoLogin();
        else if (HasLoginMethod && !Settings.IsLogout)
        {
            Root.SetOnceAutoLogin();
            AutoLogin();
        }
        else
            CloseLoading();
    }

    protected override void OnDestroyed()
    {
        if (XMain.isDestroy || XMain.instance == null)
            return;
        Root.delPacketProcessor((int)EMainCommand.FbCreateFail);
        Root.loginDestroyed();
    }

    private static void StartInstantLoginProcess()
    {
        if (XMain.isAutoLogin && HasLoginMethod)
            Lobby.BindingMgr.bDisconnect = false;
        Login(LoginType.LoginByInstantPlay);
    }

    private void StartLoginFBProcess()
    {
        if (JuxFB.Instance!.GetFBInited)
            OnFbInitComplete();
        else
            JuxFB.Instance.InitFBAPI(OnFbInitComplete);
    }

    private void OnFbInitComplete()
    {
        if (JuxFB.Instance!.GetFBIsLogin)
        {
            Login(LoginType.LoginByFB);
            return;
        }
        Root.setPassCorrectTime();
        JuxFB.Instance.Login(OnLoginFBSuccess, OnLoginFBFail);
    }

    private static void OnLoginFBSuccess()
    {
        Root.setNotPassCorrectTime();
        if (JuxFB.Instance!.GetFacebookToken().Length > 0)
        {
            Login(LoginType.LoginByFB);
            return;
        }
        Log.Error("找不到FBToken");
        CloseAutoLogin();
    }

    /// <summary>A player who gave up the network's own page can still come in with the server's secret.</summary>
    private static void OnLoginFBFail(string error)
    {
        Root.setNotPassCorrectTime();
        if (error.Length == 0 && Settings.FBLoginSecretKey.Length > 0)
        {
            Login(LoginType.LoginByFBSecretKey);
            return;
        }
        if (error.Length == 0)
            Log.Info("登入失敗，並且沒有私鑰");
        CloseAutoLogin();
    }

    private static void OnLoginAppleSuccess(SignInWithApple.Result result)
    {
        Settings.AppleLoginSecretKey = result.UserId;
        Login(LoginType.LoginByApple);
    }

    private static void OnLoginAppleError(SignInWithApple.Result result)
    {
        if (result.Error.Contains(cancelAppleLoginCode))
            return;
        Log.Info("Apple登入失敗：" + result.Error);
        UIMsgBox.Show(EMessageType.ERROR, ZibUtility.GetSystemMsg(520080));
    }

    /// <summary>The server could not make an account for the player of the social network.</summary>
    private static bool RcvFBCreateFail(ref byte[] payload)
    {
        CloseLoading();
        Root.loadingMgr.EndWait(ELoadingType.LOGIN_TO_LOBBY);
        var text = TextTool.safeGetUTF16String(payload, 2, payload.Length - 2);
        UIMsgBox.Show(EMessageType.NORMAL, ZibUtility.GetSystemMsg(text));
        return true;
    }

    private static void Login(LoginType loginType)
    {
        CloseLoading();
        Root.Login(loginType);
    }

    private static void CloseAutoLogin()
    {
        CloseLoading();
        XMain.isAutoLogin = false;
    }

    private static void CloseLoading()
    {
        Root.loadingMgr.EndWait(ELoadingType.XMAIN_TO_LOGIN);
        Root.loadingMgr.EndWait(ELoadingType.LOBBY_TO_LOGIN);
    }
}
