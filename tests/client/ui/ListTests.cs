/*
 * Tests scrolling lists, carousels, pagers and slot grids, mostly by which data items are on
 * screen and where. The helpers at the end build a clipped panel, its bar and the component under
 * test; the test then sets a count or adds items, scrolls, and lets Steps run where movement needs
 * time. Lists with a data centre report to Data, which remembers the item last painted on each row
 * object. Most expected numbers follow from a window of 300 and rows of 60, so a change to either
 * constant or helper shifts them.
 */
using System.Numerics;
using Engine;
using Public;

namespace Tests.Client;

public class ListTests : TestStage
{
    private const int RowHeight = 60;
    private const int PagerWidth = 400;

    /// <summary>Remembers what it was asked to paint, and where.</summary>
    private sealed class Data : ScrolledPanelDataCenter
    {
        /// <summary>
        /// Keyed by row object, so an object that is used again replaces its earlier item. Rows
        /// that were turned off keep their entry, which is why Visible filters by Active.
        /// </summary>
        public Dictionary<Node, int> Shown { get; } = [];

        public int Asked { get; private set; }

        public IEnumerable<int> Visible => Shown.Where(row => row.Key.Active).Select(row => row.Value).Order();

        public void repaintAsk(int dataIndex, Node displayer)
        {
            Shown[displayer] = dataIndex;
            Asked++;
        }
    }

    [Fact]
    public void A_list_of_any_length_needs_one_page_of_objects_and_ends_on_its_last_item()
    {
        var data = new Data();
        var list = AddList(data);
        list.SetItemCount(100_000, true);
        Steps(2);
        // The window of 300 holds 5 rows of 60. A sixth object is needed because scrolling can
        // leave a row cut off at both edges.
        Assert.Equal(Enumerable.Range(0, 6), data.Visible);
        Assert.Equal(6, list.m_Container.Node.Children.Count);

        list.MoveToBottomPos();
        Steps(2);
        Assert.Equal(Enumerable.Range(99_994, 6), data.Visible);
        var last = data.Shown.Single(row => row.Value == 99_999).Key;
        // The last row rests on the lower edge of the window: -150 + 30 = -120.
        Assert.Equal(-300 / 2 + RowHeight / 2, last.Position.Y, 1f);

        // Removing an item takes the view back to the top at once, without a step in between.
        list.RemoveItem();
        Assert.Equal(Enumerable.Range(0, 6), data.Visible);
    }

    [Fact]
    public void What_is_left_of_a_list_hangs_at_its_top()
    {
        var data = new Data();
        var list = AddList(data);
        list.SetItemCount(9, true);
        Steps(2);
        // Two rows no longer fill the window. Row 0 must then stand at 150 - 30 = 120, and the bar
        // fills its whole track because everything is in view.
        list.SetItemCount(2, false);
        list.MoveToUpPos();
        Steps(2);
        Assert.Equal(
            300 / 2 - RowHeight / 2,
            data.Shown.Single(row => row is { Value: 0, Key.Active: true }).Key.Position.Y,
            1f
        );
        Assert.Equal(1, ((ScrollBar)list.m_SliderBar!).BarSize, 0.001f);
    }

    [Fact]
    public void Scrolling_a_long_list_paints_only_what_comes_into_view_and_leaves_no_garbage()
    {
        var data = new Data();
        var list = AddList(data);
        list.SetItemCount(100_000, true);
        Steps(2);
        var held = data.Shown.Single(row => row.Value == 3).Key;
        // 120 is two rows, so row 3 is still in view and its object must not be handed to another
        // item.
        Scroll(120);
        Assert.Equal(3, data.Shown[held]);

        var asked = data.Asked;
        var garbage = Garbage.Of(() =>
        {
            for (var i = 0; i < 600; i++)
                Scroll(20);
        });
        Assert.InRange(garbage, 0, 60_000);
        // Repainting the page of 6 on each of the 600 moves would ask at least 3,600 times; the
        // bounds leave room only for rows that newly come into view.
        Assert.InRange(data.Asked - asked, 599, 601);

        void Scroll(float by) => list.m_ScrollView!.MoveRelative(new(0, by));
    }

