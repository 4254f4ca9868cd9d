/*
 * Checks the greeting for a new level: what it shows, where it leads, and how it fits in with auto
 * play, great wins and the inbox. SeatedJustBefore puts a guest into a game one point of
 * experience short of a level, so a single spin brings the window, which Message then finds.
 * Results are read from the window, from the account and from BasicInfo, the client's own figures.
 */
using Engine;
using Games.Kit;
using LevelUp;
using Lobby;
using Public;

namespace Tests.Features;

public sealed class LevelUpTests
{
    /// <summary>
    /// Null while no window is shown; a second window at the same time throws.
    /// </summary>
    private static LevelMessage? Message => Stage.Persistent.GetBelow<LevelMessage>().SingleOrDefault();

    [Fact]
    public void A_level_shows_its_bonus_its_bet_and_its_game_and_leads_there()
    {
        using var guest = SeatedJustBefore(5);
        guest.Spin("plain");
        guest.Until(() => Message != null, "the window");
        guest.Seconds(5);
        Assert.Equal(
            ("5", "10,000", "60,000"),
            (Message!.m_uilLv.Text, Message.MaxBetMessage.Value.Text, Message.BonusMessage.Value.Text)
        );
        // Read after the spin was booked, so only the bonus of 60,000 is still to come.
        var due = guest.Account.Coins.Balance + 60_000;
        // with the inbox open the reply must still reach the window
        Guest.LobbyObject.g_InBoxPacketParse.OpenInBox();
        guest.Press("太棒了");
        // Pressed a second time; the balance at the end allows for one bonus.
        guest.Press("太棒了");
        guest.Press("馬上玩");
        guest.Press("下載");
        guest.Until(() => XMain.instance!.IsInGame, "the new game");
        guest.UntilSeated();
        // The window must lead to the game that opens at level 5, not just to any new one.
        Assert.Equal(5, Utility.ZibUtility.GameStreetMgr!.GetRestrictLevel(XMain.instance!.GameID));
        Assert.Equal((due, due), (guest.Account.Coins.Balance, BasicInfo.Money));
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void At_a_table_it_names_no_bet_since_the_tables_limits_are_others()
    {
        using var guest = SeatedJustBefore(5, game: 27);
        guest.Spin();
        guest.Until(() => Message != null, "the window");
        // The card for the bet is hidden, while the one for the bonus is still shown.
        Assert.Equal(
            ("5", false, true),
            (Message!.m_uilLv.Text, Message.MaxBetMessage.Card.Active, Message.BonusMessage.Card.Active)
        );
    }

    [Fact]
    public void Auto_play_goes_on_through_a_level_untouched()
    {
        using var guest = SeatedJustBefore(2);
        guest.PlayByItself(3, "plain");
        Assert.Equal(2, BasicInfo.Level);
        // No gift may be left waiting: auto play has to collect the bonus as well as close the
        // window.
        Assert.DoesNotContain(
            guest.Account.Gifts.Waiting(guest.Now),
            gift => gift.Kind == Lobby.Inbox.EGiftIndex.LevelUp
        );
        guest.AssertBarShowsBalance();
    }

    [Theory]
    [InlineData(false, 10, 12)]
    [InlineData(true, 0, 5)]
    public void A_great_win_is_seen_to_its_end_or_clicked_away_before_the_greeting(bool clicks, int from, int to)
    {
        using var guest = SeatedJustBefore(2);
        guest.Spin("mega win");
        var show = Scenes.Current.GetBelow<ASuperWinControl>().Single();
        // Waits for the show to begin, so that the time measured below is that of the show and not
        // of the spin.
        guest.Until(() => show.nowWinType != ASuperWinControl.EWinType.Idle, "the great win");
        var begin = Time.Now;
        // Clicks are repeated during the wait. Without them the show has to run for 10 to 12
        // seconds; with them the window must come within 5.
        guest.Until(() => Message != null, "the window", clicks ? () => Input.InjectClick(default) : null);
        Assert.InRange(Time.Now - begin, from, to);
        Assert.False(show.m_aniSpecialWin.Node.Active);
    }

    [Fact]
    public void In_auto_play_double_experience_is_shown_before_the_next_round()
    {
        using var guest = new Guest();
        guest.Enter();
        Scenes.Current.GetBelow<PlayController>().Single().OnClickCountButton(1000);
        var time = Stage.Persistent.GetBelow<ExpMgr>().Single().m_lbTime;
        // Each turn adds an hour to the time left, of which only seconds have passed, so the label
        // begins with 00:5, then 01:5 and so on up to 04:5.
        for (var hours = 0; hours < 5; hours++)
        {
            guest.Seconds(2);
            guest.Account.DoubleExperience(TimeSpan.FromHours(1), guest.Now);
            var rounds = GameControlPanel.HasSpinnedCount;
            guest.Until(() => time.Text.StartsWith($"0{hours}:5"), "the time");
            // One round may already be on its way when the hour is given; a second must wait for
            // the new time.
            Assert.InRange(GameControlPanel.HasSpinnedCount, rounds, rounds + 1);
        }
    }

    [Fact]
    public void A_bonus_that_was_never_greeted_waits_in_the_inbox()
    {
        using var guest = SeatedJustBefore(2);
        guest.Spin("plain");
        guest.Until(() => Message != null, "the window");
        // Leaves with the greeting unanswered. The bonus of 10,000 must still be listed after
        // twenty days.
        guest.Restart(away: TimeSpan.FromDays(20));
        guest.Until(
            () =>
                Guest.LobbyObject.g_InBoxPacketParse.dataFactory.Gifts.Any(gift =>
                    gift is { giftId: Lobby.Inbox.EGiftIndex.LevelUp, coin: 10_000 }
                ),
            "the gift"
        );
    }

    [Fact]
    public void Choosing_auto_close_again_ends_no_second_step()
    {
        using var guest = SeatedJustBefore(2);
        var chain = Guest.LobbyObject.g_beforeAutoBetEventMgr;
        var isReached = false;
        // A step registered behind the greeting's own, which shows whether the chain gets that
        // far.
        chain.RegisterEvent(9, () => isReached = true);
        guest.Spin("plain");
        guest.Press("太棒了");
        guest.Until(() => Stage.Persistent.GetBelow<UnlockGameControl>().Any(), "the new game");
        XMain.instance!.localSetting.IfAutoCloseLevelUpPanel = true;
        // The first call may end the step that is open. The second comes a second later and must
        // neither end another nor stop the chain.
        for (var i = 0; i < 2; i++, guest.Seconds(1))
            Guest.LobbyObject.g_LevelUpPacketParse.UpdateAutoCloseState();
        guest.Seconds(4);
        Assert.True(isReached && guest.IsPlaying);
    }

    /// <summary>
    /// Returns a guest seated in the game one point short of the given level: for 5 he is at level
    /// 4. Level is set first because the experience needed is read from the account afterwards.
    /// Closing by itself is switched off, or the window could vanish before a test reads it.
    /// </summary>
    private static Guest SeatedJustBefore(int level, int game = 223)
    {
        var guest = new Guest(GameBook.Find(game)!)
        {
            Furnish = house =>
                house.Accounts.Prepare = account =>
                {
                    account.Level = level - 1;
                    account.Experience = account.ExperienceOfLevel - 1;
                },
        };
        guest.Enter();
        XMain.instance!.localSetting.IfAutoCloseLevelUpPanel = false;
        return guest;
    }
}
