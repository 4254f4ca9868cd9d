using Games.Kit;

namespace Game21;

/// <summary>Deals the shots of a hunt: they go on until one misses.</summary>
public static class HuntDealer
{
    /// <summary>
    /// What the first animal brings, in eighths of the total bet: elephant, boar, monkey. Each further one brings a half more.
    /// </summary>
    public static readonly int[] Prizes = [24, 12, 8];

    private static readonly Deck Animals = Deck.Of(2, 3, 4);

    /// <summary>In percent, for each shot.</summary>
    private static readonly int[] HitChances = [.. Tables.Load<int>(21, "shots.txt").Select(row => row[0])];

    public static IEnumerable<Shot> Deal(Random random, int totalBet)
    {
        foreach (var (hits, chance) in HitChances.Index())
        {
            var animal = Animals.Draw(random);
            var isHit = random.Next(100) < chance;
            yield return new(animal, isHit ? (long)Prizes[animal] * (2 + hits) / 2 * totalBet / Pays.BetParts : 0);
            if (!isHit)
                yield break;
        }
    }
}
