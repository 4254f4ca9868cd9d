/*
 * Builds a detached node with one glowing lamp for each side, which the caller has to put into a
 * scene.
 */
using Engine;

namespace Lobby;

/// <summary>Lamps at both edges of a window that is wider than the hall.</summary>
internal static class SideFrameScene
{
    public static Node Build()
    {
        var frame = new Node("LobbySideFrame");
        AddLamp(frame, true);
        AddLamp(frame, false);
        return frame;
    }

    private static void AddLamp(Node frame, bool isLeft)
    {
        var light = frame.AddSprite("glow", width: 420, height: 760);
        (light.Material, light.Color) = (Material.Additive, Color.FromHex("#ffb86a50"));
        // Half of the 420 lies beyond the edge, so the middle of the glow falls on it. The side
        // left null stays unanchored, which keeps the width.
        light.AnchorTo(null, isLeft ? -210 : null, isLeft ? null : -210, bottom: -20);
        light.Node.Add<TweenAlpha>(breath =>
        {
            (breath.From, breath.To, breath.Duration) = (0.2f, 0.4f, 2.6f);
            (breath.Style, breath.Curve) = (TweenStyle.PingPong, Curve.Of(Ease.InOutSine));
        });
    }
}
