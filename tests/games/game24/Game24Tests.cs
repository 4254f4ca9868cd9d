using Game24;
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
        var game = games.First(game => game.Stops is [var stop, var second, _] && stop == left && second == stop1);
        Assert.Equal([left, stop1, stop2], game.Stops);
        Assert.Equal(points, game.Points);
        Assert.Equal(prize == Prize.Replay && round == 0, game.replay);
    }

    [Fact]
    public void A_line_pays_its_first_fitting_type()
    {
        Assert.Equal(LineType.Cherry, Page.thisLineType(Symbol.Cherry, Symbol.Cow, Symbol.Seven));
        Assert.Equal(LineType.None, Page.thisLineType(Symbol.Cherry, Symbol.Cherry, Symbol.Cow));
        Assert.Equal(LineType.BarBarSeven, Page.thisLineType(Symbol.Bar, Symbol.Bar, Symbol.Seven));
        // bar, cow, cow on the centre line pays in the last games of a bounty only
        int[] stops = [6, 0, 8];
        Assert.Equal(LineType.BarCowCow, Page.thisLineType(Strips.At(0, 7), Strips.At(1, 1), Strips.At(2, 9)));
        Assert.Equal(0, Page.countPointForThisPage(stops, new(1)));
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

    [Fact]
    public void Every_bet_has_fair_odds()
    {
        var croupier = new Game24.Croupier();
        foreach (var level in Enumerable.Range(1, Stake.MostLevels))
        {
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
}
