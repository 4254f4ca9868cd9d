using Engine;

namespace Lobby;

/// <summary>
/// What lies behind the games: the valley at night, with lanterns that rise from it. The cards cover most of it, so its
/// light is painted in: large turning lights would cost more to draw than all the rest.
/// </summary>
internal static class HallScenery
{
    public static void Build(Node hall)
    {
        hall.AddScenery("scenery", LobbyScene.Art);
        AddLanterns(hall);
    }

    /// <summary>Light that plays over the games' frames.</summary>
    public static void AddGlints(Node hall)
    {
        var front = hall.AddNode("Front");
        front.Add<Panel>(panel => panel.Depth = 4);
        front.AddGlints(0, 0, 1300, 500);
    }

    private static void AddLanterns(Node hall) =>
        hall.AddNode("Lanterns", 0, -220)
            .Add<Particles>(lanterns =>
            {
                (lanterns.Atlas, lanterns.SpriteNames) = (Atlas.Find(LobbyScene.Art), ["lantern"]);
                (lanterns.Rate, lanterns.Life, lanterns.Limit) = (0.7f, (18, 26), 24);
                (lanterns.Direction, lanterns.Speed) = ((78, 102), (18, 40));
                (lanterns.Size, lanterns.Spread) = ((0.3f, 0.7f), new(1700, 40));
                lanterns.AlphaOverLife = new Curve(new(0, 0), new(0.1f, 1), new(0.7f, 1), new(1, 0));
                lanterns.Prewarm(20);
            });
}
