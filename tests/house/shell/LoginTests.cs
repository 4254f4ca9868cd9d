/*
 * Drives the whole client through login and logout and checks which account it ends up with.
 * Player steps the frames: a test waits for the login buttons, clicks one, and waits for the lobby
 * or for a message box. Where the house has to turn the player away, Refusal takes the place of
 * its login service and counts the requests. The secrets kept on the installation decide who the
 * player is after a new start, so several tests restart the program on the same files.
 */
using Communication;
using Engine;
using House;
using Public;
using static Utility.Settings;

namespace Tests.House;

/// <summary>
/// Player.Root, SocialNetwork.Fault and OtherServer are static; xUnit runs the classes of one
/// collection one after another, so they do not disturb each other's state.
/// </summary>
[Collection(nameof(Stage))]
public sealed class LoginTests
{
    /// <summary>
    /// The service number under which a Refusal is put in place of the house's own login.
    /// </summary>
    private const int Login = 13000;

    [Fact]
    public void A_guest_comes_back_to_the_same_account_until_logging_out()
    {
        using var player = new Player();
        player.LogInAsGuest();
        var userId = Lobby.BasicInfo.UserID;

        // The same files are used again and no button is pressed, so the lobby can only come from
        // what the first login left behind.
        player.StartProgram();
        player.Until(() => Player.Stands, "the lobby, without a button");
        Assert.Equal(userId, Lobby.BasicInfo.UserID);

        LogOut(player);
        Assert.Null(Player.Root.lobby);
        // After logging out a new start stops at the buttons, for LogInAsGuest waits for them; the
        // guest's account must still be the same.
        player.StartProgram();
        player.LogInAsGuest();
        Assert.Equal(userId, Lobby.BasicInfo.UserID);
    }

    [Fact]
    public void Muted_music_stays_silent_after_a_new_start_and_comes_back_as_loud_as_it_was()
    {
        using var player = new Player();
        player.Until(() => Player.Waits, "the login buttons");
        (Player.Root.localSetting.MusicVolume, Player.Root.localSetting.MusicMute) = (0.25f, true);
        // The settings have to come through the restart, so the mixer is read only after the login
        // buttons are back.
        player.StartProgram();
        player.Until(() => Player.Waits, "the login buttons");
        Assert.Equal(-80, Mixer.GetDecibels("musicVolume"));
        Player.Root.localSetting.MusicMute = false;
        // Mute reads as -80 dB and the volume of 0.25 as -20 dB, so muting must not have
        // overwritten the stored volume.
        Assert.Equal(-20, Mixer.GetDecibels("musicVolume"), 0.01);
    }

    [Fact]
    public void The_social_network_opens_its_own_account_and_the_servers_secret_opens_it_too()
    {
        using var player = new Player();
        player.LogInAsGuest();
        var guest = Lobby.BasicInfo.UserID;
        LogOut(player);
        Player.Root.login!.OnClickFacebookLoginButton();
        StandInSheet.Current!.Page.Find("btn_blue")!.Need<Button>().Click.Call();
        player.Until(() => Player.Stands, "the lobby");
        var social = Lobby.BasicInfo.UserID;
        Assert.NotEqual(guest, social);

        LogOut(player);
        SocialNetwork.Fault = ""; // the player closes the network's page
        // The sheet is not confirmed this time, so the same account can only be reached with the
        // secret of the first visit.
        Player.Root.login!.OnClickFacebookLoginButton();
        player.Until(() => Player.Stands, "the lobby");
        Assert.Equal(social, Lobby.BasicInfo.UserID);

        LogOut(player);
        SocialNetwork.Fault = "no connection";
        Player.Root.login!.OnClickFacebookLoginButton();
        // The buttons may be waiting from the first frame on, so Until would prove nothing; a full
        // second gives a wrong login time to show itself.
        player.Seconds(1);
        Assert.True(Player.Waits);
        // Fault is static and would otherwise still hold for what comes next.
        SocialNetwork.Fault = null;

        Player.Root.login!.OnClickAppleLoginButton();
        player.Until(() => Player.Stands, "the lobby");
        Assert.DoesNotContain(Lobby.BasicInfo.UserID, new[] { guest, social });
    }

