using System.Numerics;

namespace Game22;

/// <summary>The shape of all cubes and of their pieces.</summary>
internal static class Solid
{
    /// <summary>The radius of the edges; a cube reaches from -1 to 1.</summary>
    public const float Rounding = 0.13f;

    public const float Flat = 1 - Rounding;

    /// <summary>It takes so many units to fade in the water.</summary>
    private const float Murk = 95;

    public static readonly Vector3 Lamp = Vector3.Normalize(new(-0.5f, -0.02f, 0.86f));

    /// <summary>Outwards, and the picture's ways to the right and up; in the order of <see cref="Cube.Icons"/>.</summary>
    public static readonly (Vector3 Out, Vector3 U, Vector3 V)[] Faces =
    [
        (Vector3.UnitZ, Vector3.UnitX, Vector3.UnitY),
        (-Vector3.UnitY, Vector3.UnitX, Vector3.UnitZ),
        (Vector3.UnitY, Vector3.UnitX, -Vector3.UnitZ),
        (Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ),
        (-Vector3.UnitX, -Vector3.UnitY, Vector3.UnitZ),
        (-Vector3.UnitZ, Vector3.UnitX, -Vector3.UnitY),
    ];

    /// <summary>From 0 at the water to 1, where nothing is seen any more.</summary>
    public static float Below(float height) => Math.Clamp((Pool.Water - height) / Murk, 0, 1);
}
