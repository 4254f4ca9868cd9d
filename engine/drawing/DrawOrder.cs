namespace Engine;

/// <summary>
/// Everything that is drawn, from back to front: panels by depth, within a panel widgets by depth, equal ones in the
/// order of the tree. It is only worked out again after the tree or a depth has changed.
/// </summary>
public static class DrawOrder
{
    private const int DepthLimit = 1 << 19;

    private static readonly List<(long Key, Widget Widget)> Found = [];
    private static readonly List<Panel> Panels = [];
    private static readonly List<long> Ranks = [];
    private static readonly List<Widget> Sorted = [];
    private static int version = -1;

    /// <summary>All running widgets, the topmost last; faded and clipped ones included.</summary>
    public static IReadOnlyList<Widget> Widgets => Current();

    internal static void Changed() => version = -1;

    internal static List<Widget> Current()
    {
        if (version == Stage.TreeVersion)
            return Sorted;
        version = Stage.TreeVersion;
        Panels.Clear();
        Found.Clear();
        Sorted.Clear();
        foreach (var root in Stage.DrawnRoots)
            Collect(root, 0);
        RankPanels();
        for (var i = 0; i < Found.Count; i++)
        {
            var (panel, widget) = Found[i];
            var depth = (long)Math.Clamp(widget.Depth, -DepthLimit, DepthLimit - 1) + DepthLimit;
            Found[i] = (Ranks[(int)panel] << 44 | depth << 24 | (uint)i, widget);
        }
        Found.Sort(static (a, b) => a.Key.CompareTo(b.Key));
        foreach (var (_, widget) in Found)
            Sorted.Add(widget);
        return Sorted;
    }

    /// <param name="panel">The number of the panel above; 0 for none.</param>
    private static void Collect(Node node, int panel)
    {
        if (!node.ActiveInTree)
            return;
        if (node.Get<Panel>() is { } own)
        {
            Panels.Add(own);
            panel = Panels.Count;
        }
        for (var i = 0; i < node.Components.Count; i++)
            if (node.Components[i] is Widget { Running: true } widget)
                Found.Add((panel, widget));
        for (var i = 0; i < node.Children.Count; i++)
            Collect(node.Children[i], panel);
    }

    /// <summary>What hangs in no panel is drawn as if it hung in a first one of depth 0.</summary>
    private static void RankPanels()
    {
        var order = Enumerable.Range(0, Panels.Count + 1).OrderBy(i => i == 0 ? 0 : Panels[i - 1].Depth).ToArray();
        Ranks.Clear();
        Ranks.AddRange(order.Select(_ => 0L));
        for (var rank = 0; rank < order.Length; rank++)
            Ranks[order[rank]] = rank;
    }
}
