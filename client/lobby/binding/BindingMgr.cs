using Communication;
using Public;
using Utility;

namespace Lobby;

/// <summary>
/// Acts on the server's answer to a binding: logs in anew with the social network, asks first where that leads to another
/// player, or tells why it can't be.
/// </summary>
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
            AskToChangePlayer(root);
        root.loadingMgr.EndWaitForServer();
        return true;
    }

    /// <summary>The guest's secret stays stored, and brings him back.</summary>
    private static void AskToChangePlayer(XMain root) =>
        UIMsgBox.Show(
            EMessageType.NORMAL,
            "這個帳號已經有玩家了，\n要換成那位玩家嗎？\n想換回來，請先登出，\n再按「遊客登入」。",
            _ => root.LogoutAndAutoLogin(MainService.LoginType.LoginByFB),
            _ => JuxFB.Instance?.FBLogOut(),
            MsgBoxType.MsgBoxType_OK_CANCEL
        );
}
