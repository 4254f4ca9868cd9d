/*
 * Plays the tournament with a client and a house, from its page into a game and back, and compares
 * what the page, the bar and the ranking show with the guest's account. A test opens the page with
 * OpenPage or OpenPageWith, clicks an item's button, waits until it is seated and plays named
 * deals. Page and Beginners look up the live page at each use, so it has to be open before they
 * are read. Rounds follow the house's clock, which tests move, while the bar's countdown can be
 * set apart from it to make the two disagree.
 */
using Engine;
using Game251;
using Games.Kit;
using House;
using Lobby;

namespace Tests.Games;

public sealed class TournamentRoadTests
{
    private static Game251Main Page => Game251Main.Instance!;

    private static BasicInfo Bar => XMain.instance!.lobby!.basicInfo!;

    [Fact]
    public void Enter_spin_climb_leave_and_win_when_the_time_is_up()
    {
        using var guest = OpenPage();
        Assert.Equal((240, "$500,000"), (Beginners.GameID, Beginners.prizeLabel.Text));
        guest.Account.Coins.Pay(1);
        guest.Until(() => BasicInfo.Money == guest.Account.Coins.Balance, "news about the money on the page");

        Beginners.logoButton.Click.Call();
        guest.UntilSeated();
        guest.Spin("mega win");
        guest.CutLine();
        guest.UntilRoundEnds();
        Assert.Equal(guest.Account.Coins.Won.ToString("N0"), Bar.tournamentScore!.Text);
        var rank = Bar.tournamentRank!.Text;
        // The player's own row is the one with the frame; Single fails if no row or more than one
        // has it.
        var board = Scenes.Current.GetBelow<GameRankItem>().Single(row => row.frame.Active);
        Assert.Equal((Bar.GetName(), Bar.tournamentScore.Text), (board.nameLabel.Text, board.scoreLabel.Text));

        guest.Leave();
        guest.Until(() => Page.tournamentLobby.Node.Active, "the page again");
        Assert.Equal(rank, Bar.tournamentRank!.Text);

        Beginners.logoButton.Click.Call();
        guest.UntilSeated();
        var before = guest.Account.Coins.Balance;
        // Brings the house past the end of the round while the client is still seated, so the spin
        // is refused.
        guest.Wait(TimeSpan.FromMinutes(115));
        guest.Spin();
        guest.Until(() => UIMsgBox.IsShow, "the refusal of a late bet");
        // Lets the client's countdown run out under the open message. He has to stay in the game
        // until he presses OK, and only then does the page with the prize come.
        Bar.SetTournamentRemainTime(TimeSpan.FromSeconds(1));
        guest.Seconds(2);
        Assert.True(XMain.instance!.IsInGame);
        Guest.PressOk();
        guest.Until(() => Page.tournamentLobby.winPanel.Node.Active, "the prize");
        guest.Seconds(1);
        var prize = Page.tournamentLobby.winPanel.Coins!.Coins;
        // The account holds the prize already, but the shown money leaves it out as long as the
        // panel is open.
        Assert.Equal((before, before + prize), (BasicInfo.Money, guest.Account.Coins.Balance));
        Assert.False(Page.tournamentLobby.winPanel.fbShareButton.Active); // a guest has nowhere to post
        Public.SocialNetwork.RefreshCurrentAccessToken(_ => { });
        // Call runs the button's handler although the button was found inactive above; it closes
        // the panel, after which the money shown must include the prize.
        Page.tournamentLobby.winPanel.fbShareButton.Need<Button>().Click.Call();
        Assert.False(Page.tournamentLobby.winPanel.Node.Active);
        guest.AssertMoney("the prize");
        guest.Press("取消");
        Page.tournamentLobby.OnClickHistoryButton();
        var history = Page.tournamentLobby.historyPanel;
        guest.Until(() => history.Node.Active && !XMain.instance!.loadingMgr.IsLoading, "the results");
        Assert.Equal(
            Page.tournamentLobby.winPanel.prizeLabel.Text,
            history.Node.GetBelow<HistoryInfo>().First().prize.Text
        );
        guest.Frames(1);
        // Each event goes back one step: this one closes the results and leaves the page open, the
        // next one leaves the page and takes the tournament's style off the bar.
        ScreenMgr.DoScreenEvent();
        Assert.Equal((false, true), (history.Node.Active, Page.tournamentLobby.Node.Active));

        ScreenMgr.DoScreenEvent();
        guest.Until(() => !Page.tournamentLobby.Node.Active && !Bar.isTournamentStyle, "the way out");
        guest.Enter();
        guest.Spin("good win");
        guest.UntilRoundEnds();
        Assert.Equal(guest.Account.Coins.Balance, BasicInfo.Money);
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void While_he_rests_others_pass_him_and_the_ranking_stays_where_he_has_scrolled_it()
    {
        using var guest = OpenPage();
        var start = guest.Now = TournamentRound.At(guest.Now).Start.AddMinutes(1);
        Beginners.logoButton.Click.Call();
        guest.UntilSeated();
        guest.Spin("small win");
        guest.UntilRoundEnds();
        var ranking = Scenes.Current.GetBelow<GameRankMgr>().Single();
        var view = ranking.Node.GetBelow<ScrollView>().Single();
        // Scrolled before the rows are noted, so that a ranking which jumps back on news would
        // show up as changed places.
        view.MoveRelative(new(0, 200));
        guest.Seconds(12);
        var (rank, score, rows) = (Rank(), Bar.tournamentScore!.Text, Rows());

        guest.Now = start.AddMinutes(20);
        guest.Seconds(12);
        // A greater number is a worse place. His score stands still, so he falls only because
        // others pass him.
        Assert.True(Rank() > rank, $"{Rank()}, after {rank}");
        Assert.Equal(score, Bar.tournamentScore.Text);
        Assert.Equal(rows.Select(row => row.Place), Rows().Select(row => row.Place));
        // The places were just found equal, so it must be a rank or a score in the rows that
        // differs.
        Assert.NotEqual(rows, Rows());

        guest.Leave();
        guest.Until(() => Page.tournamentLobby.Node.Active, "the page again");
        rank = Rank();
        guest.Now = start.AddMinutes(100);
        guest.Seconds(12);
        Assert.True(Rank() > rank, $"{Rank()}, after {rank}");
        Assert.Empty(guest.Errors);

        static int Rank() => int.Parse(Bar.tournamentRank!.Text);

        (System.Numerics.Vector3 Place, string Rank, string Score)[] Rows() =>
            [
                .. ranking
                    .Node.GetBelow<GameRankItem>()
                    .Select(row => (row.Node.Position, row.rankLabel.Text, row.scoreLabel.Text)),
            ];
    }

    [Fact]
    public void Who_goes_broke_is_offered_the_relief_whose_icon_never_hides_the_clock()
    {
        using var guest = OpenPage();
        Beginners.logoButton.Click.Call();
        guest.UntilSeated();
        guest.LoseAllBut(0);
        // Sets the client's own figure as well, so that the press below meets an empty purse
        // without waiting for news.
        BasicInfo.Money = 0;
        ((Public.GameControlPanelWidget)guest.Panel).TestClickPlayOrStopButton();
        guest.Seconds(1);
        Guest.LobbyObject.m_goPanelBankrupt!.Need<Bankrupt>().Decline();
        var relief = Stage.Persistent.GetBelow<BankruptPanel>().Single();
        Assert.True(relief.banner.Active);
        relief.Close();
        Assert.False(relief.banner.Active || relief.icon.Active);
    }

    /// <summary>After a lost line the lobby's news may come before the tournament's.</summary>
    [Fact]
    public void A_prize_whose_coins_were_told_before_it_counts_once()
    {
        using var guest = OpenPage();
        const int prize = 5_000;
        // The amount goes to the account first and is known to the page before the packet with the
        // prize is handed over, which fixes the order that is tested.
        guest.Account.Coins.Pay(prize);
        guest.Until(() => BasicInfo.Money == guest.Account.Coins.Balance, "the news");
        byte[] wins = [26, 1, .. Communication.封包解析.數值轉byte_6(prize)];
        Page.ParsePacket(ref wins);
        guest.Seconds(1);
        // With a balance of B + 5,000 the page goes back to B while the panel is open, and to B +
        // 5,000 on OK. Counting the prize twice would give B + 10,000.
        Assert.Equal(guest.Account.Coins.Balance - prize, BasicInfo.Money);
        Page.tournamentLobby.winPanel.OnClickBtnOk();
        guest.Seconds(3);
        guest.AssertMoney("the prize");
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void Who_wins_nothing_is_told_his_place_also_when_he_has_slept_through_the_end()
    {
        using var guest = OpenPage();
        Beginners.logoButton.Click.Call();
        guest.UntilSeated();
        guest.Spin("small win");
        guest.UntilRoundEnds();
        guest.Sleep(TimeSpan.FromMinutes(115));
        guest.Until(() => UIMsgBox.IsShow, "his place");
        // The label is kept to be compared with the first entry of the results: both must name the
        // same rank, and the entry a prize of 0.
        var told = Stage.Persistent.GetBelow<Label>().Single(label => label.Text.Contains("您的名次"));
        Page.tournamentLobby.OnClickHistoryButton();
        guest.Until(() => Page.tournamentLobby.historyPanel.Node.GetBelow<HistoryInfo>().Any(), "the results");
        var entry = Page.tournamentLobby.historyPanel.Node.GetBelow<HistoryInfo>().First();
        Assert.Equal(("0", true), (entry.prize.Text, told.Text.Contains($"第 {entry.rank.Text} 名")));
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void When_the_clock_is_set_the_tournament_begins_and_ends_by_it()
    {
        using var guest = OpenPage();
        // the countdown is over, but the house's clock was set back meanwhile
        Bar.SetTournamentRemainTime(TimeSpan.FromSeconds(1));
        guest.Seconds(3);
        // The client's second is over, but the house still has a round running, so the countdown
        // must start again with the time left there, between one and two hours.
        Assert.InRange(Bar.tournamentTimeShower!.GetTotalSecond(), 3600, 7200);
        Beginners.logoButton.Click.Call();
        guest.UntilSeated();
        // Now the other way round: the house's clock runs ahead of a client that is already
        // seated, so its next bet comes too late.
        guest.Now += TimeSpan.FromHours(2);
        guest.Seconds(6); // until the house has told the time
        guest.Spin();
        guest.Until(() => UIMsgBox.IsShow, "the refusal");
        Guest.PressOk();
        guest.Until(() => Page.tournamentLobby.Node.Active, "the page");
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void Who_leaves_as_the_time_runs_out_finds_the_page_also_when_the_hall_is_long_in_coming()
    {
        using var guest = OpenPage();
        Beginners.logoButton.Click.Call();
        guest.UntilSeated();
        // Has to come before the request below, or the bundle could arrive at once and nothing
        // would hold up the hall.
        guest.HoldsDownloads = true;
        // the hall's scene waits for it
        Public.AssetMgr.Instance.GetAssetBundle<Template>("easterCollector", _ => { });
        Bar.SetTournamentRemainTime(TimeSpan.FromSeconds(1));
        guest.Until(() => Game251Main.IsTournamentTimeOut, "the end");
        ScreenMgr.DoScreenEvent();
        guest.Seconds(5);
        // Makes sure that the hall is really late; otherwise the rest would pass without the case
        // it is about.
        Assert.True(XMain.instance!.loadingMgr.IsLoading);
        guest.HoldsDownloads = false;
        guest.Until(() => !XMain.instance.loadingMgr.IsLoading, "the hall");
        Assert.True(Page.tournamentLobby.Node.Active);
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void Who_is_turned_away_stands_on_the_page_again_and_goes_on_from_there()
    {
        using var guest = OpenPage();
        // the client does not know yet what the house knows
        guest.Account.Level = 21;
        // Level 21 does not fit the first item, but he learns it only from the house's answer to
        // the click. Other tests enter by the second item with this level.
        Beginners.logoButton.Click.Call();
        guest.Until(() => UIMsgBox.IsShow, "the refusal");
        Guest.PressOk();
        guest.Until(() => XMain.instance!.IsInLobby && Page.tournamentLobby.Node.Active, "the page again");
        guest.Until(() => !XMain.instance!.loadingMgr.IsLoading, "the lobby");
        Assert.False(Game251Main.IsInTournamentGame);
        ScreenMgr.DoScreenEvent();
        guest.Until(() => !Page.tournamentLobby.Node.Active && !Bar.isTournamentStyle, "the way out");
        Assert.False(BasicInfo.BackEnabled);

        // OpenPage takes a filled label as the sign that the page is ready. Emptied here, it has
        // to be filled by fresh news and cannot pass with what was left from the first visit.
        Beginners.prizeLabel.Text = "";
        OpenPage(guest);
        // closes the page on the way
        GameSelectHandler.changeToGameHall(240, askBeforeDownload: false);
        guest.UntilSeated();
        guest.Frames(60);
        guest.Spin("good win");
        guest.UntilRoundEnds();
        Assert.Equal(guest.Account.Coins.Balance, BasicInfo.Money);
        guest.Leave();
        Assert.Empty(guest.Errors);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_game_that_a_new_level_offers_is_entered_from_the_tournament(bool hasWindowOpen)
    {
        using var guest = OpenPage();
        guest.Account.Level = 4;
        // One point short of the next level, so that the first spin raises him to 5 and brings the
        // offer.
        guest.Account.Experience = guest.Account.ExperienceOfLevel - 1;
        XMain.instance!.localSetting.IfAutoCloseLevelUpPanel = false;
        Beginners.logoButton.Click.Call();
        guest.UntilSeated();
        guest.Spin("small win");
        guest.Press("太棒了");
        if (hasWindowOpen)
            Guest.LobbyObject.OpenPanelSetting();
        guest.Press("馬上玩");
        guest.Press("下載");
        guest.Until(() => XMain.instance.IsInGame, "the new game");
        guest.UntilSeated();
        // The game entered is the one that opens at the level just reached, 4 + 1 = 5.
        Assert.Equal(5, Utility.ZibUtility.GameStreetMgr!.GetRestrictLevel(XMain.instance.GameID));
        Assert.Equal((false, false), (Page.tournamentLobby.Node.Active, Bar.isTournamentStyle));
        guest.Seconds(30);
        guest.Spin("small win");
        guest.UntilRoundEnds();
        guest.AssertMoney("a round of the new game");
        guest.Leave();
        Assert.Equal((false, false), (Page.tournamentLobby.Node.Active, Bar.isTournamentStyle));
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void An_advanced_player_plays_the_game_of_the_pools_with_its_bonus()
    {
        using var guest = new Guest(GameBook.Find(236)!);
        guest.SignIn();
        guest.Account.Level = 21;
        OpenPageWith(guest, 236, place: 1).logoButton.Click.Call();
        guest.UntilSeated();
        Assert.True(Game251Main.IsInTournamentGame);
        // the ranking stands on the left
        var pools = Scenes.Current.GetBelow<NumberFit>().Where(fit => fit.Node.Parent!.Name.StartsWith("Pool"));
        // All ten pools have to keep right of the middle, clear of the ranking.
        Assert.Equal(10, pools.Count(pool => pool.Node.Position.X > 0));

        guest.Spin("small wheel");
        guest.UntilRoundEnds();
        Assert.Equal(guest.Account.Coins.Won.ToString("N0"), Bar.tournamentScore!.Text);
        guest.AssertMoney("the bonus");
        var pool = CampPoolTests.Shown(4);
        guest.Until(() => CampPoolTests.Shown(4) != pool, "a growing pool");
        guest.Leave();
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void The_cascades_start_from_the_short_board_that_is_made_up_for_them()
    {
        using var guest = new Guest(GameBook.Find(17)!);
        guest.SignIn();
        guest.Account.Level = 21;
        OpenPageWith(guest, 17, place: 1).logoButton.Click.Call();
        guest.UntilSeated();
        guest.Spin("long cascade");
        guest.UntilRoundEnds();
        // The score takes in the whole cascade, not just its first board.
        Assert.Equal(guest.Account.Coins.Won.ToString("N0"), Bar.tournamentScore!.Text);
        guest.AssertMoney("the cascade");
        Assert.Empty(guest.Errors);
    }

    private static Guest OpenPage()
    {
        var guest = new Guest(GameBook.Find(240)!);
        guest.SignIn();
        OpenPageWith(guest, 240, place: 0);
        return guest;
    }

    /// <summary>Comes back round after round until it is the game's turn.</summary>
    private static TournamentItem OpenPageWith(Guest guest, int game, int place)
    {
        // Each turn moves two hours on, to another round, and opens the page afresh to see its
        // items. Twelve turns cover a day; if the game has not come up at this place by then, the
        // search ends with an exception instead of going on forever.
        for (var round = 0; round < 12; round++)
        {
            guest.Restart(TimeSpan.FromHours(2));
            OpenPage(guest);
            if (Page.tournamentLobby.tournamentItems[place] is var item && item.GameID == game)
                return item;
        }
        throw new InvalidOperationException($"Game {game} never has its turn.");
    }

    private static void OpenPage(Guest guest)
    {
        GameSelectHandler.changeToGameHall(Game251Main.gameID, askBeforeDownload: false);
        // The order matters: Beginners reads through Instance, which may be null until the page
        // exists. The filled label then tells that the prize has arrived as well.
        guest.Until(() => Game251Main.Instance != null && Beginners.prizeLabel.Text != "", "the tournament's page");
    }

    private static TournamentItem Beginners => Page.tournamentLobby.tournamentItems[0];
}
