using Engine;
using Games.Kit;
using House;
using Public;

namespace Tests.Games;

public sealed class ShortOfMoneyTests
{
    private static bool IsTold =>
        XMain
            .instance!.lobby!.g_NotifyPanel!.Node.GetBelow<Label>()
            .Any(label => label.IsVisible && label.Text == "金幣不足，請調整押注。");

    [Fact]
    public void Who_turns_the_offer_down_or_presses_the_grey_button_is_told_to_lower_his_bet()
    {
        using var guest = new Guest(GameBook.Find(240)!);
        guest.Enter();
        Assert.True(guest.Account.Coins.TryCharge(guest.Account.Coins.Balance - guest.Panel.TotalBetValue * 3 / 2));
        guest.Spin("plain");
        var offer = guest.MeetRelief();
        guest.Frames(20 * Time.Rate);
        Assert.False(IsTold);

        offer.Close();
        guest.Frames(30);
        Assert.True(IsTold);
        guest.Frames(10 * Time.Rate);
        Assert.False(IsTold);

        ((GameControlPanelWidget)guest.Panel).TestClickPlayOrStopButton();
        guest.Frames(30);
        Assert.True(IsTold);
        Assert.False(guest.IsPlaying);
    }

    [Fact]
    public void Extra_spins_pay_for_who_has_no_coins_and_wait_while_a_discount_runs()
    {
        using var guest = new Guest(GameBook.Find(240)!);
        guest.Enter();
        guest.Account.Coins.TryCharge(guest.Account.Coins.Balance);
        guest.Until(
            () => !guest.Panel.IsCurrentBetValueAvailable,
            "an empty purse",
            () => XMain.instance!.CheckEventStatus4MissionAchieve()
        );
        var button = Scenes.Current.GetBelow<PlayController>().Single();
        Assert.Equal(PlayController.EState.CanNotPlay, button.State);
        guest.Account.ExtraSpins = 2;
        guest.Frames(60);
        Assert.Equal(PlayController.EState.CanPlay, button.State);
        guest.Account.GrantDiscount(50, 600, guest.Now);
        guest.Frames(60);
        Assert.Equal(PlayController.EState.CanNotPlay, button.State);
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
        Assert.True(guest.Account.Coins.TryCharge(guest.Account.Coins.Balance - guest.Panel.TotalBetValue * 3 / 2));
        guest.Spin("plain");
        guest.Until(() => Guest.LobbyObject.IsShowingBankrupt, "the dialog");
        guest.Press("好的");
        guest.Until(() => Window() != null, "the window");
        guest.Seconds(5);
        Assert.False(IsTold);
        guest.Until(() => IsTold, "the word", () => Window()?.CloseButton.Click.Call());

        static Popup? Window() => Stage.Persistent.GetBelow<Popup>().FirstOrDefault();
    }
}
