using Game20;

namespace Tests.Games;

public sealed class Game20RulesTests
{
    /// <summary>Columns from the top, dishes 1 to 8 and 0 for a star. Pays are for a single bet of 1.</summary>
    [Theory]
    [InlineData("1234 567 8123 456 7812", 0, "", 0)]
    [InlineData("1234 167 1523 456 7812", 0, "1:1x3", 60)]
    [InlineData("8234 867 8123 856 8812", 0, "1:8x5", 50)]
    [InlineData("2345 267 2281 456 7813", 0, "1:2x3 7:2x3 13:2x3 17:2x3", 200)]
    [InlineData("1234 167 1523 456 7812", 4, "1:1x3", 300)]
    [InlineData("1234 167 1523 456 7812", 9, "1:1x3", 300)] // five is the highest rate
    [InlineData("0234 067 0123 456 7812", 0, "", 10)] // stars in a row are no line, but three of them pay
    [InlineData("0234 167 1023 156 0812", 1, "", 20)] // and help no dish
    [InlineData("0034 067 0123 456 7812", 0, "", 400)]
    [InlineData("0034 067 0003 456 7812", 0, "", 1200)] // six pay like five
    public void Boards_pay_lines_and_stars(string dishes, int number, string lines, int pay)
    {
        // plates of two colours take turns, so that no line has one
        var board = new Board(
            [.. dishes.Split(' ').SelectMany((column, at) => column.Select(dish => (byte)(at % 2 * 9 + dish - '0')))],
            number
        );
        var wins = board.Wins.Select(win =>
            $"{win.g_iLineIndex + 1}:{win.g_iRepeatIcon}x{win.g_iListLinePosition.Length}"
        );
        Assert.Equal((lines, pay), (string.Join(' ', wins), board.Pay));
        Assert.DoesNotContain(true, board.Taken);
    }

    /// <summary>The single bet is 10. A plate of one colour in a line pays 2 of them, at any rate.</summary>
    [Theory]
    [InlineData("0 1 15 25 22 8 19 18 6 13 16 4 15 10 12 9 8 19", "233 1 0 7 15", 100)]
    [InlineData(
        "9 11 4 19 22 6 4 20 17 2 26 8 8 11 5 0 4 7",
        "254 1 1 255 255 5 255 255 7 255 255 255 12 255 255 26 255 255 255 26 255",
        20
    )]
    public void A_round_is_counted_anew_from_its_boards(string cells, string script, long win)
    {
        var round = Read(cells, script);
        Assert.Equal((win, win), (round.GetTotalWinMoney(), 10 * round.Steps.Sum(step => step.Win.Pay)));
    }

    /// <summary>Whatever bytes a step holds, the next one begins behind it.</summary>
    [Fact]
    public void A_script_is_read_step_by_step()
    {
        var kept = string.Join(' ', Enumerable.Repeat(255, 17));
        var steps = Read("", $"220 148 254 254 235 5 1 2 3 4 5 254 3 2 {kept} 7 201 250 0 9 233 2 6").Steps;
        Assert.Equal(5, steps.Count);
        Assert.Equal(new LineWin(19, new(8, 5, 254 * 257, 5)), steps[0]);
        Assert.Equal(new Win(Board.Star, 5, 6000, 5), steps[1].Win);
        Assert.Equal(new Win(Win.Plates, 5, 6, 1), steps[2].Win);
        Assert.Equal(7, ((Change)steps[2]).Apply(new byte[18])[17]);
        Assert.Equal(new Win(0, 0, 9, 0), steps[3].Win); // no rate has such a code
        Assert.Equal([6, 0, 0], ((StarWin)steps[4]).Cells); // cut short
        Assert.Throws<FormatException>(() => Read("", "221 1 1 1"));
    }

    /// <summary>What the house writes of its boards is what the client shows and counts.</summary>
    [Fact]
    public void Both_sides_count_alike()
    {
        var (croupier, random) = (new Croupier(), new Random(20));
        foreach (var deal in (string[])["long cascade", "four stars", "five stars", "plain", "big win"])
        {
            var spin = croupier.Draw(random, 2000, deal);
            var round = Messages.ReadResult(Croupier.Write(spin, 5_000_000));
            Assert.Equal((100, 5_000_000, spin.Win), (round.SingleBet, round.FinalMoney, round.FinalWin));
            Assert.Equal((spin.Win, spin.Win), (round.GetTotalWinMoney(), 100 * round.Steps.Sum(step => step.Win.Pay)));
            Assert.Equal(Enumerable.Range(1, round.Changes.Count()), round.Changes.Select(change => change.Round));
        }
    }

    [Fact]
    public void A_message_may_leave_out_counters()
    {
        var known = Counters.None.Add(0).Add(2).Add(9).Add(0);
        Assert.Equal((1, "0 1 0 0 0 1"), (known.Unfulfilled, string.Join(' ', known.Reached)));
        var counters = Messages.ReadCount([22, 0, 1, 0, 0, 0, 7, 0, 0, 8], known);
        Assert.Equal((256, "7 8 0 0 0 1"), (counters.Unfulfilled, string.Join(' ', counters.Reached)));
    }

    private static Round Read(string cells, string script) =>
        Messages.ReadResult(Messages.WriteResult(10, 0, 0, [.. ReadBytes(cells, 18), .. ReadBytes(script)]));

    private static IEnumerable<byte> ReadBytes(string text, int least = 0)
    {
        byte[] bytes = [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(byte.Parse)];
        return bytes.Concat(new byte[Math.Max(0, least - bytes.Length)]);
    }
}
