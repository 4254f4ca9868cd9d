using System.Numerics;
using Engine;

namespace Public;

/// <summary>The top of a screen that takes no touches while something covers it.</summary>
public class RaycastBlockable : HitTester
{
    public override bool Accepts(HitArea area, Vector2 canvas) => InputBlocker.CanClickCanvas;
}
