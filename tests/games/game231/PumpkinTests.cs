/*
 * Checks game 231 from its pay rules up to a played free game. Most tests lay icons over Plain
 * with With, pass the board to a GameData and read the round it returns; Marked turns the round's
 * flags into cell numbers. A GameData keeps its pumpkin count from one round to the next, so tests
 * that need a fresh count create their own. The last test builds the scene and replaces the
 * offline server's data with Boards, so that the reels and the free-game sign can be watched.
 */
using Engine;
using Game.Tool;
using Game231;
using Games.Kit;

namespace Tests.Games;

/// <summary>Boards that were worked out by hand, at 100 a line.</summary>
public sealed class PumpkinTests
{
    private const int Bet = 2500;

    /// <summary>No line pays here, with or without a wild in one cell of the last two reels.</summary>
    private static int[] Plain => [3, 4, 5, 6, 7, 3, 4, 5, 6, 7, 3, 4, 5, 6, 7];

    /// <summary>
    /// The 9 and the 12 are wild: 3, 9, 12, 3 is a run of four 3s, and 9, 12, 13 pays as three 13s
    /// because the 14 breaks it. A wild doesn't join the scatter, 15. Zeros mean that the line is
    /// missing from the result.
    /// </summary>
    [Theory]
    [InlineData(new[] { 3, 9, 12, 3, 4 }, 3, 4)]
    [InlineData(new[] { 12, 3, 3, 5, 5 }, 3, 3)]
    [InlineData(new[] { 9, 12, 4, 4, 6 }, 4, 4)]
    [InlineData(new[] { 9, 12, 13, 14, 3 }, 13, 3)]
    [InlineData(new[] { 9, 15, 15, 15, 3 }, 0, 0)]
    public void The_middle_line_pays_for(int[] icons, int paid, int length)
    {
        var round = new GameData(Bet).CreateRoundData([.. Plain[..5], .. icons, .. Plain[10..]]);
        var line = Array.Find(round.g_listLineData, line => line.g_iLineIndex == 0);
        Assert.Equal((paid, length), (line?.g_iRepeatIcon ?? 0, line?.g_iListLinePosition.Length ?? 0));
    }

    /// <summary>
    /// The pay is 3 × (1 + boosters) bets for up to three boosters on the last reel: two give 3 × 3
    /// = 9. The fourth, in cell 13, adds nothing.
    /// </summary>
    [Theory]
    [InlineData(new int[0], 3)]
    [InlineData(new[] { 4 }, 6)]
    [InlineData(new[] { 4, 9 }, 9)]
    [InlineData(new[] { 4, 9, 14 }, 12)]
    [InlineData(new[] { 4, 9, 14, 13 }, 12)]
    public void Three_scatters_pay_three_bets_times_the_boosters(int[] boosters, int bets)
    {
        // so large that 32 bits would not hold the win
        const int bet = 1_000_000_000;
        var round = new GameData(bet).CreateRoundData(With(With(Plain, 15, 1, 7, 3), 13, boosters));
        Assert.Equal((10, 3, (long)bets * bet), (round.g_iFreeGameCount, round.Forecast, round.g_lScore));
        Assert.Equal([1, 3, 7], Marked(round.g_bArrAnimatingStatus));
    }

    /// <summary>
    /// Together with the next test, these rows put the thresholds at 3, 8 and 13 pumpkins. The
    /// first changes a monster only, the other two also add two games each. From 7, six more reach
    /// 13 and pass both: 2 + 2 = 4.
    /// </summary>
    [Theory]
    [InlineData(0, 2, false, 0, new int[0])]
    [InlineData(2, 2, false, 0, new[] { 4 })]
    [InlineData(7, 2, false, 2, new[] { 9 })]
    [InlineData(12, 1, false, 2, new[] { 14 })]
    [InlineData(13, 1, false, 0, new int[0])]
    // each threshold is granted, and the scatters keep their games and their pay
    [InlineData(2, 6, false, 2, new[] { 4, 9 })]
    [InlineData(7, 6, false, 4, new[] { 9, 14 })]
    [InlineData(7, 2, true, 12, new[] { 9 })]
    public void Pumpkins_make_monsters_angry(int before, int pumpkins, bool scatters, int freeGames, int[] changing)
    {
        var data = new GameData(Bet);
        // This round is played only to bring the pumpkin count to its starting value; its result
        // is dropped.
        data.CreateRoundData(With(Plain, 14, [.. Enumerable.Range(0, before)]));
        // The pumpkin cells keep clear of 1 to 3, used by the scatters, and of 4, 9 and 14, used
        // by the monsters. Six pumpkins fill the first three cells of the bottom row, and the
        // expected score of 0 shows that they pay no line.
        var board = With(With(Plain, 14, ((int[])[0, 5, 10, 6, 11, 12])[..pumpkins]), 15, scatters ? [1, 2, 3] : []);
        (board[4], board[9], board[14]) = (9, 10, 11);
        var round = data.CreateRoundData(board);
        Assert.Equal((freeGames, scatters ? 3 * Bet : 0), (round.g_iFreeGameCount, round.g_lScore));
        Assert.Equal(changing, Marked(round.g_bArrTransitionLocation));
        Assert.All(changing, cell => Assert.Equal(board[cell] - 9, round.g_iArrIcons[cell]));
    }

