using Engine;

namespace Lobby;

public static class EventHosts
{
    /// <summary>The figure "hero" that presents an event, rising from behind its "stand".</summary>
    public static void AddHost(this Node parent, float x, float y, string art)
    {
        var place = parent.AddNode("Host", x, y);
        place.AddLight("glow", 0, 140, 460);
        place.AddFigure("hero", 0, 168, art);
        place.AddSprite("stand", atlas: art);
        place.AddGlints(0, 60, 220, 120);
    }
}
