/*
 * Checks what meets a player on the way into the hall: server texts, greetings, being put out and
 * the first tutorial game. Each test owns a Player with its own house and drives it by waiting for
 * a state, pressing a button and waiting again. EnterLobby prepares a house with one small game,
 * built on TestRoom, and EnterGame takes the player into it.
 */
using Communication;
using Engine;
using House;

namespace Tests.House;

/// <summary>What awaits the player who comes into the hall.</summary>
[Collection(nameof(Stage))]
public sealed class GreetingTests
{
    private const int Game = 7;

    [Fact]
    public void A_server_text_at_the_login_comes_before_the_greetings()
    {
        using var player = new Player(house => house.AddToLobby(() => new Text("maintenance tonight")));
        player.Until(() => Player.Waits, "the login buttons");
        Player.Root.login!.OnClickInstantLoginButton();
        player.Until(() => Player.Root.IsInLobby && Player.Box.Contains("maintenance"), "the text");
        // The open text must hold the greetings back. Two seconds would be enough for them to run
        // through if it did not.
        player.Seconds(2);
        Assert.True(Player.Root.IsComeFromLogin); // until the last greeting
        Player.Press("確定");
        player.Until(() => !Player.Root.IsComeFromLogin, "the greetings");
    }

    [Fact]
    public void The_greetings_begin_anew_after_each_game_even_if_one_never_ended()
    {
        using var player = EnterLobby();
        var greetings = 0;
        // This greeting never reports its end, so the queue stays stuck on it. The count can reach
        // 2 only if the return from the second game starts the queue afresh.
        Player.Root.lobby!.g_lobbyReadyServerEventMgr.RegisterEvent(1, () => greetings++);
        for (var visit = 1; visit <= 2; visit++)
        {
            EnterGame(player);
            Player.Root.lobby.basicInfo!.OnClickBack(null);
            player.Until(() => Player.Stands, "the lobby");
            Assert.Equal(visit, greetings);
        }
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(0, false)]
    public void The_server_puts_a_player_out_but_never_in_the_middle_of_a_game(byte reason, bool hasMessage)
    {
        using var player = EnterLobby();
        EnterGame(player);
        // The message is passed by reference and so needs a variable. The last byte is the reason:
        // 1 leaves a message in the login scene, 0 leaves none.
        byte[] kick = [0, 249, reason];
        Player.Root.lobby!.RcvBrokenConnect(ref kick);
        // The kick is kept until the game is left, so a second later the player must still be
        // inside.
        player.Seconds(1);
        Assert.True(Player.Root.IsInGameID(Game));
        Player.Root.lobby.basicInfo!.OnClickBack(null);
        player.Until(() => Player.Root.isInLogin && !Player.Root.loadingMgr.IsLoading, "the login scene");
        Assert.Equal(hasMessage, Player.Box != "");
    }

    [Fact]
    public void A_new_player_is_taken_into_a_game_before_the_hall_and_may_try_again()
    {
        using var player = EnterLobby();
        player.House.Accounts.All.Single().TutorialStep = 2;
        // The game's file fails while everything else is delivered, so the start gets as far as
        // the question and no further.
        player.Installation.Spoil = delivery => delivery.Status = delivery.Path.EndsWith("/game07") ? 500 : 200;
        player.StartProgram();
        player.Until(() => Player.Box.Contains("once more?"), "the question");
        player.Installation.Spoil = null;
        Player.Press("確定");
        player.Until(() => Player.Root.IsInGameID(Game) && !Player.Root.loadingMgr.IsLoading, "the game");
        Assert.Equal("", Player.Box);
        Player.Root.lobby!.basicInfo!.OnClickBack(null);
        player.Until(() => Player.Stands, "the lobby");
    }

    private static Player EnterLobby()
    {
        var player = new Player(
            house => house.Add(ServiceId.Game(Game), () => new TestRoom.Service()),
            files =>
            {
                files.Bake("game07");
                files.Write("content/texts/tutorial.txt", $"90\t{Game}\n520057\tonce more?");
            }
        );
        TestRoom.Register(Game);
        player.LogInAsGuest();
        return player;
    }

    private static void EnterGame(Player player)
    {
        Lobby.GameSelectHandler.changeToGameHall(Game, askBeforeDownload: false);
        // Both conditions are needed, as the game's number alone does not tell that loading is
        // over.
        player.Until(() => Player.Root.IsInGameID(Game) && !Player.Root.loadingMgr.IsLoading, "the game");
    }

    private sealed class Text(string text) : HouseService
    {
        public override void Joined()
        {
            var message = new 封包解析();
            message.Add_Bytes([0, 102, 0, 0]);
            message.Add_String(text);
            Send(message);
        }

        public override void Received(byte[] payload) { }
    }
}
