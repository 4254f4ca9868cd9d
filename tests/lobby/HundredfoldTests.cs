/*
 * Plays the event of seven red envelopes, from the panel that greets the player to the coins in
 * the bar. Tests switch MeetsReminders on, sign in and take an envelope, then compare the house's
 * balance and the text on screen with what is due. Days pass through PassMidnight or Restart, and
 * a silent or cut line shows what becomes of a reward whose answer is lost.
 */
using Engine;
using HundredfoldActivity;

namespace Tests.Features;

public sealed class HundredfoldTests
{
    private static HundredfoldActivityLobbyBtn Button => Guest.LobbyObject.g_TopBar!.m_hundredfoldActivityLobbyBtn;

    [Fact]
    public void Seven_days_bring_seven_rewards_once_each_and_the_next_round_comes_after_four_weeks()
    {
        using var guest = new Guest { MeetsReminders = true };
        guest.SignIn();
        var before = guest.Account.Coins.Balance;
        for (var day = 1; day <= 7; day++)
        {
            // The double click and the packet sent by hand afterwards both repeat the claim; the
            // total after the loop shows that neither pays again.
            guest.DoubleClick("領紅包");
            guest.Until(() => !Seen.Text("領紅包"), "the taken envelope");
            XMain.instance!.send([0, 20, 2]);
            guest.Seconds(0.5);
            // Two days away skip a day, yet four rewards must still follow: a missed day delays
            // the round and loses nothing.
            if (day == 3)
                guest.Restart(away: TimeSpan.FromDays(2));
            else if (day < 7)
                guest.PassMidnight();
        }
        guest.Confirm("已經結束");
        guest.AssertBarShowsBalance();
        // The first envelope holds 5,000 and the last a hundred times that, which leaves 385,000
        // for the five between.
        Assert.Equal(before + 890_000, guest.Account.Coins.Balance);
        Assert.False(Button.Node.Active);

        // far into what would be the round after the next, had it not waited for him
        guest.Restart(away: TimeSpan.FromDays(60));
        guest.Until(() => Seen.Text("領紅包") && Seen.Text("$5,000") && Seen.Text("13 d"), "the next round");
        guest.Restart(away: TimeSpan.FromDays(-400)); // the clock was wrong
        guest.Until(() => Seen.Text("13 d"), "the same round after the clock was set back");
        Assert.Empty(guest.Errors);
    }

    [Theory]
    [InlineData(5, "$6,200", "$620,000")]
    [InlineData(30, "$10,000", "$1M")]
    public void The_seventh_envelope_holds_a_hundred_times_the_first(int level, string first, string last)
    {
        using var guest = new Guest
        {
            MeetsReminders = true,
            Furnish = house => house.Accounts.Prepare = account => account.Level = level,
        };
        guest.SignIn();
        guest.Until(() => Seen.Text("領紅包"), "the panel");
        // Compares the whole list, so each of the two amounts must appear exactly once, the first
        // before the last.
        Assert.Equal(
            [first, last],
            Stage.Persistent.GetBelow<Label>().Select(label => label.Text).Where(text => text == first || text == last)
        );
    }

    [Fact]
    public void The_envelopes_grow_with_the_players_level()
    {
        using var guest = new Guest { MeetsReminders = true };
        guest.SignIn();
        guest.Press("領紅包");
        guest.Until(() => !Seen.Text("百倍紅包"), "the hall", ScreenMgr.DoScreenEvent);
        // The level rises after the panel was first shown, so opening it again must fetch new
        // amounts instead of repeating the old ones.
        guest.Account.Level = 30;
        Button.OnClickBtn();
        guest.Until(() => Seen.Text("$1M"), "today's amounts");
    }

    [Fact]
    public void A_reward_that_is_not_answered_lets_the_player_leave_and_is_paid_once_when_the_line_is_back()
    {
        using var guest = new Guest { MeetsReminders = true };
        guest.SignIn();
        var before = guest.Account.Coins.Balance;
        guest.Until(() => Seen.Text("領紅包"), "the panel");
        // Silenced before the claim, so the answer is lost. The player must be able to close the
        // panel, and once the cut has forced a new connection the reward must arrive as a single
        // 5,000.
        guest.SilenceLine();
        guest.DoubleClick("領紅包");
        guest.Confirm("伺服器沒有回應");
        guest.Frames(2);
        ScreenMgr.DoScreenEvent();
        Assert.False(Seen.Text("百倍紅包"));
        guest.CutLine();
        guest.Until(() => guest.Account.Coins.Balance == before + 5000, "the reward");
        guest.AssertBarShowsBalance();
    }

    [Fact]
    public void Coins_are_counted_once_when_other_money_comes_while_they_fly()
    {
        using var guest = new Guest { MeetsReminders = true };
        guest.SignIn();
        var before = guest.Account.Coins.Balance;
        guest.DoubleClick("領紅包");
        guest.Until(() => guest.Account.Coins.Balance > before, "the reward");
        // Paid while the reward's coins are still on their way to the bar. If the bar added the
        // flight to a balance that already held it, it would differ from the house after four
        // seconds.
        guest.Account.Coins.Pay(1_000);
        guest.Seconds(4);
        guest.AssertBarShowsBalance();
    }

    [Fact]
    public void The_first_game_tells_of_the_envelopes_and_no_later_one()
    {
        using var guest = new Guest { MeetsReminders = true };
        guest.SignIn();
        // Takes the envelope and closes the panel first, so that the text sought in the game can
        // come from the tip alone.
        guest.Press("領紅包");
        guest.Until(() => !Seen.Text("百倍紅包"), "the hall", ScreenMgr.DoScreenEvent);
        guest.Enter();
        guest.Until(() => Seen.Text("百倍紅包活動中"), "the tip");
        guest.Until(() => !Seen.Text("百倍紅包活動中"), "its end");
        guest.Leave();
        guest.Enter();
        guest.Seconds(1);
        Assert.False(Seen.Text("百倍紅包活動中"));
        Assert.Empty(guest.Errors);
    }

    /// <summary>
    /// Cut, not rounded: 2,500,000 gives 2M and 1,500,000,000 gives 1B, while 999,999 is still
    /// written in full.
    /// </summary>
    [Theory]
    [InlineData(999_999, "999,999")]
    [InlineData(2_500_000, "2M")]
    [InlineData(1_500_000_000, "1B")]
    public void Large_amounts_are_cut(long coins, string text) =>
        Assert.Equal(text, RewardItem.RewardParseString(coins));
}
