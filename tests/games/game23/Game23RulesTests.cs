using Game23;

namespace Tests.Games;

public sealed class Game23RulesTests
{
    private const string Letters = "QKAZPHWFB";

    /// <summary>The first line runs through the second row: its symbols, and what it pays in hundredths of the bet.</summary>
    [Theory]
    [InlineData("QQQKA", "Q 3 10")]
    [InlineData("QQKKA", "")]
    [InlineData("PPQKA", "P 2 20")]
    [InlineData("HWHQA", "H 3 70")]
    [InlineData("WWQKA", "W 2 40")] // more than three Q
    [InlineData("WWWWQ", "W 4 200")] // more than five Q
    [InlineData("WWAAA", "A 5 200")]
    [InlineData("WWWHH", "H 5 500")]
    [InlineData("WWWWW", "W 5 600")]
    [InlineData("WWFFF", "W 2 40")]
    [InlineData("WFFFF", "")]
    [InlineData("BBBBB", "")]
    public void A_line_pays_for_its_wilds_or_the_symbol_behind_them(string line, string expected)
    {
        // what surrounds the line never continues a run from the first column
        var board = ReadBoard("BFBFB", line, "FBFBF", "BFBFB");
        var won = PayLines.Find(board).Where(win => win.g_iLineIndex == 0);
        Assert.Equal(
            expected,
            string.Join(
                '|',
                won.Select(win => $"{Letters[win.g_iRepeatIcon]} {win.g_iListLinePosition.Length} {win.g_fLineScore}")
            )
        );
    }

    /// <summary>Each line is rounded down by itself.</summary>
    [Theory]
    [InlineData(100, 40)]
    [InlineData(150, 60)]
    [InlineData(5, 0)]
    public void A_board_wins_the_sum_of_its_lines(int bet, long win)
    {
        // Q in the first three cells of rows 1 and 2: lines 0, 1, 10 and 11 alone stay in one row so far
        var board = new SlotRoundData(ReadBoard("FBFBF", "QQQBF", "BFBFB", "FBFBF"));
        Assert.Equal([0, 7, 10, 26], board.Lines.Select(line => line.g_iLineIndex));
        Assert.Equal(win, board.WinOf(bet));
    }

    /// <summary>A result with the wheel, byte for byte: rounds of two, one, two and two pointers.</summary>
    [Fact]
    public void The_first_gem_opens_and_closes_pointers()
    {
        byte[] board = [5, 6, 6, 7, 3, 4, 6, 6, 2, 3, 5, 7, 3, 8, 8, 7, 4, 2, 8, 8];
        byte[] wheel = [12, 34, 20, 15, 62, 1, 34];
        var result = Messages.ReadResult(Messages.Protocol.WriteResult(5121, 5100, [board, wheel]));
        Assert.Equal((5100, true, false), (result.Win!.Value, result.HasBonus, result.HasFreeGames));
        Assert.Equal(0, result.Boards[0].WinOf(100));
        Assert.Equal([15, 1, 23, 12], result.Wheel.Select(round => round.Pay));
        Assert.Equal([2, 1, 2, 2], result.Wheel.Select(round => round.Prizes.Length));
        Assert.Equal(wheel, Messages.WriteWheel(result.Wheel));
        Assert.Equal(board, Messages.WriteBoard(result.Boards[0].Icons));
        Assert.Throws<FormatException>(() =>
            Messages.ReadResult(Messages.Protocol.WriteResult(0, 0, [board, wheel[..5]]))
        );
    }

    [Fact]
    public void Each_free_cell_is_a_board_more()
    {
        var plain = ReadBoard("QKAQK", "KAQKA", "AQKAQ", "QKAQK");
        var one = ReadBoard("FKAQK", "KAQKA", "AQKAQ", "QKAQK");
        var two = ReadBoard("FKAQK", "KAQKA", "AQKAQ", "QKAQF");
        Assert.Equal(4, Read(two, one, plain, plain).Boards.Length);
        Assert.Throws<FormatException>(() => Read(two, one, plain));
        Assert.Throws<FormatException>(() => Read(two, plain, plain, plain));

        static GameData Read(params int[][] boards) =>
            Messages.ReadResult(Messages.Protocol.WriteResult(0, 0, boards.Select(Messages.WriteBoard)));
    }

    /// <summary>The client makes that message up, and its board is too short and empty.</summary>
    [Fact]
    public void A_tournament_brings_no_board() =>
        Assert.Null(Messages.ReadMachine(GameFramework.CreateFakeInitialPacket(111, 20, 0, false)).Board);

    /// <summary>Boards and what melts on them: the size of each cell's symbol and, for giants, the part's number in it.</summary>
    [Theory]
    [InlineData(false, "ZZKAP ZZKAP HQQAP HQQWW", "21 22 1 1 1|23 24 1 1 1|1 21 22 1 1|1 23 24 21 22")]
    [InlineData(false, "QQAZP KAZPH KAZPH PHQKA", "23 24 1 1 1|1 1 1 1 1|1 1 1 1 1|1 1 1 1 1")] // cut by the edge
    [InlineData(false, "FFFFB FFFFB FFFFK FFFFA", "21 22 21 22 1|23 24 23 24 1|21 22 21 22 1|23 24 23 24 1")]
    [InlineData(true, "KKKKP KKKKP KKKKP KKKKH", "1 31 32 33 1|1 34 35 36 1|1 37 38 39 1|1 31 32 33 1")]
    [InlineData(true, "PKKKK HKKKK ZKQAZ QZAQP", "1 49 410 411 412|1 413 414 415 416|1 1 1 1 1|1 1 1 1 1")]
    public void Equal_neighbours_melt_into_giants(bool isFree, string rows, string expected)
    {
        var pieces = MergeMegaIconMgr.changeIcons(ReadBoard(rows.Split(' ')), isFree);
        var shown = Enumerable
            .Range(0, 4)
            .Select(row =>
                string.Join(' ', Enumerable.Range(0, 5).Select(column => Describe(pieces[column * 4 + row])))
            );
        Assert.Equal(expected, string.Join('|', shown));

        static string Describe(Piece piece) =>
            piece.IsGiant ? $"{piece.Size}{piece.Row * piece.Size + piece.Column + 1}" : "1";
    }

    [Theory]
    [InlineData(false, false, "", "0@0 1@1 2@2 3@3 4@4")]
    [InlineData(false, false, "1 2", "0@0 12@2 3@3 4@4")]
    [InlineData(false, false, "0 1 2 3", "0123@0 4@4")]
    [InlineData(false, false, "0 1 2 3 4", "01234@2")]
    [InlineData(true, false, "1 2 3", "0@0 1234@4")]
    [InlineData(false, true, "1 2", "01234@0")]
    public void Reels_with_a_giant_stop_together(bool isFree, bool isHurried, string giants, string expected)
    {
        Piece[][] board = [.. Enumerable.Repeat<Piece[]>([new(0)], 5)];
        bool[] isMega = [.. Enumerable.Range(0, 5).Select(reel => giants.Contains($"{reel}"))];
        var plan = BarStopMgr.Plan(board, isMega, isFree, isHurried);
        Assert.Equal(expected, string.Join(' ', plan.Select(group => $"{string.Concat(group.Reels)}@{group.Slot}")));
    }

    /// <summary>Written row by row.</summary>
    private static int[] ReadBoard(params string[] rows) =>
        Array.ConvertAll(Icons.Form.Places, place => Letters.IndexOf(rows[place.Row][place.Column]));
}
