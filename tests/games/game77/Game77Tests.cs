/*
 * Checks a slot game from the scoring of single boards to the rocks in its scene. Cells turns
 * strings into boards for GameData.Add, whose rounds build on each other: a rock broken in one is
 * gone in the next. GameData.Read takes raw bytes, from a test or from the offline maker. Scene
 * tests begin with StartAlone and then step a manual clock themselves.
 */
using Engine;
using Game77;
using Games.Kit;

namespace Tests.Games;

public sealed class Game77Tests
{
    /// <summary>Breaks the rock of whichever of the first or third column is gold.</summary>
    private const string Breaking = "8567 1234 8567 0000 0000";

    // columns from the left, each from the top; the last row of the odd-numbered ones is under a rock
    [Theory]
    [InlineData("3301 3444 3555 6666 7777", 0, 24, false, false)] // two ways of three headwears
    [InlineData("0123 3444 3555 6666 7777", 0, 0, false, false)] // the rock covers the first of them
    [InlineData("0124 0555 6867 7777 7777", 2, 60, true, true)] // the wild spreads over three rows
    [InlineData("0124 0555 0668 7777 7777", 2, 20, false, false)] // a wild under the rock does not
    [InlineData("0124 0555 0666 7777 8777", 4, 20, true, false)] // no way reaches the wild column
    [InlineData("0124 0555 0666 0777 8777", 4, 1500, true, true)]
    [InlineData("8124 8555 8666 7777 3333", 4, 4 * 20 + 20 + 16 + 14 + 3 * 8 + 2 * 6, false, false)] // and one way of wilds
    [InlineData("8004 8111 8222 8333 4444", 4, 3 * 250 + 100 + 3 * 60 + 2 * 70 + 3 * 80 + 2 * 100, false, false)]
    public void The_first_round_pays_every_way(string board, int gold, int pay, bool isWild, bool breaks)
    {
        // The pays are listed at half of what a bet of 250 gives. In the third board one 0, one 0
        // and three wild rows make 1 * 1 * 3 ways of 20, so 60 and a Score of 120. The fifth has a
        // wild gold column that no way reaches, and its rock holds.
        var round = new GameData(250).Add(Cells(board), gold);
        Assert.Equal((pay * 2L, isWild, breaks), (round.Score, round.IsWild(gold), round.IsUnlock));
    }

    [Fact]
    public void Later_base_rounds_are_wild_from_the_start_and_free_rounds_break_nothing()
    {
        var spin = new GameData(100);
        spin.Add(Cells(Breaking), 0);
        // the first column has four rows by now
        var second = spin.Add(Cells("0001 1222 3333 4444 5555"), 2);
        // Column 2 is wild without an 8. The 1 in cell 3, a row freed by the round before, meets
        // cell 4 and the open rows 8 to 10: three ways of 16 make 48.
        Assert.Equal([3, 4, 8, 9, 10], second.WinCells);
        Assert.Equal((48, true), (second.Score, second.IsUnlock));
        var third = spin.Add(Cells("0001 1222 3331 4444 5555"), 4);
        Assert.Equal((16, false, false), (third.Score, third.IsWild(4), third.IsUnlock));

        // The third round broke no rock: its 16 count in the total but not in the combo score.
        Assert.Equal(spin.TotalMoney - 16, spin.ComboTotalScore);

        var free = spin.Add(Cells("0123 4448 5550 6666 7777"), 3, 1);
        Assert.Equal([1], free.WildColumns);
        Assert.Equal((80, false, true), (free.Score, free.IsUnlock, free.HasWildLine(1)));
    }

    [Fact]
    public void Cells_come_low_half_first_and_a_marker_moves_its_column_up()
    {
        byte[] data = [1, 0x42, 0x21, 0x43, 0, 0, 0x59, 0x25, 0, 0, 0, 0, 0];
        // Low halves come first, so 0x21, 0x43 give 1, 2, 3, 4. The third column, 0x59, 0x25,
        // reads 9, 5, 5, 2; the marker 9 drops out and 5, 5, 2 move up.
        var round = Assert.Single(GameData.Read([.. data, 0xFF], 100).Rounds);
        Assert.Equal([2], round.GoldColumns);
        Assert.Equal([1, 2, 3, 4, 0, 0, 0, 0, 5, 5, 2], round.Cells[..11]);
        Assert.Throws<FormatException>(() => GameData.Read(data[..^1], 100));
        // A 1 in place of the closing 0 announces one more round, but ten bytes follow and a round
        // takes eleven.
        Assert.Throws<FormatException>(() => GameData.Read([.. data[..^1], 1, .. data[1..^2]], 100));
    }

