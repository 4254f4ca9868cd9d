/*
 * Checks how injected pointer, wheel and key input becomes messages to the nodes on the stage.
 * Listen hooks a node's Touch up to the shared list told, which then holds lines such as "top
 * down" in the order they came. A test sets up its boxes, acts through Hand, which steps the
 * stage, and compares the list, clearing it between stages of the story. Many comparisons are of
 * the whole list, so an extra message or another order fails as well as a missing one.
 */
using System.Numerics;
using Engine;

namespace Tests.Engine;

public class InputTests
{
    private readonly List<string> told = [];

    /// <summary>
    /// xUnit builds a new instance for each test case, so each begins with a new stage and an empty
    /// list.
    /// </summary>
    public InputTests() => Stage.Begin(new ManualClock());

    [Fact]
    public void The_object_on_top_gets_the_press_and_also_the_release_wherever_that_is()
    {
        var under = Listen(Hand.Box("under", Scenes.Current, default, 200, 200, 5));
        var top = Listen(Hand.Box("top", Scenes.Current, default, 100, 100, 6));
        // Boxes are centred on their place: top reaches 50 units from the middle and under 100, so
        // both lie below this point and depth 6 wins over 5.
        Hand.Press(new(10, 10));
        Assert.Equal(["top over", "top selected", "top down"], told);
        Assert.Equal((top, top), (Input.Pressed, Input.Selected));

        told.Clear();
        // This point is outside top but inside under. While the button is held, top hears that the
        // pointer left, yet under hears nothing until the release.
        Hand.Move(new(80, 80));
        Assert.Equal(["top out"], told);
        Hand.Release();
        Assert.Equal(["top out", "top up", "under over"], told);

        told.Clear();
        // Selection passes on before the press is told: the old object is unselected first, then
        // the new one selected and pressed.
        Hand.Click(new(80, 80));
        Assert.Equal(["top unselected", "under selected", "under down", "under up", "under click"], told);

        // what only blocks the pointer has nothing to tell, and lets go all the same
        Hand.Box("blind", Scenes.Current, new(300, 0), 50, 50).Add<HitArea>();
        Hand.Click(new(300, 0));
        Assert.Null(Input.Pressed);

        under.Active = false;
        // Cleared after the switch-off, so that only what the click itself causes is counted.
        told.Clear();
        Hand.Click(new(80, 80));
        Assert.Empty(told);
        Assert.Null(Input.Selected);
    }

    [Fact]
    public void Space_presses_the_topmost_object_that_waits_for_it_and_that_nothing_covers()
    {
        var spin = Listen(Hand.Box("spin", Scenes.Current, new(300, 0), 50, 50));
        spin.Add<PressedBySpace>();
        Hand.Key(Key.Space);
        Assert.Equal(["spin down", "spin up", "spin click"], told);

        var notice = Listen(Hand.Box("notice", Scenes.Current, default, 50, 50, depth: 5));
        notice.Add<PressedBySpace>();
        told.Clear();
        // Held for three frames, the key gives one "down"; "up" and "click" wait for its release.
        // The notice has it alone, for it lies at depth 5 and spin at 0, though the two do not
        // overlap.
        Input.InjectKey(Key.Space, true);
        Hand.Frames(3);
        Assert.Equal(["notice down"], told);
        Input.InjectKey(Key.Space, false);
        Hand.Frames();
        Assert.Equal(["notice down", "notice up", "notice click"], told);

        // The cover reaches 450 units to each side, over both the notice in the middle and spin at
        // 300, so the key finds nothing to press.
        Hand.Box("cover", Scenes.Current, default, 900, 900, depth: 9).Add<HitArea>();
        told.Clear();
        Hand.Key(Key.Space);
        Assert.Empty(told);
    }

    [Fact]
    public void Space_presses_what_the_mouse_has_lost_and_is_lost_with_the_window_itself()
    {
        var spin = Hand.Box("spin", Scenes.Current, default, 50, 50);
        spin.Add<PressedBySpace>();
        var touch = Touch.On(Listen(spin));
        // Added after the listeners of Listen, so its word follows "spin down" or "spin up" in the
        // list. WasLost is read during the message, which tells a press that was taken away from
        // one that was let go.
        touch.Press.Add(press => told.Add(touch.WasLost && !press.Down ? "lost" : "held or released"));
        Hand.Press(default);
        Input.Release();
        Hand.Frames();
        Assert.Equal("lost", told[^1]);

        told.Clear();
        // An ordinary press after a lost one must not be marked as lost again, and it ends in a
        // click.
        Hand.Key(Key.Space);
        Assert.Equal(["spin down", "held or released", "spin up", "held or released", "spin click"], told);

        // some systems tell of the keys first, others don't at all
        foreach (var tells in new[] { false, true })
        {
            Input.InjectKey(Key.Space, true);
            Hand.Frames(3);
            told.Clear();
            if (tells)
                Input.InjectKey(Key.Space, false);
            // Whether or not the key's own release came first, losing the window within the same
            // frame must give one "up" marked as lost, and no click.
            Input.Release();
            Hand.Frames(3);
            Assert.Equal(["spin up", "lost"], told);
        }

        Input.InjectKey(Key.Space, true);
        Hand.Frames(3);
        told.Clear();
        // No frame runs between this and the check, so switching the node off must end the press
        // at once.
        spin.Active = false;
        Assert.Contains("lost", told);
    }

