/*
 * Checks the rules of game 24 and the house that deals it. The first tests work out stops, points
 * and promised lines directly from a stake, a prize and reel positions. The others talk to a
 * croupier in packets through a Seat, which names the deal to come and records money, sent packets
 * and rounds. SitDown must come first, as its answer holds the reels' starts; then a run packet
 * takes the stake and a stops packet settles the game.
 */
using Game24;
using Games.Kit;
using Xunit.Abstractions;

namespace Tests.Games;

public sealed class Game24Tests(ITestOutputHelper output)
{
    [Theory]
    // level, bounty round and games, prize class, the left reel's stop, the starts of the others, their stops, points
    [InlineData(1, 0, 0, 22, 1, 10, 4, 1, 1, 15)]
    [InlineData(1, 0, 0, 22, 1, 10, 10, 1, 9, 0)] // the seven is missed
    [InlineData(1, 0, 0, 1, 4, 10, 10, 9, 8, 1)]
    [InlineData(1, 1, 5, 1, 9, 10, 10, 9, 8, 15)] // one line alone counts
    [InlineData(1, 1, 20, 6, 9, 10, 10, 9, 8, 6)]
    [InlineData(2, 0, 0, 4, 1, 7, 7, 7, 6, 2)]
    [InlineData(3, 0, 0, 19, 8, 10, 10, 18, 8, 15)]
    public void The_stops_follow_from_the_prize_and_the_starts(
        int level,
        int round,
        int times,
        int prize,
        int left,
        int start1,
        int start2,
        int stop1,
        int stop2,
        int points
    )
    {
        // where the left reel starts decides on the line, and on its own stop
        var games = Enumerable
            .Range(0, Strips.Length)
            .Select(start => new Game24CentralDogma(new(level, round, times), prize, [start, start1, start2]));
        // First throws if no start of the left reel leads to the wanted first two stops, so the
        // search is itself a check; the third stop is compared below.
        var game = games.First(game => game.Stops is [var stop, var second, _] && stop == left && second == stop1);
        Assert.Equal([left, stop1, stop2], game.Stops);
        Assert.Equal(points, game.Points);
        // The replay prize gives a replay only outside a bounty.
        Assert.Equal(prize == Prize.Replay && round == 0, game.replay);
    }

    [Fact]
    public void A_line_pays_its_first_fitting_type()
    {
        // A cherry on the left pays beside a cow and a seven, but two cherries and a cow pay
        // nothing.
        Assert.Equal(LineType.Cherry, Page.thisLineType(Symbol.Cherry, Symbol.Cow, Symbol.Seven));
        Assert.Equal(LineType.None, Page.thisLineType(Symbol.Cherry, Symbol.Cherry, Symbol.Cow));
        Assert.Equal(LineType.BarBarSeven, Page.thisLineType(Symbol.Bar, Symbol.Bar, Symbol.Seven));
        // bar, cow, cow on the centre line pays in the last games of a bounty only
        int[] stops = [6, 0, 8];
        // The centre line lies one place behind each stop: 6, 0 and 8 show places 7, 1 and 9.
        Assert.Equal(LineType.BarCowCow, Page.thisLineType(Strips.At(0, 7), Strips.At(1, 1), Strips.At(2, 9)));
        Assert.Equal(0, Page.countPointForThisPage(stops, new(1)));
        // With 8 games left the line pays 15, with 9 left nothing, so the changed rule covers
        // exactly the last eight.
        Assert.Equal(15, Page.countPointForThisPage(stops, new(1, 1, 8)));
        Assert.Equal(0, Page.countPointForThisPage(stops, new(1, 1, 9)));
    }

    [Theory]
    [InlineData(new[] { 2, 2, 9 }, new[] { true, true, false }, 2, true)]
    [InlineData(new[] { 2, 2, 9 }, new[] { true, true, false }, 1, false)] // the line is not open
    [InlineData(new[] { 2, 2, 9 }, new[] { true, true, true }, 3, false)]
    [InlineData(new[] { 7, 0, 2 }, new[] { true, false, true }, 2, true)] // bar and seven, with a bar between them
    [InlineData(new[] { 7, 2, 0 }, new[] { true, true, false }, 2, false)]
    public void Two_stopped_reels_may_promise_a_third(int[] stops, bool[] isStopped, int level, bool isReach) =>
        Assert.Equal(isReach, Page.passibleLine(stops, isStopped, new(level)));

