using System.Numerics;
using Engine;

/// <summary>Moves an arrow that points up, left or down a little that way and back.</summary>
public sealed class TeachingArrowBounce : Component
{
    private const float Seconds = 0.5f;

    private int step = 10;

    protected override void OnStart() => Later(Seconds, ArrowBounce, every: Seconds);

    private void ArrowBounce()
    {
        var way = (int)Node.LocalAngle switch
        {
            0 => Vector3.UnitY,
            90 => -Vector3.UnitX,
            180 => -Vector3.UnitY,
            _ => Vector3.Zero,
        };
        Node.LocalPosition += way * step;
        step = -step;
    }
}
