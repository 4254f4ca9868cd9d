using System.Text.Json.Serialization;

namespace House;

/// <summary>What a player has done so far: the figures and the achievements of his profile.</summary>
public sealed class Career
{
    public int Spins { get; set; }

    public long Winnings { get; set; }

    public long BestWin { get; set; }

    /// <summary>How far he is with each achievement that he has begun and not reached.</summary>
    public Dictionary<int, int> Counts { get; init; } = [];

    /// <summary>In the order in which he reached them.</summary>
    public List<int> Reached { get; init; } = [];

    /// <summary>Those of them whose coins he has not collected.</summary>
    public List<int> Waiting { get; init; } = [];

    [JsonIgnore]
    public IEnumerable<int> LatestBadges => Reached.Prepend(Achievement.Welcome).TakeLast(4).Reverse();
}
