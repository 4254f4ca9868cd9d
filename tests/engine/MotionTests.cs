/*
 * Checks that tweens, sequences, curves, clips, animators, particles and sprite sequences show the
 * right values at the right step. The constructor starts the static Stage anew on a ManualClock,
 * so time moves only when a test calls Stage.Step, mostly through Steps. The expected values fit
 * 60 steps to a second, so 30 steps are half a second, and many counts go one or two steps past a
 * boundary to keep rounding out of the result. Callbacks write into the list told, and comparing
 * that list checks both what was called and in which order.
 */
using System.Numerics;
using Engine;

namespace Tests.Engine;

public class MotionTests
{
    private readonly List<string> told = [];

    public MotionTests() => Stage.Begin(new ManualClock());

    [Fact]
    public void A_widget_tween_goes_on_from_where_it_stands_and_finishes_in_both_directions()
    {
        var node = new Node("n", Scenes.Current);
        var tween = TweenPosition.Begin(node, 0.5f, new Vector3(100, 0, 0));
        tween.Finished.Add(() => told.Add(node.LocalPosition.X.ToString("0")));
        // 15 steps are 0.25 s of the 0.5 s, so the node stands about half-way to 100; the
        // tolerance of 3 allows for a step more or less.
        Steps(15);
        Assert.Equal(50, node.LocalPosition.X, 3f);

        tween.PlayReverse();
        // The way back starts at 50, not at 100, so it needs only 15 steps and one to spare.
        // Started from the far end it would still be under way here.
        Steps(16);
        Assert.Equal(["0"], told);
        Assert.False(tween.Enabled);

        tween.PlayForward();
        // The whole way from 0 to 100 takes 30 steps, and one more lets Finished be called.
        Steps(31);
        Assert.Equal(["0", "100"], told);

        // a handler may send it straight back
        tween.Finished.Set(tween.PlayReverse);
        // Set has replaced the handler that wrote to told. The tween reaches 0 after about 30 of
        // the 35 steps, and its handler starts it again from within Finished; it must still be
        // enabled afterwards, so ending may not switch it off after the handler has run.
        tween.PlayReverse();
        Steps(35);
        Assert.True(tween.Enabled);
        // The beginning depends on the direction: a tween that plays in reverse begins at its To
        // value, here 100.
        tween.ResetToBeginning();
        Assert.Equal(100, node.LocalPosition.X);
    }

    [Fact]
    public void A_delayed_tween_waits_and_a_ping_pong_never_ends()
    {
        var node = new Node("n", Scenes.Current);
        node.Add<TweenScale>(t =>
            (t.To, t.Duration, t.Delay, t.Style) = (Vector3.One, 0.1f, 0.5f, TweenStyle.PingPong)
        );
        // 28 steps are 0.47 s, just short of the delay of 0.5 s. The scale must still be the
        // node's own 1, since a waiting tween does not yet apply its starting value.
        Steps(28);
        Assert.Equal(1, node.LocalScale.X);
        var highest = 0f;
        var lowest = 1f;
        // One swing takes 0.1 s, or 6 steps, so 60 steps hold several swings both ways. Both
        // extremes are collected because a tween stuck at one end would also pass the range check.
        for (var i = 0; i < 60; i++)
        {
            Stage.Step();
            (highest, lowest) = (MathF.Max(highest, node.LocalScale.X), MathF.Min(lowest, node.LocalScale.X));
            Assert.InRange(node.LocalScale.X, 0, 1);
        }
        Assert.True(highest > 0.9f && lowest < 0.1f);
    }

    [Fact]
    public void A_sequence_shows_its_first_value_at_once_and_runs_each_part_in_its_time()
    {
        var shown = new List<float>();
        Tween
            .Sequence()
            .Then(5, 10, 0.5f, shown.Add)
            .Wait(0.5f)
            .Call(() => told.Add($"called after {Time.Now:0.0}"))
            .OnDone(() => told.Add("done"));
        // The first step shows the starting value 5 itself, not a value one step further on.
        Stage.Step();
        Assert.Equal([5], shown);
        Steps(31);
        Assert.Equal(10, shown[^1]);
        Assert.Empty(told);
        // 62 steps have now run, about 1.03 s: 0.5 s for the values and 0.5 s for the wait. The
        // call and the end both fall into this stretch.
        Steps(30);
        Assert.Equal(["called after 1.0", "done"], told);
    }

