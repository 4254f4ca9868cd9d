using Game56;

namespace Tests.Games;

public sealed class Game56RulesTests
{
    private const int Bet = 100;

    /// <summary>A result with eighteen rounds of the chest game, as a server has sent it.</summary>
    private static readonly byte[] Recorded = Convert.FromHexString(
        "1400000098b9c000000000131a4906442598117506090001120c1211210203212104022123000200130013211200232312001200"
            + "020203311001303103012230320103133101230230110131010100231000210101120131222201321110230330012202"
            + "231331030110120231013301300330223013010b40534b67b901"
    );

    /// <summary>Boards are written reel by reel; wins as icon, reels, ways, and hundredths of the bet.</summary>
    [Theory]
    [InlineData("3567 3012 3421 4567 4", "3 3 1 50")]
    [InlineData("3567 3312 3421 4567 4", "3 3 2 100")]
    [InlineData("8599 8599 8599 9999 9", "5 3 7 210")] // the way of wilds alone is left out
    [InlineData("8999 8999 8999 8999 8", "8 5 1 750")]
    [InlineData("8999 8999 8999 9999 8", "")]
    [InlineData("0999 0999 0999 0099 0", "0 5 2 1500")] // the dragon that opens free games pays too
    [InlineData("7777 7777 7777 7777 7", "7 5 256 12800")]
    [InlineData("4999 1999 4999 4999 4", "")]
    public void Every_way_from_the_first_reel_pays(string board, string wins)
    {
        var judged = new CMissionList(Read(board), Bet);
        Assert.Equal(
            wins,
            string.Join(
                '|',
                judged.m_aryWin.Select(win => $"{win.m_iType} {win.m_iWinCount} {win.Ways} {win.WinOf(Bet)}")
            )
        );
        Assert.Equal(judged.m_aryWin.Sum(win => win.Ways), judged.g_listLineData().Length);
    }

    [Theory]
    [InlineData("9333 4444 9555 6666 9", null, true, 2)]
    [InlineData("9333 4449 9555 6666 3", null, false, 1)] // three, but none on the fifth reel
    [InlineData("9333 4444 5555 6666 9", null, false, null)]
    [InlineData("3333 4444 5555 6666 2", 2, false, null)]
    [InlineData("3333 4444 5555 6699 0", 0, false, 3)]
    public void The_fifth_reel_decides(string board, int? age, bool opensChests, int? expected)
    {
        var judged = new CMissionList(Read(board), Bet);
        Assert.Equal((age, opensChests, expected), (judged.m_iSpecialMode, judged.m_bBonus, judged.m_iExpectIndex));
    }

    /// <summary>
    /// A round is written as its cells, the lower floor's first, and the dragon's act; a step as the locks that spring, the
    /// coins and the chest as multiples of the bet, and what else happens.
    /// </summary>
    [Theory]
    [InlineData("001233 0", "2 5 0")]
    [InlineData("222111 0", "01 3 3")] // three keys open the smallest chest; the one on cell 1 has no lock
    [InlineData("121121 0|222212 0", " 4 0|0123 1 5 upper")]
    [InlineData("222222222222 0|333330000000 0", "0123 0 15 upper| 14 0 last")]
    [InlineData("333222 3|333222 3|333212 0", "23 0 6| 0 12| 1 0")]
    [InlineData("121121 4|323321 0|111111 0", " 4 0| 1 0 held| 6 0")]
    [InlineData("333111 1|111111 1", " 3 0 smoke| 6 0")] // on the lower floor there is nothing to spoil
    [InlineData("333111 4|111111 1", " 3 0| 6 0 smoke")] // after a round that holds keys it comes all the same
    [InlineData("222222333311 1", "0123 2 8 upper smoke above")]
    public void Keys_open_locks_and_chests(string rounds, string steps)
    {
        var game = new ChestGame();
        var told = rounds.Split('|').Select(round => Tell(game.Play(ReadRound(round))));
        Assert.Equal(steps, string.Join('|', told));

        static string Tell(ChestStep step) =>
            $"{string.Concat(step.Locks)} {step.CoinTimes} {step.ChestTimes}"
            + (step.OpensUpper ? " upper" : "")
            + (step.Held.Contains(true) ? " held" : "")
            + (step.Smokes ? " smoke" : "")
            + (step.SmokesAbove ? " smoke above" : "")
            + (step.IsLast ? " last" : "");
    }

