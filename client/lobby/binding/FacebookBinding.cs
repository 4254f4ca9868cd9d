using System.Text;
using Engine;
using Public;

namespace Lobby;

/// <summary>Logs a guest in to the social network, and asks the server to bind his account to it.</summary>
public static class FacebookBinding
{
    private static XMain Root => XMain.instance!;

    private static JuxFB Network => JuxFB.Instance!;

    public static void OnClickBinding()
    {
        if (Network.GetFBInited)
            LoginFB();
        else
            Network.InitFBAPI(LoginFB);
    }

    private static void LoginFB()
    {
        if (Network.GetFBIsLogin)
        {
            OnFBLoginSuccess();
            return;
        }
        Root.setPassCorrectTime();
        Network.Login(OnFBLoginSuccess, _ => Root.setNotPassCorrectTime());
    }

    private static void OnFBLoginSuccess()
    {
        Root.setNotPassCorrectTime();
        var keys = $"{Network.GetFacebookToken()}\t{Root.localSetting.InstantLoginSecretKey}";
        // the server is about to make the guest's secret void: from then on the network's token has to open the account
        if (!SecretStore.Save())
        {
            Network.FBLogOut();
            FilesWriter.TellThatNothingCanBeStored();
            return;
        }
        Root.loadingMgr.addLoadingEvent(LoadingMgr.ELoadingType.WAIT_FOR_SERVER, hideBackground: false);
        Root.send([0, (byte)EMainCommand.FacebookBinding, .. Encoding.Unicode.GetBytes(keys)]);
    }
}
