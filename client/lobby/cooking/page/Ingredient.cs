using Engine;

namespace Lobby.MothersDay;

/// <summary>A food on a small plate, with a number under it.</summary>
public static class Ingredient
{
    public static Node AddFood(this Node parent, float x, float y, Food food, string text, bool isReady = true)
    {
        var frame = parent.AddSprite(isReady ? "food_ready" : "food_short", x, y, atlas: MothersDayPage.Art).Node;
        frame.AddSprite($"{(int)food}", 0, 2, 60, 60, MothersDayCollector.Art);
        frame.AddLabel(text, 0, -42, 22, TextStyle.Outlined).Color = Color.FromHex(isReady ? "#ffffff" : "#ff9080");
        return frame;
    }

    /// <summary>What a dish needs and how much of it there is, in a row.</summary>
    public static Node[] AddIngredients(this Node parent, Cuisine dish, MainPageData data, float y, int apart) =>
        [
            .. from need in dish.Recipe.ingredientList.Index()
            let x = (need.Index - (dish.Recipe.ingredientList.Length - 1) / 2f) * apart
            let required = need.Item.Required
            let current = dish.isCooked ? required : data.refrigeratorData[need.Item.Food]
            select parent.AddFood(x, y, need.Item.Food, $"{current}/{required}", current >= required),
        ];
}
