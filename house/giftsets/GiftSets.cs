using Lobby;
using Lobby.GiftSets;
using Lobby.Inbox;

namespace House;

/// <summary>Both gift events. Each of five sets hides the same eight prizes, and lets the player open one more of them.</summary>
[TimedEvent(EActivity.Christmas, "gifts")]
[TimedEvent(EActivity.LuckyEaster, "eggs")]
internal sealed class GiftSets() : BoardGame<GiftSets.Set>(EActivity.Christmas, "gift sets")
{
    private const int FirstPicks = 2;

    private static readonly int[] StepsForSet = [25, 40, 65, 140, 250];
    private static readonly int[] StakesOfGift = [3, 4, 5, 6, 7, 9, 11, 12];

    private EActivity Id => Run!.Event;

    public override void Feed(SettledRound round)
    {
        if (Now is not { Number: < GiftMessages.stockingCount } set)
            return;
        Now = set with { Steps = set.Steps + Steps.Of(round, set.Stake) };
        if (!set.IsReady())
            SendHeld(GiftMessages.Progress(Id, Now.Percent()));
    }

    public override void Received(byte[] payload)
    {
        var set = Now;
        switch (payload[3..])
        {
            case [(byte)EGiftAction.Open, >= 1 and <= GiftMessages.giftCount and var number, ..]
                when set.IsReady() && set.PicksLeft() > 0 && !set.Opened.Contains(number):
                Now = set with { Opened = [.. set.Opened, number] };
                Send(GiftMessages.Opened(Id, number, set.PrizeOf(number)));
                break;
            case [(byte)EGiftAction.Collect, ..] when set.PicksLeft() == 0:
                Now = Next(set);
                Account.Coins.Pay(set.Opened.Sum(set.PrizeOf));
                Send(GiftMessages.Collected(Id, Account.Coins.ToTell));
                // the client starts the next bar at nothing
                Send(GiftMessages.Progress(Id, Now.Percent()));
                break;
            case var _ when set.IsReady():
                var opened = set.Opened.Select(number => (number, set.PrizeOf(number)));
                Send(GiftMessages.Ready(Id, set.Number + 1, set.PicksLeft(), [.. opened]));
                break;
            default:
                Send(GiftMessages.Filling(Id, set.Number, set.Percent(), set.Picks()));
                break;
        }
    }

    protected override Set First() => Pack(0);

    /// <summary>
    /// Of each set that is ready, the picks that are left go to the first closed gifts. One evening may have filled several,
    /// of which the page shows one at a time.
    /// </summary>
    protected override IEnumerable<Gift> Uncollected(Set state)
    {
        for (var set = state; set.IsReady(); set = Next(set))
        {
            var picks = set.Opened.Union(Enumerable.Range(1, GiftMessages.giftCount)).Take(set.Picks());
            yield return new(EGiftIndex.Other, picks.Sum(set.PrizeOf));
        }
    }

    /// <summary>Spins beyond a full set count for the next one, by what their bets are worth there.</summary>
    private Set Next(Set full)
    {
        var next = Pack(full.Number + 1);
        var worth = Math.Min(1, (double)Economy.BetBehind(full.Stake) / Economy.BetBehind(next.Stake));
        return next with { Steps = (full.Steps - StepsForSet[full.Number]) * worth };
    }

    private Set Pack(int number) =>
        new(number, Steps.StakeOf(Account), 0, [.. StakesOfGift.OrderBy(_ => Random.Next())], []);

    /// <param name="Number">From 0: as many as are collected.</param>
    /// <param name="Gifts">In stakes.</param>
    /// <param name="Opened">The numbers of gifts, from 1.</param>
    internal sealed record Set(int Number, long Stake, double Steps, int[] Gifts, int[] Opened)
    {
        public int Percent() =>
            Number < StepsForSet.Length ? (int)Math.Min(100, Math.Round(100 * Steps / StepsForSet[Number], 6)) : 0;

        public bool IsReady() => Percent() == 100;

        public int Picks() => FirstPicks + Number;

        public int PicksLeft() => Picks() - Opened.Length;

        public int PrizeOf(int number) => (int)(Gifts[number - 1] * Stake);
    }
}
