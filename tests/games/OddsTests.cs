using Communication;
using Engine;
using Games.Kit;
using House;
using Public;
using Xunit.Abstractions;

namespace Tests.Games;

/// <summary>What the games give back to their players. The figures are printed with the test.</summary>
[Trait("Category", "EveryGame")]
public sealed class OddsTests(ITestOutputHelper output)
{
    /// <summary>At most so many of a game's features may win less than the bet.</summary>
    private const double MostPoorFeatures = 0.1;

    /// <summary>The slowest achievement takes 9,000 on average: a game that is dealt anew must not fail by bad luck.</summary>
    private const int MostRoundsForAchievement = 60_000;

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

    [Theory]
    [MemberData(nameof(Games))]
    public void Every_achievement_can_be_reached(int number)
    {
        if (OtherGames.All.Contains(number))
            return;
        var play = SitDownAt(number);
        var missing = Achievement.All.Where(one => one.Game == number).ToDictionary(one => one, one => one.Target);
        for (var rounds = 0; missing.Count > 0 && rounds < MostRoundsForAchievement; rounds++)
        {
            var round = play();
            foreach (var one in missing.Keys.Where(one => one.IsFedBy(round)).ToArray())
                if (--missing[one] == 0)
                    missing.Remove(one);
        }
        Assert.Empty(missing);
    }

    /// <summary>What an achievement counts also counts when it comes in a feature, or second.</summary>
    [Theory]
    [InlineData(7, "bonus game", "several signs")]
    [InlineData(28, "bonus game", "four bursts")]
    [InlineData(29, "angel wins", "demon wins")]
    [InlineData(32, "bonus game", "both ends")]
    [InlineData(37, "bonus game", "two colours")]
    public void One_round_can_have_both_feats(int number, string deal, string feat)
    {
        var play = SitDownAt(number, deal);
        var feats = Enumerable.Range(0, 200).Select(_ => play().Feats).FirstOrDefault(feats => feats.Contains(feat));
        Assert.Contains(deal, feats ?? []);
    }

    [Theory]
    [InlineData(61, "super wilds")]
    [InlineData(67, "respins")]
    public void For_missions_these_are_free_games(int number, string deal)
    {
        var play = SitDownAt(number, deal);
        // one round may bring plain free games, too
        Assert.All(Enumerable.Range(0, 10), _ => Assert.True(play().HasFreeGames));
    }

    /// <summary>However rare, what a game's help pages tell of is within a player's reach.</summary>
    /// <param name="rounds">In so many it comes once, or more often.</param>
    [Theory]
    [InlineData(59, "fifth inning", 20_000)]
    [InlineData(222, "three wild reels", 6_000)]
    [InlineData(230, "retrigger", 11_000)]
    [InlineData(248, "top jackpot", 12_000)]
    public void What_a_game_promises_comes(int number, string feat, int rounds)
    {
        // so often that luck hardly matters
        const int times = 10;
        var play = SitDownAt(number);
        var came = Enumerable.Range(0, times * rounds).Count(_ => play().Feats.Contains(feat));
        output.WriteLine($"{feat}: {came}");
        Assert.InRange(came, times, int.MaxValue);
    }

    /// <summary>Plays real bets, since a machine's meters and states decide on what comes.</summary>
    private static Func<SettledRound> SitDownAt(int number, string? deal = null)
    {
        var (seat, croupier) = (new Seat { Deal = deal }, Croupier.Create(number));
        var unit = croupier.Protocol.BetUnit;
        seat.Pay(1_000_000_000_000);
        croupier.Seat = seat;
        croupier.Received([11, 1]);
        return () =>
        {
            seat.Rounds.Clear();
            // game 24 has three bets of its own, games 29 and 78 add something to the request
            foreach (var bet in ((int[])[72_000, 10_000, 20_000, 30_000]).Where(bet => bet % unit == 0))
            foreach (
                var more in (byte[][])
                    [
                        [],
                        [0, 0],
                        封包解析.數值轉byte_4(bet / unit),
                    ]
            )
            {
                croupier.Received([croupier.Protocol.Bet, .. 封包解析.數值轉byte_4(bet / unit), .. more]);
                croupier.RoundShown();
                if (seat.Rounds is [var (_, win, feats)])
                    return new(number, bet, win) { Feats = feats };
            }
            throw new InvalidOperationException("No bet is taken.");
        };
    }

    private static void AssertIn(FloatRange range, double value, string name) =>
        Assert.True(
            value >= range.Min && value <= range.Max,
            $"{name} is {value:0.###}, not {range.Min} to {range.Max}."
        );
}
