using EdgeRuns;

namespace Tests.Games;

public sealed class EdgeRunsRulesTests
{
    private const string Head = "14 000000010005 00000000012C";

    /// <summary>
    /// Boards are written row by row, the middle reel has no cell in the last one; a dot never wins. The numbers beside the
    /// left edge are 3 1 2 1, beside the right one 1 4 2 1. A run is written as icon, length and hundredths of the bet.
    /// </summary>
    [Theory]
    // base 4, the number 3, two cells on the second reel
    [InlineData("22... .2... ..2.. ....", "2 3 24")]
    // an edge cell counts as often as the number beside it says: 3 + 2
    [InlineData("000.. ..... 0.... ....", "0 3 10")]
    // from the right: the number 2, two cells on the fourth reel
    [InlineData("...6. .666. ....6 ....", "6 4 64")]
    [InlineData("...6. ..66. ....6 ....", "6 3 32")]
    // all five reels count from both edges: 24 x (3 x 2 + 2 x 2), and 24 x (3 x 2 + (2 + 1) x 1)
    [InlineData("11... ..11. ....1 .1..", "1 5 240")]
    [InlineData("1.... .111. ....1 ...1", "1 5 216")]
    // what lies beyond a gap neither pays nor is hit; two runs of two pay nothing
    [InlineData("333.3 ..... ..... ....", "3 3 15")]
    [InlineData("44.44 4...4 ..... ....", "")]
    [InlineData("00066 ..6.. ..... ....", "0 3 6|6 3 8")]
    public void Runs_start_at_either_edge_and_take_its_numbers(string board, string runs) =>
        Assert.Equal(
            runs,
            string.Join('|', Judge(board).m_LineData.Select(run => $"{run.m_Icon} {run.LineCount} {run.Times}"))
        );

    [Fact]
    public void Only_the_run_and_three_inner_boxes_are_hit()
    {
        Assert.Equal("###.. ..... ..... ....", HitsOf(Judge("333.3 ..... ..... ....")));
        Assert.Equal(".#... ..#.. ..... ..#.", HitsOf(Judge("77... ..7.7 ..... ..77")));
        Assert.Equal("..... ..... ..... ....", HitsOf(Judge("77... ..7.7 ..... ...7")));
    }

    /// <summary>Kinds and factors, and for each turn its level and what it wins.</summary>
    [Theory]
    [InlineData("32 71 91", "1:14 1:0 2:0")]
    [InlineData("71 71 71 71 91", "1:0 2:0 3:0 4:0 4:0")]
    // the top level lasts for one turn, then the game goes on where it was
    [InlineData("71 82 65 03 91", "1:0 2:0 5:50 2:3 2:0")]
    [InlineData("91 32", "1:0")]
    [InlineData("11 22", "1:2 1:6")]
    public void The_plate_changes_its_level(string turns, string played)
    {
        var sent = turns.Split(' ').Select(turn => (turn[0] - '0', turn[1] - '0'));
        Assert.Equal(
            played,
            string.Join(' ', BonusData.Play(new(sent)).Select(turn => $"{turn.m_iLevel}:{turn.Score}"))
        );
    }

    [Fact]
    public void Each_board_with_boxes_takes_its_own_turns()
    {
        const string ratios = "03 01 02 01 01 04 02 01";
        const string boxes = $"07 77 06 66 66 55 55 54 44 40 {ratios}";
        const string plain = $"01 23 45 60 12 34 56 01 23 40 {ratios}";
        var round = Read($"{Head} {boxes} {boxes} {plain} FF 0302 0901 0501 0902 07");
        Assert.Equal((65_541, 300, true), (round.Money, round.Win, round.HasBonus));
        Assert.Equal([2, 2, 0], round.m_NormalGameData.Select(board => board.m_BonusData.Length));
        Assert.Equal(9, round.m_NormalGameData[1].m_BonusData[0].Score);
        Assert.Equal([0, 6, 5, 4], EdgeBoard.Form.Column(round.m_NormalGameData[0].m_GridIcon, 0));

        var withoutEnd = Read($"{Head} {plain}");
        Assert.Equal((false, 1), (withoutEnd.HasBonus, withoutEnd.m_NormalGameData.Length));
        Assert.Throws<FormatException>(() => Read($"{Head} {plain} 01 23"));
        Assert.Throws<FormatException>(() => Read($"{Head} {plain.Replace("56", "86")}"));
    }

    [Fact]
    public void A_dealt_round_is_read_as_it_was_counted()
    {
        var (croupier, random) = (new Game45.Croupier(), new Random(45));
        foreach (var deal in croupier.Deals)
        {
            var spin = croupier.Draw(random, 1000, deal);
            var boards = Messages.ReadResult(EdgeRunsCroupier.Write(spin, money: 0), 1000).m_NormalGameData;
            Assert.Equal(
                spin.Win,
                boards.Sum(board => board.m_lTotalLineScore + 1000 * board.m_BonusData.Sum(turn => turn.Score))
            );
            Assert.All(boards[..^1], board => Assert.True(board.m_HasExplode));
            Assert.False(boards[^1].m_HasExplode);
            Assert.All(
                boards.SelectMany(board => board.m_BonusData),
                turn => Assert.InRange(turn.m_iInSide - turn.m_iLevel, 0, BonusData.Factors - 1)
            );
        }
    }

    private static GameData Read(string bytes) =>
        Messages.ReadResult(Convert.FromHexString(bytes.Replace(" ", "")), 100);

    private static NormalGameData Judge(string board)
    {
        var icons = new int[EdgeBoard.Form.Count];
        foreach (var (place, cell) in EdgeBoard.Sweep.Index())
        {
            var icon = board.Replace(" ", "")[place];
            icons[cell] = icon == '.' ? -1 : icon - '0';
        }
        return new(icons, [3, 1, 2, 1, 1, 4, 2, 1], totalBet: 100);
    }

    private static string HitsOf(NormalGameData board)
    {
        var hits = string.Concat(EdgeBoard.Sweep.Select(cell => board.m_IsExplode[cell] ? '#' : '.'));
        return $"{hits[..5]} {hits[5..10]} {hits[10..15]} {hits[15..]}";
    }
}
