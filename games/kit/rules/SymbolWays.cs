namespace Games.Kit;

/// <summary>
/// The ways of one symbol: every chain of its cells, one a reel, from the first reel on. How a game treats its wilds decides
/// which of them pay:
/// <code>
/// wilds count as every symbol                        Count
/// the symbol itself must be on the way               Count - OfWilds
/// it must be on one of the ways, and then all pay    Count > OfWilds ? Count : 0
/// wilds alone pay too                                the ways of the wild as a symbol
/// </code>
/// </summary>
public sealed class SymbolWays
{
    private readonly int[][] reels;
    private readonly Func<int, int> symbol;
    private readonly Func<int, int>? wild;

    /// <param name="reels">The cells of each reel; see <see cref="BoardForm.Reels"/>.</param>
    /// <param name="symbol">What a cell with this symbol counts for, usually 1; 0 for any other cell.</param>
    /// <param name="wild">The same for the wilds that stand in for it.</param>
    public SymbolWays(int[][] reels, Func<int, int> symbol, Func<int, int>? wild = null)
    {
        (this.reels, this.symbol, this.wild) = (reels, symbol, wild);
        foreach (var reel in reels)
        {
            var (own, wilds) = (0, 0);
            foreach (var cell in reel)
                (own, wilds) = (own + symbol(cell), wilds + (wild?.Invoke(cell) ?? 0));
            if (own + wilds == 0)
                break;
            (Count, OfWilds) = Length == 0 ? (own + wilds, wilds) : (Count * (own + wilds), OfWilds * wilds);
            Length++;
        }
    }

    /// <summary>How many reels they reach.</summary>
    public int Length { get; }

    public long Count { get; }

    /// <summary>How many of them hold nothing but wilds.</summary>
    public long OfWilds { get; }

    /// <summary>The symbol's cells and the wilds, reel by reel.</summary>
    public IEnumerable<int> Cells =>
        reels.Take(Length).SelectMany(reel => reel.Where(cell => symbol(cell) > 0 || wild?.Invoke(cell) > 0));
}
