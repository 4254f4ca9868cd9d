/*
 * Follows the ranking boards through a period: scores from spins, rivals who overtake, the end at
 * midnight, the results with their prizes, and the next boards. Most tests move the guest's time
 * to a chosen day, sign in or enter a game, and wait until the parser's data or the text on the
 * screen has caught up. The parser holds the boards as the client knows them, while the account
 * keeps the period under Rankings.Kept, which some tests read or overwrite. The last tests need no
 * guest and check records, prize rows and endings directly.
 */
using Communication;
using Engine;
using House;
using Lobby;
using Lobby.Inbox;
using Rank;

namespace Tests.Features;

public sealed class RankingTests
{
    private static RankPacketParse Parser => Guest.LobbyObject.Feature<RankPacketParse>();

    /// <summary>
    /// The window exists while it is closed, so tests ask for Active and not for its presence.
    /// Single throws if there is none or a second one.
    /// </summary>
    private static RankMgr Window => Stage.Persistent.GetBelow<RankMgr>().Single();

    [Fact]
    public void The_window_can_be_opened_before_the_boards_are_known()
    {
        using var guest = new Guest { MeetsOffers = true, MeetsReminders = true };
        guest.SignIn();
        // Pressed straight after signing in, with no wait for the boards as in the other tests.
        guest.Press("排行");
        guest.Seconds(3);
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void A_day_on_the_boards_ends_in_results_prizes_and_history_once()
    {
        using var guest = new Guest();
        var day = BeginDayOfSpins(guest);
        guest.Enter();
        guest.Spin("plain");
        guest.UntilRoundEnds();
        guest.Leave();
        guest.Press("排行");
        guest.Until(() => Window.Active, "the window");
        // This object is kept and read again below, so the later standing has to be written into
        // it and not into a new one.
        var spins = Parser.m_rankPlayerDataSet[0];
        Assert.Equal((RankType.Spin, 1), (spins.m_eRankType, spins.m_lMyScore));
        var place = spins.NowRank;

        guest.Now += TimeSpan.FromMinutes(30);
        guest.Until(() => spins.NowRank > place, "rivals who overtake");
        Assert.Equal(100, spins.m_rankPlayerDatas.Count);
        // Places count from 1 and the list from 0, hence the − 1 for the player's own row.
        Assert.Equal(RankChangeType.Down, spins.m_rankPlayerDatas[spins.NowRank - 1].RankChange);

        // Overwrites the kept period with 9000 spins, enough for first place, and 0 on the other
        // board, so just one board brings prizes.
        guest.Account.Keep(Rankings.Kept, new RankPeriod(day, 5000, false) { Scores = [9000, 0] });
        guest.CutLine();
        guest.Restart(away: TimeSpan.FromDays(8));
        guest.Until(() => Seen.Text("旋轉榜 第 1 名"), "the results");
        guest.Press("去挑戰");
        guest.Press("紀錄");
        guest.Until(() => Seen.Text($"{day.Month}/{day.Day}-{day.Month}/{day.Day}"), "the history");

        // The results were seen before this restart, so neither they nor their prizes may come a
        // second time. The list below is compared whole and would show a doubled gift.
        guest.Restart();
        guest.Seconds(2);
        Assert.False(Seen.Text("排行榜結算"));
        Assert.Equal(
            [
                (EGiftIndex.RankingPrize, 500_000),
                (EGiftIndex.FreeSpinTime, 10),
                (EGiftIndex.FrameReward, 4320),
                (EGiftIndex.FrameEffect, 4320),
            ],
            guest
                .Account.Gifts.Waiting(guest.Now)
                .Where(gift => gift.Content.StartsWith("4,1,"))
                .Select(gift => (gift.Kind, gift.Amount))
        );
        guest.Press("信箱");
        // The escaped slash is printed as it is; a plain one would become the date separator of
        // the current culture.
        guest.Until(() => Seen.Text($"{day:MM\\/dd}-{day:MM\\/dd} 期間排名第 1 名"), "the prizes in the inbox");
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void In_a_game_he_is_told_of_rising_falling_and_the_end_and_his_profile_shows_his_best_place()
    {
        using var guest = new Guest();
        var day = BeginDayOfSpins(guest);
        guest.Enter();
        guest.Spin("big win");
        guest.UntilRoundEnds();
        Assert.Equal(RankType.TopWin, Parser.GetRichRankType()!.m_eRankType);
        guest.Until(() => Seen.Text("名次上升到"), "the notice of a rise");
        guest.Now += TimeSpan.FromHours(6);
        guest.Until(() => Seen.Text("超越了您"), "the notice of a fall");
        Guest.LobbyObject.g_NotifyPanel!.Node.GetBelow<Button>().Single().Click.Call();
        guest.Until(() => Window.Active, "the window in the game");
        var best = Parser.m_rankPlayerDataSet.MinBy(set => set.NowRank)!;
        Guest.LobbyObject.OpenPlayerInfo(guest.Account.UserId);
        guest.Until(() => Shows($"word_rank_{(int)best.m_eRankType}"), "the board in his profile");
        var figure = Stage.Persistent.GetBelow<Sprite>().Single(sprite => sprite.SpriteName.StartsWith("word_rank_"));
        // The place is looked for among the labels beside the board's sprite, since the same
        // number could stand elsewhere on the screen.
        Assert.Contains($"{best.NowRank}", figure.Node.Parent!.GetBelow<Label>().Select(label => label.Text));

        Overlay.CloseAll();
        guest.PassMidnight();
        guest.Until(() => Seen.Text($"{day.Month}/{day.Day}-{day.Month}/{day.Day}"), "the notice of the end");
        guest.Until(() => Parser.IsRankEnd, "the last standing");
        // During a game the end is told by a notice only; the window with the results must not
        // appear.
        Assert.False(Seen.Text("排行榜結算"));
        Assert.Empty(guest.Errors);

        static bool Shows(string name) => Stage.Persistent.GetBelow<Sprite>().Any(sprite => sprite.SpriteName == name);
    }

    /// <param name="day">Of four: the competition runs on the first two.</param>
    [Theory]
    [InlineData(1, 1_000_000, 500_000)]
    [InlineData(3, 500_000, 1_000_000)]
    public void Midnight_ends_the_period_under_an_open_window_and_the_next_one_opens_by_itself(
        int day,
        long reward,
        long nextReward
    )
    {
        using var guest = new Guest
        {
            Furnish = house => house.Calendar.Run(EActivity.ChristmasCompetition, EActivity.Bingo),
        };
        var today = Days.Of(guest.Now);
        // Moves to noon of a later day whose number leaves the remainder day when divided by 4.
        // With remainder 3 today and day 1, 4 + 1 − 3 = 2 days are added, and (3 + 2) % 4 = 1.
        // Midnight after day 1 thus ends the competition, and midnight after day 3 begins it.
        guest.Now = Days.StartOf(today.AddDays(4 + day - today.DayNumber % 4)).AddHours(12);
        guest.SignIn();
        guest.Until(() => Parser.m_rankPlayerDataSet.Count > 0, "the period");
        Guest.LobbyObject.g_Creator.LoadCompetitionPage();
        guest.Until(() => Window.Active, "the window");
        var before = Parser.m_rankPlayerDataSet[0];
        Assert.Equal(reward, before.RewardOf(1)!.g_lCoin);

        guest.PassMidnight();
        guest.Until(() => Seen.Text("排行榜結算") && Seen.Text("下期開始"), "the results");
        Assert.True(Seen.Text($"${nextReward:N0}"));
        guest.Now += RankPeriod.Pause;
        // The set is fetched anew at each check, because the next period brings other boards in
        // place of these.
        guest.Until(() => Parser.m_rankPlayerDataSet[0].m_eRankType != before.m_eRankType, "the next boards");
        Assert.Equal(nextReward, Parser.m_rankPlayerDataSet[0].RewardOf(1)!.g_lCoin);
        guest.Until(() => Guest.LobbyObject.TheHintPanel!.m_RankingHintItem.IsPlaying, "the bubble");
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void A_clock_that_was_a_year_ahead_leaves_todays_boards_open()
    {
        using var guest = new Guest();
        guest.SignIn();
        var today = Day();
        guest.Restart(TimeSpan.FromDays(365));
        Assert.Equal(today.AddDays(365), Day());
        // The account now keeps a period a year ahead. It has to give way to today's, or the
        // boards would stay shut until that date.
        guest.Restart(TimeSpan.FromDays(-365));
        Assert.Equal(today, Day());

        DateOnly Day() => guest.Account.Recall<RankPeriod>(Rankings.Kept)!.Day;
    }

    [Fact]
    public void The_hall_tells_the_very_rich_of_their_places_one_after_the_other()
    {
        using var guest = new Guest();
        guest.SignIn();
        guest.Account.Coins.Pay(2_000_000_000);
        guest.Restart();
        guest.Until(() => Parser.m_rankPlayerDataSet.Count > 0 && !XMain.instance!.IsComeFromLogin, "the greetings");
        Tell(RankMessageType.RankOpen, 1, (byte)RankType.Spin);
        Tell(RankMessageType.RankUp, (byte)RankType.TopWin, 0, 3, 12);
        // Sent right behind the rise to place 3, with no wait, so the bubble has to hold it back
        // until the first has been shown.
        Tell(RankMessageType.RankUp, (byte)RankType.TopWin, 0, 2, 1);
        var bubble = Guest.LobbyObject.TheHintPanel!.m_RankingHintItem;
        guest.Until(() => bubble.IsPlaying && Seen.Text("第 3 名"), "the first rise");
        guest.Until(() => bubble.IsPlaying && Seen.Text("第 2 名"), "the second");
        guest.Until(() => !bubble.IsPlaying && !bubble.Node.Active, "the bubble's end");
        Assert.Empty(guest.Errors);

        static void Tell(RankMessageType kind, params byte[] content)
        {
            byte[] news = [0, 250, 4, (byte)kind, .. content];
            Parser.ReceiveRankData(ref news);
        }
    }

    [Fact]
    public void A_silent_server_leaves_the_window_closed_also_when_it_answers_late()
    {
        using var guest = new Guest();
        guest.SignIn();
        guest.Until(() => Parser.m_rankPlayerDataSet.Count > 0, "the period");
        guest.SilenceLine();
        guest.Press("排行");
        guest.Confirm("伺服器沒有回應");
        guest.CutLine();
        // Time for anything that belongs to the failed press to arrive. It must not open the
        // window; only the new press below may.
        guest.Seconds(8);
        Assert.False(Window.Active);
        guest.Press("排行");
        guest.Until(() => Window.Active, "the window");
    }

    [Fact]
    public void A_name_cannot_forge_a_row()
    {
        // A semicolon ends a row and a comma a field, and this name contains both. Written
        // unchanged it would split into two rows and shift the fields, so one row with score 5 and
        // image 7 shows that it did not.
        var record = new RankPlayerData
        {
            lScore = 5,
            DisplayName = "a,,,0,0;99,b",
            ImageIndex = 7,
        }.ToRecord();
        var row = RankPlayerData.Parse(Assert.Single(record.Split(';', StringSplitOptions.RemoveEmptyEntries)))!;
        Assert.Equal((5L, 7), (row.lScore, (int)row.ImageIndex));
        Assert.Null(RankPlayerData.Parse("5,five,fields,0,0"));
    }

    [Fact]
    public void Places_with_rewards_that_look_alike_share_a_row()
    {
        // Places 2 and 4 share the row (2, 4) although place 3 between them has a row of its own,
        // so a row's limits don't mean that it covers each place within them. Place 5 stays apart,
        // though it differs from place 2 only in the last number.
        RewardData[] rewards = [new(9), new(5, 80, 45), new(7), new(5), new(5, 80, 30)];
        Assert.Equal(
            [(1, 1), (2, 4), (3, 3), (5, 5)],
            RankPrize.Group(rewards).Select(row => (row.g_iMinRank, row.g_iMaxRank))
        );
        // Numbers come high byte first: six bytes give 1 × 256 = 256, then two bytes each give 80,
        // 2 × 256 + 208 = 720 and 3. The last two bytes are the frame and the flag.
        var block = new 封包解析([0, 0, 0, 0, 1, 0, 0, 80, 2, 208, 0, 3, 2, 1]);
        Assert.Equal(new(256, 80, 720, 3, PlayerFrame.銀, true), RewardData.Read(block));
    }

    /// <summary>
    /// 11 and 13 take "th" in spite of their last digit, while 21 and 22 follow it. The places 0
    /// and 101 get no ending.
    /// </summary>
    [Fact]
    public void Places_have_their_English_endings() =>
        Assert.Equal(
            ["", "st", "rd", "th", "th", "st", "nd", "th", ""],
            ((int[])[0, 1, 3, 11, 13, 21, 22, 100, 101]).Select(RankPacketParse.ConvertToOdrinalNumber)
        );

    /// <summary>A day on which spins and the highest win count, just after its opening, when nobody is far ahead.</summary>
    private static DateOnly BeginDayOfSpins(Guest guest)
    {
        var day = Days.Of(guest.Now).AddDays(1);
        // Picks the first day from tomorrow on whose number leaves 7 when divided by 16. For a
        // remainder of 0, 15 − 8 = 7 days are added; for 7 none, as 15 − 15 = 0.
        day = day.AddDays(15 - (day.DayNumber + 8) % 16);
        guest.Now = Days.StartOf(day).AddMinutes(11);
        return day;
    }
}
