using System.Numerics;

namespace Games.Kit;

/// <summary>A ring seen at an angle: its places lie in even steps on an ellipse, the lowest one nearest and largest.</summary>
/// <param name="Size">Of the whole ellipse.</param>
/// <param name="Far">How large things are at its top.</param>
/// <param name="Near">How large they are at its bottom.</param>
public sealed record Ellipse(Vector2 Size, float Far = 0.6f, float Near = 1)
{
    /// <summary>Where one of the places lies, and how large a thing looks there.</summary>
    /// <param name="turn">How far the ring has turned, in places: place 3 is in front at 3.</param>
    public (Vector2 Position, float Scale) At(int place, int places, float turn = 0)
    {
        var (sin, cos) = MathF.SinCos((place - turn) * MathF.Tau / places);
        // the near half spreads, the far half draws together
        var scale = Far + (Near - Far) * (1 + cos) / 2;
        var spread = 1 + scale - (Near + Far) / 2;
        return (new(sin * Size.X / 2 * spread, -cos * Size.Y / 2), scale);
    }
}
