/*
 * Turns the cooking event's binary replies into records for the page and the collector. Both
 * readers take their fields in packet order, so a read that is skipped or moved shifts the ones
 * after it. The main page reply is parsed without state, whereas the list of cookable dishes is
 * compared with the ids kept in the instance, so the same DataFactory has to read successive lists
 * if a dish is not to be announced twice.
 */
using Communication;
using Engine;

namespace Lobby.MothersDay;

/// <param name="isReady">The stock is enough for it, cooked or not.</param>
public sealed record Cuisine(CuisineRecipe Recipe, bool isCooked, bool isReady, long reward);

public sealed record MainPageData(
    bool isFirstEntry,
    bool hasGetReward,
    long completeReward,
    Cuisine[] Cuisines,
    IReadOnlyDictionary<Food, int> refrigeratorData
)
{
    public bool allDishesCooked => Cuisines.All(dish => dish.isCooked);

    /// <summary>
    /// Based on the fixed dishNumber, not on the length of Cuisines, which is shorter when a recipe
    /// was not found: 7 cooked dishes give 70.
    /// </summary>
    public int completePercent => Cuisines.Count(dish => dish.isCooked) * 100 / DataFactory.dishNumber;

    public bool isFirstDishCookable =>
        Cuisines.Any(dish => dish is { Recipe.index: CuisineRecipe.FirstDishIndex, isReady: true });

    public Cuisine[] Of(CuisineType type) => Array.FindAll(Cuisines, dish => dish.Recipe.type == type);
}

/// <param name="newDish">The one that is announced, if any.</param>
/// <param name="foodCollected">Won in the last spin.</param>
public sealed record CollectorData(int dishCount, int? newDish, byte[] foodCollected);

/// <summary>Reads the replies of the cooking event, and remembers which dishes the player has been told of.</summary>
public sealed class DataFactory
{
    public const int dishNumber = 10;

    private readonly List<int> cookableDishes = [];
    private int newDish;

    public static MainPageData ParseCuisineData(封包解析 data)
    {
        var (isFirstEntry, hasGetReward, completeReward) = (
            data.Get_Byte() == 0,
            data.Get_Byte() == 1,
            data.Get_Long(6)
        );
        var dishes = new List<Cuisine>();
        for (var i = 0; i < dishNumber; i++)
        {
            var (recipe, isCooked, reward) = (
                CuisineRecipe.Find(data.Get_int_2()),
                data.Get_Byte() == 1,
                data.Get_Long(6)
            );
            // The dish's bytes have been read by now, so leaving it out keeps the following reads
            // aligned.
            if (recipe == null)
                Log.Error("Mother's Day: Matched Recipe Not Found.");
            else
                dishes.Add(new(recipe, isCooked, false, reward));
        }
        var foodWarehouse = Enum.GetValues<Food>().ToDictionary(food => food, _ => 0);
        for (int foods = data.Get_Byte(); foods > 0; foods--)
        {
            var (food, quantity) = ((Food)data.Get_Byte(), data.Get_Byte());
            if (foodWarehouse.ContainsKey(food))
                foodWarehouse[food] = quantity;
        }
        // Readiness is worked out here, since the stock comes after the dishes in the packet.
        var cuisines = dishes.Select(dish => dish with { isReady = dish.Recipe.IsCoveredBy(foodWarehouse) });
        return new(isFirstEntry, hasGetReward, completeReward, [.. cuisines], foodWarehouse);
    }

    public CollectorData ParseCookableDishesData(封包解析 data, bool isDuringSpin)
    {
        int[] dishes = [.. Enumerable.Range(0, data.Get_Byte()).Select(_ => data.Get_int_2())];
        byte[] foods = [.. Enumerable.Range(0, isDuringSpin ? data.Get_Byte() : 0).Select(_ => data.Get_Byte())];
        // FindNewDish sets newDish, so it has to run before the field is read.
        return new(dishes.Length, FindNewDish(dishes) ? newDish : null, foods);
    }

    /// <summary>A list that grows announces its first unknown dish; the first list, or one that shrinks, its last.</summary>
    private bool FindNewDish(int[] dishes)
    {
        if (cookableDishes.Count > 0 && dishes.Length >= cookableDishes.Count)
        {
            if (dishes.Except(cookableDishes).ToArray() is not [var unknown, ..])
                return false;
            // Known [3], received [3, 5, 7]: 5 is announced and remembered, and 7 follows when
            // such a list arrives again.
            newDish = unknown;
            cookableDishes.Add(unknown);
            return true;
        }
        cookableDishes.Clear();
        cookableDishes.AddRange(dishes);
        (var before, newDish) = (newDish, dishes.LastOrDefault());
        // An empty list sets newDish to 0 and announces nothing; a last dish equal to the one
        // announced before is not repeated.
        return dishes.Length > 0 && newDish != before;
    }
}