    [Fact]
    public void A_monster_is_wild_in_the_round_that_makes_it_angry()
    {
        // Three pumpkins reach the first threshold in this very round, so the 9 in cell 1 becomes
        // 0 and completes 8, 0, 8.
        var board = With(With(With(Plain, 14, 4, 9, 14), 8, 0, 2), 9, 1);
        var round = new GameData(Bet).CreateRoundData(board);
        // three graves on the top line, and nothing else
        Assert.Equal((0, 600), (round.g_iArrIcons[1], round.g_lScore));
        Assert.Equal(
            "ServerScore_700_ClienScore600\r\nRoundCount_1\r\n\r\nRound_0\r\nRoundScore_600\r\nGetFreeGameCount_0\r\n盤面\r\n"
                + "8,0,8,6,14,\r\n3,4,5,6,14,\r\n3,4,5,6,14,\r\nLineCount_1\r\n///////////////////////////////\r\n"
                + "LineIndex_1\r\nLineScore_600\r\nLinePos_0,1,2\r\n///////////////////////////////\r\n",
            ScoreReport.Write(700, [round], 100)
        );
        // This report counts lines from one and gives the win as 6, where the one above has index
        // 1 and 600.
        Assert.Equal(
            "盤面: 8, 0, 8, 6, 14, 3, 4, 5, 6, 14, 3, 4, 5, 6, 14, |線: 2|圖案: 8|單線得分: 6|"
                + "預報框: |False|False|False|Free Game次數: 0|總分: 600",
            string.Join('|', ScoreReport.DocumentData(round))
        );
    }

    /// <summary>
    /// Stops are 8 ticks apart, or 23 where a reel is waited for. Forecast 1 stretches the gap
    /// before reel 2, giving 8 + 23 = 31; 2 and 3 also stretch the one before reel 3, giving 31 +
    /// 23 = 54.
    /// </summary>
    [Theory]
    [InlineData(0, new[] { 0, 8, 16, 24, 32 })]
    [InlineData(1, new[] { 0, 8, 31, 39, 47 })]
    [InlineData(2, new[] { 0, 8, 31, 54, 62 })]
    [InlineData(3, new[] { 0, 8, 31, 54, 62 })]
    public void Reels_wait_behind_a_chain_of_scatters(int forecast, int[] ticks) =>
        Assert.Equal(ticks, FlowControlTimer.ReelStopTicks(forecast));

    [Fact]
    public void Offline_free_games_have_a_board_for_each_game_that_they_win()
    {
        var source = new FakeData { generateFreeGameBoard = true };
        for (var i = 0; i < 200; i++)
        {
            var rounds = new GameData(Bet).ProcessByteToRoundData([.. source.GetSpecialBoardData().Chunk(15)]);
            // The first board is the round that wins the free games, so it is not counted; games
            // won during free games need boards too.
            Assert.Equal(rounds.Length - 1, rounds.Sum(round => round.g_iFreeGameCount));
        }
    }

    [Fact]
    public void Two_thresholds_in_one_free_game_both_change_the_reels_and_add_their_games()
    {
        // The scatters win 10 games and the 8 pumpkins of the second board pass two thresholds for
        // 2 more, so 12 boards follow the first.
        int[][] boards =
        [
            With(Plain, 15, 1, 2, 3),
            With(With(With(Plain, 14, 0, 1, 2, 5, 6, 7, 10, 11), 9, 4), 10, 9),
            .. Enumerable.Repeat(Plain, 11),
        ];
        Stage.Begin(new ManualClock());
        GameBook.Find(231)!.BuildScene(Scenes.Current);
        Machine.Steps(5);
        Machine.All<FakeServer>().Single().m_iFakeData = new Boards([
            .. boards.SelectMany(board => board).Select(icon => (byte)icon),
        ]);
        var panel = Machine.All<GameRoot>().Single().Panel;
        panel.TestClickPlayOrStopButton();
        var reels = Machine.All<Game231.Reel>().ToArray();

        Machine.Until(() => reels[0].IsStop && reels[0].GetIconType(0) == Icon.Collected);
        Assert.Equal((0, 1), (reels[4].GetIconType(0), reels[4].GetIconType(1)));
        // The changed icons 0 and 1 turn back into 9 and 10 while the reel stands still.
        Machine.Until(() => reels[4].GetIconType(0) != 0);
        Assert.Equal((true, 9, 10), (reels[4].IsStop, reels[4].GetIconType(0), reels[4].GetIconType(1)));
        // The sign reads 11: ten games, less the one being played, plus two.
        Assert.Equal(
            ["digit_1", "digit_1"],
            panel
                .m_freeSpinSign.m_spriteNumber.Node.GetBelow<Sprite>()
                .Skip(1)
                .Select(it => it.SpriteName.Replace("count", "digit"))
        );
        Machine.Until(panel.IsGameIdle);
    }

    /// <summary>
    /// Returns a new board. In nested calls the outer one wins where cells overlap.
    /// </summary>
    private static int[] With(int[] board, int icon, params int[] cells) =>
        [.. board.Select((old, cell) => cells.Contains(cell) ? icon : old)];

    private static IEnumerable<int> Marked(bool[] cells) =>
        Enumerable.Range(0, cells.Length).Where(cell => cells[cell]);

    private sealed class Boards(byte[] boards) : IFakeData
    {
        public byte[] GetInitBoardAfterBoardData() => [];

        public byte[] GetSpecialBoardData() => boards;
    }
}
