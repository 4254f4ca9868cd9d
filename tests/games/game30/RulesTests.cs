/*
 * Checks the rules of a game of coloured balls on six by six cells, where lines burst and the
 * balls that stay grow. Round is a recorded example that goes through the messages and back;
 * Line.Find and Step are also tried on boards made by hand. At the end, rounds drawn by the
 * Croupier are read back to check how bonus games follow one another.
 */
using Game30;

namespace Tests.Games;

public sealed class Game30RulesTests
{
    /// <summary>A round at a bet of 200: the white ball of cell 7 grows through three plates and opens the bonus game.</summary>
    private static readonly (byte[] Step, long Win)[] Round =
    [
        ([0, 121, 170, 185, 62, 71, 70, 51, 50, 197, 161, 99, 106], 420),
        ([1, 121, 62, 185, 92, 71, 212, 51, 197, 197, 179, 99, 142], 1120),
        ([2, 121, 63, 185, 94, 63, 56, 51, 125, 193, 167, 99, 142], 180),
        ([255, 0, 30, 30, 0, 5, 5, 210, 180, 5, 180, 0, 5], 300),
        ([255, 180, 35, 210, 5, 0, 0, 185, 30, 30, 0, 5, 5], 300),
        ([255, 5, 210, 5, 215, 180, 185, 185, 215, 185, 180, 180, 5], 3500),
        ([255, 180, 180, 215, 5, 0, 180, 0, 35, 5, 180, 185, 0], 900),
        ([255, 0, 180, 210, 5, 185, 0, 30, 0, 30, 0, 0, 35], 0),
        ([3, 197, 51, 65, 94, 206, 56, 50, 197, 115, 44, 189, 122], 240),
        ([4, 197, 177, 65, 178, 208, 56, 44, 197, 123, 62, 189, 158], 0),
    ];

    [Fact]
    public void A_round_is_read_and_counted()
    {
        var result = Messages.ReadResult(Messages.WriteResult(200, 6960, 93440, Round.Select(it => it.Step)));
        // The wins aren't in the step bytes: the reader counts them from the colours and the bet,
        // and here they add up to 6,960.
        Assert.Equal(Round.Select(it => it.Win), result.Steps.Select(step => step.Win));
        Assert.Equal((6960, true), (result.Win, result.HasBonus));
        // A byte packs three cells to base 6: 121 is 3 * 36 + 2 * 6 + 1, hence 3, 2, 1.
        Assert.Equal([3, 2, 1, 4, 4, 2], result.Steps[0].Colors[..6]);
        Assert.Equal([2], result.Steps.Index().Where(it => it.Item.OpensBonus).Select(it => it.Index));
        Assert.Equal(3, result.Steps[2].Stages[7]);
        // After the bonus game the ball in this cell begins again at stage 1.
        Assert.Equal(1, result.Steps[8].Stages[7]);
        Assert.Equal(
            ["2 13 4 5 400", "11 5 3 2 120", "16 16 3 5 300", "22 14 3 5 300"],
            result.Steps[1].Lines.Select(Describe)
        );
    }

    [Theory]
    [InlineData("111111", 200, "0 0 6 1 120")]
    [InlineData("555055", 200, "0 0 3 5 300")] // those behind the white ball are too few
    [InlineData("222333", 200, "0 0 3 2 120|0 3 3 3 180")]
    [InlineData("000000", 200, "")]
    [InlineData("111020", 205, "0 0 3 1 61")] // rounded down
    public void Three_alike_form_a_line(string row, long bet, string expected)
    {
        // The other rows are white balls, which form no line, so only the given row can pay. Three
        // of colour 1 pay 0.3 of the bet: 205 gives 61.5, cut to 61.
        int[] colors = [.. row.Select(ball => ball - '0'), .. new int[30]];
        Assert.Equal(expected, string.Join('|', Line.Find(colors, bet).Select(Describe)));
    }

    [Fact]
    public void A_ball_that_has_grown_three_times_leaves_by_itself()
    {
        // Past the three 1s the colours repeat every four cells, which makes no other line in any
        // direction.
        int[] colors = [1, 1, 1, .. Enumerable.Range(0, 33).Select(cell => 2 + cell % 4)];
        var step = Step.First(colors, 100).Next(colors, 100).Next(colors, 100);
        // The same board comes three times: cell 0 bursts each time and stays at stage 1, while
        // cell 35 reaches 3.
        Assert.Equal((1, 3), (step.Stages[0], step.Stages[35]));
        Assert.True(step.IsFull(35) && !step.IsFull(0) && step.IsGap(35) && !step.OpensBonus);
        Assert.False((step with { Lines = [] }).IsFull(35)); // nothing grows without a burst
    }

    /// <summary>
    /// A step takes 13 bytes, so 12 and 14 don't divide into steps, and an empty round is refused
    /// too.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(12)]
    [InlineData(14)]
    public void Half_a_step_is_refused(int length) =>
        Assert.Throws<FormatException>(() => Messages.ReadSteps(new byte[length], 100));

    /// <summary>Two white balls that are full together would open one bonus game for two.</summary>
    [Fact]
    public void Every_bonus_game_has_its_white_ball()
    {
        var croupier = new Croupier();
        var random = new Random(30);
        for (var round = 0; round < 300; round++)
        {
            var steps = Messages.ReadResult(Croupier.Write(croupier.Draw(random, 1000, "bonus game"), 0)).Steps;
            // A bonus step may only follow an opening or a bonus step with lines. A second opening
            // within the same step would have no bonus game of its own.
            foreach (var (before, step) in steps.Zip(steps.Skip(1)))
                Assert.Equal(step.IsBonus, before.OpensBonus || (before.IsBonus && before.Lines.Length > 0));
            // A round has to end outside the bonus game, on a board without lines.
            Assert.True(steps[^1] is { IsBonus: false, Lines: [] });
        }
    }

    private static string Describe(Line line) =>
        $"{line.m_iLinePos} {line.m_iStartPos} {line.m_iAmount} {line.m_iColor} {line.m_iScore}";
}
