using System.Numerics;

namespace Engine;

/// <summary>Finds what the pointer hits: of all areas under it, the one that is drawn on top.</summary>
public static class HitTest
{
    public static Node? Top(Vector2 canvas)
    {
        Node? top = null;
        var topPlace = float.MinValue;
        foreach (var area in HitArea.All)
        {
            if (!area.Contains(canvas) || !MayHit(area, canvas))
                continue;
            var place = PlaceOf(area.Node);
            // a list whose first item stands where it does must not take that item's press
            if (place > topPlace || (place == topPlace && !IsBelow(top!, area.Node)))
                (top, topPlace) = (area.Node, place);
        }
        return top;
    }

    /// <summary>The one that is drawn over the others.</summary>
    internal static Node? Topmost(IEnumerable<Node> nodes) => nodes.MaxBy(PlaceOf);

    /// <summary>Whether the clipping panels above a node show this point.</summary>
    internal static bool InPanels(Node node, Vector2 canvas)
    {
        for (var panel = node.GetAbove<Panel>(); panel != null; panel = panel.Node.Parent?.GetAbove<Panel>())
        {
            if (panel.Clipping == Clipping.None)
                continue;
            var local = panel.Node.ToLocal(new Vector3(canvas, 0));
            if (!panel.FinalClip.Contains(new Vector2(local.X, local.Y)))
                return false;
        }
        return true;
    }

    private static bool MayHit(HitArea area, Vector2 canvas)
    {
        if (area.Node.Get<Widget>() is { IsVisible: false })
            return false;
        return area.Node.GetAbove<HitTester>() is { Running: true } tester
            ? tester.Accepts(area, canvas)
            : !Input.IgnoreInput;
    }

    /// <summary>
    /// Where an area stands in the drawing order: at its widget. One without lies just under the lowest widget below its
    /// node, else just over the one above it.
    /// </summary>
    private static float PlaceOf(Node node)
    {
        var drawn = DrawOrder.Current();
        if (node.Get<Widget>() is { } own)
            return drawn.IndexOf(own);
        for (var i = 0; i < drawn.Count; i++)
            if (IsBelow(drawn[i].Node, node))
                return i - 0.5f;
        return node.GetAbove<Widget>() is { } above ? drawn.IndexOf(above) + 0.5f : -1;
    }

    private static bool IsBelow(Node node, Node top)
    {
        for (var up = node.Parent; up != null; up = up.Parent)
            if (up == top)
                return true;
        return false;
    }
}
