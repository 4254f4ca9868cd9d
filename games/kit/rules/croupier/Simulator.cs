using System.Globalization;

namespace Games.Kit;

/// <summary>What a game gives back over many spins.</summary>
/// <param name="Return">Of all that was bet, the part that was won.</param>
/// <param name="HitRate">The part of the spins that win something.</param>
/// <param name="FeatureRate">The part of the spins that bring free games or the like.</param>
/// <param name="FeatureReturn">The part of the return that comes from those spins.</param>
/// <param name="LongestDrought">Spins in a row that gave back less than the bet.</param>
/// <param name="Best">The greatest win, as a multiple of the bet.</param>
public sealed record Odds(
    double Return,
    double HitRate,
    double FeatureRate,
    double FeatureReturn,
    double BigWinRate,
    int LongestDrought,
    double Best
)
{
    public override string ToString() =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"return {Return:P1} (features {FeatureReturn:P1}), a win every {1 / HitRate:0.0} spins, "
                + $"a feature every {1 / FeatureRate:0}, 15 times the bet every {1 / BigWinRate:0}, "
                + $"up to {LongestDrought} poor spins in a row, best {Best:0} times the bet"
        );
}

/// <summary>Measures the odds of a game.</summary>
public static class Simulator
{
    private const int Bet = 10_000;
    private const int BigWin = 15;

    /// <summary>Each has its own seed. Their number is fixed, so that every machine measures the same spins.</summary>
    private const int Threads = 4;

    /// <param name="create">Makes a croupier for each thread.</param>
    public static Odds Run(Func<Croupier> create, int spins, int seed = 1)
    {
        var tallies = new Tally[Threads];
        Parallel.For(0, Threads, i => tallies[i] = Count(create(), spins / Threads, new Random(seed + i)));
        var all = tallies.Aggregate((a, b) => a + b);
        return new(
            all.Won / all.Spins,
            all.Hits / all.Spins,
            all.Features / all.Spins,
            all.WonInFeatures / all.Spins,
            all.BigWins / all.Spins,
            all.LongestDrought,
            all.Best
        );
    }

    private static Tally Count(Croupier croupier, int spins, Random random)
    {
        var tally = new Tally { Spins = spins };
        var drought = 0;
        for (var i = 0; i < spins; i++)
        {
            var spin = croupier.Draw(random, Bet);
            var times = spin.Times;
            tally.Won += times;
            tally.Hits += times > 0 ? 1 : 0;
            tally.BigWins += times >= BigWin ? 1 : 0;
            tally.Best = Math.Max(tally.Best, times);
            if (spin.HasFeature)
            {
                tally.Features++;
                tally.WonInFeatures += times;
            }
            drought = times < 1 ? drought + 1 : 0;
            tally.LongestDrought = Math.Max(tally.LongestDrought, drought);
        }
        return tally;
    }

    private struct Tally
    {
        public double Spins,
            Won,
            Hits,
            Features,
            WonInFeatures,
            BigWins,
            Best;

        public int LongestDrought;

        public static Tally operator +(Tally a, Tally b) =>
            new()
            {
                Spins = a.Spins + b.Spins,
                Won = a.Won + b.Won,
                Hits = a.Hits + b.Hits,
                Features = a.Features + b.Features,
                WonInFeatures = a.WonInFeatures + b.WonInFeatures,
                BigWins = a.BigWins + b.BigWins,
                Best = Math.Max(a.Best, b.Best),
                LongestDrought = Math.Max(a.LongestDrought, b.LongestDrought),
            };
    }
}
