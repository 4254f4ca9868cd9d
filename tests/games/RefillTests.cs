/*
 * Checks in which order a Cascade refills a board, and that a round can be replayed from the
 * symbols it took.
 */
using Games.Kit;

namespace Tests.Games;

public sealed class RefillTests
{
    /// <summary>Columns of two, three and two cells, and a last cell that is filled where it stands.</summary>
    private static readonly Cascade Board = new(
        [
            [1, 0],
            [4, 3, 2],
            [6, 5],
        ],
        [1, 4, 6, 0, 3, 5, 2, 7]
    );

    [Theory]
    [InlineData("", "abcdefgh")]
    [InlineData("e", "ab1cdfgh")]
    [InlineData("adeh", "1b32cfg4")]
    [InlineData("abcdefgh", "41752638")]
    public void What_is_left_falls_and_new_symbols_come_in_the_boards_order(string burst, string refilled)
    {
        const string before = "abcdefgh";
        var next = '0';
        // Columns are listed from the bottom up. With "adeh" gone, c falls from cell 2 to cell 4,
        // and the new symbols 1 to 4 go to cells 0, 3, 2 and 7, as these follow each other in the
        // board's order.
        var after = Board.Refill(before.ToCharArray(), [.. before.Select(burst.Contains)], _ => ++next);
        Assert.Equal(refilled, new string(after));
    }

    [Fact]
    public void The_client_plays_the_round_that_the_house_has_drawn()
    {
        var random = new Random(1);
        var drawn = new Supply<int>(_ => random.Next(3));
        var boards = Play(drawn);
        Assert.True(boards.Count > 2);
        Assert.Equal(boards, Play(new(drawn.Taken)));
        // The replay needs every symbol that was drawn, so one fewer makes it throw.
        Assert.Throws<FormatException>(() => Play(new(drawn.Taken.SkipLast(1))));

        // zeros burst
        static List<int[]> Play(Supply<int> symbols) =>
            Board.Play(symbols.Next, board => board, board => [.. board.Select(symbol => symbol == 0)]);
    }
}