    [Theory]
    [InlineData(0)]
    [InlineData(1)] // the client reports other stops
    public void The_house_pays_the_page_that_it_has_dealt_and_pays_it_once(int wrong)
    {
        var (seat, croupier) = SitDown();
        seat.Deal = "bells";
        // The last byte is the level, at 10,000 each: 3 costs 30,000.
        croupier.Received([Packets.Run, 0, 0, 0, 3]);
        Assert.Equal(Seat.Purse - 30_000, seat.Money);
        var run = Packets.Game24RunPacket.Read(seat.Sent[^1]);
        // Rebuilds the game as a client would, from the stake and prize of the run packet and the
        // starts in the first packet sent.
        var game = new Game24CentralDogma(run.Stake, run.Prize, Packets.Machine.Read(seat.Sent[0]).Starts);
        // The modulo keeps a shifted stop on the strip. The points stay right, so only the stops
        // differ from the deal.
        byte[] report = Packets.WriteStops(game.Points, [(game.Stops[0] + wrong) % Strips.Length, .. game.Stops[1..]]);
        croupier.Received(report);
        var check = Packets.Game24CheckPacket.Read(seat.Sent[^1]);
        Assert.Equal((wrong == 0, game.Points), (check.IsAccepted, check.Points));
        Assert.InRange(game.Points, 15, 19);
        Assert.Equal(Seat.Purse - 30_000 + game.Points * 10_000, seat.Money);
        Assert.Equal(seat.Money, check.Money);
        // The same report again must neither pay nor add a round.
        croupier.Received(report);
        Assert.Equal(check.Money, seat.Money);
        Assert.Single(seat.Rounds);
    }

    [Fact]
    public void A_replay_is_free_and_at_the_same_bet()
    {
        var (seat, croupier) = SitDown();
        Play(seat, croupier, 2, "replay");
        Assert.Equal(Seat.Purse - 20_000, seat.Money);
        croupier.Received([Packets.Run, 0, 0, 0, 3]);
        // A replay is bound to its bet: the run at level 3 is answered by the bare command byte,
        // and the replay stays open for level 2.
        Assert.Equal([Packets.Run], seat.Sent[^1]);
        Play(seat, croupier, 2, "plain");
        Assert.Equal(Seat.Purse - 20_000, seat.Money);
        // a client that has started anew knows nothing of it
        Play(seat, croupier, 1, "replay");
        croupier.Received([11, 1]);
        // The last game's 10,000 comes back with the new start, as its replay can no longer be
        // played: 30,000 spent becomes 20,000 again.
        Assert.Equal(Seat.Purse - 20_000, seat.Money);
    }

    [Fact]
    public void A_drawn_bounty_comes_with_the_next_game_at_the_latest_and_lasts_thirty()
    {
        var (seat, croupier) = SitDown();
        seat.Pay(1_000_000);
        Play(seat, croupier, 1, "bonus game");
        var check = Packets.Game24CheckPacket.Read(seat.Sent[^1]);
        // The bounty may begin with the game that draws it; if not, one more game must bring it.
        if (check.BountyTimes == 0)
            check = Play(seat, croupier, 1, "plain");
        Assert.Equal((1, 30, 0), (check.BountyRound, check.BountyTimes, check.Runs));
        // The games that leave 29 to 8 are played at level 3, the last eight at level 1.
        for (var left = 29; left >= 0; left--)
            Assert.Equal(left, Play(seat, croupier, left > 7 ? 3 : 1, "plain").BountyTimes);
    }

    [Fact]
    public void Every_bet_has_fair_odds()
    {
        var croupier = new Game24.Croupier();
        foreach (var level in Enumerable.Range(1, Stake.MostLevels))
        {
            // A fixed seed for each level repeats the same draws, so the range below doesn't fail
            // by chance from run to run.
            var random = new Random(level);
            var bet = level * croupier.Protocol.BetUnit;
            var spins = Enumerable.Range(0, 300_000).Select(_ => croupier.Draw(random, bet)).ToArray();
            var back = spins.Average(spin => spin.Times);
            output.WriteLine(
                $"{level}: {back:P1}, a win every {1 / spins.Average(spin => spin.Win > 0 ? 1.0 : 0):0.0}, "
                    + $"a bounty every {1 / spins.Average(spin => spin.HasFeature ? 1.0 : 0):0}"
            );
            Assert.InRange(back, 0.88, 0.97);
        }
    }

    private static (Seat, SlotCroupier) SitDown()
    {
        var seat = new Seat();
        var croupier = new Game24.Croupier { Seat = seat };
        croupier.Received([11, 1]);
        return (seat, croupier);
    }

    /// <summary>
    /// Reports stops 0, 0, 0 and no points whatever was dealt, which is enough because the house
    /// pays by its own deal. The run must be accepted, or the last packet is not a check.
    /// </summary>
    private static Packets.Game24CheckPacket Play(Seat seat, SlotCroupier croupier, int level, string deal)
    {
        seat.Deal = deal;
        croupier.Received([Packets.Run, 0, 0, 0, (byte)level]);
        croupier.Received(Packets.WriteStops(0, [0, 0, 0]));
        return Packets.Game24CheckPacket.Read(seat.Sent[^1]);
    }
}
