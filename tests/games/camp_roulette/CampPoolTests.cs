/*
 * Follows the shared pools from the house to the screen: they grow with time and bets, are emptied
 * by a jackpot and outlast a restart, as does a round left unfinished. Where a client is needed,
 * SitDown seats a guest, and the house's extras from PoolsOf and ExtrasOf are compared with the
 * figures that Shown reads from the sprites. The growth by other players and the house's edge are
 * checked on SharedPools alone.
 */
using Engine;
using Games.CampRoulette;
using Games.Kit;

namespace Tests.Games;

/// <summary>The pools and unfinished rounds, between a real client and a real house.</summary>
public sealed class CampPoolTests
{
    private static GameRoot Root => Scenes.Current.GetBelow<GameRoot>().Single();

    [Fact]
    public void Pools_grow_on_the_screen_with_time_and_bets_and_outlast_the_house()
    {
        using var guest = SitDown(236);
        var before = ExtrasOf(guest);
        guest.Seconds(6);
        // another player may have won one
        Assert.True(ExtrasOf(guest).Zip(before, (now, then) => now - then).Count(grown => grown is >= 4 and <= 8) >= 8);
        // Both sides are read again at each try, because the pool grows while the figures catch
        // up.
        guest.Until(
            () => Shown(4) == $"${300L * guest.Panel.TotalBetValue + ExtrasOf(guest)[4]:N0}",
            "the pool on screen"
        );

        before = ExtrasOf(guest);
        guest.Panel.TotalBetValue = 5000;
        guest.Spin("plain");
        guest.Until(() => Root.Result != null, "the result");
        Assert.True(ExtrasOf(guest).Zip(before, (now, then) => now - then).Count(grown => grown >= 10) >= 8);
        guest.UntilRoundEnds();

        before = ExtrasOf(guest);
        guest.Restart();
        Assert.True(ExtrasOf(guest).Zip(before, (now, then) => now - then).Count(grown => grown is >= 0 and < 60) >= 8);
        // Each game has pools of its own: play in 236 leaves those of 232 untouched.
        Assert.Equal(new long[10], guest.House.Shared.Get<SharedPools>("game232.SharedPools").Extras);
    }

