/*
 * Fills a gallery page with two strips that scroll sideways, one above the other. Both take their
 * clipped window from AddView, which leaves the scroll view without limits at its ends because the
 * content wraps around. The upper strip is driven by one AsyncScrollPanel, which is given the
 * grid, dots, arrows and ready-made banner nodes, and whose methods the two arrow buttons call.
 * The lower strip is a plain row of tiles under one node, with one component to wrap them and
 * another to centre them.
 */
using Engine;

namespace Desktop;

/// <summary>Above, a carousel of banners that turns by itself; below, an endless strip whose middle tile comes forward.</summary>
internal static class BannersPage
{
    /// <summary>
    /// The window, the grid cell, the wrap step and the banner itself all use this width, so that
    /// exactly one banner fills the window at rest. A different value in one of those places would
    /// leave the banners off centre.
    /// </summary>
    private const int BannerWidth = 880;
    private const int BannerHeight = 230;
    /// <summary>
    /// Serves as both the size of a tile and the step of the wrapping. The gold picture is 182
    /// wide, which leaves a gap of 8 between neighbours.
    /// </summary>
    private const int TileWidth = 190;

    /// <summary>
    /// From colours the top edge of a banner and To the bottom edge. The carousel takes as many
    /// banners as there are entries here.
    /// </summary>
    private static readonly (string Title, string Text, string Icon, string From, string To)[] Banners =
    [
        ("新春大紅包", "登入七天，天天加倍", "icon_gift", "#ff7a4a", "#a8102c"),
        ("龍門錦標賽", "獎池 88,000,000", "icon_trophy1", "#7a5cff", "#241070"),
        ("幸運轉盤", "每四小時免費轉一次", "icon_wheel", "#2ac8b0", "#0a4a6c"),
        ("小豬撲滿", "旋轉越多，存得越多", "icon_pig", "#ff8ac0", "#8a1870"),
    ];

    private static readonly (string Title, string Icon, string Color)[] Tiles =
    [
        ("諸神雷霆", "icon_bolt", "#ffb04a"),
        ("寶石礦坑", "icon_gem", "#6ac8ff"),
        ("幸運草原", "icon_clover", "#7be06a"),
        ("火焰之王", "icon_fire", "#ff7a5a"),
        ("魔法對決", "icon_wand", "#c08aff"),
        ("黃金皇冠", "icon_crown", "#ffd54a"),
        ("骰子夜總會", "icon_dice", "#ff8ac0"),
        ("騎士之盾", "icon_shield", "#8aa8ff"),
        ("派對時間", "icon_party", "#ff9a6a"),
    ];

    public static void Build(Node page)
    {
        BuildBanners(page.AddNode("Banners", 0, 112));
        BuildTiles(page.AddNode("Tiles", 0, -150));
    }

    private static void BuildBanners(Node parent)
    {
        var view = AddView(parent, BannerWidth, BannerHeight, 0);
        var grid = view.Node.AddNode("Pages").Add<Grid>(g => g.CellWidth = BannerWidth);
        var front = parent.AddNode("Front");
        // Depth 2 against the 1 of the scrolled area keeps the frame and the arrows in front of
        // the passing banners.
        front.Add<Panel>(panel => panel.Depth = 2);
        front.AddSprite("avatar_frame", 0, 0, BannerWidth + 16, BannerHeight + 16);
        var left = front.AddButton("round_purple", "", -440, 0);
        var right = front.AddButton("round_purple", "", 440, 0);
        var carousel = parent
            .AddNode("Carousel")
            .Add<AsyncScrollPanel>(c =>
            {
                (c.m_gridItem, c.m_Center) = (grid, grid.Node.Add<CenterOnChild>());
                c.m_fRunInterval = 4;
                c.m_gridTab = parent.AddNode("Dots", 0, -134).Add<Grid>(g => g.CellWidth = 30);
                (c.m_atTab, c.m_sTabEnableName, c.m_sTabDisableName) = (Atlas.Find("ui"), "page_on", "page_off");
                c.m_wcExtendScroll = grid.Node.Add<WrapContent>(wrap => wrap.ItemSize = BannerWidth);
                (c.m_spLeftArrow, c.m_spRightArrow) = (
                    left.Node.AddSprite("sign_back"),
                    right.Node.AddSprite("sign_next")
                );
                // The banners are handed over as loose nodes in the order of the table; nothing
                // here gives them a parent.
                for (var i = 0; i < Banners.Length; i++)
                    c.m_tfInspectorItem.Add(BuildBanner(i));
            });
        left.Click.Add(carousel.gotoPreviousItem);
        right.Click.Add(carousel.gotoNextItem);
    }

