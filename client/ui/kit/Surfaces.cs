using System.Numerics;
using Engine;

/// <summary>What content stands on: windows, their frames and titles, cards and rows.</summary>
public static class Surfaces
{
    /// <summary>The painted picture behind a screen. Its ground lies at the same place in a window of any shape.</summary>
    public static Sprite AddScenery(this Node parent, string sprite, string atlas)
    {
        var picture = parent.AddSprite(sprite, atlas: atlas);
        picture.Node.Add<Backdrop>();
        return picture;
    }

    /// <summary>A window that is closed until <see cref="Popup.Open"/>.</summary>
    public static Popup AddPopup(this Node parent, string title, int width, int height, Tone tone = Tone.Violet)
    {
        var popup = Popup.Build(nameof(Popup), title, width, height, tone);
        popup.Node.Active = false;
        popup.Node.Parent = parent;
        return popup;
    }

    /// <summary>Lacquer between golden rails, with jewelled corners. It takes 36 units on each side.</summary>
    public static Sprite AddFrame(this Node parent, int width, int height, Tone tone = Tone.Violet)
    {
        var frame = parent.AddSprite(tone.Of("window"), 0, 0, width, height).Adorned();
        var (right, top) = (width / 2 - 22, height / 2 - 22);
        foreach (var side in (int[])[-1, 1])
        {
            AddStuds(frame.Node, new(-right, side * top), new(right, side * top));
            AddStuds(frame.Node, new(side * right, -top), new(side * right, top));
        }
        return frame;
    }

    /// <summary>Light and diamonds on a window's ground, and jewels at its corners.</summary>
    public static Sprite Adorned(this Sprite window)
    {
        var (width, height) = (window.Width, window.Height);
        window.Node.AddSprite("window_light", 0, 0, width - 70, height - 70);
        window.Node.AddSprite("window_quilt", 0, 0, width - 72, height - 72).Kind = SpriteKind.Tiled;
        var (right, top) = (width / 2 - 22, height / 2 - 22);
        foreach (var (x, y) in new[] { (-right, -top), (-right, top), (right, -top), (right, top) })
            window.Node.AddSprite("window_corner", x, y);
        return window;
    }

    /// <summary>A winged ribbon with a word on it.</summary>
    public static Label AddTitle(this Node parent, string title, float x, float y, int width = 420)
    {
        var ribbon = parent.AddNode("Title", x, y);
        ribbon.AddSprite("window_wing", -width / 2 - 4, 12).Flip = Flip.Horizontal;
        ribbon.AddSprite("window_wing", width / 2 + 4, 12);
        ribbon.AddSprite("panel_title", 0, 0, width, 84);
        return ribbon.AddLabel(title, 0, 6, 36, TextStyle.Title, width - 130);
    }

    /// <summary>A lit plate in a golden rim, for one offer or prize. Content hangs on its node.</summary>
    public static Sprite AddCard(this Node parent, float x, float y, int width, int height, Tone tone = Tone.Violet)
    {
        var card = parent.AddSprite(tone.Of("card"), x, y, width, height);
        card.Node.AddSprite("window_light", 0, 0, width - 20, height - 20);
        return card.Draggable();
    }

    /// <summary>A line of a list; the player's own is golden. Content hangs on its node.</summary>
    public static Sprite AddRow(this Node parent, int width, int height, bool own = false, float x = 0, float y = 0) =>
        parent.AddSprite(own ? "row_own" : "row", x, y, width, height).Draggable();

    private static void AddStuds(Node frame, Vector2 from, Vector2 to)
    {
        const int apart = 52;
        var gaps = (int)(Vector2.Distance(from, to) / apart);
        for (var i = 1; i < gaps; i++)
        {
            var place = Vector2.Lerp(from, to, (float)i / gaps);
            frame.AddSprite("window_stud", place.X, place.Y);
        }
    }

    private static Sprite Draggable(this Sprite surface)
    {
        surface.Node.Add<DragScroll>();
        return surface;
    }
}
