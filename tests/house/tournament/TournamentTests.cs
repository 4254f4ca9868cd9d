/*
 * Plays tournaments through a real client connection and checks scores, rankings, notices and the
 * way a prize reaches the player. Open furnishes a World with three games whose Dealer always pays
 * the same win, Join opens the tournament's page, and JoinAndSpin also enters game 17 and spins
 * once. The tests send short byte messages with Offer and tell the answers apart by their first
 * byte. Time moves only when a test moves it, through the clock of the connection or the date by
 * which rounds are reckoned.
 */
using Communication;
using Game251;
using House;
using Lobby.Inbox;

namespace Tests.House;

public sealed class TournamentTests
{
    /// <summary>
    /// The first byte with which a game receives a spin; the page itself is sent 13 instead.
    /// </summary>
    private const byte SpinHead = 21;

    [Fact]
    public void Wins_alone_count_as_score_and_the_prize_is_paid_once_after_the_end()
    {
        using var world = Open(win: 60_000_000);
        var page = Join(world);
        // Behind the head 80 come the three games as two bytes each, the high byte first: 17, 240
        // and 243.
        Assert.Equal([80, 0, 17, 0, 240, 0, 243], Find(page, 80)[..7]);
        Assert.Equal(3, page.Received.Count(payload => payload[0] == 15));

        page.Offer(11, 17);
        page.Offer(13, 0, 0, 0, 50);
        // The first 28 comes on entering the game, so only the second can contain the score of the
        // spin.
        world.Until(() => page.Received.Count(payload => payload[0] == 28) == 2, "the rank after the spin");
        // the game sees its own head, and its answer comes through
        Assert.Equal([SpinHead, 0, 0, 0, 50], Find(page, 99)[1..]);
        // Place 1, then the score in six bytes: exactly the win of 60,000,000, with no stake taken
        // off.
        Assert.Equal([28, 1, .. 封包解析.數值轉byte_6(60_000_000)], page.Received.Last(payload => payload[0] == 28));
        Assert.Equal("200000", new 封包解析(Find(page, 27), 1).Get_String().Split(',')[0]);

        world.Clock.Advance(TimeSpan.FromHours(2));
        // a spin that was on its way when the time ran out
        page.Offer(13, 0, 0, 0, 50);
        // The late spin is still answered and its win still paid, though the round is over.
        world.Until(() => page.Received.Count(payload => payload[0] == 99) == 2, "the answer to a late spin");
        var coins = world.House.Accounts.Find(world.Client.Secret)!.Coins;
        world.Clock.Advance(TimeSpan.FromSeconds(1));
        world.Step();
        // The 1,000,000 he began with and two wins make 121,000,000; the prize must not be in it
        // yet, although time has run on.
        var balance = 1_000_000 + 2 * 60_000_000;
        Assert.Equal(balance, coins.Balance);

        page.Offer(12);
        world.Until(() => page.Received.Exists(payload => payload[0] == 26), "the prize");
        Assert.Equal([26, 1, .. 封包解析.數值轉byte_6(200_000)], Find(page, 26));
        // The assignment raises the expected balance to 121,200,000, and the check at the end uses
        // it again to show that reading the results pays nothing more.
        Assert.Equal(balance += 200_000, coins.Balance);
        world.Client.Leave(ServiceId.Game(Tournament.GameNumber));
        world.Until(() => world.Client.Events.Exists(what => what.Contains("closed")), "the page is left");
        var again = Join(world);
        again.Offer(30);
        world.Until(() => again.Received.Exists(payload => payload[0] == 30), "the results");
        // Game 17 in two bytes, place 1 and the prize in six bytes: eleven bytes together with the
        // two at the front.
        Assert.Equal([30, 1, 0, 17, 1, .. 封包解析.數值轉byte_6(200_000)], Find(again, 30)[..11]);
        Assert.Equal(balance, coins.Balance);
    }