    [Fact]
    public void Keys_scroll_the_list_under_the_pointer_alone()
    {
        var data = new Data();
        var list = AddList(data);
        list.SetItemCount(1000, true);
        // The panel reaches from -150 to 150, so the pointer at 400 is outside it and the key must
        // not move the list.
        Input.InjectPointer(new(400, 0));
        Press(Key.End);
        Assert.Equal(0, data.Visible.First());
        Input.InjectPointer(Vector2.Zero);
        Press(Key.End);
        Assert.Equal(999, data.Visible.Last());
        Press(Key.Home);
        Assert.Equal(0, data.Visible.First());
        Press(Key.PageDown);
        // gliding to rest, it may stop a hair short of the row
        Assert.InRange(data.Visible.First(), 4, 5);
        Press(Key.Down);
        // The key stays down for 30 steps and keeps the list moving, so only a wide range can be
        // expected.
        Assert.InRange(data.Visible.First(), 6, 60);

        static void Press(Key key)
        {
            Input.InjectKey(key, true);
            Steps(30);
            // After the release, 90 steps let the movement come to rest before a test reads the
            // rows.
            Input.InjectKey(key, false);
            Steps(90);
        }
    }

    [Fact]
    public void Paging_passes_over_no_item()
    {
        var data = new Data();
        var list = AddList(data);
        list.SetItemCount(13, true);
        Steps(1);
        var firsts = new List<int>();
        var start = list.m_ScrollView!.Node.LocalPosition.Y;
        foreach (var up in new[] { false, false, false, true })
        {
            list.OnMoveUpDownStep(up);
            // The distance from the start in whole rows is the first item in view. A step is a
            // page of 5, and the last possible first item is 13 - 5 = 8, so the second and third
            // steps both end there and the step up leads to 3.
            firsts.Add((int)MathF.Round((list.m_ScrollView.Node.LocalPosition.Y - start) / RowHeight));
        }
        Assert.Equal([5, 8, 8, 3], firsts);
    }

    [Fact]
    public void Items_in_columns_fill_row_by_row()
    {
        var data = new Data();
        var list = AddList(data);
        // Seven items in 3 columns make 3 rows. The objects are 3 for each of the 6 rows a page
        // needs, 18 in all; they exist before the first step, which must not add more.
        list.SetItemTemplate(list.m_ItemTemplate, 100, RowHeight, 3, 7);
        var objects = list.m_Container.Node.Children.Count;
        Steps(1);
        Assert.Equal((18, 18), (objects, list.m_Container.Node.Children.Count));
        Assert.Equal(3 * RowHeight, list.m_Container.Height);
        // Item 6 is the first in the third row. Columns lie 100 apart and rows 60 apart around the
        // middle of the container, which puts it at -100 and -60.
        var last = data.Shown.Single(row => row.Value == 6).Key;
        Assert.Equal(new Vector3(-100, -RowHeight, 0), last.LocalPosition);
        // Three rows are 180 high and fit into 300, so there is nothing to scroll, and neither the
        // bar nor the rows may react to dragging.
        Assert.False(list.m_SliderBar!.Node.Need<HitArea>().Enabled);
        Assert.All(data.Shown.Keys, item => Assert.False(item.Need<DragScroll>().Enabled));
    }

    [Fact]
    public void The_same_count_repaints_and_no_items_leave_an_empty_list()
    {
        var data = new Data();
        var list = AddList(data);
        // Removing from an empty list must not disturb the count that is set next.
        list.RemoveItem();
        list.SetItemCount(20, true);
        var asked = data.Asked;
        list.SetItemCount(20, true);
        // An unchanged count still repaints the 6 objects, so setting it again brings changed data
        // onto the screen.
        Assert.Equal(6, data.Asked - asked);
        // A negative count is ignored and the list keeps its 20 items; ClearItem is what empties
        // it.
        list.SetItemCount(-3, true);
        Assert.Equal(20, list.GetItemCount());
        list.ClearItem();
        Assert.Empty(data.Visible);
        Assert.Equal(0, list.m_Container.Height);
    }

