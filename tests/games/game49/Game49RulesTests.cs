/*
 * Checks how boards are judged, how the pearl chain is valued and how whole results are read from
 * bytes. Read turns text into icons, CMissionList finds wins, near wins and features in them, and
 * ChainRound values pearls. Messages reads 28 icons a board after a 13-byte head, with the 16
 * cells of the nest in spiral order in the bytes and row by row in memory. Icon 8 is the wild,
 * which opens free games, and 9 the bead, which opens the chain.
 */
using Game49;

namespace Tests.Games;

public sealed class Game49RulesTests
{
    /// <summary>Boards are written reel by reel in hexadecimal digits, the nest row by row; a dot never wins.</summary>
    [Theory]
    // 2 x 1 x 3 ways of 0.3 bets
    [InlineData("33. 3.. 33.. .... 8... .... ... ...", "3 3 6 1800")]
    // a wild counts for every symbol at once
    [InlineData("01. 01. 8... .... .... .... ... ...", "0 3 1 600|1 3 1 480")]
    [InlineData("7.. 7.. 7... .... .... .... 7.. 777", "7 5 3 900")]
    [InlineData("7.. 7.. 7... .... .... .... 7.. ...", "7 4 1 160")]
    // none on the first reel, or a gap before the third
    [InlineData("... 222 2222 2222 2222 2222 222 222", "")]
    [InlineData("222 ... 2222 2222 2222 2222 222 222", "")]
    [InlineData("000 000 8888 8888 8888 8888 000 000", "0 5 1296 3110400")]
    public void Ways_multiply_the_cells_of_each_reel(string board, string wins) =>
        Assert.Equal(
            wins,
            string.Join('|', Judge(board).Wins.Select(won => $"{won.Symbol} {won.Length} {won.Ways} {won.Win}"))
        );

    [Fact]
    public void A_win_is_rounded_down_for_each_symbol()
    {
        // The whole nest counts as one reel, so this is 3 * 1 * 2 = 6 ways. At 0.08 bets a way
        // they make 0.96 at a bet of 2, which rounds down to 0, and 48 at a bet of 100.
        var board = Read("777 7.. 77.. .... .... .... ... ...");
        Assert.Equal((0, 48), (new CMissionList(board, 2).Win, new CMissionList(board, 100).Win));
    }

    /// <summary>The place after which the nest runs on, and how many icons let hope.</summary>
    [Theory]
    [InlineData("8..8 .... ..8. ....", 10, 3)]
    [InlineData("8..8 .... .... ...8", null, 0)]
    [InlineData("8..8 .... .... ..8.", 14, 3)]
    [InlineData("9999 ..8. 8..8 ....", 3, 4)]
    [InlineData("999. .8.8 89.. ....", 8, 3)]
    [InlineData("9.9. 9... .9.8 8.8.", 9, 4)]
    [InlineData("8888 .... .... ....", 2, 3)]
    public void A_near_win_is_decided_where_the_last_icon_but_one_lies(string nest, int? place, int icons)
    {
        // Hope starts at the third wild or the fourth bead, whichever lies first, if a cell
        // follows it. In "999. .8.8 89.. ...." the third wild is at 8 and the fourth bead at 9, so
        // the answer is place 8 with 3 icons; a third wild at 15 leaves nothing to run on.
        var board = Judge($"... ... {nest} ... ...");
        Assert.Equal((place, icons), (board.ExpectIndex, board.ExpectCells.Length));
        Assert.Null(new CMissionList(board.Board, 100, isFree: true).ExpectIndex);
    }

    [Theory]
    [InlineData("888. 9999 .... ....", false, false)]
    [InlineData("8888 9999 9... ....", true, true)]
    public void Four_wilds_open_free_games_and_five_beads_the_chain(string nest, bool free, bool bonus)
    {
        var board = Judge($"... ... {nest} ... ...");
        Assert.Equal((free, bonus), (board.HasFreeGames, board.HasBonus));
        Assert.False(new CMissionList(board.Board, 100, isFree: true).HasFreeGames);
    }

    /// <summary>The pearls' codes, and what they win at a bet of 10: before rainbows, and after them.</summary>
    [Theory]
    [InlineData(new[] { 12, 20, 61, 60 }, 70, 350, false, false)]
    [InlineData(new[] { 0, 14, 24, 44 }, 270, 270, false, false)]
    [InlineData(new[] { 63, 60, 61, 62 }, 0, 0, true, false)]
    [InlineData(new[] { 50, 50, 50, 50 }, 0, 0, true, true)]
    [InlineData(new[] { 30, 34, 50, 5 }, 180, 180, false, true)]
    [InlineData(new[] { 0, 0, 0, 0 }, 0, 0, true, false)]
    public void Pearls_add_up_and_rainbows_multiply_them(int[] codes, long low, long win, bool isEgg, bool isLast)
    {
        // Pearl 12 is worth 3 bets and 20 is worth 4, which makes 70; the rainbows 61 and 60
        // together raise it to 350. Four codes with the same tens make an egg.
        var round = new ChainRound(Array.ConvertAll(codes, code => new Ball(code)), Percent: 15);
        Assert.Equal((low, win), (round.BaseOf(10), round.WinOf(10)));
        Assert.Equal((isEgg, isLast), (round.IsGoldEgg, round.IsLast));
    }

