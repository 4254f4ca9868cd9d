using Communication;
using Lobby.Inbox;
using Lobby.MothersDay;

namespace House;

/// <summary>
/// Foods come by spins, by the inbox and with coin packs; ten dishes are cooked of them. What is left at the end is
/// exchanged for coins.
/// </summary>
[TimedEvent(CookingMessages.Id, "cooking")]
internal sealed class Cooking() : BoardGame<Pantry>(CookingMessages.Id, "cooking")
{
    private const string Share = "cooking.share";
    private const string Leftovers = "cooking.leftovers";
    private const string DailyFood = "cooking.daily";
    private const int StepsForFood = 7;

    public override bool HasLeftovers => Account.Recall<long>(Leftovers) > 0;

    public override void Tick()
    {
        if (TimesToday(DailyFood) == 0 && IsFirstToday(DailyFood))
            Give(new(EGiftIndex.MothersDayFoodIngredient, 1) { Detail = (int)DrawFood() }, Run!.End - Clock.UtcNow);
    }

    public override void GiftCollected(Gift gift)
    {
        if (Run != null && gift.Kind == EGiftIndex.MothersDayFoodIngredient)
            Store((Food)gift.Detail!.Value, (int)gift.Amount);
    }

    /// <summary>Puts foods into the refrigerator, and tells which.</summary>
    public Food[] Grant(int count) => [.. Enumerable.Range(0, count).Select(_ => Store(DrawFood(), 1))];

    /// <summary>Every spin is told of, also one without a food.</summary>
    public override void Feed(SettledRound round)
    {
        var before = new Tokens(0, Account.Recall<double>(Share));
        var foods = before.Fed(Steps.Of(round, Now.Stake), StepsForFood, int.MaxValue);
        Account.Keep(Share, foods.Share);
        var won = Grant(foods.Count);
        SendHeld(CookingMessages.CookableDishes(Now, won));
    }

    public override void Finish(EventRun run)
    {
        var left = Math.Min(CookingMessages.MostLeftovers, Now.Stock.Values.Sum());
        Account.Keep(Leftovers, Account.Recall<long>(Leftovers) + left * Now.Stake / 2);
        Account.Drop(Share);
        base.Finish(run);
        // the page may have added the prize of a dish that it can no longer claim
        TellMoney();
    }

    public override void Received(byte[] payload)
    {
        if (payload[1] == (byte)EActivityCommand.EventEnd)
            Exchange(payload);
        else if (payload[3..] is [(byte)ECookingAction.CookableDishes, ..])
            Send(CookingMessages.CookableDishes(Now, won: null));
        else if (payload[3..] is [(byte)ECookingAction.MainPage, var action, ..])
            ServePage((EPageAction)action, payload);
    }

    protected override Pantry First() => Pantry.First(Steps.StakeOf(Account));

    protected override IEnumerable<Gift> Uncollected(Pantry state) => [new(EGiftIndex.Other, RewardDue(state))];

    private static long RewardDue(Pantry pantry) =>
        pantry.Uncooked() is [] && !pantry.HasReward ? pantry.CompleteReward() : 0;

    private void ServePage(EPageAction action, byte[] payload)
    {
        var pantry = Now;
        switch (action)
        {
            case EPageAction.Data:
                Send(CookingMessages.MainPage(pantry));
                return;
            case EPageAction.TutorialCompleted:
                Now = pantry with { HasEntered = true };
                return;
            case EPageAction.MakeCuisine
                when CuisineRecipe.Find(new 封包解析(payload, 5).Get_int_2()) is { } dish
                    && pantry.Cookable().Contains(dish):
                Now = pantry.Cook(dish);
                Account.Coins.Pay(pantry.RewardOf(dish));
                break;
            case EPageAction.ClearRewardReceived when RewardDue(pantry) > 0:
                Now = pantry with { HasReward = true };
                Account.Coins.Pay(pantry.CompleteReward());
                break;
        }
        // the page has added the prize already, due or not
        TellMoney();
    }

    private void Exchange(byte[] payload)
    {
        var prize = Account.Recall<long>(Leftovers);
        if (payload[3..] is [CookingMessages.Exchange, CookingMessages.Take, ..])
        {
            Account.Drop(Leftovers);
            Account.Coins.Pay(prize);
            return;
        }
        long[] amounts = Random.Next(2) == 0 ? [prize, prize / 2, prize * 2] : [prize, prize * 2, prize / 2];
        Send([.. payload[..3], CookingMessages.Exchange, .. amounts.SelectMany(封包解析.數值轉byte_6)]);
    }

    /// <summary>Four times in five one that the dish lacks which is nearest to completion.</summary>
    private Food DrawFood()
    {
        var pantry = Now;
        // what waits to be cooked takes its foods with it
        while (pantry.Cookable() is [var ready, ..])
            pantry = pantry.Cook(ready);
        var missing = pantry.Uncooked().Select(pantry.Lacking).MinBy(foods => foods.Length);
        var choice = missing != null && Random.Next(5) > 0 ? missing : Enum.GetValues<Food>();
        return choice[Random.Next(choice.Length)];
    }

    private Food Store(Food food, int quantity)
    {
        Now = Now.Plus(food, Math.Min(quantity, byte.MaxValue - Now.Stock.GetValueOrDefault(food)));
        return food;
    }
}
