/*
 * Checks the code that moves, fades, zooms and bounces nodes by starting an effect, advancing it
 * and comparing position, alpha or scale with worked values. Components hang under Root and are
 * driven by Steps, while the two reel tests need neither, since they call the effect object
 * themselves. Callbacks write to a local list or counter, which shows whether an effect ended and
 * in which order.
 */
using System.Numerics;
using Engine;
using Jux;
using Public;
using static Public.MoveMachine.EPlayType;

namespace Tests.Client;

public class MotionTests : TestStage
{
    [Fact]
    public void A_move_starts_at_once_ignores_a_second_start_and_chains_from_its_callback()
    {
        var moved = new Node("dot", Root);
        var machine = new Node("machine", Root).Add<MoveMachine>(m =>
        {
            (m.startPosition, m.targetPosition) = (new(0, 0, 7), new(100, 40, 9));
            // a start gives the step the sign that it needs
            m.m_fUpdateTime = -0.25f;
        });
        // The machine sits on a different node from the one it moves, so init has to hand that
        // node over; it also puts it at startPosition.
        machine.init(moved);
        Assert.Equal(new Vector3(0, 0, 7), moved.LocalPosition);

        var told = new List<string>();
        machine.startMove(
            NORMAL_PLAY,
            () =>
            {
                told.Add("there");
                machine.startMove(PLAY_BACK, () => told.Add("back"));
            }
        );
        // A start takes its first step within the call: a quarter of the way from (0, 0) to (100,
        // 40) is (25, 10). Z keeps the start's 7 and doesn't head for the target's 9.
        Assert.Equal(new Vector3(25, 10, 7), moved.LocalPosition);
        machine.startMove(PLAY_BACK, () => told.Add("never"));

        // Three steps take X through 50 and 75 to 100, but the callback waits for the step after
        // the arrival. The PLAY_BACK begun inside it again moves at once, from 100 to 75.
        Steps(3);
        Assert.Equal(100, moved.LocalPosition.X);
        Assert.Empty(told);
        Steps(1);
        Assert.Equal(["there"], told);
        Assert.Equal(75, moved.LocalPosition.X);
        Steps(5);
        Assert.Equal(["there", "back"], told);
        Assert.Equal(0, moved.LocalPosition.X);
    }

    [Fact]
    public void A_move_whose_machine_was_hidden_stays_busy_until_it_is_stopped()
    {
        var moved = new Node("panel", Root);
        var machine = moved.Add<MoveMachine>(m => (m.targetPosition, m.m_fUpdateTime) = (new(100, 0, 0), 0.1f));
        machine.init(moved);
        machine.startMove(NORMAL_PLAY, () => Assert.Fail("never arrives"));
        // Hiding ends the stepping but not the busy state, so the next start is ignored and X
        // stays at the 10 of the first one.
        moved.Active = false;
        moved.Active = true;
        machine.startMove(NORMAL_PLAY);
        Steps(3);
        Assert.Equal(10, moved.LocalPosition.X, 0.01f);
        machine.stopMove();
        moved.Active = false;
        // A start while hidden must not leave the machine busy, or the one after it would be
        // ignored too. That later start gives 10 at once and three steps add 30.
        machine.startMove(NORMAL_PLAY);
        moved.Active = true;
        machine.startMove(NORMAL_PLAY);
        Steps(3);
        Assert.Equal(40, moved.LocalPosition.X, 0.01f);
    }

    [Fact]
    public void Fade_and_zoom_count_frames_side_by_side_and_a_new_one_silences_the_old()
    {
        var widget = new Node("box", Root).Add<Sprite>();
        var ended = new List<string>();
        CWidgetTween.PlayAlpha(widget, 1, 0, 2, _ => ended.Add("replaced"));
        // Takes the place of the fade above, whose callback then never runs. The zoom is left
        // alone, and with a length of 0 frames it still reports, ahead of the fade.
        CWidgetTween.PlayAlpha(widget, 0, 1, 5, node => ended.Add($"alpha of {node.Name}"));
        CWidgetTween.PlayScale(widget, 0, 1, 0, _ => ended.Add("scale"));
        var alphas = new List<float>();
        for (var i = 0; i < 6; i++)
        {
            // Read before the step, so the list opens with the start value 0 and grows by 1/5 a
            // frame.
            alphas.Add(MathF.Round(widget.Alpha, 3));
            Steps(1);
        }
        Assert.Equal([0, 0.2f, 0.4f, 0.6f, 0.8f, 1], alphas);
        Assert.Equal(["scale", "alpha of box"], ended);
        Assert.Equal(Vector3.One, widget.Node.LocalScale);
    }

    [Theory]
    [InlineData(120, 0, -25, 4)]
    [InlineData(240, 0, -50, 8)]
    [InlineData(120, 60, 35, 4)]
    public void A_reel_drops_below_its_stop_climbs_back_and_rests(int height, int target, float lowest, float speed)
    {
        var bounce = new RollStop_ReboundEffect(height);
        bounce.changeTargetPos(target);
        bounce.resetEffect();
        Node[] roll = [new("roll") { LocalPosition = new(5, 300, 3) }];
        var head = (float)target;

        Assert.False(bounce.doEffect(ref head, roll));
        // The first call replaces the height of 300 with the lowest point and clears Z, while X
        // stays. For a height of 120 the drop is 25, so a target of 60 gives 35.
        Assert.Equal(new Vector3(5, lowest, 0), roll[0].LocalPosition);
        bounce.doEffect(ref head, roll);
        Assert.Equal(lowest + speed, head, 0.001f);

        var steps = 0;
        // The limit makes a reel that never rests fail instead of looping for ever. A call after
        // the rest must still answer true and leave the reel on its target.
        while (!bounce.doEffect(ref head, roll))
            Assert.True(++steps < 30);
        Assert.True(bounce.doEffect(ref head, roll));
        Assert.Equal(target, roll[0].LocalPosition.Y);
    }

    [Fact]
    public void Stacked_rolls_hang_one_below_the_other()
    {
        var bounce = new RollStop_ReboundEffect(100);
        Node[] rolls = [new(), new(), new(), new()];
        bounce.moveAllRoll(rolls, 0, 100);
        // Roll i stands at (2 - i) * 100, so the third one is at 0.
        Assert.Equal([200, 100, 0, -100], rolls.Select(roll => roll.LocalPosition.Y));
    }

    [Fact]
    public void A_pulse_zooms_there_and_back_and_may_start_the_next()
    {
        var node = new Node("star", Root);
        var tween = node.Add<TweenScale>(t => (t.From, t.To, t.Duration) = (Vector3.One, new(2, 2, 1), 0.1f));
        var zoom = node.Add<TweenZoom>(z => z.m_TweenScale = tween);
        var pulses = 0;
        zoom.SetOnFinished(() =>
        {
            if (++pulses < 2)
                zoom.play();
        });
        zoom.play();
        var largest = 0f;
        // Two pulses of 0.1 s out and 0.1 s back need about 24 steps at 60 a second; the rest of
        // the 40 would reveal a third. The peak passes inside the loop, so it is recorded after
        // each step.
        for (var i = 0; i < 40; i++)
        {
            Steps(1);
            largest = Math.Max(largest, node.LocalScale.X);
        }
        Assert.Equal((2, 2, 1), (pulses, largest, node.LocalScale.X));
        Assert.Equal(TweenZoom.EPlayStatus.IDLE, zoom.m_ePlayStatus);
    }
}
