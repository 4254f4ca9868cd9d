/*
 * Checks that two kinds of slot reel start, run and stop on the wanted icons. Build makes a
 * CBarManager with several CBarUnit reels, and BuildSmall a single SlotBarUnit with three icons.
 * Both hook their callbacks to log, so the tests can compare the order of events as well as the
 * resting picture. InOrder and Shown turn the reels' cells into a list from top to bottom.
 */
using Engine;
using Public;

namespace Tests.Client.Slots;

public class ReelTests : TestStage
{
    /// <summary>
    /// Cells lie this far apart, so a reel with three rows rests at 0, -40, -80 and -120.
    /// </summary>
    private const int Height = 40;

    private static readonly string[] Names = [.. Enumerable.Range(0, 30).Select(i => $"s{i}")];

    private readonly List<string> log = [];

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Reels_rest_on_the_targets_that_came_while_they_ran(bool curve)
    {
        var reels = Build(2, 3);
        reels.setGameSpeedAndUseReboundEffect(20, 3, curve, 0, 0);
        // The run starts without targets; Fill supplies them 30 frames later, before the first
        // stop is asked for.
        reels.play(1, null);
        Steps(30);
        Fill(reels, [11, 12, 13], [21, 22, 23]);
        reels.stopLine(0);
        Steps(60);
        Assert.Equal(["stop 0"], log);
        reels.allStop();
        Steps(60);
        Assert.Equal(["stop 0", "stop 1", "finished"], log);
        Assert.Equal([11, 12, 13, 21, 22, 23], Shown(reels));
        Assert.All(
            reels.m_listBarUnit,
            reel => Assert.Equal([0, -40, -80, -120], InOrder(reel).Select(c => c.Node.LocalPosition.Y))
        );

        reels.play(1, null);
        Steps(20);
        reels.allStop();
        Steps(60);
        // No new targets were filled in for this second run, so the reels come to rest on the
        // earlier ones again.
        Assert.Equal([11, 12, 13, 21, 22, 23], Shown(reels));
        Assert.Equal(2, log.Count(entry => entry == "finished"));
    }

    [Fact]
    public void Reels_start_one_after_another()
    {
        var reels = Build(3, 3, delay: 4);
        reels.play(0, null);
        var starts = new int[3];
        for (var frame = 1; frame <= 10; frame++)
        {
            Steps(1);
            // A start is noted in the first frame in which the reel reports that it runs; 0 means
            // not seen yet. With a delay of 4 the reels follow at 1, 1 + 4 and 1 + 8.
            for (var i = 0; i < 3; i++)
                if (starts[i] == 0 && reels.m_listBarUnit[i].isRun())
                    starts[i] = frame;
        }
        Assert.Equal([1, 5, 9], starts);
    }

    [Fact]
    public void A_stop_before_the_start_counts_for_nothing_and_the_reel_stops_by_itself()
    {
        var reels = Build(1, 3);
        var reel = reels.m_listBarUnit[0];
        reel.m_iAutoStopTick = 30;
        // This stop comes before play and must not carry over: the log is still empty after 28
        // frames, and the reel ends through its own tick limit of 30.
        reel.setStop();
        reels.play(1, [1, 2, 3]);
        Steps(28);
        Assert.Empty(log);
        Steps(60);
        Assert.Equal(["stop 0", "finished"], log);
    }

    [Fact]
    public void A_hard_stop_keeps_what_is_there()
    {
        var reels = Build(1, 3);
        reels.play(1, [1, 2, 3]);
        Steps(30);
        // Taken before the hard stop, to show that the reel keeps these icons and does not move on
        // to others.
        var shown = Shown(reels);
        reels.m_listBarUnit[0].setStrongStop();
        Steps(60);
        Assert.Equal(["stop 0", "finished"], log);
        Assert.Equal(shown, Shown(reels));
    }

    [Fact]
    public void The_bounce_begins_one_slow_down_below_the_running_speed()
    {
        var reels = Build(1, 1);
        reels.play(1, [5]);
        Steps(30);
        reels.allStop();
        var heads = new List<float>();
        // The empty list forces a first step, and the loop then goes on until the reel has
        // stopped. The last entry is therefore the resting position.
        while (heads.Count == 0 || reels.m_listBarUnit[0].isRun())
        {
            Steps(1);
            heads.Add(InOrder(reels.m_listBarUnit[0])[0].Node.LocalPosition.Y);
        }
        Assert.Contains(-16, heads);
        Assert.Equal(0, heads.Last());
    }

    [Fact]
    public void Shown_at_once_targets_run_from_bottom_to_top()
    {
        var reels = Build(1, 3);
        reels.m_listBarUnit[0].ResetAssign([1, 2, 3]);
        // ResetAssign fills from the bottom, so the first target lands in the lowest row, and it
        // does so without a single frame.
        Assert.Equal([3, 2, 1], Shown(reels));
        reels.m_listBarUnit[0].setDisable(1);
        Assert.False(InOrder(reels.m_listBarUnit[0])[1].Node.Need<Sprite>().Enabled);
        reels.m_listBarUnit[0].ResetAssign([1, 99, 3]);
        var cell = InOrder(reels.m_listBarUnit[0])[1];
        // Assigning again switches the disabled sprite back on. 99 lies outside the 30 names: the
        // cell keeps that index but still shows s2, the picture from the assignment before.
        Assert.Equal((true, 99, "s2"), (cell.Node.Need<Sprite>().Enabled, cell.getIconIndex(), Picture(cell)));
    }

