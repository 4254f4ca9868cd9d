/*
 * Checks the multiplying-wilds games on two levels. The first tests turn short strings into boards
 * through Board and compare the client's own sums, free spins and reel pauses with numbers worked
 * out by hand. The later ones let a Guest play in a live scene: enter, spin, then step frames
 * until a condition holds. There Below looks up the running components, so it has to follow Enter.
 * In one test Stranger takes the place of the house, to make server and client disagree.
 */
using Engine;
using Games.Kit;
using House;
using Lobby;
using MultiplyingWilds;
using Public;
using SlotBar = MultiplyingWilds.SlotBar;

namespace Tests.Games;

public sealed class MultiplyingWildsTests
{
    [Theory]
    [InlineData("33377", 20)]
    [InlineData("93944", 80)] // two doubling wilds add up
    [InlineData("7A1..", 24)]
    [InlineData("22C22", 0)]
    [InlineData("BB666", 5000)]
    [InlineData("9B00.", 105)]
    [InlineData("9AB9A", 0)]
    [InlineData("9CCCC", 0)]
    [InlineData("D....", 0)]
    [InlineData("D...D", 10)]
    [InlineData("88DDD", 160)]
    public void The_middle_line_pays(string row, long units)
    {
        var board = Board($"..... {row} .....");
        var others = board.m_LineData.Where(line => line.g_iLineIndex != 0);
        var ofOthers = others.Sum(line => (long)line.g_fLineScore * board.MultiplierOf(line));
        Assert.Equal(units, board.m_lScore - ofOthers);
    }

    [Theory]
    [InlineData("8.... .9... 8....", 120, 0)] // six lines of two pass through the wild
    [InlineData("DDD.. ..... DDD..", 1000, 0)]
    [InlineData("C...C ..... .....", 0, 0)]
    [InlineData("C...C ..C.. .....", 0, 10)]
    [InlineData("C.C.C ..... C.C.C", 0, 20)]
    public void A_whole_board_pays_and_awards(string cells, long units, int spins)
    {
        // So large a unit pushes the total past an int: 1,000 units make 20,000,000,000. The
        // second value counts free spins: two C give none, three give 10 and six give 20.
        const int unit = 20_000_000;
        var board = Board(cells, unit);
        Assert.Equal((units * unit, spins), (board.m_lScore, board.m_iBonusCount));
    }

    [Theory]
    [InlineData("C.... ..C.. .....", 2, "0 7")]
    [InlineData("...C. ....C .....", null, "")]
    [InlineData("00900 ..... .....", 2, "2")]
    [InlineData("00900 ..... 7A...", 1, "11")] // the short run decides
    [InlineData("C.C.. ..... 7A...", 1, "11")] // the second bonus icon comes too late
    [InlineData("CC... ..... 0090.", 2, "0 1 12")]
    [InlineData("0009. ..... .....", 2, "")]
    public void The_reels_pause_after(string cells, int? column, string shown)
    {
        // Cells has a flag per cell, row by row, so a C in the first cell and one in the middle of
        // the second row give "0 7". Without a teaser the list falls back to empty and joins to
        // the same text as a teaser that marks nothing; the null column tells the two apart.
        var teaser = Teaser.Of(Board(cells));
        var flagged = teaser?.Cells.Index().Where(cell => cell.Item).Select(cell => cell.Index) ?? [];
        Assert.Equal((column, shown), (teaser?.Column, string.Join(' ', flagged)));
    }

    /// <summary>
    /// Boards of 15 cells follow 13 leading bytes. A length of 13 therefore holds no board, and 29
    /// leaves one byte over: 13 + 15 + 1.
    /// </summary>
    [Theory]
    [InlineData(13)]
    [InlineData(29)]
    public void A_result_without_whole_boards_is_refused(int length) =>
        Assert.Throws<FormatException>(() => GameData.Read(new byte[length], 100));

