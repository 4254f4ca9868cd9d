using System.Numerics;

namespace Engine;

/// <summary>
/// What the player does with pointer and keys. The window, tests and bots hand it in through the Inject methods;
/// it takes effect in that order at the start of the next step, so a press and its release are never lost in one frame.
/// </summary>
public static class Input
{
    internal static readonly Vector2 Nowhere = new(-100_000);
    private static readonly List<Action> Queue = [];
    private static readonly HashSet<Key> Held = [];
    private static readonly HashSet<Key> Fresh = [];
    private static readonly HashSet<Key> Released = [];
    private static readonly HashSet<PointerButton> HeldButtons = [];
    private static readonly HashSet<PointerButton> FreshButtons = [];

    static Input() => Stage.BeforeFrame.Add(Step);

    /// <summary>Where the pointer is on the canvas; far outside until it first moves.</summary>
    public static Vector2 Pointer { get; private set; } = Nowhere;

    /// <summary>Notches that the wheel turned in this frame, away from the player counting up.</summary>
    public static float Wheel { get; private set; }

    /// <summary>Silences every object that no <see cref="HitTester"/> stands above: windows of their own go on.</summary>
    public static bool IgnoreInput { get; set; }

    /// <summary>Whether a window of its own is open, and <see cref="IgnoreInput"/> is therefore the rule.</summary>
    public static bool HasCanvasWindow { get; set; }

    /// <summary>The object under the pointer; while another one is pressed, none.</summary>
    public static Node? Hovered => PointerRouter.Hovered;

    /// <summary>The object that the pointer holds down.</summary>
    public static Node? Pressed => PointerRouter.Pressed;

    /// <summary>The object that was pressed last, until something else or nothing is.</summary>
    public static Node? Selected
    {
        get => PointerRouter.Selected;
        set => PointerRouter.Select(value);
    }

    /// <summary>Who takes typed text now. The window shows the input method beside its caret.</summary>
    public static ITypist? Typist { get; set; }

    public static IClipboard Clipboard { get; set; } = new OwnClipboard();

    /// <summary>Whether a key is down. While somebody types, the keys that the text takes are not seen here.</summary>
    public static bool GetKey(Key key) => Held.Contains(key);

    /// <summary>Whether a key went down in this frame.</summary>
    public static bool GetKeyDown(Key key) => Fresh.Contains(key);

    /// <summary>Whether a key came up in this frame.</summary>
    public static bool GetKeyUp(Key key) => Released.Contains(key);

    public static bool GetButton(PointerButton button = PointerButton.Left) => HeldButtons.Contains(button);

    public static bool GetButtonDown(PointerButton button = PointerButton.Left) => FreshButtons.Contains(button);

    public static void InjectPointer(Vector2 canvas) =>
        Queue.Add(() =>
        {
            var delta = canvas - Pointer;
            Pointer = canvas;
            PointerRouter.Move(delta);
        });

    public static void InjectButton(bool down, PointerButton button = PointerButton.Left) =>
        Queue.Add(() =>
        {
            if (!(down ? HeldButtons.Add(button) : HeldButtons.Remove(button)))
                return;
            if (down)
                FreshButtons.Add(button);
            if (button != PointerButton.Left)
                return;
            if (down)
                PointerRouter.Press();
            else
                PointerRouter.Release();
        });

    public static void InjectWheel(float notches) =>
        Queue.Add(() =>
        {
            Wheel += notches;
            PointerRouter.Scroll(notches);
        });

    /// <summary>A key that is held repeats: hand each repetition in as another press.</summary>
    public static void InjectKey(Key key, bool down) =>
        Queue.Add(() =>
        {
            if (!down && Held.Remove(key))
                Released.Add(key);
            else if (down && Typist?.Take(key) != true && Held.Add(key))
                Fresh.Add(key);
        });

    public static void InjectText(string text) => Queue.Add(() => Typist?.Type(text));

    /// <summary>What the input method holds so far, and where its own caret stands in it; empty when it gives up.</summary>
    public static void InjectComposition(string text, int caret) => Queue.Add(() => Typist?.Compose(text, caret));

    /// <summary>A whole click at this place.</summary>
    public static void InjectClick(Vector2 canvas)
    {
        InjectPointer(canvas);
        InjectButton(true);
        InjectButton(false);
    }

    /// <summary>
    /// Lets go of all that is held, without a click: the window does so when it loses its focus, since the releases go
    /// elsewhere then.
    /// </summary>
    public static void Release() =>
        Queue.Add(() =>
        {
            Held.Clear();
            Released.Clear();
            HeldButtons.Clear();
            PointerRouter.LetGo();
        });

    /// <summary>A key has called the next scene, and no press: no spot is deaf there.</summary>
    public static void ForgetPress() => PointerRouter.ForgetPress();

    /// <summary>Forgets everything, held keys included.</summary>
    internal static void Begin()
    {
        Queue.Clear();
        Held.Clear();
        HeldButtons.Clear();
        (IgnoreInput, HasCanvasWindow, Typist) = (false, false, null);
        Pointer = Nowhere;
        PointerRouter.Begin();
    }

    private static void Step()
    {
        Wheel = 0;
        Fresh.Clear();
        Released.Clear();
        FreshButtons.Clear();
        // callbacks may inject: that belongs to the next frame
        var count = Queue.Count;
        for (var i = 0; i < count; i++)
            Contain(Queue[i]);
        Queue.RemoveRange(0, count);
        PointerRouter.Follow();
    }

    private static void Contain(Action happening)
    {
        try
        {
            happening();
        }
        catch (Exception error)
        {
            Log.Error(error, "Input");
        }
    }

    private sealed class OwnClipboard : IClipboard
    {
        public string Text { get; set; } = "";
    }
}
