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
    public required string SecretDigest { get; set; }

    /// <summary>Of the social network's token, which opens an account that was a guest's too; empty for others.</summary>
    public string TokenDigest { get; set; } = "";

    /// <summary>Who the player is on the social network; empty for a guest.</summary>
    public string SocialId { get; set; } = "";

    public required string Name { get; set; }

    public Wallet Coins { get; init; } = new(Economy.StartCoins);

    public Wallet Bills { get; init; } = new(Economy.StartBills);

    /// <summary>His chips that lie on tables.</summary>
    public List<TableStake> TableStakes { get; init; } = [];

    /// <summary>Saved beside the rest, and only when they change.</summary>
    [JsonIgnore]
    public GiftStore Gifts { get; internal set; } = new();

    /// <summary>Spins that cost nothing, at any bet that is open to the player.</summary>
    public int ExtraSpins { get; set; }

    public Discount Discount { get; set; } = Discount.None;

    /// <summary>The latest day that this player has had. It is ahead of the clock if that was set back.</summary>
    public DateOnly LatestDay { get; set; }

    /// <summary>What the clock said on that day; older books lack it.</summary>
    public DateOnly LatestDayByClock { get; set; }

    public int Level { get; set; } = 1;

    /// <summary>Gathered since the last level.</summary>
    public long Experience { get; set; }

    /// <summary>In UTC. Until then bets bring twice as much experience.</summary>
    public DateTime DoubleExperienceUntil { get; set; }

    public AvatarFrame Frame { get; set; } = AvatarFrame.None;

    /// <summary>What it takes from the present level to the next.</summary>
    [JsonIgnore]
    public long ExperienceOfLevel => Economy.ExperienceOf(Level);

    [JsonIgnore]
    public long ExperienceToGo => ExperienceOfLevel - Experience;

    /// <summary>How many thousandths of the way to the next level are done.</summary>
    [JsonIgnore]
    public int Permille => (int)(Experience * 1000 / ExperienceOfLevel);

    /// <summary>What he has bet lately, in whole lowest bets.</summary>
    [JsonIgnore]
    public long UsualBet => (long)Math.Round(MeanBet / Economy.LowestBet) * Economy.LowestBet;

    /// <summary>The measure for prizes that spins earn: his usual bet, and at least a beginner's highest.</summary>
    [JsonIgnore]
    public long Stake => Math.Max(Economy.TopBet(1), UsualBet);

    /// <summary>The measure for what missions ask of him: few make the highest bet of their level.</summary>
    [JsonIgnore]
    public long BetForMissions => Math.Clamp(UsualBet, Economy.LowestBet, Economy.TopBet(Level));

    /// <summary>0 when there is nothing to be shown to the player.</summary>
    public int TutorialStep { get; set; }

    public int Image { get; set; }

    public int Country { get; set; }

    /// <summary>The achievement whose badge he wears.</summary>
    public int Badge { get; set; } = Public.PlayerData.noBadgeAchievementID;

    public Career Career { get; init; } = new();

    /// <summary>Their user ids.</summary>
    public List<string> Friends { get; init; } = [];

    public Ties Ties { get; init; } = new();

    /// <summary>What single features keep: read and written with <see cref="Recall"/> and <see cref="Keep"/>.</summary>
    public Dictionary<string, JsonElement> Kept { get; init; } = [];

    [JsonInclude]
    private double MeanBet { get; set; } = Economy.TopBet(1);

    public Wallet WalletOf(bool bills) => bills ? Bills : Coins;

    /// <summary>What a reward that gives a beginner so many coins gives this player.</summary>
    public long Scaled(long beginnersCoins) => Economy.Scaled(beginnersCoins, Level);

    /// <param name="percent">The part of a bet that is paid, below 100.</param>
    public void GrantDiscount(byte percent, int minutes, DateTime now) =>
        Discount = Discount.With(percent, minutes, now);

    /// <summary>Begins a time of double experience, or makes the present one longer.</summary>
    public void DoubleExperience(TimeSpan time, DateTime now) =>
        DoubleExperienceUntil = (DoubleExperienceUntil > now ? DoubleExperienceUntil : now) + time;

    public void GainExperience(long gained)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(gained);
        for (Experience += gained; Experience >= ExperienceOfLevel; Level++)
            Experience -= ExperienceOfLevel;
    }

    /// <summary>What a feature kept under this name, such as "game5.jackpot", or nothing.</summary>
    public T? Recall<T>(string name) => Kept.TryGetValue(name, out var value) ? value.Deserialize<T>() : default;

    public void Keep<T>(string name, T value) => Kept[name] = JsonSerializer.SerializeToElement(value);

    public void Drop(string name) => Kept.Remove(name);

    /// <summary>The mean follows the last hundred bets or so.</summary>
    internal void NoteBet(long bet) => MeanBet += (bet - MeanBet) / 50;
}
