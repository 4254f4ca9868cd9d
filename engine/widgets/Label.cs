using System.Numerics;

namespace Engine;

public enum Align
{
    Left,
    Center,
    Right,
}

/// <summary>What happens to a text that is larger than its label.</summary>
public enum Overflow
{
    /// <summary>The text gets smaller until it fits.</summary>
    Shrink,

    /// <summary>What doesn't fit is left out.</summary>
    Clamp,

    /// <summary>The label takes the text's size.</summary>
    ResizeFreely,

    /// <summary>The label keeps its width and takes the text's height.</summary>
    ResizeHeight,
}

/// <summary>Draws a text.</summary>
public sealed class Label : Widget
{
    private TextStyle style = TextStyle.Plain;
    private string text = "";

    public string Text
    {
        get => text;
        set => text = value ?? "";
    }

    /// <summary>In units of the canvas.</summary>
    public int FontSize { get; set; } = 24;

    public FontWeight Weight { get; set; } = FontWeight.Medium;

    public Align Align { get; set; } = Align.Center;

    /// <summary>Added between letters.</summary>
    public int SpacingX { get; set; }

    /// <summary>Added between lines.</summary>
    public int SpacingY { get; set; }

    public Overflow Overflow { get; set; } = Overflow.Shrink;

    /// <summary>0 for as many as there are.</summary>
    public int MaxLines { get; set; }

    /// <summary>Whether [RRGGBB]..[-], [b]..[/b] and [sup]..[/sup] are codes; off for what players typed.</summary>
    public bool Encoded { get; set; } = true;

    public bool Gradient { get; set; }

    public Color GradientTop { get; set; } = Color.White;

    public Color GradientBottom { get; set; } = Color.White;

    public Color OutlineColor { get; set; } = Color.Black;

    /// <summary>Width of the outline in units of the canvas.</summary>
    public float Outline { get; set; }

    public Color ShadowColor { get; set; }

    /// <summary>How far the shadow lies off, in units of the canvas; y up.</summary>
    public Vector2 Shadow { get; set; }

    /// <summary>Takes over a look as a whole; what is set afterwards replaces its part of it.</summary>
    public TextStyle Style
    {
        get => style;
        set => style = value;
    }

    /// <summary>Letters made of sprites in place of a font.</summary>
    public BitmapFont? Font { get; set; }

    /// <summary>The text's own size, right as soon as the text is set.</summary>
    public Vector2 PrintedSize => new(Text.Length * FontSize, FontSize);

    protected override void Paint(Painter painter) { }
}