    [Fact]
    public void Who_rests_is_told_when_others_pass_him_and_nothing_while_all_stands_still_or_is_over()
    {
        using var world = Open(win: 100_000);
        // The start is taken before time is moved, since HeardAt sets the date relative to this
        // round.
        var (start, page) = (TournamentRound.At(world.Date.UtcNow).Start, Join(world));
        page.Offer(11, 17);
        page.Offer(13, 0, 0, 0, 50);
        world.Until(() => page.Received.Count(payload => payload[0] == 25) == 2, "the ranking after the spin");
        Assert.Equal([28, 1, .. 封包解析.數值轉byte_6(100_000)], page.Received.Last(payload => payload[0] == 28));

        // In half a minute he hears of his place once and of the ranking once, in this order.
        Assert.Equal([28, 25], HeardAt(minute: 105));
        // The second byte is the place; he led after the spin and has not played since, so others
        // have passed him.
        Assert.InRange(page.Received[0][1], 2, 50);
        // The same minute again changes no score, so nothing may be sent.
        Assert.Empty(HeardAt(minute: 105));
        page.Offer(12);
        // the tournament's page shows no more than his own place
        Assert.Equal([28], HeardAt(minute: 10));
        // What comes here is dropped on purpose: the round closes at minute 110, and the end may
        // bring its own messages. Only the minute after it has to be silent.
        HeardAt(minute: 111);
        Assert.Empty(HeardAt(minute: 112));

        // half a minute of the connection, in which the tournament's clock stands at this minute
        IEnumerable<int> HeardAt(int minute)
        {
            // Empties the list first, so that the result holds nothing from before this half
            // minute.
            page.Received.Clear();
            for (var second = 0; second < 30; second++)
            {
                world.Clock.Advance(TimeSpan.FromSeconds(1));
                // Set anew in each second after the clock has moved, so that the connection lives
                // on while the rivals' scores stand still.
                world.Date.UtcNow = start.AddMinutes(minute);
                world.Step();
            }
            // The query is lazy and reads the list when it is enumerated, so a result must be used
            // before the next call clears it; the assertions do so at once.
            return page.Received.Select(payload => (int)payload[0]);
        }
    }

    [Fact]
    public void The_ranking_that_he_sees_last_is_the_one_by_which_the_prizes_go()
    {
        using var world = Open(win: 2_000_000);
        var page = JoinAndSpin(world);
        // Find returns the oldest match, so the earlier rankings have to go before the last one is
        // looked for.
        page.Received.Clear();
        world.Date.UtcNow = TournamentRound.At(world.Date.UtcNow).End;
        world.Clock.Advance(HouseServer.TickTime);
        world.Until(() => page.Received.Exists(payload => payload[0] == 25), "the last ranking");
        page.Offer(12);
        world.Until(() => page.Received.Exists(payload => payload[0] == 80), "the next tournament");
        page.Offer(30);
        world.Until(() => page.Received.Exists(payload => payload[0] == 30), "the results");
        var ranking = GameRankData.Read(new(Find(page, 25), 1));
        // The house has a single account, and its name picks the player's row out of the ranking.
        var own = ranking.Single(row => row.DisplayName == world.House.Accounts.All.Single().Name);
        // Byte 4 of the results is the place, which must agree with the last ranking shown.
        Assert.Equal((own.rank, 2_000_000), (Find(page, 30)[4], own.score));
    }

    [Fact]
    public void In_each_game_compete_those_whose_level_it_is_for_and_the_highest_leads()
    {
        var clock = new Engine.ManualClock();
        // Fifteen steps of 365 days try the levels at widely separated dates, since people's
        // levels depend on the day.
        for (var year = 0; year < 15; year++)
        {
            clock.Advance(TimeSpan.FromDays(365));
            var tournament = new Tournament(clock, []);
            var day = Days.Of(tournament.Round.Start);
            for (var place = 0; place < Tournament.Places; place++)
            {
                var levels = tournament
                    .RankingOf(new(tournament.Round.Number - 1), place)
                    .ConvertAll(rival => People.Find(rival.Name)!.LevelOn(day));
                Assert.Equal(12, levels.Count);
                // Both limits are the same place, so this demands equality: nobody may compete
                // below or above his level.
                Assert.All(levels, level => Assert.InRange(Tournament.PlaceOf(level), place, place));
                Assert.Equal(levels.Max(), levels[0]);
            }
        }
    }

