using Games.StayingWilds;

namespace Tests.Games;

public sealed class Game240RulesTests
{
    private readonly GameData rules = Game240.Rules.CreateData();

    public Game240RulesTests() => rules.setBetValue(1000);

    [Theory]
    // the cells of free-game icons; odd ones are special and turn wild
    [InlineData(new[] { 0, 1, 2, 3, 4 }, 5)]
    [InlineData(new[] { 0, 1, 2, 3, 4, 5 }, 10)]
    [InlineData(new[] { 0, 6, 1, 7, 3, 9 }, 0)] // the third column has none, and ends the count
    [InlineData(new[] { 1, 2, 3, 4, 5 }, 0)]
    [InlineData(new[] { 0, 1, 6, 12, 18 }, 5)]
    public void Free_games_need_five_icons_in_neighbouring_columns_from_the_left(int[] cells, int freeGames)
    {
        var board = new int[24];
        Array.Fill(board, 9);
        foreach (var cell in cells)
            board[cell] = cell % 2 == 0 ? 12 : 13;
        var round = rules.createRoundData(board);
        Assert.Equal(freeGames, round.g_iAddFreeGameCount);
        Assert.Equal(freeGames > 0, round.g_bHasFreeGame);
        var special = freeGames > 0 ? cells.Where(cell => cell % 2 != 0) : [];
        Assert.Equal(special, Enumerable.Range(0, 24).Where(cell => round.g_barrSpecialFreeGameIcon[cell]));
    }

    [Theory]
    // kinds of test boards, the cells that turn wild for good, and special icons that don't
    [InlineData(3, new[] { 0, 1, 2, 3, 4, 5 }, new int[0])]
    [InlineData(5, new[] { 6, 7, 9 }, new[] { 5 })]
    public void Test_boards_hold_whole_spins_that_win_more_free_games(int kind, int[] wild, int[] plain)
    {
        var boards = new Game240.FakeServerData { m_iType = kind }
            .GetSpecialBoardData()
            .Chunk(24)
            .ToList();
        Assert.True(boards.Count >= 1 + 10 + 5);
        Assert.All(boards, board => Assert.Equal(24, board.Length));
        Assert.All(boards.Skip(1), board => Assert.All(wild, cell => Assert.Equal(11, board[cell])));
        Assert.All(plain, cell => Assert.NotEqual(11, boards[1][cell]));
    }

    [Theory]
    // the top row, which is a line; the icon that pays and the length of its run
    [InlineData(new[] { 10, 11, 5, 5, 7, 1 }, 5, 4)]
    [InlineData(new[] { 3, 10, 11, 3, 2, 3 }, 3, 4)]
    [InlineData(new[] { 10, 10, 10, 10, 10, 10 }, 10, 6)]
    [InlineData(new[] { 11, 10, 10, 10, 10, 10 }, 11, 6)]
    public void Wilds_take_the_icon_beside_them(int[] row, int icon, int length)
    {
        var line = rules
            .createRoundData([.. row, .. Enumerable.Repeat(12, 18)])
            .g_listLineData.Single(line =>
                line.g_iListLinePosition.All(cell => cell < 6) && line.g_iListLinePosition.Length == length
            );
        Assert.Equal((icon, rules.PayOf(icon, length)), (line.g_iRepeatIcon, line.g_fLineScore));
    }
}
