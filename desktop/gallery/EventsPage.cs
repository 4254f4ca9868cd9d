/*
 * Shows two scrolling parts: a carousel of event pictures driven by EventScreen, and a long row of
 * tiles laid out by UIBetterGrid. The carousel gets three picture widgets side by side and four
 * textures, which Burst paints pixel by pixel in place of image files. It is opened only when all
 * its references are set. The row is given its full extent by hand before its view is reset.
 */
using Engine;

namespace Desktop;

/// <summary>Pictures that slide on by themselves, each with a link; below, a row that hides what is out of view.</summary>
internal static class EventsPage
{
    private const int PageWidth = 1000;
    private const int PageHeight = 400;
    private const int TileSize = 118;
    private const int Tiles = 40;

    private static readonly (string From, string To)[] Colors =
    [
        ("#ff8a3c", "#c8142c"),
        ("#6ac8ff", "#2a3cc8"),
        ("#8ae06a", "#0a7a5c"),
        ("#ffd54a", "#e0601a"),
    ];

    private static readonly string[] Icons = ["gift", "gem", "star", "crown", "bell", "fire", "heart", "dice"];

    public static void Build(Node page)
    {
        var window = page.AddNode("Carousel", 0, 102);
        // it is made for the whole screen
        window.LocalScale = new(0.58f, 0.58f, 1);
        BuildCarousel(window);
        BuildRow(page.AddNode("Row", 0, -164));
    }

    private static void BuildCarousel(Node window)
    {
        var ground = window.AddSprite("banner_bg", 0, 0, PageWidth + 80, PageHeight + 150);
        var area = window.AddNode("Area", 0, 14);
        area.Add<Panel>(panel =>
        {
            (panel.Clipping, panel.Depth) = (Clipping.Soft, 1);
            panel.BaseClip = Rect.Around(default, new(PageWidth, PageHeight));
        });
        var view = area.Add<ScrollView>(v => v.Movement = Movement.Horizontal);
        // Sides -1, 0 and 1 give x = -1000, 0 and 1000. The order matters, as the array is read
        // below as left, centre and right. The clip is one page wide, so at rest only the centre
        // one shows.
        var pictures = Enumerable.Range(-1, 3).Select(side => AddPicture(area, side * PageWidth)).ToArray();
        var front = window.AddNode("Front");
        front.Add<Panel>(panel => panel.Depth = 2);
        var events = window.Add<EventScreen>(screen =>
        {
            (screen.m_ScrollView, screen.m_BackgroundSprite, screen.m_Atlas) = (view, ground, Atlas.Find("ui"));
            screen.m_Grid = area.AddNode("Grid").Add<Grid>(grid => grid.CellWidth = PageWidth);
            (screen.m_GridLeft, screen.m_GridCenter, screen.m_GridRight) = (pictures[0], pictures[1], pictures[2]);
            screen.m_BtnClose = front.AddButton("close_1", "", PageWidth / 2 + 26, PageHeight / 2 + 60);
            screen._listFileTexture.AddRange(Colors.Select(color => new EventScreen.FileTexture(Burst(color))));
        });
        // Comes after the initializer, when the view, pictures, button and textures are all in
        // place.
        events.SetActiveOpen(true);
    }

    private static Picture AddPicture(Node area, float x)
    {
        var picture = area.AddNode("Picture", x, 0).Add<Picture>(p => p.SetSize(PageWidth, PageHeight));
        picture.Node.Add<DragScroll>();
        return picture;
    }

    /// <summary>A sun with rays, in two colours.</summary>
    private static Texture Burst((string From, string To) colors)
    {
        const int rays = 11;
        // Painted at half the size, 500 by 200, and stretched by the picture widget; that takes a
        // quarter of the pixels.
        var (width, height) = (PageWidth / 2, PageHeight / 2);
        var (from, to) = (Color.FromHex(colors.From), Color.FromHex(colors.To));
        // Four bytes for each pixel in the order red, green, blue, alpha.
        var pixels = new byte[width * height * 4];
        for (var i = 0; i < width * height; i++)
        {
            // Column and row of the pixel, measured from the middle: pixel 0 becomes (-250, -100).
            var (x, y) = (i % width - width / 2f, i / width - height / 2f);
            var distance = MathF.Sqrt(x * x + y * y) / width;
            // Swings between 0 and 1 eleven times around the circle. The count must be whole, or a
            // seam would show where the angle jumps from π to -π.
            var ray = MathF.Sin(MathF.Atan2(y, x) * rays) * 0.5f + 0.5f;
            // Full white up to a distance of 0.06, gone from 0.16 on; at 0.11 it is half.
            var glow = Math.Clamp(0.16f - distance, 0, 0.1f) * 10;
            // The factor 8 turns the soft wave into rays with narrow edges: below 0.5 nothing is
            // added, from 0.625 on the full quarter.
            var color = Color.Lerp(from, to, distance * 1.6f + Math.Clamp((ray - 0.5f) * 8, 0, 1) * 0.25f);
            color = Color.Lerp(color, Color.White, glow);
            (pixels[i * 4], pixels[i * 4 + 1]) = ((byte)(color.R * 255), (byte)(color.G * 255));
            (pixels[i * 4 + 2], pixels[i * 4 + 3]) = ((byte)(color.B * 255), 255);
        }
        return new(width, height, pixels);
    }

    private static void BuildRow(Node parent)
    {
        var view = parent.AddScrollArea(0, 10, 880, TileSize, Movement.Horizontal);
        var row = view.Node.AddNode("Tiles");
        for (var i = 0; i < Tiles; i++)
        {
            // The tiles are all made at the same spot; the grid component added afterwards spreads
            // them out.
            var tile = row.AddSprite("panel_gold", 0, 0, TileSize - 4, TileSize - 4);
            tile.Node.Add<DragScroll>();
            tile.Node.AddSprite($"icon_{Icons[i % Icons.Length]}", 0, 0, 62, 62);
        }
        row.Add<UIBetterGrid>(grid => grid.itemSize = TileSize);
        // Stated outright, so that the scroll range does not depend on which tiles are showing.
        // The first tile is centred on 0, so the content starts at -59 and is 40 × 118 = 4720
        // wide.
        view.WholeContent = new(-TileSize / 2, -TileSize / 2, Tiles * TileSize, TileSize);
        // Needs the extent set just before it to find the starting position.
        view.ResetPosition();
    }
}
