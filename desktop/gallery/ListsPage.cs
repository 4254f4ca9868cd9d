/*
 * Sets four list components side by side over the same sixty items: three columns and a strip of
 * cards. They share one Data object, whose repaintAsk writes an item's icon and number into
 * whichever row or card it is handed, found through the Item component that BuildRow and BuildCard
 * attach. The lists differ in when they are filled: two on m_OnInitialized, one on m_OnActive, and
 * the one without such a notice by a Filler on its first update.
 */
using Engine;

namespace Desktop;

/// <summary>The smaller lists side by side: each follows its slider in its own way.</summary>
internal static class ListsPage
{
    private const int Items = 60;
    private const int RowHeight = 54;
    private const int Width = 236;
    /// <summary>
    /// Exactly five rows, 270 in all, in keeping with the page size of 5 given to the three
    /// columns.
    /// </summary>
    private const int Height = 5 * RowHeight;
    private const int CardSize = 132;

    private static readonly string[] Icons =
    [
        "icon_gift",
        "icon_gem",
        "icon_star",
        "icon_crown",
        "icon_bell",
        "icon_fire",
        "icon_heart",
        "icon_dice",
        "icon_clover",
        "icon_wand",
        "icon_shield",
    ];

    public static void Build(Node page)
    {
        var data = new Data();
        var rotating = AddColumn(page, -320, "逐項輪替");
        var slider = Add<SliderPanelX>(
            rotating,
            list =>
            {
                (list.m_Panel, list.m_ScrollView, list.m_SliderBar) = (rotating.Panel, rotating, rotating.VerticalBar!);
                (list.m_Container, list.m_ItemTemplate) = (AddRows(rotating), new(() => BuildRow("row")));
                (list.m_ItemSize, list.m_ItemPerPage, list.m_DataCenter) = (RowHeight, 5, data);
            }
        );
        // Assigned after Add has returned, so the filling depends on the list raising this later
        // than its own creation.
        slider.m_OnInitialized = () => Fill(slider, rotating);

        var paged = AddColumn(page, 0, "整頁重繪");
        // These rows hang from their top edge: BuildRow gets an offset of -27, half a row, and the
        // container is given a top pivot further down. The three belong together.
        var reform = Add<RefromSlider>(
            paged,
            list =>
            {
                (list.m_Slider, list.m_Widget, list.m_ItemTemplate) = (
                    paged.VerticalBar!,
                    AddRows(paged),
                    new(() => BuildRow("tab", -RowHeight / 2))
                );
                (list.m_fItemSize, list.m_iPerPageItem, list.m_DataCenter) = (RowHeight, 5, data);
            }
        );

        var plain = AddColumn(page, 320, "固定列高");
        var scrolled = Add<ScrolledPanel>(
            plain,
            list =>
            {
                (list.myScrollBar, list.m_Panel, list.myuiGrid) = (
                    plain.VerticalBar!,
                    plain.Panel,
                    AddRows(plain).Node
                );
                (list.subUnitTemplate, list.dataCenter) = (new(() => BuildRow("row_own")), data);
                (list.fixedHeight, list.visibleUNIT) = (RowHeight, 5);
            }
        );
        scrolled.m_OnActive = () =>
        {
            // Adds sixty entries as data first and calls resize once afterwards, then puts the
            // view back to its start.
            for (var i = 0; i < Items; i++)
                scrolled.addAUnitDataOnly();
            scrolled.resize();
            plain.ResetPosition();
        };

        // Seven cards of 132 make the strip 924 wide, which matches the seven items per page set
        // below.
        var across = page.AddScrollArea(0, -168, 7 * CardSize, CardSize, Movement.Horizontal);
        var cards = Add<SliderPanelH>(
            across,
            list =>
            {
                (list.m_Panel, list.m_ScrollView, list.m_SliderBar) = (across.Panel, across, across.HorizontalBar!);
                (list.m_Container, list.m_ItemTemplate) = (AddRows(across), new(BuildCard));
                (list.m_ItemSize, list.m_ItemPerPage, list.m_DataCenter) = (CardSize, 7, data);
            }
        );
        cards.m_OnInitialized = () =>
        {
            // The flag is true for the last card alone, as in Fill.
            for (var i = 0; i < Items; i++)
                cards.AddItem(i == Items - 1);
            across.ResetPosition();
        };
        reform.m_Widget.Pivot = Pivot.Top;
        // The list and its view are captured now, but Fill runs with the Filler's first update,
        // after Build is done.
        page.AddNode("Filler").Add<Filler>(filler => filler.Fill = () => Fill(reform, paged));
    }

