using System.Numerics;

namespace Engine;

/// <summary>Turns the pointer's moves and presses into the notices of the objects under it.</summary>
internal static class PointerRouter
{
    /// <summary>How far a hand may slip within a click, in canvas units.</summary>
    private const float DragThreshold = 6;

    /// <summary>As long as desktops take two presses for one double click.</summary>
    private const double DoubleClickSeconds = 0.5;

    /// <summary>As long as somebody goes on pressing who has not yet seen that another scene is there.</summary>
    private const double NewSceneSeconds = 2;

    private static Vector2 pressedAt;
    private static double pressedSince;
    private static Node? lastPressed;

    /// <summary>The object that was pressed last has been closed since, if only for a moment.</summary>
    private static bool hasLastClosed;

    /// <summary>Where an object last took a press, and may have called a scene with it: a loading page takes none.</summary>
    private static Vector2 heardAt;

    /// <summary>Since when a new scene is to be seen; long ago for whoever has pressed anywhere else in it.</summary>
    private static double sceneSeenSince;

    /// <summary>What lay over the new scene as it came, such as a loading page: until it has gone, nobody sees the scene.</summary>
    private static Node? curtain;

    private static Node? hovered;
    private static Node? pressed;
    private static Node? selected;
    private static Node? lastClicked;
    private static double lastClickedAt;
    private static bool dragging;

    /// <summary>The press has stopped a list, and that was its purpose: it can become a drag, but no click.</summary>
    public static bool IsCatch { get; private set; }

    public static Node? Hovered => hovered is { ActiveInTree: true } ? hovered : null;

    public static Node? Pressed => pressed is { ActiveInTree: true } ? pressed : null;

    public static Node? Selected => selected is { ActiveInTree: true } ? selected : null;

    public static void Begin()
    {
        (hovered, pressed, lastPressed, selected, lastClicked, dragging) = (null, null, null, null, null, false);
        (heardAt, sceneSeenSince, curtain) = (Input.Nowhere, double.NegativeInfinity, null);
    }

    /// <summary>Another scene has come, and something else lies under the finger that has called it.</summary>
    public static void ChangeScene() =>
        (sceneSeenSince, curtain) = (Time.UnscaledNow, Hovered is { } over && Of(over) == null ? over : null);

    /// <inheritdoc cref="Input.ForgetPress"/>
    public static void ForgetPress() => heardAt = Input.Nowhere;

    public static void Move(Vector2 delta)
    {
        if (Pressed is not { } node || Of(node) is not { } touch)
            return;
        if (!dragging)
        {
            var slipped = Input.Pointer - pressedAt;
            if (slipped.Length() < DragThreshold)
                return;
            // a list is thrown again and again: only a click has a second half
            (dragging, lastPressed) = (true, null);
            touch.DragStart.Call(node);
            delta = slipped * (1 - DragThreshold / slipped.Length());
        }
        if (delta != Vector2.Zero)
            touch.Drag.Call((node, delta));
    }

    /// <summary>
    /// The second half of a double click is for the same object or for none: whatever else lies there has only just come, such
    /// as the window beneath one that has closed. What was closed in between counts as another one, even if it is open again:
    /// a message box comes back with the next message. Whoever shows something new in a button's place opens it anew.
    /// Who has called a new scene with a press, and goes on pressing, means what he saw before: for two seconds the same spot
    /// takes nothing. No press makes that longer, or a quick hand could never play there. Any other spot answers at once.
    /// </summary>
    public static void Press()
    {
        pressed = HitTest.Top(Input.Pointer);
        var isForLastScene = Time.UnscaledNow - sceneSeenSince < NewSceneSeconds && IsNear(heardAt);
        var isSecond = Time.UnscaledNow - pressedSince <= DoubleClickSeconds && IsNear(pressedAt);
        var hasChanged = lastPressed != null && (hasLastClosed || lastPressed != pressed);
        if (isForLastScene || (isSecond && hasChanged))
        {
            pressed = null;
            return;
        }
        (lastPressed, pressedAt, pressedSince, dragging) = (pressed, Input.Pointer, Time.UnscaledNow, false);
        (hasLastClosed, sceneSeenSince) = (false, double.NegativeInfinity);
        IsCatch = pressed != null && Catch(pressed);
        Follow();
        Select(pressed);
        if (pressed == null || Of(pressed) is not { } touch)
            return;
        heardAt = Input.Pointer;
        touch.Press.Call((pressed, true));

        static bool IsNear(Vector2 place) => Vector2.Distance(Input.Pointer, place) < DragThreshold;
    }

    public static void Release()
    {
        if (Pressed is not { } node || Of(node) is not { } touch)
        {
            pressed = null;
            return;
        }
        var dragged = dragging && touch.Drag.HasAny;
        EndPress(touch, lost: false);
        if (!dragged && !IsCatch && node.ActiveInTree && HitTest.Top(Input.Pointer) == node)
            Click(node, touch);
    }

    /// <summary>Ends a press without a click: the object has gone.</summary>
    public static void LetGo(Touch touch)
    {
        hasLastClosed |= lastPressed == touch.Node;
        if (pressed == touch.Node)
            EndPress(touch, lost: true);
    }

    /// <summary>Ends any press without a click: the release went to another window.</summary>
    public static void LetGo()
    {
        if (Pressed?.Get<Touch>() is { } touch)
            EndPress(touch, lost: true);
        pressed = null;
    }

    public static void Scroll(float notches)
    {
        for (var node = HitTest.Top(Input.Pointer); node != null; node = node.Parent)
        {
            if (Of(node) is not { Scroll.HasAny: true } touch)
                continue;
            touch.Scroll.Call((node, notches));
            return;
        }
    }

    public static void Select(Node? node)
    {
        if (node == selected)
            return;
        var old = Selected;
        selected = node;
        if (old != null)
            Of(old)?.Select.Call((old, false));
        if (node != null)
            Of(node)?.Select.Call((node, true));
    }

    /// <summary>Settles what is under the pointer now: objects move under a pointer at rest too.</summary>
    public static void Follow()
    {
        var top = HitTest.Top(Input.Pointer);
        if (Pressed != null && top != pressed)
            top = null;
        if (top != curtain)
            curtain = null;
        else if (curtain != null)
            sceneSeenSince = Time.UnscaledNow;
        if (top == hovered)
            return;
        var old = Hovered;
        hovered = top;
        if (old != null)
            Of(old)?.Hover.Call((old, false));
        if (top != null)
            Of(top)?.Hover.Call((top, true));
    }

    /// <summary>Stops every list that carries the object along after a throw, and tells whether there was one.</summary>
    private static bool Catch(Node node)
    {
        var caught = false;
        for (var view = node.GetAbove<ScrollView>(); view != null; view = view.Node.Parent?.GetAbove<ScrollView>())
            caught |= view.Catch();
        return caught;
    }

    private static void EndPress(Touch touch, bool lost)
    {
        var dropped = dragging;
        (pressed, dragging) = (null, false);
        // a scroll view settles at the end of the press, so that a page's own end of drag has the last word
        touch.EndPress(lost);
        if (dropped)
            touch.DragEnd.Call(touch.Node);
    }

    private static void Click(Node node, Touch touch)
    {
        var again = lastClicked == node && Time.UnscaledNow - lastClickedAt <= DoubleClickSeconds;
        (lastClicked, lastClickedAt) = (again ? null : node, Time.UnscaledNow);
        touch.Click.Call(node);
        if (again)
            touch.DoubleClick.Call(node);
    }

    private static Touch? Of(Node node) => node.Get<Touch>() is { Running: true } touch ? touch : null;
}
