/*
 * Derives fixed betting traits from a name and turns them into bets, one amount per area. The
 * table calls Choose for a made-up player who has not bet yet and lays the result. The random
 * source passed in varies only the amounts and, for some styles, the areas.
 */
namespace Games.Kit;

/// <summary>How a made-up player bets. It follows from his name, so he plays alike whenever he is met.</summary>
internal sealed class Habit
{
    private const int MostDoublings = 4;
    private const int ManyAreas = 40;

    private readonly Style style;
    private readonly int luckyNumber;

    /// <summary>The part of an area's limit that he usually bets.</summary>
    private readonly double boldness;

    public Habit(string name)
    {
        // Folded by hand because string hash codes differ between runs; reordering the draws below
        // would change the players' habits.
        var nature = new Random(name.Aggregate(17, (seed, letter) => seed * 31 + letter));
        style = nature.GetItems(Enum.GetValues<Style>(), 1)[0];
        luckyNumber = nature.Next(1000);
        // Cubing keeps most players timid: a draw of 0.5 gives 0.0575, and the result stays below
        // 0.32.
        boldness = 0.02 + 0.3 * Math.Pow(nature.NextDouble(), 3);
    }

    private enum Style
    {
        Loyal,
        FollowsStreaks,
        BreaksStreaks,
        DoublesAfterLosses,
        Scatters,
        LongShots,
    }

    public long[] Choose(HouseTable table, TablePlayer player, Random random)
    {
        var bets = new long[table.Areas];
        var even = table.EvenAreas;
        var favourite = even[luckyNumber % even.Count];
        var others = Enumerable.Range(0, table.Areas).Except(even).ToArray();
        // where there are many areas, everybody has some of his own
        for (var i = 0; i < others.Length / ManyAreas; i++)
            Put(others[(luckyNumber + 19 * (i + 1)) % others.Length], 3);
        switch (style)
        {
            case Style.Loyal:
                Put(favourite);
                Put(others[luckyNumber % others.Length]);
                break;
            case Style.FollowsStreaks:
                Put(table.LastEvenWinner ?? favourite);
                break;
            case Style.BreaksStreaks:
                Put(even.First(area => area != table.LastEvenWinner));
                break;
            case Style.DoublesAfterLosses:
                // Three losses in a row give 8 times the usual bet, four or more give 16.
                Put(favourite, 1 << Math.Min(player.LostInARow, MostDoublings));
                break;
            case Style.Scatters:
                Put(even[random.Next(even.Count)]);
                goto case Style.LongShots;
            case Style.LongShots:
                // With 36 others he draws 1 to 5 areas, possibly repeated.
                foreach (var area in random.GetItems(others, random.Next(1, 3 + others.Length / 12)))
                    Put(area);
                break;
        }
        return bets;

        void Put(int area, int times = 1)
        {
            var most = table.Limit(area, player.Level) / table.Unit;
            var usual = Math.Max(1, (long)(most * boldness * (0.6 + 0.8 * random.NextDouble())));
            // Capped in whole chips, so the multiplier cannot exceed the limit; a repeated area is
            // overwritten, not added to.
            bets[area] = Math.Min(usual * times, most) * table.Unit;
        }
    }
}
