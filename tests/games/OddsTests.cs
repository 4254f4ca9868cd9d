using Engine;
using Games.Kit;
using Xunit.Abstractions;

namespace Tests.Games;

/// <summary>What the games give back to their players. The figures are printed with the test.</summary>
[Trait("Category", "EveryGame")]
public sealed class OddsTests(ITestOutputHelper output)
{
    /// <summary>At most so many of a game's features may win less than the bet.</summary>
    private const double MostPoorFeatures = 0.1;

    private static readonly string[] BothFeatures =
    [
        "bonus and free games",
        "free games and bonus",
        "wheel and free games",
        "two features",
    ];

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
        Assert.Equal(0, odds.EmptyFeatures);
        Assert.InRange(odds.PoorFeatures, 0, MostPoorFeatures);
    }

    /// <summary>The measure of features counts what the house's missions and the deals call one, and each by itself.</summary>
    [Theory]
    [MemberData(nameof(Games))]
    public void What_is_dealt_as_a_feature_is_measured_as_one(int number)
    {
        if (Croupier.Create(number) is not SlotCroupier croupier)
            return;
        croupier.Seat = new Seat();
        foreach (var deal in croupier.Deals.Intersect(["free games", "bonus game", "respins", "chest"]))
            Assert.NotEmpty(croupier.Draw(new(1), 10_000, deal).Features);
        foreach (var deal in croupier.Deals.Intersect(BothFeatures))
            Assert.True(croupier.Draw(new(1), 10_000, deal).Features.Count > 1, deal);
    }

    private static void AssertIn(FloatRange range, double value, string name) =>
        Assert.True(
            value >= range.Min && value <= range.Max,
            $"{name} is {value:0.###}, not {range.Min} to {range.Max}."
        );
}
