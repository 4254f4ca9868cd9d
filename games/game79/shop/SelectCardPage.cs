/*
 * Builds the shop once and refills its shelf with each list of cards. Build sets up the scenery,
 * the rules page and an empty shelf; Show then replaces the shelf, spreads the cards over the
 * pages of a carousel and prices them. A click on a card's button goes straight to
 * Game79Main.buyCard or to the rules page. Goods gives out the live list, which Show clears and
 * fills anew.
 */
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game79;

/// <summary>The stand: cards hang on a lit board, two to a page, and their keeper stands behind the counter.</summary>
public sealed class SelectCardPage : Component
{
    private const int ITEM_GROUP_MAX_QUANTITY = 2;
    private const int PageWidth = 960;

    /// <summary>Of the cards: the keeper needs the left.</summary>
    private const float MiddleX = 126;
    private const float CounterY = -204;

    private readonly List<SelectCardItem> m_listSelectCardItem = [];
    private Game79Main m_Game79Main = null!;
    private InfoPage m_InfoPage = null!;
    private Node shelf = null!;

    public IReadOnlyList<SelectCardItem> Goods => m_listSelectCardItem;

    public static SelectCardPage Build(Game79Main main, World stand)
    {
        stand.AddMotes("#fff6b0", "star", rise: 10);
        var awning = stand.Ceiling.AddSprite("awning", 0, 60, 2448, 130, Scene.Art);
        (awning.Kind, awning.Pivot) = (SpriteKind.Tiled, Pivot.Top);
        var layer = SlotScene.AddLayer(main.Node, "Shop", 1);
        var page = layer.Add<SelectCardPage>(it => it.m_Game79Main = main);
        layer.AddSprite("display", MiddleX, 28, atlas: Scene.Art);
        Character.Create(layer, Scene.Art, "hero", 410, -484, CounterY - 104);
        layer.AddCounter(CounterY);
        layer.AddSprite("bell", -286, CounterY + 40, 88, 72, Scene.Art);
        layer.AddSprite("tickets", -556, -294, 130, 130, Scene.Art);
        layer.AddSprite("dish", -330, -292, atlas: Scene.Art);
        Character.Create(layer, Scene.Art, "lucky_cat", 128, 528, -354);
        layer.AddSprite("signboard", MiddleX, -292, 530, 124, Scene.Art);
        layer.AddSprite("title", MiddleX, -292, 500, 102, Scene.Art).Node.AddGlintsRound(440, 90);
        // An empty shelf to begin with, so that Show can destroy the old one without asking
        // whether there is one.
        page.shelf = layer.AddNode("Shelf");
        page.m_InfoPage = new(main.Node);
        return page;
    }

    /// <summary>
    /// Needs what Build sets up, since the cards are handed the methods of the main scene and of
    /// the rules page. An empty list leaves a carousel without pages.
    /// </summary>
    public void Show(IReadOnlyList<ScratchCardData> cards)
    {
        // Pages, arrows and carousel all hang under the shelf and go with it; the list of items is
        // cleared beside it, or ShowCosts would still reach the destroyed ones.
        shelf.Destroy();
        shelf = Node.AddNode("Shelf", MiddleX);
        m_listSelectCardItem.Clear();
        var carousel = AddCarousel(shelf);
        foreach (var (number, group) in cards.Chunk(ITEM_GROUP_MAX_QUANTITY).Index())
        {
            var page = new Node($"{number:00}");
            // The sprite gets no picture, only a size, which gives the page an area of its own
            // beyond the cards.
            page.Add<Sprite>(area => area.SetSize(PageWidth, 500));
            page.Add<DragScroll>();
            // Two cards stand at -240 and 240, a quarter of the page's width from its middle. With
            // an odd number the last page has only the left one.
            for (var i = 0; i < group.Length; i++)
                m_listSelectCardItem.Add(
                    new(page, (i - 0.5f) * PageWidth / 2, group[i], m_Game79Main.buyCard, m_InfoPage.openPage)
                );
            carousel.registerItem(page);
        }
        // The items are made without a price, so this must follow the loop.
        ShowCosts();
    }

    /// <summary>
    /// Enough when only stake or money has changed; the shelf need not be built again.
    /// </summary>
    public void ShowCosts() => m_listSelectCardItem.ForEach(item => item.ShowCost());

    private static AsyncScrollPanel AddCarousel(Node parent)
    {
        var area = parent.AddNode("Area");
        area.Add<Panel>(panel =>
        {
            (panel.Clipping, panel.Depth, panel.Softness) = (Clipping.Soft, 2, new(16, 0));
            panel.BaseClip = Rect.Around(Vector2.Zero, new(PageWidth, 560));
        });
        area.Add<ScrollView>(view =>
            (view.Movement, view.ContentOrigin, view.RestrictWithinPanel) = (Movement.Horizontal, Pivot.Center, false)
        );
        var pages = area.AddNode("Pages");
        // The arrows hang beside the clipped area and not inside it, so they neither scroll with
        // the pages nor get cut at its soft edge.
        var front = SlotScene.AddLayer(parent, "Arrows", 3);
        var (left, right) = (AddArrow("back", -1), AddArrow("next", 1));
        var carousel = parent.Add<AsyncScrollPanel>(it =>
        {
            // A cell is as wide as the visible area, so one page at a time fills it.
            it.m_gridItem = pages.Add<Grid>(grid => grid.CellWidth = PageWidth);
            it.m_Center = pages.Add<CenterOnChild>();
            (it.m_spLeftArrow, it.m_spRightArrow) = (left.Node.Get<Sprite>(), right.Node.Get<Sprite>());
        });
        left.Click.Add(carousel.gotoPreviousItem);
        right.Click.Add(carousel.gotoNextItem);
        return carousel;

        // The side is -1 or 1, which puts the arrows at -476 and 476, 4 inside the edges of the
        // page.
        Button AddArrow(string sign, int side) => front.AddRoundButton("red", sign, side * (PageWidth / 2 - 4), 40, 64);
    }
}