    [Theory]
    [InlineData(LastLoginMethod.loginByDeviceID)]
    [InlineData(LastLoginMethod.loginByFacebook)]
    [InlineData(LastLoginMethod.loginByApple)]
    public void A_strange_server_can_not_be_the_player_at_home_and_knows_him_again(LastLoginMethod way)
    {
        using var player = new Player();
        player.Until(() => Player.Waits, "the login buttons");
        LogIn();
        var own = Lobby.BasicInfo.UserID;
        // The names must match the stored ones exactly, including the two spaces at the end of the
        // second.
        var secrets = (string[])["Login.InstantSecretKey", "Login.FBLoginSecretKey  ", "Login.AppleSecretKey"];
        try
        {
            // the same house all the time: whoever it takes him for, a stranger with its knowledge could be
            var visitor = Visit("elsewhere:7000");
            Assert.NotEqual(own, visitor);
            // The address at home and an empty one both lead to the player's own account, even
            // after a visit elsewhere.
            Assert.Equal(own, Visit("127.0.0.1:7000"));
            Assert.Equal(own, Visit(""));
            Assert.Equal(visitor, Visit("elsewhere:7000"));
            // Logging in by button must not bring the home account to the strange server either.
            LogOut(player);
            LogIn();
            Assert.Equal(visitor, Lobby.BasicInfo.UserID);

            // an earlier version has been there, and has told what it knew
            foreach (var secret in secrets)
                if (SecretStore.Get(secret) is { } known)
                    SecretStore.Set(secret + "before:7000", known);
            Assert.Equal(own, Visit("before:7000"));
        }
        finally
        {
            // The setting is static, and the last visit leaves a strange address in it even when
            // an assertion fails.
            OtherServer = "";
        }

        void LogIn()
        {
            var login = Player.Root.login!;
            Action click = way switch
            {
                LastLoginMethod.loginByFacebook => login.OnClickFacebookLoginButton,
                LastLoginMethod.loginByApple => login.OnClickAppleLoginButton,
                _ => login.OnClickInstantLoginButton,
            };
            click();
            // Where a login opens no sheet, Current is null and the whole chain is skipped.
            StandInSheet.Current?.Page.Find("btn_blue")!.Need<Button>().Click.Call();
            player.Until(() => Player.Stands, "the lobby");
        }

        // Changes the server and restarts, so that the login runs without a button and the stored
        // secrets alone decide which account is returned.
        string Visit(string server)
        {
            OtherServer = server;
            player.StartProgram();
            player.Until(() => Player.Stands, "the lobby, without a button");
            return Lobby.BasicInfo.UserID;
        }
    }

    [Fact]
    public void A_secret_that_the_server_calls_void_is_replaced_at_once_however_fast_the_player_clicks()
    {
        using var player = new Player();
        player.Until(() => Player.Waits, "the login buttons");
        Player.Root.localSetting.InstantLoginSecretKey = "nobody";
        // The condition itself clicks in each frame in which the buttons wait, so clicks come as
        // fast as the client allows.
        player.Until(
            () =>
            {
                if (Player.Waits)
                    Player.Root.login!.OnClickInstantLoginButton();
                return Player.Stands;
            },
            "the lobby"
        );
        Assert.NotEqual("nobody", Player.Root.localSetting.InstantLoginSecretKey);
    }

    [Fact]
    public void A_server_that_calls_every_secret_void_is_asked_twice_and_no_more()
    {
        // The factory hands out this one object each time, so its count goes on across new
        // connections.
        var refusal = new Refusal(0xFFFF, "");
        using var player = new Player(house => house.Add(Login, () => refusal));
        player.Until(() => Player.Waits, "the login buttons");
        Player.Root.login!.OnClickInstantLoginButton();
        player.Until(() => Player.Box.Contains("disconnected"), "the news");
        // Five more seconds leave room for a third request, which would spoil the count.
        player.Seconds(5);
        Assert.Equal(2, refusal.Requests);
        Player.Press("確定");
        player.Until(() => Player.Waits, "the login buttons");
    }

    [Theory]
    [InlineData(5, "", "disconnected")]
    [InlineData(1067, "", "try later")]
    [InlineData(338, "logged in elsewhere", "disconnected")]
    public void A_refused_player_is_told_and_can_try_again(int code, string text, string box)
    {
        var refusal = new Refusal(code, text);
        using var player = new Player(house => house.Add(Login, () => refusal));
        player.Until(() => Player.Waits, "the login buttons");
        for (var attempt = 1; attempt <= 2; attempt++)
        {
            Player.Root.login!.OnClickInstantLoginButton();
            player.Until(() => Player.Box.Contains(box), "the refusal");
            Player.Press("確定");
            player.Until(() => Player.Waits, "the login buttons");
            // One click makes one request: the count equals the attempt, so the client has not
            // repeated the login by itself.
            Assert.Equal(attempt, refusal.Requests);
        }
    }

    [Fact]
    public void A_refusal_for_some_seconds_is_waited_out()
    {
        // The text asks him to log in again after 3 seconds.
        var refusal = new Refusal(197, "請於3秒後再登入");
        using var player = new Player(house => house.Add(Login, () => refusal));
        player.Until(() => Player.Waits, "the login buttons");
        Player.Root.login!.OnClickInstantLoginButton();
        player.Until(() => refusal.Requests == 1, "the first refusal");
        player.Seconds(3.5);
        // After 3.5 seconds there is still one request and no box; the second must then come
        // without a click.
        Assert.Equal((1, ""), (refusal.Requests, Player.Box));
        player.Until(() => refusal.Requests == 2, "the next attempt");
    }

    private static void LogOut(Player player)
    {
        Player.Root.OnClickLogout();
        Assert.Contains("log out?", Player.Box);
        Player.Press("確定");
        player.Until(() => Player.Waits, "the login buttons");
    }

    /// <summary>
    /// Answers each login request with the given code and text, and never lets the player in.
    /// </summary>
    private sealed class Refusal(int code, string text) : HouseService
    {
        public int Requests { get; private set; }

        public override void Received(byte[] payload)
        {
            // Only payloads that begin with 0, 240 are login requests; others are neither answered
            // nor counted.
            if (payload is not [0, 240, ..])
                return;
            Requests++;
            var answer = new 封包解析();
            answer.Add_Bytes([0, 2]);
            answer.Add_UShort_2((ushort)code);
            answer.Add_String(text);
            Send(answer);
        }
    }
}