    [Fact]
    public void A_sideways_list_shows_its_controls_only_when_there_is_more_than_a_page()
    {
        var data = new Data();
        var slider = AddBar(FillDirection.LeftToRight);
        var panel = AddPanel(Movement.Horizontal);
        var list = new Node("list", Root).Add<SliderPanelH>(l =>
        {
            (l.m_Panel, l.m_ScrollView, l.m_SliderBar, l.m_DataCenter) = (
                panel,
                panel.Node.Need<ScrollView>(),
                slider,
                data
            );
            (l.m_Container, l.m_ItemTemplate) = (new Node("rows", panel.Node).Add<Sprite>(), RowTemplate);
            l.m_DownBtn = new Node("next", Root).Add<Sprite>().Node.Add<Button>();
        });
        Steps(1);
        for (var i = 0; i < 3; i++)
            list.AddItem(i == 2);
        // Three items need no scrolling, so the slider is hidden; with 17 more it appears.
        Assert.Equal((3, false), (data.Visible.Count(), slider.Node.Active));
        for (var i = 0; i < 17; i++)
            list.AddItem(i == 16);
        Assert.True(slider.Node.Active);
        var start = panel.Node.LocalPosition.X;
        list.m_DownBtn!.Click.Call();
        Steps(100);
        // One click moves the content to the left by the width of the panel. The 100 steps give
        // the glide time to finish.
        Assert.Equal(start - panel.Width, panel.Node.LocalPosition.X, 1f);
        slider.Value = 1;
        Assert.Equal(Enumerable.Range(15, 5), data.Visible);
    }

    [Fact]
    public void A_rotating_list_follows_its_slider_item_by_item_and_survives_shrinking()
    {
        var data = new Data();
        var panel = AddPanel(Movement.Vertical);
        var list = new Node("list", Root).Add<SliderPanelX>(l =>
        {
            (l.m_Panel, l.m_SliderBar, l.m_DataCenter) = (panel, AddBar(FillDirection.TopToBottom), data);
            (l.m_Container, l.m_ItemTemplate) = (new Node("rows", panel.Node).Add<Sprite>(), RowTemplate);
        });
        Steps(1);
        for (var i = 0; i < 20; i++)
            list.AddItem(i == 19);
        list.UpdateItem();
        Assert.Equal(Enumerable.Range(0, 7), data.Visible);
        list.m_SliderBar.Value = 0.5f;
        // This one change of the slider moves the list on by a single item, not to the middle of
        // the 20.
        Assert.Equal(Enumerable.Range(1, 7), data.Visible);
        for (var i = 0; i < 16; i++)
            list.RemoveItem();
        // 20 - 16 leaves 4 items for 7 objects, so the surplus objects must no longer be visible
        // and the view has to return to item 0.
        list.UpdateItem();
        Assert.Equal(Enumerable.Range(0, 4), data.Visible);
    }

    [Fact]
    public void A_plain_list_paints_two_rows_beyond_its_page()
    {
        var data = new Data();
        var panel = AddPanel(Movement.Vertical);
        var list = new Node("list", Root).Add<ScrolledPanel>(l =>
        {
            (l.myScrollBar, l.m_Panel, l.dataCenter) = (AddBar(FillDirection.TopToBottom), panel, data);
            (l.myuiGrid, l.subUnitTemplate) = (new Node("grid", panel.Node), RowTemplate);
            l.myuiGrid.Add<Sprite>();
        });
        Steps(1);
        for (var i = 0; i < 20; i++)
            list.addAUnitDataOnly();
        // The units are all in before this single call. Nine rows are painted, although a window
        // of 300 holds only five of 60.
        list.resize();
        Assert.Equal(Enumerable.Range(0, 9), data.Visible);
        Assert.Equal(-285, list.myuiGrid.LocalPosition.Y);
    }

    [Fact]
    public void Wrapped_items_never_leave_the_data()
    {
        var shown = new Dictionary<Node, int>();
        var panel = AddPanel(Movement.Vertical);
        var rows = new Node("rows", panel.Node);
        for (var i = 0; i < 5; i++)
            new Node($"{i}", rows).Add<Sprite>(widget => widget.SetSize(200, 100));
        var list = rows.Add<WrapItems>(l =>
        {
            (l.m_Panel, l.m_ScrollView, l.m_ItemSize) = (panel, panel.Node.Need<ScrollView>(), 100);
            l.OnUpdateItem = (item, index) => shown[item] = index;
        });
        for (var i = 0; i < 30; i++)
            list.AddItem(false);
        Steps(1);
        // 50 moves of 57 make 2,850, more than the 3,000 - 300 = 2,700 that the data fills. Even
        // past the end the objects must stay on items 25 to 29 and not ask for an index of 30.
        for (var i = 0; i < 50; i++)
            panel.Node.Need<ScrollView>().MoveRelative(new(0, 57));
        Assert.Equal(Enumerable.Range(25, 5), shown.Values.Order());
        // The view must scroll over the height of all 30 items, although only 5 objects exist.
        Assert.Equal(30 * 100, list.m_ScrollView.Bounds.Height);

        list.Clear();
        // Clearing hides the objects through their alpha and keeps them for later use; three new
        // items then bring back the first three.
        Assert.All(rows.Children, item => Assert.Equal(0, item.Need<Widget>().Alpha));
        for (var i = 0; i < 3; i++)
            list.AddItem(true);
        Assert.Equal([1, 1, 1, 0, 0], rows.Children.Select(item => item.Need<Widget>().Alpha));
    }

