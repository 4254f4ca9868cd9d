/*
 * Drives scroll views through simulated pointer, button and wheel input and checks where the
 * content stands, how fast it moves and what gets clicked. Each test works on one panel with a
 * ScrollView and a window of 200 x 300. Scrolling moves the panel's node while its clipping window
 * stays in place, so the tests read the node's position through Top and compare it with RestTop,
 * the place of the beginning. AddRows and AddPages fill the panel, Hand plays the user, and the
 * engine moves on as Hand runs its frames.
 */
using System.Numerics;
using Engine;

namespace Tests.Engine;

public class ScrollTests
{
    private const int RowHeight = 50;
    private readonly Node panel;
    private readonly ScrollView view;

    public ScrollTests()
    {
        Stage.Begin(new ManualClock());
        // a window of 200 x 300
        panel = new Node("Panel", Scenes.Current);
        // The rectangle is given by its lower left corner and its size, so the window reaches from
        // -150 to 150 in height.
        panel.Add<Panel>(p => (p.Clipping, p.BaseClip) = (Clipping.Soft, new(-100, -150, 200, 300)));
        view = panel.Add<ScrollView>();
    }

    /// <summary>
    /// Grows as the content moves up, that is, as the list scrolls towards its later rows.
    /// </summary>
    private float Top => panel.LocalPosition.Y;

    [Fact]
    public void Dragging_moves_the_content_behind_a_window_that_stays_and_never_clicks()
    {
        var (rows, clicks) = (AddRows(20), 0);
        foreach (var row in rows)
            Touch.On(row).Click.Add(_ => clicks++);
        view.ResetPosition();
        // Copied, so that the later comparison is with the corners as they were before the drag.
        var window = view.Panel.WorldCorners.ToArray();
        Assert.Equal(150, panel.ToWorld(new(0, view.Bounds.MaxY, 0)).Y, 0.01f);

        Hand.Press(new(0, -100));
        Hand.Move(new(0, -50));
        Hand.Move(new(0, 0));
        Assert.True(view.IsDragging);
        // The hand went 100 units, but the first 6 only decide that this is a drag and no click,
        // which leaves 94.
        Assert.Equal(94, Top - RestTop, 0.5f);
        Assert.Equal(window, view.Panel.WorldCorners);
        Hand.Release();
        Assert.False(view.IsDragging);
        Assert.Equal(0, clicks);
        Hand.Frames(10);
        Assert.True(Top - RestTop > 110, "the hand's speed lives on");
    }

    [Fact]
    public void A_press_that_catches_a_thrown_list_can_drag_it_but_clicks_nothing()
    {
        var clicks = 0;
        // 200 rows are 10,000 units long, so none of the throws in this test comes near the end,
        // where the list would be slowed for another reason.
        foreach (var row in AddRows(200))
            row.Add<Button>().Click.Add(() => clicks++);
        view.ResetPosition();

        Hand.Drag(new(0, -100), new(0, 100));
        Hand.Frames(20);
        // The press alone stops the list, before any movement or release.
        Hand.Press(default);
        Assert.Equal(Vector2.Zero, view.Momentum);
        var caught = Input.Pressed!;
        Hand.Frames(20);
        Assert.True(caught.LocalScale.X >= 1, "what can't be clicked doesn't look pressed");
        Hand.Release();
        Assert.Equal(0, clicks);

        // The list now stands still, so the same press at the same place is an ordinary click.
        Hand.Click(default);
        Assert.Equal(1, clicks);

        Hand.Drag(new(0, -100), new(0, 100));
        Hand.Press(default);
        // Read after the press, as the thrown list moves until then. The hand then goes 50 down,
        // of which the drag threshold takes 6.
        var top = Top;
        Hand.Move(new(0, -50));
        Assert.Equal(top - 44, Top, 0.5f);
        Hand.Release();
        Assert.Equal(1, clicks);

        // so slow that the press meets what the eye aimed at
        Hand.Drag(new(0, -100), new(0, 100));
        // Below some speed a press no longer counts as catching the list. The loop waits until the
        // throw has slowed to 40 units a second, where a click must get through.
        while (view.Momentum.Length() > 40)
            Hand.Frames();
        Hand.Click(default);
        Assert.Equal(2, clicks);
    }

