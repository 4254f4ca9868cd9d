/*
 * Plays the game of two sides, Dark and Light, through the real client and its betting buttons.
 * Press touches a side's button as a finger would, and the tests then read Control.Bets. Where a
 * round is spun, the client's money is compared with the house's account.
 */
using Engine;
using Game29;
using Games.Kit;
using Lobby;
using Public;

namespace Tests.Games;

public sealed class Game29BetTests : IDisposable
{
    private const int Unit = 1000;

    private readonly Guest guest = new(GameBook.Find(29)!);

    public Game29BetTests()
    {
        guest.Enter();
        guest.Frames(30);
    }

    private static CBtnBetControl Control => Scenes.Current.GetBelow<CBtnBetControl>().Single();

    public void Dispose() => guest.Dispose();

    [Fact]
    public void At_the_limit_a_side_takes_from_the_other()
    {
        var most = Control.GameControlMgr.m_BetAdjustment!.GetMaxBetValueByLevel;
        Assert.Equal(Control.Bets.Dark, Control.Bets.Light);
        while (Control.Bets.Dark > 0)
        {
            var before = Control.Bets;
            Press(Side.Light);
            Assert.Equal(before.Light + Unit, Control.Bets.Light);
            // Below the limit the total grows by a unit; at the limit it stands still, and the
            // unit comes from Dark.
            Assert.Equal(Math.Min(before.Total + Unit, most), Control.Bets.Total);
        }
        Assert.False(UIMsgBox.IsShow);
        // Dark has nothing left to give, so only now is the press refused with a box.
        Press(Side.Light);
        Assert.True(UIMsgBox.IsShow);
        Guest.PressOk();

        Control.m_Clearbtn.Click.Call();
        // Clear goes down to one unit on the side that has a bet, not to nothing.
        Assert.Equal(new(0, Unit), Control.Bets);
        Control.m_Maxbtn.Click.Call();
        Assert.Equal(new(0, most), Control.Bets);
        Assert.Equal(most, guest.Panel.TotalBetValue);
    }

    [Theory]
    [InlineData(Side.Dark, "angel wins")]
    [InlineData(Side.Light, "demon wins")]
    [InlineData(Side.Dark, "demon wins")]
    public void The_house_and_the_player_count_a_bet_on_one_side_alike(Side side, string deal)
    {
        Press(side);
        Control.m_Maxbtn.Click.Call();
        Assert.False(Control.Bets.IsBet(side.Enemy()));
        var played = new List<string>();
        var winner = deal.Split(' ')[0];
        // Must listen before the spin, or the winner's animation would be missed.
        Scenes.Current.GetBelow<Character>().Single(one => one.Node.Name == winner).Started.Add(played.Add);
        guest.Spin(deal);
        guest.UntilRoundEnds();
        // The demon fights for Dark and the angel for Light. The comparison is true when the bet
        // is on the winner's side: Light with a winning demon gives false, so WinNoBet is
        // expected.
        Assert.Contains(side == Side.Dark == (winner == "demon") ? Fighter.Win : Fighter.WinNoBet, played);
        guest.Frames(10);
        guest.AssertMoney(deal);
        Assert.Empty(guest.Errors);
        Assert.Equal(BasicInfo.Money, guest.Account.Coins.Balance);
    }

    [Fact]
    public void An_extra_spin_has_any_bet_without_a_coin()
    {
        guest.Account.ExtraSpins = 1;
        guest.Until(() => GameControlPanel.HasExtraSpin, "the spin");
        BasicInfo.Money = 0;
        Control.m_Clearbtn.Click.Call();
        Press(Side.Light);
        // Both sides had a bet, so Clear left a unit on each and the press added one to Light.
        Assert.Equal((new(Unit, 2 * Unit), false), (Control.Bets, Guest.LobbyObject.IsShowingBankrupt));
    }

    private void Press(Side side)
    {
        var button = Control.Buttons[side].Node;
        Touch.On(button).Press.Call((button, true));
        Touch.On(button).Press.Call((button, false));
        guest.Frames(2);
    }
}
