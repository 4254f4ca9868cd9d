using Engine;

namespace Games.Kit;

/// <summary>All games of this program.</summary>
public static class GameBook
{
    /// <summary>In the order of their numbers.</summary>
    public static IReadOnlyList<IGame> All { get; } =
    [.. Implementations.CreateAll<IGame>().OrderBy(game => game.Number)];

    public static IGame? Find(int number) => All.FirstOrDefault(game => game.Number == number);

    /// <summary>Lets the client load every game's scene by its name.</summary>
    public static void RegisterScenes()
    {
        foreach (var game in All)
            Scenes.Register(SceneName(game.Number), game.BuildScene);
    }

    public static string SceneName(int number) => $"Game{number:00}";
}