    [Fact]
    public void Space_does_not_press_what_has_come_up_under_it()
    {
        var button = Hand.Box("box", Scenes.Current, default, 50, 50).Add<Button>();
        button.Node.Add<PressedBySpace>(key => key.Delay = 0.1f);
        button.Click.Add(() => told.Add("pressed"));
        // These three frames and that of the key fall within the delay. The six that follow show
        // that the early press is dropped and not merely put off.
        Hand.Frames(3);
        Hand.Key(Key.Space);
        Hand.Frames(6);
        Assert.Empty(told);

        // The button refuses when the key goes down and is ready when it comes up. That is no
        // click, since the press has to begin on a button that answers; the next full stroke
        // counts.
        button.Interactable = false;
        Input.InjectKey(Key.Space, true);
        Hand.Frames();
        button.Interactable = true;
        Input.InjectKey(Key.Space, false);
        Hand.Frames();
        Assert.Empty(told);
        Hand.Key(Key.Space);
        Assert.Equal(["pressed"], told);
    }

    [Fact]
    public void A_slip_is_still_a_click_and_a_drag_is_none()
    {
        var node = Listen(Hand.Box("box", Scenes.Current, default, 200, 200));
        // Three units each way is still a slip, so the release ends in a click. The 50 units
        // further down make a drag, whose list has "box up" and "dropped" but no "box click".
        Hand.Press(default);
        Hand.Move(new(3, 3));
        Hand.Release();
        Assert.Equal("box click", told[^1]);

        var dragged = Vector2.Zero;
        var touch = Touch.On(node);
        touch.DragStart.Add(_ => told.Add("drag"));
        touch.Drag.Add(drag => dragged += drag.Delta);
        touch.DragEnd.Add(_ => told.Add("dropped"));
        told.Clear();
        Hand.Drag(default, new(50, 0), 1);
        Assert.Equal(["box down", "drag", "box up", "dropped"], told);
        // The deltas may add up to less than the 50 units travelled, but at most 10 may be
        // missing.
        Assert.InRange(dragged.X, 40, 50);
    }

    [Fact]
    public void A_press_ends_without_a_click_when_the_object_goes_or_the_window_loses_the_pointer()
    {
        var node = Listen(Hand.Box("box", Scenes.Current, default, 200, 200));
        Hand.Press(default);
        told.Clear();
        // The press ends here with its "up". When the button itself is let go afterwards, there
        // must be neither a second "up" nor a click.
        Input.Release();
        Hand.Frames();
        Hand.Release();
        Assert.Equal(["box up"], told);

        Hand.Press(default);
        told.Clear();
        // The "up" is due during this very assignment, before any frame. Being active again by the
        // time the button is released does not bring the click back.
        node.Active = false;
        Assert.Equal(["box up"], told);
        node.Active = true;
        Hand.Release();
        Assert.DoesNotContain("box click", told);

        // where only a blind area was pressed, too, the next object answers again
        Hand.Box("blind", Scenes.Current, new(300, 0), 50, 50).Add<HitArea>();
        // The button is not let go in this part: Input.Release alone ends the press, and the next
        // move must find the box again.
        Hand.Press(new(300, 0));
        Input.Release();
        Hand.Move(default);
        Assert.Equal(node, Input.Hovered);
    }

    [Fact]
    public void Two_quick_clicks_are_a_double_click_and_a_third_begins_anew()
    {
        var doubles = 0;
        Touch.On(Hand.Box("box", Scenes.Current, default, 200, 200)).DoubleClick.Add(_ => doubles++);
        // Clicks one and two make the pair, and the third counts as a first one. If it paired with
        // the second, there would be two doubles here.
        for (var i = 0; i < 3; i++)
            Hand.Click(default);
        Assert.Equal(1, doubles);
        // The pause is too long for the fourth click to pair with the third.
        Hand.Frames(60);
        Hand.Click(default);
        Assert.Equal(1, doubles);
    }

