/*
 * Builds a scrolling region under a parent node: an inset backdrop, a clipped panel and a bar at
 * its side or foot. The pieces are made in order of need, since the view takes the finished bar
 * and the key handler takes the view. Only the view is handed back.
 */
using Engine;

/// <summary>A sunken window onto content that scrolls, with its bar.</summary>
public static class ScrollArea
{
    private const int Bar = 18;

    public static ScrollView AddScrollArea(
        this Node parent,
        float x,
        float y,
        int width,
        int height,
        Movement movement = Movement.Vertical
    )
    {
        parent.AddSprite("panel_inset", x, y, width + 16, height + 16);
        var area = parent.AddNode("Area", x, y);
        // One above the nearest enclosing panel: depth 3 there gives 4 here, and no such panel
        // gives 1.
        area.Add<Panel>(panel =>
        {
            (panel.Clipping, panel.Depth) = (Clipping.Soft, (parent.GetAbove<Panel>()?.Depth ?? 0) + 1);
            panel.BaseClip = Rect.Around(default, new(width, height));
        });
        var upright = movement == Movement.Vertical;
        var track = upright
            ? parent.AddSprite("scroll_back", x + width / 2 + 22, y, Bar, height)
            : parent.AddSprite("scroll_back", x, y - height / 2 - 22, width, Bar);
        var handle = track.Node.AddSprite("scroll_thumb", 0, 0, track.Width - 4, track.Height - 4);
        var bar = track.Node.Add<ScrollBar>(b =>
        {
            (b.Background, b.Foreground) = (track, handle);
            b.Direction = upright ? FillDirection.TopToBottom : FillDirection.LeftToRight;
        });
        var content = area.Add<ScrollView>(view =>
        {
            (view.Movement, view.BarVisibility) = (movement, BarVisibility.WhenNeeded);
            if (upright)
                view.VerticalBar = bar;
            else
                view.HorizontalBar = bar;
        });
        // Added after the view, which ScrollKeys looks up on this same node when it is created;
        // its arrows set vertical momentum only.
        if (upright)
            area.Add<ScrollKeys>();
        return content;
    }
}
