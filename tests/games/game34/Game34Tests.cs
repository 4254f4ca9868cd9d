/*
 * Checks the reel game from its rules up to its running scene. The first tests judge boards
 * written as text, which Read turns into a GameData at a bet of 1000, or decode a payload with
 * Messages; the later ones let a Guest enter and follow the reels, the bonus rounds and the pool.
 * The reels have 2, 3, 4, 5, 6 and 7 cells, numbered through, so they begin at cells 0, 2, 5, 9,
 * 14 and 20.
 */
using Engine;
using Game34;
using Games.Kit;
using Board = Game34.Board;

namespace Tests.Games;

public sealed class Game34Tests
{
    /// <summary>Boards are written reel by reel, in hexadecimal digits; lines as their cells.</summary>
    [Theory]
    [InlineData("38 377 7077 77377 777777 7777777", false, "0 2 6 11", 2500)]
    [InlineData("38 377 7077 77377 773777 7777777", false, "0 2 6 11 16", 6000)]
    [InlineData("18 111 7777 77777 777777 7777777", false, "", 0)]
    [InlineData("28 227 2777 77777 777777 7777777", false, "0 2 5|0 3 5", 3200)]
    [InlineData("18 771 7771 17777 777777 7777777", false, "0 4 8", 2400)] // the far cell is no neighbour
    [InlineData("09 000 0000 77777 777777 7777779", false, "", 0)] // snakes and horses start no line
    [InlineData("98 977 7777 77777 777777 7777779", false, "", 800)]
    [InlineData("99 999 9999 99977 777777 7777777", false, "", 100_000)]
    [InlineData("A8 A77 A777 A7777 A77777 A777777", false, "", 0)]
    [InlineData("77 777 7777 77770 177777 1888888", true, "20 14 9", 2400)] // one snake makes its reel wild
    [InlineData("77 777 7777 00000 000000 0999999", true, "", 6000)]
    [InlineData("04 747 7774 77774 777774 8888884", true, "26 19 13 8 3 1", 10_000)]
    [InlineData("77 777 7777 57275 572775 5828885", true, "20 14 9|26 19 13|22 16 11", 2600)] // grouped by symbol
    public void Every_way_that_ends_is_a_line(string board, bool isBonus, string lines, long win)
    {
        // In a bonus game the lines start at the last reel: 20 14 9 runs from the sixth reel back
        // to the fourth.
        var game = Read(board, isBonus);
        Assert.Equal(lines, string.Join('|', game.listLineData.Select(line => string.Join(' ', line.listSlotLoc))));
        Assert.Equal(win, game.Score);
    }

    [Fact]
    public void Bonus_and_jackpot_lines_must_have_their_very_length()
    {
        // The 0 in the third reel stands in for an A, so the run spans all six reels. On the next
        // board the last reel has no A, and a run of five counts for nothing.
        Assert.Single(Read("A8 A77 0777 A7777 A77777 A777777").listBonusLineData);
        Assert.Empty(Read("A8 A77 A777 A7777 A77777 7777777").listBonusLineData);
        var game = Read("48 477 4777 47777 447777 7777777");
        // Goal 45 asks for icon 4 over five reels. The fifth reel has two 4s, which makes two
        // lines, and they carry no score of their own. Goal 44 finds none, because a run of five
        // is not one of four.
        Assert.Equal([0, 0], game.LinesOf(JackpotGoal.Read(45)).Select(line => line.iScore));
        Assert.Empty(game.LinesOf(JackpotGoal.Read(44)));
    }

    [Fact]
    public void A_reel_of_snakes_keeps_one_that_is_not_its_last()
    {
        var game = Read("88 888 0000 88888 888888 8888888", isBonus: true);
        var shown = Enumerable.Range(0, 200).Select(_ => game.DisguiseSnakes()).ToArray();
        // The slice holds cells 5 to 7 and leaves out cell 8, the last of the reel. The choice is
        // random, hence the 200 draws; the final check makes sure that it isn't always the first
        // cell that stays a snake.
        Assert.All(shown, icons => Assert.Contains(Board.Snake, icons[5..8]));
        Assert.All(shown, icons => Assert.Equal(23, icons.Count(icon => icon == 8)));
        Assert.Contains(shown, icons => icons[5] != Board.Snake);
    }

