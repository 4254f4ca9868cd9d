using Engine;

namespace Lobby;

/// <summary>
/// What lies behind the games: the valley at night. The cards cover most of it, so nothing moves in it: between them it
/// would look like specks. Its light is painted in.
/// </summary>
internal static class HallScenery
{
    public static void Build(Node hall) => hall.AddScenery("scenery", LobbyScene.Art);

    /// <summary>Light that plays over the games' frames.</summary>
    public static void AddGlints(Node hall)
    {
        var front = hall.AddNode("Front");
        front.Add<Panel>(panel => panel.Depth = 4);
        front.AddGlints(0, 0, 1300, 500);
    }
}
