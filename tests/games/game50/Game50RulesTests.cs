/*
 * Checks the rules and the messages of a slot board whose five reels hold 4, 3, 3, 3 and 4 cells.
 * Boards are written as hexadecimal digits, which `Read` turns into one flat array, reel by reel
 * from the top. Some tests hand that array straight to the rules; others pack it into a message
 * and judge what `Messages.ReadResult` makes of it. The last test lets the croupier deal and the
 * client's classes count, and both must come to the same win.
 */
using Game50;

namespace Tests.Games;

public sealed class Game50RulesTests
{
    private const int Bet = 100;

    /// <summary>The fifth line runs through the second row: its symbols, and what it pays in hundredths of the bet.</summary>
    [Theory]
    [InlineData("99447", "4 4 50")]
    [InlineData("00234", "0 2 10")]
    [InlineData("19999", "1 5 250")]
    [InlineData("90911", "0 3 20")]
    [InlineData("22345", "")]
    [InlineData("99999", "")]
    [InlineData("99888", "")]
    [InlineData("A9999", "")]
    public void A_line_pays_for_the_symbol_behind_its_wilds(string line, string expected)
    {
        // Cells off the line stay 0, and 0 is itself an icon that pays, so other lines may win as
        // well. That is why only the wins with index 4 are kept below.
        var board = new int[PayLines.NormalForm.Count];
        foreach (var (column, icon) in Read(line).Index())
            board[PayLines.NormalForm.NumberOf(new(column, 1))] = icon;
        var won = PayLines.NormalLines.Find(board).Where(win => win.g_iLineIndex == 4);
        Assert.Equal(
            expected,
            string.Concat(won.Select(it => $"{it.g_iRepeatIcon} {it.g_iListLinePosition.Length} {it.g_fLineScore}"))
        );
    }

    /// <summary>Boards are written reel by reel.</summary>
    [Theory]
    [InlineData("2345 293 234 567 2345", "2345 999 234 567 2345")]
    [InlineData("9345 239 234 567 2349", "9945 299 234 567 2399")]
    [InlineData("2939 234 999 567 9993", "9939 234 999 567 9999")]
    public void Wilds_spread_a_cell_up_and_down(string stops, string counted) =>
        Assert.Equal(Read(counted), new NormalData(Read(stops), 1).m_TargetIcons);

    /// <summary>The icons of the first reel, all winning but the one marked, and the cells that tall figures cover.</summary>
    [Theory]
    [InlineData("0000", -1, "0123")]
    [InlineData("0010", -1, "01")]
    [InlineData("1011", -1, "23")]
    [InlineData("0011", -1, "01 23")]
    [InlineData("0101", -1, "")]
    [InlineData("0000", 1, "23")]
    [InlineData("9922", -1, "")]
    public void Warriors_who_win_side_by_side_stand_as_one(string reel, int loser, string tall)
    {
        var winners = new bool[PayLines.NormalForm.Count];
        // Winners are marked in the first reel only. With "0000" and loser 1, cell 0 is left alone
        // and cells 2 and 3 make the pair "23".
        for (var cell = 0; cell < reel.Length; cell++)
            winners[cell] = cell != loser;
        var found = CastleBoard.FindTall(winners, Read(reel + " 234 234 567 2345"));
        Assert.Equal(tall, string.Join(' ', found.Select(cells => string.Concat(cells))));
    }

    /// <summary>
    /// Icon 8 on three, four or five reels awards 5, 10 or 15 spins; the second 8 on the first reel
    /// of the fourth case adds nothing.
    /// </summary>
    [Theory]
    [InlineData("8345 238 234 567 2345", 0)]
    [InlineData("8345 238 834 567 2345", 5)]
    [InlineData("8345 238 834 867 2345", 10)]
    [InlineData("8845 238 834 867 2845", 15)]
    [InlineData("8345 238 834 597 2348", 10)]
    [InlineData("8345 238 834 897 2345", 5)] // a wild covers the fourth
    public void Free_icons_award_free_spins(string stops, int spins)
    {
        var spin = new NormalData(Read(stops), 1);
        Assert.Equal(spins, spin.m_iFreeGameCount);
        Assert.Equal(spin.m_TargetIcons.Count(icon => icon == 8), CastleBoard.StopsOf(spin).Count(icon => icon == 8));
    }

