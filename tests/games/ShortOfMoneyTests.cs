using Engine;
using Games.Kit;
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
}