    [Fact]
    public void A_culled_row_tells_its_bar_which_part_is_in_view()
    {
        var panel = AddPanel(Movement.Vertical);
        var rows = new Node("rows", panel.Node);
        for (var i = 0; i < 10; i++)
            new Node($"{i}", rows).Add<Sprite>(widget => widget.SetSize(200, 150));
        var bar = AddBar(FillDirection.TopToBottom);
        rows.Add<UIBetterGrid>(grid => (grid.itemSize, grid.scrollbar) = (150, bar));
        Steps(1);
        panel.Node.Need<ScrollView>().MoveRelative(new(0, 680));
        var shown = rows.Children.Count(row => row.Active);
        var first = rows.Children.First(row => row.Active).SiblingIndex;
        Assert.InRange(shown, 3, 5);
        Assert.Equal(shown / 10f, bar.BarSize, 0.001f);
        Steps(10);
        // The bar glides towards its value, so after 10 steps it has covered only a small part of
        // the way.
        Assert.InRange(bar.Value, 0.05f, 0.11f);
        Steps(100);
        // The value is the first visible row divided by the number of rows that can come first.
        // With rows 4 to 6 in view, for example, it is 4 / (10 - 3), about 0.57, and the size is
        // 0.3.
        Assert.Equal((float)first / (10 - shown), bar.Value, 0.001f);
    }

    [Fact]
    public void Tiles_of_an_endless_strip_are_smaller_and_darker_away_from_the_middle()
    {
        var panel = AddPanel(Movement.Horizontal);
        var strip = new Node("strip", panel.Node);
        for (var i = 0; i < 6; i++)
        {
            var tile = new Node($"{i}", strip);
            // The order of the parts matters, because the checks below reach them by position: the
            // frame is child 3 of a tile and the light is child 0 of its picture.
            foreach (var part in new[] { "picture", "shade", "running", "frame" })
                new Node(part, tile).Add<Sprite>();
            new Node("light", tile.Children[0]);
            new Node("label", tile.Children[0]).Add<Sprite>();
        }
        strip.Add<UIWrapGameUnit>(tiles => (tiles.itemSize, tiles.cullContent) = (200, false));
        Steps(1);
        for (var i = 0; i < 40; i++)
            panel.Node.Need<ScrollView>().MoveRelative(new(-100, 0));
        // Scrolling moves the panel, so in the coordinates of the strip the middle of the view
        // lies at the negated position of the panel.
        var center = -panel.Node.LocalPosition.X;
        foreach (var tile in strip.Children)
        {
            // The effect grows up to a distance of 350 and then stays the same. At 175 the share
            // is 0.5, which gives a scale of 0.9, a colour of 0.75 and a light that is off.
            var share = Math.Min(1, Math.Abs(tile.LocalPosition.X - center) / 350);
            // Six tiles of 200 make a strip of 1,200. After 4,000 of scrolling each tile must have
            // been wrapped back to within half of that, 600, of the middle.
            Assert.InRange(Math.Abs(tile.LocalPosition.X - center), 0, 600);
            Assert.Equal(1 - 0.2f * share, tile.LocalScale.X, 0.001f);
            Assert.Equal(1 - 0.5f * share, tile.Children[3].Need<Widget>().Color.R, 0.001f);
            Assert.Equal(share < 0.5f, tile.Children[0].Children[0].Active);
        }
    }

    [Theory]
    [InlineData(false, 2, 2)]
    [InlineData(true, 2, 0)]
    public void A_carousel_moves_on_by_itself_and_wraps_only_when_it_may(bool wraps, int from, int to)
    {
        var (carousel, pages) = AddCarousel(
            3,
            c =>
            {
                c.m_fRunInterval = 1;
                c.m_wcExtendScroll = wraps ? c.m_gridItem.Node.Add<WrapContent>(wrap => wrap.ItemSize = 300) : null;
            }
        );
        // Page 2 is the last of 3, so the timed move either wraps to page 0 or, without the wrap
        // component, leaves page 2 centred.
        carousel.gotoTargetItem(from);
        Steps(61);
        Assert.Same(pages[to], carousel.m_Center.Centered);
    }

