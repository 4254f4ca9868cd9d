using System.Numerics;

namespace Engine;

/// <summary>
/// The top of a window with input of its own, which goes on while <see cref="Input.IgnoreInput"/> silences everything
/// else. Every hit below it needs its consent.
/// </summary>
public class HitTester : Component
{
    public virtual bool Accepts(HitArea area, Vector2 canvas) => true;
}
