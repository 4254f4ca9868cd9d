using Communication;
using Engine;
using Utility;
using static Utility.Settings;

/// <summary>The login request and its answers.</summary>
public sealed partial class MainService
{
    public const string APP_NAME = "Quorvane";

    /// <summary>The refusal that means: the secret is void, log in again.</summary>
    private const int DISCONNECT_LOGIN = 65535;
    private const string versionNormalServer = "521";
    private const ELoginPlatform g_eLoginPlatform = ELoginPlatform.Android;

    /// <summary>How the player logs in.</summary>
    public enum LoginType
    {
        Idle,

        /// <summary>With the social network's token.</summary>
        LoginByFB,

        /// <summary>With the secret that the server gave after a login with the social network.</summary>
        LoginByFBSecretKey,

        /// <summary>As a guest.</summary>
        LoginByInstantPlay,

        /// <summary>With the platform's own account.</summary>
        LoginByApple,
    }

    public enum ELoginPlatform : byte
    {
        TestAccount = 2,
        iOS = 5,
        Android = 7,
    }

    public enum EAccountTypeNumber : byte
    {
        FB = 2,
        InstantPlay = 4,
        Apple = 5,
    }

    /// <summary>Of the running or the last login; the next one by itself takes the same way.</summary>
    public static LoginType loginType { get; set; } = LoginType.LoginByInstantPlay;

    /// <summary>Sends the login request of <see cref="loginType"/>.</summary>
    public void LoginAgain()
    {
        var settings = XMain.instance!.localSetting;
        switch (loginType)
        {
            case LoginType.LoginByFB:
                settings.LoginMethod = LastLoginMethod.loginByFacebook;
                SendLoginData(EAccountTypeNumber.FB, Public.JuxFB.Instance?.GetFacebookToken() ?? "");
                break;
            case LoginType.LoginByFBSecretKey:
                settings.LoginMethod = LastLoginMethod.loginByFacebook;
                SendLoginData(EAccountTypeNumber.InstantPlay, settings.FBLoginSecretKey);
                break;
            case LoginType.LoginByInstantPlay:
                settings.LoginMethod = LastLoginMethod.loginByDeviceID;
                SendLoginData(EAccountTypeNumber.InstantPlay, settings.InstantLoginSecretKey);
                break;
            case LoginType.LoginByApple:
                settings.LoginMethod = LastLoginMethod.loginByApple;
                SendLoginData(EAccountTypeNumber.Apple, settings.AppleLoginSecretKey);
                break;
        }
    }

    private void SendLoginData(EAccountTypeNumber accountType, string secret)
    {
        var request = new 封包解析();
        request.Add_Bytes([0, (byte)EMainCommand.Login, 1, (byte)g_eLoginPlatform]);
        request.Add_String_含長度(versionNormalServer);
        request.Add_String_含長度("");
        request.Add_String_含長度(APP_NAME);
        request.Add_String_含長度("");
        request.Add_Byte((byte)accountType);
        for (var i = 0; i < 6; i++)
            request.Add_String_含長度("");
        request.Add_String_含長度(secret);
        request.Add_String_含長度(Device.AppVersion);
        request.Add_String_含長度(Device.DeviceId);
        send(request.ToByteArray());
    }

    private void InitPacketProcessor()
    {
        AddPacketProcessor((int)EMainCommand.LoginSuccess, LoginSuccess);
        AddPacketProcessor((int)EMainCommand.LoginFailed, LoginFailed);
        AddPacketProcessor((int)EMainCommand.ServerText, RecvAMGMessage);
    }

    private bool LoginSuccess(ref byte[] payload)
    {
        m_bRecvTurnToMissionServerCaneSnedPacket = false;
        OnLoginSuccess?.Invoke();
        return true;
    }

    private bool LoginFailed(ref byte[] payload)
    {
        var reply = new 封包解析(payload, 2);
        var code = payload.Length < 4 ? 0 : reply.Get_UShort_2();
        if (code == DISCONNECT_LOGIN)
        {
            Lobby.BindingMgr.bDisconnect = true;
            XMain.instance!.localSetting.InstantLoginSecretKey = "";
            XMain.instance.LogoutAndAutoLogin();
            return true;
        }
        OnLoginFailed?.Invoke(ZibUtility.GetSystemMsg(code), payload.Length > 4 ? reply.Get_String() : "", code);
        return true;
    }

    private bool RecvAMGMessage(ref byte[] payload)
    {
        var id = new 封包解析(payload, 2).Get_UShort_2();
        var text = ServerText.Translate(id, Public.TextTool.safeGetUTF16String(payload, 4, payload.Length - 4));
        // the game has no red envelopes any more, but the servers still speak of them
        if (!text.Contains("紅包"))
            OnRcvAMGMsg?.Invoke(text);
        return true;
    }
}
