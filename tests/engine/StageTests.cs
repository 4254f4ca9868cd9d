/*
 * Checks the life cycle of nodes and components, routines, signals, scene loads, positions in the
 * tree and delayed calls. Most tests attach a Teller, which writes each notice it gets into the
 * shared list told; comparing the whole list checks the order and that nothing else was called.
 * The constructor begins the Stage anew, and Stage.Step runs one frame. As the Stage is static,
 * tests must not run side by side, which the assembly attribute rules out for the whole test
 * project.
 */
using System.Collections;
using System.Numerics;
using Engine;

[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace Tests.Engine;

public class StageTests
{
    private readonly List<string> told = [];

    public StageTests() => Stage.Begin(new ManualClock());

    [Fact]
    public void A_tree_hears_its_creation_only_when_it_is_whole_and_first_frames_come_before_all_frames()
    {
        var tree = new Node("tree");
        tree.Add<Teller>(t => (t.Name, t.Told) = ("a", told));
        new Node("child", tree).Add<Teller>(t => (t.Name, t.Told) = ("b", told));
        // The tree is not yet part of a scene, so its components hear nothing, however many are
        // added.
        Assert.Empty(told);

        tree.Parent = Scenes.Current;
        // All are created before the first is enabled, parents before children. A component can
        // thus rely in OnEnabled on the others in its tree having been created.
        Assert.Equal(["a created", "b created", "a enabled", "b enabled"], told);

        told.Clear();
        Stage.Step();
        Assert.Equal(["a start", "b start", "a update", "b update", "a late", "b late"], told);
    }

    [Fact]
    public void An_inactive_object_is_created_at_its_first_activation_and_destruction_undoes_it()
    {
        var node = new Node("hidden", Scenes.Current) { Active = false };
        node.Add<Teller>(t => (t.Name, t.Told) = ("x", told));
        // A step alone does not create the component; it takes the first activation.
        Stage.Step();
        Assert.Empty(told);

        node.Active = true;
        node.Active = false;
        node.Active = true;
        // Creation happens once, while enabling repeats with each activation.
        Assert.Equal(["x created", "x enabled", "x disabled", "x enabled"], told);

        told.Clear();
        // Destroy only marks the node, which lives on to the end of the next step. It still gets
        // its first frame in that step, then it is disabled and destroyed.
        node.Destroy();
        Assert.True(node.IsAlive());
        Stage.Step();
        Assert.False(node.IsAlive());
        Assert.Equal(["x start", "x update", "x late", "x disabled", "x destroyed"], told);
    }

    [Fact]
    public void Routines_begin_at_once_wait_as_told_and_end_with_their_node()
    {
        // The teller gets a list of its own, so that its notices do not mix with the words of the
        // routines.
        var teller = new Node("r", Scenes.Current).Add<Teller>(t => t.Told = []);
        var nested = teller.Run(Nested());
        // Run carries the routine to its first yield before it returns, without waiting for a
        // step.
        Assert.Equal(["first"], told);
        Stage.Step();
        // The inner routine ends without waiting, so the outer one goes on in the same step.
        Assert.Equal(["first", "inner", "next"], told);
        // The wait of 0.1 s takes six steps at 60 a second.
        for (var i = 0; i < 6; i++)
            Stage.Step();
        Assert.Equal("tenth", told[^1]);
        Assert.True(nested.Done);

        var cut = teller.Run(Forever());
        // Disabling the component leaves its routine running; only switching off the node ends it.
        teller.Enabled = false;
        Stage.Step();
        Assert.False(cut.Done);
        teller.Node.Active = false;
        Assert.True(cut.Done);

        IEnumerator Nested()
        {
            told.Add("first");
            yield return null;
            yield return Inner();
            told.Add("next");
            yield return Wait.Seconds(0.1f);
            told.Add("tenth");
        }

        IEnumerator Inner()
        {
            told.Add("inner");
            yield break;
        }

        IEnumerator Forever()
        {
            while (true)
                yield return null;
        }
    }

    [Fact]
    public void A_callback_that_throws_or_belongs_to_a_destroyed_object_stops_nobody()
    {
        var signal = new Signal();
        var gone = new Node("gone", Scenes.Current).Add<Teller>(t => (t.Name, t.Told) = ("gone", told));
        signal.Add(() => throw new InvalidOperationException("expected by this test"));
        signal.Add(gone.Say);
        signal.Add(() => told.Add("last"));
        gone.Node.DestroyNow();
        // The destruction itself has written notices, which are not what this test is about.
        told.Clear();

        // The first callback throws and the second belongs to a destroyed component, whose Say
        // would still add a line if it were called. Neither may keep the third from running.
        signal.Call();

        Assert.Equal(["last"], told);
    }

    [Fact]
    public void A_scene_load_ends_after_the_first_frame_of_its_objects_or_with_an_error()
    {
        Scenes.Register("hall", root => new Node("Hall", root).Add<Teller>(t => (t.Name, t.Told) = ("hall", told)));
        var load = Scenes.Load("hall");
        load.Finished.Add(() => told.Add("finished"));
        Stage.Step();
        // Finished comes after the late update, so whoever waits for the load finds objects that
        // have been through a whole frame.
        Assert.Equal(["hall created", "hall enabled", "hall start", "hall update", "hall late", "finished"], told);

        var failed = Scenes.Load("nowhere");
        // An unknown name does not throw here: the load carries the error, and the scene that was
        // there stays.
        Stage.Step();
        Assert.NotNull(failed.Error);
        Assert.Equal("hall", Scenes.Current.Name);
    }

    [Fact]
    public void A_notice_that_one_object_fails_to_take_reaches_the_others()
    {
        // Added before the careful one, so that its exception comes while the other still waits
        // for the notice.
        new Node("careless", Scenes.Current).Add<Careless>();
        new Node("careful", Scenes.Current).Add<Teller>(t => (t.Name, t.Told) = ("careful", told));
        told.Clear();

        Stage.SetPaused(true);

        Assert.Equal(["careful paused"], told);
    }

    [Fact]
    public void Places_follow_the_tree()
    {
        var parent = new Node("p") { LocalPosition = new(10, 0, 0), LocalAngle = 90 };
        var child = new Node("c", parent) { LocalPosition = new(5, 0, 0), LocalScale = new(2, 2, 1) };
        // Turned by 90 degrees, the child's (5, 0) becomes (0, 5), and the parent's place adds 10:
        // (10, 5). The child's own scale plays no part in its place, only in points below it.
        AssertNear(new(10, 5, 0), child.Position);
        AssertNear(new(1, 0, 0), child.ToLocal(child.ToWorld(new(1, 0, 0))));
        parent.LocalAngle = 0;
        AssertNear(new(15, 0, 0), child.Position);
        // Setting the place in the world works out the local one: with the parent at 10 and no
        // longer turned, 0 becomes -10.
        child.Position = new(0, 0, 0);
        AssertNear(new(-10, 0, 0), child.LocalPosition);
    }

    [Fact]
    public void Delayed_calls_repeat_until_they_are_taken_back()
    {
        var teller = new Node("d", Scenes.Current).Add<Teller>(t => (t.Name, t.Told) = ("d", []));
        var count = 0;
        void Count() => count++;
        teller.Later(0.05f, Count, every: 0.05f);
        // 0.05 s are three steps, so twelve steps bring four calls.
        for (var i = 0; i < 12; i++)
            Stage.Step();
        Assert.Equal(4, count);

        // what a hidden node missed is not made up for
        teller.Node.Active = false;
        // One second would have held twenty calls. After the node returns, only one comes in two
        // steps.
        for (var i = 0; i < 60; i++)
            Stage.Step();
        teller.Node.Active = true;
        Stage.Step();
        Stage.Step();
        Assert.Equal(5, count);

        // Each mention of Count makes a new delegate, but two that share method and captured
        // variables are equal, and so the waiting call is found.
        teller.CancelLater(Count);
        for (var i = 0; i < 12; i++)
            Stage.Step();
        Assert.Equal(5, count);

        teller.Destroy();
        // A call asked for after the destruction is not made, even with no delay.
        teller.Later(0, Count);
        Stage.Step();
        Assert.Equal(5, count);
    }

    private static void AssertNear(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 0.001f, $"expected {expected}, got {actual}");

    /// <summary>
    /// Fails at the pause notice on purpose, to show that the engine goes on to the next component.
    /// </summary>
    private sealed class Careless : Component
    {
        protected override void OnPause(bool paused) => throw new InvalidOperationException("expected by this test");
    }

    /// <summary>
    /// Writes a line for each notice. Name and Told are set in the function passed to Add, which
    /// runs before OnCreated when the node is already in a scene; otherwise the first line would
    /// lack its name.
    /// </summary>
    private sealed class Teller : Component
    {
        public string Name = "";
        /// <summary>
        /// Unless a test hands over its own list, the notices end up in one that nobody reads.
        /// </summary>
        public List<string> Told = [];

        public void Say() => Told.Add($"{Name} says");

        protected override void OnCreated() => Told.Add($"{Name} created");

        protected override void OnEnabled() => Told.Add($"{Name} enabled");

        protected override void OnStart() => Told.Add($"{Name} start");

        protected override void OnUpdate() => Told.Add($"{Name} update");

        protected override void OnLateUpdate() => Told.Add($"{Name} late");

        protected override void OnPause(bool paused) => Told.Add($"{Name} paused");

        protected override void OnDisabled() => Told.Add($"{Name} disabled");

        protected override void OnDestroyed() => Told.Add($"{Name} destroyed");
    }
}
