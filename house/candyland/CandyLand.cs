using Lobby;
using Lobby.CandyLand;
using static Lobby.CandyLand.CandyLandViewData;
using EGiftIndex = Lobby.Inbox.EGiftIndex;

namespace House;

/// <summary>
/// Candy land in its three worlds: a colour is drawn, and the piece goes to its next cell. The boards have no end, so only
/// the first of a run hold spins, discounts and whole prizes.
/// </summary>
[TimedEvent(EActivity.CandyLand, "candy")]
[TimedEvent(EActivity.CandyLandHalloween, "halloween")]
[TimedEvent(EActivity.CandyLandLaborDay, "laborday")]
internal sealed class CandyLand() : BoardGame<CandyLand.State>(EActivity.CandyLand, "candy")
{
    /// <summary>An hour's discount saves nearly two hundred highest bets. Only while these grow fast is that a fair gift.</summary>
    private const int LastLevelWithPinata = 50;

    /// <summary>From here on the highest bet grows no more, and there are no spins that save it: slides lead to them again.</summary>
    private const int FirstLevelOfTopBets = 150;

    private const int LatePrizeDivisor = 25;
    private const int StepsForTurn = 10;
    private const int FirstTurns = 2;
    private const int AdvertsADay = 3;
    private const int StakesForClearing = 10;
    private const string Adverts = "candy.adverts";

    private byte AdvertsLeft => (byte)Math.Max(0, AdvertsADay - TimesToday(Adverts));

    public override void Feed(SettledRound round)
    {
        var before = Now;
        var turns = before.Turns.Fed(Steps.Of(round, before.Stake), StepsForTurn, CandyLandViewData.MAX_QUANTITY);
        Now = before with { Turns = turns };
        SendHeld(Reply(4, turns.PercentSince(before.Turns), (byte)turns.Count));
    }

    public override void Received(byte[] payload)
    {
        var now = Now;
        switch (payload[3..])
        {
            case [1, ..]:
                TellState(now);
                break;
            case [2, 1, ..]:
                Turn(now);
                break;
            case [3, 1, ..]:
                TakeReward(now);
                break;
            case [3, 2, ..]:
                if (CountToday(Adverts) <= AdvertsADay)
                    Now = now with { Turns = now.Turns.Plus(1) };
                Send(Reply(3, AdvertsLeft));
                break;
            case [3, 3, ..] when now is { Cell: GridDatas.Castle, Waiting.eRewardItem: ERewardType.None }:
                Account.Coins.Pay(now.ClearReward);
                Now = NewBoard(now.Board + 1, now.Turns);
                break;
        }
    }

    protected override State First() => NewBoard(1, new(FirstTurns));

    protected override IEnumerable<Gift> Uncollected(State state) =>
        [GiftOf(state.Waiting), new(EGiftIndex.Other, state.Cell == GridDatas.Castle ? state.ClearReward : 0)];

    /// <summary>Turns are no gift: they end with their event.</summary>
    private static Gift GiftOf(RewardData reward) =>
        reward.eRewardItem switch
        {
            ERewardType.FreeSpinReward or ERewardType.PumpkinExtraSpin => new(
                EGiftIndex.FreeSpinTime,
                reward.lQuantity
            ),
            ERewardType.Pinata50PercentOff => new(EGiftIndex.BetDiscount, reward.lQuantity * 60) { Detail = 50 },
            ERewardType.Pinata20PercentOff => new(EGiftIndex.BetDiscount, reward.lQuantity * 60) { Detail = 80 },
            ERewardType.CoinReward => new(EGiftIndex.Other, reward.lQuantity),
            _ => new(EGiftIndex.Other, 0),
        };

    private State NewBoard(int number, Tokens turns)
    {
        var stake = Steps.StakeOf(Account);
        var unit = number <= RICH_BOARDS ? stake : stake / LatePrizeDivisor;
        var cells = Enumerable.Range(1, GridDatas.Castle - 1).Where(cell => !GridDatas.hasTarget(cell)).ToArray();
        Random.Shuffle(cells);
        var rewards = new RewardData[GridDatas.Castle];
        // the castle needs one too: without it the page never shows the wheel on the castle's colour
        foreach (var (cell, reward) in cells.Prepend(GridDatas.Castle).Zip(DrawRewards(number, unit)))
            rewards[cell - 1] = reward;
        return new(number, stake, StakesForClearing * unit, rewards, turns);
    }