    [Fact]
    public void A_notch_of_the_wheel_turns_a_page_and_the_next_turn_goes_on_from_there()
    {
        var (carousel, pages) = AddCarousel(4, _ => { });
        carousel.m_Center.Node.GetAbove<ScrollView>()!.Scroll(-1);
        Steps(120);
        Assert.Same(pages[1], carousel.m_Center.Centered);
        // The next page is counted from the one the wheel centred, so 1 leads to 2. Centered names
        // the new page at once, before any step has run.
        carousel.gotoNextItem();
        Assert.Same(pages[2], carousel.m_Center.Centered);

        var pager = AddPager(3);
        pager.m_ScrollRect.Scroll(-1);
        Steps(120);
        Assert.Equal(1, pager.CurrentIndex);
        Assert.Equal(-PagerWidth, pager.ContentPosition.X, 0.1f);
    }

    [Fact]
    public void A_carousel_skips_closed_pages_and_one_swipe_is_one_page()
    {
        var counts = new List<int>();
        var (carousel, pages) = AddCarousel(4, _ => { });
        carousel.registerItemEnableCountChange(counts.Add);
        carousel.closeItem(1);
        // Closing a closed page must not be reported again, which is why 3 appears only once in
        // the counts.
        carousel.closeItem(1);
        carousel.gotoTargetItem(0);
        // The moves of a swipe add up: -70 turns a single page, from 0 to 2, because 1 is closed.
        // The next swipe comes to -30 + 40 = 10, too little to turn, while 25 is enough to go back
        // past 1 to page 0.
        Swipe(-30, -40);
        Assert.Same(pages[2], carousel.m_Center.Centered);
        Swipe(-30, 40);
        Assert.Same(pages[2], carousel.m_Center.Centered);
        Swipe(25);
        Assert.Same(pages[0], carousel.m_Center.Centered);

        // the last pages gone, it rests on the nearest one that is left
        carousel.gotoTargetItem(3);
        carousel.closeItem(3);
        Assert.Same(pages[2], carousel.m_Center.Centered);
        carousel.closeItem(2);
        carousel.closeItem(0);
        // With no page open there is nowhere to go, and the call must do no harm: the page opened
        // next becomes the centre.
        carousel.gotoNextItem();
        carousel.openItem(1);
        Assert.Same(pages[1], carousel.m_Center.Centered);
        Assert.Equal([3, 2, 1, 0, 1], counts);

        void Swipe(params float[] moves)
        {
            // The drag events are raised by hand on page 0, whichever page is centred at the time.
            var touch = pages[0].Need<Touch>();
            foreach (var move in moves)
                touch.Drag.Call((pages[0], new(move, 0)));
            touch.DragEnd.Call(pages[0]);
        }
    }

    /// <summary>
    /// The limit is half of the page width of 400: a pull of 200 turns the page and 199 falls back.
    /// Pulling the other way from page 0 wraps to the last page, 2.
    /// </summary>
    [Theory]
    [InlineData(200, 1)]
    [InlineData(199, 0)]
    [InlineData(-200, 2)]
    public void A_pager_turns_only_when_it_was_pulled_far_enough(float pulled, int page)
    {
        var pager = AddPager(3);
        pager.OnBeginDrag();
        pager.m_ScrollRect.MoveRelative(new(-pulled, 0));
        pager.OnEndDrag();
        // The page is already chosen when the drag ends; the steps that follow only let the
        // content glide to it.
        Assert.Equal(page, pager.CurrentIndex);
        Steps(60);
        Assert.Equal(-PagerWidth * page, pager.ContentPosition.X, 0.1f);
    }

    [Fact]
    public void Slots_show_the_part_of_a_list_that_bar_or_buttons_choose()
    {
        var grid = new Node("grid", Root);
        for (var i = 0; i < 4; i++)
            new Node($"slot{i}", grid);
        var handler = new Node("handler", Root).Add<ZibScrollBarHandler>(h => h.grid = grid);
        var bar = handler.Node.Add<Slider>();
        Steps(1);
        for (var i = 0; i < 10; i++)
            Assert.True(handler.AddObject(new Entry { name = $"{i}" }));
        // The name is the key: an entry with a known name is not added but hands its text to the
        // entry in place, which keeps its position.
        Assert.False(handler.AddObject(new Entry { name = "3", Text = "newer" }));
        bar.Value = 0.5f;
        // Ten entries in 4 slots can be shifted by 6 at most, so half of the bar starts at entry
        // 3.
        Assert.Equal(["newer", "4", "5", "6"], Slots());
        // Nine steps down from 3 would pass the end, so the list must stop at 6, where the last
        // four entries fill the slots.
        for (var i = 0; i < 9; i++)
            handler.onClickButtonDown();
        Assert.Equal(["6", "7", "8", "9"], Slots());
        Assert.Equal(1, bar.Value);
        // the step of a button must not swallow the player's next move of the bar
        bar.Value = 0;
        Assert.Equal("0", Slots()[0]);

        string[] Slots() => [.. grid.Children.Select(slot => slot.Name)];
    }

