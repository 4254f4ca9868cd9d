using Engine;

namespace Desktop;

/// <summary>
/// Every widget and effect, live on pages that one turns with the list on the left or the arrow keys. Each page is also
/// a scene of its own, "gallery/TITLE".
/// </summary>
internal static class Gallery
{
    /// <summary>The room that a page has around its node.</summary>
    public const int Width = 980;
    public const int Height = 540;

    private static readonly List<(string Title, Action<Node> Build)> Known = [];

    public static IReadOnlyList<(string Title, Action<Node> Build)> Pages => Known;

    /// <summary>Adds a page; <paramref name="build"/> hangs its content under the node it is given, around its middle.</summary>
    public static void Page(string title, Action<Node> build)
    {
        var number = Known.Count;
        Known.Add((title, build));
        Scenes.Register($"gallery/{title}", root => Build(root, number));
    }

    public static void Build(Node root) => Build(root, 0);

    private static void Build(Node root, int page)
    {
        Assets.Load("ui");
        Sky.Build(root);
        root.AddNode("Gallery").Add<GalleryFrame>(frame => frame.Page = page);
    }
}
