/*
 * Plays the daily bonus as a guest would, from the wheel and the ladder of days to the advert that
 * doubles it, the inbox and the paid wheel. Most tests sign in, wait with UntilButtons, read the
 * amounts on show through Counted, and let AssertPays collect and compare them with the house's
 * balance. Moving the clock in Restart makes the next day. View is null while no bonus is open, so
 * Daily and Counted may be read only after a wait for it.
 */
using ADConnect;
using Engine;
using House;
using Lobby;
using Lobby.DailyBonus;
using static Tests.Features.Shopping;

namespace Tests.Features;

public sealed class DailyBonusTests : IDisposable
{
    /// <summary>
    /// A new guest per test, since xUnit builds the class anew for each. Tests that do not want the
    /// offers after the bonus switch MeetsOffers off before they sign in.
    /// </summary>
    private readonly Guest guest = new() { MeetsOffers = true };

    private static DailyBonusMgr? View => Guest.LobbyObject.Feature<DailyFeature>().Parser.m_DailyBonusMgr;

    private static DailyRouletteMgr Daily => View!.m_DailyRouletteMgr;

    /// <summary>The step of the greetings that follows the bonus has come.</summary>
    private static bool ShowsBanner => Guest.LobbyObject.Feature<OffersFeature>().BannerPanel.Shown != null;

    /// <summary>Wheel, friends, days in a row, and their sum.</summary>
    private static long[] Counted => [.. Daily.m_BonusBar.amounts.Select(amount => Number(amount.Label))];

    public void Dispose()
    {
        // The fault is static and would outlive the test that set it, so the next advert would
        // fail too.
        Advert.Fault = null;
        guest.Dispose();
    }

