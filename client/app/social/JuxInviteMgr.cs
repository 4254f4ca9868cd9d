namespace Public;

/// <summary>Lets the player choose acquaintances on the social network, and tells the server who they are.</summary>
internal static class JuxInviteMgr
{
    public static void AppRequest(FBInviteData invite) =>
        SocialNetwork.AppRequest(
            invite._sTitle,
            invite._sMessage,
            invite._iMaxRecipients,
            result => OnSent(invite, result)
        );

    private static void OnSent(FBInviteData invite, SocialNetwork.Result result)
    {
        if (result.Cancelled || result.Error != "")
            UIMsgBox.Show(EMessageType.NORMAL, invite._sSentFailedMsg);
        else if (JuxFB.JsonDeserialize(result.Raw)?["to"] is { } ids)
            XMain.instance?.lobby?.AskGiftAndInvit(invite._byteCMD, ids.ToString(), invite._byteFrom);
    }
}
