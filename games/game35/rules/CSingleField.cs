namespace Game35;

/// <summary>A deal and what has won on it.</summary>
public sealed class CSingleField
{
    /// <param name="bouquets">The cells of those that bring free games.</param>
    /// <param name="before">The groups of the deal before.</param>
    public CSingleField(int[] cards, CResult[] results, int[] bouquets, CResult[] before, long bet)
    {
        (Cards, Results, Bouquets) = (cards, results, bouquets);
        CResult[] grown = [.. results.Where(group => !Array.Exists(before, group.SameWith))];
        (HasGrown, Bounty) = (grown.Length > 0, grown.Sum(group => group.PayFor(bet)));
        Hold = new bool[cards.Length];
        foreach (var cell in results.SelectMany(group => group.Cells).Concat(bouquets))
            Hold[cell] = true;
    }

    public int[] Cards { get; }

    public CResult[] Results { get; }

    public int[] Bouquets { get; }

    /// <summary>The cells that keep their cards in the next deal.</summary>
    public bool[] Hold { get; }

    /// <summary>A group is new, or larger than before.</summary>
    public bool HasGrown { get; }

    /// <summary>A group that has grown is paid in full again; one that has not is not.</summary>
    public long Bounty { get; }
}
