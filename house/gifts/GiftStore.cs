using System.Text.Json.Serialization;

namespace House;

/// <summary>
/// One player's gifts, whoever gave them. Services add and take with <see cref="HouseService.Give"/> and
/// <see cref="HouseService.Collect"/>.
/// </summary>
public sealed class GiftStore
{
    /// <summary>Grows with every change: whoever saves or shows the gifts need not look at them to know of one.</summary>
    [JsonIgnore]
    public int Version { get; private set; }

    [JsonInclude]
    private List<Gift> Gifts { get; set; } = [];

    [JsonInclude]
    private long LastKey { get; set; }

    /// <summary>Those that have not expired, the oldest first.</summary>
    public IEnumerable<Gift> Waiting(DateTime now) => Gifts.Where(gift => now < gift.End);

    public Gift? Find(long key, DateTime now) => Waiting(now).FirstOrDefault(gift => gift.Key == key);

    /// <summary>Returns the gift's key.</summary>
    public long Add(Gift gift, DateTime now)
    {
        Gifts.RemoveAll(old => old.End <= now);
        Gifts.Add(gift with { Key = ++LastKey });
        Version++;
        return LastKey;
    }

    /// <summary>Removes a gift without delivering it.</summary>
    public Gift? Take(long key, DateTime now)
    {
        if (Find(key, now) is not { } gift)
            return null;
        Gifts.Remove(gift);
        Version++;
        return gift;
    }
}
