/*
 * Runs a board game on dice earned by betting. Feed turns settled rounds into dice; Received lets
 * the client read the state, roll, take the card that a roll has reached, and collect the finish
 * reward, which opens the next stage. One State behind Now carries all of it, and each step checks
 * it for what is allowed. After stage 15 comes stage 0, in which rounds earn no dice and rolls are
 * refused.
 */
using Communication;
using Lobby;
using Lobby.Inbox;
using Lobby.SnakesLadder;

namespace House;

/// <summary>
/// Fifteen boards of snakes and ladders. A card is drawn with the roll that reaches it, and the next roll waits until it has
/// been taken.
/// </summary>
[TimedEvent(EActivity.SnakeLadder, "snakes")]
internal sealed class SnakesAndLadders() : BoardGame<SnakesAndLadders.State>(EActivity.SnakeLadder, "snakes")
{
    private const int Stages = 15;
    private const int StepsForDie = 2;
    private const int FirstDice = 3;
    private const int StakesOnCard = 2;
    private const int StakesForLevel = 5;

    private static readonly InitDataFactory Boards = new(Tables.Lines(InitDataFactory.TableName));

    public override void Feed(SettledRound round)
    {
        var before = Now;
        if (before.Stage == 0)
            return;
        var dice = before.Dice.Fed(Steps.Of(round, before.Stake), StepsForDie, InitPacketData.MostDice);
        SendHeld(Count(5, dice.PercentSince(before.Dice), dice));
        // a small bet's big win earns no die for a board of big prizes
        if (
            round.IsBigWin
            && round.Win >= StepsForDie * Economy.BetBehind(before.Stake)
            && dice.Count < InitPacketData.MostDice
        )
        {
            // The dice from the steps have been told already, so the extra one gets a message of
            // its own.
            dice = dice.Plus(1);
            SendHeld(Count(6, 0, dice));
        }
        Now = before with { Dice = dice };
    }

    public override void Received(byte[] payload)
    {
        var now = Now;
        switch (payload[3..])
        {
            case [1, ..]:
                TellState(now);
                break;
            case [2, ..]:
                Roll(now);
                break;
            case [3, 1, ..]:
                TakeCard(now);
                break;
            case [3, 2, ..] when IsCleared(now):
                Account.Coins.Pay(now.FinishReward);
                // The new board starts at cell 1, so a repeated request no longer finds it cleared
                // and pays nothing. Dice are carried over.
                Now = StartOf(now.Stage < Stages ? now.Stage + 1 : 0, now.Dice);
                break;
        }
    }

    protected override State First() => StartOf(1, new(FirstDice));

    protected override IEnumerable<Gift> Uncollected(State state) =>
        [
            new(
                EGiftIndex.Other,
                (state.Card == ERewardItem.Coins ? state.OnCard : 0) + (IsCleared(state) ? state.FinishReward : 0)
            ),
        ];

    /// <summary>
    /// Stage 0 has no end to reach, so it is ruled out before a board is looked up.
    /// </summary>
    private static bool IsCleared(State state) =>
        state.Stage > 0 && state.Cell == Boards.createInitFormat(state.Stage).iTotalGrids;

    /// <summary>
    /// The stake is taken anew for each board and holds for all of it: at a stake of 1,000 and
    /// level 2 the finish is worth 1,000 * 5 * 2 = 10,000.
    /// </summary>
    private State StartOf(int stage, Tokens dice)
    {
        var stake = Steps.StakeOf(Account);
        return new(stage, 1, stake, dice, stake * StakesForLevel * InitDataFactory.getLevel(stage));
    }

    private void Roll(State now)
    {
        // Refused after the last stage, without dice, with a card waiting or at the end of the
        // board. The client still gets an answer, with number 0.
        var isAllowed = now is { Stage: > 0, Dice.Count: > 0, Card: ERewardItem.None } && !IsCleared(now);
        var number = isAllowed ? Random.Next(1, 7) : 0;
        if (isAllowed)
        {
            var board = Boards.createInitFormat(now.Stage);
            // The roll's end index, not the cell plus the number, is kept and searched for a card.
            var cell = board.startRoll(now.Cell, number).iEndIndex;
            var card = board.iArrReward.Contains(cell) ? (ERewardItem)Random.Next(1, 4) : ERewardItem.None;
            Now = now = now with { Cell = cell, Dice = now.Dice.Plus(-1), Card = card };
        }
        var reply = Reply(2, isAllowed ? (byte)1 : (byte)0, (byte)number, (byte)now.Card);
        reply.Add_ULong_6(now.OnCard);
        reply.Add_Byte((byte)now.Cell);
        Send(reply);
        TellDice();
    }

    private void TakeCard(State now)
    {
        if (now.Card == ERewardItem.Coins)
            Account.Coins.Pay(now.OnCard);
        // The old state still holds the card while the copy is made. Clearing it frees the next
        // roll, and taking again gives nothing.
        Now = now with
        {
            Card = ERewardItem.None,
            Dice = now.Dice.Plus(now.Card == ERewardItem.Die ? 1 : 0),
            FinishReward = now.FinishReward + (now.Card == ERewardItem.FinishCoins ? now.OnCard : 0),
        };
        TellDice();
    }

    private void TellState(State now)
    {
        var reply = Reply(1, (byte)now.Cell, (byte)now.Stage, now.Dice.Percent);
        reply.Add_UShort_2((ushort)now.Dice.Count);
        reply.Add_Byte((byte)now.Card);
        reply.Add_ULong_6(now.OnCard);
        reply.Add_ULong_6(now.FinishReward);
        reply.Add_Bool(IsCleared(now));
        Send(reply);
    }

    /// <summary>The collector hears nothing of what happens on the page.</summary>
    private void TellDice() => Send(Count(5, Now.Dice.Percent, Now.Dice));

    private 封包解析 Count(byte kind, byte percent, Tokens dice) =>
        Reply([kind, percent, .. 封包解析.數值轉byte_2(dice.Count)]);

    /// <param name="Stage">0 after the last.</param>
    /// <param name="Card">Reached and not yet taken.</param>
    internal sealed record State(
        int Stage,
        int Cell,
        long Stake,
        Tokens Dice,
        long FinishReward,
        ERewardItem Card = ERewardItem.None
    )
    {
        /// <summary>
        /// For a die this is a count and not coins, so Card must be checked before it is paid or
        /// added. At a stake of 100 the coin cards hold 200.
        /// </summary>
        public long OnCard =>
            Card switch
            {
                ERewardItem.None => 0,
                ERewardItem.Die => 1,
                _ => StakesOnCard * Stake,
            };
    }
}
