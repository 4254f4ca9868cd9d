/*
 * Lays out boards of uneven reels from text and checks how far the run from the first reel goes,
 * its ways, those of wilds alone and the cells that take part.
 */
using Games.Kit;

namespace Tests.Games;

public sealed class SymbolWaysTests
{
    /// <param name="reels">From the left, with wilds as W. A digit is a wild that counts for so many cells.</param>
    [Theory]
    [InlineData("aa ba aab bb", 3, 4, 0, "01345")]
    [InlineData("Wa W aW b", 3, 4, 1, "01234")]
    [InlineData("W W W b", 3, 1, 1, "012")]
    [InlineData("a 3 aab", 3, 6, 0, "0123")]
    [InlineData("2 3 Wa", 3, 12, 6, "0123")]
    [InlineData("b aa aa", 0, 0, 0, "")]
    public void Ways_run_from_the_first_reel(string reels, int length, long count, long ofWilds, string cells)
    {
        var board = reels.Replace(" ", "");
        var form = new BoardForm([.. reels.Split(' ').Select(reel => reel.Length)]);
        // For "2 3 Wa" the ways are 2 x 3 x (1 + 1) = 12, and wilds alone make 2 x 3 x 1 = 6.
        var ways = new SymbolWays(form.Reels, cell => board[cell] == 'a' ? 1 : 0, Wild);
        Assert.Equal(
            (length, count, ofWilds, cells),
            (ways.Length, ways.Count, ways.OfWilds, string.Concat(ways.Cells))
        );

        // GetNumericValue gives -1 for a letter, which Max turns into no wild.
        int Wild(int cell) => board[cell] == 'W' ? 1 : Math.Max(0, (int)char.GetNumericValue(board[cell]));
    }
}
