/*
 * Empties a guest's purse and checks how the client answers a press that he may not be able to pay
 * for: with a round, the bankruptcy dialog, or the word to lower his bet. A test enters a game,
 * sets money, extra spins or discount, presses, and lets frames pass before it looks, since the
 * answer takes time to show. Money lives in two places: BasicInfo.Money is the client's figure and
 * guest.Account the house's. Several tests set the first alone, so that the two differ on purpose.
 */
using Engine;
using Games.Kit;
using House;
using Lobby;
using Public;

namespace Tests.Games;

public sealed class ShortOfMoneyTests
{
    /// <summary>
    /// A label that keeps the text but is hidden does not count, so this turns false again once the
    /// word has gone.
    /// </summary>
    private static bool IsTold =>
        XMain
            .instance!.lobby!.g_NotifyPanel!.Node.GetBelow<Label>()
            .Any(label => label.IsVisible && label.Text == "金幣不足，請調整押注。");

    [Fact]
    public void Who_turns_the_offer_down_or_presses_the_grey_button_is_told_to_lower_his_bet()
    {
        using var guest = new Guest(GameBook.Find(240)!);
        guest.Enter();
        // Enough for one spin but not for two: with a bet of 1,000 he has 1,500, and 500 after a
        // spin that wins nothing.
        guest.LoseAllBut(guest.Panel.TotalBetValue * 3 / 2);
        guest.Spin("plain");
        var offer = guest.MeetRelief();
        guest.Frames(20 * Time.Rate);
        // While the offer is open and unanswered, the word is held back.
        Assert.False(IsTold);

        offer.Close();
        guest.Frames(30);
        Assert.True(IsTold);
        guest.Frames(10 * Time.Rate);
        Assert.False(IsTold);

        // the offer ends, and nobody asks for another until he presses the button
        guest.Frames(200 * Time.Rate);
        Assert.False(offer.icon.Active);
        ((GameControlPanelWidget)guest.Panel).TestClickPlayOrStopButton();
        guest.Frames(30);
        // One press brings back both the word and the offer, and no round starts.
        Assert.Equal((true, true, false), (IsTold, offer.icon.Active, guest.IsPlaying));
    }

    /// <summary>The lowest bet is 1,000, the highest 100,000.</summary>
    [Theory]
    [InlineData("spin", 0, 0, 100, 1000, 1000, "the dialog")]
    [InlineData("spin", 0, 0, 100, 100_000, 100_000, "the dialog")]
    [InlineData("spin", 60_000, 0, 100, 100_000, 100_000, "lower your bet")]
    [InlineData("spin", 60_000, 0, 50, 100_000, 100_000, "a round")]
    [InlineData("spin", 0, 5, 100, 100_000, 100_000, "a round")]
    [InlineData("spin", 0, 5, 50, 1000, 1000, "the dialog")] // a discount keeps extra spins, and takes coins
    [InlineData("spin", 60_000, 0, 100, 100_000, 100_000, "the dialog", true)]
    [InlineData("-", 60_000, 0, 100, 1000, 1000, "")]
    [InlineData("-", 0, 0, 100, 1000, 1000, "the dialog")]
    [InlineData("max", 0, 5, 100, 20_000, 100_000, "")]
    [InlineData("max", 60_000, 5, 50, 20_000, 100_000, "")]
    public void Each_press_is_answered_by_what_the_player_can_pay(
        string press,
        long coins,
        int extraSpins,
        byte price,
        int bet,
        int then,
        string answer,
        bool isBetHeld = false
    )
    {
        using var guest = new Guest(GameBook.Find(240)!)
        {
            Furnish = house => house.Accounts.Prepare = account => account.Level = 45,
        };
        guest.Enter();
        var panel = (GameControlPanelWidget)guest.Panel;
        (panel.TotalBetValue, guest.Account.ExtraSpins) = (bet, extraSpins);
        guest.LoseAllBut(coins);
        // The price is a percentage, and 100 needs no discount. At 50 a bet of 100,000 costs
        // 50,000, which 60,000 coins can pay; at 100 they cannot.
        if (price < 100)
            guest.Account.GrantDiscount(price, 600, guest.Now);
        // The press must wait until coins, cost and extra spins have all reached the client, or it
        // would be judged by the old figures.
        guest.Until(
            () =>
                (BasicInfo.Money, panel.BetCostValue, Guest.LobbyObject.g_ExtraSpinPacketParse.ExtraSpinCount)
                == (coins, bet * price / 100, extraSpins),
            "the purse",
            () => XMain.instance!.CheckEventStatus4MissionAchieve()
        );
        // A held bet cannot be lowered, so the dialog comes even with 60,000 coins, which would
        // pay for a smaller one.
        panel.BetLock = isBetHeld ? "held" : null;

        // The bet buttons need a press and then a release, hence two calls for them and one for
        // the spin.
        if (press == "spin")
            panel.TestClickPlayOrStopButton();
        else
            foreach (var down in (bool[])[true, false])
                panel.OnBtnBetPress(press == "-" ? CBasicBet.EButton.Minus : CBasicBet.EButton.MaxBet, down);
        guest.Frames(30);
        // A running round outranks the other signs, and an empty answer means that nothing was
        // said.
        var heard =
            guest.IsPlaying ? "a round"
            : Guest.LobbyObject.IsShowingBankrupt ? "the dialog"
            : IsTold ? "lower your bet"
            : "";
        // The bet is compared too: the highest-bet button raises 20,000 to 100,000, while the
        // other presses leave it as it was.
        Assert.Equal((then, answer), (panel.TotalBetValue, heard));
    }