    [Fact]
    public void After_the_wheel_and_while_a_list_swings_back_a_press_is_a_click()
    {
        var clicks = 0;
        foreach (var row in AddRows(200))
            row.Add<Button>().Click.Add(() => clicks++);
        view.ResetPosition();

        Hand.Drag(new(0, -100), new(0, 100));
        // The wheel takes over from the throw. The list is still fast when it is clicked, faster
        // than 100, so speed alone does not decide whether a press is a catch.
        Input.InjectWheel(-1);
        Hand.Frames(3);
        Assert.True(view.Momentum.Length() > 100);
        Hand.Click(default);
        Assert.Equal(1, clicks);

        view.ResetPosition();
        Hand.Frames(40);
        Hand.Drag(default, new(0, -140));
        // Waits for the throw to be over while the content is still more than 10 units before its
        // beginning. What moves it then is the swing back, and that must not swallow a click.
        while (view.Momentum != Vector2.Zero)
            Hand.Frames();
        Hand.Frames(3);
        Assert.True(Top < RestTop - 10);
        Hand.Click(default);
        Assert.Equal(2, clicks);
    }

    [Fact]
    public void A_press_on_a_list_within_a_thrown_list_stops_the_outer_one()
    {
        var clicks = 0;
        // Row 8 starts at 125 - 400 = -275, below the window. The drag of 200, less the threshold
        // of 6, brings it to about -81, where it can be pressed.
        var row = AddRows(200)[8];
        var inner = new Node("Inner", row);
        inner.Add<Panel>(p => (p.Clipping, p.BaseClip, p.Depth) = (Clipping.Soft, new(-100, -25, 200, 50), 1));
        inner.Add<ScrollView>(v => v.Movement = Movement.Horizontal);
        var card = Hand.Box("card", inner, default, 200, 50);
        card.Add<DragScroll>();
        Touch.On(card).Click.Add(_ => clicks++);
        view.ResetPosition();
        Hand.Drag(new(0, -100), new(0, 100));
        Assert.True(view.Momentum.Y > 500);
        // The place is read at this moment because the outer list is still moving. The card
        // reports its drags to the inner view, yet the press must stop the outer one as well.
        Hand.Press(new(0, card.Position.Y));
        Assert.Equal(card, Input.Pressed);
        Assert.Equal(Vector2.Zero, view.Momentum);
        Hand.Release();
        Assert.Equal(0, clicks);
    }

    [Fact]
    public void A_fling_is_as_fast_as_the_hand_even_when_its_moves_come_in_bursts_and_ends_when_the_hand_rests()
    {
        AddRows(200);
        view.ResetPosition();
        Assert.InRange(SpeedAfter(burst: 1), 450, 650);
        // Four moves arrive together and then four frames pass without any. The average is still
        // 600 units a second, so the speed may not be taken from a single frame; the wider range
        // allows for the coarser measure.
        Assert.InRange(SpeedAfter(burst: 4), 400, 800);
        Assert.Equal(0, SpeedAfter(burst: 1, rest: 10));

        // 600 units a second
        float SpeedAfter(int burst, int rest = 0)
        {
            Hand.Press(new(0, -140));
            // 24 moves of 10 units. The count divides evenly by both burst sizes, so no moves are
            // left waiting when the button is let go.
            for (var y = 10; y <= 240; y += 10)
            {
                Input.InjectPointer(new(0, y - 140));
                if (y % (burst * 10) == 0)
                    Hand.Frames(burst);
            }
            // Ten frames without a move make the hand's speed 0, so a list that was dragged and
            // then held stays where it is.
            Hand.Frames(rest);
            Input.InjectButton(false);
            // The release is only queued by the call before and takes effect in this frame.
            Hand.Frames();
            return view.Momentum.Y;
        }
    }

    [Fact]
    public void Content_swings_back_from_both_ends_and_reports_when_all_is_still()
    {
        AddRows(20);
        view.ResetPosition();
        var stops = 0;
        view.StoppedMoving.Add(() => stops++);
        // Pulls the content down, away from its beginning, where there is nothing more to show.
        Hand.Drag(new(0, 0), new(0, -140));
        Assert.True(Top < RestTop);
        Hand.Frames(120);
        Assert.Equal(RestTop, Top, 0.5f);
        Assert.Equal(1, stops);

        // Eight drags of 280 units are far more than the 700 there are to scroll, so the content
        // is pushed past its end.
        for (var i = 0; i < 8; i++)
            Hand.Drag(new(0, -140), new(0, 140), 3);
        Hand.Frames(240);
        // 20 rows of 50 are 1000 units, of which the window shows 300, so the end lies 700 above
        // the beginning.
        Assert.Equal(RestTop + 20 * RowHeight - 300, Top, 0.5f);
        Assert.Equal(0, view.Momentum.Length());
    }

