/*
 * Runs Groups.Find on 3 by 3 boards written column by column: cell 5 is the second column's
 * bottom, and the b in cell 2 stays out of 4768 because it touches cell 4 only diagonally.
 */
using Games.Kit;

namespace Tests.Games;

public sealed class GroupTests
{
    [Theory]
    [InlineData("aab aba bbb", 3, "013 4768")]
    [InlineData("aab aba bbb", 4, "4768")]
    [InlineData("aaW bWb bcc", 3, "0124 34652 784")] // a wild belongs to all groups that it touches
    [InlineData("WWW WW. ...", 3, "")]
    [InlineData("... .a. ...", 1, "4")]
    public void Touching_cells_make_a_group(string columns, int least, string expected)
    {
        var board = columns.Replace(" ", "").ToCharArray();
        var groups = Groups.Find(
            board,
            BoardForm.Even(3, 3).Neighbours,
            (kind, next) => char.IsAsciiLetterLower(kind) && (next == kind || next == 'W'),
            least
        );
        // Cells are joined in the order found, so a changed search order fails too.
        Assert.Equal(expected, string.Join(' ', groups.Select(group => string.Concat(group))));
    }
}
