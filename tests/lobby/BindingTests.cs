using Engine;
using House;
using Lobby;
using Lobby.Inbox;
using Public;
using static Tests.Features.Socialising;

namespace Tests.Features;

public sealed class BindingTests
{
    private static XMain Root => XMain.instance!;

    [Fact]
    public void A_guest_binds_logs_out_and_returns_to_the_same_coins_but_not_as_a_guest()
    {
        using var guest = new Guest();
        guest.SignIn();
        guest.Account.Coins.Pay(4321);
        // Both are read before binding, because the old secret must afterwards lead to no account
        // while the player's id stays the same.
        var (id, guestSecret) = (BasicInfo.UserID, Root.localSetting.InstantLoginSecretKey);
        Guest.LobbyObject.OpenPanelSetting();
        guest.Press("綁定帳號");
        guest.Press("取消");
        guest.Seconds(1);
        // Cancelling on the network's sheet must leave the account unbound.
        Assert.Equal("", guest.Account.SocialId);

        Bind(guest);
        // A new player starts with 1,000,000 coins, and the 4,321 paid above make 1,004,321.
        Assert.Equal(
            (id, 1_004_321, JuxFB.Instance!.GetFacebookID()),
            (BasicInfo.UserID, BasicInfo.Money, BasicInfo.FBID)
        );
        Assert.Null(guest.House.Accounts.Find(guestSecret));
        Assert.Single(guest.Account.Gifts.Waiting(guest.Now), gift => gift.Kind == EGiftIndex.ConnectFB);
        guest.Until(
            () => Guest.LobbyObject.basicInfo!.m_PlayerPhoto!.Node.Find("Photo") is { Active: true },
            "his photo"
        );
        guest.Restart(); // without a sheet
        Assert.Equal(id, BasicInfo.UserID);

        foreach (var answer in (string[])["同意", "取消"]) // the token, or the server's secret
        {
            LogOut(guest, 12440);
            Root.login!.OnClickFacebookLoginButton();
            guest.Press(answer);
            UntilLobby(guest);
            Assert.Equal((id, 1_004_321), (BasicInfo.UserID, BasicInfo.Money));
        }
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void A_guest_is_asked_before_he_becomes_the_player_whom_his_network_account_has_and_finds_his_own_again()
    {
        using var guest = new Guest();
        // The first login goes through the network and creates the other player, to whom the
        // network account then belongs. The guest is created only after that.
        UntilLoginScene(guest);
        Root.login!.OnClickFacebookLoginButton();
        guest.Press("同意");
        UntilLobby(guest);
        var other = BasicInfo.UserID;
        LogOut(guest, 12440);
        guest.SignIn();
        var id = BasicInfo.UserID;
        // The house now holds two accounts, so the guest's is picked by its id.
        guest.House.Accounts.All.Single(account => account.UserId == id).Coins.Pay(4321);

        // He first declines and stays who he is, then agrees. Right after the answer the id is
        // still the old one in both cases, as the change comes only with the new login awaited
        // below.
        foreach (var agrees in (bool[])[false, true])
        {
            Guest.LobbyObject.OpenPanelSetting();
            guest.Press("綁定帳號");
            guest.Press("同意");
            guest.Confirm("已經有玩家", agrees);
            Assert.Equal(id, BasicInfo.UserID);
        }
        guest.Until(() => BasicInfo.UserID == other, "the other player");
        UntilLobby(guest);
        // The other player has his own untouched 1,000,000; the guest's 4,321 are not carried
        // over.
        Assert.Equal((other, 1_000_000), (BasicInfo.UserID, BasicInfo.Money));

        guest.Restart();
        Assert.Equal(other, BasicInfo.UserID);
        LogOut(guest, 12440);
        // Becoming the other player did not cost the guest his login: signing in as a guest leads
        // back to the first account and its coins.
        guest.SignIn();
        Assert.Equal((id, 1_004_321), (BasicInfo.UserID, BasicInfo.Money));
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void A_guest_whose_new_login_can_not_be_stored_keeps_his_own_and_binds_once_the_disk_takes_it()
    {
        using var guest = new Guest();
        guest.SignIn();
        var (id, secret) = (BasicInfo.UserID, Root.localSetting.InstantLoginSecretKey);
        // A folder occupies the name under which the new secrets would be written, so storing them
        // fails.
        var inTheWay = Directory.CreateDirectory(Path.Combine(Device.DataFolder, "secrets.new"));
        Guest.LobbyObject.OpenPanelSetting();
        guest.Press("綁定帳號");
        guest.Press("同意");
        guest.Confirm(12236);
        guest.Seconds(2);
        // After the failure the old secret must still open the same account, and that account must
        // not be bound.
        Assert.Equal((guest.Account, ""), (guest.House.Accounts.Find(secret), guest.Account.SocialId));
        Assert.True(Root.IsInLobby && !Root.loadingMgr.IsLoading);

        // Delete without an argument removes only an empty folder, so it would also fail if
        // something had been written into it.
        inTheWay.Delete();
        Bind(guest);
        // The login after this has to work from what binding stored on the disk.
        guest.Kill();
        guest.SignIn();
        Assert.Equal(id, BasicInfo.UserID);
    }

    [Fact]
    public void A_guest_logs_out_and_finds_his_account_again()
    {
        using var guest = new Guest();
        guest.SignIn();
        var id = BasicInfo.UserID;
        LogOut(guest, 520042);
        guest.Seconds(2);
        guest.SignIn();
        Assert.Equal(id, BasicInfo.UserID);
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void Nobody_binds_the_account_of_another_nor_takes_over_his_token()
    {
        using var guest = new Guest();
        guest.SignIn();
        var (own, secret) = (guest.Account, Root.localSetting.InstantLoginSecretKey);
        var victim = guest.House.Accounts.Open("his secret");
        // The \t inside each key is a tab between token and secret, so the first reads "token" and
        // "his secret". The others have an empty secret, no tab at all, and an empty token; each
        // must be refused with the same message.
        foreach (var keys in (string[])["token\this secret", "token\t", "token", $"\t{secret}"])
        {
            guest.Forge([241], keys);
            guest.Confirm(25401);
        }
        Assert.Null(guest.House.Accounts.Find("token"));

        AccountBook.Bind(victim, "his token");
        guest.Forge([241], $"his token\t{secret}");
        // The token already belongs to the other account and keeps leading there, while the sender
        // keeps his secret and stays unbound.
        Assert.Same(victim, guest.House.Accounts.Find("his token"));
        Assert.Same(own, guest.House.Accounts.Find(secret));
        Assert.Equal("", own.SocialId);
        // what others get to see of him opens nothing
        Assert.All(
            [victim.SocialId, victim.UserId, victim.TokenDigest],
            key => Assert.Null(guest.House.Accounts.Find(key))
        );
    }

    [Fact]
    public void Only_a_normal_post_that_went_through_is_rewarded_and_once_a_day()
    {
        using var guest = new Guest();
        guest.SignIn();
        JuxFBShareMgr.LinkFBShare();
        Assert.Null(StandInSheet.Current); // a guest has nowhere to post
        Bind(guest);
        JuxFBShareMgr.LinkFBShare();
        guest.Press("取消");
        SocialNetwork.Fault = "no connection";
        JuxFBShareMgr.LinkFBShare();
        // Cleared once the failed post has been made, so that the posts below go through.
        SocialNetwork.Fault = null;
        guest.Confirm(25258);
        // Post returns how many share gifts wait in all: 0 after a post of another type, 1 after
        // the first normal one, still 1 after a second on the same day, and 2 after midnight.
        Assert.Equal(0, Post(JuxFBShareMgr.EShareMessageType.TournamentWin));
        Assert.Equal(1, Post(JuxFBShareMgr.EShareMessageType.Normal));
        Assert.Equal(1, Post(JuxFBShareMgr.EShareMessageType.Normal));
        guest.PassMidnight();
        Assert.Equal(2, Post(JuxFBShareMgr.EShareMessageType.Normal));

        JuxFB.Instance!.FBInvite(new(FBInviteData.ECMDStatus.INVITE, "come"));
        guest.Press("取消");
        guest.Confirm(25367);
        JuxFB.Instance.FBInvite(new(FBInviteData.ECMDStatus.INVITE, "come"));
        // One friend has to be chosen before the invitation is sent.
        StandInSheet.Current!.Page.GetBelow<Toggle>().First().Value = true;
        guest.Press("送出");
        guest.Frames(20);
        Assert.False(UIMsgBox.IsShow);
        Assert.Empty(guest.Errors);
        Guest.LobbyObject.Feature<ContactUs>().Open();
        guest.See("player@example.com");

        int Post(JuxFBShareMgr.EShareMessageType type)
        {
            JuxFBShareMgr.LinkFBShare(type);
            guest.Press("發佈");
            guest.Confirm(25254);
            guest.Frames(20);
            return guest.Account.Gifts.Waiting(guest.Now).Count(gift => gift.Kind == EGiftIndex.FacebookShare);
        }
    }

    /// <summary>
    /// The number of the question differs with the login: 12440 is asked of a player on the
    /// network, 520042 of a guest.
    /// </summary>
    private static void LogOut(Guest guest, int question)
    {
        Guest.LobbyObject.OpenPanelSetting();
        guest.Press("登出");
        guest.Confirm(question);
        UntilLoginScene(guest);
    }

    /// <summary>
    /// The login scene can exist while loading still covers it, so both conditions must hold before
    /// anything is pressed.
    /// </summary>
    private static void UntilLoginScene(Guest guest) =>
        guest.Until(() => Root.login.IsAlive() && !Root.loadingMgr.IsLoading, "the login scene");

    private static void UntilLobby(Guest guest) =>
        guest.Until(() => Root.IsInLobby && !Root.loadingMgr.IsLoading, "the lobby");

    private static void Bind(Guest guest)
    {
        Guest.LobbyObject.OpenPanelSetting();
        guest.Press("綁定帳號");
        guest.Press("同意");
        // The old lobby already satisfies the last two conditions when the sheet closes. Only the
        // network id, empty for a guest, shows that the new login has arrived.
        guest.Until(() => BasicInfo.FBID != "" && Root.IsInLobby && !Root.loadingMgr.IsLoading, "the new login");
        Assert.False(Shows("綁定帳號"));
    }
}