    [Theory]
    [InlineData(false, 5)]
    [InlineData(true, 1)]
    public void The_reels_land_in_turn_or_together_and_show_the_result(bool presses, int landings)
    {
        using var guest = new Guest(GameBook.Find(248)!);
        guest.Enter();
        var (root, button) = (Below<GameRoot>().Single(), Below<PlayController>().Single());
        // Without a press, a board with a teaser is played out and another one spun, because the
        // pause would change the landing under test. The wait for the round's end comes first, so
        // that the next spin meets an idle game.
        do
        {
            guest.UntilRoundEnds();
            guest.Spin("plain");
            guest.Until(() => button.State == PlayController.EState.CanStop, "the stop button");
        } while (!presses && Teaser.Of(root.Result!.m_RoundDataList[0]) != null);
        if (presses)
            button.OnPressDownPlayButton();
        var reels = Below<SlotBar>();
        List<string> landed = [];
        // Notes five flags per frame. Reels that land in turn give 10000, 11000 and so on up to
        // 11111, five different strings; landing together gives 11111 alone. A rebounding reel
        // counts as landed, because the loop ends before it could note the frame in which the last
        // reel stops.
        for (; !reels.All(reel => reel.IsStop); guest.Frames(1))
            landed.Add(string.Concat(reels.Select(reel => reel.IsReBound || reel.IsStop ? '1' : '0')));
        Assert.Equal(landings, landed.Distinct().Count(it => it != "00000"));
        // The board is kept in rows, so cell 7 is reel 2, row 1.
        Assert.Equal(
            root.Result!.m_RoundDataList[0].m_IconsData,
            Enumerable.Range(0, 15).Select(cell => reels[cell % 5].GetIconType(cell / 5))
        );
    }

    [Fact]
    public void The_test_mode_bets_without_the_reels_and_follows_the_money()
    {
        using var guest = new Guest(GameBook.Find(10)!);
        guest.Enter();
        var (root, before) = (Below<GameRoot>().Single(), guest.Account.Coins.Balance);
        root.TestDataSend();
        // Waits for a win that also moves the balance. If wins just made up for the bets, the next
        // wait could pass with the client still showing its old money.
        guest.Until(() => guest.Account.Coins.Won > 0 && guest.Account.Coins.Balance != before, "a win");
        guest.Until(() => BasicInfo.Money == guest.Account.Coins.Balance, "the server's money");
        Assert.All(Below<SlotBar>(), reel => Assert.True(reel.IsStop));
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void After_a_wrong_count_the_win_is_the_clients_and_the_money_the_servers()
    {
        using var guest = new Guest(GameBook.Find(10)!);
        // Has to precede Enter, so that the guest joins Stranger and not the regular house.
        guest.House.Add(ServiceId.Game(10), () => new Stranger());
        guest.Enter();
        guest.Spin();
        guest.UntilRoundEnds();
        // The two jackpot icons are worth 10 units of a hundredth of the total bet, though the
        // server states a win of 0. The panel keeps the client's count, the money is the server's,
        // and the mismatch is logged once.
        Assert.Equal((10 * guest.Panel.TotalBetValue / 100, 777_777), (guest.Panel.ScoreValue, BasicInfo.Money));
        Assert.StartsWith("GameData Not Match: 20,", Assert.Single(guest.Errors));
    }

    private static T[] Below<T>()
        where T : Component => [.. Scenes.Current.GetBelow<T>()];

    /// <summary>A hexadecimal digit for each cell; a dot is an icon that no other cell has, and that never pays.</summary>
    private static RoundData Board(string rows, int unit = 1) =>
        new(
            [.. rows.Replace(" ", "").Select((it, cell) => it == '.' ? 20 + cell : Convert.ToInt32($"{it}", 16))],
            unit
        );

    /// <summary>A server that finds nothing on a board with two jackpot icons.</summary>
    private sealed class Stranger : HouseService
    {
        /// <summary>
        /// The two 13s stand in the first and the last cell. Neighbouring reels share no icon, so
        /// no line has a run that could add to them.
        /// </summary>
        private static readonly byte[] Board = [13, 1, 2, 3, 4, 0, 1, 2, 3, 4, 0, 1, 2, 3, 13];

        public override void Joined() => Send(7);

        /// <summary>
        /// The first byte decides: 11 gets the opening board, 20 a result that states no win. Other
        /// messages get no answer.
        /// </summary>
        public override void Received(byte[] payload)
        {
            if (payload[0] == 11)
                Send(GameData.WriteMachine(Board));
            else if (payload[0] == 20)
                Send(BoardMessages.WriteResult(money: 777_777, win: 0, [Board]));
        }
    }
}
