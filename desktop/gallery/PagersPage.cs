/*
 * Shows three ways to present much content with few objects, built by three independent methods.
 * BuildHelp lays out four sheets in a clipped view and turns them with AutoOnCenter. BuildSlots
 * gives sixteen Prize objects to a handler that has five slots. BuildRows lets WrapItems stretch
 * ten rows over two hundred entries and refills a row through OnUpdateItem. Slots and rows are
 * filled by child position, so the order in which their parts are added matters.
 */
using Engine;
using Public;

namespace Desktop;

/// <summary>Few objects for much to see: help pages, slots, and rows that come in again at the other end.</summary>
internal static class PagersPage
{
    private const int PageWidth = 560;
    private const int PageHeight = 280;
    private const int SlotWidth = 118;
    private const int RowHeight = 58;

    private static readonly (string Icon, string Title, string Text)[] Help =
    [
        ("icon_wheel", "轉動", "按下旋轉，看看五條輪帶停在哪裡。"),
        ("icon_star", "百搭", "星星可以代替任何普通圖案。"),
        ("icon_gift", "免費遊戲", "三個禮物送您十次免費旋轉。"),
        ("icon_crown", "大獎", "集滿皇冠，整個畫面都是您的。"),
    ];

    private static readonly string[] Prizes =
    [
        "gem",
        "gift",
        "star",
        "crown",
        "bell",
        "fire",
        "heart",
        "dice",
        "clover",
        "wand",
        "shield",
        "ticket",
        "key",
        "medal",
        "bolt",
        "party",
    ];

    public static void Build(Node page)
    {
        BuildHelp(page.AddNode("Help", -168, 90));
        BuildSlots(page.AddNode("Slots", -168, -168));
        BuildRows(page.AddNode("Rows", 310, 0));
    }

    private static void BuildHelp(Node parent)
    {
        parent.AddSprite("panel_gold", 0, 0, PageWidth + 40, PageHeight + 40);
        var area = parent.AddNode("Area");
        area.Add<Panel>(panel =>
        {
            (panel.Clipping, panel.Depth) = (Clipping.Soft, 1);
            panel.BaseClip = Rect.Around(default, new(PageWidth, PageHeight));
        });
        var view = area.Add<ScrollView>(v => v.Movement = Movement.Horizontal);
        var grid = area.AddNode("Pages").Add<Grid>(g => g.CellWidth = PageWidth);
        foreach (var (icon, title, text) in Help)
        {
            var sheet = grid.Node.AddNode(title);
            // Carries no picture; it gives the sheet the size of a full page.
            sheet.Add<Sprite>(size => size.SetSize(PageWidth, PageHeight));
            sheet.Add<DragScroll>();
            sheet.AddSprite(icon, -160, 0, 150, 150);
            sheet.AddLabel(title, 90, 50, 46, TextStyle.Title, 300);
            var story = sheet.AddLabel(text, 90, -30, 25, TextStyle.Outlined, 300);
            (story.Overflow, story.SpacingY) = (Overflow.ResizeHeight, 6);
        }
        // The sheets were added without a position, so the grid lays them out once the last one is
        // in.
        grid.Reposition();
        var number = parent.AddLabel("", 0, -114, 22, TextStyle.Gold);
        var pager = parent
            .AddNode("Pager")
            .Add<AutoOnCenter>(p =>
            {
                (p.m_ScrollRect, p.m_GridLayoutGroup) = (view, grid);
                (p.switchValue, p.ComputeValue) = (90, 9);
                // Counts by the sheet's place among its siblings, which matches the order of Help:
                // the third sheet reads 3 / 4.
                p.CenterOnChild = sheet => number.Text = $"{sheet.SiblingIndex + 1} / {Help.Length}";
            });
        var front = parent.AddNode("Front");
        // A panel of its own at depth 2, above the pages at 1, keeps the arrows out of the page
        // clip. They stand at 294 to either side, while the clip ends at 280.
        front.Add<Panel>(panel => panel.Depth = 2);
        AddTurn(front, "sign_back", -PageWidth / 2 - 14, pager.ChangeToPrevious);
        AddTurn(front, "sign_next", PageWidth / 2 + 14, pager.ChangeToNext);
    }

