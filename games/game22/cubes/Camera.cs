using System.Numerics;

namespace Game22;

/// <summary>How the player sees a pool: from above and in front. Places are units to the right, away from him, and up.</summary>
public sealed class Camera
{
    private const float Distance = 1700;

    /// <summary>What comes nearer than this is not drawn.</summary>
    private const float Nearest = 250;

    private static readonly (float Sin, float Cos) Slant = MathF.SinCos(1);

    /// <summary>From a cube to the player.</summary>
    public static readonly Vector3 Towards = new(0, -Slant.Cos, Slant.Sin);

    /// <summary>How far it has moved from its usual place.</summary>
    public Vector3 Moved { get; set; }

    public Vector2 Project(Vector3 point)
    {
        var seen = point - Moved;
        return new Vector2(seen.X, seen.Y * Slant.Sin + seen.Z * Slant.Cos) * (Distance / (Distance + DepthOf(seen)));
    }

    /// <summary>Greater for what is farther away.</summary>
    public float Depth(Vector3 point) => DepthOf(point - Moved);

    public bool Sees(Vector3 point) => Distance + Depth(point) > Nearest;

    private static float DepthOf(Vector3 seen) => -Vector3.Dot(seen, Towards);
}
