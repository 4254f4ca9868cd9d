/*
 * Checks the pays of Game21's boards, the reading of its results, the dealing of its hunts and the
 * growth of its totem pots. Read turns rows of digits into the nine frames that Pays.Judge
 * examines before Pays.OfBoard can price them. Write puts specials behind a fixed board that wins
 * 250, so that Messages.ReadResult has to sort them into pots and shots or refuse them.
 */
using Game21;

namespace Tests.Games;

public sealed class Game21RulesTests
{
    /// <summary>
    /// Rows from the top: 0 dragon, 1 hunter, 2 ranger, 3 to 5 animals, 6 to 8 gear, 9 target. Wins in eighths of the bet.
    /// </summary>
    [Theory]
    [InlineData("123 649 918", "", 0)]
    [InlineData("111 629 928", "4", 160)]
    [InlineData("345 129 618", "4", 6)] // different animals
    [InlineData("876 129 314", "4", 3)] // different gear
    [InlineData("364 129 518", "", 0)] // animals and gear don't mix
    [InlineData("012 609 281", "", 8)] // two dragons need no line
    [InlineData("000 123 619", "4", 400 + 40)]
    [InlineData("999 123 618", "", 0)] // the hunt pays by itself
    [InlineData("333 333 333", "0 1 2 3 4 5 6 7", 8 * 48 + 4000)]
    [InlineData("345 543 354", "0 1 2 3 4 5 6 7", 8 * 6 + 800)]
    [InlineData("678 876 687", "0 1 2 3 4 5 6 7", 8 * 3 + 400)]
    public void Boards_pay_lines_dragons_and_full_houses(string rows, string lines, int pay)
    {
        var board = Pays.Judge(Read(rows));
        Assert.Equal(lines, string.Join(' ', board.g_ilistLienIndex));
        Assert.Equal(pay, Pays.OfBoard(board));
    }

    /// <summary>A board is full by its very bytes, or by families, whatever a totem has brought.</summary>
    [Fact]
    public void A_totem_counts_as_the_icon_that_it_brings()
    {
        // A frame from a totem holds two numbers: 39 is totem 2 bringing icon 9, as 39 / 10 - 1 =
        // 2 and 39 % 10 = 9.
        byte[] frames = Read("999 111 222");
        frames[GameData.Centre] = 39;
        var board = Pays.Judge(frames);
        Assert.Equal((2, 9), (board.Totem, board.Icons[GameData.Centre]));
        // 13 brings a 3, so all nine icons are animals, and the family fills the board though the
        // bytes differ.
        frames = Read("333 333 333");
        frames[GameData.Centre] = 13;
        Assert.True(Pays.Judge(frames).g_bAllTheSame);
        // 11 brings a 1, but hunters are no family, and by its bytes the board is not full.
        frames = Read("111 111 111");
        frames[GameData.Centre] = 11;
        Assert.False(Pays.Judge(frames).g_bAllTheSame);
        Assert.Null(GameData.TotemOf(9));
        Assert.Null(GameData.TotemOf(40));
    }

    [Fact]
    public void Only_a_flag_of_1_is_a_won_line() =>
        Assert.Equal([1, 7], new GameData(Read("123 456 789"), [2, 1, 0, 0, 0, 0, 0, 1]).g_ilistLienIndex);