    [Fact]
    public void Who_was_away_at_the_end_finds_his_prize_in_the_inbox()
    {
        using var world = Open(win: 60_000_000);
        var page = JoinAndSpin(world);
        var secret = world.Client.Secret;
        world.Client.Dispose();
        world.RestartHouse();
        // Sixty days pass while nobody is connected, and the prize must still be waiting.
        world.Date.UtcNow += TimeSpan.FromDays(60);
        // The same secret leads the new client to the same account.
        world.Client = new Client(world.Clock, $"127.0.0.1:{world.Line.Port}") { Secret = secret };
        world.UntilClientStands();

        var player = world.House.Accounts.Find(secret)!;
        // Checked before the tournament's page is opened again, so the prize cannot depend on that
        // visit.
        Assert.Equal(200_000, player.Gifts.Waiting(world.Date.UtcNow).Single().Amount);
        var again = Join(world);
        again.Offer(30);
        world.Until(() => again.Received.Exists(payload => payload[0] == 30), "the results");
        Assert.Equal([30, 1, 0, 17, 1, .. 封包解析.數值轉byte_6(200_000)], Find(again, 30)[..11]);
        Assert.DoesNotContain(again.Received, payload => payload[0] == 26);
        // 1,000,000 and one win of 60,000,000; the prize lies in the inbox and is not in the
        // balance as well.
        Assert.Equal(61_000_000, player.Coins.Balance);
    }

    [Theory]
    [InlineData("in the game")]
    [InlineData("on his way out of it")]
    [InlineData("in another game")]
    public void Who_is_gone_before_the_page_can_tell_of_his_prize_finds_it_in_the_inbox_once(string place)
    {
        using var world = Open(win: 60_000_000);
        var page = JoinAndSpin(world);
        var (player, end) = (world.House.Accounts.All.Single(), TournamentRound.At(world.Date.UtcNow).End);
        world.Date.UtcNow = end;
        // Here he has already asked to leave the game when the end is noticed.
        if (place == "on his way out of it")
            page.Offer(12);
        // Twenty ticks give the house time to notice the end while his connection is still there.
        for (var tick = 0; tick < 20; tick++)
        {
            world.Clock.Advance(HouseServer.TickTime);
            world.Step();
        }
        // In one case he leaves the tournament's service itself, in the others the mission
        // service; either way the prize must turn into a letter.
        if (place == "in another game")
            world.Client.Leave(ServiceId.Game(Tournament.GameNumber));
        else
            world.Client.Leave(ServiceId.Mission);
        world.Until(() => player.Gifts.Waiting(end).Any(gift => gift.Kind == EGiftIndex.Tournament), "the letter");

        var secret = world.Client.Secret;
        world.Client.Dispose();
        world.RestartHouse();
        world.Client = new Client(world.Clock, $"127.0.0.1:{world.Line.Port}") { Secret = secret };
        var again = Join(world);
        // The restarted house has its own account objects, so the old one would no longer show its
        // state.
        player = world.House.Accounts.Find(secret)!;
        // Single fails on a second letter, so neither the restart nor the new visit may add
        // another.
        Assert.Equal(
            200_000,
            player.Gifts.Waiting(end.AddDays(28)).Single(gift => gift.Kind == EGiftIndex.Tournament).Amount
        );
        Assert.DoesNotContain(again.Received, payload => payload[0] == 26);
        Assert.Equal(61_000_000, player.Coins.Balance);
    }

