/*
 * Tests line pays, free spins, the search bonus and the message format of a game with two windows,
 * then plays it and compares screen, history and sound cues. The earlier tests call the rules and
 * Messages directly, without a scene. The last two run the game itself, one through Guest with
 * named deals, one through CueSheet, which gives cues with their frames. Boards are stored reel by
 * reel, 4 cells a reel from cell 0 and 12 a reel from cell 20.
 */
using Engine;
using Game46;
using Games.Kit;
using Public;
using static Game46.CDataMgr;
using static TwinWindows.TwinBoard;
using CBarUnit = TwinWindows.CBarUnit;

namespace Tests.Games;

public sealed class Game46Tests
{
    private const int Wild = 10;
    private const int Free = 11;
    private const int Bonus = 12;

    [Theory]
    [InlineData(new[] { 0, 0, 0, 1, 0 }, 25)]
    [InlineData(new[] { 1, Wild, 1, 1, 2 }, 100)]
    [InlineData(new[] { Wild, Wild, Wild, Wild, Wild }, 400)]
    [InlineData(new[] { Wild, Wild, Wild, Wild, 9 }, 160)]
    [InlineData(new[] { Wild, Wild, Wild, Wild, Free }, 0)]
    [InlineData(new[] { 4, 4, Bonus, 4, 4 }, 0)]
    [InlineData(new[] { Free, Wild, Wild, Wild, Wild }, 0)]
    public void A_line_pays_from_the_left_in_either_window_and_twice_in_a_free_spin(int[] icons, long pay)
    {
        // large enough for the product to pass 32 bits
        const int baseBet = 20_000_000;
        foreach (var (line, cells) in ((int, int[])[])[(16, [0, 5, 10, 13, 16]), (17, [20, 33, 46, 57, 68])])
        {
            var board = Board(Bonus, [.. cells.Zip(icons)]);
            var spin = SetNormalData(board, baseBet, isFree: false);
            Assert.Equal(pay, spin.ListLineData.Where(it => it.g_iLineIndex == line).Sum(it => (long)it.g_fLineScore));
            Assert.Equal(pay * baseBet, spin.lWinMoney);
            Assert.Equal(2 * pay * baseBet, SetNormalData(board, baseBet, isFree: true).lWinMoney);
        }
    }

    /// <summary>
    /// Each icon brings one game once three counted reels have one. In the last case these are the
    /// left first, the right first and the right fifth reel, and their four icons bring 4.
    /// </summary>
    [Theory]
    [InlineData(new[] { 0, 8, 16 }, 3)]
    [InlineData(new[] { 20, 21, 22 }, 0)] // one reel
    [InlineData(new[] { 0, 4, 12, 32, 16 }, 0)] // the second and fourth reel never count
    [InlineData(new[] { 0, 20, 21, 79 }, 4)] // the two windows count apart
    public void Free_icons_on_three_reels_bring_a_game_each(int[] cells, int games) =>
        Assert.Equal(games, Rules.GetFreeNum(Board(2, [.. cells.Select(cell => (cell, Free))])));

    [Fact]
    public void The_search_pays_each_slot_of_a_new_clue_until_a_round_finds_none()
    {
        // Fifteen targets come first, then rounds of five slots. Round one hits 3, 3 and 4, three
        // slots at 1000 each; round two has only 5 as a new clue, one slot at 2000, because 3 is
        // already found; round three has nothing new and ends the search.
        int[] targets = [.. Enumerable.Range(0, 15)];
        var search = SetBonusData([.. targets, 3, 3, 17, 4, 19, 3, 5, 16, 16, 16, 3, 4, 5, 15, 15], baseBet: 10);
        Assert.Equal([3000L, 2000, 0], search.ListRounds.Select(round => round.iWinMoney));
        Assert.Equal([0, 1, 3], search.ListRounds[0].ListMatchSlot);
        Assert.Equal([3, 4], search.ListRounds[0].ListMatch);

        // one clue a round: the multiplier ends at 200, and no round follows the last clue
        var slow = SetBonusData([.. targets, .. targets.SelectMany(clue => new[] { clue, 19, 19, 19, 19 })], 10);
        long[] prizes = [1000, 2000, 5000, 10_000, 20_000, 50_000, 100_000, .. Enumerable.Repeat(200_000, 8)];
        Assert.Equal(prizes, slow.ListRounds.Select(round => round.iWinMoney));
    }

