using System.Numerics;

namespace Engine;

/// <summary>Lets the player scroll by an object of the content: passes its press, drags and wheel on to the scroll view.</summary>
public sealed class DragScroll : Component
{
    private ScrollView? pressed;

    /// <summary>None takes the nearest one above.</summary>
    public ScrollView? ScrollView { get; set; }

    private ScrollView? View => ScrollView ?? Node.GetAbove<ScrollView>();

    protected override void OnEnabled()
    {
        var touch = Touch.On(Node);
        touch.Press.Add(OnPress);
        touch.Drag.Add(OnDrag);
        touch.Scroll.Add(OnScroll);
    }

    protected override void OnDisabled()
    {
        var touch = Touch.On(Node);
        touch.Press.Remove(OnPress);
        touch.Drag.Remove(OnDrag);
        touch.Scroll.Remove(OnScroll);
        LetGo();
    }

    private void OnPress((Node, bool Down) press)
    {
        LetGo();
        if (!press.Down)
            return;
        pressed = View;
        pressed?.Press(true);
    }

    private void OnDrag((Node, Vector2 Delta) drag) => pressed?.Drag(drag.Delta);

    private void OnScroll((Node, float Notches) wheel) => View?.Scroll(wheel.Notches);

    private void LetGo()
    {
        pressed?.Press(false);
        pressed = null;
    }
}
