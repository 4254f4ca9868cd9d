using Engine;

namespace Public;

/// <summary>While any object with a blocker is shown, screens under a <see cref="RaycastBlockable"/> can't be touched.</summary>
public class InputBlocker : Component
{
    private static int blockCanvasCount;

    public static bool CanClickCanvas => blockCanvasCount == 0;

    protected override void OnEnabled() => blockCanvasCount++;

    protected override void OnDisabled() => blockCanvasCount--;
}