    [Fact]
    public void The_second_half_of_a_double_click_spares_what_has_come_under_the_pointer()
    {
        Listen(Hand.Box("next", Scenes.Current, default, 100, 100));
        var first = Hand.Box("first", Scenes.Current, default, 100, 100, depth: 1);
        // The first click removes its own target, so the second lands on the box beneath. That box
        // may hear the pointer arrive, but neither a press nor a click until the pause below has
        // passed.
        Touch.On(first).Click.Add(_ => first.Active = false);
        Hand.Click(default);
        Hand.Click(default);
        Assert.Equal(["next over"], told);
        Hand.Frames(40);
        Hand.Click(default);
        Assert.Contains("next click", told);
    }

    /// <summary>What opens again may show something else, as a message box does; what a waiting screen passes over does not.</summary>
    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 2)]
    public void The_second_half_of_a_double_click_spares_what_was_closed_in_between_and_not_what_was_covered(
        bool isClosed,
        int heard
    )
    {
        var clicks = 0;
        var box = Hand.Box("box", Scenes.Current, default, 100, 100);
        var cover = Hand.Box("cover", Scenes.Current, default, 100, 100, depth: 1);
        cover.Add<HitArea>();
        cover.Active = false;
        Touch
            .On(box)
            .Click.Add(_ =>
            {
                // When isClosed is true, the box goes off here and on again two lines down, while
                // the cover stays off. When it is false, the box stays active throughout and the
                // cover comes up over it.
                clicks++;
                (box.Active, cover.Active) = (!isClosed, !isClosed);
                box.Active = true;
            });
        Hand.Click(default);
        Hand.Frames(5);
        cover.Active = false;
        // Five frames after the first click this is still its second half: the reopened box
        // ignores it and stays at 1, the box that was only covered takes it and reaches 2.
        Hand.Click(default);
        Assert.Equal(heard, clicks);
        // In the covered case the second click has run the handler again and brought the cover
        // back, so it has to go before the last click.
        cover.Active = false;
        Hand.Frames(40);
        Hand.Click(default);
        Assert.Equal(heard + 1, clicks);
    }

    [Fact]
    public void A_new_scene_takes_nothing_for_two_seconds_on_the_spot_that_was_pressed_for_it_and_all_elsewhere()
    {
        Listen(Hand.Box("card", Scenes.Current, default, 200, 200));
        Scenes.Register("game", scene => Listen(Hand.Box("reels", scene, default, 200, 200)));
        // Lives under Stage.Persistent and not in a scene, so it is still there to cover the new
        // scene after the load.
        var loading = Hand.Box("loading", Stage.Persistent, default, 900, 900, depth: 9);
        loading.Add<HitArea>();
        loading.Active = false;
        Enter();
        // Each try takes 42 frames, one for the click and 41 of waiting, so they fall 0, 42, 84,
        // 126 and 168 frames after the loading screen goes. The first three are refused, and a
        // refused try does not start the wait anew.
        Assert.Equal([false, false, false, true, true], Enumerable.Range(0, 5).Select(_ => Plays(default)));
        Enter();
        // The third try comes at frame 84, which was too early above. Here it is accepted, because
        // the click at 50 was taken in between.
        Assert.Equal([false, true, true], new[] { 0, 50, 0 }.Select(x => Plays(new(x, 0))));
        // who waits for the next button with his finger on its place has called nothing there
        Enter(waitsAt: 50);
        Assert.Equal([false, true], new[] { 0, 50 }.Select(x => Plays(new(x, 0))));

        void Enter(float waitsAt = 0)
        {
            Hand.Click(default);
            loading.Active = true;
            Hand.Frames();
            Scenes.Load("game");
            // it lies there for longer than the two seconds, and is pressed, too
            Hand.Frames(100);
            Hand.Click(new(waitsAt, 0));
            Hand.Frames(100);
            loading.Active = false;
        }

        bool Plays(Vector2 at)
        {
            // Drops what Enter and earlier tries have told, so that only this click can give the
            // answer.
            told.Clear();
            Hand.Click(at);
            Hand.Frames(41);
            return told.Contains("reels click");
        }
    }

    [Fact]
    public void What_a_panel_clips_away_or_what_is_faded_out_is_not_hit()
    {
        var panel = new Node("panel", Scenes.Current);
        panel.Add<Panel>(p => (p.Clipping, p.BaseClip) = (Clipping.Soft, new(-50, -50, 100, 100)));
        var node = Listen(Hand.Box("box", panel, default, 300, 300));
        // The box reaches 150 units from the middle, but the clip only 50: 60 is on the box and
        // cut away, 40 is on it and visible.
        Hand.Click(new(60, 0));
        Assert.Empty(told);
        Hand.Click(new(40, 0));
        Assert.Contains("box click", told);

        told.Clear();
        // A scale of zero leaves no area to hit, even for a pointer exactly on its centre.
        node.LocalScale = default;
        Hand.Click(default);
        Assert.DoesNotContain("box click", told);
        (node.LocalScale, node.Get<Widget>()!.Alpha) = (Vector3.One, 0);
        // The same spot was hit before with the scale at one, so only the alpha of 0 can make the
        // difference.
        Hand.Click(new(40, 0));
        Assert.DoesNotContain("box click", told);
    }

    [Fact]
    public void Ignored_input_still_reaches_windows_of_their_own_unless_their_tester_refuses()
    {
        Listen(Hand.Box("plain", Scenes.Current, new(-100, 0), 100, 100));
        var window = new Node("window", Scenes.Current);
        // The tester sits on the parent and decides for the box below it. The plain box has none
        // above it, so IgnoreInput shuts it out.
        var tester = window.Add<Gate>();
        Listen(Hand.Box("own", window, new(100, 0), 100, 100));
        Input.IgnoreInput = true;
        Hand.Click(new(-100, 0));
        Assert.Empty(told);
        Hand.Click(new(100, 0));
        Assert.Contains("own click", told);

        told.Clear();
        tester.Open = false;
        Hand.Click(new(100, 0));
        Assert.DoesNotContain("own click", told);
    }

    [Fact]
    public void The_wheel_goes_to_the_nearest_listener_at_or_above_the_pointer()
    {
        var list = Hand.Box("list", Scenes.Current, default, 200, 200);
        var turned = 0f;
        Touch.On(list).Scroll.Add(wheel => turned += wheel.Notches);
        // The row covers the pointer and has a Touch, but nobody listens to its Scroll, so the
        // wheel has to climb to the list, its parent.
        Touch.On(Hand.Box("row", list, default, 50, 50, 1));
        Input.InjectPointer(default);
        Input.InjectWheel(-2);
        Hand.Frames();
        Assert.Equal((-2, -2), (turned, Input.Wheel));
        // The turn counts for one frame only; without new input the next one reads 0.
        Hand.Frames();
        Assert.Equal(0, Input.Wheel);
    }

    [Fact]
    public void A_key_is_fresh_for_one_frame_and_a_focus_lost_lets_it_go()
    {
        Input.InjectKey(Key.Space, true);
        // A second "down" without an "up" between, as from a key that repeats, must not make the
        // key fresh again in the second frame.
        Input.InjectKey(Key.Space, true);
        Hand.Frames();
        Assert.True(Input.GetKeyDown(Key.Space) && Input.GetKey(Key.Space));
        Hand.Frames();
        Assert.True(!Input.GetKeyDown(Key.Space) && Input.GetKey(Key.Space));
        Input.Release();
        Hand.Frames();
        Assert.False(Input.GetKey(Key.Space));
    }

    [Fact]
    public void A_button_answers_and_clicks_even_where_it_shrinks_away_from_the_pointer()
    {
        var clicks = 0;
        var node = Hand.Box("button", Scenes.Current, default, 100, 100);
        var button = node.Add<Button>();
        button.Click.Add(() => clicks++);
        // One unit inside the edge at 50. At a scale of 0.95, say, the edge would be at 47.5 and
        // the pointer outside, yet the release must still click.
        Hand.Press(new(49, 0));
        Hand.Frames(20);
        Assert.InRange(node.LocalScale.X, 0.9f, 1.04f);
        Hand.Release();
        Assert.Equal(1, clicks);
        Hand.Move(new(400, 0));
        Hand.Frames(60);
        // Compared exactly, so the scale has to end on one and not just come near it.
        Assert.Equal(Vector3.One, node.LocalScale);

        button.Interactable = false;
        Hand.Click(default);
        Assert.Equal(1, clicks);
    }

    /// <summary>
    /// Returns the node so that a box can be made and listened to in one expression. Drags, double
    /// clicks and the wheel are not recorded; tests that need them add listeners of their own.
    /// </summary>
    private Node Listen(Node node)
    {
        var touch = Touch.On(node);
        touch.Hover.Add(hover => told.Add($"{node.Name} {(hover.Over ? "over" : "out")}"));
        touch.Press.Add(press => told.Add($"{node.Name} {(press.Down ? "down" : "up")}"));
        touch.Select.Add(select => told.Add($"{node.Name} {(select.Selected ? "selected" : "unselected")}"));
        touch.Click.Add(_ => told.Add($"{node.Name} click"));
        return node;
    }

    /// <summary>
    /// Ignores the area and the point, so a test opens or shuts the whole window with one switch.
    /// </summary>
    private sealed class Gate : HitTester
    {
        public bool Open { get; set; } = true;

        public override bool Accepts(HitArea area, Vector2 canvas) => Open;
    }
}
