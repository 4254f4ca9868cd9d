/*
 * Plays bingo for one player on a state record that the account keeps. Settled rounds feed balls
 * into it; a draw request spends one ball, marks the board, pays coins and moves on to the next
 * board or stage. Other requests are answered with the whole state. A change replaces the record
 * in Now, so methods work on the one they have read. Once the last stage is cleared the stage is
 * 0, and neither feeding nor drawing changes anything.
 */
using Communication;
using Lobby;
using Lobby.Bingo;

namespace House;

/// <summary>Six stages of bingo, each of as many boards as its number. A draw pays at once: the page claims nothing.</summary>
[TimedEvent(EActivity.Bingo, "bingo")]
internal sealed class Bingo() : BoardGame<Bingo.State>(EActivity.Bingo, "bingo")
{
    private const int StepsForBall = 2;
    private const int FirstBalls = 10;
    private const int StakesForBoard = 8;

    public override void Feed(SettledRound round)
    {
        var before = Now;
        if (before.Stage == 0)
            return;
        var balls = before.Balls.Fed(Steps.Of(round, before.Stake), StepsForBall, DataType.MostBalls);
        Now = before with { Balls = balls };
        SendHeld(Reply([3, balls.PercentSince(before.Balls), .. 封包解析.數值轉byte_2(balls.Count)]));
    }

    public override void Received(byte[] payload)
    {
        var now = Now;
        // A draw without a ball, or after the last stage, is answered with the state instead.
        if (payload is [_, _, _, 2, ..] && now is { Stage: > 0, Balls.Count: > 0 })
            Draw(now);
        else
            TellState(now);
    }

    protected override State First() => StartOf(1, new(FirstBalls), won: 0);

    /// <summary>
    /// Stage 3 at a stake of 100 pays 3 * 8 * 100 = 2400.
    /// </summary>
    private static long RewardOf(int stage, State now) => stage * StakesForBoard * now.Stake;

    /// <summary>
    /// The stake is taken here and holds for the whole stage. Stage 3 begins with 2 boards left
    /// behind the one dealt.
    /// </summary>
    private State StartOf(int stage, Tokens balls, long won) =>
        new(stage, stage - 1, Steps.StakeOf(Account), BingoBoard.Deal(Random), balls, won);

    private void Draw(State before)
    {
        var (board, balls) = (before.Board.Draw(Random), before.Balls.Plus(-1));
        var isBingo = board.HasLine();
        var onCell = board.Rewarding.Contains(board.Drawn[^1]) ? before.Stake : 0;
        // Only the bingo on a stage's last board pays for the stage. In stage 2 the first bingo
        // takes BoardsLeft from 1 to 0, and the second pays and starts stage 3.
        var forStage = isBingo && before.BoardsLeft == 0 ? RewardOf(before.Stage, before) : 0;
        var now = Now =
            !isBingo ? before with { Board = board, Balls = balls }
            : forStage == 0
                ? before with
                {
                    Board = BingoBoard.Deal(Random),
                    Balls = balls,
                    BoardsLeft = before.BoardsLeft - 1,
                }
            : StartOf(before.Stage < DataType.MAX_STAGE ? before.Stage + 1 : 0, balls, before.Won + forStage);
        Account.Coins.Pay(onCell + forStage);

        // The ball comes from the board just played, since now may already hold a newly dealt one.
        var reply = Reply([2, board.Drawn[^1], .. 封包解析.數值轉byte_2(balls.Count), balls.Percent]);
        reply.Add_Bool(isBingo);
        reply.Add_int_3((int)onCell);
        reply.Add_ULong_6(forStage);
        reply.Add_Bool(now.Stage == 0);
        reply.Add_Bytes_含長度(now.Board.Ready());
        // The client needs the new board's numbers only when a bingo has replaced the old one.
        if (isBingo && now.Stage > 0)
            AddBoard(reply, now.Board);
        Send(reply);
    }

    private void TellState(State now)
    {
        var reply = Reply(1, (byte)now.Stage);
        if (now.Stage == 0)
        {
            reply.Add_DateTime(End);
            reply.Add_ULong_6(now.Won);
        }
        else
        {
            long[] rewards = [.. Enumerable.Range(1, DataType.MAX_STAGE).Select(stage => RewardOf(stage, now))];
            Array.ForEach(rewards, reply.Add_ULong_6);
            reply.Add_UShort_2((ushort)now.Balls.Count);
            reply.Add_DateTime(End);
            reply.Add_Byte((byte)now.BoardsLeft);
            AddBoard(reply, now.Board);
            // Adds what is still to be won to what has been: in stage 3 the slice starts at index
            // 2 and so leaves out stages 1 and 2.
            reply.Add_ULong_6(now.Won + rewards[(now.Stage - 1)..].Sum());
            reply.Add_Byte(now.Balls.Percent);
            reply.Add_Bytes_含長度(now.Board.Ready());
        }
        Send(reply);
    }

    private static void AddBoard(封包解析 reply, BingoBoard board) =>
        Array.ForEach([board.Numbers, board.Rewarding, board.Drawn], reply.Add_Bytes_含長度);

    /// <param name="Stage">0 after the last.</param>
    /// <param name="BoardsLeft">In this stage, after the present one.</param>
    /// <param name="Won">The rewards of the stages cleared.</param>
    internal sealed record State(int Stage, int BoardsLeft, long Stake, BingoBoard Board, Tokens Balls, long Won);
}
