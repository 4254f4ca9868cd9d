/*
 * Takes a player from the hall into games and back, and checks downloads, message boxes and the
 * money and level shown. The constructor sets up two playable games, 7 and 8, and lists a closed
 * one, 9. A test can hold back a file by putting its name into held before the download starts,
 * and let it go with SetResult. The static helpers find a game's logo and state, and Leave goes
 * back through the back key.
 */
using Engine;
using House;
using Lobby;
using static Lobby.GameLogoData;

namespace Tests.House;

/// <summary>From the lobby into games and back, with downloads, over real sockets.</summary>
[Collection(nameof(Stage))]
public sealed class HallTests : IDisposable
{
    private const int First = 7;
    private const int Second = 8;

    /// <summary>The button that agrees to a download.</summary>
    private const string Download = "下載";

    private readonly Dictionary<string, TaskCompletionSource> held = [];
    private readonly Player player;

    public HallTests()
    {
        player = new Player(
            house =>
            {
                house.Add(ServiceId.Game(First), () => new TestRoom.Service());
                house.Add(ServiceId.Game(Second), () => new TestRoom.Service());
            },
            files =>
            {
                files.Bake("game07");
                files.Bake("game08");
                files.Write(
                    "content/tables/games.txt",
                    "0\t1\t-\tsmall\t100\t1x1\n7\t1\t-\tsmall\t-\t-\n8\t1\t-\tsmall\t-\t-\n9\t1\t-\tlarge\t-\t-\n"
                );
                // Looks into held at each delivery, so a test can add a file after the constructor
                // has run. Files not named there pass without delay.
                files.Spoil = delivery =>
                {
                    if (held.TryGetValue(Path.GetFileName(delivery.Path), out var hold))
                        delivery.Hold = hold.Task;
                };
            }
        );
        TestRoom.Register(First);
        TestRoom.Register(Second);
        player.LogInAsGuest();
    }

    private static Account Account(Player player) => player.House.Accounts.All.Single();

    public void Dispose() => player.Dispose();

    [Fact]
    public void A_game_is_fetched_entered_and_left_and_the_hall_is_as_it_was()
    {
        Assert.Equal(
            (State.NeedDownload, State.NeedDownload, State.Close),
            (StateOf(First), StateOf(Second), StateOf(9))
        );
        // A closed game ignores the click and does not even ask.
        Click(9);
        Assert.Equal("", Player.Box);
        Click(First);
        Player.Press(Download);
        player.Until(() => InGame(First), "the first game");
        GameSelectHandler.scrollViewPos = new(-40, 0, 0);

        // Paid behind the game's back: the shown money stays at 1,000,000 until the player is in
        // the hall again, so a win is not given away early.
        Account(player).Coins.Pay(500);
        player.Seconds(0.5);
        Assert.Equal(1_000_000, BasicInfo.Money); // the game has not shown the win yet
        Leave();
        Assert.Equal(1_000_500, BasicInfo.Money);
        Assert.Equal(State.Normal, StateOf(First));

        // again and again, and never a second lobby or a second row of logos
        var (lobby, logos) = (Player.Root.lobby, Logos.Length);
        for (var visit = 0; visit < 3; visit++)
        {
            Click(First);
            player.Until(() => InGame(First), "the game, without a question");
            Leave();
        }
        Assert.Equal((lobby, logos, ""), (Player.Root.lobby, Logos.Length, Player.Box));
    }

    [Fact]
    public void The_back_key_declines_a_download_and_never_reaches_past_a_message_box()
    {
        GameSelectHandler.changeToGameHall(First, askBeforeDownload: false);
        player.Until(() => InGame(First), "the game");
        // The key may close only the box that asks about a download. Any other box stays open, and
        // in each case the game behind it must not be left. The type stands on both sides so that
        // a failure names it.
        foreach (var type in Enum.GetValues<EMessageType>())
        {
            var box = UIMsgBox.Show(type, "5 MB");
            PressBackKey();
            player.Seconds(0.5);
            Assert.Equal((type, true, type != EMessageType.Download), (type, InGame(First), UIMsgBox.HasNext));
            // A box that is still open would catch the next key press, also the one in Leave.
            UIMsgBox.RemoveMessage(box);
        }
        Leave();
    }

    [Fact]
    public void Downloads_wait_for_each_other_and_can_be_given_up()
    {
        held["game07"] = new();
        Click(First);
        Player.Press(Download);
        // Part of the file arrives before the hold, so the progress can be seen while the download
        // cannot finish.
        player.Until(() => Logo(First).m_sdDownloadProgress.Value > 0.1f, "progress on the logo");
        Click(Second);
        Player.Press(Download);
        Assert.Equal((State.Download, State.Wait), (StateOf(First), StateOf(Second)));

        // Giving up the first download must let the waiting one start. The first game then needs
        // its download again, and the player is still in the hall.
        Logo(First).CancelDownload();
        player.Until(() => StateOf(Second) == State.Normal, "the second game");
        Assert.Equal((State.NeedDownload, true), (StateOf(First), Player.Root.IsInLobby));
        held["game07"].SetResult();
    }

