/*
 * Tests the pools from two sides. One test drives JackpotPools through clock jumps, bets and wins
 * and checks the bounds after each step; the other simulates whole games through a wrapper that
 * pays each jackpot as if its pool were full, and holds the return below one minus the house edge.
 */
using Games.Kit;
using Xunit.Abstractions;

namespace Tests.Games;

/// <summary>The growing pools of the games with a <see cref="JackpotCroupier"/>.</summary>
public sealed class JackpotPoolTests(ITestOutputHelper output)
{
    [Fact]
    public void A_pool_stays_between_its_start_and_full_whatever_the_clock_and_the_bets_do()
    {
        var (pools, random, now) = (new JackpotPools(), new Random(1), new DateTime(2026, 1, 1));
        for (var i = 0; i < 50_000; i++)
        {
            // Each thousandth step, the first included, jumps by -9 to 8 whole days, so the clock
            // also runs backwards; the others add 8 seconds.
            pools.LetOthersPlay(now += i % 1000 == 0 ? TimeSpan.FromDays(random.Next(-9, 9)) : TimeSpan.FromSeconds(8));
            pools.Feed(share: 1);
            if (i % 500 == 0)
                pools.Take(random.Next(pools.Growth.Length), share: random.NextDouble());
            Assert.All(pools.Growth, growth => Assert.InRange(growth, 0, JackpotPools.MostGrowth));
        }
    }

    /// <summary>A jackpot's growth is a share of its start, so it weighs the same with every bet.</summary>
    [Theory]
    [InlineData(8)]
    [InlineData(14)]
    [InlineData(34)]
    public void Somebody_who_plays_only_when_all_pools_are_full_still_leaves_the_house_its_edge(int number)
    {
        var game = GameBook.Find(number)!;
        var odds = Simulator.Run(() => new WithFullPools(Croupier.Create(game.Number)), game.Traits.MeasuredRounds);
        output.WriteLine($"Game {number} with full pools: {odds}");
        Assert.InRange(odds.Return, 0.88, 1 - global::House.Economy.HouseEdge);
    }

    private sealed class WithFullPools(Croupier croupier) : Croupier
    {
        public override IReadOnlyCollection<string> Deals => croupier.Deals;

        public override Protocol Protocol => croupier.Protocol;

        protected override Spin DrawSpin(Random random, int totalBet)
        {
            // A last round with exactly one cell counts as the jackpot. The added round has no
            // cells and pays the win times MostGrowth, cut to whole coins, on top of the win
            // already there; other spins pass unchanged.
            var spin = croupier.Draw(random, totalBet);
            return spin.Rounds[^1] is { Cells.Length: 1 } jackpot
                ? spin with
                {
                    Rounds = [.. spin.Rounds, new([], (long)(jackpot.Win * JackpotPools.MostGrowth))],
                }
                : spin;
        }

        public override void Received(byte[] payload) { }
    }
}
