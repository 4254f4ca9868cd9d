using Engine;

namespace Desktop;

/// <summary>Every scene that can be opened by name. Whoever has one to show derives from <see cref="LookPages"/>.</summary>
internal static class SceneBook
{
    private static readonly LookPages[] All = Implementations.CreateAll<LookPages>();

    public static IEnumerable<LobbyPage> InLobby => All.SelectMany(pages => pages.InLobby);

    public static void RegisterAll() => Array.ForEach(All, pages => pages.RegisterScenes());
}
