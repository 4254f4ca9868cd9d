using System.Text.Json.Serialization;

namespace House;

/// <summary>One player's money of one kind. Every charge and every payment goes through here; it never falls below 0.</summary>
public sealed class Wallet(long balance = 0)
{
    /// <summary>The most that the client can be told: amounts travel in 6 bytes.</summary>
    public const long Most = (1L << 48) - 1;

    public long Balance { get; private set; } = Math.Clamp(balance, 0, Most);

    /// <summary>A win that a game is showing, and pays when it has been seen. A new login knows nothing of it.</summary>
    [JsonIgnore]
    public long Promised { get; set; }

    /// <summary>What every message that carries the balance says.</summary>
    [JsonIgnore]
    public long ToTell => Balance + Promised;

    /// <summary>All that games have brought since the house opened: what one round has won is the difference.</summary>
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

    /// <summary>A game has brought so much, whenever it is paid.</summary>
    public void CountWin(long amount) => Won += amount;
}
