using System.Numerics;

namespace Engine;

/// <summary>
/// A widget that can be clicked and answers at once: with the sprite and colour of its state, and by giving way a little
/// under the pointer.
/// </summary>
public class Button : Component
{
    private const float AnswerSpeed = 28;

    private Vector3 restingScale;
    private Vector3 writtenScale;
    private float swell = 1;
    private bool interactable = true;
    private string normal = "";

    public Signal Click { get; } = new();

    /// <summary>It was clicked while it is off: whoever can say why does so.</summary>
    public Signal ClickInVain { get; } = new();

    public Sound? ClickSound { get; set; }

    /// <summary>The widget that shows the state; none takes the node's own.</summary>
    public Widget? Target { get; set; }

    /// <summary>A button that is off keeps its place: it takes the pointer and does nothing.</summary>
    public bool Interactable
    {
        get => interactable;
        set
        {
            if (interactable == value)
                return;
            interactable = value;
            SetState();
        }
    }

    /// <summary>The sprite at rest; the other states fall back to it while they have none of their own.</summary>
    public string Normal
    {
        get => normal;
        set
        {
            normal = value;
            SetState();
        }
    }

    public string Hover { get; set; } = "";

    public string Pressed { get; set; } = "";

    public string Disabled { get; set; } = "";

    /// <summary>None leaves the widget's colour alone.</summary>
    public Color? NormalColor { get; set; }

    public Color? HoverColor { get; set; }

    public Color? PressedColor { get; set; }

    public Color? DisabledColor { get; set; }

    /// <summary>The size under the pointer and when held down; 1 keeps still.</summary>
    public float HoverScale { get; set; } = 1.03f;

    public float PressedScale { get; set; } = 0.94f;

    private bool IsOver => Input.Hovered == Node;

    private bool IsDown => Input.Pressed == Node && IsOver && !PointerRouter.IsCatch;

    /// <summary>Takes all four sprites at once; the missing ones look like the normal one.</summary>
    public void SetSprites(string normal, string hover = "", string pressed = "", string disabled = "")
    {
        (Hover, Pressed, Disabled) = (hover, pressed, disabled);
        Normal = normal;
    }

    /// <summary>Shows the present state again, after sprites, colours or the atlas were changed.</summary>
    public void SetState()
    {
        var (sprite, color) =
            !Interactable ? (Disabled, DisabledColor)
            : IsDown ? (Pressed, PressedColor)
            : IsOver ? (Hover, HoverColor)
            : (Normal, NormalColor);
        var widget = Target ?? Node.Get<Widget>();
        if (widget is Sprite target && Normal != "")
            target.SpriteName = sprite != "" ? sprite : Normal;
        if (widget != null && (color ?? NormalColor) is { } tint)
            widget.Color = tint;
    }

    protected override void OnCreated()
    {
        var touch = Touch.On(Node);
        touch.Press.Add(_ => SetState());
        touch.Hover.Add(_ => SetState());
        touch.Click.Add(_ => OnClick());
        restingScale = writtenScale = Node.LocalScale;
    }

    protected override void OnEnabled() => SetState();

    protected override void OnDisabled() => Swell(1);

    protected override void OnUpdate()
    {
        var wanted =
            !Interactable ? 1
            : IsDown ? PressedScale
            : IsOver ? HoverScale
            : 1;
        if (swell == wanted)
            return;
        var next = wanted + (swell - wanted) * MathF.Exp(-AnswerSpeed * Time.UnscaledDelta);
        Swell(Math.Abs(next - wanted) < 0.002f ? wanted : next);
    }

    private void OnClick()
    {
        if (!Interactable)
        {
            ClickInVain.Call();
            return;
        }
        Mixer.PlayOnce(ClickSound);
        Click.Call();
    }

    private void Swell(float to)
    {
        // whoever else scales the node sets its resting size
        if (Node.LocalScale != writtenScale)
            restingScale = Node.LocalScale;
        swell = to;
        Node.Need<HitArea>().Swell = to;
        Node.LocalScale = writtenScale = restingScale * swell;
    }
}
