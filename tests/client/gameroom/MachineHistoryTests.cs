/*
 * Checks the figures of past rounds that CHistoricalInfo shows: a packet's table replaces the
 * board's figures, and updateHistoricalData otherwise adds one round to them. Now reads the first
 * column back as text.
 */
using Engine;
using Public;

namespace Tests.Client;

public class MachineHistoryTests : GameRoomStage
{
    /// <summary>
    /// After the head come four rows of six equal columns: bonus games, rounds, total bet and
    /// score, in the order that Now reads them.
    /// </summary>
    private static readonly byte[] Table =
    [
        184,
        .. Row(2, 11),
        .. Row(2, 0xFFFF),
        .. Row(4, 100_000),
        .. Row(4, 90_000),
    ];

    [Fact]
    public void A_table_that_comes_in_mid_round_waits_and_then_wins()
    {
        var board = HistoryScene.Build(Root, hasNoBonusRounds: true);
        board.updateHistoricalData(false, 50, 20);
        Assert.Equal(["0", "1", "50", "20"], Now(board));
        board._bPlaying = true;
        Assert.True(board.recvHistoricalData(Table));
        Assert.Equal(["0", "1", "50", "20"], Now(board));
        // The waiting table takes over when the round is counted, and that round is not added on
        // top: 11 stays 11 in spite of its bonus.
        board.updateHistoricalData(true, 50, 20);
        Assert.Equal(["11", "65,535", "100,000", "90,000"], Now(board));
        board.updateHistoricalData(true, 50, 20);
        Assert.Equal(["12", "65,536", "100,050", "90,020"], Now(board));
        // 100,050 plus int.MaxValue plus 1 is 2,147,583,698, more than an int holds.
        board.updateHistoricalData(false, int.MaxValue, 0);
        board.updateHistoricalData(false, 1, 0);
        Assert.Equal("2,147,583,698", Now(board)[2]);
    }

    [Fact]
    public void Rounds_between_bonus_games_move_on_with_each_of_them()
    {
        var board = HistoryScene.Build(Root, hasNoBonusRounds: true);
        board.setNoBonusRounds([183, 0, 5, 0, 9, 0, 3, 0, 0, 0, 0, 0, 0, 0, 0], 2, 1);
        board.updateHistoricalData(true, 1, 0);
        // A bonus game starts a new count at 0 and moves 5, 9 and 3 one place on.
        Assert.Equal(["0", "5", "9", "3"], board.m_listTxtNoBonusRounds.Take(4).Select(label => label.Text));
        board.updateHistoricalData(false, 1, 0);
        Assert.Equal("1", board.m_listTxtNoBonusRounds[0].Text);
    }

    private static string[] Now(CHistoricalInfo board) =>
        [
            .. new[] { "Bonus/txtBonus0", "Rounds/txtRounds0", "TotalBet/txtTotalBet0", "Score/txtScore0" }.Select(
                path => board.Node.Find(path)!.Need<Label>().Text
            ),
        ];

    /// <summary>
    /// Writes the value six times, high byte first: width 4 turns 100,000 into 0, 1, 0x86, 0xA0.
    /// </summary>
    private static IEnumerable<byte> Row(int width, int value) =>
        Enumerable
            .Range(0, 6)
            .SelectMany(_ => Enumerable.Range(1, width).Select(i => (byte)(value >> 8 * (width - i))));
}
