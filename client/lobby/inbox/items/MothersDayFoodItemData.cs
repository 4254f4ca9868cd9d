/*
 * Makes an inbox entry of an ingredient: SetMoney reads food and quantity out of the gift's text,
 * GenerateData names them, and choosing the entry plays an animation before the prize is asked
 * for.
 */
using Engine;
using Utility;

namespace Lobby.Inbox;

/// <summary>An ingredient for the cooking event.</summary>
public sealed class MothersDayFoodItemData : ItemData
{
    private const int MothersDayDailyLoginTitile = 520137;
    private const int MothersDayContentFormat = 520138;
    private const int FoodStartSytemCode = 520139;
    private const int FoodStartCode = 101;

    public FoodData food { get; private set; }

    public override ESortingType sortingType => ESortingType.Activity;

    public override UIArranger viewArranger => UIArranger.MothersDayFood;

    public override string RewardSprite => $"{food.foodCode}";

    /// <summary>
    /// Codes count from 101 and texts from 520139, so food 103 reads text 520141.
    /// </summary>
    public static string GetFoodName(int foodCode) =>
        ZibUtility.GetSystemMsg(foodCode + FoodStartSytemCode - FoodStartCode);

    public override void GenerateData()
    {
        base.GenerateData();
        rewardType = ERewardType.Activity;
        infoContent = ZibUtility.GetSystemMsg(MothersDayContentFormat, GetFoodName(food.foodCode));
        title = ZibUtility.GetSystemMsg(MothersDayDailyLoginTitile);
    }

    /// <summary>
    /// The prize is requested from the animation's callback, not at the click.
    /// </summary>
    public override void OnChosen(bool accepted) =>
        Inbox.Window.PlayFoodAnim(RewardSprite, () => Inbox.SendGetPrize(idNumber));

    public override void OnRemove(long money) { }

    /// <summary>Pairs of a food and its quantity, of which the last counts.</summary>
    protected override void SetMoney()
    {
        // A part that is no number becomes 0 instead of being dropped, so the others keep their
        // places.
        int[] numbers = [.. giftText.Split(',').Select(part => int.TryParse(part, out var number) ? number : 0)];
        // With an even count "101,5,103,2" gives food 103 and quantity 2; with an odd count the
        // last two are read the other way round.
        if (numbers.Length < 2)
            Log.Error("Inbox: MothersDayFoodItem - Invalid Format");
        else
            food = numbers.Length % 2 == 0 ? new(numbers[^2], numbers[^1]) : new(numbers[^1], numbers[^2]);
        coin = food.quantity;
    }

    public readonly record struct FoodData(int foodCode, int quantity);
}
