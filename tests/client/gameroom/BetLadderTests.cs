/*
 * Checks how BetAdjustment walks the steps of a bet ladder, what a discounted bet costs, which bet
 * is remembered for a player, and how the panel's buttons step. Ladder gives 100 and 500, from
 * level 10 also 1000, and from level 20 also 5000. SaveBetRatio stores a bet under the user's ID,
 * and GetCurrentFitBetValue reads it back, even from another BetAdjustment; so UserID is set
 * before a bet is saved.
 */
using Engine;
using Lobby;
using Public;
using Utility;

namespace Tests.Client;

public class BetLadderTests : GameRoomStage
{
    /// <summary>
    /// Adding at the top that the level allows wraps to 100. Where money sets the top, the bet
    /// stays: with 2000 coins, 1000 remains 1000. At half price 2500 coins suffice for 5000, and
    /// with 50 coins the lowest bet remains although it can't be paid.
    /// </summary>
    [Theory]
    // level, money, discount, bet -> more, less, highest
    [InlineData(12, 1_000_000, 1, 100, 500, 1000, 1000)]
    [InlineData(12, 1_000_000, 1, 500, 1000, 100, 1000)]
    [InlineData(12, 1_000_000, 1, 1000, 100, 500, 1000)]
    [InlineData(25, 1_000_000, 1, 1000, 5000, 500, 5000)]
    [InlineData(25, 1_000_000, 1, 5000, 100, 1000, 5000)]
    [InlineData(25, 2000, 1, 1000, 1000, 500, 1000)]
    [InlineData(25, 2500, 0.5f, 1000, 5000, 500, 5000)]
    [InlineData(25, 50, 1, 100, 100, 100, 100)]
    public void Buttons_walk_the_steps_that_level_and_money_allow(
        int level,
        long money,
        float cost,
        int bet,
        int more,
        int less,
        int highest
    )
    {
        (BasicInfo.Level, BasicInfo.Money) = (level, money);
        var ladder = new BetAdjustment(Ladder) { BetCostRatio = cost };
        Assert.Equal(more, ladder.GetNextFitBetValue(bet, true, out var atLimit, false));
        Assert.Equal(less, ladder.GetLastFitBetValue(bet, true, out _, false));
        Assert.Equal(highest, ladder.GetMaxFitBetValue(bet, true, false));
        // The flag tells that money, not level, stops the next step: true for 2000 and 50 coins,
        // false for 2500 at half price, where 5000 costs exactly 2500.
        Assert.Equal(money < 5000 * cost && level == 25, atLimit);
    }

    /// <summary>
    /// A float can't hold 1,000,000,100 exactly. 0.7f lies just below 0.7, so cutting off 1000
    /// times it could give 699; 0.333f lies just above, where rounding up would give 334.
    /// </summary>
    [Theory]
    [InlineData(1, 1_000_000_100, 1_000_000_100)]
    [InlineData(0.7f, 333, 233)]
    [InlineData(0.7f, 1000, 700)]
    [InlineData(0.333f, 1000, 333)]
    public void A_discount_never_costs_a_coin_too_many(float ratio, int bet, int cost) =>
        Assert.Equal(cost, BetAdjustmentSetting.Cost(ratio, bet));

    [Fact]
    public void The_last_bet_comes_back_as_far_as_the_level_allows()
    {
        StartShell();
        BasicInfo.UserID = "somebody";
        BasicInfo.Level = 25;
        new BetAdjustment(Ladder).SaveBetRatio(5000);
        Assert.Equal(5000, new BetAdjustment(Ladder).GetCurrentFitBetValue());
        BasicInfo.Level = 12;
        Assert.Equal(1000, new BetAdjustment(Ladder).GetCurrentFitBetValue());
    }

    /// <summary>
    /// A bet from elsewhere becomes the highest own step not above it: unit 120 has 120, 600, 1200
    /// and 6000, so 1000 becomes 600. If even the lowest step is above it, as 1000 is above 500,
    /// the lowest is taken.
    /// </summary>
    [Theory]
    // the game, its unit, what has been bet elsewhere -> what it begins with
    [InlineData(69, 100, 500, 500)] // gathered things are worth the bet: it is remembered there
    [InlineData(7, 120, 1000, 600)]
    [InlineData(24, 1000, 5000, 5000)]
    [InlineData(24, 1000, 500, 1000)]
    [InlineData(3, 80, null, 4000)] // nobody but a new player begins with the highest
    public void A_game_with_a_bet_of_its_own_begins_with_what_the_player_bets_elsewhere(
        int game,
        int unit,
        int? elsewhere,
        int first
    )
    {
        var own = Ladder with { 單注金額 = unit };
        StartShell();
        ZibUtility.GameStreet = new() { defaultBetSetting = Ladder };
        // Stored bets are keyed by user, so each row needs a player of its own; game 24 occurs
        // twice, hence the second part.
        BasicInfo.UserID = $"player of {game} and {elsewhere}";
        if (elsewhere is { } bet)
            new BetAdjustment(Ladder).SaveBetRatio(bet);
        XMain.instance!.LoadSceneWithLoading($"Game{game:00}");
        Assert.Equal(first, new BetAdjustment(own).GetCurrentFitBetValue());

        new BetAdjustment(own).SaveBetRatio(10 * unit);
        Assert.Equal(10 * unit, new BetAdjustment(own).GetCurrentFitBetValue());
        StartShell();
        // The bet saved in the game leaves the shared one alone; where there was none, 800 at unit
        // 80 comes down to Ladder's 500.
        Assert.Equal(elsewhere ?? 500, new BetAdjustment(Ladder).GetCurrentFitBetValue());
    }