    [Fact]
    public void A_jackpot_pays_the_extra_and_the_pool_is_not_seen_empty_before_the_player_has_won_it()
    {
        const long extra = 7_000_000;
        using var guest = SitDown(232);
        Array.Fill(PoolsOf(guest, 232).Extras, extra);
        guest.Spin("jackpot 9");
        guest.Until(() => Root.Result != null, "the result");
        // Remainder 4 means pool 4 or pool 9 of the ten.
        var jackpot = Root.Result!.Jackpots.First(won => won.WonPools.Any(pool => pool % 5 == 4));
        var pool = jackpot.WonPools.Single(pool => pool % 5 == 4);
        Assert.True(jackpot.g_lBaseScore > 300L * guest.Panel.TotalBetValue + extra);
        Assert.Equal(0, PoolsOf(guest, 232).Extras[pool]);

        // The house has emptied the pool already, but the screen has not. When the figure changes,
        // the notice of the prize must be there, so that the empty pool does not give the win
        // away.
        var full = Shown(pool);
        guest.Until(() => Shown(pool) != full, "the emptied pool");
        Assert.Equal($"{300L * guest.Panel.TotalBetValue:N0}", Shown(pool));
        Assert.Contains(Scenes.Current.GetBelow<AnimationEvnetObject>(), notice => notice.Node.Name == "彩金大獎");
        guest.UntilRoundEnds();
        guest.AssertMoney("the jackpot");
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void Others_win_the_pools_too_and_a_clock_that_is_put_back_does_no_harm()
    {
        var (pools, random, now) = (new SharedPools(), new Random(1), new DateTime(2026, 1, 1));
        pools.LetOthersPlay(now, random);
        pools.LetOthersPlay(now += TimeSpan.FromDays(365), random);
        // At one coin a second, as found below, a year without winners would bring 31,536,000;
        // staying within 1,000,000 shows that others win.
        Assert.All(pools.Extras, extra => Assert.InRange(extra, 1, 1_000_000));
        long[] before = [.. pools.Extras];
        pools.LetOthersPlay(now -= TimeSpan.FromDays(1), random);
        Assert.Equal(before, pools.Extras);
        for (var i = 1; i <= 10; i++)
            pools.LetOthersPlay(now.AddSeconds(i * 0.3), random);
        // Ten calls 0.3 seconds apart make 3 seconds and 3 coins a pool. So parts of a second must
        // be kept from call to call, and time must count on from the clock that was put back.
        Assert.Equal(before.Select(extra => extra + 3), pools.Extras);
    }

    /// <summary>What others put into the pools is the same for every bet, so it weighs most with the lowest.</summary>
    [Theory]
    [InlineData(236)]
    [InlineData(232)]
    public void With_the_pools_a_slow_player_of_the_lowest_bet_still_leaves_the_house_its_edge(int game)
    {
        const int spins = 200_000;
        var (bet, between) = (global::House.Economy.LowestBet, TimeSpan.FromSeconds(8));
        var (croupier, pools, random) = (Croupier.Create(game), new SharedPools(), new Random(1));
        var extras = 0L;
        for (var i = 0; i < spins; i++)
        {
            pools.LetOthersPlay(pools.PlayedUntil + between, random);
            pools.Feed(bet);
            var spin = croupier.Draw(random, bet);
            // Only what the pools add to the drawn win is counted, since the simulated return
            // below has that win already. Wins under the starting award of pool 0 skip the payout.
            extras += spin.Win >= Pools.InitAward(0, bet) ? CampCroupier.PayFrom(pools, spin).Win - spin.Win : 0;
        }
        // Divided by spins and bet, the extras become a share of the stake like the simulated
        // return, so the two can be added.
        var total = Simulator.Run(() => Croupier.Create(game), spins).Return + (double)extras / spins / bet;
        Assert.InRange(total, 0.88, 1 - global::House.Economy.HouseEdge);
    }

    [Theory]
    [InlineData(EPauseStatus.BONUS_GAME)]
    [InlineData(EPauseStatus.FREE_GAME)]
    public void A_round_goes_on_where_it_was_left_with_the_pools_that_it_found(EPauseStatus status)
    {
        using var guest = SitDown(236);
        guest.Spin("small wheel");
        if (status == EPauseStatus.BONUS_GAME)
            guest.Until(() => Scenes.Current.GetBelow<Game.Tool.RouletteAni>().Any(), "the wheel");
        else
            guest.Until(
                () => Scenes.Current.GetBelow<Public.FreeSpinSign>().Any(sign => sign.m_positionAnimation.Enabled),
                "the first free game"
            );
        guest.Frames(30);
        // Kept before the restart, to be compared with what the client is told on its return.
        var left = Root.Result!;
        guest.Restart(away: TimeSpan.FromHours(5));
        guest.Enter();
        // What the player had seen so far: in the bonus game only the first round's score, in the
        // free games the bonus as well.
        var seen = left.Rounds[0].Score + (status == EPauseStatus.FREE_GAME ? left.BonusScore : 0);
        Assert.Equal((status, seen), Root.Result!.Resumed);
        Assert.Equal(left.Win, Root.Result.Win);
        guest.UntilRoundEnds();
        guest.AssertMoney("the resumed round");
        Assert.Empty(guest.Errors);
    }

    private static Guest SitDown(int game)
    {
        var guest = new Guest(GameBook.Find(game)!);
        guest.Enter();
        guest.Seconds(3);
        return guest;
    }

    private static SharedPools PoolsOf(Guest guest, int game) =>
        guest.House.Shared.Get<SharedPools>($"game{game}.SharedPools");

    /// <summary>
    /// A copy, always of game 236, because the house goes on changing its own array and the earlier
    /// values are needed for comparison.
    /// </summary>
    private static long[] ExtrasOf(Guest guest) => [.. PoolsOf(guest, 236).Extras];

    /// <summary>Read from the figures on the screen.</summary>
    internal static string Shown(int pool) =>
        string.Concat(
            Scenes
                .Current.GetBelow<NumberFit>()
                .Single(fit => fit.Node.Parent!.Name == $"Pool{pool}")
                .Node.GetBelow<Sprite>()
                .Where(figure => figure.SpriteName != "")
                .OrderBy(figure => figure.Node.LocalPosition.X)
                .Select(figure => figure.SpriteName["digit_".Length..].Replace("comma", ",").Replace("dollar", "$"))
        );
}