    [Theory]
    [InlineData(67, "Lever")]
    [InlineData(79, "Buy")]
    [InlineData(82, "Lever")]
    public void Whatever_else_begins_a_round_explains_itself_like_the_grey_button(int game, string button)
    {
        using var guest = new Guest(GameBook.Find(game)!);
        guest.Enter();
        BasicInfo.Money = 0;
        var node = Scenes.Current.GetBelow<HitArea>().First(area => area.Node.Name == button).Node;
        Touch.On(node).Click.Call(node);
        guest.Until(() => Guest.LobbyObject.IsShowingBankrupt, "the dialog");
        // there is no lower bet
        Guest.LobbyObject.m_goPanelBankrupt!.Need<Bankrupt>().Decline();
        guest.Frames(30);
        Assert.False(IsTold || Guest.LobbyObject.IsShowingBankrupt);
    }

    [Fact]
    public void Extra_spins_that_arrive_light_the_grey_button()
    {
        using var guest = new Guest(GameBook.Find(240)!);
        guest.Enter();
        // The client's money stays at 0 from here on, so it must be the extra spins that light the
        // button.
        BasicInfo.Money = 0;
        var button = Scenes.Current.GetBelow<PlayController>().Single();
        Assert.Equal(PlayController.EState.CanNotPlay, button.State);
        guest.Account.ExtraSpins = 2;
        guest.Until(() => button.State == PlayController.EState.CanPlay, "the light");
    }

    /// <summary>They still fly, or the house has told them since the last round.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Coins_that_the_bar_does_not_show_yet_arrive_when_the_grey_button_is_pressed(bool fly)
    {
        using var guest = new Guest(GameBook.Find(240)!);
        guest.Enter();
        BasicInfo.Money = 0;
        var button = Scenes.Current.GetBelow<PlayController>().Single();
        // The promise covers one whole bet. In the other case a single coin will do, since the
        // account still holds its balance and just the client's figure was emptied.
        if (fly)
            BasicInfo.Promise(guest.Panel.TotalBetValue);
        else
            guest.Account.Coins.Pay(1);
        guest.Frames(30);
        // Waiting alone does not light the button; it takes the press to bring the coins in.
        Assert.Equal(PlayController.EState.CanNotPlay, button.State);
        ((GameControlPanelWidget)guest.Panel).TestClickPlayOrStopButton();
        guest.Frames(30);
        Assert.Equal((PlayController.EState.CanPlay, false), (button.State, Guest.LobbyObject.IsShowingBankrupt));
    }

    /// <summary>A friend may answer late or give little, and the shop can be left without a purchase.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    public void Who_looks_for_coins_and_comes_back_without_enough_is_told_too(int friends)
    {
        using var guest = new Guest(GameBook.Find(240)!)
        {
            Furnish = house =>
                house.Accounts.Prepare = account =>
                {
                    account.Friends.AddRange(People.All.Take(friends).Select(person => person.UserId));
                    account.Ties.KnowsTheWindow = true;
                },
        };
        guest.Enter();
        guest.LoseAllBut(guest.Panel.TotalBetValue * 3 / 2);
        guest.Spin("plain");
        guest.Until(() => Guest.LobbyObject.IsShowingBankrupt, "the dialog");
        guest.Press("好的");
        guest.Until(() => Window() != null, "the window");
        guest.Seconds(5);
        // As long as the window is open he may still find coins, so nothing is said yet.
        Assert.False(IsTold);
        // Whatever popup is open gets closed during the wait, and the null check covers the time
        // when there is none.
        guest.Until(() => IsTold, "the word", () => Window()?.CloseButton.Click.Call());

        static Popup? Window() => Stage.Persistent.GetBelow<Popup>().FirstOrDefault();
    }
}
