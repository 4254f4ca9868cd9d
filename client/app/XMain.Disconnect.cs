using Engine;
using Utility;
using static Public.LoadingMgr;
using static Utility.Settings;

/// <summary>
/// What refuses or ends a login without the player's doing leaves a text behind, and the next frame turns it into a box,
/// a countdown or the way back to the login scene.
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

    public bool getIsDisconnectFromServer => m_bIsDisconnectFromServer;

    /// <summary>The server is known to be unable to answer as yet: its silence is no reason to log in again.</summary>
    public bool IsServerStuck { get; set; }

    public void setDisconnectFromConnectTimer() => m_bIsDisconnectFromConnectTimmer = true;

    private void OnLoginFailed(string message, string subMessage, int errorCode)
    {
        Log.Info($"OnLoginFailed\nmsg_{message}\nsubMsg_{subMessage}\nerrorCode_{errorCode}");
        loadingMgr.EndWait(ELoadingType.LOBBY_TO_LOGIN);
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
        loadingMgr.SetLoadingMsg(ZibUtility.GetSystemMsg(7));
        loadingMgr.addLoadingEvent(ELoadingType.WAIT_FOR_RECONNECT, showProgress: false);
    }

    private void OnCanceReConnect()
    {
        Log.Info($"在 {m_eInWhere} 取消重新連線");
        loadingMgr.EndWait(ELoadingType.WAIT_FOR_RECONNECT);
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
}
