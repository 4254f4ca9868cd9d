using System.Numerics;

namespace Engine;

/// <summary>One of many small pictures in flight, in the space of the node that threw it.</summary>
public struct Particle
{
    public Vector2 Position;

    /// <summary>Units a second.</summary>
    public Vector2 Velocity;

    /// <summary>Degrees, counter-clockwise.</summary>
    public float Rotation;

    /// <summary>Degrees a second.</summary>
    public float Spin;

    /// <summary>How far it has turned over, as a coin does that shows its face and its edge by turns; in degrees.</summary>
    public float Turn;

    public float TurnSpeed;

    /// <summary>Times the size of its picture.</summary>
    public Vector2 Size;

    public Color Color;

    /// <summary>Seconds that are left; at 0 it is gone.</summary>
    public float Life;

    public float StartLife;

    /// <summary>Index of its (first) picture.</summary>
    public int Picture;

    /// <summary>How much of its life is over, from 0 to 1.</summary>
    public readonly float Age => StartLife > 0 ? 1 - Life / StartLife : 1;
}
