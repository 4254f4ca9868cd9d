namespace Games.Kit;

/// <summary>The chips of a table.</summary>
/// <param name="Values">From the smallest to the largest.</param>
/// <param name="Prefix">A chip's sprite is named by this and its rank, from 1.</param>
public sealed record Chips(string Atlas, string Prefix, IReadOnlyList<int> Values)
{
    public string SpriteOf(int index) => $"{Prefix}{index + 1}";

    /// <summary>The index of each chip that the amount is made of, the largest first. A rest below the smallest is left out.</summary>
    public IEnumerable<int> Split(long amount)
    {
        for (var index = Values.Count - 1; index >= 0; index--)
        for (; amount >= Values[index]; amount -= Values[index])
            yield return index;
    }
}