    private static void AddTurn(Node parent, string sign, float x, Action turn)
    {
        var button = parent.AddButton("round_orange", "", x, 0);
        button.Node.AddSprite(sign);
        button.Click.Add(turn);
    }

    /// <summary>Five slots for sixteen prizes.</summary>
    private static void BuildSlots(Node parent)
    {
        var grid = parent.AddNode("Grid", 0, 22);
        for (var i = 0; i < 5; i++)
        {
            // Centres the five slots around the middle, from -236 to 236. The inset becomes child
            // 0 and the icon child 1, which is where Prize writes.
            var slot = grid.AddNode("Slot", (i - 2) * SlotWidth);
            slot.AddSprite("panel_inset", 0, 0, SlotWidth - 8, 104);
            slot.AddSprite("icon_star", 0, 4, 72, 72);
        }
        var track = parent.AddSprite("slider_back", 0, -58, 5 * SlotWidth - 96, 22);
        var thumb = track.Node.AddSprite("slider_thumb");
        track.Node.Add<Slider>(bar => (bar.Background, bar.Thumb) = (track, thumb.Node));
        var slots = track.Node.Add<ZibScrollBarHandler>(handler =>
            (handler.grid, handler.hideWhenStart) = (grid, false)
        );
        foreach (var prize in Prizes)
            slots.AddObject(new Prize { name = prize });
        // The prizes have to be in before this first refresh from position 0.
        slots.Refresh(0);
        AddStep(track.Node, "ButtonUp", "sign_left", -5 * SlotWidth / 2 + 24);
        AddStep(track.Node, "ButtonDown", "sign_right", 5 * SlotWidth / 2 - 24);
    }

    private static void AddStep(Node parent, string name, string sign, float x)
    {
        var button = parent.AddButton("square_blue", "", x, 0);
        // No click is attached here, unlike in AddTurn. What sets the two buttons apart is the
        // node name under the track, so it should not be changed lightly.
        button.Node.Name = name;
        button.Node.AddSprite(sign, 0, 0, 26, 26);
    }

    private static void BuildRows(Node parent)
    {
        const int width = 270;
        var view = parent.AddScrollArea(0, 0, width, 8 * RowHeight - 14);
        // The view is 450 high, so its upper edge is at 225. A first row centred at 196 and 52
        // high ends at 222, just inside.
        var strip = view.Node.AddNode("Strip", 0, 4 * RowHeight - 36);
        // A view of 450 touches at most nine rows of 58, so ten suffice. They are created on one
        // spot and left for WrapItems to place.
        for (var i = 0; i < 10; i++)
        {
            var row = strip.AddSprite("row", 0, 0, width - 6, RowHeight - 6);
            row.Node.Add<DragScroll>();
            row.Node.AddSprite("icon_star", -98, 0, 38, 38);
            row.Node.AddLabel("", -62, 0, 22, TextStyle.Outlined, 170, Align.Left);
        }
        var list = strip.Add<WrapItems>(items =>
        {
            (items.m_Panel, items.m_ScrollView, items.m_ItemSize) = (view.Panel, view, RowHeight);
            // Child 0 is the icon and child 1 the label, as added above. Index 17 takes prize 17 %
            // 16 = 1, the gift, and is labelled 18.
            items.OnUpdateItem = (row, index) =>
            {
                row.Children[0].Need<Sprite>().SpriteName = $"icon_{Prizes[index % Prizes.Length]}";
                row.Children[1].Need<Label>().Text = $"第 {index + 1} 份禮物";
            };
        });
        for (var i = 0; i < 200; i++)
            list.AddItem(false);
    }

    private sealed class Prize : ZibScrollBarObject
    {
        /// <summary>
        /// Child 0 is the slot's background, so the icon is child 1.
        /// </summary>
        public override void SetToSceneObject(Node slot) => slot.Children[1].Need<Sprite>().SpriteName = $"icon_{name}";

        public override void ModifyByObject(ZibScrollBarObject newer) { }
    }
}