    /// <summary>
    /// Returns a node without a parent, named by its index in two digits, so that index 3 becomes
    /// "03".
    /// </summary>
    private static Node BuildBanner(int index)
    {
        var (title, text, icon, from, to) = Banners[index];
        var banner = new Node($"{index:00}");
        // A sprite without a picture: it only gives the banner its full size, while the children
        // do the drawing.
        banner.Add<Sprite>(size => size.SetSize(BannerWidth, BannerHeight));
        banner.Add<DragScroll>();
        var (halfWidth, halfHeight) = (BannerWidth / 2, BannerHeight / 2);
        banner
            .AddNode("Ground")
            .Add<MeshWidget>(ground =>
            {
                var (top, bottom) = (Color.FromHex(from), Color.FromHex(to));
                // The corners run from bottom left by way of the top to bottom right, at ±440 and
                // ±115. The two lower ones carry one colour and the two upper ones the other,
                // which makes the vertical gradient.
                ground.Vertices.AddRange([
                    new(new(-halfWidth, -halfHeight), bottom),
                    new(new(-halfWidth, halfHeight), top),
                    new(new(halfWidth, halfHeight), top),
                    new(new(halfWidth, -halfHeight), bottom),
                ]);
                // Two triangles that share the diagonal from corner 0 to corner 2; the indices
                // depend on the order of the vertices above.
                ground.Triangles.AddRange([0, 1, 2, 0, 2, 3]);
            });
        var rays = banner.AddSprite("rays", 270, 0, 520, 520);
        (rays.Material, rays.Alpha) = (Material.Additive, 0.35f);
        // One turn takes 50 seconds. It ends at 360 degrees, the same pose as 0, so the loop shows
        // no jump.
        rays.Node.Add<TweenRotation>(turn =>
            (turn.To, turn.Duration, turn.Style) = (new(0, 0, 360), 50, TweenStyle.Loop)
        );
        var picture = banner.AddSprite(icon, 270, 4, 150, 150);
        // The tween sets the whole position, so x is repeated as 270. The icon moves between -4
        // and 12, evenly around the 4 where it was placed.
        picture.Node.Add<TweenPosition>(sway =>
        {
            (sway.From, sway.To, sway.Duration) = (new(270, -4, 0), new(270, 12, 0), 1.6f);
            (sway.Curve, sway.Style) = (Curve.EaseInOut(0, 0, 1, 1), TweenStyle.PingPong);
        });
        banner.AddLabel(title, -390, 34, 62, TextStyle.Title, 480, Align.Left);
        banner.AddLabel(text, -386, -38, 28, TextStyle.Outlined, 480, Align.Left);
        return banner;
    }

    private static void BuildTiles(Node parent)
    {
        var view = AddView(parent, 960, 230, 40);
        var strip = view.Node.AddNode("Strip");
        // Nine tiles of 190 make 1710, well over the 960 of the window, so there are tiles in
        // reserve on both sides. They are hung in before the wrapping and centring components are
        // added to the strip.
        foreach (var (title, icon, color) in Tiles)
            BuildTile(strip.AddNode(title), title, icon, color);
        strip.Add<UIWrapGameUnit>(tiles => tiles.itemSize = TileWidth);
        strip.Add<CenterOnChild>();
    }

    private static void BuildTile(Node tile, string title, string icon, string color)
    {
        tile.Add<Sprite>(size => size.SetSize(TileWidth, 220));
        tile.Add<DragScroll>();
        var picture = tile.AddSprite("panel_gold", 0, 0, 182, 216);
        var light = picture.Node.AddSprite("glow", 0, 22, 220, 200);
        (light.Material, light.Color) = (Material.Additive, Color.FromHex(color));
        picture.Node.AddLabel(title, 0, -68, 25, TextStyle.Gold, 150);
        tile.AddSprite("shade", 0, 18, 120, 120).Alpha = 0.5f;
        tile.AddNode("Hidden");
        tile.AddSprite(icon, 0, 22, 104, 104);
    }

    /// <summary>
    /// The softness blurs only the left and right edges: the tiles fade over 40, while the banners
    /// pass 0 and are cut off sharply under their frame.
    /// </summary>
    private static ScrollView AddView(Node parent, int width, int height, int softness)
    {
        var area = parent.AddNode("Area");
        area.Add<Panel>(panel =>
        {
            (panel.Clipping, panel.Depth, panel.Softness) = (Clipping.Soft, 1, new(softness, 0));
            panel.BaseClip = Rect.Around(default, new(width, height));
        });
        return area.Add<ScrollView>(view =>
            (view.Movement, view.ContentOrigin, view.RestrictWithinPanel) = (Movement.Horizontal, Pivot.Center, false)
        );
    }
}
