using Engine;
using Games.Kit;
using Xunit.Abstractions;

namespace Tests.Games;

/// <summary>What the games give back to their players. The figures are printed with the test.</summary>
[Trait("Category", "EveryGame")]
public sealed class OddsTests(ITestOutputHelper output)
{
    public static TheoryData<int> Games => Casino.GamesUnderTest;

    [Theory]
    [MemberData(nameof(Games))]
    public void The_odds_are_what_the_game_says(int number)
    {
        var game = GameBook.Find(number)!;
        var odds = Simulator.Run(() => Croupier.Create(number), game.Traits.MeasuredRounds);
        output.WriteLine($"Game {number}: {odds}");
        AssertIn(game.Traits.Return, odds.Return, nameof(GameTraits.Return));
        AssertIn(game.Traits.WinEvery, 1 / odds.HitRate, nameof(GameTraits.WinEvery));
        if (game.Traits.FeatureEvery is { } every)
            AssertIn(every, 1 / odds.FeatureRate, nameof(GameTraits.FeatureEvery));
        else
            Assert.True(odds.FeatureRate == 0, "The game says that it has no feature, and its croupier deals some.");
    }

    private static void AssertIn(FloatRange range, double value, string name) =>
        Assert.True(
            value >= range.Min && value <= range.Max,
            $"{name} is {value:0.###}, not {range.Min} to {range.Max}."
        );
}
