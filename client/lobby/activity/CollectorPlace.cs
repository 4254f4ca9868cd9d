using System.Numerics;
using Engine;
using Public;

namespace Lobby;

/// <summary>
/// Puts a collector where it covers nothing of the game: in the upper left corner with its bubbles below or, where a game
/// has a <see cref="TakenCorner"/>, small on the control panel beside the spin button with its bubbles above.
/// </summary>
public sealed class CollectorPlace : Component
{
    /// <summary>Of a collector's texts: on the control panel they shrink by a sixth.</summary>
    public const int FontSize = 20;

    private const float PanelScale = 0.78f;

    /// <summary>On the control panel bubbles shrink less than the collector, so that they can be read.</summary>
    private const float BubbleScale = 1;

    /// <summary>The same for what hangs from the lower edge of an emblem: its bar and the time left.</summary>
    private const float FootScale = 1.08f;
    private const float FootTop = -45;

    private Node corner = null!;
    private Node gap = null!;

    /// <summary>On the control panel a half that has slid to the left would lie over the win.</summary>
    private Panel window = null!;

    /// <param name="corner">For a collector whose place in the corner is not the usual one.</param>
    public static Node Build(Node root, Node? corner = null)
    {
        corner ??= root.AddEdge("Corner", left: 0).AddNode("Middle", 62, 216);
        var gap = root.AddEdge("ControlPanel", bottom: 0).AddNode("Middle", 389, 84);
        gap.LocalScale = new(PanelScale, PanelScale, 1);
        var node = corner.AddNode("Place");
        var window = node.Add<Panel>(panel =>
        {
            panel.Depth = ActivityGameRoot.Depth - 3;
            panel.BaseClip = new(-76, -114, 500, 614);
        });
        root.Add<CollectorPlace>(place => (place.corner, place.gap, place.window) = (corner, gap, window));
        return node;
    }

    /// <summary>Holds something of this height that hangs at <paramref name="y"/> in the corner, and stands on the collector elsewhere.</summary>
    public static Node AddBubble(Node collector, float y, float height, float scale = BubbleScale) =>
        collector
            .AddNode("Bubble", 0, y)
            .Add<Bubble>(bubble => (bubble.Y, bubble.Height, bubble.Scale) = (y, height, scale))
            .Node;

    /// <summary>
    /// Holds what stands below the emblem, with places measured from its middle. On the control panel it shrinks less than
    /// the emblem, so that its words can be read.
    /// </summary>
    public static Node AddFoot(Node collector) => collector.AddNode("Foot").Add<Foothold>().Node;

    /// <summary>
    /// Holds a collector that is folded to less than half its size: 88 wide, from 36 above its middle to 76 below it. On the
    /// control panel it keeps its size, or nobody could read it.
    /// </summary>
    public static Node AddFolded(Node place) => place.AddNode("Folded").Add<Folded>().Node;

    /// <summary>The middle of such a bubble at this moment: where a flight into the collector may begin.</summary>
    public static Vector3 Beside(float y, float height) =>
        TakenCorner.IsShown ? new(11, 43 + height / 2, 0) : new(0, y, 0);

    protected override void OnLateUpdate()
    {
        var isCrowded = TakenCorner.IsShown;
        var isPanelCovered = PlayController.IsChoosingCount || SuperWinOverlay.IsShown;
        window.Alpha = HelpBook.IsOpen || isCrowded && isPanelCovered ? 0 : 1;
        var clipping = isCrowded ? Clipping.Soft : Clipping.None;
        if (clipping != window.Clipping)
            (window.Clipping, window.Node.Parent) = (clipping, isCrowded ? gap : corner);
    }

    private sealed class Foothold : Component
    {
        protected override void OnLateUpdate()
        {
            var scale = TakenCorner.IsShown ? FootScale : 1;
            (Node.LocalPosition, Node.LocalScale) = (new(0, (1 - scale) * FootTop, 0), new(scale, scale, 1));
        }
    }

    private sealed class Folded : Component
    {
        protected override void OnLateUpdate()
        {
            var scale = TakenCorner.IsShown ? 1 / PanelScale : 1;
            (Node.LocalPosition, Node.LocalScale) = (
                TakenCorner.IsShown ? default : new(-14, 20, 0),
                new(scale, scale, 1)
            );
        }
    }

    private sealed class Bubble : Component
    {
        public float Y { get; set; }

        public float Height { get; set; }

        public float Scale { get; set; }

        protected override void OnLateUpdate()
        {
            var scale = TakenCorner.IsShown ? Scale : 1;
            (Node.LocalPosition, Node.LocalScale) = (Beside(Y, Height * scale), new(scale, scale, 1));
        }
    }
}