    [Fact]
    public void Eight_days_climb_the_ladder_and_a_missed_day_begins_it_anew()
    {
        long[] ladder = [20_000, 30_000, 40_000, 60_000, 80_000, 100_000, 150_000, 150_000];
        // Noon leaves hours on either side, so the time the test itself plays cannot slip into
        // another day.
        guest.Now = Days.StartOf(Days.Of(guest.Now)).AddHours(12);
        guest.SignIn();
        for (var day = 1; day <= 8; day++)
        {
            // Four friends join after each collection, so by day 7 six additions have brought 24
            // and the cap of 20 must show: 20,000 coins, not 24,000.
            var friends = Math.Min(guest.Account.Friends.Count, 20);
            UntilButtons(skip: day > 1);
            var blocks = Daily.m_ConsecutiveLoginPanel.m_arrDayBlock;
            // Past days are ticked and today is not: none on day 1, three on day 4, and six from
            // day 7 on, as the panel has no block beyond the seventh.
            Assert.Equal(Math.Min(day, 7) - 1, blocks.Count(block => block.m_spIconCheck.Node.Active));
            Assert.Equal(day > 7 ? "word_7+" : $"word_{day}", Daily.m_ConsecutiveLoginPanel.dayCount.SpriteName);
            var wheel = UnderPointer(Daily.m_RotaryWheel.m_tfRotary);
            Assert.Equal([wheel, friends * 1_000, ladder[day - 1], wheel + friends * 1_000 + ladder[day - 1]], Counted);
            AssertPays(Counted[^1], () => Daily.m_BonusBar.m_btnCollect.Click.Call());
            guest.Account.Friends.AddRange(People.All.Skip(day * 4).Take(4).Select(person => person.UserId));
            // After day 8 the clock jumps two days, which leaves one day without a login; the
            // ladder must then stand at 20,000 again.
            guest.Restart(TimeSpan.FromDays(day < 8 ? 1 : 2));
        }
        UntilButtons();
        Assert.Equal(20_000, Counted[2]);
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void A_restart_neither_draws_anew_nor_pays_again_and_nor_does_a_clock_set_back()
    {
        guest.Now = Days.StartOf(Days.Of(guest.Now)).AddHours(12);
        guest.SignIn();
        UntilButtons();
        var drawn = Counted;
        for (var restart = 0; restart < 3; restart++)
        {
            guest.Restart();
            UntilButtons();
            Assert.Equal(drawn, Counted);
        }
        AssertPays(
            drawn[^1],
            () =>
            {
                Daily.m_BonusBar.m_btnCollect.Click.Call();
                // Asks for the same bonus a second time, now as if an advert had been watched.
                // AssertPays expects the drawn sum once, so the house must ignore it.
                DailyBonusPacketParse.CollectDailyBonus(afterAdvert: true);
            }
        );
        // With the clock a day back the greetings must go on to the banner without opening a
        // bonus.
        guest.Restart(TimeSpan.FromDays(-1));
        guest.Until(() => ShowsBanner, "the next greeting");
        Assert.Null(View);
    }

    [Fact]
    public void A_prize_that_was_seen_and_not_taken_lies_in_the_inbox_from_the_next_day_on()
    {
        guest.Now = Days.StartOf(Days.Of(guest.Now)).AddHours(12);
        guest.SignIn();
        UntilButtons();
        var seen = Counted[^1];
        guest.Restart(TimeSpan.FromDays(20));
        UntilButtons();
        AssertPays(Counted[^1], () => Daily.m_BonusBar.m_btnCollect.Click.Call());
        guest.Restart(TimeSpan.FromDays(1));
        UntilButtons();
        // Single also proves that the nineteen days without a login left no prizes and that the
        // one collected yesterday is not in the inbox as well.
        Assert.Equal(seen, guest.Account.Gifts.Waiting(guest.Now).Single(gift => gift.Content == "520198").Amount);
    }

    [Fact]
    public void A_day_counts_for_who_plays_on_from_yesterdays_hall_and_its_prize_lies_in_the_inbox()
    {
        guest.Now = Days.StartOf(Days.Of(guest.Now)).AddHours(12);
        guest.SignIn();
        UntilButtons();
        AssertPays(Counted[^1], () => Daily.m_BonusBar.m_btnCollect.Click.Call());
        // Midnight passes without a new login, so no wheel is shown for the second day; the rounds
        // played next must make it count. The login after that stands on the third step, 40,000,
        // and two rounds still leave one prize.
        guest.PassMidnight();
        guest.Enter();
        for (var round = 0; round < 2; round++)
        {
            guest.Spin("plain");
            guest.UntilRoundEnds();
        }
        guest.Restart(TimeSpan.FromDays(1));
        UntilButtons();
        Assert.Equal(40_000, Counted[2]);
        Assert.Single(guest.Account.Gifts.Waiting(guest.Now), gift => gift.Content == "520198");
    }

    [Theory]
    [InlineData("watched", 2)]
    [InlineData("closed", 1)]
    [InlineData("failed", 1)]
    public void Only_an_advert_that_is_watched_to_its_end_doubles_the_bonus(string advert, int times)
    {
        guest.SignIn();
        UntilButtons();
        // The expected sum is read before the advert starts, while the bonus is still on show:
        // twice the total if watched, once if closed or failed.
        AssertPays(
            Counted[^1] * times,
            () =>
            {
                if (advert == "failed")
                    StandIns.Failures["advert"]();
                guest.Press("看影片領雙倍");
                // Both buttons must be off as soon as the advert is asked for, or a click during
                // it could collect the bonus a second time.
                Assert.False(
                    Daily.m_BonusBar.m_btnCollect.Interactable || Daily.m_BonusBar.m_btnCollectWithAD.Interactable
                );
                guest.Seconds(2);
                if (advert == "closed")
                    StandInSheet.Current!.Back();
                if (advert == "failed")
                    guest.Confirm("無法連線");
            }
        );
    }

    [Fact]
    public void A_question_without_an_answer_holds_the_greetings_up_for_seconds_only()
    {
        guest.MeetsOffers = false;
        guest.SignInToBuy();
        guest.Seconds(1);
        guest.SilenceLine();
        // Asked for after the line has gone silent, so no answer can come. The message must appear
        // and the waiting state must end with it, else the client would stay blocked.
        Guest.LobbyObject.Feature<DailyFeature>().Parser.requestDailyBonusPacket();
        guest.Until(() => Box != "", "the time-out");
        Assert.False(XMain.instance!.loadingMgr.CheckHaveKey(Public.LoadingMgr.ELoadingType.WAIT_FOR_SERVER));
    }

    [Fact]
    public void The_paid_wheel_stops_on_its_prize_which_waits_until_it_is_collected()
    {
        guest.SignInToBuy();
        UntilButtons();
        AssertPays(Counted[^1], () => Daily.m_BonusBar.m_btnCollect.Click.Call());
        Guest.LobbyObject.requestPurchase(PayRouletteMgr.PRODUCT_ID);
        guest.Press("付款");
        guest.Until(() => View is { m_PayRouletteMgr.m_ResultPage.Node.Active: true }, "the result");
        // Read from the wheel before the restart and compared with the payment after it, so the
        // prize must be settled when the wheel stops and not drawn anew.
        var prize = UnderPointer(View!.m_PayRouletteMgr.m_RoulettePage.m_RouletteAni.m_tfTable);
        Assert.True(IsFree);

        guest.Restart();
        guest.Until(() => View != null, "the prize that waits");
        // who has paid is left in peace for the day
        AssertPays(prize, () => View!.m_PayRouletteMgr.m_ResultPage.m_btnGet.Click.Call(), isOffered: false);
        guest.Restart();
        guest.Seconds(3);
        Assert.Null(View);
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void A_wheel_that_is_bought_in_a_game_is_paid_there_and_the_game_goes_on()
    {
        guest.MeetsOffers = false;
        guest.SignInToBuy();
        guest.Enter();
        Guest.LobbyObject.requestPurchase(PayRouletteMgr.PRODUCT_ID);
        guest.Press("付款");
        guest.Until(() => View is { m_PayRouletteMgr.m_ResultPage.Node.Active: true }, "the result");
        // Leaving the screen while the result is open must not take the player out of the game.
        ScreenMgr.DoScreenEvent();
        guest.Seconds(1);
        Assert.True(XMain.instance!.IsInGame);
        View!.m_PayRouletteMgr.m_ResultPage.m_btnGet.Click.Call();
        guest.Until(() => View == null, "the end of the view");
        guest.AssertBarShowsBalance();
        guest.Spin("plain");
        guest.UntilRoundEnds();
        guest.AssertBarShowsBalance();
    }

    /// <summary>
    /// Takes off the thousands separators, so "12,000" gives 12000; a label with other text makes
    /// the parse throw and the test fail.
    /// </summary>
    private static long Number(Label label) => long.Parse(label.Text.Replace(",", ""));

    /// <summary>
    /// The pointer stands at the top, so the label that lies highest after the turn is the prize.
    /// </summary>
    private static long UnderPointer(Node table) =>
        Number(table.GetBelow<Label>().MaxBy(label => label.Node.Position.Y)!);

    /// <summary>
    /// Without skip the wheel is left to run to its end, as on the first day of the ladder;
    /// otherwise the show is cut short by the button.
    /// </summary>
    private void UntilButtons(bool skip = true)
    {
        guest.Until(() => View != null, "the wheel");
        if (skip)
            guest.Press("略過");
        guest.Until(() => Daily.m_BonusBar.m_btnCollect.Node.ActiveInTree, "the buttons");
    }

    /// <summary>
    /// Coins is evaluated by the caller before collect runs, as the amounts vanish with the view.
    /// The balance is read only after the view has closed, so a second payment made meanwhile would
    /// be noticed. With isOffered false the wait asks that no banner is up.
    /// </summary>
    private void AssertPays(long coins, Action collect, bool isOffered = true)
    {
        var before = guest.Account.Coins.Balance;
        collect();
        guest.Until(() => View == null && ShowsBanner == isOffered && IsFree, "the next greeting");
        Assert.Equal(before + coins, guest.Account.Coins.Balance);
        guest.AssertBarShowsBalance();
    }
}