    [Fact]
    public void One_bet_goes_from_game_to_game_and_never_rises_by_itself()
    {
        StartShell();
        ZibUtility.GameStreet = new() { defaultBetSetting = Ladder };
        BasicInfo.UserID = "player of games with other steps";
        var (usual, other) = (new BetAdjustment(Ladder), new BetAdjustment(Ladder with { 單注金額 = 150 }));
        usual.SaveBetRatio(1000);
        AssertBets(1000, 750);
        // The other ladder has 150, 750, 1500 and 7500, so 1000 shows there as 750. Saving that
        // 750 unchanged must not pull the usual bet down to 500.
        other.SaveBetRatio(750); // as he found it
        AssertBets(1000, 750);
        other.SaveBetRatio(1500); // his own choice
        AssertBets(1000, 1500);
        usual.SaveBetRatio(1000);
        AssertBets(1000, 1500);
        other.SaveBetRatio(150);
        AssertBets(100, 150);
        usual.SaveBetRatio(500);
        AssertBets(500, 150);
        // Saved as free, a higher bet is dropped, while the lower one below is kept.
        usual.SaveBetRatio(5000, isFree: true);
        AssertBets(500, 150);
        usual.SaveBetRatio(100, isFree: true);
        AssertBets(100, 150);

        // an older version knows the shared bet by this name alone, and takes it as it stands
        var shared = $"BetRatio_{BasicInfo.UserID}";
        other.SaveBetRatio(1500);
        Assert.Equal("10", Preferences.GetString(shared));
        // Five times the usual unit of 100 is 500, which the other ladder lowers to 150; it is not
        // read as 5 times 150.
        Preferences.SetFloat(shared, 5);
        AssertBets(500, 150);

        void AssertBets(int here, int there) =>
            Assert.Equal((here, there), (usual.GetCurrentFitBetValue(), other.GetCurrentFitBetValue()));
    }

    [Fact]
    public void Who_has_only_bet_in_games_that_remember_their_own_does_not_begin_the_others_with_the_highest()
    {
        StartShell();
        ZibUtility.GameStreet = new()
        {
            defaultBetSetting = Ladder,
            gameLogoDatas = [new() { gameID = 7, betAdjustmentSetting = Ladder with { 單注金額 = 120 } }],
        };
        BasicInfo.UserID = "player of game 7 alone";
        // Five times game 7's unit of 120 is 600, and Ladder's highest step not above that is 500.
        Preferences.SetFloat($"BetRatio_{BasicInfo.UserID}.7", 5);
        Assert.Equal(500, new BetAdjustment(Ladder).GetCurrentFitBetValue());
    }

    [Fact]
    public void The_top_explains_itself()
    {
        StartShell();
        BasicInfo.Level = 12;
        var panel = OpenPanel();
        panel.m_iAddBet = 0;
        panel.OnBtnBetPress(CBasicBet.EButton.Bet, true);
        Assert.True(UIMsgBox.IsShow);
        PressOk();
        Assert.Equal(1000, panel.TotalBetValue);
    }

    [Fact]
    public void A_held_minus_ends_at_the_lowest_bet_and_a_new_press_leads_to_the_highest()
    {
        var panel = OpenPanel();
        panel.TotalBetValue = 5000;
        panel.OnBtnBetPress(CBasicBet.EButton.Minus, true);
        // More than enough to reach the lowest step: a held button stops at 100, and only a new
        // press wraps to 5000.
        Steps(200);
        Assert.Equal(100, panel.TotalBetValue);
        panel.OnBtnBetPress(CBasicBet.EButton.Minus, false);
        panel.OnBtnBetPress(CBasicBet.EButton.Minus, true);
        Assert.Equal(5000, panel.TotalBetValue);
    }

    [Fact]
    public void A_held_button_steps_once_then_quickly_then_quicker()
    {
        var panel = OpenPanel();
        var steps = new List<int>();
        var frame = 0;
        // The handler reads the loop's variable, so each step is noted with the frame it came in;
        // 0 is the press itself.
        panel.onBtnBetEvent.Add(() => steps.Add(frame));
        panel.OnBtnBetPress(CBasicBet.EButton.Add, true);
        for (frame = 1; frame <= 165; frame++)
            Steps(1);
        panel.OnBtnBetPress(CBasicBet.EButton.Add, false);
        Steps(60);
        // After the press comes a wait of 30 frames, then a step every 6 frames up to 144, and
        // from 150 on every 3.
        int[] slow = [0, .. Enumerable.Range(0, 20).Select(i => 30 + i * 6)];
        Assert.Equal(slow, steps[..21]);
        Assert.Equal([150, 153, 156, 159, 162, 165], steps[21..]);
    }
}