    [Fact]
    public void Content_that_fits_stays_at_its_beginning()
    {
        // Three rows are 150 units high, half the window, so neither hand nor wheel has anything
        // to scroll.
        AddRows(3);
        view.ResetPosition();
        Hand.Drag(new(0, 100), new(0, -100));
        Assert.Equal(RestTop, Top, 0.01f);
        Input.InjectPointer(new(0, 100));
        Input.InjectWheel(-3);
        Hand.Frames(60);
        Assert.Equal(RestTop, Top, 0.01f);
    }

    [Fact]
    public void Bars_and_content_follow_each_other_without_a_loop()
    {
        // 21 rows are 1050 units, which leaves 750 to scroll: half-way is 375 and a bar value of 1
        // is 750. The bar covers 300 of 1050, the share that is visible.
        AddRows(21);
        var track = Hand.Box("Bar", Scenes.Current, new(300, 0), 20, 300);
        var notices = new List<float>();
        var bar = track.Add<ScrollBar>(b =>
            (b.Background, b.Direction) = (track.Get<Widget>(), FillDirection.TopToBottom)
        );
        bar.Changed.Add(notices.Add);
        view.VerticalBar = bar;
        view.ResetPosition();
        Hand.Frames();
        Assert.Equal((0, 300f / 1050), (bar.Value, bar.BarSize));

        view.SetDragAmount(0, 0.5f, true);
        Assert.Equal(0.5f, bar.Value, 0.001f);
        Assert.Equal(RestTop + 375, Top, 0.1f);

        notices.Clear();
        bar.Value = 1;
        Assert.Equal(RestTop + 750, Top, 0.1f);
        Assert.Equal([1], notices);

        // At value 1 the thumb is about 86 units long and lies at the lower end, from -150 to
        // about -64. The press at -140 meets it, so holding it there changes nothing.
        Hand.Press(new(300, -140));
        Hand.Frames(5);
        Assert.Equal(RestTop + 750, Top, 0.1f);
        // Goes far beyond both ends of the track; the value stops at 1 and then at 0 instead of
        // following the pointer.
        Hand.Move(new(300, -500));
        Hand.Move(new(300, 500));
        Assert.Equal(RestTop, Top, 0.1f);
        Hand.Release();
        Assert.True(notices.Count < 6, "a bar that the content moves does not move the content again");
    }

    [Fact]
    public void The_wheel_moves_by_its_part_of_the_window_and_stops_at_the_end()
    {
        AddRows(20);
        view.ResetPosition();
        // The pointer has to be over the list for the wheel to reach it.
        Input.InjectPointer(default);
        Input.InjectWheel(-1);
        Hand.Frames(60);
        Assert.Equal(RestTop + 300 * view.WheelFactor, Top, 2f);
        Input.InjectWheel(-100);
        // Checked in each frame and not only at the end, since an overshoot that swings back would
        // otherwise go unnoticed.
        for (var i = 0; i < 60; i++)
        {
            Hand.Frames();
            Assert.True(Top <= RestTop + 700.5f);
        }
        Assert.Equal(RestTop + 700, Top, 0.5f);
    }

    [Fact]
    public void Gaps_between_the_rows_scroll_as_the_rows_do()
    {
        var rows = AddRows(20);
        // Rows stay 50 apart but are now only 30 high, which leaves gaps of 20 that no row's
        // widget covers.
        foreach (var row in rows)
            row.Get<Widget>()!.Height = RowHeight - 20;
        Hand.Frames();
        var start = Top;
        // Half a row above the middle of row 2, which is the middle of the gap below row 1.
        var gap = new Vector2(0, rows[2].Position.Y + RowHeight / 2f);
        Input.InjectPointer(gap);
        Input.InjectWheel(-1);
        Hand.Frames(60);
        Assert.True(Top > start + 50);
        Hand.Click(new(0, rows[4].Position.Y));
        Assert.Equal(rows[4], Input.Selected);
    }

    [Fact]
    public void The_first_item_takes_its_press_from_the_list_even_if_neither_has_a_widget_of_its_own()
    {
        var list = new Node("List", panel);
        var item = new Node("Item", list);
        item.Add<HitArea>(area => area.Size = new(90, RowHeight));
        Hand.Box("picture", item, default, 60, 30);
        // what comes later is asked later
        list.Add<HitArea>(area => area.Size = new(200, 300));
        list.Add<DragScroll>();
        // The centre lies in both areas, and the item wins because its area was added first. At 70
        // the click is outside the item, which reaches only 45 to each side, and goes to the list.
        Hand.Click(default);
        Assert.Equal(item, Input.Selected);
        Hand.Click(new(70, 0));
        Assert.Equal(list, Input.Selected);
    }