    /// <summary>
    /// head is the offset of the top icon from its usual height of 100. One target stands in the
    /// middle, at index 1. Two lie on both sides of the line, at 50 and -50, hence -50. Three fill
    /// the reel from the bottom, so 7, 8, 9 reads 9, 8, 7 from the top.
    /// </summary>
    [Theory]
    [InlineData(new[] { 7 }, 1, new[] { 7 }, 0)]
    [InlineData(new[] { 7, 8 }, 0, new[] { 7, 8 }, -50)]
    [InlineData(new[] { 7, 8, 9 }, 0, new[] { 9, 8, 7 }, 0)]
    public void A_small_reel_stops_on_the_line_or_beside_it(int[] end, int from, int[] shown, int head)
    {
        var reel = BuildSmall();
        reel.setInitIconsSpriteIndex(3);
        reel.run();
        // 1.5 to the 12th is the first power above 90
        Steps(11);
        Assert.False(reel.IsRunning);
        Steps(1);
        Assert.True(reel.IsRunning);
        reel.setEndIconsSpriteIndex(end);
        reel.stop();
        Steps(60);
        Assert.True(reel.IsIdle);
        Assert.Equal(["RUN", "SHOCK", "STOP", "end 4"], log);
        Assert.Equal(shown.Select(i => $"icon{i}"), reel.Icons[from..(from + shown.Length)].Select(i => i.SpriteName));
        Assert.Equal(100 + head, reel.Icons[0].Node.LocalPosition.Y, 1f);
        Assert.NotEqual(reel.Icons[0].SpriteName, reel.Icons[1].SpriteName);
    }

    [Fact]
    public void An_early_stop_is_kept_until_full_speed()
    {
        var reel = BuildSmall();
        reel.IsTurbo = true;
        reel.setInitIconsSpriteIndex([1, 2]);
        // Two initial icons already put the reel half a cell lower, 100 - 50.
        Assert.Equal(50, reel.Icons[0].Node.LocalPosition.Y);
        reel.setEndIconsSpriteIndex([5]);
        reel.run();
        // Asked for in the same frame as the run. The stop is not lost: the reel still passes
        // through its states, with SLOWDOWN in the place where the other test has RUN.
        reel.stop();
        Steps(60);
        Assert.Equal(["SLOWDOWN", "SHOCK", "STOP", "end 4"], log);
        reel.run();
        Steps(20);
        // While the reel runs its sprite names end in x; at rest they are plain, as in icon7.
        Assert.All(reel.Icons, icon => Assert.EndsWith("x", icon.SpriteName));
    }

    private static string Picture(CSlotUnit cell) => cell.Node.Need<Sprite>().SpriteName;

    /// <summary>
    /// A reel has one cell more than its visible rows. getIndex translates a place counted from the
    /// top into a position in the list.
    /// </summary>
    private static List<CSlotUnit> InOrder(CBarUnit reel) =>
        [.. Enumerable.Range(0, reel.m_iUnitConut + 1).Select(i => reel.m_listSlotUnit[reel.getIndex(i)])];

    /// <summary>
    /// Leaves out the extra cell of each reel. ToArray fixes the icons at the time of the call; a
    /// lazy query would read them again at the comparison and make a before-and-after check
    /// worthless.
    /// </summary>
    private static IEnumerable<int> Shown(CBarManager reels) =>
        reels
            .m_listBarUnit.SelectMany(reel => InOrder(reel).Take(reel.m_iUnitConut))
            .Select(cell => cell.getIconIndex())
            .ToArray();

    /// <summary>
    /// Copies into the manager's own target arrays, which must be at least as long as the lists
    /// given.
    /// </summary>
    private static void Fill(CBarManager reels, params int[][] targets)
    {
        for (var i = 0; i < targets.Length; i++)
            targets[i].CopyTo(reels.m_listLineTarget[i], 0);
    }

    private CBarManager Build(int reels, int rows, int delay = 1)
    {
        var cell = new Template(() =>
        {
            var node = new Node();
            node.Add<Sprite>();
            node.Add<CSlotUnit>();
            return node;
        });
        var root = new Node("Reels");
        var manager = root.Add<CBarManager>(m => (m.m_arySName, m.m_iDelayPlay) = (Names, delay));
        for (var i = 0; i < reels; i++)
        {
            // A copy for each turn of the loop; a callback that captured i itself would log the
            // final value for every reel.
            var index = i;
            var reel = new Node($"Reel{i}", root).Add<CBarUnit>(r =>
            {
                (r.m_prefabsSlotUnit, r.m_iUnitConut, r.m_iWidth, r.m_iHeight) = (cell, rows, 50, Height);
                (r.m_fRunSpeed, r.m_fSpeedUp) = (20, 3);
                // Sinks to -0.3 halfway and returns to 0, so the bounce ends where it began.
                r.m_rollStopSetting = new(new Curve((0, 0), (0.5f, -0.3f), (1, 0)));
            });
            reel.m_funOnStop.Add(() => log.Add($"stop {index}"));
            manager.m_listBarUnit.Add(reel);
        }
        manager.m_funFinish.Add(() => log.Add("finished"));
        root.Parent = Root;
        return manager;
    }

    private SlotBarUnit BuildSmall()
    {
        var node = new Node("Reel");
        var icons = Enumerable
            .Range(0, 3)
            .Select(i =>
                new Node($"{i}", node) { LocalPosition = new(0, 100 - 100 * i, 0) }.Add<Sprite>(s =>
                    s.SetSize(100, 100)
                )
            )
            .ToArray();
        var reel = node.Add<SlotBarUnit>(r => r.Icons = icons);
        node.Parent = Root;
        reel.setIconKindCount(1, 9);
        // This index comes back in the end callback, hence end 4 in the log.
        reel.setUnitIndex(4);
        reel.setAniEndCallBack(unit => log.Add($"end {unit}"));
        reel.setChangeBarTypeCallBack((_, state) => log.Add(state.ToString()));
        return reel;
    }
}