    /// <summary>
    /// The warlord's cell wins on nine lines and is locked. A second one prolongs four of them, a third spin locks nothing new,
    /// and the ninja leaves with nothing.
    /// </summary>
    [Fact]
    public void Warriors_are_locked_until_no_new_one_comes()
    {
        // A round starts with the icon it locks, then each spin lists only the cells that are
        // still free: 15, then 14 after the first lock, then 13.
        var warlord = "0 0222 3333 4444 555" + "222 3033 4444 555" + "222 333 4444 555";
        var bonus = ReadBonus(warlord + "1 2222 3333 4444 555" + "777");
        // Two warlords on a line pay 10 and three pay 20, so nine lines give 90, and with four of
        // them prolonged 5 * 10 + 4 * 20 = 130.
        Assert.Equal([90, 130, 130, 0], bonus.Select(spin => spin.m_iScore));
        Assert.Equal([1, 1, 0, 0], bonus.Select(spin => spin.m_iNewLockCount));
        Assert.Equal([0, 0, 0, 1], bonus.Select(spin => spin.m_iLockIcon));
        Assert.Equal([false, false, true, true], bonus.Select(spin => spin.EndsRound));
        // The first reel is not in the message: it is filled with the round's icon, and cells
        // locked earlier are put back in their places.
        Assert.Equal(Read("000 0222 3033 4444 555"), bonus[2].m_Icons);

        // the half byte that fills up the message is no fourth spin
        Assert.Equal(3, ReadBonus(warlord).Length);
        Assert.Throws<FormatException>(() => ReadBonus(warlord + "1 2222 3333"));
        Assert.Throws<FormatException>(() => ReadBonus("2 2222 3333 4444 555"));
    }

    [Fact]
    public void A_result_has_its_icons_in_half_bytes_the_first_in_the_low_one()
    {
        byte[] board = [0x10, 0x32, 0x54, 0x76, 0x10, 0x32, 0x54, 0x76, 0xF3];
        // After the first byte come six bytes of money and six of the win, highest byte first: 1
        // and 4 make 256 + 4 = 260.
        byte[] result = [20, 0, 0, 0, 0, 1, 4, 0, 0, 0, 0, 0, 7, .. board, .. board, 255];
        var data = Messages.ReadResult(result, Bet);
        Assert.Equal((260, 7, false, false), (data.Money, data.Win, data.HasBonus, data.HasFreeGames));
        Assert.Equal(2, data.m_NormalGameList.Length);
        // Seventeen icons leave half a byte over, so of 0xF3 only the 3 counts.
        Assert.Equal(Read("0123 456 701 234 5673"), data.m_NormalGameList[1].m_Icons);
        // The 255 behind the boards has to be there, and a board cut short is refused too.
        Assert.Throws<FormatException>(() => Messages.ReadResult(result[..^1], Bet));
        Assert.Throws<FormatException>(() => Messages.ReadResult(result[..20], Bet));
    }

    /// <summary>The client makes that message up, and its board is too short and empty.</summary>
    [Fact]
    public void A_tournament_brings_no_board() =>
        Assert.Null(Messages.ReadMachine(GameFramework.CreateFakeInitialPacket(111, 17, 0, false)).Board);

    [Fact]
    public void What_the_house_deals_is_what_the_client_counts()
    {
        var croupier = new Game50.Croupier();
        foreach (var deal in croupier.Deals)
        {
            // The same seed for each deal keeps the test repeatable, and the deal in the compared
            // pair names the one that fails.
            var spin = croupier.Draw(new Random(1), 10_000, deal);
            var data = Messages.ReadResult(Game50.Messages.Protocol.WriteResult(0, spin), 10_000);
            var counted = data.m_NormalGameList.Sum(it => it.m_iScore) + data.m_BonusGameList.Sum(it => it.m_iScore);
            Assert.Equal((deal, spin.Win), (deal, counted));
        }
    }

    private static BonusData[] ReadBonus(string icons)
    {
        var board = Messages.WriteBoard(Read("2345 234 567 234 5672"));
        return Messages
            .ReadResult(Messages.Protocol.WriteResult(0, 0, [board, Messages.WriteBonus(Read(icons))]), Bet)
            .m_BonusGameList;
    }

    /// <summary>
    /// Anything that is no hexadecimal digit is dropped, so spaces only help the eye; "A" becomes
    /// 10.
    /// </summary>
    private static int[] Read(string icons) =>
        [.. icons.Where(char.IsAsciiHexDigit).Select(icon => Convert.ToInt32($"{icon}", 16))];
}
