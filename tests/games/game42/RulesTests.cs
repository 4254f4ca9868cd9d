using Game42;

namespace Tests.Games;

public sealed class Game42RulesTests
{
    private const string Filled = "..... ..... .....";

    /// <summary>Columns from the top: sweets 0 to 5, W(ild), and a dot for a bonus sweet, which joins no group.</summary>
    [Theory]
    [InlineData("000W. ..... " + Filled, "0: 0 1 2 3 = 240")]
    [InlineData("000.. ..... " + Filled, "")]
    [InlineData(".111. ..W.. .222. ..... .....", "1: 1 2 3 7 = 400|2: 7 11 12 13 = 800")] // the wild belongs to both
    [InlineData("2222. ..... ..... ..... .2222", "2: 0 1 2 3 21 22 23 24 = 1600")] // two groups, one entry
    [InlineData("5.... 5.5.. 555.. ..... .....", "5: 0 5 7 10 11 12 = 9600")] // reached from the column behind
    [InlineData("3.... .3... ..3.. ...3. ....3", "")]
    [InlineData("WW... WW... " + Filled, "")]
    public void Touching_sweets_win(string columns, string expected) =>
        Assert.Equal(
            expected,
            string.Join(
                '|',
                PayLine
                    .Find([.. Read(columns)])
                    .Select(line =>
                        $"{line.Type}: {string.Join(' ', line.Cells.Order())} = "
                        + PayTable.Main.getPay(1000, line.Type, line.Cells.Length)
                    )
            )
        );

    [Fact]
    public void Each_burst_of_a_round_is_worth_more()
    {
        var sent = Read($"0000. ..... {Filled} 1111 2222 3333 0000 0000 0000 0000 ....");
        var drops = ReadResult(Messages.WriteSweets(sent)).Drops;
        // at a bet of 150: 36, 60 x 1.5, 120 x 2, 240 x 3, 36 x 4, 36 x 6 and again 36 x 6
        Assert.Equal([36, 90, 240, 720, 144, 216, 216, 216, 0], drops.Select(drop => drop.Win));
    }

    /// <summary>The melon in the last column leaves with its bubble, unpaid; then groups of four are too small.</summary>
    [Fact]
    public void A_bubble_takes_its_kind_along()
    {
        var table = Messages.WriteSweets(Read("..... ..... " + Filled));
        var first = Messages.WriteSweets([0, 1, 2, 3, 4, 5, .. Read("0000. ..... ..... ..... ....0 1111 .")]);
        var last = Messages.WriteSweets([5, 4, 3, 2, 1, 0, .. Read("..... ..... " + Filled)]);
        var result = ReadResult([.. table, .. first, .. last]);
        Assert.True(result is { PlaysBonus: true, BonusRounds.Count: 2 });
        var round = result.BonusRounds[0];
        Assert.Equal((1, 120, 2), (round.Burst, round.Win, round.Drops.Count));
        Assert.Equal([24], round.Drops[0].Swept);
        Assert.Equal(Read("1111. ..... ..... ..... ....."), round.Drops[1].Candies);
    }

    [Fact]
    public void The_last_kind_ends_the_round_with_a_great_win()
    {
        int[] sweets = [.. Enumerable.Range(0, 6).SelectMany(kind => Enumerable.Repeat(kind, 25))];
        var taken = 0;
        var round = new BonusRound([0, 1, 2, 3, 4, 5]).Play(_ => sweets[taken++], bet: 100);
        Assert.Equal((150, 5, 12_500), (taken, round.Burst, round.Win));
        Assert.Equal([false, false, false, false, false, true], round.Drops.Select(drop => drop.IsGreatWin));
    }

    [Fact]
    public void Sweets_take_half_a_byte_each()
    {
        Assert.Equal([0, 3, 0x12, 0x30], Messages.WriteSweets([1, 2, 3]));
        // the house announces a bonus for a sweet that never comes onto the board
        var spare = ReadResult(Messages.WriteSweets(Read("...01 23450 12345 23450 12345 .")));
        Assert.True(spare is { HasBonus: true, PlaysBonus: false });
        // too few sweets would leave melons that burst for ever
        Assert.Throws<FormatException>(() => ReadResult(Messages.WriteSweets(Read("1111. ..... " + Filled))));
    }

    private static GameData ReadResult(byte[] blocks) =>
        Messages.ReadResult(Messages.Protocol.WriteResult(money: 7, win: 0, [blocks]), totalBet: 150);

    private static int[] Read(string sweets) => [.. sweets.Where(it => it != ' ').Select(it => "012345W.".IndexOf(it))];
}