    /// <summary>The board wins 250; each special has a type and an amount.</summary>
    [Theory]
    [InlineData("", 250, null, null, null)]
    [InlineData("233:700", 950, 2, null, null)]
    [InlineData("231:700 243:100", 950, 0, null, null)] // a totem's pot comes alone
    [InlineData("244:0", 250, null, 1, null)]
    [InlineData("243:10 244:10 245:10 243:10 244:10 245:10 243:0 246:900", 1210, null, 7, 4)]
    [InlineData("243:1 243:1 243:1 243:1 243:1 243:1 243:1 243:1 243:1 243:1 250:9000", 9260, null, 10, 0)]
    public void A_result_tells_its_pots_and_shots(string specials, long win, int? totemPot, int? shots, int? killPot)
    {
        // The pot's number follows from the type: 233 is totem pot 2 (less 231), 246 is kill pot 4
        // (250 less 246). In the longest hunt but one, 250 + 6 * 10 + 900 makes 1210; its seventh
        // shot brings nothing but is counted.
        var round = Messages.ReadResult([.. Write(specials), 7]); // a rest that is no special
        Assert.Equal((win, 250, 5_000_000), (round.Win, round.FrameScore, round.Money));
        Assert.Equal([5, 4, 3, 2, 1], round.KillPots);
        Assert.Equal(
            (totemPot, shots, killPot),
            (round.TotemPot?.Number, round.Hunt?.Shots.Length, round.Hunt?.KillPot)
        );
        // A special counts as a bonus even when it pays nothing, as 244:0 does.
        Assert.Equal(specials != "", round.HasBonus);
    }

    /// <summary>
    /// 242 is no shot, 246 claims a kill pot without any animals shot, and 231 brings a totem's pot
    /// after a hunt has begun.
    /// </summary>
    [Theory]
    [InlineData("242:5")]
    [InlineData("246:5")]
    [InlineData("243:5 231:5")]
    public void A_hunt_of_something_else_is_refused(string specials) =>
        Assert.Throws<FormatException>(() => Messages.ReadResult(Write(specials)));

    [Fact]
    public void Six_animals_win_a_pot()
    {
        // Kill pots count downwards: six animals win pot 4 and ten win pot 0, the rarest.
        Assert.Equal([null, 4, 0], new[] { 5, 6, 10 }.Select(HuntResult.PotFor));
        long[] monkeys = [8000, 12_000, 16_000, 20_000, 24_000, 28_000, 32_000, 36_000, 40_000, 44_000];
        var random = new Random(21);
        for (var hunt = 0; hunt < 500; hunt++)
        {
            Shot[] shots = [.. HuntDealer.Deal(random, 8000)];
            Assert.InRange(shots.Length, 2, HuntResult.MostShots);
            Assert.All(shots[..^1], shot => Assert.True(shot.IsHit));
            // A hunt goes on until the first miss or until the shots run out, so a shorter one
            // must end with a miss.
            Assert.True(shots.Length == HuntResult.MostShots || !shots[^1].IsHit);
            // a monkey brings the bet, and with each animal before it a half more
            foreach (var (number, shot) in shots.Index().Where(shot => shot.Item is { IsHit: true, Animal: 2 }))
                Assert.Equal(monkeys[number], shot.Score);
        }
    }

    [Fact]
    public void Pots_gather_half_of_each_totems_bet()
    {
        var pots = TotemPots.None;
        // Stops one totem short of a full pot. Seven feeds of 1000 leave 3500 in it, and half of
        // the last 100,000 makes 53,500.
        for (var totem = 1; totem < TotemPots.Needed; totem++)
            pots = pots.Feed(1, 1000);
        Assert.Null(pots.FindFull());
        pots = pots.Feed(1, 100_000);
        Assert.Equal((1, new TotemPots.Pot(8, 53_500)), (pots.FindFull(), pots.All[1]));
        Assert.Equal((1, 53_500), Messages.ReadGrowth(Messages.WriteGrowth(1, pots.All[1].Value)));
        Assert.Equal(default, pots.Empty(1).All[1]);
    }

    /// <summary>
    /// Spaces are dropped, so the groups serve the reader alone.
    /// </summary>
    private static byte[] Read(string rows) => [.. rows.Where(char.IsDigit).Select(icon => (byte)(icon - '0'))];

    /// <summary>
    /// Each special is written as type:amount; an empty text gives none.
    /// </summary>
    private static byte[] Write(string specials) =>
        Messages.WriteResult(
            8000,
            [5, 4, 3, 2, 1],
            5_000_000,
            Read("123 456 789"),
            250,
            specials
                .Split(' ', StringSplitOptions.RemoveEmptyEntries)
                .Select(special => special.Split(':'))
                .Select(parts => new SpecialBonusInfo(int.Parse(parts[0]), long.Parse(parts[1])))
        );
}
