using Communication;

namespace Lobby.MothersDay;

public enum ECookingAction : byte
{
    InitDatabase,
    MainPage,
    CookableDishes,

    /// <summary>Only the fake server takes it.</summary>
    TestGetFood = 69,
}

/// <summary>What follows <see cref="ECookingAction.MainPage"/> in a request.</summary>
public enum EPageAction : byte
{
    Data,
    TutorialCompleted,
    MakeCuisine,
    ClearRewardReceived,
}

/// <summary>A player's kitchen as a server keeps it.</summary>
/// <param name="Stake">All rewards are multiples of it.</param>
public sealed record Pantry(long Stake, Dictionary<Food, int> Stock, int[] Cooked, bool HasEntered, bool HasReward)
{
    /// <summary>In halves of the stake, in the order of the recipes.</summary>
    private static readonly int[] Rewards = [13, 11, 26, 20, 22, 15, 30, 15, 20, 13];

    public static Pantry First(long stake) =>
        new(stake, CuisineRecipe.All[0].ingredientList.ToDictionary(), [], false, false);

    public long CompleteReward() => Stake * 125;

    public long RewardOf(CuisineRecipe recipe) => Stake * Rewards[Array.IndexOf(CuisineRecipe.All, recipe)] / 2;

    public CuisineRecipe[] Uncooked() => Array.FindAll(CuisineRecipe.All, recipe => !Cooked.Contains(recipe.index));

    public CuisineRecipe[] Cookable() => Array.FindAll(Uncooked(), recipe => recipe.IsCoveredBy(Stock));

    /// <summary>What is missing for a dish; a food of which two are missing is there twice.</summary>
    public Food[] Lacking(CuisineRecipe recipe) =>
        [
            .. recipe.ingredientList.SelectMany(need =>
                Enumerable.Repeat(need.Food, Math.Max(0, need.Required - Stock.GetValueOrDefault(need.Food)))
            ),
        ];

    public Pantry Plus(Food food, int quantity) =>
        this with
        {
            Stock = new(Stock) { [food] = Stock.GetValueOrDefault(food) + quantity },
        };

    /// <summary>Whether the stock is enough or not.</summary>
    public Pantry Cook(CuisineRecipe recipe) =>
        recipe.ingredientList.Aggregate(
            this with
            {
                Cooked = [.. Cooked, recipe.index],
            },
            (pantry, need) => pantry.Plus(need.Food, -need.Required)
        );
}

/// <summary>The replies of the cooking event, as the house and the fake server write them.</summary>
public static class CookingMessages
{
    public const EActivity Id = EActivity.MothersDay;

    /// <summary>After the event: the leftover foods become a prize, which the client asks for and then takes.</summary>
    public const byte Exchange = 3;
    public const byte Ask = 0;
    public const byte Take = 1;

    /// <summary>No more foods are exchanged, or spinning on after the last dish would pay without a limit.</summary>
    public const int MostLeftovers = 40;

    public static 封包解析 MainPage(Pantry pantry)
    {
        var reply = EventReply.Begin(Id, (byte)ECookingAction.MainPage);
        reply.Add_Bool(pantry.HasEntered);
        reply.Add_Bool(pantry.HasReward);
        reply.Add_ULong_6(pantry.CompleteReward());
        foreach (var recipe in CuisineRecipe.All)
        {
            reply.Add_UShort_2((ushort)recipe.index);
            reply.Add_Bool(pantry.Cooked.Contains(recipe.index));
            reply.Add_ULong_6(pantry.RewardOf(recipe));
        }
        var foods = Enum.GetValues<Food>();
        reply.Add_Byte((byte)foods.Length);
        foreach (var food in foods)
            reply.Add_Bytes([(byte)food, (byte)pantry.Stock.GetValueOrDefault(food)]);
        return reply;
    }

    /// <param name="won">The foods of a spin; none for the answer to a request.</param>
    public static 封包解析 CookableDishes(Pantry pantry, Food[]? won)
    {
        var dishes = pantry.Cookable();
        var reply = EventReply.Begin(Id, (byte)ECookingAction.CookableDishes);
        reply.Add_Bool(won != null);
        reply.Add_Byte((byte)dishes.Length);
        foreach (var dish in dishes)
            reply.Add_UShort_2((ushort)dish.index);
        if (won != null)
            reply.Add_Bytes([(byte)won.Length, .. won.Select(food => (byte)food)]);
        return reply;
    }
}
