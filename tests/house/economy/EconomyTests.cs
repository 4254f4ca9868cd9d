/*
 * Measures what the house pays out and takes in: levels, daily and game missions, ranking boards,
 * relief, free coins, discounts and table stakes. Each test case has a Gambler of its own, with a
 * fresh house and one account. Tests change the account directly, move the date by hand, and then
 * let the house catch up with a request or World.Until before they look at the result. Rounds are
 * either really spun through Gambler.Spin or, where only the bookkeeping matters, handed to the
 * listener as already settled.
 */
using System.Text.Json;
using Communication;
using House;
using Lobby;
using Lobby.Inbox;
using Xunit.Abstractions;

namespace Tests.House;

/// <summary>Simulated players against the real house and a real game. Their careers are printed with the test.</summary>
public sealed class EconomyTests(ITestOutputHelper output) : IDisposable
{
    private const long Plenty = 1_000_000_000_000;

    private readonly Gambler gambler = new();

    private Account Account => gambler.Account;

    /// <summary>
    /// Worked out anew at each use, so the bet grows with the level in the middle of a loop.
    /// </summary>
    private long TopBet => Economy.TopBet(Account.Level);

    public void Dispose() => gambler.Dispose();

    [Fact]
    public void The_first_levels_come_within_minutes_and_level_50_after_some_1500_highest_bets()
    {
        Account.Coins.Pay(Plenty);
        var start = gambler.Now;
        var spins = 0;
        foreach (var level in (int[])[2, 5, 10, 25, 50])
        {
            for (; Account.Level < level; spins++)
                Assert.True(gambler.Spin(TopBet));
            output.WriteLine($"level {level}: {spins} spins, {gambler.Now - start:h\\:mm\\:ss}");
            // A spin moves the date on by four seconds, so level 5 has to come in fewer than 60
            // spins. Higher levels are exempt from this limit.
            Assert.True(level > 5 || gambler.Now - start < TimeSpan.FromMinutes(4));
        }
        Assert.InRange(spins, 1_350, 1_650);
        // Each spin must have been settled exactly once, or the count of spins would say nothing
        // about the experience gained.
        Assert.Equal(spins, gambler.Listener.Rounds.Count);
    }

    [Theory]
    [InlineData(150)]
    [InlineData(2_000)]
    public void Endless_staking_earns_less_than_the_games_keep_even_at_double_experience(int level)
    {
        Account.Level = level;
        Account.Coins.Pay(Plenty);
        // Setting the level by hand leaves the awards of the skipped levels to be paid with the
        // next round. This spin brings them in before the rounds are cleared and the worth is
        // taken.
        gambler.Spin(Economy.LowestBet); // the awards of the leap are not what is measured
        gambler.Listener.Rounds.Clear();
        Account.DoubleExperienceUntil = gambler.Now.AddYears(1);
        var before = Worth();
        while (Account.Level < level + 10)
            gambler.Spin(TopBet);
        var rounds = gambler.Listener.Rounds;
        // What the player gained beyond the results of his rounds. If his worth rises by 500 while
        // he bets 1,000 and wins 900, the levels have paid 600, a share of 60 %.
        var awards = Worth() - before - rounds.Sum(round => round.Win - round.Bet);
        var share = (double)awards / rounds.Sum(round => round.Bet);
        output.WriteLine($"levels pay back {share:P2}");
        Assert.InRange(share, 0.001, Economy.EndlessShare * 1.1);

        // missions have their limit by day
        long Worth() =>
            Account.Coins.Balance
            + Account
                .Gifts.Waiting(gambler.Now)
                .Where(gift => gift.Kind == EGiftIndex.LevelUp)
                .Sum(gift => gift.Amount);
    }

