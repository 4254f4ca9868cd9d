/*
 * Plays game 240 through a Guest whose house answers with a scripted Machine. A test sets State
 * before the guest enters, or Answer before he spins; Machine sends the first on request 11 and
 * the second on request 20. Then the client's money, messages and logged errors are checked.
 * Machine neither charges nor pays, so a test that needs a booked bet takes it from the account
 * itself. Guest and Machine are made anew for each test, and Dispose ends the guest.
 */
using Engine;
using Games.Kit;
using House;
using Lobby;

namespace Tests.Games;

/// <summary>A round against a server that is not our house. Game 240 stands for all games of the flow.</summary>
public sealed class RoundFlowTests : IDisposable
{
    private const int Cells = 24;

    /// <summary>Each column has an icon of its own, so that nothing wins.</summary>
    private static readonly byte[] Blank = [.. Enumerable.Range(0, Cells).Select(cell => (byte)(cell % 6))];

    private readonly Guest guest = new(GameBook.Find(240)!);
    private readonly Machine machine = new();

    public RoundFlowTests() => guest.House.Add(ServiceId.Game(240), () => machine);

    [Fact]
    public void A_refused_bet_comes_back_and_the_next_round_is_played()
    {
        machine.Answer = [21];
        guest.Enter();
        var before = BasicInfo.Money;
        guest.Spin();
        guest.Until(() => UIMsgBox.IsShow, "the refusal");
        Assert.Equal(before, BasicInfo.Money);
        Guest.PressOk();
        guest.UntilRoundEnds();

        machine.Answer = BoardMessages.WriteResult(0, 0, [Blank]);
        guest.Spin();
        guest.UntilRoundEnds();
        // Just the second bet is missing, so the refused one has left no trace in the money.
        Assert.Equal(before - guest.Panel.TotalBetValue, BasicInfo.Money);
    }

    /// <summary>The bet may have been booked, so nobody says that it came back.</summary>
    [Theory]
    [InlineData(new byte[] { 20, 0, 0 }, 259)] // cut short
    [InlineData(new byte[] { 20, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 1, 2, 3 }, 259)] // no whole board
    [InlineData(null, 12062)] // never there
    public void Without_a_result_the_player_logs_in_again_and_sees_what_he_has(byte[]? answer, int text)
    {
        machine.Answer = answer;
        guest.Enter();
        guest.Spin();
        // Machine books nothing, so the bet is charged here by hand. The client gave no result for
        // it, and the new login has to bring the lower balance.
        Assert.True(guest.Account.Coins.TryCharge(guest.Panel.TotalBetValue));
        guest.Until(() => UIMsgBox.IsShow, "the message");
        Assert.Contains(
            Stage.Persistent.GetBelow<Label>(),
            label => label.Text == Utility.ZibUtility.GetSystemMsg(text)
        );
        Guest.PressOk();
        guest.Until(() => !XMain.instance!.IsInGame, "the end of the game");
        guest.SignIn();
        guest.AssertMoney("the lost result");
    }

    [Fact]
    public void A_wrong_count_is_logged_and_the_servers_win_is_paid_whatever_it_says_of_the_money()
    {
        // The blank board wins nothing by the client's own count, so a server win of 1,500 makes
        // the two differ. The money of 0 would show up below if the client took it over.
        machine.Answer = BoardMessages.WriteResult(money: 0, win: 1500, [Blank]);
        guest.Enter();
        var before = BasicInfo.Money;
        guest.Spin();
        guest.UntilRoundEnds();
        Assert.Equal(1500, guest.Panel.ScoreValue);
        Assert.Equal(before - guest.Panel.TotalBetValue + 1500, BasicInfo.Money);
        Assert.Equal(["金額錯誤 Server;1500_Clien;0"], guest.Errors);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_resumed_round_adds_its_free_games_to_the_money(bool totalHasFirstWin)
    {
        const int bet = 20_000;
        // Icons 0 to 2 become 0, so each row reads 0, 0, 0, 3, 4, 5. The opening keeps three such
        // rows and ends with 12, 12, 12, 12, 12, 5.
        byte[] winning = [.. Blank.Select(icon => icon < 3 ? (byte)0 : icon)];
        byte[] opening = [.. winning[..18], 12, 12, 12, 12, 12, 5];
        var rules = Game240.Rules.CreateData();
        var wins = Array.ConvertAll(rules.ProcessByteToRoundData([opening, winning], bet), round => round.g_lScore);
        Assert.All(wins, win => Assert.True(win > 0));
        // The total is given once with the first win in it and once without.
        machine.State = new([opening, winning], bet, wins[0], wins[1] + (totalHasFirstWin ? wins[0] : 0));

        guest.Enter();
        Assert.Equal(guest.Account.Coins.Balance, BasicInfo.Money);
        Assert.Equal(bet, guest.Panel.TotalBetValue);
        guest.UntilRoundEnds();
        // The first win counts as already paid, so the second board's win is added alone,
        // whichever total the state has named.
        Assert.Equal(guest.Account.Coins.Balance + wins[1], BasicInfo.Money);
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void A_line_that_dies_after_the_result_holds_the_round_up_for_a_while_only()
    {
        machine.Answer = BoardMessages.WriteResult(0, 0, [Blank]);
        guest.Enter();
        guest.Spin();
        guest.Frames(30);
        guest.SilenceLine();
        // The round must survive 5 * Time.Rate frames of silence and be over after 12 * Time.Rate.
        guest.Frames(5 * Time.Rate);
        Assert.True(guest.IsPlaying);
        guest.Frames(7 * Time.Rate);
        Assert.False(guest.IsPlaying);
    }

    public void Dispose() => guest.Dispose();

    private sealed class Machine : HouseService
    {
        public MachineState State { get; set; } = new([Blank]);

        /// <summary>
        /// Null leaves a bet without a reply.
        /// </summary>
        public byte[]? Answer { get; set; }

        public override void Joined() => Send(7);

        public override void Received(byte[] payload)
        {
            if (payload[0] == 11)
                Send(BoardMessages.WriteMachine(State));
            else if (payload[0] == 20 && Answer != null)
                Send(Answer);
        }
    }
}
