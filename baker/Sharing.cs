using System.Collections.Concurrent;

namespace Baker;

internal static class Sharing
{
    /// <summary>The value of this key; the first who asks makes it, and all who ask meanwhile wait for it.</summary>
    public static TValue Once<TKey, TValue>(
        this ConcurrentDictionary<TKey, Lazy<TValue>> made,
        TKey key,
        Func<TValue> make
    )
        where TKey : notnull => made.GetOrAdd(key, _ => new(make)).Value;
}