    [Fact]
    public void A_reckless_player_is_never_kept_from_playing_for_more_than_three_minutes()
    {
        for (var spin = 0; spin < 600; spin++)
        {
            // At spins 0, 50, 100 and so on he loses everything, so that the wait for relief is
            // met a dozen times, whatever his luck.
            if (spin % 50 == 0)
                gambler.LoseAll();
            for (var broke = gambler.Now; Account.Coins.Balance < Economy.LowestBet; )
            {
                // Looked at before each step of 15 seconds: a wait of 195 seconds still passes
                // here, one of 210 does not.
                Assert.True(gambler.Now - broke <= TimeSpan.FromSeconds(200));
                gambler.World.Date.UtcNow += TimeSpan.FromSeconds(15);
                gambler.Beg();
            }
            // The division rounds down to a multiple of the lowest bet. The loop above guarantees
            // at least one such bet, so the stake is never zero.
            Assert.True(gambler.Spin(Math.Min(TopBet, Account.Coins.Balance / Economy.LowestBet * Economy.LowestBet)));
        }
        output.WriteLine($"level {Account.Level} with {Account.Coins.Balance:N0} coins");
    }

    /// <summary>He bets a hundredth of his purse, which is far below what his level allows.</summary>
    [Theory]
    [InlineData(40)]
    [InlineData(150)]
    public void A_normal_evening_wins_on_the_boards_and_does_what_the_day_asks_of_his_coins(int level)
    {
        const int evenings = 10;
        Account.Level = level;
        Account.Coins.Pay(50 * TopBet);
        var (boards, tasks, done) = (0, 0, 0);
        // Runs once more than there are evenings: the last pass spins no round and only collects
        // the prizes of the evening before.
        for (var evening = 0; evening <= evenings; evening++)
        {
            gambler.World.Date.UtcNow = Days.StartOf(Days.Of(gambler.Now).AddDays(1)).AddHours(20);
            // The reply that this waits for shows that the house has dealt with the new date,
            // before its prizes and goals are read.
            gambler.Pester();
            var prizes = Account.Gifts.Waiting(gambler.Now).Where(gift => gift.Kind == EGiftIndex.RankingPrize);
            // The copy is needed because Collect changes the gifts that the query is still
            // reading.
            boards += prizes.ToArray().Count(prize => gambler.Listener.Collect(prize.Key) != null);
            // Whole thousands, a hundredth of the purse: 2,345,678 coins give 23 * 1,000 = 23,000.
            // The clamp keeps a poor player at 1,000 and a rich one at his top bet.
            for (var round = 0; round < 150 && evening < evenings; round++)
                Assert.True(gambler.Spin(Math.Clamp(Account.Coins.Balance / 100_000 * 1_000, 1_000, TopBet)));
            // on the first evening the house doesn't know yet what he bets
            foreach (var goal in Account.Kept["missions.daily"].GetProperty("Goals").EnumerateArray())
                if (evening > 0 && evening < evenings && IsOfCoins(goal))
                    (tasks, done) = (tasks + 1, done + (Number(goal, "Done") >= Number(goal, "Target") ? 1 : 0));
        }
        output.WriteLine($"{boards} of {2 * evenings} boards, {done} of {tasks} tasks, bets {Account.UsualBet:N0}");
        Assert.InRange(boards, evenings / 2, 2 * evenings);
        // One unfinished task in all the evenings is put down to luck.
        Assert.InRange(done, tasks - 1, tasks);

        static bool IsOfCoins(JsonElement goal) =>
            (DailyMissionType)Number(goal, "Kind") is DailyMissionType.Bet or DailyMissionType.WinCoin;
        static long Number(JsonElement goal, string name) => goal.GetProperty(name).GetInt64();
    }

