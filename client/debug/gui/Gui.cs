using System.Numerics;
using Engine;

/// <summary>
/// The controls of debug panels, over everything else. A panel names all its controls anew in every frame, and each answers
/// at once: <c>if (gui.Button(new(0, 0, 100, 20), "Go")) Go();</c>. Rectangles are pixels from the upper left corner of
/// the screen, or of the window that they stand in.
/// </summary>
public sealed partial class Gui : Component
{
    public const int UsualDepth = 1050;

    private static readonly Color ButtonColor = Color.FromHex("#474747");
    private static readonly Color FieldColor = Color.FromHex("#101014");
    private static readonly Color OnColor = Color.FromHex("#34bd62");

    private readonly List<GuiLayer> layers = [];
    private GuiLayer layer = null!;
    private int layersUsed;
    private Vector2 pointerBefore;

    public Action<Gui> OnGUI { get; set; } = null!;

    /// <summary>Of the lowest layer; each window and scroll view takes the next.</summary>
    public int Depth { get; set; } = UsualDepth;

    /// <summary>In pixels, for the controls that follow.</summary>
    public int FontSize { get; set; } = 13;

    /// <summary>Whether the pointer holds the control that was named last.</summary>
    public bool IsHeld { get; private set; }

    public static Vector2 Pointer => Screen.ToPixel(Input.Pointer);

    /// <summary>How far the pointer has moved in this frame while it was held down.</summary>
    private Vector2 Dragged => Input.GetButton() && !Input.GetButtonDown() ? Pointer - pointerBefore : default;

    /// <summary>Draws the panel for as long as the node is active.</summary>
    public static Gui On(Node node, Action<Gui> onGUI, int depth = UsualDepth) =>
        node.AddNode(nameof(Gui)).Add<Gui>(gui => (gui.OnGUI, gui.Depth) = (onGUI, depth));

    /// <summary>Wraps its lines, and lets the pointer through. Brackets in the text are text.</summary>
    public void Label(Rect rect, string text, Color? color = null, Pivot pivot = Pivot.Left) =>
        layer.NextCell().Show(layer.Place(rect), Color.Clear, text, FontSize, color ?? Color.White, pivot);

    /// <summary>A coloured ground that keeps the pointer from what lies behind it.</summary>
    /// <returns>Whether it was clicked.</returns>
    public bool Box(Rect rect, Color ground, string text = "", Color? ink = null, Pivot pivot = Pivot.Center)
    {
        var cell = layer.NextCell();
        cell.Show(layer.Place(rect), ground, text, FontSize, ink ?? Color.White, pivot, takesPointer: true);
        IsHeld = Input.Pressed == cell.Node;
        return cell.TakeClick();
    }

    public bool Button(Rect rect, string text, bool isOn = false, Color? ink = null)
    {
        var ground = isOn ? OnColor : ButtonColor;
        var isUnderPointer = Input.Hovered is { } hovered && hovered == layer.UpcomingCell?.Node;
        return Box(rect.Inset(1, 1, 1, 1), Color.Lerp(ground, Color.White, isUnderPointer ? 0.15f : 0), text, ink);
    }

    public bool Toggle(Rect rect, bool value, string text) => value ^ Button(rect, text, value);

    public float Slider(Rect rect, float value, float min, float max)
    {
        var (thumb, way) = (rect.Height, rect.Width - rect.Height);
        var at = way * Math.Clamp((value - min) / (max - min), 0, 1);
        var wanted = DragThumb(rect, new(rect.X + at, rect.Y, thumb, thumb)) - new Vector2(thumb / 2);
        return wanted is { X: var x } ? float.Lerp(min, max, Math.Clamp(x / way, 0, 1)) : value;
    }

    public string TextField(Rect rect, string text) =>
        layer.NextField().Edit(layer.Place(rect), FieldColor, text, FontSize);

    /// <summary>What is no whole number leaves the value as it is.</summary>
    public long NumberField(Rect rect, long value) =>
        long.TryParse(TextField(rect, $"{value}"), out var typed) ? typed : value;

    public int NumberField(Rect rect, int value) =>
        int.TryParse(TextField(rect, $"{value}"), out var typed) ? typed : value;

    protected override void OnUpdate()
    {
        (Node.Position, layersUsed) = (default, 0);
        InLayer(new(0, 0, Screen.PixelWidth, Screen.PixelHeight), () => OnGUI(this));
        foreach (var (index, each) in layers.Index())
            each.Node.Active = index < layersUsed;
        pointerBefore = Pointer;
    }

    /// <returns>Where the pointer is on the track, while it holds it.</returns>
    private Vector2? DragThumb(Rect track, Rect thumb)
    {
        Box(track, FieldColor);
        layer.NextCell().Show(layer.Place(thumb), Color.Gray, "", FontSize, default, default);
        return IsHeld ? Pointer - layer.Origin - new Vector2(track.X, track.Y) : null;
    }
}
