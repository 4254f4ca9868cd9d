using Communication;
using Games.Kit;

namespace Tests.Games;

/// <summary>What every slot's croupier does with a player's money.</summary>
public sealed class CroupierTests
{
    private readonly Seat seat = new();
    private readonly SlotCroupier croupier = (SlotCroupier)GameBook.Find(240)!.CreateCroupier();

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

    [Fact]
    public void A_spin_is_charged_and_paid_once_and_what_was_not_seen_comes_again()
    {
        seat.Deal = "free games";
        Bet(50);
        var result = new 封包解析(seat.Sent[0], 1);
        var (money, win) = (result.Get_Long(6), result.Get_Long(6));
        Assert.Equal((seat.Money, Seat.Purse - 5000 + win), (money, money));

        croupier.Received([11, 1]);
        var boards = seat.Sent[0][13..];
        Assert.Equal(1, seat.Sent[1][3 + 24]);
        Assert.Equal(boards, seat.Sent[1][^boards.Length..]);
        Assert.Equal(money, seat.Money);

        croupier.RoundShown();
        croupier.Received([11, 1]);
        Assert.Equal(0, seat.Sent[2][3 + 24]);
    }

    private void Bet(int units) => croupier.Received([20, .. 封包解析.數值轉byte_4(units)]);

    private sealed class Seat : ISeat
    {
        public const long Purse = 100_000;

        private readonly Dictionary<string, object?> kept = [];

        public List<byte[]> Sent { get; } = [];

        public string? Deal { get; set; }

        public long Money { get; private set; } = Purse;

        public Random Random { get; } = new(7);

        public bool MayBet(int totalBet) => totalBet % 1000 == 0;

        public bool TryCharge(long amount)
        {
            if (amount > Money)
                return false;
            Money -= amount;
            return true;
        }

        public void Pay(long amount) => Money += amount;

        public string? TakeDeal() => Deal;

        public T? Recall<T>(string name) => (T?)kept.GetValueOrDefault(name);

        public void Keep<T>(string name, T value) => kept[name] = value;

        public void Drop(string name) => kept.Remove(name);

        public void Send(params byte[] payload) => Sent.Add(payload);
    }
}