    [Fact]
    public void A_recorded_result_agrees_with_the_rules()
    {
        var result = Messages.ReadResult(Recorded);
        Assert.Equal((0x98b9c0, 0x131a), (result.Money, result.Win));
        Assert.Equal(Read("9460 4452 8911 5760 9"), result.m_LongData);
        var game = new ChestGame();
        ChestStep[] steps = [.. result.m_aryBonusData.Select(game.Play)];
        Assert.Equal(18, steps.Length);
        // the upper floor is sent from the round on in which the last lock springs
        Assert.Equal(11, Array.FindIndex(steps, step => step.OpensUpper));
        Assert.Equal(11, Array.FindIndex(result.m_aryBonusData, round => round.Cells[^1] != ChestRound.Shut));
        Assert.Equal(17, Array.FindIndex(steps, step => step.IsLast));
        // each smoke has its cell, and spoils it
        ChestStep[] smoking = [.. steps.Where(step => step.Smokes)];
        Assert.Equal([0, 4, 3, 5, 11, 4, 7, 6, 9, 11, 1], result.m_arySmokeSeat);
        Assert.All(smoking.Zip(result.m_arySmokeSeat), it => Assert.Contains(it.Second, it.First.DeadCells));
    }

    [Theory]
    [InlineData(1, "0A", new[] { 10 })]
    [InlineData(2, "5A", new[] { 10, 5 })]
    [InlineData(4, "6745", new[] { 7, 6, 5, 4 })]
    [InlineData(3, "", new int[0])]
    public void A_free_round_tells_which_cells_burn(int type, string seats, int[] burning)
    {
        var board = Messages.WriteBoard(Read("3333 4444 5555 6666 1"));
        byte[] payload = [20, .. new byte[12], .. board, 1, .. board, (byte)type, .. Convert.FromHexString(seats)];
        var round = Messages.ReadResult(payload).m_SpecialData.Single();
        Assert.Equal(burning, round.Seats);
        Assert.All(burning, cell => Assert.Equal(Den.Wild, round.Burnt[cell]));
        Assert.Equal(type == 4 ? 1 : null, round.FireReel);
        if (type != 3)
            Assert.Equal(payload[23..], (byte[])[.. Messages.WriteFreeRound(round)]);
    }

    /// <summary>The cells are read all the same, so that what follows them is understood.</summary>
    [Fact]
    public void Only_a_dragon_sets_cells_alight()
    {
        var board = Messages.WriteBoard(Read("3333 4444 5555 6666 7"));
        var rounds = Messages.ReadResult([20, .. new byte[12], .. board, 2, .. board, 1, 4, .. board, 4, 0x67, 0x45]);
        Assert.All(rounds.m_SpecialData, round => Assert.Equal(round.Board, round.Burnt));
        Assert.Equal(2, rounds.m_SpecialData.Count(round => round.Board[Den.Special] == 7));
    }

    /// <summary>A server has sent the reel that burns as wilds already.</summary>
    [Fact]
    public void The_board_lands_before_it_burns()
    {
        var round = new FreeRound(Read("3333 4444 8888 6666 0"), [8, 9, 10, 11]);
        var landed = round.Unburnt(new());
        Assert.DoesNotContain(Den.Wild, landed);
        Assert.Equal(round.Burnt, (round with { Board = landed }).Burnt);
    }

    private static int[] Read(string board) => [.. board.Where(char.IsDigit).Select(icon => icon - '0')];

    private static ChestRound ReadRound(string round)
    {
        var (cells, act) = (Read(round.Split(' ')[0]), Read(round.Split(' ')[1])[0]);
        return ChestRound.Of(cells, (DragonAct)act);
    }
}