    [Fact]
    public void A_few_rows_serve_a_list_of_ten_thousand()
    {
        var shown = new Dictionary<Node, int>();
        var list = new Node("List", panel);
        // All nine start at the same place; WrapContent spreads them out. Six fill the window and
        // the others are in reserve for the edges.
        for (var i = 0; i < 9; i++)
            AddRow(list, 0);
        list.Add<WrapContent>(w =>
        {
            (w.ItemSize, w.MinIndex, w.MaxIndex) = (RowHeight, -9999, 0);
            // Indices run downwards from 0 to -9999, so the sign is turned to count rows from 0.
            // The dictionary keeps the last index each row was given, which tells what it shows
            // now.
            w.InitItem = (row, _, index) => shown[row] = -index;
        });
        var bar = Hand.Box("Bar", Scenes.Current, new(300, 0), 20, 300).Add<ScrollBar>();
        view.VerticalBar = bar;
        Hand.Frames();
        Assert.Equal(300f / (10_000 * RowHeight), bar.BarSize, 0.0001f);
        Assert.Equal(Enumerable.Range(0, 6), Visible());

        for (var i = 0; i < 30; i++)
        {
            Hand.Drag(new(0, -140), new(0, 140), 2);
            var rows = Visible();
            Assert.Equal(Enumerable.Range(rows[0], rows.Length), rows);
            // Six rows fill the window exactly; when the list stops between two rows, parts of
            // seven are visible.
            Assert.InRange(rows.Length, 6, 7);
        }

        view.SetDragAmount(0, 1, true);
        // The jump skips almost the whole list at once, so the rows must be given their new
        // indices without passing through those between.
        Assert.Equal(Enumerable.Range(9994, 6), Visible());
        view.SetDragAmount(0, 0, true);
        Assert.Equal(Enumerable.Range(0, 6), Visible());

        int[] Visible() =>
            [
                .. shown
                    .Where(row => row.Key.Active && view.Panel.FinalClip.Overlaps(Area(row.Key)))
                    .Select(row => row.Value)
                    .Order(),
            ];

        Rect Area(Node row)
        {
            var at = panel.ToLocal(row.Position);
            // A little lower than the row, so that one which only touches the window's edge does
            // not count as visible.
            return new(at.X - 100, at.Y - RowHeight / 2f + 0.1f, 200, RowHeight - 0.2f);
        }
    }

    [Fact]
    public void A_list_full_of_buttons_allocates_nothing_at_rest_and_little_while_it_runs()
    {
        var list = new Node("List", panel);
        for (var i = 0; i < 9; i++)
            Hand.Box("button", AddRow(list, i), default, 100, 40, 1).Add<Button>();
        list.Add<WrapContent>(w => (w.ItemSize, w.MinIndex) = (RowHeight, -9999));
        Hand.Move(default);
        // Lets the list settle and first-time costs pass before anything is measured.
        Hand.Frames(60);
        Assert.InRange(Garbage.Of(() => Hand.Frames(100)), 0, 5_000);
        Assert.InRange(Garbage.Of(() => Run(100)), 0, 100_000);
        // Makes sure the measured run really scrolled: 1000 units are 20 rows, more than the nine
        // there are, so rows were reused on the way.
        Assert.True(Top > RestTop + 1000);

        void Run(int frames)
        {
            view.Momentum = new(0, 4000);
            Hand.Frames(frames);
        }
    }

