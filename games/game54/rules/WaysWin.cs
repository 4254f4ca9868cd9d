using Games.Kit;

namespace Game54;

/// <summary>Equal symbols on neighbouring towers from the left on, in any storey.</summary>
/// <param name="Length">So many towers.</param>
/// <param name="Cells">All that match.</param>
public sealed record WaysWin(int Symbol, int Length, long Ways, int[] Cells)
{
    /// <summary>Of one way, for runs of 2 to 6 towers, in hundredths of the total bet.</summary>
    private static readonly int[][] Pays =
    [
        [3, 6, 16, 50, 100],
        [0, 3, 8, 25, 50],
        [0, 2, 6, 20, 40],
        [0, 2, 5, 15, 30],
        [0, 2, 4, 10, 25],
        [0, 2, 4, 10, 20],
        [0, 1, 3, 8, 15],
        [0, 1, 3, 6, 13],
        [0, 1, 2, 5, 10],
        [0, 1, 2, 4, 8],
    ];

    /// <summary>In hundredths of the total bet.</summary>
    public long Units => Ways * PayOf(Symbol, Length);

    public static int PayOf(int symbol, int length) => length < 2 ? 0 : Pays[symbol][length - 2];

    /// <summary>Wilds stand for any symbol, but a way of wilds alone pays nothing.</summary>
    public static WaysWin Find(Board board, int symbol)
    {
        var ways = new SymbolWays(
            board.Form.Reels,
            cell => board.Icons[cell] == symbol ? 1 : 0,
            cell => board.Icons[cell] == Reel.Wild ? board.FactorOf(cell) : 0
        );
        return new(symbol, ways.Length, ways.Count - ways.OfWilds, [.. ways.Cells]);
    }
}
