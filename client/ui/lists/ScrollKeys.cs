using System.Numerics;
using Engine;

/// <summary>Lets the keys scroll the upright list that the pointer is over, as the wheel does.</summary>
public class ScrollKeys : Component
{
    /// <summary>Units a second while an arrow is held.</summary>
    private const float Speed = 1300;

    private ScrollView view = null!;

    protected override void OnCreated() => view = Node.Need<ScrollView>();

    protected override void OnUpdate()
    {
        if (Input.Typist != null || Input.IgnoreInput || !IsUnderPointer())
            return;
        if (Input.GetKey(Key.Down) || Input.GetKey(Key.Up))
            view.Momentum = new(0, Input.GetKey(Key.Down) ? Speed : -Speed);
        else if (Input.GetKeyDown(Key.PageDown) || Input.GetKeyDown(Key.PageUp))
            view.Scroll((Input.GetKeyDown(Key.PageDown) ? -1 : 1) / view.WheelFactor);
        else if (Input.GetKeyDown(Key.Home) || Input.GetKeyDown(Key.End))
            view.SetDragAmount(0, Input.GetKeyDown(Key.End) ? 1 : 0, true);
    }

    private bool IsUnderPointer()
    {
        var place = Node.ToLocal(new Vector3(Input.Pointer, 0));
        return view.Panel.FinalClip.Contains(new(place.X, place.Y));
    }
}
