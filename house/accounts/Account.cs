using System.Text.Json;
using System.Text.Json.Serialization;

namespace House;

/// <summary>
/// What the house remembers about a player. Whatever changes here while a payload is answered is on disk before the
/// player hears the answer.
/// </summary>
public sealed class Account
{
    /// <summary>At least 8 characters.</summary>
    public required string UserId { get; init; }

    /// <summary>A digest: the secret itself is known to the player alone.</summary>
    public required string SecretDigest { get; init; }

    public required string Name { get; set; }

    public Wallet Coins { get; init; } = new(1_000_000);

    public Wallet Bills { get; init; } = new();

    public int Level { get; set; } = 1;

    /// <summary>Gathered since the last level.</summary>
    public long Experience { get; set; }

    /// <summary>In UTC. Until then bets bring twice as much experience.</summary>
    public DateTime DoubleExperienceUntil { get; set; }

    public AvatarFrame Frame { get; set; } = AvatarFrame.None;

    /// <summary>What it takes from the present level to the next.</summary>
    [JsonIgnore]
    public long ExperienceOfLevel => 1000L * Level;

    [JsonIgnore]
    public long ExperienceToGo => ExperienceOfLevel - Experience;

    /// <summary>How many thousandths of the way to the next level are done.</summary>
    [JsonIgnore]
    public int Permille => (int)(Experience * 1000 / ExperienceOfLevel);

    /// <summary>0 when there is nothing to be shown to the player.</summary>
    public int TutorialStep { get; set; }

    public int Image { get; set; }

    public int Country { get; set; }

    /// <summary>What single features keep: read and written with <see cref="Recall"/> and <see cref="Keep"/>.</summary>
    public Dictionary<string, JsonElement> Kept { get; init; } = [];

    /// <summary>Each new level that this brings pays its award.</summary>
    public void GainExperience(long gained)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(gained);
        for (Experience += gained; Experience >= ExperienceOfLevel; Coins.Pay(LevelAwards.Of(Level)))
        {
            Experience -= ExperienceOfLevel;
            Level++;
        }
    }

    /// <summary>What a feature kept under this name, such as "game5.jackpot", or nothing.</summary>
    public T? Recall<T>(string name) => Kept.TryGetValue(name, out var value) ? value.Deserialize<T>() : default;

    public void Keep<T>(string name, T value) => Kept[name] = JsonSerializer.SerializeToElement(value);

    public void Drop(string name) => Kept.Remove(name);
}