    [Fact]
    public void What_missions_ask_for_in_a_game_follows_a_player_who_bets_less_than_before()
    {
        const int bet = 20_000;
        Account.Level = 150;
        Account.Coins.Pay(Plenty);
        // Makes the high bet his habit, against which the later bets of 20,000 are low.
        Play(Gambler.Game, 300, TopBet);
        foreach (var game in Games()) // the beginner's missions make room
            Play(game, 32, TopBet, times: 50);
        PassDay();
        var begun = Games();
        // Enough rounds at the low bet for the house to notice the change; the day that follows
        // renews what the missions ask.
        Play(Gambler.Game, 400, bet);
        PassDay();
        Assert.Equal(begun.Length - 1, begun.Intersect(Games()).Count()); // one had its time limit
        foreach (var game in Games())
        {
            // The first award has to come within 79 rounds and the second with round 80 or 81.
            // Targets still measured by the old, higher bets would be out of reach here.
            Play(game, 30 + 49, bet);
            Assert.Equal(1, Awards(game));
            Play(game, 2, bet);
            Assert.Equal(2, Awards(game));
        }

        void Play(int game, int rounds, long stake, int times = 1)
        {
            // Without other orders the win equals the stake, so the coins won grow as fast as the
            // coins bet. No reels are spun, and the balance plays no part.
            for (var round = 0; round < rounds; round++)
                gambler.Listener.Settle(new(game, stake, times * stake));
        }

        void PassDay()
        {
            gambler.World.Date.UtcNow += TimeSpan.FromDays(1);
            gambler.Pester();
            // Collecting everything lets Awards count from zero afterwards.
            foreach (var gift in Account.Gifts.Waiting(gambler.Now).ToArray())
                gambler.Listener.Collect(gift.Key);
        }

        int[] Games() =>
            [
                .. Account
                    .Kept["missions.games"]
                    .GetProperty("Chains")
                    .EnumerateArray()
                    .Select(chain => chain.GetProperty("Game").GetInt32()),
            ];

        int Awards(int game) =>
            Account.Gifts.Waiting(gambler.Now).Count(gift => gift.Kind == EGiftIndex.GameMission && gift.Game == game);
    }

