using Engine;

namespace Public;

/// <summary>Calls when the player presses while none of some objects is selected.</summary>
public class CheckIsClickOutside : Component
{
    public List<Node> InSideObjects = [];

    public Signal OnClickOutsideObject { get; } = new();

    protected override void OnUpdate()
    {
        if (Input.GetButtonDown() && (Input.Selected == null || !InSideObjects.Contains(Input.Selected)))
            OnClickOutsideObject.Call();
    }
}
