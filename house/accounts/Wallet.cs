using System.Text.Json.Serialization;

namespace House;

/// <summary>One player's money of one kind. Every charge and every payment goes through here; it never falls below 0.</summary>
public sealed class Wallet(long balance = 0)
{
    /// <summary>The most that the client can be told: amounts travel in 6 bytes.</summary>
    public const long Most = (1L << 48) - 1;

    public long Balance { get; private set; } = Math.Clamp(balance, 0, Most);

    /// <summary>All that games have paid since the house opened: what one round has won is the difference.</summary>
    [JsonIgnore]
    public long Won { get; private set; }

    /// <summary>False, and nothing charged, when there is not enough.</summary>
    public bool TryCharge(long amount)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(amount);
        if (amount > Balance)
            return false;
        Balance -= amount;
        return true;
    }

    public void Pay(long amount)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(amount);
        Balance = amount > Most - Balance ? Most : Balance + amount;
    }

    /// <summary>Pays what a game has brought, and not a gift or an award.</summary>
    public void PayWin(long amount)
    {
        Pay(amount);
        Won += amount;
    }
}
