using Game66;

namespace Tests.Games;

public sealed class Game66RulesTests
{
    private const string Letters = "JQKASWVFDXB";

    /// <summary>
    /// Reels from the top, J Q K A S(tone) W(ood) V (water) F(ire) D(ark) X (wild) B(onus), small letters are boosted; the
    /// ways as kind, length and how many, and the win at a bet of 1000.
    /// </summary>
    [Theory]
    [InlineData("JQ JKA JKAS QKAS QKAS", "J3x1", 200)]
    [InlineData("JQ JKA KASW QKAS QKAS", "", 0)] // letters need three reels
    [InlineData("SQ SKA KAJW QKAS QKAS", "S2x1", 100)]
    [InlineData("DQ XKA KAJW QKAS QKAS", "D2x1", 500)]
    [InlineData("XB XKA XXXX XXXX XXXX", "", 0)] // nothing begins with a wild
    [InlineData("JJ JJJ JJJJ JJJJ JJJJ", "J5x384", 768000)]
    [InlineData("JQ JXA JKXS KAWS QKAS", "J3x4|Q3x1", 1100)]
    [InlineData("jQ jKA jKAS QKAS QKAS", "J3x1", 320)] // each boost adds a fifth of the pay
    [InlineData("SS SKA KAJW QKAS QKAS", "S2x2", 200)]
    public void Ways_pay_for_the_kind_on_the_first_reel(string reels, string expected, long win)
    {
        var round = new SlotRoundData(ReadBoard(reels));
        var ways = round
            .Ways.GroupBy(way => (way.g_iRepeatIcon, way.g_iListLinePosition.Length))
            .Select(group => $"{Letters[group.Key.g_iRepeatIcon]}{group.Key.Length}x{group.Count()}");
        Assert.Equal((expected, win), (string.Join('|', ways), round.WinOf(1000)));
    }

    /// <summary>The low half of a byte comes first; the last cell has bytes of its own.</summary>
    [Fact]
    public void A_board_takes_twelve_bytes()
    {
        var board = ReadBoard("jQ KAS WVFD XBJq KASw");
        byte[] bytes = [0x10, 0x32, 0x54, 0x76, 0x98, 0x0A, 0x21, 0x43, 5, 0b0000_0001, 0b0001_0000, 1];
        Assert.Equal(bytes, Messages.WriteBoard(board));
        var result = Messages.ReadResult(Messages.Protocol.WriteResult(0, 0, [bytes, [0]]));
        Assert.Equal(board, result.Rounds[0].Icons);
        bytes[^1] = 2; // only 1 boosts the last cell
        Assert.Equal(5, Messages.ReadResult(Messages.Protocol.WriteResult(0, 0, [bytes, [0]])).Rounds[0].Icons[^1]);
    }

    [Fact]
    public void Bonus_icons_count_on_the_last_three_reels_and_are_never_boosted()
    {
        var bytes = Messages.WriteBoard(ReadBoard("BQ KBS WVBD XBJQ KASB"));
        (bytes[9], bytes[10], bytes[11]) = (255, 255, 1);
        var result = Messages.ReadResult(Messages.Protocol.WriteResult(7000, 0, [bytes, [0]]));
        Assert.Equal((7000, 3), (result.Money, result.Rounds[0].BonusIcons.Count(isThere => isThere)));
    }

    [Fact]
    public void Nothing_is_struck_after_the_ninth_respin()
    {
        var board = Messages.WriteBoard(ReadBoard("JQ KAS WVFD XBJQ KASW"));
        byte[] two = [.. board, 1, .. board, 7, .. board, 7];
        Assert.Equal([7, 7], Messages.ReadResult(Messages.Protocol.WriteResult(0, 0, [two])).Hits);
        byte[] nine =
        [
            .. board,
            1,
            .. Enumerable.Range(1, 8).SelectMany(kind => (byte[])[.. board, (byte)kind]),
            .. board,
        ];
        var result = Messages.ReadResult(Messages.Protocol.WriteResult(0, 0, [nine]));
        Assert.Equal((10, 8), (result.Rounds.Length, result.Hits.Length));
        Assert.Throws<FormatException>(() => Messages.ReadResult(Messages.Protocol.WriteResult(0, 0, [two[..^1]])));
    }

    [Fact]
    public void Every_respin_of_a_bonus_wins()
    {
        for (var seed = 0; seed < 20; seed++)
            Assert.All(
                new Croupier().Draw(new(seed), 1000, "bonus game").Rounds.Skip(1),
                respin => Assert.True(respin.Win > 0)
            );
    }

    private static int[] ReadBoard(string reels) =>
        [
            .. reels
                .Where(char.IsLetter)
                .Select(letter =>
                    GameBasicData.IconOf(Letters.IndexOf(char.ToUpperInvariant(letter)), char.IsLower(letter))
                ),
        ];
}
