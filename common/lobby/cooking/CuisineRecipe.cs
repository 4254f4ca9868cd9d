/*
 * Holds the fixed table of dishes with the foods each one needs, and checks a stock against a
 * recipe. Pantry builds on it for a player's first stock, the cookable dishes and the rewards, and
 * CookingMessages sends the indexes and food numbers to the client.
 */
using static Lobby.MothersDay.CuisineType;
using static Lobby.MothersDay.Food;

namespace Lobby.MothersDay;

public enum CuisineType
{
    Appetizer,
    MainCourse,
    Dessert,
}

/// <summary>The number of a food is also the name of its picture.</summary>
public enum Food : byte
{
    /// <summary>
    /// The rest count on from here, Tomato being 102 and Cocoa 116, so a food put in between would
    /// shift the numbers after it.
    /// </summary>
    Cheese = 101,
    Tomato,
    Herb,
    Pesto,
    Cucumber,
    LemonJuice,
    Onion,
    Garlic,
    Shrimp,
    Butter,
    WhiteWine,
    Chicken,
    Rose,
    Egg,
    Chocolate,
    Cocoa,
}

public sealed record CuisineRecipe(int index, CuisineType type, string Name, (Food Food, int Required)[] ingredientList)
{
    /// <summary>The dish of the tutorial; a player's first stock is just what it needs.</summary>
    public const int FirstDishIndex = 1001;

    /// <summary>
    /// The order matters: Pantry.First stocks the foods of the first entry, and Pantry.RewardOf
    /// finds the reward by position. Dish 2001 is at position 4, whose 22 halves pay 11 stakes.
    /// </summary>
    public static readonly CuisineRecipe[] All =
    [
        new(FirstDishIndex, Appetizer, "番茄起司沙拉", [(Cheese, 2), (Tomato, 2), (Herb, 1), (Pesto, 1)]),
        new(1002, Appetizer, "檸檬炸鮮蝦", [(Cucumber, 2), (Shrimp, 2), (LemonJuice, 1)]),
        new(1003, Appetizer, "法式洋蔥湯", [(Onion, 3), (Butter, 2), (Cheese, 1), (WhiteWine, 2)]),
        new(1004, Appetizer, "香蒜烤麵包", [(Garlic, 3), (Butter, 2), (Herb, 2)]),
        new(2001, MainCourse, "青醬義大利麵", [(Pesto, 3), (Garlic, 1), (Cheese, 2), (Herb, 1)]),
        new(2002, MainCourse, "鮮蝦燉飯", [(Shrimp, 3), (Tomato, 2), (WhiteWine, 1)]),
        new(2003, MainCourse, "檸檬烤雞", [(Chicken, 3), (LemonJuice, 2), (Onion, 2), (Garlic, 1)]),
        new(2004, MainCourse, "雞肉咖哩", [(Chicken, 2), (Onion, 1), (Tomato, 2), (Cucumber, 1)]),
        new(3001, Dessert, "玫瑰蛋糕", [(Rose, 3), (Egg, 2), (Butter, 2)]),
        new(3002, Dessert, "巧克力布丁", [(Chocolate, 2), (Cocoa, 2), (Egg, 1)]),
    ];

    /// <summary>
    /// Null when no dish has this index.
    /// </summary>
    public static CuisineRecipe? Find(int dish) => Array.Find(All, recipe => recipe.index == dish);

    /// <summary>
    /// A food that is missing from the stock counts as 0.
    /// </summary>
    public bool IsCoveredBy(IReadOnlyDictionary<Food, int> stock) =>
        ingredientList.All(need => stock.GetValueOrDefault(need.Food) >= need.Required);
}
