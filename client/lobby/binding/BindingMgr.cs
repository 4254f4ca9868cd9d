using Communication;
using Public;
using Utility;

namespace Lobby;

/// <summary>Acts on the server's answer to a binding: logs in anew with the social network, or tells why it can't be.</summary>
public sealed class BindingMgr : LobbyFeature
{
    private const byte Bound = 1;

    /// <summary>The social network's account has a player already, whom the new login enters.</summary>
    private const int bindingOldFbCode = 0;

    /// <summary>The server ended the guest's login because the account was bound.</summary>
    public static bool bDisconnect { get; set; }

    public override void Attach(Lobby lobby) => lobby.Hear(EMainCommand.FacebookBinding, RcvBindingResult);

    private static bool RcvBindingResult(ref byte[] payload)
    {
        var (root, data) = (XMain.instance!, new 封包解析(payload, 2));
        if (data.Get_Byte() == Bound)
        {
            (root.localSetting.FBLoginSecretKey, root.localSetting.InstantLoginSecretKey) = (
                data.Get_String_含長度(),
                ""
            );
            root.LogoutAndAutoLogin(MainService.LoginType.LoginByFB);
        }
        else if (data.Get_int_2() is var code and not bindingOldFbCode)
        {
            UIMsgBox.Show(EMessageType.NORMAL, ZibUtility.GetSystemMsg(code));
            JuxFB.Instance?.FBLogOut();
        }
        else
            root.LogoutAndAutoLogin(MainService.LoginType.LoginByFB);
        root.loadingMgr.EndWaitForServer();
        return true;
    }
}
