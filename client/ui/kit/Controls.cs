using Engine;

/// <summary>Buttons and switches that answer with the shell's sounds, and let a list be dragged by them.</summary>
public static class Controls
{
    /// <param name="color">green, orange, red, blue, purple, gold or dark.</param>
    public static Button AddTextButton(
        this Node parent,
        string color,
        string caption,
        float x,
        float y,
        Action? onClick = null,
        int width = 210,
        int height = 76
    ) => parent.AddButton($"btn_{color}", caption, x, y, width, height).Answering(onClick);

    /// <param name="color">green, orange, red, blue, purple or gold.</param>
    /// <param name="sign">What follows "sign_" in a sprite's name.</param>
    public static Button AddRoundButton(
        this Node parent,
        string color,
        string sign,
        float x,
        float y,
        int size = 68,
        Action? onClick = null
    )
    {
        var button = parent.AddButton($"round_{color}", "", x, y, size, size);
        button.Node.AddSprite($"sign_{sign}", 0, 1, size / 2, size / 2);
        return button.Answering(onClick);
    }

    /// <summary>The label of a button that was made with a caption.</summary>
    public static Label Caption(this Button button) => button.Node.GetBelow<Label>(inactiveToo: true).First();

    /// <param name="kind">switch, check or radio.</param>
    /// <param name="group">Toggles of one number switch each other off.</param>
    public static Toggle AddToggle(this Node parent, string kind, string caption, float x, float y, int group = 0)
    {
        var off = parent.AddSprite($"{kind}_off", x, y);
        var on = off.Node.AddSprite($"{kind}_on");
        off.Node.AddLabel(caption, off.Width / 2 + 12, 0, 24, TextStyle.Outlined, 0, Align.Left);
        Touch.On(off.Node).Click.Add(_ => ClickSound.Play("toggle"));
        return off.Node.Add<Toggle>(toggle => (toggle.Group, toggle.ActiveMark) = (group, on));
    }

    /// <summary>A value from 0 to 1 that the player drags.</summary>
    public static Slider AddSlider(this Node parent, float x, float y, int width)
    {
        var track = parent.AddSprite("slider_back", x, y, width, 24);
        var fill = track.Node.AddSprite("slider_fill", 0, 0, width - 4, 22);
        var thumb = track.Node.AddSprite("slider_thumb").Node;
        return track.Node.Add<Slider>(s => (s.Background, s.Foreground, s.Thumb) = (track, fill, thumb));
    }

    private static Button Answering(this Button button, Action? onClick)
    {
        button.Node.Add<DragScroll>();
        button.Click.Add(() => ClickSound.Play());
        if (onClick != null)
            button.Click.Add(onClick);
        return button;
    }
}
