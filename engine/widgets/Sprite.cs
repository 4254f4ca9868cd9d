namespace Engine;

public enum SpriteKind
{
    Simple,

    /// <summary>The border keeps its size; the middle is stretched.</summary>
    Sliced,

    /// <summary>The picture is repeated at its own size.</summary>
    Tiled,

    /// <summary>Only the share <see cref="Sprite.FillAmount"/> is drawn.</summary>
    Filled,
}

public enum FillKind
{
    /// <summary>From the left.</summary>
    Horizontal,

    /// <summary>From the bottom.</summary>
    Vertical,

    /// <summary>Clockwise from the upper edge around the lower left corner.</summary>
    Radial90,

    /// <summary>Clockwise from the left around the middle of the lower edge.</summary>
    Radial180,

    /// <summary>Clockwise from the top around the middle.</summary>
    Radial360,
}

[Flags]
public enum Flip
{
    None = 0,
    Horizontal = 1,
    Vertical = 2,
    Both = 3,
}

/// <summary>Draws a picture of an atlas. A name that the atlas doesn't have draws nothing, and the log tells.</summary>
public class Sprite : Widget
{
    private Atlas? atlas;
    private string spriteName = "";
    private SpriteInfo? info;
    private bool isWhole = true;

    public Atlas? Atlas
    {
        get => atlas;
        set
        {
            atlas = value;
            info = atlas?.Get(spriteName);
        }
    }

    public string SpriteName
    {
        get => spriteName;
        set
        {
            if (spriteName == value)
                return;
            spriteName = value;
            info = atlas?.Get(spriteName);
        }
    }

    /// <summary>The picture behind the name, if there is one.</summary>
    public SpriteInfo? Info => info;

    public SpriteKind Kind { get; set; }

    /// <summary>A sliced picture leaves its middle out: a large frame then costs no more to draw than its border.</summary>
    public bool IsHollow { get; set; }

    public FillKind Fill { get; set; }

    /// <summary>From 0 (nothing) to 1.</summary>
    public float FillAmount { get; set; } = 1;

    /// <summary>Fills from the other side.</summary>
    public bool FillInvert { get; set; }

    public Flip Flip { get; set; }

    /// <summary>The part of the widget, in shares of its size, that the picture takes: bars grow and move in it.</summary>
    public Rect DrawnPart
    {
        get;
        set => (field, isWhole) = (value, value == Rect.One);
    } = Rect.One;

    /// <summary>That part in the space of the node.</summary>
    public Rect DrawnRect
    {
        get
        {
            var all = LocalRect;
            var from = all.At(DrawnPart.X, DrawnPart.Y);
            return new(from.X, from.Y, all.Width * DrawnPart.Width, all.Height * DrawnPart.Height);
        }
    }

    /// <summary>Takes the picture's own size.</summary>
    public virtual void MakePixelPerfect()
    {
        if (info != null)
            SetSize((int)MathF.Round(info.Width), (int)MathF.Round(info.Height));
    }

    protected sealed override void Paint(Painter painter)
    {
        if (info == null && spriteName != "")
            atlas?.Need(spriteName);
        if (info == null || info.Texture.Disposed)
            return;
        if (Flip != Flip.None)
            painter.Mirror(Flip.HasFlag(Flip.Horizontal), Flip.HasFlag(Flip.Vertical), LocalRect.Center);
        PaintFill(painter, info);
    }

    /// <summary>Draws the picture as its kind asks; a subclass may pass other texture coordinates on, or draw otherwise.</summary>
    protected virtual void PaintFill(Painter painter, SpriteInfo sprite)
    {
        // most sprites are as simple as this, and there are many
        if (Kind == SpriteKind.Simple && !sprite.IsTrimmed && isWhole)
            painter.Quad(sprite.Texture, LocalRect, sprite.Uv);
        else
            SpriteFill.Paint(painter, this, sprite);
    }
}
