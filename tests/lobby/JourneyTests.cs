/*
 * Plays the journey, an activity whose stages each lead through six games, and checks that its
 * rewards are paid once, whether on the board, after a restart or through the inbox. AtThePage
 * prepares the house and opens the activity's page, Travelling goes on to the current station, and
 * Complete spins until the board with the reward opens. Journey and the bar show what the client
 * believes, while guest.Account shows what the house has booked; the tests compare the two.
 * Request sends claims past the buttons to try a reward a second time.
 */
using Engine;
using House;
using Lobby;
using Lobby.GameQuest;
using EGiftIndex = Lobby.Inbox.EGiftIndex;

namespace Tests.Features;

public sealed class JourneyTests
{
    /// <summary>
    /// Null as long as the running activity is not the journey or its data has not come, so tests
    /// wait for it after signing in or restarting. It is looked up at each use because a restart or
    /// a new run can replace the data.
    /// </summary>
    private static GameQuestDataSet? Journey =>
        (
            Guest.LobbyObject.g_activityFramework!.activityCreator.g_activityPacketParse as GameQuestPacketParse
        )?.m_gameQuestDataSet;

    /// <summary>
    /// Single throws unless there is exactly one bar, so this can be asked only once the bar
    /// exists.
    /// </summary>
    private static bool IsClearBoardOpen => Stage.Persistent.GetBelow<GameQuestBarMgr>().Single().IsClearBoardOpen;

