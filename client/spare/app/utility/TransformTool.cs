using Engine;

/// <summary>Names objects by their way through the tree.</summary>
public static class TransformTool
{
    /// <summary>From just below the parent down to the child, or from the root when it lies elsewhere.</summary>
    public static string GetPathFrom(Node child, Node parent) =>
        string.Join('/', Upwards(child).TakeWhile(node => node != parent).Reverse().Select(node => node.Name));

    /// <param name="maxLevel">How many ancestors to name; 0 for all, less for none.</param>
    public static string GetPath(Node transform, int maxLevel)
    {
        var count = maxLevel == 0 ? int.MaxValue : Math.Max(maxLevel, 0) + 1;
        return string.Join('/', Upwards(transform).Take(count).Reverse().Select(node => node.Name));
    }

    /// <summary>The object from which the path leads to the child.</summary>
    public static Node? GetRoot(Node child, string path) =>
        path.Length == 0 ? child
        : path[0] == '/' ? child.Parent
        : Upwards(child).ElementAtOrDefault(path.Count(character => character == '/') + 1);

    private static IEnumerable<Node> Upwards(Node? node)
    {
        for (; node != null; node = node.Parent)
            yield return node;
    }
}
