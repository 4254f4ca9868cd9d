using Engine;

namespace Lobby;

public static class EventHosts
{
    /// <summary>The figure "hero" that presents an event: it rises from behind its "stand" and waves "hero_arm".</summary>
    public static Node AddHost(this Node parent, float x, float y, string art)
    {
        var place = parent.AddNode("Host", x, y);
        place.AddLight("glow", 0, 140, 460);
        var hero = place.AddSprite("hero", 0, 162, atlas: art).Node.Swaying(1.5f, 1.7f);
        hero.AddNode("Arm", 46, -46).Swaying(9, 0.6f).AddSprite("hero_arm", atlas: art);
        place.AddSprite("stand", atlas: art);
        place.AddGlints(0, 60, 220, 120);
        return place;
    }
}