    [Fact]
    public void Games_travel_in_half_bytes_and_a_short_one_is_filled_up()
    {
        // A half byte is the icon plus one, so 0x1B gives 0 and 10. The 27th cell lies in the low
        // half of 0xF3, and the F above it is ignored. The second game has only 0x45: 3 and 4,
        // then 25 cells of -1.
        byte[] payload = [21, .. new byte[18], 2, 16, 45, 83, 0x1B, .. Enumerable.Repeat((byte)0x88, 12), 0xF3, 0x45];
        var result = Messages.ReadResult(payload, 1000);
        Assert.Equal((2, new JackpotGoal(4, 5), true), (result.JackpotLevel, result.Goals[1], result.Games[1].bBonus));
        Assert.Equal([0, 10, .. Enumerable.Repeat(7, 24), 2], result.Games[0].listIcons);
        Assert.Equal([3, 4, .. Enumerable.Repeat(-1, 25)], result.Games[1].listIcons);
    }

    [Fact]
    public void A_reel_stops_alone_at_its_button_and_all_show_the_result()
    {
        using var guest = new Guest(GameBook.Find(34)!);
        guest.Enter();
        var reels = Scenes.Current.GetBelow<CBarUnit>().ToArray();
        var button = reels[5].Lantern.Find("Stop/Button")!;
        guest.Spin("plain");
        while (!button.Active)
            guest.Frames(1);
        Assert.Equal([37, 42, 47, 52, 57, 62], reels.Select(reel => reel.m_iAutoStopTick));
        Touch.On(button).Click.Call(button);
        // Left alone, the last reel would be the latest to stop, at tick 62. If it rests while the
        // other five still run, the button has stopped it.
        guest.Frames(20);
        Assert.Equal([true, true, true, true, true, false], reels.Select(reel => reel.isRun()));

        guest.UntilRoundEnds();
        var shown = reels.SelectMany(reel =>
            Enumerable.Range(0, reel.m_iUnitConut).Select(row => reel.UnitAt(row).getIconIndex())
        );
        Assert.Equal(Scenes.Current.GetBelow<Game34Main>().Single().Result!.Games[0].listIcons, shown);
    }

    [Fact]
    public void More_bonus_rounds_than_there_are_camels_count_and_coins_from_elsewhere_are_no_error()
    {
        using var guest = new Guest(GameBook.Find(34)!);
        guest.Enter();
        // Silenced before the click, so that the result delivered below is the one this round
        // plays.
        guest.SilenceLine();
        ((Public.GameControlPanelWidget)guest.Panel).TestClickPlayOrStopButton();
        guest.Frames(2);
        var root = Scenes.Current.GetBelow<Game34Main>().Single();
        byte[][] boards =
        [
            Cells("38 377 7077 77377 777777 7777777"),
            .. Enumerable.Repeat(Cells("77 777 7777 00000 000000 0999999"), 8),
        ];
        var (bet, money) = (guest.Panel.TotalBetValue, Lobby.BasicInfo.Money);
        // Worked out at the bet on the panel, which need not be the 1000 of Read. At 1000 it would
        // be 2500 + 8 * 6000 = 50,500.
        var win = boards
            .Select((board, game) => new GameData(Array.ConvertAll(board, icon => (int)icon), game > 0, bet).Score)
            .Sum();
        // The money is 5000 more than the win explains. The panel must still show the win alone.
        root.Deliver(Messages.WriteResult(money + win + 5000, win, 0, 0, new byte[3], boards));
        guest.RestoreLine();
        guest.UntilRoundEnds();
        Assert.Equal(win, guest.Panel.ScoreValue);
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void A_pool_does_not_tell_while_the_reels_turn_that_it_is_won()
    {
        using var guest = new Guest(GameBook.Find(34)!);
        guest.Enter();
        var bar = Scenes.Current.GetBelow<CSmallBarMgr>().Single().Node;
        var pool = bar.GetBelow<Label>().First(label => label.Text.Contains(','));
        var before = Amount();
        guest.Panel.TotalBetValue = 4000; // of 5,000
        guest.Spin("jackpot 1");
        guest.Until(() => Scenes.Current.GetBelow<Game34Main>().Single().Result != null, "the result");
        // The result is known by now, but the amount shown may neither drop nor rise by more than
        // one per cent.
        Assert.InRange(Amount(), before, before * 1.01);

        double Amount() => double.Parse(pool.Text);
    }

    /// <summary>
    /// One byte for each cell, not packed in halves; the spaces only part the reels for the reader.
    /// </summary>
    private static byte[] Cells(string board) =>
        [.. board.Replace(" ", "").Select(digit => Convert.ToByte($"{digit}", 16))];

    private static GameData Read(string board, bool isBonus = false) =>
        new(Array.ConvertAll(Cells(board), icon => (int)icon), isBonus, totalBet: 1000);
}
