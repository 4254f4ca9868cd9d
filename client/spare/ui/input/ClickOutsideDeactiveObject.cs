using System.Numerics;
using Engine;

/// <summary>Closes a pop-up when the player presses beside it, some places excepted.</summary>
public class ClickOutsideDeactiveObject : Component
{
    public Widget? m_InsideRect;

    /// <summary>Presses on these do nothing.</summary>
    public List<Widget> m_SkipRect = [];

    private readonly List<(Widget Widget, Rect Area)> m_Skip = [];
    private Rect m_Rect;

    /// <summary>What happens instead of hiding the object.</summary>
    public Signal m_OutsideEvent { get; } = new();

    /// <summary>Takes the areas anew; call it after the widgets changed their sizes.</summary>
    public void SetRect()
    {
        m_Rect = m_InsideRect?.LocalRect ?? default;
        m_Skip.Clear();
        foreach (var widget in m_SkipRect)
            m_Skip.Add((widget, widget.LocalRect));
    }

    protected override void OnStart() => SetRect();

    protected override void OnUpdate()
    {
        if (m_InsideRect == null || !Input.GetButtonDown())
            return;
        foreach (var (widget, area) in m_Skip)
            if (IsPressed(widget, area))
                return;
        if (IsPressed(m_InsideRect, m_Rect))
            return;
        if (m_OutsideEvent.HasAny)
            m_OutsideEvent.Call();
        else
            Node.Active = false;
    }

    private static bool IsPressed(Widget widget, Rect area)
    {
        var local = widget.Node.ToLocal(new Vector3(Input.Pointer, 0));
        return area.Contains(new(local.X, local.Y));
    }
}