    [Fact]
    public void Who_has_gone_on_to_other_games_finds_his_prize_in_the_inbox_as_soon_as_the_tournament_ends()
    {
        using var world = Open(win: 60_000_000);
        var page = JoinAndSpin(world);
        page.Offer(12);
        world.Client.Leave(ServiceId.Game(Tournament.GameNumber));
        world.Until(() => world.Client.Events.Exists(what => what.Contains("closed")), "the page is left");
        // The end is read before the date moves, because at that very moment the round asked for
        // could be the next one.
        var (end, gifts) = (TournamentRound.At(world.Date.UtcNow).End, world.House.Accounts.All.Single().Gifts);
        world.Date.UtcNow = end;
        world.Until(() => gifts.Waiting(end).Any(gift => gift.Kind == EGiftIndex.Tournament), "the prize");
        Assert.Equal(200_000, gifts.Waiting(end).Single(gift => gift.Kind == EGiftIndex.Tournament).Amount);
    }

    [Fact]
    public void Who_has_played_before_the_house_was_closed_is_still_in_the_ranking_of_others()
    {
        using var world = Open(win: 60_000_000);
        var page = JoinAndSpin(world);
        var first = world.House.Accounts.All.Single().Name;
        world.Client.Dispose();
        world.RestartHouse();
        // Without a secret this client is a new player, and the first one is no longer connected.
        world.Client = new Client(world.Clock, $"127.0.0.1:{world.Line.Port}");
        var others = Join(world);
        others.Offer(11, 17);
        world.Until(() => others.Received.Exists(payload => payload[0] == 25), "the ranking");
        // With 60,000,000 the first player must still lead, so his score has outlived the restart.
        Assert.Equal(first, GameRankData.Read(new(Find(others, 25), 1))[0].DisplayName);
    }

    [Fact]
    public void Every_player_hears_when_it_ends_soon_and_when_the_next_one_opens()
    {
        using var world = Open(win: 0);
        world.UntilClientStands();
        var round = TournamentRound.At(world.Date.UtcNow);
        // Nine minutes before the end notice 3 is due, and at the start of the next round notice
        // 1. The client never opens the tournament's page.
        Hear(round.End.AddMinutes(-9), 3);
        Hear(new TournamentRound(round.Number + 1).Start, 1);
        // Two in all: neither notice may be repeated or sent under another number.
        Assert.Equal(2, world.Client.Main.Received.Count(payload => payload[1] == 46));

        void Hear(DateTime time, byte notice)
        {
            world.Date.UtcNow = time;
            // Only a message of exactly three bytes matches, with the notice as its last.
            world.Until(
                () => world.Client.Main.Received.Exists(payload => payload is [0, 46, var kind] && kind == notice),
                "the notice"
            );
        }
    }

    [Fact]
    public void Who_outgrows_his_game_takes_his_score_along()
    {
        using var world = Open(win: 60_000_000);
        var page = JoinAndSpin(world);
        // Level 21 moves him out of game 17 and into the range of game 240.
        world.House.Accounts.Find(world.Client.Secret)!.Level = 21;
        page.Offer(11, 240);
        // The third 28 belongs to entering the new game, after those for the first entry and the
        // spin; no spin follows, so the score must have come along.
        world.Until(() => page.Received.Count(payload => payload[0] == 28) == 3, "the other ranking");
        Assert.Equal([28, 1, .. 封包解析.數值轉byte_6(60_000_000)], page.Received.Last(payload => payload[0] == 28));
    }

    [Theory]
    [InlineData(0, 240, "等級")] // the game of another level
    [InlineData(115, 17, "開放")] // the break before the next one
    public void Turns_away_with_a_reason(int minutes, byte game, string reason)
    {
        using var world = Open(win: 1);
        world.Clock.Advance(TimeSpan.FromMinutes(minutes));
        var page = Join(world);
        page.Offer(11, game);
        page.Offer(13, 0, 0, 0, 50);
        // The request for the results goes last, and its answer marks the point at which the
        // refused spin would have been heard of.
        page.Offer(30);
        world.Until(() => page.Received.Exists(payload => payload[0] == 30), "the last answer");
        var refusal = Find(page, 11);
        // The byte after the head is 0 for a refusal, and the reason follows as text.
        Assert.Equal(0, refusal[1]);
        Assert.Contains(reason, new 封包解析(refusal, 2).Get_String());
        // A 99 would come from the Dealer, so the spin must not have reached the game.
        Assert.DoesNotContain(page.Received, payload => payload[0] == 99);
    }

