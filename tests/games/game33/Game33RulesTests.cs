using Game33;

namespace Tests.Games;

public sealed class Game33RulesTests
{
    /// <summary>
    /// Columns from the top: W(ild), 1 to 8, C(hest), R(ed) and G(old mermaid), a dot for none. The wins as icon, their cells
    /// in order and the score at a bet of 1000.
    /// </summary>
    [Theory]
    // an outer column counts only beside a match: neither the 1 on the right nor the 3 on the left
    [InlineData("123 14R4 C1313 63R4 312", "1: 0 3 8 10 = 2000|3: 9 11 13 16 = 800")]
    [InlineData("1.. .1.. ..W.. ..1. .1.", "1: 0 4 9 14 17 = 20000")]
    // the wild stays and wins three times
    [InlineData("123 4156 28W23 4562 234", "1: 0 4 9 = 1000|2: 7 9 10 15 16 = 1800|4: 3 9 12 18 = 800")]
    // the wild becomes the 4 beside it, and hides the way of the 5
    [InlineData("W23 4567 58123 4567 234", "")]
    // a way of three from the left counts every match of the columns behind it
    [InlineData("C.. .... C.... .... C..", "9: 0 7 16 = 400")]
    [InlineData("C.. ..C. ..... .... C..", "9: 0 5 16 = 400")]
    [InlineData(".R. .R.. ..R.. .R.. .R.", "10: 1 4 9 13 17 = 0")]
    [InlineData("W.. W... W.... W... W..", "10: 0 3 7 12 16 = 0|11: 0 3 7 12 16 = 0")]
    public void A_board_is_won_win_by_win(string columns, string expected) =>
        Assert.Equal(expected, Describe(columns, isBonus: false));

    [Fact]
    public void Nobody_is_called_twice() => Assert.Equal("", Describe(".R. .R.. ..R.. .R.. .R.", isBonus: true));

    [Fact]
    public void A_board_takes_ten_bytes()
    {
        var bytes = Convert.FromHexString("23425B5A242474B54203");
        int[] board = [1, 2, 3, 1, 4, 10, 4, 9, 1, 3, 1, 3, 6, 3, 10, 4, 3, 1, 2];
        Assert.Equal(bytes, Messages.WriteBoard(board));
        bytes[^1] |= 0xF0; // the last cell has no partner
        var result = Messages.ReadResult(Messages.Protocol.WriteResult(7, 2800, [bytes]), 1000);
        Assert.Equal((2800, 7, false), (result.Win, result.Money, result.HasBonus));
        Assert.Equal(board, result.Missions[0].m_nScrollIconResult);
    }

    /// <summary>Their cells tell whose runs they are.</summary>
    [Theory]
    [InlineData(".R. .... ..W.. .... .R.", eRunType.eBonusRed)]
    [InlineData("... .... .GWG. .... ...", eRunType.eBonusGold)]
    [InlineData("... .... ..W.. .... ...", eRunType.eCommon)]
    public void Further_boards_are_runs(string columns, eRunType run)
    {
        var board = Messages.WriteBoard(Read(columns));
        var result = Messages.ReadResult(Messages.Protocol.WriteResult(0, 0, [board, board]), 1000);
        Assert.True(result.HasBonus);
        Assert.Equal([eRunType.eCommon, run], result.Missions.Select(mission => mission.m_RunType));
    }

    [Fact]
    public void A_result_may_lack_icons_but_not_its_board()
    {
        byte[] gap = [0x05, .. Enumerable.Repeat((byte)0x22, 8), 0x02];
        var payload = Messages.Protocol.WriteResult(0, 0, [gap]);
        Assert.Equal([(0, 5)], Messages.FindGaps(payload));
        Assert.Equal([Court.None, 4, 1], Messages.ReadResult(payload, 1000).Missions[0].m_nScrollIconResult[..3]);
        Assert.Single(Messages.ReadResult(payload[..19], 1000).Missions);
        Assert.Throws<FormatException>(() => Messages.ReadResult(payload[..18], 1000));
    }

    private static string Describe(string columns, bool isBonus) =>
        string.Join(
            '|',
            ScoreMachine
                .countScore(Read(columns), 1000, isBonus)
                .Select(win => $"{win.tWinIcon}: {string.Join(' ', win.AllCells.Order())} = {win.tScore}")
        );

    private static int[] Read(string columns) =>
        [.. columns.Where(it => it != ' ').Select(it => it == '.' ? Court.None : "W12345678CRG".IndexOf(it))];
}