    private sealed class Entry : ZibScrollBarObject
    {
        public string? Text { get; set; }

        /// <summary>
        /// The name of the slot node serves as the display, and Slots reads it back.
        /// </summary>
        public override void SetToSceneObject(Node slot) => slot.Name = Text ?? name;

        public override void ModifyByObject(ZibScrollBarObject newer) => Text = ((Entry)newer).Text;
    }

    /// <summary>
    /// The lists share this one template; its function makes a new row, with its own widget and
    /// drag component, on each call.
    /// </summary>
    private static Template RowTemplate { get; } =
        new(() =>
        {
            var row = new Node("row");
            row.Add<Sprite>(widget => widget.SetSize(200, RowHeight));
            row.Add<DragScroll>();
            return row;
        });

    private static SliderPanel AddList(Data data)
    {
        var panel = AddPanel(Movement.Vertical);
        var view = panel.Node.Need<ScrollView>();
        // The view and the list are given the same bar, so scrolling and the bar cannot drift
        // apart in the tests.
        view.VerticalBar = AddBar(FillDirection.TopToBottom);
        view.BarVisibility = BarVisibility.Always;
        return new Node("list", Root).Add<SliderPanel>(list =>
        {
            (list.m_Panel, list.m_ScrollView, list.m_SliderBar) = (panel, view, view.VerticalBar);
            (list.m_Container, list.m_ItemTemplate) = (new Node("rows", panel.Node).Add<Sprite>(), RowTemplate);
            list.SetDataCenter(data);
        });
    }

    private static Panel AddPanel(Movement movement)
    {
        // The window is 300 by 300 around the origin. Its edges at -150 and 150 are the base of
        // the expected positions and of the pointer positions inside and outside it.
        var panel = new Node("panel", Root).Add<Panel>(p =>
            (p.Clipping, p.BaseClip) = (Clipping.Soft, Rect.Around(default, new(300, 300)))
        );
        panel.Node.Add<ScrollView>(view => view.Movement = movement);
        return panel;
    }

    private static ScrollBar AddBar(FillDirection direction)
    {
        var track = new Node("bar", Root).Add<Sprite>(widget => widget.SetSize(20, 300));
        track.Node.Add<HitArea>();
        return track.Node.Add<ScrollBar>(bar => (bar.Background, bar.Direction) = (track, direction));
    }

    private static AutoOnCenter AddPager(int pages)
    {
        var view = AddPanel(Movement.Horizontal).Node.Need<ScrollView>();
        // The cells are wider than the window of 300, so the content moves by 400 for each page,
        // which is what the pager tests measure.
        var grid = new Node("pages", view.Node).Add<Grid>(g => g.CellWidth = PagerWidth);
        for (var i = 0; i < pages; i++)
            new Node($"{i}", grid.Node).Add<Sprite>();
        return new Node("pager", Root).Add<AutoOnCenter>(p =>
            (p.m_ScrollRect, p.m_GridLayoutGroup, p.ComputeValue) = (view, grid, 20)
        );
    }

    private static (AsyncScrollPanel, Node[]) AddCarousel(int count, Action<AsyncScrollPanel> set)
    {
        var view = AddPanel(Movement.Horizontal).Node;
        var grid = new Node("pages", view).Add<Grid>(g => g.CellWidth = 300);
        var pages = new Node[count];
        for (var i = 0; i < count; i++)
            (pages[i] = new Node($"{i:00}")).Add<Sprite>(widget => widget.SetSize(300, 300));
        // The pages are handed over without a parent. The caller's settings come after the grid
        // and the pages, so they can build on both, and before the first step, so the carousel
        // starts with them.
        var carousel = new Node("carousel", Root).Add<AsyncScrollPanel>(c =>
        {
            (c.m_gridItem, c.m_Center) = (grid, grid.Node.Add<CenterOnChild>());
            c.m_tfInspectorItem.AddRange(pages);
            set(c);
        });
        Steps(1);
        return (carousel, pages);
    }
}
