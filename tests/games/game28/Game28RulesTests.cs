/*
 * Checks the rules of a game of four by four suits, from one line up to whole rounds and their
 * messages. Pays.Judge finds the lines of a board, Step.PlayAll chains boards into acts, and
 * Cascade.Refill fills the gaps that a burst leaves. Boards are written as rows of digits, 0 being
 * the star, and Read puts them into the game's own order, column by column.
 */
using Game28;
using Games.Kit;
using static Game28.Plate;

namespace Tests.Games;

public sealed class Game28RulesTests
{
    /// <summary>
    /// Stars take the suit beside them, and four stars stay a star. Two different suits, or a place
    /// with None, give None.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 0, 0)]
    [InlineData(0, 2, 0, 2, 2)]
    [InlineData(0, 0, 0, 3, 3)]
    [InlineData(1, 0, 2, 0, None)]
    [InlineData(3, 3, 3, None, None)]
    [InlineData(None, None, None, None, None)]
    public void Stars_stand_for_any_suit(int a, int b, int c, int d, int expected) =>
        Assert.Equal(expected, JudgeLine(a, b, c, d));

    /// <summary>Rows from the top; star 100, spade 32, heart 16, diamond 10, club 6, in tenths of the bet.</summary>
    [Theory]
    [InlineData("1234 3412 2341 4123", "", 0)]
    [InlineData("1111 3412 2341 4123", "0:1", 32)]
    [InlineData("4234 4412 0341 4123", "4:4", 6)]
    [InlineData("2134 3214 1301 4132", "8:2", 16)]
    [InlineData("1230 2331 3312 3124", "9:3", 10)]
    [InlineData("0000 2341 2412 2123", "0:0 4:2", 116)]
    [InlineData("0110 1223 1442 0330", "0:1 3:3 4:1", 74)]
    [InlineData("0000 0000 0000 0000", "0:0 1:0 2:0 3:0 4:0 5:0 6:0 7:0 8:0 9:0", 1000)]
    public void Lines_pay(string rows, string lines, int pay)
    {
        var step = Pays.Judge(Read(rows), act: 0);
        var found = step.ShowLine.Index().Where(line => line.Item != None).Select(line => $"{line.Index}:{line.Item}");
        Assert.Equal((lines, pay), (string.Join(' ', found), step.Pay));
    }

    /// <summary>A line of stars, then two boards in the first act, and one in each of the others.</summary>
    [Fact]
    public void A_star_line_begins_three_acts()
    {
        string[] boards = ["0000 3412 2341 4123", "0110 3412 2331 0120", "0340 3412 2331 0120"];
        // Indexed by call, not by act: the second board wins, so act 1 goes on to the third, which
        // has no line and ends each act.
        int[] order = [0, 1, 2, 2, 2];
        var at = 0;
        var steps = Step.PlayAll(act => Pays.Judge(Read(boards[order[at++]]), act));
        Assert.Equal([0, 1, 1, 2, 3], steps.Select(step => step.Act));
        // the corners take part in the line, but they stay
        Assert.Equal([4, 8], Enumerable.Range(0, 16).Where(cell => steps[1].Burst[cell]));
        // Cells count down the columns, so this is the top row; in act 0 its corners burst too.
        Assert.Equal([0, 4, 8, 12], Enumerable.Range(0, 16).Where(cell => steps[0].Burst[cell]));
    }

    [Fact]
    public void A_step_tells_its_winning_cells_and_its_win()
    {
        // the client takes the win from the server, whatever the marks say
        byte[] step = [7, 14, 14, 10, 14, 2, 3, 4, 1, 3, 4, 1, 2, 4, 1, 2, 3, 0x01, 0x2C];
        // A step has 19 bytes: one in front, 16 cells row by row, with 10 added to the winning
        // ones, and the pay. 0x012C is 300, and 300 * 500 / 10 is 15,000.
        byte[] last = [0, .. new byte[] { 1, 2, 3, 4, 2, 3, 4, 1, 3, 4, 1, 2, 4, 1, 2, 3 }, 0, 0];
        var result = Messages.ReadResult(
            Messages.WriteResult(money: 99, win: 15_000, [step, last, last]),
            totalBet: 500
        );
        // Three steps go in and two come out: the first one without a win ends the round.
        Assert.Equal((15_000L, 99L, 2), (result.m_lWinTotalScore, result.m_lFinalCredit, result.Steps.Count));
        Assert.Equal(15_000, result.Steps[0].Pay * result.LineBet);
        Assert.Equal(4, result.Steps[0].ShowLine[0]);
        Assert.Equal(Read("4404 2341 3412 4123"), result.Steps[0].Kinds);
        // A round that stops at a winning step is refused, as is a step cut short.
        Assert.Throws<FormatException>(() => Messages.ReadResult(Messages.WriteResult(99, 15_000, [step]), 500));
        Assert.Throws<FormatException>(() => Messages.ReadResult(Messages.WriteResult(99, 0, [last[..17]]), 500));
    }

    /// <summary>What is left falls; in the bonus game the upper corners stay where they are.</summary>
    [Theory]
    [InlineData(false, "9234 1341 2412 4123")]
    [InlineData(true, "1234 9341 2412 4123")]
    public void Suits_fall_into_the_gaps(bool isBonus, string expected)
    {
        // Takes the 3 from the first column 1, 2, 3, 4. It becomes 9, 1, 2, 4, or 1, 9, 2, 4 when
        // the corner is held.
        var burst = Form.Mark([new(Column: 0, Row: 2)]);
        var falls = new Cascade(LanesOf(isBonus), [.. Enumerable.Range(0, 16)]);
        Assert.Equal(Read(expected), falls.Refill(Read("1234 2341 3412 4123"), burst, _ => 9));
    }

    private static int[] Read(string rows)
    {
        var cells = rows.Replace(" ", "");
        return [.. Form.Places.Select(place => cells[place.Row * 4 + place.Column] - '0')];
    }
}
