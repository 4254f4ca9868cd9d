using Lobby.Inbox;

namespace House;

/// <summary>Something that waits for a player to collect it.</summary>
/// <param name="Amount">Coins, or what its kind says.</param>
public sealed record Gift(EGiftIndex Kind, long Amount)
{
    /// <summary>Given by the store, from 1 on and never twice.</summary>
    public long Key { get; init; }

    /// <summary>In UTC.</summary>
    public DateTime End { get; init; }

    /// <summary>What some kinds need besides the amount.</summary>
    public int? Detail { get; init; }

    /// <summary>Why it was given: mostly the number of a text, for a friend's gift who he is.</summary>
    public string Content { get; init; } = "";

    /// <summary>The game that it was earned in; 0 for none.</summary>
    public int Game { get; init; }

    internal void DeliverTo(Account account, DateTime now)
    {
        switch (Kind)
        {
            case EGiftIndex.FriendAskHelp or EGiftIndex.MothersDayFoodIngredient:
                break;
            case EGiftIndex.BetDiscount:
                account.GrantDiscount((byte)Detail!.Value, (int)Amount, now);
                break;
            case EGiftIndex.FreeSpinTime:
                account.ExtraSpins += (int)Amount;
                break;
            case EGiftIndex.FrameReward:
                account.Frame = account.Frame.With((byte)Detail!.Value, (int)Amount, now);
                break;
            case EGiftIndex.FrameEffect:
                account.Frame = account.Frame with { HasEffect = true, EffectEnd = now.AddMinutes(Amount) };
                break;
            default:
                account.Coins.Pay(Amount);
                break;
        }
    }
}