    [Fact]
    public void A_stage_is_played_into_the_next_and_each_reward_is_paid_once()
    {
        using var guest = Travelling();
        // Kept from the first stage, so that the loop and its last comparison go on with the same
        // six games.
        var games = Journey!.gameQuestDatas;
        foreach (var (station, game) in games.Index())
        {
            // Download is repeated during the wait, since a game that is not yet on the device
            // asks for it first.
            guest.Until(() => XMain.instance!.GameID == game.iGameID, "the station's game", Download);
            guest.UntilSeated();
            guest.Press("出發");
            Complete(guest);
            // Taken when the board is open but its reward is not yet claimed, so that wins from
            // the spins don't blur the sum below.
            var (coins, spins) = (guest.Account.Coins.ToTell, guest.Account.ExtraSpins);
            // The third station, index 2, takes the advert that doubles both coins and spins; the
            // others take the plain reward.
            var times = station == 2 ? 2 : 1;
            guest.Press(times == 2 ? "看廣告加倍" : "繼續旅程");
            guest.Press("繼續旅程");
            // The last station has no successor, so IsAllClear ends the wait there.
            guest.Until(() => Journey.Station > station || Journey.IsAllClear, "the next station", Download);
            // Claims the reward again; the sums below allow for one payment only.
            Request(2, 1, 1, 1);
            guest.Seconds(3);
            coins += game.lGameClearCoin * times;
            Assert.Equal(
                (coins, coins, spins + game.ExtraSpin * times),
                (guest.Account.Coins.ToTell, BasicInfo.Money, guest.Account.ExtraSpins)
            );
            // After the last game there is no further station to go to.
            if (game != games[^1])
                guest.Press("CurrentStation");
        }
        // What the player must own at the end: the balance before the stage's reward plus that
        // reward once, despite the cut line, a second claim and a restart.
        var due = guest.Account.Coins.ToTell + Journey.TotalReward;
        guest.Press("領取大獎");
        guest.CutLine();
        guest.Press("上車");
        guest.Press("CloseQuest");
        guest.UntilRoundEnds();
        guest.AssertBarShowsBalance();
        Request(2, 2);
        guest.Seconds(1);
        guest.Restart();
        guest.Until(() => Journey is { Stage: 2, Station: 0 }, "the second stage");
        Assert.Equal(due, BasicInfo.Money);
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void A_reward_waits_for_the_players_return_and_goes_to_the_inbox_when_the_journey_ends()
    {
        using var guest = Travelling();
        guest.Until(() => XMain.instance!.IsInGame, "the first game", Download);
        guest.UntilSeated();
        guest.Press("出發");
        Complete(guest);
        // The reward is still unclaimed here. It must survive the restart and be offered again on
        // entering a game.
        guest.Restart();
        guest.Until(() => Journey?.NowGameQuestData is { IsComplete: true }, "the journey");
        guest.Enter();
        guest.Until(() => IsClearBoardOpen, "the board");
        // Moving the clock to the end of the current run closes it; the next run starts with no
        // progress, and the unclaimed reward becomes a gift.
        guest.Now = guest.House.Calendar.On(Days.Of(guest.Now))!.End;
        guest.Until(() => !IsClearBoardOpen && Journey?.NowGameQuestData is { iGameQuestProgress: 0 }, "a new journey");
        Assert.Equal(
            20_000,
            guest.Account.Gifts.Waiting(guest.Now).Single(gift => gift.Kind == EGiftIndex.Other).Amount
        );
        // The game has to remain playable after its board was taken away.
        guest.Spin("plain");
        guest.UntilRoundEnds();

        // at the last station, with its reward and the stage's
        var stage = Journey!;
        var last = stage.gameQuestDatas[^1];
        var counts = last.MissionDatas.Select(mission => mission.lMissionTarget);
        // Writes the progress directly instead of playing six games. Station counts from 0, so 5
        // is the last of six, and counts equal to the targets make its missions complete.
        guest.Account.Keep(
            "quest",
            new
            {
                stage.Stage,
                Station = 5,
                Counts = counts,
            }
        );
        guest.Now = guest.House.Calendar.On(Days.Of(guest.Now))!.End;
        guest.Seconds(3);
        // The station's coins and the stage's reward arrive as one gift, the spins as another, in
        // this order. TakeLast skips the gift from the first run.
        Assert.Equal(
            [(EGiftIndex.Other, last.lGameClearCoin + stage.TotalReward), (EGiftIndex.FreeSpinTime, last.ExtraSpin)],
            guest.Account.Gifts.Waiting(guest.Now).TakeLast(2).Select(gift => (gift.Kind, gift.Amount))
        );
    }

    [Fact]
    public void Every_game_is_open_when_the_journey_reaches_it_and_the_endless_stage_pays_within_the_houses_edge()
    {
        using var guest = Travelling();
        var stages = new DataFactory(File.ReadLines(Path.Combine(SourceTree.GameTable, "..", "quest.txt"))).Stages;
        Assert.All(stages, stage => Assert.Equal(6, stage.gameQuestDatas.DistinctBy(game => game.iGameID).Count()));
        // Starts as a beginner instead of at the level 45 given by AtThePage, and gains only what
        // the stakes of the bet missions bring.
        var traveller = guest.Account;
        (traveller.Level, traveller.Experience) = (1, 0);
        foreach (var game in stages.SelectMany(stage => stage.gameQuestDatas))
        {
            var level = Utility.ZibUtility.GameStreetMgr!.GetRestrictLevel(game.iGameID);
            // Checked before the game's own stake is added, since the level must suffice on
            // arrival.
            Assert.True(level <= traveller.Level, $"Game {game.iGameID} is reached at level {traveller.Level}");
            var deals = global::Games.Kit.Croupier.Create(game.iGameID).Deals;
            // Such a mission could not be completed in a game that deals neither free games nor a
            // bonus game.
            if (game.MissionDatas.Any(mission => mission.eMissionType == EMissionType.GetSpecial))
                Assert.Contains(deals, deal => deal is "free games" or "bonus game");
            // Single also demands exactly one bet mission for each game.
            var staked = game.MissionDatas.Single(mission => mission.eMissionType == EMissionType.Bet).lMissionTarget;
            traveller.GainExperience(staked / Economy.CoinsForExperience);
        }
        var last = stages[^1];
        var stakes = last
            .Missions.Where(mission => mission.eMissionType == EMissionType.Bet)
            .Sum(mission => mission.lMissionTarget);
        // Reckons with the dearest case: each station's coins doubled by the advert, plus the
        // stage's reward once. Even that must stay within the given share of the stakes.
        Assert.True(
            last.TotalReward + 2 * last.gameQuestDatas.Sum(game => game.lGameClearCoin) <= stakes * Economy.EndlessShare
        );
    }

    [Fact]
    public void The_boards_close_button_takes_the_plain_reward_and_the_game_goes_on_without_the_page()
    {
        using var guest = Travelling();
        guest.Until(() => XMain.instance!.IsInGame, "the first game", Download);
        guest.UntilSeated();
        guest.Press("出發");
        // The mission is completed by a round with a great win, and the board must come without
        // the show for it.
        Complete(guest, "mega win");
        Assert.False(Seen.GreatWin);
        Assert.Null(Guest.FindButton("CloseQuestClear"));
        var bar = Stage.Persistent.GetBelow<GameQuestBarMgr>().Single();
        bar.Hide();
        // The board first opened without a close button, so it is hidden and shown again with one.
        bar.ShowClearBoard(withCloseButton: true);
        // Closing counts as taking the plain reward, so the coins are added once and not doubled.
        var due = guest.Account.Coins.ToTell + Journey!.NowGameQuestData!.lGameClearCoin;
        guest.Press("CloseQuestClear");
        guest.UntilRoundEnds();
        Assert.Equal((due, due), (guest.Account.Coins.ToTell, BasicInfo.Money));
        Assert.Empty(Stage.Persistent.GetBelow<Railway>());
    }

    /// <summary>
    /// On the page the words stand beside the station's picture, in another game below it. There they take no press while
    /// the game's help hides them.
    /// </summary>
    [Fact]
    public void Words_that_invite_to_a_press_lead_where_their_picture_does()
    {
        using var guest = AtThePage();
        guest.Seconds(5); // the train pulls in
        guest.Click(-440, 76);
        guest.Until(() => XMain.instance!.GameID == Journey!.GameID, "the station's game", Download);
        guest.UntilSeated();
        // Any game other than the station's will do; there the words appear below the picture.
        Guest.LobbyObject.LeaveForGame(7);
        guest.Until(() => XMain.instance!.GameID == 7, "another game", Download);
        guest.UntilSeated();
        guest.Until(() => Seen.Text("點我出發"), "the hint");
        guest.Seconds(1);
        var words = Stage.Persistent.GetBelow<Label>().Single(label => label.Text == "點我出發").Node.Position;
        guest.Panel.OnBtnInfoClick();
        guest.Seconds(1);
        // The help covers the words now, so this press must not leave the game. The same point is
        // pressed again after DoScreenEvent and must then lead to the station's game.
        guest.Click(words.X, words.Y);
        ScreenMgr.DoScreenEvent();
        Assert.True(Seen.Text("點我出發"));
        guest.Seconds(1);
        guest.Click(words.X, words.Y);
        guest.Until(() => XMain.instance!.GameID == Journey!.GameID, "the station's game again", Download);
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void The_pages_landscape_covers_the_window_whatever_size_it_gets()
    {
        using var guest = AtThePage();
        guest.Seconds(1);
        var landscape = Stage.Persistent.GetBelow<Sprite>().Single(shown => shown.SpriteName == "landscape");
        // From narrower than a square to more than four times as wide as high.
        foreach (var (width, height) in ((int, int)[])[(960, 1040), (3440, 1080), (2560, 600), (1280, 720)])
        {
            Screen.Resize(width, height);
            // Multiplying by side turns the left edge into a positive distance, so one comparison
            // serves both: an edge at -700 becomes 700 and covers half a canvas of 640.
            foreach (var side in (int[])[-1, 1])
                Assert.True(
                    side * landscape.Node.ToWorld(new(side * landscape.Width / 2f, 0, 0)).X >= Screen.CanvasWidth / 2,
                    $"{width} x {height}"
                );
        }
        Assert.Empty(guest.Errors);
    }

    /// <summary>
    /// The share is rounded down, so one coin short of 100,000,000 gives 99, and 12 of 10 is capped
    /// at 100. A target of 0 must not be divided by: it gives 100 with some progress and 0 with
    /// none.
    /// </summary>
    [Theory]
    [InlineData(99_999_999, 100_000_000, 99)]
    [InlineData(12, 10, 100)]
    [InlineData(1, 0, 100)]
    [InlineData(0, 0, 0)]
    public void A_mission_is_at_100_percent_only_at_its_target(long current, long target, int percent) =>
        Assert.Equal(
            percent,
            new MissionData(1, EMissionType.Bet, "")
            {
                lMissionCurrent = current,
                lMissionTarget = target,
            }.lMissionProgressPercent
        );

    /// <summary>With the page open, on his way to its first game.</summary>
    private static Guest Travelling()
    {
        var guest = AtThePage();
        guest.Press("CurrentStation");
        return guest;
    }

    /// <summary>
    /// Returns a signed-in guest in front of the journey's page, with a high level and coins enough
    /// to stake through a stage.
    /// </summary>
    private static Guest AtThePage()
    {
        var guest = new Guest
        {
            Furnish = house =>
            {
                house.Calendar.Run(EActivity.GameQuest);
                house.Accounts.Prepare = account =>
                {
                    account.Level = 45;
                    account.Coins.Pay(50_000_000);
                };
            },
        };
        // Starts where one run ends and the next begins, so the journey has its full length ahead
        // and does not run out in the middle of a test. It has to happen before SignIn, which
        // fetches the journey.
        guest.Now = guest.House.Calendar.On(Days.Of(guest.Now))!.End;
        guest.SignIn();
        guest.Until(() => Journey != null, "the journey");
        Guest.LobbyObject.g_BottomBar!.gotoActivityPage();
        guest.Until(() => Stage.Persistent.GetBelow<Railway>().Any(), "the page");
        return guest;
    }

    /// <summary>
    /// Needs a guest who is seated with the journey's bar present. It spins nothing if the board is
    /// already open.
    /// </summary>
    private static void Complete(Guest guest, string? deal = null)
    {
        while (!IsClearBoardOpen)
        {
            guest.Spin(deal);
            // The board may open while the round still counts as playing, so either event ends the
            // wait.
            guest.Until(() => !guest.IsPlaying || IsClearBoardOpen, "the round's end");
        }
    }

    /// <summary>
    /// Does nothing while the button is missing, which lets Until call it again and again.
    /// </summary>
    private static void Download() => Guest.FindButton("下載")?.Click.Call();

    private static void Request(params byte[] action) =>
        Guest.LobbyObject.g_activityFramework!.SendRequestToServer([.. QuestMessages.Head, .. action]);
}
