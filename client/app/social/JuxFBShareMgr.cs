/*
 * Picks the link for the occasion, lets SocialNetwork post it and tells the player how it went.
 * LinkFBShare can be called directly or from the message box of LinkFBShareWithMsgBox, which posts
 * as Normal; both end in OnShared.
 */
using Engine;
using static Utility.ZibUtility;

namespace Public;

/// <summary>Posts a link on the player's page of the social network.</summary>
public static class JuxFBShareMgr
{
    internal const int SuccessText = 25254;
    internal const int FailureText = 25258;
    private const int ShareText = 25982;

    /// <summary>The server rewards only the normal post.</summary>
    public enum EShareMessageType
    {
        Normal,
        TournamentWin,
        DailyBonus,
    }

    public static void LinkFBShare(EShareMessageType type = EShareMessageType.Normal)
    {
        var link = type switch
        {
            EShareMessageType.TournamentWin => 25597,
            EShareMessageType.DailyBonus => 25596,
            _ => 25598,
        };
        // Without a login nothing is posted and no message appears. The type shrinks to a yes or
        // no here, because OnShared needs it just for the reward.
        if (SocialNetwork.IsLoggedIn)
            SocialNetwork.ShareLink(GetSystemMsg(link), result => OnShared(result, type == EShareMessageType.Normal));
    }

    /// <summary>Asks the player first.</summary>
    public static void LinkFBShareWithMsgBox(string message)
    {
        (UIMsgBox.g_eExtraSetting.m_stOk, UIMsgBox.g_eExtraSetting.m_bIsTitleActivity) = (
            GetSystemMsg(ShareText),
            false
        );
        UIMsgBox.Show(EMessageType.NORMAL, message, _ => LinkFBShare(), buttons: MsgBoxType.MsgBoxType_OK_CANCEL);
    }

    private static void OnShared(SocialNetwork.Result result, bool isRequestMoney)
    {
        if (result.Cancelled)
            return;
        // A tournament win posted without error shows the success text but does not reach the
        // lobby; a normal post does both.
        if (result.Error != "")
            Log.Warn("FB分享發生錯誤：" + result.Error);
        else if (isRequestMoney)
            XMain.instance?.lobby?.SuccessfullyPosted(Lobby.BasicInfo.FBID);
        UIMsgBox.Show(EMessageType.NORMAL, GetSystemMsg(result.Error == "" ? SuccessText : FailureText));
    }
}
