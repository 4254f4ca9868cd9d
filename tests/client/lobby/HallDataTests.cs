/*
 * Checks the order of the hall's logos and the state GameSelectHandler gives each game. Tests set
 * a catalogue, send packets through RecvPacket and read back states or the numbers collected in
 * changed. GameSelectHandler and the catalogue are static, so the catalogue is set before lists
 * arrive. Taken empties the collection, so each assertion sees what has happened since the one
 * before.
 */
using Communication;
using Engine;
using Lobby;
using Utility;

namespace Tests.Client;

/// <summary>Which games the hall shows, and in which order and state.</summary>
public sealed class HallDataTests : GameRoomStage
{
    private readonly List<int> changed = [];

    public HallDataTests()
    {
        StartShell();
        // Changes are collected by game number, for games that open and for those that close.
        GameSelectHandler.g_OnGameChangeState += changed.Add;
    }

    /// <param name="games">Numbers from 100 on are large.</param>
    [Theory]
    [InlineData("1 100 2 3 4", "1 2 100 3 4")]
    [InlineData("1 100 101 2 3", "1 2 100 101 3 0")]
    [InlineData("1", "1 0")]
    [InlineData("100 101", "100 101")]
    [InlineData("", "")]
    public void Small_logos_stand_in_pairs(string games, string hall)
    {
        // Small logos stand two to a column, so a lone one draws the next small one forward past
        // the large: 1 100 2 becomes 1 2 100. If none is left and a small one came after a large,
        // or stands alone, a blank with number 0 fills the column.
        SetCatalogue([
            .. Numbers(games).Select(game => new GameLogoData { gameID = game, g_bIsLargeSize = game >= 100 }),
        ]);
        var logos = new GameHallData().GameLogoDatas;
        Assert.Equal(Numbers(hall), logos.Select(logo => logo.gameID));
        // The index is the place in the finished order, blanks included, not the place in the
        // catalogue.
        Assert.Equal(Enumerable.Range(0, logos.Length), logos.Select(logo => logo.index));
        Assert.All(
            logos.Where(logo => logo.gameID == 0),
            blank => Assert.Equal(("Game00", GameLogoData.State.Empty), (blank.g_stSpriteName, blank.g_eState))
        );
    }

    [Fact]
    public void Lists_of_open_games_tell_what_they_change()
    {
        SetCatalogue(
            new() { gameID = 30, g_bIsComplexGame = true },
            new() { gameID = 31, g_bIsComplexGame = true },
            new() { gameID = 7 }
        );
        // The first list is the starting point and reports no change.
        ReceiveGames(7, 8);
        Assert.Empty(changed);
        ReceiveGames(8, 9);
        Assert.Equal([7, 9], Taken());
        // 899 stands for the complex games together: 30 and 31 open with it, while 8 closes
        // because it is missing.
        ReceiveGames(899, 9);
        Assert.Equal([8, 30, 31], Taken());
        ReceiveGames(9);
        Assert.Equal([30, 31], Taken());

        // a count that is not to be trusted
        byte[] torn = [0, 100, 255, 255, 255, 0, 9];
        // The three count bytes claim 16,777,215 games but a single one follows. Reading must end
        // with the data, and 9 stays open as before.
        GameSelectHandler.RecvPacket(ref torn);
        Assert.Empty(Taken());
        Assert.False(GameSelectHandler.isGameClose(9));

        GameSelectHandler.WhenLogOutSetNotLimitGameStateFalse();
        // After logging out the games from the lists count as closed, while the numbers below were
        // never subject to them.
        Assert.All([9, 7], game => Assert.True(GameSelectHandler.isGameClose(game)));
        Assert.All([0, 1, 2, 25], game => Assert.False(GameSelectHandler.isGameClose(game)));
    }

    [Fact]
    public void A_game_opens_at_its_date_by_the_servers_clock()
    {
        SetCatalogue(new() { gameID = 7, g_stOpenTime = "2026/01/01 12:00:00" }, new() { gameID = 8 });
        ReceiveGames(7, 8);
        // The object itself is dropped; it is built for what its constructor sets up.
        _ = new GameHallData();
        var lobby = XMain.instance!.lobby!;
        SetTime(lobby, new(2026, 1, 1, 11, 59, 59));
        Assert.Equal(GameLogoData.State.YetOpen, GameSelectHandler.GetGameState(7));
        SetTime(lobby, new(2026, 1, 1, 12, 0, 0));
        // Asks for the state from within the notification, as a logo might. This must neither
        // start a second notification nor disturb the first.
        GameSelectHandler.g_OnGameChangeState += game => GameSelectHandler.GetGameState(game);
        GameSelectHandler.UpdataTimeToOpenGame();
        Assert.Equal([7], Taken());
        // The opening is told once, so a further update with the same time stays silent.
        GameSelectHandler.UpdataTimeToOpenGame();
        Assert.Empty(Taken());
        Assert.Equal(GameLogoData.State.NeedDownload, GameSelectHandler.GetGameState(7));
    }

