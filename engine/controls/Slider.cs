using System.Numerics;

namespace Engine;

public enum FillDirection
{
    LeftToRight,
    RightToLeft,
    BottomToTop,
    TopToBottom,
}

/// <summary>A value between 0 and 1 that is shown as a filled track, and set by pressing or dragging on it.</summary>
public class Slider : Component
{
    private float value;
    private float heldOff;

    public float Value
    {
        get => value;
        set
        {
            var old = this.value;
            SetWithoutNotice(value);
            if (this.value != old)
                Changed.Call(this.value);
        }
    }

    /// <summary>The number of values it can take, both ends included; 0 for all.</summary>
    public int Steps { get; set; }

    public Signal<float> Changed { get; } = new();

    /// <summary>Shows the value by how much of it is drawn.</summary>
    public Widget? Foreground { get; set; }

    /// <summary>The track behind; a press on it moves the value there.</summary>
    public Widget? Background { get; set; }

    /// <summary>Stands at the value's end of the foreground.</summary>
    public Node? Thumb { get; set; }

    public FillDirection Direction { get; set; }

    public bool IsHorizontal => Direction is FillDirection.LeftToRight or FillDirection.RightToLeft;

    public bool IsInverted => Direction is FillDirection.RightToLeft or FillDirection.TopToBottom;

    /// <summary>The widget along which the value runs.</summary>
    protected Widget? Track => Foreground ?? Background;

    public void SetWithoutNotice(float to)
    {
        to = float.IsNaN(to) ? 0 : Math.Clamp(to, 0, 1);
        value = Steps > 1 ? MathF.Round(to * (Steps - 1)) / (Steps - 1) : to;
        Redraw();
    }

    /// <summary>The value that a point of the track's own space stands for.</summary>
    protected virtual float PointToValue(Vector2 local)
    {
        var rect = Track!.LocalRect;
        var share = IsHorizontal ? (local.X - rect.MinX) / rect.Width : (local.Y - rect.MinY) / rect.Height;
        return IsInverted ? 1 - share : share;
    }

    /// <summary>Whether a point of the track lies on what can be held, so that a press there moves nothing.</summary>
    protected virtual bool IsOnHandle(Vector2 local) => false;

    /// <summary>Shows the value.</summary>
    protected virtual void Redraw() => Draw(0, Value, Value);

    /// <summary>Draws a stretch of the foreground, and the thumb at a share of the track.</summary>
    protected void Draw(float from, float to, float thumb)
    {
        if (IsInverted)
            (from, to, thumb) = (1 - to, 1 - from, 1 - thumb);
        if (Foreground is Sprite { Kind: SpriteKind.Filled } filled)
            filled.FillAmount = to - from;
        else if (Foreground is Sprite sprite)
            sprite.DrawnPart = IsHorizontal ? Rect.Between(from, 0, to, 1) : Rect.Between(0, from, 1, to);
        if (Thumb == null || Track == null)
            return;
        var place = Track.LocalRect.At(IsHorizontal ? thumb : 0.5f, IsHorizontal ? 0.5f : thumb);
        Thumb.Position = Track.Node.ToWorld(new Vector3(place, 0));
    }

    /// <summary>Lets a part of the slider be dragged. What is held keeps its distance to the pointer; a track jumps to it.</summary>
    protected void Listen(Node part, bool held)
    {
        var touch = Touch.On(part);
        touch.Press.Add(press => OnPress(press.Down, held));
        touch.Drag.Add(_ => Value = ValueAtPointer() + heldOff);
    }

    protected override void OnStart()
    {
        if (Background != null)
            Listen(Background.Node, false);
        if (Thumb != null)
            Listen(Thumb, true);
        Redraw();
    }

    private void OnPress(bool down, bool held)
    {
        if (!down)
            return;
        heldOff = held || (Track != null && IsOnHandle(PointerOnTrack())) ? Value - ValueAtPointer() : 0;
        Value = ValueAtPointer() + heldOff;
    }

    private float ValueAtPointer() => Track == null ? Value : PointToValue(PointerOnTrack());

    private Vector2 PointerOnTrack()
    {
        var local = Track!.Node.ToLocal(new Vector3(Input.Pointer, 0));
        return new(local.X, local.Y);
    }
}