    [Fact]
    public void A_download_that_the_player_turned_away_from_is_not_entered()
    {
        held["game07"] = new();
        Click(First);
        Player.Press(Download);
        player.Until(() => StateOf(First) == State.Download, "the download");
        // Opening the shop counts as turning away. The file is still fetched to the end, but the
        // game must not open by itself.
        Player.Root.lobby!.OpenShopPanel();
        held["game07"].SetResult();
        player.Until(() => StateOf(First) == State.Normal, "the game");
        player.Seconds(1);
        Assert.True(Player.Root.IsInLobby);
    }

    [Fact]
    public void A_banner_waits_for_its_own_game_and_tells_when_that_fails()
    {
        // Only this game's file fails, with status 500. The loading screen has to go as well, or
        // the player would be stuck behind it.
        player.Installation.Spoil = delivery => delivery.Status = delivery.Path.EndsWith("/game07") ? 500 : 200;
        GameSelectHandler.changeToGameHall(First, askBeforeDownload: false);
        player.Until(() => Player.Box != "", "the bad news");
        Assert.False(Player.Root.loadingMgr.IsLoading);
        Player.Press("確定");
        player.Installation.Spoil = null;
        GameSelectHandler.changeToGameHall(First, askBeforeDownload: false);
        player.Until(() => InGame(First), "the game");
    }

    [Theory]
    [InlineData(First, true, "")]
    [InlineData(Second, false, Download)]
    [InlineData(9, false, "確定")] // closed
    public void Who_is_sent_on_from_a_game_comes_there_or_stands_in_the_hall(int next, bool isEntered, string answer)
    {
        GameSelectHandler.changeToGameHall(First, askBeforeDownload: false);
        player.Until(() => InGame(First), "the game");
        var (lobby, isReady) = (Player.Root.lobby!, false);
        lobby.goToGameID = next;
        lobby.g_onLobbyReady = () => isReady = true;
        lobby.basicInfo!.OnClickBack(null);
        // When the next game is the one being left, InGame is true from the start. The wait
        // therefore also needs goToGameID to be cleared, which shows that the way was really
        // taken.
        player.Until(() => isEntered ? InGame(next) && lobby.goToGameID == null : Player.Stands, "the end of the way");
        // The hall reports itself ready only to a player who stays there, not to one who is passed
        // on to a game.
        Assert.Equal(!isEntered, isReady);
        if (answer != "")
            Player.Press(answer);
        if (next == Second)
            player.Until(() => InGame(Second), "the game after its download");
    }

    [Fact]
    public void Levels_and_money_arrive_live()
    {
        var account = Account(player);
        // Fills the present level and a quarter of level 2, which is why the bar must show 0.25 in
        // the end.
        account.GainExperience(account.ExperienceOfLevel + Economy.ExperienceOf(2) / 4);
        player.Until(() => BasicInfo.Level == 2, "the new level");
        Player.Root.localSetting.IfAutoCloseLevelUpPanel = true;
        // The level's greeting waits for the end of a spin, which this call stands for.
        Player.Root.lobby!.ScoreRunEndCall(null);
        player.Until(() => Player.Root.lobby?.g_LevelUpPacketParse.IsOpenLevel == false, "its greeting");
        Assert.Equal("2", Player.Root.lobby!.basicInfo!.PlayerLevel!.Text);
        player.Until(() => BasicInfo.Money == account.Coins.Balance, "the award");
        Assert.Equal(0.25f, Player.Root.lobby.basicInfo.m_expMgr!.expRatio % 1);
    }

    private static StanderdGameLogoItem[] Logos => [.. Scenes.Current.GetBelow<StanderdGameLogoItem>()];

    /// <summary>
    /// Works only while the logos are found in the order of the index in the game's data. A game
    /// missing from the table fails here.
    /// </summary>
    private static StanderdGameLogoItem Logo(int game) =>
        Logos[GameSelectHandler.GetGameLogoDataWithGameNumber(game)!.index];

    private static State StateOf(int game) => GameSelectHandler.GetGameLogoDataWithGameNumber(game)!.g_eState;

    private static void Click(int game) => Touch.On(Logo(game).Node).Click.Call(Logo(game).Node);

    private static bool InGame(int game) => Player.Root.IsInGameID(game) && !Player.Root.loadingMgr.IsLoading;

    private static void PressBackKey()
    {
        Input.InjectKey(Key.Escape, true);
        Input.InjectKey(Key.Escape, false);
    }

    private void Leave()
    {
        PressBackKey();
        player.Until(() => Player.Stands, "the lobby");
        // Leaves the hall a moment to settle before the next click or check.
        player.Seconds(0.5);
    }
}
