/*
 * Checks the player's bar: the name used in requests, the two accounts, the running-up of coins
 * and the way back to the lobby. The account that BasicInfo.Money reads and writes depends on the
 * static XMain.coinType, so a test sets that before it touches the money.
 */
using Engine;
using Lobby;

namespace Tests.Client;

public class PlayerBarTests : GameRoomStage
{
    /// <summary>
    /// A robot keeps its X@ name even with a social ID; other players go by that ID, or by their
    /// bare name if it is empty.
    /// </summary>
    [Theory]
    [InlineData("robot", "123", true, "X@robot")]
    [InlineData("guest", "123", false, "F@123")]
    [InlineData("guest", "", false, "guest")]
    public void Requests_know_players_by_where_they_come_from(string name, string social, bool isRobot, string known) =>
        Assert.Equal(known, BasicInfo.ConvertToSSName(name, social, isRobot));

    [Fact]
    public void Money_is_of_the_table_and_outlives_a_missing_lobby()
    {
        StartShell();
        XMain.coinType = XMain.Bills;
        BasicInfo.Money = 7;
        XMain.coinType = XMain.Coins;
        Assert.Equal((7, 1_000_000), (Bar.getBills(), BasicInfo.Money));
    }

    [Fact]
    public void Coins_run_up_in_front_of_the_bar_and_a_bet_shows_at_once()
    {
        StartShell();
        var bar = Bar;
        var shown = new Node("Run", Root).Add<Label>();
        bar.m_lblPlayerCoins = new Node("Coins", Root).Add<Label>();
        var ani = new Node("Ani", Root).Add<BasicInfoMoneyAni>(a => (a.m_goSelf, a.m_lbMoney) = (shown.Node, shown));
        bar.m_aniCoin = ani;
        // The bar's own label is hidden during the run, and this callback brings it back at the
        // end.
        ani.setCallBack(() => bar.m_lblPlayerCoins.Node.Active = true);
        bar.PlayAddCoinAnimation(2_000_000, playSound: false);
        Assert.Equal("1,000,000", shown.Text);
        Steps(60);
        // The run takes 120 steps, and the first adds nothing: 59/120 of the added million is
        // 491,666. The account itself holds the full amount from the start.
        Assert.Equal("1,491,666", shown.Text);
        Assert.Equal((2_000_000, false), (bar.getCoins(), bar.m_lblPlayerCoins.Node.Active));
        bar.PlayAddCoinAnimation(4_000_000, playSound: false);
        Steps(109);
        var before = long.Parse(shown.Text.Replace(",", ""));
        BasicInfo.Money -= 900_000;
        Steps(1);
        Assert.True(shown.Node.Active);
        // The bet is taken off the running number in one step, while the same step still counts up
        // a little; hence a range.
        Assert.InRange(long.Parse(shown.Text.Replace(",", "")), before - 900_000, before - 800_000);
        Steps(15);
        Assert.Equal(
            (false, true, "3,100,000"),
            (shown.Node.Active, bar.m_lblPlayerCoins.Node.Active, bar.m_lblPlayerCoins.Text)
        );
    }

    [Fact]
    public void The_way_back_to_the_lobby_closes_one_screen_after_the_other()
    {
        StartShell();
        var closed = 0;
        Bar.addGameBackEvent(null, () => closed++);
        Bar.addGameBackEvent(null, () => closed++);
        Assert.True(BasicInfo.BackEnabled);
        Bar.DoBackToLobby();
        Assert.Equal(1, closed);
        // The first screen closes within the call, the second in the following half second, and
        // then none is left.
        Steps(31);
        Assert.Equal((2, false), (closed, ScreenMgr.HasScreenEvent));
    }
}
