using Games.Kit;

namespace Tests.Games;

/// <summary>What a game gives back over many spins.</summary>
/// <param name="Return">Of all that was bet, the part that was won.</param>
/// <param name="HitRate">The part of the spins that win something.</param>
/// <param name="FeatureRate">The part of the spins that bring free games or the like.</param>
/// <param name="FeatureReturn">The part of the return that comes from those spins.</param>
/// <param name="EmptyFeatures">The features that win nothing, as a part of all.</param>
/// <param name="PoorFeatures">Those that win less than the bet, the empty ones too.</param>
/// <param name="LongestDrought">Spins in a row that gave back less than the bet.</param>
/// <param name="Best">The greatest win, as a multiple of the bet.</param>
internal sealed record Odds(
    double Return,
    double HitRate,
    double FeatureRate,
    double FeatureReturn,
    double EmptyFeatures,
    double PoorFeatures,
    double BigWinRate,
    int LongestDrought,
    double Best
)
{
    public override string ToString()
    {
        var features =
            FeatureRate == 0
                ? ""
                : $"a feature every {1 / FeatureRate:0} ({EmptyFeatures:P2} win nothing, {PoorFeatures:P1} less than the bet), ";
        return $"return {Return:P1} (features {FeatureReturn:P1}), a win every {1 / HitRate:0.0} spins, {features}"
            + $"15 times the bet every {1 / BigWinRate:0}, "
            + $"up to {LongestDrought} poor spins in a row, best {Best:0} times the bet";
    }
}

/// <summary>Measures the odds of a game.</summary>
internal static class Simulator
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
            all.FeatureSpins / all.Spins,
            all.WonInFeatures / all.Spins,
            all.EmptyFeatures / Math.Max(1, all.Features),
            all.PoorFeatures / Math.Max(1, all.Features),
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
                tally.FeatureSpins++;
                tally.WonInFeatures += times;
            }
            foreach (var won in spin.Features)
            {
                tally.Features++;
                tally.EmptyFeatures += won <= 0 ? 1 : 0;
                tally.PoorFeatures += won < spin.TotalBet ? 1 : 0;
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
            FeatureSpins,
            WonInFeatures,
            Features,
            EmptyFeatures,
            PoorFeatures,
            BigWins,
            Best;

        public int LongestDrought;

        public static Tally operator +(Tally a, Tally b) =>
            new()
            {
                Spins = a.Spins + b.Spins,
                Won = a.Won + b.Won,
                Hits = a.Hits + b.Hits,
                FeatureSpins = a.FeatureSpins + b.FeatureSpins,
                WonInFeatures = a.WonInFeatures + b.WonInFeatures,
                Features = a.Features + b.Features,
                EmptyFeatures = a.EmptyFeatures + b.EmptyFeatures,
                PoorFeatures = a.PoorFeatures + b.PoorFeatures,
                BigWins = a.BigWins + b.BigWins,
                Best = Math.Max(a.Best, b.Best),
                LongestDrought = Math.Max(a.LongestDrought, b.LongestDrought),
            };
    }
}
