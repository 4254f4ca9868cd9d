/*
 * Breaks the line, the house or the session at chosen moments and checks that the player ends in
 * the lobby, at the login buttons or in front of a box, and never hangs. Player steps client, line
 * and house by hand, so a failure falls at a known point. Recorder stands in the lobby as a
 * service that notes what arrives.
 */
using Engine;
using House;

namespace Tests.House;

/// <summary>What becomes of a session whose line or servers fail.</summary>
[Collection(nameof(Stage))]
public sealed class SessionEndTests
{
    private const int Probe = 200;

    [Fact]
    public void Requests_survive_a_cut_line_and_keep_their_order()
    {
        var probe = new Recorder();
        using var player = new Player(house => house.AddToLobby(() => probe, Probe));
        player.LogInAsGuest();
        for (byte i = 0; i < 40; i++)
        {
            // Cuts the line before requests 5, 15, 25 and 35; send must accept the request all the
            // same.
            if (i % 10 == 5)
                player.Line.Cut();
            Assert.True(Player.Root.send([0, Probe, i]));
            player.Seconds(0.1);
        }
        player.Until(() => probe.Heard.Count >= 40, "all requests");
        // Comparing the whole list also catches a request that was delivered twice or out of turn.
        Assert.Equal(Enumerable.Range(0, 40), probe.Heard);
        Assert.Equal("", Player.Box);
        player.Until(() => Player.Stands, "the waiting page is gone");
    }

    [Fact]
    public void A_login_that_loses_the_line_at_any_point_ends_in_the_lobby_or_with_a_box()
    {
        using var player = new Player();
        // Seven limits, from 10 to 670 bytes, so that the line breaks in different phases of the
        // login.
        for (var bytes = 10; bytes < 700; bytes += 110)
        {
            player.Until(() => Player.Waits, "the login buttons");
            player.Line.CutAfter = bytes;
            Player.Root.login!.OnClickInstantLoginButton();
            player.Until(() => Player.Stands || Player.Box != "", $"an end after {bytes} bytes");
            if (Player.Box == "")
                Player.Root.LogoutWithoutCheckFBState("");
            else
                Player.Press("確定");
        }
        // Lifts the limit; an ordinary login must still work after all the broken ones.
        player.Line.CutAfter = int.MaxValue;
        player.LogInAsGuest();
    }

    [Fact]
    public void A_server_that_is_away_is_told_once_and_can_be_tried_again()
    {
        using var player = new Player();
        player.Until(() => Player.Waits, "the login buttons");
        player.Line.Refuse();
        for (var attempt = 0; attempt < 2; attempt++)
        {
            Player.Root.login!.OnClickInstantLoginButton();
            player.Until(() => Player.Box.Contains("disconnected"), "the news");
            Player.Press("確定");
            player.Until(() => Player.Waits, "the login buttons");
        }
    }

    [Fact]
    public void A_house_that_forgot_the_session_sends_the_player_back_to_the_buttons()
    {
        using var player = new Player();
        player.LogInAsGuest();
        // The new house opens the same accounts folder, so the account outlives the restart while
        // the session does not.
        player.RestartHouse();
        player.Until(() => Player.Box.Contains("disconnected"), "the news");
        Player.Press("確定");
        player.LogInAsGuest();
    }

    [Fact]
    public void A_session_that_dies_while_a_scene_loads_still_ends_in_the_login_scene()
    {
        using var player = new Player();
        player.LogInAsGuest();
        Scenes.Register("Mission", _ => { });
        Player.Root.LoadSceneWithLoading("Mission");
        // No frame is stepped between the two calls, so the logout meets a load that has only
        // begun.
        Player.Root.LogoutWithoutCheckFBState("");
        player.Until(() => Player.Waits, "the login buttons");
    }

    [Fact]
    public void A_main_service_without_a_word_for_seventy_seconds_means_a_new_login()
    {
        using var player = new Player();
        player.LogInAsGuest();
        var first = Player.Root.lobby!;
        first.Enabled = false;
        first.functionPanel.Active = false; // or the leaderboard would ask for news
        player.Seconds(65);
        Assert.True(first.IsAlive());
        player.Until(() => Player.Box.Contains("disconnected"), "the watchdog");
        // Nobody presses the box here: the new lobby has to come by itself.
        player.Until(() => Player.Root.lobby.IsAlive(), "the new login");
        Assert.NotSame(first, Player.Root.lobby);
    }

    private sealed class Recorder : HouseService
    {
        public List<int> Heard { get; } = [];

        /// <summary>
        /// The third byte is the running number of the request, behind 0 and Probe.
        /// </summary>
        public override void Received(byte[] payload) => Heard.Add(payload[2]);
    }
}
