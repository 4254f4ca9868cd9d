/*
 * Checks on a board of columns with 2, 4 and 3 cells how places and cell numbers belong together,
 * which columns are awaited and where a short column ends.
 */
using Games.Kit;

namespace Tests.Games;

public sealed class BoardFormTests
{
    private readonly BoardForm form = new(2, 4, 3);

    [Fact]
    public void Every_cell_has_its_number()
    {
        // Numbers run down one column after the other: 0 to 1, 2 to 5 and 6 to 8, so place (2, 1)
        // is 6 + 1 = 7.
        Assert.Equal(Enumerable.Range(0, 9), form.Places.Select(form.NumberOf));
        Assert.Equal(new Place(2, 1), form.Places[7]);
        Assert.Equal([6, 7, 8], form.Column([.. Enumerable.Range(0, 9)], 2));
        // The marks are found by number, whatever the order they are given in: (1, 3) is 2 + 3 =
        // 5.
        Assert.Equal(
            [0, 5],
            form.Mark([new(1, 3), new(0, 0)]).Index().Where(cell => cell.Item).Select(cell => cell.Index)
        );
    }

    [Theory]
    [InlineData("000000000", new int[0])]
    [InlineData("010000000", new int[0])]
    [InlineData("110000000", new[] { 1, 2 })]
    [InlineData("100010000", new[] { 2 })]
    [InlineData("110010100", new[] { 1 })] // a third one ends the suspense
    public void Columns_behind_the_second_last_cell_are_awaited(string cells, int[] columns) =>
        Assert.Equal(columns, form.Awaiting([.. cells.Select(cell => cell == '1')], needed: 3));

    [Theory]
    [InlineData(0, 1, true)]
    [InlineData(0, 2, false)]
    [InlineData(1, 3, true)]
    [InlineData(3, 0, false)]
    [InlineData(-1, 0, false)]
    [InlineData(1, -1, false)]
    public void A_short_column_ends_sooner(int column, int row, bool isThere) =>
        Assert.Equal(isThere, form.Has(new(column, row)));
}
