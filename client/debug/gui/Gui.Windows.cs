using System.Numerics;
using Engine;

/// <summary>The controls that hold others, and cut them off at their edges.</summary>
public sealed partial class Gui
{
    private const float WheelLines = 4;

    private static readonly Color WindowColor = Color.FromHex("#202028e8");

    /// <returns>Where the window is now: the pointer drags it by any place without a control.</returns>
    public Rect Window(Rect rect, string title, Action content)
    {
        var moved = Vector2.Zero;
        InLayer(
            rect,
            () =>
            {
                Box(new(0, 0, rect.Width, rect.Height), WindowColor, title, pivot: Pivot.Top);
                moved = IsHeld ? Dragged : default;
                content();
            }
        );
        return rect with { X = rect.X + moved.X, Y = rect.Y + moved.Y };
    }

    /// <summary>Scrolls by its bar, by the wheel and by dragging. Only the bar keeps the pointer from what lies behind.</summary>
    /// <param name="content">Told how far it is scrolled, and draws so much higher.</param>
    /// <returns>How far it is scrolled now.</returns>
    public float ScrollView(Rect rect, float scrolled, float contentHeight, float barWidth, Action<float> content)
    {
        var way = Math.Max(0, contentHeight - rect.Height);
        if (rect.Contains(Pointer - layer.Origin) && Input.Pressed?.GetAbove<Gui>() == null)
            scrolled -= Dragged.Y + Input.Wheel * WheelLines * FontSize;
        scrolled = Math.Clamp(scrolled, 0, way);

        var bar = rect with { X = rect.MaxX - barWidth, Width = barWidth };
        var thumb = Math.Clamp(rect.Height * rect.Height / Math.Max(1, contentHeight), barWidth, rect.Height);
        var slack = rect.Height - thumb;
        var top = way > 0 ? slack * scrolled / way : 0;
        if (DragThumb(bar, bar with { Y = bar.Y + top, Height = thumb }) is { } held && slack > 0)
            scrolled = way * Math.Clamp((held.Y - thumb / 2) / slack, 0, 1);
        InLayer(rect with { Width = rect.Width - barWidth }, () => content(scrolled));
        return scrolled;
    }

    private void InLayer(Rect rect, Action content)
    {
        var outer = layersUsed == 0 ? null : layer;
        if (layersUsed == layers.Count)
            layers.Add(new(Node, Depth + layersUsed));
        var inner = layer = layers[layersUsed++];
        inner.Begin(rect with { X = rect.X + (outer?.Origin.X ?? 0), Y = rect.Y + (outer?.Origin.Y ?? 0) });
        content();
        inner.End();
        layer = outer!;
    }
}
