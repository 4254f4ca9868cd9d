/*
 * Adds a short flash to any node: a coloured flare with a white glow inside, driven by one tween
 * that also removes them. Callers need not keep or clean up anything.
 */
using System.Numerics;
using Engine;

namespace Game39;

public static class Flares
{
    private const float Seconds = 0.5f;

    /// <summary>A flash that swells and goes out.</summary>
    public static void AddFlare(this Node layer, Vector2 place, int size, string color)
    {
        var flare = layer.AddLight("flare", place.X, place.Y, size, color);
        // As a child the glow grows with the flare, but its alpha has to be set by itself below.
        var core = flare.Node.AddLight("glow", 0, 0, size, "#ffffff");
        Tween
            .Value(
                0,
                1,
                Seconds,
                share =>
                {
                    // Grows from half to one and a half times its size while it fades from full to
                    // nothing.
                    flare.Node.LocalScale = new(0.5f + share, 0.5f + share, 1);
                    flare.Alpha = core.Alpha = 1 - share;
                }
            )
            .Ease(Ease.OutQuad)
            .Bind(flare)
            .OnDone(flare.Node.Destroy);
    }
}