    [Fact]
    public void Eggs_add_their_percent_to_the_whole_chain()
    {
        ChainRound[] rounds = [Round(15, 30, 31, 32, 33), Round(99, 10, 20, 0, 50)];
        // 7 + 8 + 9 + 10, and 1 + 4: only the first round has an egg
        Assert.Equal(39 * 100 * 115 / 100, ChainRound.TotalOf(rounds, 100));
    }

    [Fact]
    public void The_nest_is_sent_along_its_spiral()
    {
        var payload = new byte[41];
        payload[0] = 20;
        // The values stay below 8, so no wild or bead opens a feature that needs more bytes. Slots
        // 0 to 3 are the top row, 4 and 5 go down the right side, and 6 to 9 run back along the
        // bottom.
        for (var slot = 0; slot < 16; slot++)
            payload[13 + 6 + slot] = (byte)(slot % 8);
        var board = Messages.ReadResult(payload, 100).Main.Board;
        Assert.Equal([0, 1, 2, 3, 3, 4, 5, 4, 2, 7, 6, 5, 1, 0, 7, 6], board[6..22]);
        Assert.Equal(payload[13..], Messages.WriteBoard(board));
    }

    [Fact]
    public void A_result_with_both_features_has_its_free_boards_first()
    {
        const string head = "14 000000010005 00000000012C";
        const string side = "010203040506";
        const string nest = "0707070707 0707070707 07070707";
        const string board = $"{side} 08080808 0909090909 07070707070707 {side}";
        const string wild = $"{side} 0807 {nest} {side}";
        // a skull beside the goal ends nothing, one on it does
        const string beside = $"{side} 0A08 {nest} {side}";
        const string skull = $"{side} 080A {nest} {side}";
        // Free boards are read until one has a skull on that game's goal, here the second. Pearls
        // 11 to 14 make an egg, so the next byte, 4D, is their percent, 77; the mixed round after
        // it has no such byte and gets 0. Its 50 is a dead pearl, which ends the chain, so the
        // last four bytes make no round.
        var round = Messages.ReadResult(Bytes($"{head} {board} {wild} {skull} 0B0C0D0E 4D 151E2832 0A0A0A0A"), 100);
        Assert.Equal((true, true, 2, 65_541), (round.HasFreeGames, round.HasBonus, round.Free.Length, round.Money));
        Assert.Equal([77, 0], round.Chain.Select(pearls => pearls.Percent));
        Assert.Equal(
            [BallType.blue, BallType.green, BallType.yellow, BallType.Dead],
            round.Chain[1].Balls.Select(ball => ball.Type)
        );
        Assert.Equal(3, Messages.ReadResult(Bytes($"{head} {board} {wild} {beside} {wild} 0B"), 100).Free.Length);
        Assert.Throws<FormatException>(() => Messages.ReadResult(Bytes(head + "0102"), 100));

        static byte[] Bytes(string text) => Convert.FromHexString(text.Replace(" ", ""));
    }

    [Theory]
    [InlineData("02 15 03 17 05 06 07", 1, 0)]
    [InlineData("00 00 00 00", 1, 0)]
    [InlineData("00 00 00 00 1E 01 02", 1, 30)]
    public void Pearls_that_are_no_whole_round_are_dropped(string bytes, int rounds, int percent)
    {
        // Five beads without four wilds open only the chain, so pearls follow the board directly.
        // In the third case four zeros are an egg, 1E is its percent, 30, and the two bytes left
        // are too few for a round.
        var board = Messages.WriteBoard(Read("... ... 9999 9... .... .... ... ..."));
        var chain = Messages
            .ReadResult([.. new byte[13], .. board, .. Convert.FromHexString(bytes.Replace(" ", ""))], 100)
            .Chain;
        Assert.Equal((rounds, percent), (chain.Length, chain[0].Percent));
    }

    [Fact]
    public void The_croupier_locks_the_nest_goal_by_goal()
    {
        // The fixed seed repeats a deal with at least thirteen free games, which free[12] below
        // depends on.
        var spin = new Game49.Croupier().Draw(new Random(3), 100, "big wild");
        var free = Messages.ReadResult(Game49.Messages.Protocol.WriteResult(0, spin), 100).Free;
        foreach (var (game, board) in free.Index())
        {
            // A game finds the goals of the games before it already wild; after a full turn of the
            // goals the remainder starts again with none to check.
            var goals = Nest.Goals[..(game % Nest.Goals.Length)];
            Assert.All(goals, goal => Assert.Equal(CMissionList.IWILD_ICON, board.Board[Nest.First + goal]));
            Assert.Equal(game == free.Length - 1, board.HasSkullAt(game));
        }
        Assert.Equal(16, free[12].CellsWith(CMissionList.IWILD_ICON).Length);
    }

    private static ChainRound Round(int percent, params int[] codes) =>
        new(Array.ConvertAll(codes, code => new Ball(code)), percent);

    private static CMissionList Judge(string board) => new(Read(board), 1000);

    private static int[] Read(string board) =>
        [
            .. board
                .Replace(" ", "")
                .Select(icon => icon == '.' ? CMissionList.IDEAD_ICON : Convert.ToInt32($"{icon}", 16)),
        ];
}