    [Theory]
    [InlineData(0, 1, 13)]
    [InlineData(1, 2, 24)]
    [InlineData(2, 3, 35)]
    [InlineData(3, 7, 79)]
    public void The_offline_maker_breaks_as_many_rocks_as_it_is_told(int level, int rounds, int length)
    {
        var maker = new CreateData(new(level));
        var lastFirst = -1;
        for (var i = 0; i < 200; i++)
        {
            var message = maker.Create(level, 1000, 4);
            var (_, win, data) = ResultMessages.ReadResult(message);
            var spin = GameData.Read(data, 1000);
            Assert.Equal((120, length, rounds, win), (message[0], message[14], spin.Rounds.Count, spin.TotalMoney));
            Assert.Equal(level, spin.Rounds.Count(round => round.IsUnlock));
            // The old value is evaluated before the assignment, so this compares neighbouring
            // spins: two in a row must not start with the same gold column.
            Assert.NotEqual(lastFirst, lastFirst = spin.Rounds[0].GoldColumn);
        }
    }

    [Fact]
    public void The_rocks_open_in_the_order_of_the_rounds_and_all_come_back()
    {
        var root = StartAlone();
        var windows = Machine.All<RockWindow>().ToArray();
        root.OfflineLevel = 3;
        root.Panel.TestClickPlayOrStopButton();
        var spin = root.Result!.Data;
        foreach (var (index, round) in spin.Rounds.Take(3).Index())
        {
            Machine.Until(() => !windows[round.GoldColumn].IsLocked);
            // Three windows are locked at rest and each breaking round opens one, so 2, 1 and 0
            // are left.
            Assert.Equal(2 - index, windows.Count(window => window.IsLocked));
            Assert.Equal(spin.Rounds.Take(index + 1).Sum(shown => shown.Score), root.Panel.ScoreValue);
        }
        Machine.Until(() => windows[0].IsLocked);
        Assert.Equal(spin.TotalMoney, root.Panel.ScoreValue);
        Machine.Until(root.Panel.IsGameIdle);
        Assert.Equal([true, false, true, false, true], windows.Select(window => window.IsLocked));
        Assert.All(windows, window => Assert.Equal(1, window.Node.Need<Panel>().Alpha));
    }

    [Fact]
    public void A_running_reel_keeps_its_grey_until_it_rests()
    {
        var root = StartAlone();
        root.OfflineLevel = 0;
        var reel = Machine.All<SlotBar>().Last();
        var icon = ((Game77.SlotUnit)reel.UnitAt(0)).Icon;
        icon.Color = Color.Black;
        root.Panel.TestClickPlayOrStopButton();
        Machine.Until(() => reel.IsAtSpeed);
        var grey = icon.Color;
        Machine.Steps(10);
        Assert.True(reel.isRun());
        Assert.Equal(grey, icon.Color);
        Machine.Until(() => icon.Color == Color.White);
        Assert.False(reel.isRun());
    }

    [Fact]
    public void A_run_up_ends_however_great_the_win()
    {
        var root = StartAlone();
        var score = root.Node.GetBelow<RunningScore>(inactiveToo: true).Single();
        // The amount is far beyond 32 bits. Until returns the steps it took, and they must not
        // grow with the win.
        var run = root.Run(score.RunUp(987_654_321_987_654));
        Assert.InRange(Machine.Until(() => run.Done), 40, 120);
    }

    private static GameMain StartAlone()
    {
        Stage.Begin(new ManualClock());
        GameBook.Find(77)!.BuildScene(Scenes.Current);
        Machine.Steps(5);
        return Machine.All<GameMain>().Single();
    }

    private static int[] Cells(string board) => [.. board.Where(char.IsDigit).Select(cell => cell - '0')];
}