    private IEnumerable<RewardData> DrawRewards(int board, long unit)
    {
        for (var i = 0; i < 8; i++)
            yield return new(ERewardType.CoinReward, unit * Random.Next(1, 4));
        if (board > RICH_BOARDS)
            yield break;
        for (var i = 0; i < 2; i++)
            yield return new(ERewardType.PumpkinTurn, Random.Next(1, 3));
        // they save the player's own bets, however high these are
        if (board > 1 || Account.Level >= FirstLevelOfTopBets)
            yield break;
        for (var i = 0; i < 2; i++)
            yield return new(ERewardType.FreeSpinReward, Random.Next(2, 4));
        yield return new(ERewardType.PumpkinExtraSpin, Random.Next(2, 4));
        if (Account.Level <= LastLevelWithPinata)
            yield return new(ERewardType.Pinata20PercentOff, 1);
    }

    /// <summary>A turn that is not allowed is answered with a move of no cells.</summary>
    private void Turn(State now)
    {
        var (from, reached) = (now.Cell, now.Cell);
        var isAllowed = now is { Turns.Count: > 0, Cell: < GridDatas.Castle, Waiting.eRewardItem: ERewardType.None };
        if (isAllowed)
        {
            var next = GridDatas.getNextPositionIndex(from, (EColor)Random.Next(GridDatas.Colours));
            reached = next == from ? GridDatas.Castle : next;
            var cell = GridDatas.EndOf(reached);
            var reward = next == from ? default : now.Rewards[cell - 1];
            Now = now = now with { Cell = cell, Turns = now.Turns.Plus(-1), Waiting = reward };
        }
        var reply = Reply(2, isAllowed || now.Turns.Count > 0 ? (byte)1 : (byte)0, (byte)now.Waiting.eRewardItem);
        reply.Add_ULong_6(now.Waiting.lQuantity);
        reply.Add_Bytes([(byte)from, (byte)reached, (byte)now.Cell]);
        reply.Add_UShort_2((ushort)now.Turns.Count);
        Send(reply);
    }

    private void TakeReward(State now)
    {
        GiftOf(now.Waiting).DeliverTo(Account, Clock.UtcNow);
        var won = now.Waiting.eRewardItem == ERewardType.PumpkinTurn ? (int)now.Waiting.lQuantity : 0;
        Now = now = now with { Waiting = default, Turns = now.Turns.Plus(won) };
        if (won > 0)
            Send(Reply(4, now.Turns.Percent, (byte)now.Turns.Count));
    }

    private void TellState(State now)
    {
        var isFirstEntry = now is { Board: 1, Cell: 0 } ? (byte)1 : (byte)0;
        var reply = Reply(1, isFirstEntry, (byte)now.Cell, now.Turns.Percent, (byte)now.Turns.Count);
        reply.Add_Byte((byte)now.Waiting.eRewardItem);
        reply.Add_ULong_6(now.Waiting.lQuantity);
        reply.Add_ULong_6(now.ClearReward);
        reply.Add_DateTime(Clock.UtcNow.ToLocalTime());
        reply.Add_DateTime(End);
        foreach (var (kind, quantity) in now.Rewards)
        {
            reply.Add_Byte((byte)kind);
            reply.Add_Bytes(
                kind == ERewardType.CoinReward ? Communication.封包解析.數值轉byte_6(quantity) : [(byte)quantity]
            );
        }
        reply.Add_Byte(AdvertsLeft);
        Send(reply);
    }

    /// <param name="Waiting">Reached and not yet taken.</param>
    internal sealed record State(
        int Board,
        long Stake,
        long ClearReward,
        RewardData[] Rewards,
        Tokens Turns,
        int Cell = 0,
        RewardData Waiting = default
    );
}
