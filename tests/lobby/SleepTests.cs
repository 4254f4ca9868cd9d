/*
 * Puts a guest to sleep at different points of play and checks that times, prices and bets are
 * right when he wakes. Each test brings about a state, calls Sleep with a span chosen against a
 * running deadline or round, and compares what the client shows with the account that the house
 * keeps.
 */
using Engine;
using Games.Kit;
using Lobby;

namespace Tests.Features;

/// <summary>The player closes his laptop, and opens it again when time has gone on.</summary>
public sealed class SleepTests
{
    [Fact]
    public void A_bet_after_a_discounts_end_costs_the_whole_from_the_start()
    {
        using var guest = new Guest();
        guest.Enter();
        guest.Account.GrantDiscount(50, minutes: 30, guest.Now);
        // At 50 percent a total bet of 1,000 costs 500, so twice the cost equals the total.
        guest.Until(() => guest.Panel.BetCostValue * 2 == guest.Panel.TotalBetValue, "the discount");
        // Ten minutes longer than the discount lasts, so it runs out during the sleep.
        guest.Sleep(TimeSpan.FromMinutes(40));
        guest.Frames(2);
        Assert.Equal(guest.Panel.TotalBetValue, guest.Panel.BetCostValue);

        var before = BasicInfo.Money;
        guest.Spin();
        // Read straight after the spin, before a win can hide what the bet cost.
        Assert.Equal(before - guest.Panel.TotalBetValue, BasicInfo.Money);
        guest.UntilRoundEnds();
        guest.AssertMoney("the round");
        Assert.Empty(guest.Errors);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_time_of_double_experience_is_right_also_after_the_round_that_it_began_in(bool beginsInRound)
    {
        using var guest = new Guest();
        guest.Enter();
        // Either the bonus begins and the sleep falls within a round, or the round starts only
        // after waking and another minute.
        if (beginsInRound)
            guest.Spin();
        guest.Account.DoubleExperience(TimeSpan.FromHours(1), guest.Now);
        guest.Sleep(TimeSpan.FromMinutes(30));
        if (!beginsInRound)
        {
            guest.Seconds(60);
            guest.Spin();
        }
        guest.UntilRoundEnds();
        guest.Frames(10);
        var shown = TimeSpan.Parse(Stage.Persistent.GetBelow<ExpMgr>().Single().m_lbTime.Text);
        // The label is compared with the house's own deadline; two seconds allow for its rounding
        // and the frames in between.
        Assert.Equal((guest.Account.DoubleExperienceUntil - guest.Now).TotalSeconds, shown.TotalSeconds, tolerance: 2);
    }

    [Theory]
    [InlineData(27, "win")]
    [InlineData(43, "pairs")]
    public void His_round_at_a_table_goes_on_where_it_stood_and_he_bets_in_the_next(int game, string deal)
    {
        using var guest = new Guest(GameBook.Find(game)!);
        guest.Enter();
        guest.Spin(deal);
        // Waits until the house holds the stake; sleeping earlier could test a bet that was never
        // placed.
        guest.Until(() => guest.Account.TableStakes.Count > 0, "the bet");
        guest.Seconds(1);
        var charged = BasicInfo.Money;
        guest.Sleep(TimeSpan.FromMinutes(30));
        guest.Seconds(1);
        // Waking must neither charge the bet again nor lose it.
        Assert.Equal((charged, 1), (BasicInfo.Money, guest.Account.TableStakes.Count));

        guest.Until(() => guest.Account.TableStakes.Count == 0, "the result");
        guest.Seconds(1);
        // A second sleep, now between the house's result and the end of the round on screen.
        guest.Sleep(TimeSpan.FromMinutes(30));
        guest.UntilRoundEnds();
        Assert.True(BasicInfo.Money > charged);
        guest.AssertMoney("the round");
        guest.Spin();
        guest.UntilRoundEnds();
        guest.AssertMoney("the next");
        Assert.True(GameBook.Find(game)!.Traits.Bot.IsSeated && !UIMsgBox.IsShow);
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void The_event_is_in_the_hall_again()
    {
        using var guest = Celebrating.During(EActivity.Bingo);
        // Found before the sleep and used again after it, so this same button has to recover its
        // time and picture.
        var button = Stage.Persistent.GetBelow<ActivityMgr>().Single();
        guest.Sleep(TimeSpan.FromMinutes(10));
        guest.Until(() => button.m_goTimeBoard.Active, "the event's time");
        guest.Seconds(3);
        Assert.Equal("btn_bingo", button.button.SpriteName);
        Assert.Empty(guest.Errors);
    }
}