    /// <summary>
    /// Serves both lists that derive from ASliderPanel and are stacked vertically. The items go in
    /// first, with the flag raised on number 59, then the list is updated, and the view is reset
    /// last.
    /// </summary>
    private static void Fill(ASliderPanel list, ScrollView view)
    {
        for (var i = 0; i < Items; i++)
            list.AddItem(i == Items - 1);
        list.UpdateItem();
        view.ResetPosition();
    }

    private static ScrollView AddColumn(Node page, float x, string title)
    {
        page.AddLabel(title, x, 218, 23, TextStyle.Gold);
        return page.AddScrollArea(x - 12, 58, Width, Height);
    }

    /// <summary>
    /// Hangs the list on a new node beside the scroll view, not inside it, so the list does not
    /// scroll along with its rows. The view must have a parent.
    /// </summary>
    private static T Add<T>(ScrollView view, Action<T> set)
        where T : Component, new() => view.Node.Parent!.AddNode("List").Add(set);

    private static Sprite AddRows(ScrollView view) => view.Node.AddNode("Rows").Add<Sprite>();

    /// <param name="y">Where the row lies beside its place in the list.</param>
    private static Node BuildRow(string sprite, int y = 0)
    {
        var row = new Node("Row");
        row.Add<Sprite>(size =>
        {
            size.SetSize(Width, RowHeight);
            // With an offset of -27 the node marks the top of the row and the picture is centred
            // half a row beneath it; with 0 the node is the centre. Icon and number take the same
            // y, so they stay on the picture.
            size.Pivot = y < 0 ? Pivot.Top : Pivot.Center;
        });
        row.Add<DragScroll>();
        row.AddSprite(sprite, 0, y, Width - 4, RowHeight - 4);
        // Keeps hold of the two parts that change, so repaintAsk need not search the row's
        // children.
        row.Add<Item>(item =>
        {
            item.Icon = row.AddSprite(Icons[0], -84, y, 38, 38);
            item.Number = row.AddLabel("", -50, y, 22, TextStyle.Outlined, 130, Align.Left);
        });
        return row;
    }

    private static Node BuildCard()
    {
        var card = new Node("Card");
        card.Add<Sprite>(size => size.SetSize(CardSize, CardSize));
        card.Add<DragScroll>();
        card.AddSprite("panel_gold", 0, 0, CardSize - 2, CardSize - 2);
        card.Add<Item>(item =>
        {
            item.Icon = card.AddSprite(Icons[0], 0, 10, 62, 62);
            item.Number = card.AddLabel("", 0, -34, 18, TextStyle.Outlined, 90);
        });
        return card;
    }

    private sealed class Data : ScrolledPanelDataCenter
    {
        /// <summary>
        /// The index counts from 0 and the text from 1. With eleven icons, index 13 gets icon 13 %
        /// 11 = 2, the star, and reads as item 14.
        /// </summary>
        public void repaintAsk(int dataIndex, Node displayer)
        {
            var item = displayer.Need<Item>();
            item.Icon.SpriteName = Icons[dataIndex % Icons.Length];
            item.Number.Text = $"第 {dataIndex + 1} 項";
        }
    }

    private sealed class Item : Component
    {
        public Sprite Icon = null!;
        public Label Number = null!;
    }

    /// <summary>A list without a notice of its own is filled once it has had its first frame.</summary>
    private sealed class Filler : Component
    {
        public Action Fill = null!;

        /// <summary>
        /// Destroys itself right after the call, so the list is filled once and not again on the
        /// next frame. Fill must be set by then.
        /// </summary>
        protected override void OnUpdate()
        {
            Fill();
            Destroy();
        }
    }
}
