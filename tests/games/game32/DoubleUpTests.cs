/*
 * Plays the double-up that follows a win, through its buttons and through messages sent directly,
 * and checks the money after each way it can end. Each test starts at SpinToQuestion, which reads
 * win and balance while the question stands. The win is not yet in that balance, so the checks add
 * to it whatever the double-up should bring.
 */
using Engine;
using Game32;
using Games.Kit;

namespace Tests.Games.Game32Tests;

public sealed class DoubleUpTests : IDisposable
{
    private readonly Guest guest = new(GameBook.Find(32)!);

    public DoubleUpTests() => guest.Enter();

    public void Dispose() => guest.Dispose();

    [Fact]
    public void Two_right_guesses_make_four_times_the_win_which_is_paid_once()
    {
        var (win, balance) = SpinToQuestion("double win");
        Click("AskDouble");
        Click("PickLeft");
        Click("AskAgain");
        Click("PickRight");
        Click("AskTake");
        guest.UntilShown(() => guest.Account.Coins.Balance > balance);
        // the win has been taken: there is nothing left to double
        GameNetworkMgr.Current.send([Messages.GuessLeft]);
        // Ending the round after the take must add nothing: the balance may grow by four times the
        // win just once.
        GameNetworkMgr.Current.send([Messages.GameEndPacket]);
        AssertEnds(4 * win, balance);
    }

    [Fact]
    public void A_wrong_guess_loses_the_win_and_can_not_be_repeated()
    {
        var (_, balance) = SpinToQuestion("double lose");
        Click("AskDouble");
        Click("PickRight");
        // Sent without a button, so the refusal can't come from the screen alone.
        GameNetworkMgr.Current.send([Messages.GuessLeft]);
        AssertEnds(0, balance);
    }

    [Theory]
    [InlineData("double win", 2)]
    [InlineData("double lose", 0)]
    public void Who_quits_while_the_coin_spins_gets_what_it_brings(string deal, int times)
    {
        var (win, balance) = SpinToQuestion(deal);
        Click("AskDouble");
        Click("PickLeft");
        guest.Frames(20);
        guest.CutLine();
        guest.StartProgram();
        guest.Enter();
        guest.Frames(60);
        // The guess counts though nobody saw its outcome: a win of 50 adds 100 with the first deal
        // and nothing with the second.
        Assert.Equal(balance + times * win, guest.Account.Coins.Balance);
        guest.AssertMoney("the new start");
    }

    /// <summary>
    /// Null while the button is missing or can't be pressed yet, which is what the waits poll for.
    /// </summary>
    private static Button? Find(string name) =>
        Scenes
            .Current.GetBelow<Button>()
            .FirstOrDefault(button => button.Node.Name == name && button is { Interactable: true });

    private (long Win, long Balance) SpinToQuestion(string deal)
    {
        guest.Spin(deal);
        guest.UntilShown(() => Find("AskDouble") != null);
        return (guest.Panel.ScoreValue, guest.Account.Coins.Balance);
    }

    private void Click(string name)
    {
        guest.UntilShown(() => Find(name) != null);
        guest.Frames(5);
        Find(name)!.Click.Call();
        guest.Frames(5);
    }

    private void AssertEnds(long win, long balance)
    {
        guest.UntilShown(() => !guest.IsPlaying);
        Assert.Equal((win, balance + win), (guest.Panel.ScoreValue, guest.Account.Coins.Balance));
        guest.AssertMoney("the double-up");
        Assert.Empty(guest.Errors);
    }
}
