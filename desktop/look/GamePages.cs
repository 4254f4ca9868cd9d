using Games.Kit;

namespace Desktop;

/// <summary>Each game, from the moment on when its machine has let the player in.</summary>
internal static class GamePages
{
    public static IEnumerable<string> Names => GameBook.All.Select(NameOf);

    public static Action<RealGame>? Find(string name) =>
        GameBook.All.FirstOrDefault(game => NameOf(game) == name) is { } found
            ? page => page.EnterGame(found.Number)
            : null;

    private static string NameOf(IGame game) => $"game{game.Number:00}";
}
