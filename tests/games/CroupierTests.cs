/*
 * Drives slot croupiers with raw payloads and checks the purse, the promised win and the rounds
 * told to the seat. The constructor joins croupier and seat, and xUnit makes a new pair for each
 * case, so no money is carried over. A payload that begins with 20 is a bet, [11, 1] is the
 * player's resume, and RoundShown says that he has seen the end. Gamble draws a fixed spin and
 * writes empty messages, so that just the handling of a choice is tested.
 */
using Communication;
using Games.Kit;

namespace Tests.Games;

/// <summary>What every slot's croupier does with a player's money.</summary>
public sealed class CroupierTests
{
    private readonly Seat seat = new();
    private readonly SlotCroupier croupier = (SlotCroupier)Croupier.Create(240);

    public CroupierTests() => croupier.Seat = seat;

    [Theory]
    [InlineData(0)]
    [InlineData(-50)]
    [InlineData(int.MaxValue)] // more than a bet can be
    [InlineData(51)] // not on the ladder
    [InlineData(2000)] // more than the player has
    public void A_bet_that_is_no_good_is_refused_and_costs_nothing(int units)
    {
        Bet(units);
        Assert.Equal([21], seat.Sent.Single());
        Assert.Equal(Seat.Purse, seat.Money);
    }

    [Theory]
    [InlineData("seen")]
    [InlineData("dropped by the next bet")]
    public void What_a_resume_adds_is_held_back_and_paid_once(string end)
    {
        seat.Deal = "free games";
        Bet(50);
        // Reading starts behind the first byte, and two numbers of 6 bytes follow, which is why
        // the boards are compared from byte 13 on below.
        var result = new 封包解析(seat.Sent[0], 1);
        var (money, win) = (result.Get_Long(6), result.Get_Long(6));
        // A unit is 100 coins here, so 50 units cost 5000.
        Assert.Equal(Seat.Purse - 5000 + win, money);
        Assert.Equal(money, seat.Money + seat.Promised);

        seat.Promised = 0; // the seat is lost
        croupier.Received([11, 1]);
        var machine = BoardMessages.ReadMachine(seat.Sent[1], 24);
        Assert.Equal(seat.Sent[0][13..], machine.Boards.SelectMany(board => board));
        Assert.Equal((win, money), (machine.FirstWin + machine.Win, seat.Money + machine.Win));
        Assert.True(machine.Win > 0);

        // Both ends must settle the round: a bet of 0 starts nothing, but its arrival pays what
        // was held back.
        if (end == "seen")
            croupier.RoundShown();
        else
            Bet(0);
        Assert.Equal((money, 0), (seat.Money, seat.Promised));
        // Nothing may be paid again, neither by a second end nor by a second resume.
        croupier.RoundShown();
        croupier.Received([11, 1]);
        Assert.False(BoardMessages.ReadMachine(seat.Sent[^1], 24).IsUnfinished);
        Assert.Equal(money, seat.Money);
        var played = Assert.Single(seat.Rounds);
        Assert.Equal((5000, win), (played.Bet, played.Win));
        Assert.Contains("free games", played.Feats);
    }

    [Theory]
    [InlineData(true, 4000)]
    [InlineData(false, 2000)] // the player comes back without having chosen
    public void A_spin_that_awaits_a_choice_is_paid_and_told_once_it_is_decided(bool doubles, long win)
    {
        var gamble = new Gamble { Seat = seat };
        gamble.Received([20, 0, 0, 0, 10]);
        Assert.Equal(Seat.Purse - 1000, seat.Money);
        Assert.Empty(seat.Rounds);
        gamble.Received(doubles ? [Gamble.Double] : [11, 1]);
        // Coming back has decided for the plain win of 2000, so a choice is too late in either
        // case.
        Assert.Throws<InvalidOperationException>(() => gamble.Received([Gamble.Double]));
        gamble.RoundShown();
        Assert.Equal(Seat.Purse - 1000 + win, seat.Money);
        Assert.Equal(win, Assert.Single(seat.Rounds).Win);
    }

    private void Bet(int units) => croupier.Received([20, .. 封包解析.數值轉byte_4(units)]);

    /// <summary>Wins twice the bet, which the player may double.</summary>
    private sealed class Gamble : SlotCroupier
    {
        public const byte Double = 30;

        public override Protocol Protocol { get; } = new();

        protected override Spin DrawSpin(Random random, int totalBet) =>
            new(totalBet, [new([], 2 * totalBet)]) { AwaitsChoice = true };

        public override void Received(byte[] payload)
        {
            if (payload is [Double])
                Choose(new(1000, [new([], 4000)]));
            else
                base.Received(payload);
        }

        protected override byte[] WriteResult(Spin spin) => [];

        protected override byte[] WriteMachine(Spin? unfinished) => [];
    }
}
