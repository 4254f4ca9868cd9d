namespace House;

/// <summary>Something that waits for a player to collect it.</summary>
/// <param name="Amount">Coins, or what its kind says.</param>
public sealed record Gift(GiftKind Kind, long Amount)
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
            case GiftKind.FriendAskHelp or GiftKind.MothersDayFoodIngredient:
                break;
            case GiftKind.BetDiscount:
                account.GrantDiscount((byte)Detail!.Value, (int)Amount, now);
                break;
            case GiftKind.FreeSpinTime:
                account.ExtraSpins += (int)Amount;
                break;
            case GiftKind.FrameReward:
                account.Frame = account.Frame with { Kind = (byte)Detail!.Value, End = now.AddMinutes(Amount) };
                break;
            case GiftKind.FrameEffect:
                account.Frame = account.Frame with { HasEffect = true, EffectEnd = now.AddMinutes(Amount) };
                break;
            default:
                account.Coins.Pay(Amount);
                break;
        }
    }
}