    [Fact]
    public void Levels_count_unless_the_server_lifts_the_limit()
    {
        SetCatalogue(new GameLogoData { gameID = 7, g_iRestrictLevel = 5 });
        ReceiveGames(7);
        BasicInfo.Level = 4;
        Assert.Equal(GameLogoData.State.Restrict, GameSelectHandler.GetGameState(7));
        SetLimit(lifted: true);
        Assert.Equal(GameLogoData.State.NeedDownload, GameSelectHandler.GetGameState(7));
        Assert.True(UIMsgBox.IsShow);
        PressOk();
        // The same message again changes nothing, so no second box may open.
        SetLimit(lifted: true);
        Assert.False(UIMsgBox.IsShow);

        // a player inside is led out by the game itself
        XMain.instance!.LoadSceneWithLoading("Game07");
        var farewell = "";
        GameSelectHandler.g_OnGameNeedBackToLobby += message => farewell = message;
        // Inside a game the text goes to g_OnGameNeedBackToLobby instead of a message box, so the
        // game can lead the player out.
        SetLimit(lifted: false);
        Assert.NotEqual("", farewell);
        Assert.False(UIMsgBox.IsShow);
    }

    [Theory]
    [InlineData(20, "100")]
    [InlineData(21, "200")]
    [InlineData(49, "200")]
    [InlineData(50, "300")]
    public void The_tournaments_logo_knows_what_was_told_before_it_stood(int level, string prize)
    {
        BasicInfo.Level = level;
        GameSelectHandler.Destroy();
        SetCatalogue(new GameLogoData { gameID = 251, g_bIsLargeSize = true });
        ReceiveGames(251);
        // After 0, 105 and one more byte come three amounts of six bytes: 100, 200 and 1 * 256 +
        // 44 = 300. The level picks among them, with the steps at 21 and 50.
        byte[] prizes = [0, 105, 0, 0, 0, 0, 0, 0, 100, 0, 0, 0, 0, 0, 200, 0, 0, 0, 0, 1, 44];
        GameSelectHandler.RecvPacket(ref prizes);
        // The logo is built after the packet has been received, so the handler has to keep the
        // prizes for it.
        LobbyScene.Build(Root);
        Root.GetBelow<GameLogoGroup>().Single().CreateGameLogo();
        var logo = Root.GetBelow<TournamentLogoItem>().Single();
        Assert.Equal((prize, true), (logo.prize.Text, logo.prizeObject.Active));
    }

    /// <param name="open">All can be entered.</param>
    [Theory]
    [InlineData("27 43 79 251", false)]
    [InlineData("27 43 79 251 7", true)]
    public void Who_is_sent_off_to_spin_comes_to_a_machine(string open, bool finds)
    {
        // Text 658 is the message shown when no machine can be found.
        ZibUtility.initJuxSystem("658\t關閉中\n");
        SetCatalogue([.. Numbers(open).Select(game => new GameLogoData { gameID = game })]);
        ReceiveGames(Numbers(open));
        GameSelectHandler.RandomChangeToGame();
        // The message must be there exactly when nothing was found: 27, 43, 79 and 251 do not
        // count as machines, but 7 does.
        Assert.NotEqual(finds, Stage.Persistent.GetBelow<Label>().Any(label => label.Text == "關閉中"));
    }

    /// <summary>
    /// Dropping empty entries turns an empty string into no numbers; otherwise int.Parse would
    /// throw on it.
    /// </summary>
    private static int[] Numbers(string text) =>
        [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)];

    private static void SetCatalogue(params GameLogoData[] games) =>
        ZibUtility.GameStreet = new GameStreet { gameLogoDatas = [.. games] };

    private static void ReceiveGames(params int[] games)
    {
        var list = new 封包解析();
        // The count takes three bytes and each game two, the layout that the torn packet is
        // written in as well.
        list.Add_Bytes([0, 100]);
        list.Add_int_3(games.Length);
        foreach (var game in games)
            list.Add_UShort_2((ushort)game);
        var payload = list.ToByteArray();
        GameSelectHandler.RecvPacket(ref payload);
    }

    private static void SetLimit(bool lifted)
    {
        byte[] payload = [0, 103, lifted ? (byte)1 : (byte)0];
        GameSelectHandler.RecvPacket(ref payload);
    }

    private int[] Taken()
    {
        // Copies before clearing, since the list itself stays bound to the event and must be
        // emptied, not replaced.
        int[] taken = [.. changed];
        changed.Clear();
        return taken;
    }
}
