namespace Game20;

/// <summary>How a player's rounds at the machine have gone.</summary>
/// <param name="Unfulfilled">Rounds since plates were last taken away.</param>
/// <param name="Reached">The rounds in which plates were taken away once, twice, and so on up to six times or more.</param>
public sealed record Counters(int Unfulfilled, int[] Reached)
{
    public const int Count = 6;

    public static Counters None => new(0, new int[Count]);

    /// <summary>After a further round.</summary>
    public Counters Add(int changes)
    {
        if (changes == 0)
            return this with { Unfulfilled = Unfulfilled + 1 };
        int[] reached = [.. Reached];
        reached[Math.Min(changes, Count) - 1]++;
        return new(0, reached);
    }
}
