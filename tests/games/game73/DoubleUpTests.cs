/*
 * Plays the double-up of machine 73 through its buttons and checks the money at the end, also when
 * the line is cut, the program restarts or a message is broken. SpinToQuestion wins a first round
 * and notes win and balance, Double stakes that win on the second cell, and AssertEnds compares
 * score and account. Some tests also send requests by hand that the buttons would not offer at
 * that moment.
 */
using Engine;
using Game73;
using Games.Kit;

namespace Tests.Games;

public sealed class Game73DoubleUpTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each case, so each gets its own guest, which enters in the
    /// constructor and is disposed of at the end.
    /// </summary>
    private readonly Guest guest = new(GameBook.Find(73)!);

    public Game73DoubleUpTests() => guest.Enter();

    /// <summary>
    /// Looked up afresh at each use, because StartAgain builds a new scene. The search includes
    /// inactive nodes, as the screen need not be open.
    /// </summary>
    private static DoubleGameEffectMgr Screen =>
        Scenes.Current.GetBelow<DoubleGameEffectMgr>(inactiveToo: true).Single();

    public void Dispose() => guest.Dispose();

    [Fact]
    public void Five_won_rounds_end_it_and_the_house_deals_no_sixth()
    {
        var (win, balance) = SpinToQuestion("double win");
        for (var round = 0; round < 5; round++)
            Double();
        guest.UntilShown(() => Screen.m_RoundNumber.Value == 5);
        // Five won rounds make 2 * 2 * 2 * 2 * 2 = 32 times the win. This sixth pick must change
        // neither score nor balance.
        GameNetworkMgr.Current.send([31, 1]);
        AssertEnds(32 * win, balance);
    }

    [Fact]
    public void A_draw_fills_the_bank_which_outlasts_the_program_and_is_paid_by_a_line()
    {
        var (first, balance) = SpinToQuestion("double draw");
        Double();
        // A draw pays the greater half and banks the other: of 5, 3 are paid and 2 stay in the
        // bank.
        AssertEnds(first - first / 2, balance);

        StartAgain();
        (var second, balance) = SpinToQuestion("double sevens");
        Double();
        Assert.Equal(first / 2, Screen.m_BankTableMgr.m_scoreBKNumber.Value);
        guest.UntilShown(() => !guest.IsPlaying);
        // Cell 0 belongs to the house, so the line is sought in the three cells after it.
        var line = GameData.KindOf(Screen.Reels.Board.AsSpan(1))!.Value;
        // The stake comes back whole, the line adds its ratio times the first win, and the bank
        // from before the restart is paid on top.
        AssertEnds(second + DoubleGameData.m_DGRatioMap[(int)line] * second + first / 2, balance);
        Assert.Equal(0, Screen.m_BankTableMgr.m_scoreBKNumber.Value);
    }

    [Theory]
    [InlineData("double win", 2)]
    [InlineData("double lose", 0)]
    public void Who_quits_while_the_reels_run_gets_what_they_bring(string deal, int times)
    {
        var (win, balance) = SpinToQuestion(deal);
        // there is no such cell
        GameNetworkMgr.Current.send([31, 0]);
        Double();
        // The program is closed after the pick but before the round is over, so the money has to
        // arrive without the screen.
        guest.Frames(80);
        StartAgain();
        guest.Frames(60);
        Assert.Equal(balance + times * win, guest.Account.Coins.Balance);
        guest.AssertMoney("the new start");
    }

    [Theory]
    [InlineData("double win", 2)]
    [InlineData("double lose", 0)]
    public void Where_the_answer_to_a_pick_makes_no_sense_the_end_of_the_round_says_what_is_won(string deal, int times)
    {
        var (win, balance) = SpinToQuestion(deal);
        Double();
        var (root, nonsense) = (Scenes.Current.GetBelow<GameMain>().Single(), new byte[] { 31, 99 });
        // The broken answer is handed in again at each check until the error box shows.
        guest.UntilShown(() =>
        {
            root.NetworkHandle(ref nonsense);
            return UIMsgBox.IsShow;
        });
        Assert.Equal(times * win, Screen.m_CanGetNumber.Value);
        Guest.PressOk();
        guest.UntilShown(() => !guest.IsPlaying);
        Assert.Equal((times * win, balance + times * win), (guest.Panel.ScoreValue, guest.Account.Coins.Balance));
        guest.AssertMoney("the double-up");
        // Exactly one error is expected here, which is why AssertEnds, which allows none, is not
        // used.
        Assert.Contains("The answer to 31", Assert.Single(guest.Errors));
    }

    [Fact]
    public void A_win_that_has_been_taken_can_not_be_doubled()
    {
        var (win, balance) = SpinToQuestion("double win");
        Double();
        Click("AskTake");
        // The payment must have reached the account before the late requests are sent, or they
        // would still meet an open round.
        guest.UntilShown(() => guest.Account.Coins.Balance > balance);
        GameNetworkMgr.Current.send([31, 2]);
        GameNetworkMgr.Current.send([32]);
        AssertEnds(2 * win, balance);
    }

    [Fact]
    public void A_pick_that_is_cut_off_on_its_way_is_played_once()
    {
        var (win, balance) = SpinToQuestion("double win");
        Double();
        // the request leaves when the picked frame has flashed
        guest.SilenceLine();
        guest.Frames(90);
        // The silence swallowed the pick, so it has to be sent again on the new line. Staking it
        // twice would show in the sum below.
        guest.CutLine();
        Click("AskTake");
        AssertEnds(2 * win, balance);
    }

    private static Button? Find(string name) =>
        Scenes.Current.GetBelow<Button>().FirstOrDefault(button => button.Node.Name == name);

    /// <summary>
    /// The balance is read while the question is open and doesn't hold the win yet. AssertEnds
    /// therefore expects balance + win.
    /// </summary>
    private (long Win, long Balance) SpinToQuestion(string deal)
    {
        guest.Spin(deal);
        guest.UntilShown(() => Find("AskDouble") != null);
        return (guest.Panel.ScoreValue, guest.Account.Coins.Balance);
    }

    private void Double()
    {
        Click("AskDouble");
        Click("Pick2");
    }

    /// <summary>
    /// The button is found a second time after the 12 frames, so the click goes to the one that is
    /// there then.
    /// </summary>
    private void Click(string name)
    {
        guest.UntilShown(() => Find(name) != null);
        guest.Frames(12);
        Find(name)!.Click.Call();
        guest.Frames(15);
    }

    private void AssertEnds(long win, long balance)
    {
        guest.UntilShown(() => !guest.IsPlaying);
        Assert.Equal((win, balance + win), (guest.Panel.ScoreValue, guest.Account.Coins.Balance));
        guest.AssertMoney("the double-up");
        Assert.Empty(guest.Errors);
    }

    private void StartAgain()
    {
        guest.CutLine();
        guest.StartProgram();
        guest.Enter();
    }
}
