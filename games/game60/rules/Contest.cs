using Games.Kit;

namespace Game60;

/// <summary>The house's side of the eating contest: draws what each animal eats, and the prize of the wheel.</summary>
public static class Contest
{
    /// <summary>The wheel's prize of all scores together.</summary>
    public const int AllScores = 9;

    /// <summary>No animal gets a further meal after so many hundredths of a second.</summary>
    private const int TimeForMeals = 1500;

    /// <summary>One in so many comes with a great appetite, and is soon asleep.</summary>
    private const int GluttonEvery = 5;

    private const int WakesEvery = 3;

    private static readonly Deck Speeds = Deck.Of(1, 2, 1);

    /// <summary>From the golden apple to the pumpkin.</summary>
    private static readonly Deck Foods = Deck.Of(3, 65, 20, 6, 3, 1, 1, 1);
    private static readonly Deck Feast = Deck.Of(1, 1, 2, 3, 5, 6, 6, 6);

    /// <summary>The four places, then 2, 3, 5, 10 and 100 times the own score, and all scores.</summary>
    private static readonly Deck Prizes = Deck.Of(60, 50, 40, 30, 560, 160, 50, 8, 1, 41);

    public static DealtRound Deal(Random random, int totalBet)
    {
        PacketInfo contest;
        GameInfo played;
        // equal scores would leave a place empty that the wheel may name
        do
        {
            contest = new(
                [.. Enumerable.Range(0, BonusData.Animals).Select(_ => DealMeals(random))],
                random.Next(BonusData.Animals),
                Prizes.Draw(random)
            );
            played = DramaSolver.GetGameInfo(contest, totalBet, playerChoose: 0, random);
        } while (played.resultInfo.DistinctBy(result => result.iRank).Count() < BonusData.Animals);
        return new(Messages.WriteBonus(contest), played.wheelResultInfo.lTotalWin);
    }

    public static bool HasNap(byte[] meals) =>
        DramaSolver.GetActionInfo(meals, 1).SkipLast(1).Any(meal => meal.IsSleep);

    /// <summary>It eats until its time is over or it falls asleep, and sometimes wakes up for one more meal.</summary>
    private static byte[] DealMeals(Random random)
    {
        var foods = random.Next(GluttonEvery) == 0 ? Feast : Foods;
        byte[] meals = [];
        ActionInfo[] eaten;
        do
        {
            meals = [.. meals, DrawMeal(random, foods)];
            eaten = DramaSolver.GetActionInfo(meals, 1);
        } while (!eaten[^1].IsSleep && eaten.Sum(meal => meal.iTime) < TimeForMeals);
        return eaten[^1].IsSleep && random.Next(WakesEvery) == 0 ? [.. meals, DrawMeal(random, Foods)] : meals;
    }

    private static byte DrawMeal(Random random, Deck foods) => (byte)(Speeds.Draw(random) | foods.Draw(random) << 4);
}