    [Fact]
    public void Relief_waits_its_time_and_is_generous_three_times_a_day()
    {
        var paid = new List<long>();
        for (var turn = 0; turn < 5; turn++)
        {
            // The first four turns are three minutes apart and fall to the generous sum's limit;
            // the fifth comes a day later, when the count has begun again.
            gambler.World.Date.UtcNow += turn < 4 ? TimeSpan.FromMinutes(3) : TimeSpan.FromDays(1);
            gambler.LoseAll();
            gambler.Beg();
            paid.Add(Account.Coins.Balance);
            gambler.LoseAll();
            // No time has passed since the relief above, so this second request must bring
            // nothing, although he is broke again.
            gambler.Beg();
            Assert.Equal(0, Account.Coins.Balance);
        }
        Assert.Equal([100_000, 100_000, 100_000, 30_000, 100_000], paid);
        Assert.Equal(20, Account.ExtraSpins);
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 100_000)]
    public void Coins_on_a_table_are_not_lost_yet_and_bring_no_relief(bool areBills, long relief)
    {
        gambler.LoseAll();
        Account.TableStakes.Add(new(Guid.NewGuid(), 27, areBills, 100_000, 0, gambler.Now.AddMinutes(1)));
        gambler.Beg();
        // A stake in bills leaves him without coins, so relief comes at once. A stake in coins
        // still counts as his until the round has ended.
        Assert.Equal(relief, Account.Coins.Balance);
        gambler.World.Date.UtcNow += TimeSpan.FromMinutes(3);
        gambler.World.Until(() => Account.TableStakes.Count == 0, "the end of the round");
        gambler.Beg();
        // Both cases end alike: the player with coins on the table has lost them and gets his
        // first relief now, while the other still has his and gets no more.
        Assert.Equal(100_000, Account.Coins.Balance);
    }

    /// <summary>10,000 on the banker.</summary>
    [Theory]
    [InlineData(false, 19_500, 19_500)]
    [InlineData(false, 10_000, 0)] // a tie returns the stake
    [InlineData(true, 19_500, 0)]
    public void What_a_table_returns_counts_as_won_if_it_is_coins_and_more_than_the_stake(
        bool areBills,
        long win,
        long coinsWon
    )
    {
        // The goals differ from day to day, so days pass until one asks for both kinds. The
        // request makes the house set the goals of the new date before they are read again.
        while (Mission(DailyMissionType.WinCoin) == null || Mission(DailyMissionType.Bet) == null)
        {
            gambler.World.Date.UtcNow += TimeSpan.FromDays(1);
            gambler.Ask(0, 248, 1);
        }
        var stake = new TableStake(Guid.NewGuid(), 43, areBills, 10_000, win, gambler.Now.AddMinutes(1));
        Account.TableStakes.Add(stake);
        TableStakes.Pay(gambler.Listener, stake.Key);

        var (career, coinsBet) = (Account.Career, areBills ? 0 : 10_000);
        // The whole return counts as won, 19,500 and not the 9,500 above the stake. A tie and a
        // win in bills count as a round but add no winnings.
        Assert.Equal((1, coinsWon, coinsWon), (career.Spins, career.Winnings, career.BestWin));
        // The entry 43003 depends on the return alone, so a win in bills makes it too.
        Assert.Equal((1, win > 10_000), (career.Counts[43001], career.Counts.ContainsKey(43003)));
        Assert.Equal((coinsWon, coinsBet), (Mission(DailyMissionType.WinCoin), Mission(DailyMissionType.Bet)));
        // A tenth of the coins bet, 1,000, goes to the pig. With bills the record has to exist all
        // the same, since a missing one gives null and not 0.
        Assert.Equal(coinsBet / 10, Account.Recall<Pig>(Pig.Kept)?.Fed);

        // The cast to a nullable number lets a missing goal give null, distinct from a goal with
        // nothing done.
        long? Mission(DailyMissionType kind) =>
            Account
                .Kept["missions.daily"]
                .GetProperty("Goals")
                .EnumerateArray()
                .Where(goal => goal.GetProperty("Kind").GetInt32() == (int)kind)
                .Select(goal => (long?)goal.GetProperty("Done").GetInt64())
                .FirstOrDefault();
    }

    [Fact]
    public void A_clock_that_is_set_back_pays_nothing_twice_and_locks_nobody_out()
    {
        Assert.True(TakesFreeCoins() && gambler.Listener.IsFirstToday("bonus"));
        gambler.World.Date.UtcNow -= TimeSpan.FromDays(400);
        // Assert.False demands that both are refused, now that the date lies before the last
        // payment.
        Assert.False(TakesFreeCoins() || gambler.Listener.IsFirstToday("bonus"));
        gambler.World.Date.UtcNow += TimeSpan.FromMinutes(30);
        Assert.True(TakesFreeCoins());
        for (var day = 1; day <= 2; day++)
        {
            gambler.World.Date.UtcNow += TimeSpan.FromDays(1);
            // Waiting for exactly 1 and then 2 also shows that setting the clock back did not
            // count as a new day. The date is still more than a year behind the first bonus, yet
            // the bonus is given.
            gambler.World.Until(() => gambler.Listener.NewDays == day, "the new day");
            Assert.True(gambler.Listener.IsFirstToday("bonus"));
        }

        bool TakesFreeCoins()
        {
            var before = Account.Coins.Balance;
            gambler.Ask([0, 33, 1, 0], 10);
            return Account.Coins.Balance > before;
        }
    }

    [Fact]
    public void Free_coins_are_generous_again_from_midnight_on_and_the_bar_says_so()
    {
        for (var times = 0; times < 4; times++)
        {
            Assert.Equal(20_000, Promised(gambler.Ask([0, 33, 2], 10)));
            gambler.Ask([0, 33, 1, 0], 10);
            gambler.World.Date.UtcNow += TimeSpan.FromMinutes(30);
        }
        Assert.Equal(Economy.LowestBet, Promised(gambler.Ask([0, 33, 2], 10)));
        // The last reply has the same beginning as the news awaited below and would be taken for
        // it. Nothing is asked after this, so the house has to speak up by itself.
        gambler.Heard.Clear();
        gambler.World.Date.UtcNow += TimeSpan.FromDays(1);
        gambler.World.Until(() => gambler.Heard.Exists(news => news is [0, 10, 33, ..]), "the new sum");
        Assert.Equal(20_000, Promised(gambler.Heard.Find(news => news is [0, 10, 33, ..])!));

        static int Promised(byte[] timer) => new 封包解析(timer, 7).Get_int_3();
    }

    [Fact]
    public void A_discount_is_charged_and_spares_the_extra_spins_which_are_free_after_it()
    {
        Account.ExtraSpins = 1;
        Account.GrantDiscount(80, 10, gambler.Now);
        // The percentage is what he still pays: 80 % of 2,000 is 1,600. Tuples are evaluated from
        // left to right, so the extra spins are read after the spin.
        Assert.Equal((1_600, 1), (CostOfSpin(), Account.ExtraSpins));
        gambler.World.Date.UtcNow += TimeSpan.FromMinutes(10);
        Assert.Equal((0, 0), (CostOfSpin(), Account.ExtraSpins));
        Assert.Equal(2_000, CostOfSpin());
        Assert.Equal([0, 50, 1, 100, 0, 0], gambler.Ask(0, 50));

        // ten minutes at half price save as much as 25 at 80 %
        Account.GrantDiscount(80, 100, gambler.Now);
        Account.GrantDiscount(50, 10, gambler.Now);
        // The better rate stays and the remaining savings are turned into time: 100 minutes at 20
        // % off and 10 at 50 % off make 2,000 + 500 = 2,500, which is 50 minutes at 50 % off.
        Assert.Equal(new(50, 50, gambler.Now.AddMinutes(50)), Account.Discount);

        long CostOfSpin()
        {
            var before = Account.Coins.Balance;
            Assert.True(gambler.Spin(2_000));
            // The win is taken out again, which leaves only what was charged for the round.
            return before + gambler.Listener.Rounds[^1].Win - Account.Coins.Balance;
        }
    }

    [Fact]
    public void The_tournament_knows_neither_discounts_nor_extra_spins_and_feeds_no_event()
    {
        Account.ExtraSpins = 1;
        Account.GrantDiscount(50, 10, gambler.Now);
        var game = new TournamentGame(
            Gambler.Game,
            SpinHead: 20,
            () => new GameService(Gambler.Game, new(1_000, [new(1, 5)]), () => null)
        );
        Tournament.AddTo(gambler.World.House, game, game, game);
        var page = gambler.World.Client.Join(ServiceId.Game(Tournament.GameNumber));
        gambler.World.Until(() => page.Received.Count > 0, "the page");
        page.Offer(11, Gambler.Game);
        page.Offer(13, 0, 0, 0, 20);
        gambler.World.Until(() => gambler.Listener.Rounds.Count > 0, "the round");
        var round = gambler.Listener.Rounds.Single();
        // The full 2,000 are charged although a discount of 50 % is running, and the extra spin is
        // still there.
        Assert.Equal(
            (Economy.StartCoins - 2_000 + round.Win, 1, true, false),
            (Account.Coins.ToTell, Account.ExtraSpins, round.IsInTournament, round.FeedsEvents)
        );
    }

    [Fact]
    public void A_game_lets_nobody_in_below_its_level_unless_the_limit_is_lifted()
    {
        var (world, locked) = (gambler.World, ServiceId.Game(244));
        world.Client.Join(locked);
        world.Until(() => world.Client.Events.Contains("refused " + locked), "the refusal");
        Assert.Equal([0, 103, 0], gambler.Ask(0, 103, 3));

        // Lifted while the house is running: the next answer and the next seat must follow it
        // without a restart.
        world.House.IsLevelLimitLifted = true;
        Assert.Equal([0, 103, 1], gambler.Ask(0, 103, 3));
        var machine = world.Client.Join(ServiceId.Game(241));
        world.Until(() => machine.Received.Count > 0, "a seat");
    }
}
