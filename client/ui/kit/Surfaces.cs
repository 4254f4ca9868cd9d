using Engine;

/// <summary>What content stands on: windows, their frames and titles, cards and rows.</summary>
public static class Surfaces
{
    /// <summary>A window that is closed until <see cref="Popup.Open"/>.</summary>
    public static Popup AddPopup(this Node parent, string title, int width, int height, Tone tone = Tone.Violet)
    {
        var popup = Popup.Build(nameof(Popup), title, width, height, tone);
        popup.Node.Active = false;
        popup.Node.Parent = parent;
        return popup;
    }

    /// <summary>Stone between golden rails, with jewelled corners. It takes 36 units on each side.</summary>
    public static Sprite AddFrame(this Node parent, int width, int height, Tone tone = Tone.Violet)
    {
        var frame = parent.AddSprite(tone.Of("window"), 0, 0, width, height);
        frame.Node.AddSprite("window_light", 0, 0, width - 70, height - 70);
        foreach (var (right, up) in new[] { (-1, -1), (-1, 1), (1, -1), (1, 1) })
            frame.Node.AddSprite("window_corner", right * (width / 2 - 24), up * (height / 2 - 24));
        return frame;
    }

    /// <summary>A winged ribbon with a word on it.</summary>
    public static Label AddTitle(this Node parent, string title, float x, float y, int width = 420)
    {
        var ribbon = parent.AddNode("Title", x, y);
        ribbon.AddSprite("window_wing", -width / 2 + 6, 14).Flip = Flip.Horizontal;
        ribbon.AddSprite("window_wing", width / 2 - 6, 14);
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

    private static Sprite Draggable(this Sprite surface)
    {
        surface.Node.Add<DragScroll>();
        return surface;
    }
}