    [Fact]
    public void A_carousel_rests_on_a_page_and_one_swipe_turns_one_page()
    {
        view.Movement = Movement.Horizontal;
        var grid = new Node("Pages", panel);
        var pages = Enumerable.Range(0, 4).Select(i => Hand.Box($"{i}", grid, default, 200, 300)).ToArray();
        foreach (var page in pages)
            page.Add<DragScroll>();
        grid.Add<Grid>(g => (g.CellWidth, g.CellHeight) = (200, 300));
        var center = grid.Add<CenterOnChild>(c => c.NextPageThreshold = 30);
        Hand.Frames(60);
        Assert.Equal(pages[0], center.Centered);

        // 60 units to the left are more than the threshold of 30, so the next page comes, though
        // the hand covered less than half a page.
        Hand.Drag(new(50, 0), new(-10, 0), 2);
        Hand.Frames(90);
        Assert.Equal(pages[1], center.Centered);
        Assert.Equal(0, pages[1].Position.X, 0.5f);

        // 20 units are below the threshold, and the page swings back.
        Hand.Drag(new(0, 0), new(20, 0));
        Hand.Frames(90);
        Assert.Equal(pages[1], center.Centered);

        center.CenterOn(pages[3]);
        Hand.Frames(90);
        Assert.Equal(0, pages[3].Position.X, 0.5f);

        // The swipes follow each other without waiting for a page to arrive. Each must count from
        // the page that was on its way, or the three would not lead from page 3 to page 0.
        for (var i = 0; i < 3; i++)
            Hand.Drag(new(-30, 0), new(30, 0), 2);
        Hand.Frames(90);
        Assert.Equal(pages[0], center.Centered);
    }

    [Fact]
    public void A_page_that_is_caught_on_its_way_follows_the_hand_and_opens_nothing()
    {
        var (center, clicks) = (AddPages(), 0);
        foreach (var page in center.Node.Children)
            Touch.On(page).Click.Add(_ => clicks++);

        Hand.Drag(new(50, 0), new(-10, 0), 2);
        Hand.Frames(5);
        Hand.Press(default);
        var place = panel.LocalPosition.X;
        // While the hand holds the page, the centring must wait; otherwise the panel would creep
        // away under it.
        Hand.Frames(30);
        Assert.Equal(place, panel.LocalPosition.X, 0.01f);
        Hand.Move(new(-26, 0));
        Hand.Frames(5);
        // 26 units less the 6 of the drag threshold.
        Assert.Equal(place - 20, panel.LocalPosition.X, 0.5f);
        Hand.Release();
        Hand.Frames(90);
        Assert.Equal(0, center.Centered!.Position.X, 0.5f);

        Hand.Drag(new(50, 0), new(-10, 0), 2);
        Hand.Frames(5);
        // A click on a moving page only catches it. The centring must then go on, although no drag
        // followed that would start it again.
        Hand.Click(default);
        Assert.Equal(0, clicks);
        Hand.Frames(90);
        Assert.Equal(0, center.Centered!.Position.X, 0.5f);
        Hand.Click(default);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void A_page_that_was_called_for_comes_even_if_it_is_pressed_on_its_way()
    {
        var center = AddPages();
        var pages = center.Node.Children;
        center.CenterOn(pages[2]);
        Hand.Frames(10);
        Hand.Press(default);
        Hand.Frames(10);
        // Page 2 has not arrived and must not while it is held. After the release it still comes,
        // so the press does not make the nearest page the new target.
        Assert.True(pages[2].Position.X > 10, "the hand holds it");
        Hand.Release();
        Hand.Frames(90);
        Assert.Equal(0, pages[2].Position.X, 0.1f);

        // nor does a window that closes leave it half-way
        Input.InjectWheel(1);
        Hand.Frames(3);
        // Switched off while the page is still moving, which interrupts the centring; it has to be
        // taken up again when the panel returns.
        panel.Active = false;
        Hand.Frames();
        panel.Active = true;
        Hand.Frames(90);
        Assert.Equal(0, center.Centered!.Position.X, 0.1f);
    }

    /// <summary>Where the panel stands when the first row touches the window's upper edge.</summary>
    private float RestTop => 150 - RowHeight / 2f;

    private Node[] AddRows(int count) => [.. Enumerable.Range(0, count).Select(i => AddRow(panel, i))];

    /// <summary>
    /// Places the pages by hand, 200 apart, and runs 60 frames so that the first page is centred
    /// and still when a test begins.
    /// </summary>
    private CenterOnChild AddPages()
    {
        view.Movement = Movement.Horizontal;
        var strip = new Node("Pages", panel);
        for (var i = 0; i < 4; i++)
            Hand.Box($"{i}", strip, new(i * 200, 0), 200, 300).Add<DragScroll>();
        var center = strip.Add<CenterOnChild>(c => c.NextPageThreshold = 30);
        Hand.Frames(60);
        return center;
    }

    /// <summary>
    /// Rows go downwards from the parent's origin. DragScroll passes drags on a row to the scroll
    /// view; without it a row would only take presses.
    /// </summary>
    private static Node AddRow(Node parent, int index)
    {
        var row = Hand.Box($"row {index}", parent, new(0, -index * RowHeight), 200, RowHeight);
        row.Add<DragScroll>();
        return row;
    }
}