    [Fact]
    public void Completing_from_inside_runs_what_is_left_exactly_once_and_killing_runs_nothing()
    {
        // Declared before it is assigned because the second callback uses it. That callback runs
        // only during a step, when the assignment is done.
        Tween? tween = null;
        tween = Tween
            .Sequence()
            .Call(() => told.Add("a"))
            .Call(() =>
            {
                told.Add("b");
                tween!.Complete();
            })
            .Wait(10)
            .Then(0, 7, 3, value => told.Add($"{value}"))
            .OnDone(() => told.Add("done"));
        // Complete is called while the sequence is inside its own callback. The wait of 10 s is
        // skipped, the value part reports only its last value 7, and OnDone follows once, although
        // the outer run goes on after the callback returns.
        Steps(3);
        Assert.Equal(["a", "b", "7", "done"], told);
        tween.Complete();
        Assert.Equal(4, told.Count);

        told.Clear();
        Tween.Value(0, 1, 1, _ => told.Add("x")).OnDone(() => told.Add("done")).Kill();
        var owner = new Node("owner", Scenes.Current);
        // The sequence is bound to a component whose node is destroyed before the 0.1 s are over.
        // The 20 steps go well past that time, so a sequence that outlived its owner would write
        // "late".
        Tween.Sequence().Wait(0.1f).Call(() => told.Add("late")).Bind(owner.Add<SpriteSequence>());
        owner.DestroyNow();
        Steps(20);
        Assert.Empty(told);
    }

    [Theory]
    [InlineData(-1, 2)]
    [InlineData(0, 2)]
    [InlineData(0.5f, 3)]
    [InlineData(1, 4)]
    [InlineData(1.9f, 4)]
    [InlineData(2, 0)]
    [InlineData(9, 0)]
    public void A_curve_passes_its_keys_and_keeps_its_ends(float time, float value)
    {
        // The ease of a key shapes the way that leads to it. At 0.5 the linear way from 2 to 4
        // gives 3; at 1.9 Hold still keeps 4, and the value jumps to 0 at 2. Times outside the
        // keys give the first or last value.
        var curve = new Curve((0, 2), (1, 4, Ease.Linear), (2, 0, Ease.Hold));
        Assert.Equal(value, curve.At(time), 4);
        Assert.Equal(2, curve.LastTime);
    }

