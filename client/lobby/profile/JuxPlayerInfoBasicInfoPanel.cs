/*
 * Fills the first tab from a player's record and carries out what its buttons ask for.
 * UpdateBasicInfo takes in the record and redraws everything; the handlers work on that stored
 * record, so it has to run before them. A friend request or removal is written into the record at
 * once and redraws the buttons alone. Badge and profile changes go through their pages to the
 * server feature, which alters the own record and has the window redrawn.
 */
using Engine;
using Public;
using Utility;
using static Utility.ZibUtility;

namespace Lobby;

/// <summary>The first tab of the player's window: picture and name, figures and badges, and what can be done with them.</summary>
internal sealed partial class JuxPlayerInfoBasicInfoPanel
{
    private const int RemoveFriendText = 25214;

    /// <summary>
    /// The window's own object and not a copy, so a FriendStatus changed here is still there at the
    /// next redraw.
    /// </summary>
    private JuxPlayerInfoBasicInfoData player = null!;

    private static Lobby LobbyObject => XMain.instance!.lobby!;

    private static JuxPlayerInfoPacketParse Server => LobbyObject.m_juxPlayerInfoPackerParse;

    private static bool IsLoginFromInstantPlay => MainService.loginType == MainService.LoginType.LoginByInstantPlay;

    public void UpdateBasicInfo(JuxPlayerInfoBasicInfoData shown)
    {
        player = shown;
        m_lbPlayerName.Text = player.DisplayName;
        m_lbPlayerID.Text = "ID " + player.UserID;
        m_PlayerPhoto.Show(player.FacebookID, player.ImageIndex).ShowFrame(player);
        m_uiSpCountry.SpriteName = Countries.GetSpriteName(player.CountryIndex) ?? "";
        ShowFigures();
        ShowRank();
        SetUsingAndLatestBadge();
        // This is also how newly arrived ids reach a badge page that is already open: the server's
        // answer redraws the window, and the redraw ends here.
        m_BadgePage.UpdateBadgePageData(player.UsingAchievementID, player.AchieveAchievementIDs);
        ShowButtons();
    }

    public void onClickProfileSetting(bool afterTutorial) =>
        m_ProfilePage.OpenPage(player.CanChangePlayerName, afterTutorial);

    /// <summary>In a game binding, which logs in anew, waits for the end of the round.</summary>
    public void UpdateFBBindingBtnEnable() =>
        m_btnFBBinding.Interactable = !XMain.instance!.IsInGame || BasicInfo.BackEnabled;

    private void ShowFigures()
    {
        // in a game the own record is as old as the last round; the bar knows of what was collected since
        var bar = player.IsSelf ? LobbyObject.basicInfo : null;
        m_lbLevel.Text = GetNumberWithComma(player.Level);
        // A null bar, be it for another player or because the lobby has none, falls back to the
        // record's amount.
        m_lbCoin.Text = GetNumberWithComma(bar?.getCoins() ?? player.Coin);
        m_lbBills.Text = GetNumberWithComma(bar?.getBills() ?? player.Bills);
        m_lbTotalSpins.Text = GetNumberWithComma(player.TotalSpins);
        m_lbTotalWinnings.Text = GetNumberWithComma(player.TotalWinnings);
        m_lbTheHighestWinning.Text = GetNumberWithComma(player.TheHighestWinning);
    }

    /// <summary>
    /// Ranks 1 to 3 show a trophy in place of the label, 4 to 100 their number. Rank 57 reads "57",
    /// while 0 and 101 both read "&gt;100". Without a ranking type the text is "-".
    /// </summary>
    private void ShowRank()
    {
        var hasTrophy = player.Rank is >= 1 and <= 3;
        (m_RankPic.SpriteName, m_lbRank.Enabled) = (hasTrophy ? $"icon_trophy{player.Rank}" : "", !hasTrophy);
        m_RankType.SpriteName = player.RankType == 0 ? "" : $"word_rank_{player.RankType}";
        m_lbRank.Text =
            player.RankType == 0 ? "-"
            : player.Rank is >= 4 and <= 100 ? $"{player.Rank}"
            : ">100";
    }

    private void SetUsingAndLatestBadge()
    {
        Show(m_spUsingBadge, player.UsingAchievementID);
        // Runs over the places and not over the badges: with two badges in the record, the last
        // two places get the id for no badge, which also wipes what an earlier player left there.
        for (var i = 0; i < m_spAryLatestBadge.Length; i++)
            Show(
                m_spAryLatestBadge[i],
                i < player.LatestBadges.Count ? player.LatestBadges[i] : PlayerData.noBadgeAchievementID
            );

        static void Show((Sprite Badge, Sprite None) place, int id)
        {
            var name = AchievementMgr.GetBadgeSpriteName(id);
            AtlasRegisterManager.RegisterAchievementAtlas(name, place.Badge);
            place.None.Enabled = name == "";
        }
    }

    private void ShowButtons()
    {
        var offersBinding = player.IsSelf && IsLoginFromInstantPlay;
        m_goBtnEditProfile.Active = m_goBtnBadgeSetting.Active = player.IsSelf;
        m_goBtnEditProfile.LocalPosition = new(offersBinding ? -88 : 0, ButtonsY, 0);
        m_btnFBBinding.Node.Active = offersBinding;
        UpdateFBBindingBtnEnable();
        // For oneself -1 matches none of the friend states, so button, message and removal all go
        // off. For others at most one of the three is active.
        var status = player.IsSelf ? -1 : player.FriendStatus;
        m_btnAddFriend.Node.Active = status == 0;
        m_btnAddFriend.Interactable = LobbyObject.Feature<FriendController>().CanAddFriend;
        (m_goFriendRequestMsg.Active, m_goRemoveFriendButton.Active) = (status == 1, status == 2);
    }

    private void onClickBadgeSetting()
    {
        // Asked for at each opening. The page opens without waiting, on the ids known so far, and
        // is refreshed when the answer comes.
        Server.OnRequireAchieveData();
        m_BadgePage.OpenBadgePage(Server.OnSendBadgeSetting);
    }

    private void OnClickAddFriend()
    {
        LobbyObject.Feature<FriendController>().AddFriend(player.UserID);
        // Set without waiting for an answer, so that the add button gives way to the message at
        // once.
        player.FriendStatus = 1;
        ShowButtons();
    }

    private void OnClickRemoveFriend() =>
        UIMsgBox.Show(
            EMessageType.NORMAL,
            GetSystemMsg(RemoveFriendText, player.DisplayName),
            _ => OnRemoveFriend(),
            buttons: MsgBoxType.MsgBoxType_OK_CANCEL
        );

    private void OnRemoveFriend()
    {
        // Reached only through the message box. Status 0 brings the add button back.
        LobbyObject.Feature<FriendController>().RemoveFriend(player.UserID);
        player.FriendStatus = 0;
        ShowButtons();
    }
}
