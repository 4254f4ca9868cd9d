namespace Engine;

/// <summary>What hands its alpha down to everything below its node.</summary>
internal interface IFades
{
    float FinalAlpha { get; }
}

internal static class Fading
{
    /// <summary>The nearest that fades whatever hangs on this node.</summary>
    public static IFades? Above(Node node)
    {
        for (var up = node.Parent; up != null; up = up.Parent)
            // a widget's alpha already holds that of a panel on the same node
            if (((IFades?)up.Get<Widget>() ?? up.Get<Panel>()) is { } found)
                return found;
        return null;
    }
}
