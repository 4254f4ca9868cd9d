/*
 * Checks line pays, whole-board prizes, free icons, the hunt and the reading of server messages
 * for a game with two windows of five reels. Board makes flat arrays for the rules, with 4 cells
 * to a reel from cell 0 in the left window and 12 to a reel from cell 20 in the right. The message
 * test packs its boards as half bytes instead.
 */
using Game44;
using static Game44.GameRules;
using static TwinWindows.TwinBoard;

namespace Tests.Games;

public sealed class Game44Tests
{
    private const int Wild = 2;
    private const int Demon = 11;
    private const int Free = 12;

    [Theory]
    [InlineData(new[] { 5, Wild, Wild, 5, 7 }, 40)]
    [InlineData(new[] { Wild, Wild, Wild, Wild, 7 }, 150)]
    [InlineData(new[] { Wild, Wild, Wild, Wild, Wild }, 325)]
    [InlineData(new[] { Wild, Wild, Wild, Wild, Demon }, 0)]
    [InlineData(new[] { 3, 3, Demon, 3, 3 }, 0)]
    [InlineData(new[] { 0, 0, 0, 0, 0 }, 625)]
    public void A_line_pays_from_the_left_in_either_window(int[] icons, long pay)
    {
        const int baseBet = 20_000_000;
        foreach (
            var cells in (int[][])
                [
                    [0, 5, 10, 13, 16],
                    [20, 33, 46, 57, 68],
                ]
        )
        {
            // Demons fill the rest of the board because one on a line spoils it, so only the line
            // under test pays. The free spin doubles WinMoney but leaves GameMoney as it was.
            var spin = CalGameMoney(Board(Demon, [.. cells.Zip(icons)]), baseBet, isFree: true);
            Assert.Equal((pay * baseBet, 2 * pay * baseBet), (spin.GameMoney, spin.WinMoney));
        }
    }

    [Fact]
    public void A_board_of_heroes_or_of_relics_wins_one_prize_and_no_lines()
    {
        var heroes = Board(0, [(3, 1), (40, 1)]);
        var relics = Board(3, [(0, 4), (30, 5), (79, 6)]);
        Assert.Equal((65_000L, 0), Win(heroes));
        Assert.Equal((35_000L, 0), Win(relics));
        // One wild ends the single prize and lets the lines pay. The ones at cells 3 and 40 lie on
        // a first and a second reel, so a line through either has no run of three from the left.
        heroes[10] = Wild;
        // the two lone heroines break twelve lines
        Assert.Equal(100 - 12, Win(heroes).Lines);

        static (long Win, int Lines) Win(int[] icons) =>
            CalGameMoney(icons, 1, isFree: false) is var spin ? (spin.GameMoney, spin.m_LineData.Length) : default;
    }

    [Fact]
    public void Free_icons_count_on_the_outer_and_middle_reels_and_eight_demons_open_the_hunt()
    {
        // Cells 0, 8, 68 and 69 cover the first, third and fifth reel; in the next case cells 0, 1
        // and 20 are all on first reels, which is not enough.
        Assert.Equal(4, Rules.GetFreeNum(Board(3, [(0, Free), (8, Free), (68, Free), (69, Free)])));
        Assert.Equal(0, Rules.GetFreeNum(Board(3, [(0, Free), (1, Free), (20, Free)])));
        var demons = Board(3, [.. Enumerable.Range(13, 8).Select(cell => (cell, Demon))]);
        Assert.True(Rules.IsBonusGame(demons));
        demons[13] = 3;
        Assert.False(Rules.IsBonusGame(demons));
    }

    [Fact]
    public void A_result_has_each_hunt_behind_its_spin_and_the_duel_behind_its_last_board()
    {
        // After the first byte come two six-byte numbers, high byte first: 1 times 256 is the
        // player's money, 7 the win.
        byte[] head = [20, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 0, 7];
        // eight demons in the first eight cells
        byte[] demons = [0xBB, 0xBB, 0xBB, 0xBB, .. Enumerable.Repeat((byte)0x3A, 36)];
        // two lines of spirit 3, at level 2; then two kings
        byte[] hunt = [0x33, 0x01, 0x33, 0x12, 0x33, 0x45, 0x00, 0x02, 0, 0];
        byte[] last = [0x80, 0x12, 0x34, 0x58, 0x67, 0x01, 0, 0, 0, 0];

        // A spin takes 40 bytes and a hunt board 10. The first hunt goes on after its catch and
        // ends with the next board; the byte 1 behind that is a won duel, worth 25,000 here, where
        // the 0 of the lost case gives nothing.
        var result = Messages.ReadResult([.. head, .. demons, .. hunt, .. last, 1, .. demons, .. hunt], 10);
        Assert.Equal(
            (256, 7, true, true),
            (result.m_lServerPlayerMoney, result.Win, result.HasBonus, result.HasFreeGames)
        );
        var (first, second) = (result.m_MainGameDataList[0], result.m_MainGameDataList[1]);
        Assert.Equal((2, 25_000L, false), (first.m_BonusGameList.Length, first.BonusOverWinMoney, first.IsFreeGame));
        var lines = first.m_BonusGameList[0].m_LineDataList;
        Assert.All(lines, line => Assert.Equal(3, line.iLineIcon));
        Assert.Equal(4 * lines.Length, first.m_BonusGameList[0].Times);
        Assert.Contains(0, lines.Select(line => line.LineIndex));
        Assert.Contains(1, lines.Select(line => line.LineIndex));
        // the message ends before its second hunt does: no duel
        Assert.Equal((1, 0L, true), (second.m_BonusGameList.Length, second.BonusOverWinMoney, second.IsFreeGame));

        var lost = Messages.ReadResult([.. head, .. demons, .. last, 0], 10);
        Assert.Equal(0, Assert.Single(lost.m_MainGameDataList).BonusOverWinMoney);
        Assert.ThrowsAny<ArgumentException>(() => Messages.ReadResult([.. head, .. demons[..20]], 10));
        Assert.Equal(258, Messages.ReadMachine([11, 0, 0, 1, 2, 0, 0, 5]).Number);
    }

    /// <summary>
    /// A 9 stands in for any spirit, so it completes a line of 3s; 8s, two kinds of spirit, or 9s
    /// alone catch nothing.
    /// </summary>
    [Theory]
    [InlineData(new[] { 9, 3, 9, 3, 9 }, 3)]
    [InlineData(new[] { 9, 8, 8, 8, 9 }, null)]
    [InlineData(new[] { 9, 3, 3, 4, 9 }, null)]
    [InlineData(new[] { 9, 9, 9, 9, 9 }, null)]
    public void A_line_of_the_hunt_catches_one_kind_of_spirit(int[] icons, int? caught)
    {
        int[] board = [.. Enumerable.Range(0, 20).Select(cell => 4 + cell % 3)];
        foreach (var (reel, icon) in icons.Index())
            board[reel * 4] = icon;
        var line = FindBonusLines(board).FirstOrDefault(line => line.LineIndex == 0);
        Assert.Equal(caught, line?.iLineIcon);
    }

    private static int[] Board(int filler, (int Cell, int Icon)[] icons)
    {
        int[] board = [.. Enumerable.Repeat(filler, Cells)];
        foreach (var (cell, icon) in icons)
            board[cell] = icon;
        return board;
    }
}