    [Fact]
    public void Every_ease_starts_at_0_and_ends_at_1()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            Assert.Equal(0, ease.At(0), 3);
            Assert.Equal(1, ease.At(1), 3);
        }
    }

    [Fact]
    public void A_clip_moves_nodes_below_calls_on_the_way_and_tells_its_end()
    {
        var root = new Node("root", Scenes.Current);
        var glow = new Node("Glow", root);
        var sprite = glow.Add<Sprite>();
        var player = root.Add<ClipPlayer>();
        player.AniEvent.Add(told.Add);
        player.Finished.Add(() => told.Add("finished"));
        player.Play(
            new Clip("pop")
                .Scale((0, 0), (0.2f, 1.2f), (0.3f, 1))
                .On("Glow")
                .Alpha((0, 1), (0.3f, 0))
                .At(0.2f, "coins")
                .At<ClipPlayer>(0.1f, p => told.Add(p == player ? "own component" : "stranger"))
        );
        // Play applies the values at time 0 at once, before any step, so the node is not seen at
        // its old scale for a frame.
        Assert.Equal(0, root.LocalScale.X);
        Steps(6);
        Assert.Equal(["own component"], told);
        // 19 steps in all are 0.32 s, just past the clip's last key at 0.3 s. Calls come in order
        // of time, not of declaration: the one at 0.1 s was added after "coins".
        Steps(13);
        Assert.Equal(["own component", "coins", "finished"], told);
        Assert.Equal(1, root.LocalScale.X, 4);
        Assert.Equal(0, sprite.Alpha, 4);
        Assert.False(player.IsPlaying);
    }

    [Fact]
    public void A_looping_clip_calls_once_a_round_and_an_event_may_stop_it()
    {
        var player = new Node("n", Scenes.Current).Add<ClipPlayer>();
        player.AniEvent.Add(text =>
        {
            told.Add(text);
            if (told.Count == 3)
                player.Stop();
        });
        player.Play(new Clip("tick").At(0, "tick").Lasting(0.5f).Looping());
        // 200 steps would hold more than six rounds of 0.5 s, so exactly three entries show that
        // Stop, called from within the event, takes effect.
        Steps(200);
        Assert.Equal(["tick", "tick", "tick"], told);
    }

    [Fact]
    public void An_animator_follows_triggers_switches_and_ends()
    {
        var controller = new AnimatorController()
            .State("idle")
            .State("open", new Clip().Lasting(0.2f), trigger: "open", then: "opened")
            .State("opened")
            .On("close", "opened", "idle")
            .State("busy")
            .When("busy", true, "idle", "busy")
            .When("busy", false, "busy", "idle");
        var node = new Node("n", Scenes.Current);
        var animator = node.Add<Animator>(a => a.Controller = controller);
        animator.StateEntered.Add(told.Add);
        Assert.Equal("idle", animator.CurrentState);

        // too early for this way: it waits until it is of use
        animator.SetTrigger("close");
        animator.SetTrigger("open");
        // The trigger "close" has no way out of "idle" and is kept. "open" lasts 0.2 s, or 12
        // steps, so two steps leave it running; later "opened" is entered and the kept trigger
        // leads on to "idle" without another call.
        Steps(2);
        Assert.Equal("open", animator.CurrentState);
        Steps(20);
        Assert.Equal(["open", "opened", "idle"], told);

        animator.SetTrigger("open");
        // Taken back before a step could use it; otherwise "open" would compete with the way to
        // "busy".
        animator.ResetTrigger("open");
        animator.SetBool("busy", true);
        Steps(5);
        Assert.Equal("busy", animator.CurrentState);

        // Switching the node off and on starts the animator over. It then stays in "idle" although
        // "busy" was set to true, so the switches are forgotten too.
        node.Active = false;
        node.Active = true;
        Steps(2);
        Assert.Equal("idle", animator.CurrentState);
    }

    [Fact]
    public void Particles_live_out_their_lives_bounce_and_can_be_steered()
    {
        var particles = new Node("p", Scenes.Current).Add<Particles>(p =>
        {
            (p.Life, p.Speed, p.Gravity, p.Floor, p.Limit) = (1, 0, 1000, -50, 5);
            p.Stop();
        });
        particles.Emit(20);
        Assert.Equal(5, particles.Live.Length);
        var lowest = 0f;
        // A fall of 50 under a gravity of 1000 takes about 0.32 s, or 19 steps, so 50 steps
        // include the bounce while the life of 1 s is not yet over.
        for (var i = 0; i < 50; i++)
        {
            Stage.Step();
            lowest = MathF.Min(lowest, particles.Live[0].Position.Y);
        }
        Assert.Equal(-50, lowest, 3);

        // Live gives access to the particles themselves, so writing through ref ends the lives of
        // two of them at the next step.
        foreach (ref var particle in particles.Live[..2])
            particle.Life = 0;
        Stage.Step();
        Assert.Equal(3, particles.Live.Length);
        // 63 steps have passed since the particles were emitted, more than their life of 60, and
        // with none left alive the stopped system no longer counts as playing.
        Steps(12);
        Assert.False(particles.IsPlaying);

        particles.Rate = 30;
        particles.Limit = 1000;
        particles.Play();
        // 30 a second for half a second makes 15, or 14 if the last one is not yet due. None dies
        // within that time.
        Steps(30);
        Assert.InRange(particles.Live.Length, 14, 15);
    }

    [Fact]
    public void A_sprite_sequence_keeps_its_pace_and_ends_on_its_last_picture()
    {
        var node = new Node("n", Scenes.Current);
        var sprite = node.Add<Sprite>();
        var sequence = node.Add<SpriteSequence>(s =>
        {
            s.SetNames("coin_", 1, 4, 2);
            (s.Loop, s.FramesPerSecond) = (false, 20);
            s.Finished.Add(() => told.Add(sprite.SpriteName));
        });
        Assert.Equal("coin_01", sprite.SpriteName);
        Steps(3);
        Assert.Equal("coin_02", sprite.SpriteName);
        // 20 pictures a second give each one 3 steps. Twelve steps in all let the fourth stand for
        // its full time before Finished is called.
        Steps(9);
        Assert.Equal(["coin_04"], told);
        Assert.False(sequence.Enabled);
    }

    [Fact]
    public void What_moves_for_long_allocates_nothing()
    {
        for (var i = 0; i < 10; i++)
        {
            var node = new Node("n", Scenes.Current);
            node.Add<Sprite>();
            node.Add<TweenScale>(t => t.Style = TweenStyle.PingPong);
            node.Add<TweenAlpha>(t => t.Style = TweenStyle.Loop);
            node.Add<Animator>(a =>
                a.Controller = new AnimatorController().State(
                    "on",
                    new Clip().Alpha((0, 0), (1, 1)).At(0.5f, "x").Looping()
                )
            );
            node.Add<SpriteSequence>(s => s.SetNames("coin_", 1, 9));
            node.Add<Particles>(p => (p.Rate, p.Life) = (20, 0.5f));
            Tween.Value(0, 1, 100, value => node.LocalAngle = value);
        }
        // Two seconds of warm-up let first-time costs and growing buffers settle before measuring.
        // The tween of 100 s outlasts the whole test, so no end falls into the measured steps.
        Steps(120);
        Assert.Equal(0, Garbage.Of(() => Steps(240)));
    }

    private static void Steps(int count)
    {
        for (var i = 0; i < count; i++)
            Stage.Step();
    }
}