    [Fact]
    public void A_result_is_a_grid_of_half_bytes_with_little_endian_digits_after_it()
    {
        // the left window's first row is 1, 2, 0...; the right window begins with eight fingerprints, row by row
        byte[] spin = [0x21, .. new byte[9], 0xCC, 0xCC, 0xCC, 0xCC, .. new byte[26]];
        // targets 1, 2 and thirteen times 0; then the slots 2, 19, 0, 0, 0; then a round of nothing new
        byte[] digits = [41, 0, 0, 0, 0, 0, 0, 0, 0xD8, 0x1D, 0, 0];
        // Digits are packed in base 20, lowest first: 1 + 2 * 20 is 41 in the first byte. Byte 8
        // starts a new number with the fifteenth digit: 0 + 2 * 20 + 19 * 400 is 7640, or 0x1DD8,
        // stored low byte first.
        Assert.Equal(digits, Messages.WriteDigits([1, 2, .. new int[13], 2, 19, 0, 0, 0, 0]));
        byte[] head = [20, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 0, 7];
        // the digits end before the search does
        Assert.ThrowsAny<ArgumentException>(() => Messages.ReadResult([.. head, .. spin, .. digits], 1));

        // A first round of 19s matches no target, so the search ends there and the message is
        // complete.
        var search = Messages.WriteDigits([.. Enumerable.Range(0, 15), 19, 19, 19, 19, 19]);
        var result = Messages.ReadResult([.. head, .. spin, .. search], 1);
        var icons = result.m_NormalDatas.Single().ListIcons;
        // The message goes row by row but ListIcons reel by reel, so the second half byte lands at
        // cell 4, the top of the second reel.
        Assert.Equal((256, 7, 1, 2), (result.m_lServerPlayerMoney, result.ServerWinMoney, icons[0], icons[4]));
        Assert.Equal([20, 21, 32, 33, 44, 45, 56, 68], CellsOf(icons, Bonus));
        Assert.True(result.HasBonus);
        icons[20] = 2;
        Assert.False(Rules.IsBonusGame(icons));
    }

    [Fact]
    public void The_reels_rest_on_what_was_dealt_and_the_history_is_the_same_on_both_sides()
    {
        using var guest = new Guest(GameBook.Find(46)!);
        guest.Enter();
        Array.ForEach(["small win", "plain", "bonus game", "small win", "plain", "good win"], SpinAndCompare);

        // The bonus game came third: three rounds followed it, shown in txtNoBonusRound0, and two
        // went before it, shown in txtNoBonusRound1.
        var counted = History();
        Assert.Equal(("6", "1"), (counted["txtRounds0"], counted["txtBonus0"]));
        Assert.Equal(("3", "2"), (counted["txtNoBonusRound0"], counted["txtNoBonusRound1"]));
        guest.Leave();
        guest.Enter();
        guest.Until(() => History()["txtRounds0"] != "0", "the history");
        Assert.Equal(counted, History());
        // A day later the six rounds are shown in txtRounds1, and txtRounds0 starts again at 0.
        guest.Wait(TimeSpan.FromDays(1));
        guest.Until(() => GameFramework.isChangedToGame && History()["txtRounds1"] == "6", "the next day's table");
        Assert.Equal("0", History()["txtRounds0"]);
        SpinAndCompare("wild column"); // last, since it may bring a bonus game too

        void SpinAndCompare(string deal)
        {
            guest.Spin(deal);
            guest.UntilRoundEnds();
            // The last board is the one left on the screen, also after free spins. A part of a
            // larger icon carries the icon in its hundreds, plus one: an index from 1100 to 1199
            // gives back 10, the wild.
            var dealt = Scenes.Current.GetBelow<Game46Main>().Single().Result!.m_NormalDatas[^1].ListIcons;
            var shown = Scenes
                .Current.GetBelow<CBarUnit>()
                .SelectMany(reel => Enumerable.Range(0, reel.m_iUnitConut).Select(reel.UnitAt))
                .Select(cell => cell.IsPart ? cell.getIconIndex() / 100 - 1 : cell.getIconIndex());
            Assert.Equal(dealt, shown);
        }

        static Dictionary<string, string> History() =>
            Scenes
                .Current.GetBelow<CHistoricalInfo>(inactiveToo: true)
                .Single()
                .Node.GetBelow<Label>(inactiveToo: true)
                .Where(label => label.Node.Name.StartsWith("txt", StringComparison.Ordinal))
                .ToDictionary(label => label.Node.Name, label => label.Text);
    }

    [Fact]
    public void The_windows_stop_in_turn_and_a_reel_of_wilds_slides_over_before_the_lines_show()
    {
        var sheet = new CueSheet(46);
        sheet.Spin();
        const string left = "reel@0 reel_stop@31 reel_stop@37 reel_stop@43 reel_stop@50 reel_stop@58 expand@77 ";
        const string right = "reel_stop@81 reel_stop@88 reel_stop@93 reel_stop@94 reel_stop@102 ";
        const string win = "wild@121 line@121 win_small@123 coin@123 coins@124 coins_end@188";
        // The 18 cues are 7, 5 and 6, with the reel cue at frame 0. The right window stops only
        // after the expand at 77, and the lines wait for the last stop at 102.
        Assert.Equal(left + right + win, sheet.From("reel", 18));
    }

    private static int[] Board(int filler, (int Cell, int Icon)[] icons)
    {
        int[] board = [.. Enumerable.Repeat(filler, Cells)];
        foreach (var (cell, icon) in icons)
            board[cell] = icon;
        return board;
    }
}
