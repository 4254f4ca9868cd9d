using System.Collections.Concurrent;

namespace Engine;

/// <summary>
/// A recipe for a tree of nodes that is built as often as needed. Templates that others ask for by name are
/// registered at start; a component that only needs its own rows holds the template itself.
/// </summary>
public sealed class Template(Func<Node> build)
{
    /// <summary>Scenes register theirs while others are already shown.</summary>
    private static readonly ConcurrentDictionary<string, Template> Named = [];

    public static void Register(string name, Func<Node> build) => Named[name] = new Template(build);

    public static Template? Find(string name) => Named.GetValueOrDefault(name);

    /// <summary>Builds one copy; its components are created before this returns if the parent is live and active.</summary>
    public Node Create(Node? parent = null)
    {
        var node = build();
        node.Parent = parent;
        return node;
    }

    public T Create<T>(Node? parent = null)
        where T : class => Create(parent).Need<T>();
}
