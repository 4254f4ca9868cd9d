using Engine;

namespace Lobby;

/// <summary>
/// Puts a collector where it covers nothing of the game: in the upper left corner or, where a game has a
/// <see cref="TakenCorner"/>, small on the control panel beside the spin button.
/// </summary>
public sealed class CollectorPlace : Component
{
    private const float PanelScale = 0.6f;

    private Node corner = null!;
    private Node gap = null!;

    /// <summary>On the control panel there is no room for bubbles, or for a half that has slid aside.</summary>
    private Panel window = null!;

    /// <param name="corner">For a collector whose place in the corner is not the usual one.</param>
    public static Node Build(Node root, Node? corner = null)
    {
        corner ??= root.AddEdge("Corner", left: 0).AddNode("Middle", 62, 216);
        var gap = root.AddEdge("ControlPanel", bottom: 0).AddNode("Middle", 396, 58);
        gap.LocalScale = new(PanelScale, PanelScale, 1);
        var node = corner.AddNode("Place");
        var window = node.Add<Panel>(panel =>
        {
            panel.Depth = BoardGamePage.Depth - 3;
            panel.BaseClip = new(-70, -96, 140, 166);
        });
        root.Add<CollectorPlace>(place => (place.corner, place.gap, place.window) = (corner, gap, window));
        return node;
    }

    protected override void OnLateUpdate()
    {
        var isCrowded = TakenCorner.IsShown;
        var clipping = isCrowded ? Clipping.Soft : Clipping.None;
        if (clipping != window.Clipping)
            (window.Clipping, window.Node.Parent) = (clipping, isCrowded ? gap : corner);
    }
}
