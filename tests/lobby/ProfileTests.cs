/*
 * Checks the player's profile: its figures, the name, picture, country and badge, the achievements
 * with their rewards and popups, and the lobby's strip of other players. Most tests play on a
 * guest's account and compare the house's career with what the client shows, often at the moment
 * when the house knows a result and the reels still turn. Requests made with Forge go past the
 * buttons, to show that the house itself refuses what isn't due. Helpers from Socialising read the
 * open profile and the texts on the screen.
 */
using Communication;
using Engine;
using Games.Kit;
using House;
using Lobby;
using Public;
using static Tests.Features.Socialising;

namespace Tests.Features;

public sealed class ProfileTests
{
    [Fact]
    public void The_figures_count_real_rounds_and_not_the_one_that_is_still_turning()
    {
        using var guest = new Guest();
        guest.Enter();
        guest.Spin("plain");
        guest.UntilRoundEnds();
        guest.Spin("bonus game");
        // From here on the house has counted two rounds, while the reels of the second still turn;
        // the profile must show only one.
        guest.Until(() => guest.Account.Career.Spins == 2, "the house's result");
        guest.OpenProfile();
        Assert.Equal(1, Shown.TotalSpins);
        ScreenMgr.DoScreenEvent(); // the back key works in mid-round
        guest.HurryToRoundEnd();
        guest.OpenProfile();
        var won = guest.Account.Coins.Won;
        Assert.True(won > 0);
        // Now both rounds count. The second brought the highest win, so the panel's score of that
        // round must be the record.
        Assert.Equal(
            (2, won, guest.Panel.ScoreValue),
            (Shown.TotalSpins, Shown.TotalWinnings, Shown.TheHighestWinning)
        );
        guest.See(won.ToString("N0"));
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void Name_picture_country_and_badge_survive_a_restart_and_the_name_changes_once()
    {
        using var guest = new Guest { Furnish = house => house.Accounts.Prepare = account => account.Level = 10 };
        guest.SignIn();
        guest.OpenProfile();
        guest.Press("更換徽章");
        guest.Until(() => Shown.AchieveAchievementIDs.Count > 0, "the badges");
        // The choice is named after the number of its achievement.
        guest.Press("Choice1002");
        guest.Press("佩戴");
        guest.Press("編輯資料");
        guest.Press("修改名稱");
        // Five key-downs without a release must bring one message and not five, so after a single
        // Confirm no box may be left.
        for (var repetition = 0; repetition < 5; repetition++) // a held Enter
            Input.InjectKey(Key.Enter, true);
        guest.Confirm(25129);
        Assert.False(UIMsgBox.IsShow);
        Rename("the Admin");
        guest.Confirm(25128);
        guest.Press("編輯資料");
        guest.Press("更換頭像");
        // Several choices may bear the same name, and the last one found is taken.
        Stage.Persistent.GetBelow<Button>().Last(button => button.Node.Name == "Choice5").Click.Call();
        guest.Press("使用");
        guest.Press("Choice14");
        // The underscore and the accented letter are dropped, and Lucky 7 remains.
        Rename("Lucky_é 7");
        guest.Until(() => BasicInfo.playerName == "Lucky 7", "the new name");

        // Goes past the form with another name, a different badge and twice the number 200. None
        // of these may change what the profile shows after the restart.
        guest.Forge([15, 23], "Again");
        guest.Forge([15, 21, .. 封包解析.數值轉byte_4(1004)]);
        guest.Forge([15, 29, 200]);
        guest.Forge([15, 30, 200]);
        guest.Restart();
        guest.OpenProfile();
        Assert.Equal(
            ("Lucky 7", 5, 14, 1002, false),
            (
                Shown.DisplayName,
                (int)Shown.ImageIndex,
                (int)Shown.CountryIndex,
                Shown.UsingAchievementID,
                Shown.CanChangePlayerName
            )
        );
        Assert.Equal("1002", Guest.LobbyObject.basicInfo!.m_spBadge!.SpriteName);
        Assert.Empty(guest.Errors);

        // Opens the form for editing only if its save button isn't already there, for a refused
        // name leaves it closed. It answers the question about the one change; what comes of it is
        // left to the caller.
        void Rename(string name)
        {
            if (!Shows("儲存"))
                guest.Press("編輯資料");
            guest.Press("修改名稱");
            Type(name);
            guest.Press("儲存");
            guest.Confirm(25127);
        }
    }

    [Fact]
    public void An_achievement_pops_up_after_its_round_and_pays_once()
    {
        // 99 rounds are on the account, so the first spin completes the achievement.
        using var guest = new Guest(GameBook.Find(70)!)
        {
            Furnish = house => house.Accounts.Prepare = account => account.Career.Counts[70001] = 99,
        };
        guest.Enter();
        guest.Spin("plain");
        guest.Until(() => guest.Account.Career.Waiting.Contains(70001), "the house's result");
        guest.Frames(5);
        // The house has already granted it, but a popup now would give away that the round is over
        // there.
        Assert.False(Shows("達成成就！"));
        guest.See("達成成就！");
        guest.See("下一個目標");
        Assert.Equal(1, Guest.LobbyObject.basicInfo!.canGetAchievementCount);

        // Reckoned before collecting: 50,000 for this one achievement and nothing for the requests
        // that follow.
        var due = guest.Account.Coins.Balance + 50_000;
        guest.OpenProfile();
        guest.Press("AchievementTab"); // at the game that is being played
        // The round that completed the first achievement also counts towards the next.
        guest.See("1/2,000");
        guest.Press("領取");
        // Asks for the same reward again, and then for two that are not waiting. The balance at
        // the end must still be what was due.
        guest.Forge([15, 22, .. 封包解析.數值轉byte_4(70001)]);
        guest.Forge([15, 22, .. 封包解析.數值轉byte_4(70002)]);
        guest.Forge([15, 22, .. 封包解析.數值轉byte_4(1001)]);
        guest.AssertBarShowsBalance();
        ScreenMgr.DoScreenEvent();
        guest.OpenProfile();
        guest.Press("AchievementTab");
        Assert.False(Shows("領取"));
        guest.Restart();
        // Read after a restart, so both figures come from what the house has kept.
        Assert.Equal((due, 0), (BasicInfo.Money, Guest.LobbyObject.basicInfo!.canGetAchievementCount));
        Assert.Empty(guest.Errors);
    }

    [Theory]
    [InlineData("tame herd", 70003)]
    [InlineData("wild herd", 70004)]
    [InlineData("lions", 70005)]
    public void An_achievement_counts_what_its_text_says(string deal, int counted)
    {
        using var guest = new Guest(GameBook.Find(70)!);
        guest.Enter();
        guest.Spin(deal);
        guest.Until(() => guest.Account.Career.Spins == 1, "the house's result");
        var career = guest.Account.Career;
        // A feat may still be counting or be reached at once, so both lists are searched. Numbers
        // up to 70002 are left out, as they go by rounds, and exactly one must remain.
        Assert.Equal([counted], career.Counts.Keys.Concat(career.Reached).Where(id => id > 70002));
    }

    [Fact]
    public void What_came_before_its_turn_counts_as_soon_as_the_preceding_achievement_is_reached()
    {
        const int bonusGames = 28003;
        const int greatFinale = 28004;
        const int allScores = 60005; // was to be done five times, and now once
        const int tenShots = 21004; // done once: an older version kept that as 0
        using var guest = new Guest(GameBook.Find(28)!)
        {
            Furnish = house =>
                house.Accounts.Prepare = account =>
                {
                    // The achievements just before tenShots and allScores are already reached, so
                    // it is the turn of these two.
                    account.Career.Reached.AddRange([21003, 60004]);
                    (account.Career.Counts[tenShots], account.Career.Counts[allScores]) = (0, 1);
                    account.Career.Counts[bonusGames] = 8;
                    account.Friends.AddRange(People.All.Take(4).Select(person => person.UserId)); // and the guide
                },
        };
        guest.Enter();
        // Nothing has been played yet: what the account already holds is enough for all three when
        // he enters.
        Assert.Equal([tenShots, allScores, 1007], guest.Account.Career.Waiting);
        guest.Spin("great finale");
        guest.HurryToRoundEnd();
        guest.OpenProfile();
        // The feat has been done, but the achievement before it is still open, so its progress is
        // shown as 0.
        Assert.Equal(0, Shown.Progress.Single(one => one.g_iAchievementID == greatFinale).g_iNowCount);
        ScreenMgr.DoScreenEvent();
        guest.Restart();
        guest.Enter();
        guest.Spin("bonus game");
        guest.HurryToRoundEnd();
        // The bonus game completes bonusGames, and the great finale of the round before the
        // restart then counts at once, behind it.
        Assert.Equal([tenShots, allScores, 1007, bonusGames, greatFinale], guest.Account.Career.Waiting);
        Assert.Empty(guest.Errors);
    }

    [Theory]
    [InlineData("good win", false)]
    [InlineData("plain", false)]
    [InlineData("free games", true)]
    public void Rewards_collected_in_mid_round_stay_on_the_bar_and_give_no_win_away(string deal, bool cutsLine)
    {
        // Two rewards wait, so that one can be collected before the line is cut and one after.
        using var guest = WithRewards(223001, 223003);
        guest.Enter();
        guest.OpenProfile();
        guest.Press("AchievementTab");
        guest.Spin(deal);
        guest.Until(() => guest.Account.Career.Spins == 1, "the house's result");
        guest.Frames(5);
        // Taken when the house already knows the result and the bar doesn't, so any coins beyond
        // the rewards would give the win away.
        var before = BasicInfo.Money;
        guest.Press("領取");
        if (cutsLine)
            guest.CutLine();
        guest.Press("領取");
        guest.Until(() => guest.Account.Career.Waiting.Count == 0, "the rewards");
        // Both rewards together make 350,000, and nothing of the round may be in the sum.
        Assert.Equal(before + 350_000, BasicInfo.Money);
        ScreenMgr.DoScreenEvent();
        guest.HurryToRoundEnd();
        // Only with the end of the round does its win join the rewards on the bar.
        guest.AssertBarShowsBalance();
        Assert.Equal(0, Guest.LobbyObject.basicInfo!.canGetAchievementCount);
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void A_tip_tells_of_waiting_coins_after_the_login_and_a_friend_shows_off_now_and_then()
    {
        const string tip = "有成就獎勵可以領取！";
        using var guest = WithRewards(223001);
        guest.SignIn();
        Guest.LobbyObject.g_TopBar!.ShowFBBindingTipsIfNeed(); // as after the last banner
        guest.See(tip);
        // The tip has to go by itself within this time.
        guest.Seconds(4.1);
        Assert.False(Shows(tip));

        // Many friends and ten minutes, so that one of them has something to show off within the
        // wait.
        guest.Account.Friends.AddRange(People.All.Take(49).Select(person => person.UserId));
        guest.Wait(TimeSpan.FromMinutes(10));
        guest.Until(
            () => Stage.Persistent.GetBelow<Label>().Any(label => label.Text.Contains("has completed \n")),
            "the flaunt"
        );
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void Every_game_has_achievements_with_badges_and_feats_that_its_croupier_knows()
    {
        using var guest = new Guest();
        guest.SignIn();
        // The numbers above 1 come in ascending order behind 1, which is put in front by hand and
        // therefore left out of the filter. A game without achievements, or achievements without a
        // game, would break the match.
        Assert.Equal(
            GameBook.All.Select(game => game.Number).Where(game => game > 1).Order().Prepend(1),
            AchievementMgr.getAllAchievementOfGameID()
        );
        guest.Until(() => Atlas.Find("juxachievement") != null, "the badges");
        Assert.All(
            AchievementMgr.getAllAchievementData(),
            one =>
            {
                var badge = Atlas.Find("juxachievement")!.Get(one.g_stBadgeSpriteName);
                Assert.NotNull(badge);
                // the notice's first frame waits until all of the badge's page is decoded
                Assert.InRange(badge.Texture.Width * badge.Texture.Height, 1, 500_000);
            }
        );
        var table = File.ReadAllLines(SourceTree.GameTable.Replace("games.txt", "achievements.txt"));
        // The tab behind the number keeps game 7 from matching the rows of game 70. The last
        // column says what is counted: rounds, wins and texts that end in " bets" are passed over,
        // and anything else must be a deal that this game's croupier can make, or the achievement
        // could not be tested by playing it.
        foreach (var game in GameBook.All)
        foreach (
            var row in Baker.GameRows.Expand(table, [game.Number]).Where(row => row.StartsWith($"{game.Number}\t"))
        )
            if (row.Split('\t')[^1] is not ("rounds" or "wins" or [.., ' ', 'b', 'e', 't', 's']) and var feat)
                Assert.Contains(feat, Croupier.Create(game.Number).Deals);
    }

    [Fact]
    public void An_unknown_achievement_does_not_stop_the_popups_behind_it()
    {
        using var guest = new Guest();
        guest.Enter();
        // The unknown number comes first, so the known one behind it shows up only if the queue
        // goes on.
        Achieve(999_999, 223_003);
        guest.See("眾神眷顧");
    }

    [Fact]
    public void An_achievement_is_told_after_the_great_win_that_it_would_cover()
    {
        using var guest = new Guest();
        guest.Enter();
        guest.Spin("mega win");
        var show = Scenes.Current.GetBelow<ASuperWinControl>().Single();
        guest.Until(() => show.IsShowing, "the great win");
        // Arrives while the great win is on the screen, so the popup has to wait, and the win must
        // be over once it is seen.
        Achieve(223_003);
        guest.See("眾神眷顧");
        Assert.False(show.IsShowing);
    }

    [Fact]
    public void The_strip_grows_by_columns_starts_over_and_opens_profiles_that_own_news_leave_alone()
    {
        using var guest = new Guest();
        guest.SignIn();
        var strip = Scenes.Current.GetBelow<LobbyFollow>().Single();
        var counts = new List<int>();
        // Two presses come in each turn, but only one column of three is added, since the second
        // falls while cards are loading. Thus 3, 6, 9 and so on up to 15, where the count stays.
        for (var press = 0; press < 6; press++)
        {
            guest.Until(() => !strip.IsLoading, "the cards");
            counts.Add(strip.ShownCount);
            guest.Press("divider");
            guest.Press("divider");
        }
        Assert.Equal([3, 6, 9, 12, 15, 15], counts);
        guest.Until(() => !strip.IsLoading, "the cards");
        guest.Seconds(1);
        Assert.InRange(strip.Node.GetBelow<Button>().Last().Node.Position.X, -600, 0); // the hall has made room
        strip.Node.GetBelow<Button>().Last().Click.Call();
        guest.UntilProfile();
        var person = People.Find(Shown.UserID)!;
        // The clock has moved on since the cards were chosen, so it is enough that this person was
        // online at one of two moments shortly before.
        Assert.True(person.IsOnlineAt(guest.Now.AddSeconds(-2)) || person.IsOnlineAt(guest.Now.AddSeconds(-9)));
        // Asks for the guest's own figures while a stranger's profile is open; the answer must not
        // overwrite what is shown.
        guest.Forge([15, 17]);
        Assert.Equal((person.Name, person.LevelOn(Days.Of(guest.Now))), (Shown.DisplayName, Shown.Level));
        guest.Press("加為好友");
        // The person may accept at once, so either a pending invitation or a new friend will do.
        guest.Until(
            () => guest.Account.Ties.Invited.ContainsKey(person.UserId) || guest.Account.Friends.Count > 0,
            "the invitation"
        );

        ScreenMgr.DoScreenEvent();
        Guest.LobbyObject.OpenPlayerInfo("nobody");
        Guest.LobbyObject.OpenPlayerInfo("nobody"); // a double click
        guest.Confirm(299);
        Assert.Empty(guest.Errors);
    }

    [Theory]
    [InlineData("5\tx\t1002\t8\t9\t10", 1, 1)]
    [InlineData("x\t1002\t8\tx\t1003\t30\t0", 1, 0)]
    [InlineData("7\t8\t9", 0, 1)] // not in the table
    [InlineData("", 0, 0)]
    public void Progress_is_read_around_what_is_no_number(string text, int records, int waiting)
    {
        using var guest = new Guest();
        guest.SignIn();
        var body = new 封包解析();
        // Fills the place of the fields that precede the text. The 77 behind the text must come
        // out as the rank in each case, which shows that odd text doesn't shift the reading of
        // what follows.
        body.Add_Bytes(new byte[52]);
        body.Add_String_含長度(text);
        body.Add_Bytes([4, 0, 77]);
        var player = new JuxPlayerInfoBasicInfoData(isSelf: false);
        player.ReadBody(new(body.ToByteArray()));
        Assert.Equal((records, waiting, 77), (player.Progress.Count, player.CoinAchievementCount, player.Rank));
    }

    /// <summary>
    /// Hands the messages straight to the popups, one for each number and without the house's
    /// knowledge. The number travels in three bytes, so it must stay below 16,777,216. The lobby
    /// has to exist already.
    /// </summary>
    private static void Achieve(params int[] achievements)
    {
        foreach (var id in achievements)
            Guest.LobbyObject.m_AchievementPopupMgr!.RcvPlayerCompletedAchievementPacket([
                0,
                15,
                24,
                .. 封包解析.數值轉byte_3(id),
            ]);
    }

    /// <summary>
    /// Entered in both lists, since a reward can be collected only for what is reached and still
    /// waiting.
    /// </summary>
    private static Guest WithRewards(params int[] waiting) =>
        new(GameBook.Find(223)!)
        {
            Furnish = house =>
                house.Accounts.Prepare = account =>
                {
                    account.Career.Reached.AddRange(waiting);
                    account.Career.Waiting.AddRange(waiting);
                },
        };
}