    [Theory]
    [InlineData(109, 12)]
    [InlineData(110, 14)]
    [InlineData(120, 14)]
    public void In_a_break_the_page_counts_down_to_the_next_one(int minutes, int hour)
    {
        using var world = Open(win: 1);
        world.Clock.Advance(TimeSpan.FromMinutes(minutes));
        // The time begins at byte 7, behind the head and three game numbers of two bytes each.
        var start = new 封包解析(Find(Join(world), 80), 7).Get_DateTime();
        // Up to minute 109 the page names the round of 12 o'clock UTC; from 110 on it names the
        // one at 14, which has just begun at 120.
        Assert.Equal(hour, start.ToUniversalTime().Hour);
    }

    [Theory]
    [InlineData(3, "123 123 123 123")]
    [InlineData(5, "123 234 345 145")]
    public void More_than_three_games_take_turns_and_the_lowest_is_for_beginners(int count, string rounds)
    {
        // No game is opened here, so the factories may be null.
        var games = Enumerable.Range(1, count).Select(game => new TournamentGame((ushort)game, SpinHead, null!));
        var tournament = new Tournament(new Engine.ManualClock(), [.. games]);
        // A window of three moves on by one each round and wraps around: with five games, 345 is
        // followed by 4, 5 and 1, listed in order as 145. With three games nothing changes.
        Assert.Equal(
            rounds.Split(' '),
            Enumerable
                .Range(0, 4)
                .Select(round => string.Concat(tournament.GamesOf(new(round)).Select(it => it.Number)))
        );
    }

    /// <summary>
    /// Sets up games 17, 240 and 243, which differ only in number; each session gets its own Dealer
    /// with the same win.
    /// </summary>
    private static World Open(long win) =>
        new(house =>
            Tournament.AddTo(
                house,
                new(17, SpinHead, () => new Dealer(win)),
                new(240, SpinHead, () => new Dealer(win)),
                new(243, SpinHead, () => new Dealer(win))
            )
        );

    /// <summary>
    /// Brings the client to its feet if need be, and returns only when three messages with head 15
    /// have arrived, so a test can send at once.
    /// </summary>
    private static Client.Receiver Join(World world)
    {
        if (!world.Client.Stands)
            world.UntilClientStands();
        var page = world.Client.Join(ServiceId.Game(Tournament.GameNumber));
        world.Until(() => page.Received.Count(payload => payload[0] == 15) >= 3, "the tournament's page");
        return page;
    }

    /// <summary>He has seen his place after the spin, and the ranking.</summary>
    private static Client.Receiver JoinAndSpin(World world)
    {
        var page = Join(world);
        page.Offer(11, 17);
        page.Offer(13, 0, 0, 0, 50);
        world.Until(() => page.Received.Count(payload => payload[0] == 25) == 2, "the ranking after the spin");
        return page;
    }

    /// <summary>
    /// Gives the oldest message with this head and throws if there is none, so wait for it first;
    /// for the newest the tests use Last.
    /// </summary>
    private static byte[] Find(Client.Receiver page, byte head) => page.Received.First(payload => payload[0] == head);

    /// <summary>Always wins, brings a new level each time, and tells what it was asked.</summary>
    private sealed class Dealer(long win) : HouseService
    {
        public override void Received(byte[] payload)
        {
            // A whole level's experience for each spin, so that playing also changes the player's
            // level.
            Account.GainExperience(Account.ExperienceOfLevel);
            // Pays the win without taking a stake, which is why one spin leaves exactly 1,000,000
            // plus the win.
            Account.Coins.Pay(win);
            Account.Coins.CountWin(win);
            // Puts 99 before the request it was given, so a test can see both that the game was
            // reached and with which bytes.
            Send([99, .. payload]);
        }
    }
}
