namespace Engine;

public enum BarVisibility
{
    Always,

    /// <summary>While there is more than fits.</summary>
    WhenNeeded,
}

/// <summary>The bars of a scroll view. They follow the content and it follows them, but no move is answered by the other.</summary>
internal sealed class ScrollBars(ScrollView view)
{
    private Slider? horizontal;
    private Slider? vertical;
    private bool busy;

    public Slider? Horizontal
    {
        get => horizontal;
        set => Bind(ref horizontal, value);
    }

    public Slider? Vertical
    {
        get => vertical;
        set => Bind(ref vertical, value);
    }

    public BarVisibility Visibility { get; set; } = BarVisibility.WhenNeeded;

    /// <summary>Shows which part of the content is in the window.</summary>
    public void Follow()
    {
        if (busy || (horizontal == null && vertical == null))
            return;
        busy = true;
        var (window, content) = (view.Window, view.Bounds);
        Show(horizontal, window.Width, content.Width, window.MinX - content.MinX);
        Show(vertical, window.Height, content.Height, content.MaxY - window.MaxY);
        busy = false;
    }

    /// <summary>Moves the content to where the bars stand.</summary>
    public void Lead()
    {
        if (busy)
            return;
        busy = true;
        view.SetDragAmount(horizontal?.Value ?? 0, vertical?.Value ?? 0, false);
        busy = false;
    }

    private void Bind(ref Slider? bar, Slider? value)
    {
        bar?.Changed.Remove(OnChanged);
        bar = value;
        bar?.Changed.Add(OnChanged);
    }

    private void OnChanged(float _) => Lead();

    private void Show(Slider? bar, float window, float content, float before)
    {
        if (bar == null)
            return;
        var hidden = content - window;
        var needed = hidden > 0.5f;
        // content that is pulled beyond its edge presses the bar together
        var pulled = Math.Max(0, -before) + Math.Max(0, before - hidden);
        if (bar is ScrollBar scrollBar)
            scrollBar.BarSize = needed ? window / (content + pulled * 3) : 1;
        bar.Value = needed ? before / hidden : 0;
        if (Visibility != BarVisibility.Always)
            bar.Node.Active = needed;
    }
}
