/*
 * Checks counting a score up to its target, from the bare RunScoreTool to two components that
 * write it on a label. The tool is driven directly through Values, while the components need a
 * node on the stage and frames from Steps. Callbacks collected in lists or counters show when a
 * count or a movement ends.
 */
using System.Numerics;
using Engine;
using Public;

namespace Tests.Client.Slots;

public class RunScoreTests : TestStage
{
    /// <summary>
    /// Rises evenly over one second, so at 60 frames a score of 600 grows by 10 a frame.
    /// </summary>
    private static readonly Curve OneSecond = Curve.Linear(0, 0, 1, 1);

    [Fact]
    public void The_first_call_after_a_reset_only_arms_the_count()
    {
        var tool = new RunScoreTool(OneSecond);
        tool.SetScore(600);
        // The first value is still 0; counting begins with the second call.
        Assert.Equal([0, 10, 20], Values(tool, 3));
        Assert.Equal(600, Values(tool, 59).Last());
        Assert.True(tool.IsRunOver_Add);
        tool.AddScoreToOrigin(60);
        Assert.False(tool.IsRunOver_Add);
        // Adding to a finished count needs no such first call: 60 more points go up by 1 a frame
        // at once.
        Assert.Equal([601, 602], Values(tool, 2));
        Assert.Equal(660, Values(tool, 60).Last());

        tool.Reset();
        tool.AddScoreFromToTarget(100, 700);
        // With a given start the count also moves at once, from 100 to 110.
        Assert.Equal([110, 120], Values(tool, 2));
    }

    [Fact]
    public void Great_amounts_keep_every_digit()
    {
        var tool = new RunScoreTool(OneSecond);
        // The amount has far more digits than a float can hold, so rounding on the way would show
        // in the last value.
        tool.AddScoreFromToTarget(1, 8_123_456_789_012_345);
        Assert.Equal(8_123_456_789_012_345, Values(tool, 61).Last());
    }

    [Fact]
    public void A_win_counts_up_swells_and_flies_to_its_end_point()
    {
        var node = new Node("Score") { LocalPosition = new(10, 20, 0) };
        var label = node.Add<Label>();
        var score = node.Add<GameRunScoreWithUILabel>(s =>
            (s.addScoreCurve, s.EndPoint) = (OneSecond, new Node("End") { LocalPosition = new(10, -300, 0) })
        );
        node.Parent = Root;
        var told = new List<string>();
        score.m_fuRunOver_Add.Add(index => told.Add("counted " + index));
        score.m_funOverMove.Add(index => told.Add("moved " + index));
        Assert.Equal(0, label.Alpha);

        score.SetScore(600, 7);
        score.StartShow(delayed: true);
        Steps(8);
        Assert.Equal(0, label.Alpha);
        Steps(3);
        Assert.Equal(1, label.Alpha);
        Steps(61);
        Assert.Equal("600", label.Text);
        Assert.Equal(["counted 7"], told);

        score.SetScoreMove(3);
        Steps(9);
        // The label first swells in place and only then moves; it arrives while still faintly
        // visible, and the callback comes once it has faded out.
        Assert.InRange(node.LocalScale.X, 1.4f, 1.5f);
        Assert.Equal(20, node.LocalPosition.Y);
        Steps(20);
        Assert.Equal(-300, node.LocalPosition.Y);
        Assert.InRange(label.Alpha, 0.3f, 0.35f);
        Steps(2);
        Assert.Equal((0, true), (label.Alpha, score.IsRunOver_Move()));
        Assert.Equal(["counted 7", "moved 3"], told);

        score.Reset();
        Assert.Equal((new Vector3(10, 20, 0), Vector3.One), (node.LocalPosition, node.LocalScale));
    }

    [Fact]
    public void A_display_counts_with_separators_and_switches_itself_off()
    {
        var node = new Node("Score");
        var label = node.Add<Label>();
        // Reaches the full value at half a second but lasts a whole one. The end follows the
        // length of the curve, so nothing is told after 59 frames.
        var flat = new Curve((0, 0), (0.5f, 1), (1, 1));
        var score = node.Add<RunScoreForWidget>(s => (s.scoreLabel, s.addScoreCurve, s.Enabled) = (label, flat, false));
        node.Parent = Root;
        var ended = 0;
        score.onAddScoreEnd.Add(() => ended++);
        // The target comes first and the start second; the start is on the label before a frame
        // has passed.
        score.PlayAddScore(1_234_567, 1000);
        Assert.Equal("1,000", label.Text);
        Steps(59);
        Assert.Equal((0, true), (ended, score.Enabled));
        Steps(2);
        Assert.Equal((1, false, "1,234,567"), (ended, score.Enabled, label.Text));
    }

    /// <summary>
    /// One UpdateScore call stands for one frame. The array is filled at once, so the tool has
    /// advanced when this returns.
    /// </summary>
    private static long[] Values(RunScoreTool tool, int frames) =>
        [.. Enumerable.Range(0, frames).Select(_ => tool.UpdateScore())];
}
