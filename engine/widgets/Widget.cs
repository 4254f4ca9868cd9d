using System.Numerics;

namespace Engine;

/// <summary>Something with a size that is drawn on the canvas. Its <see cref="Pivot"/> lies on its node.</summary>
public abstract class Widget : Component, IFades
{
    private Vector3[]? corners;
    private int width = 100;
    private int height = 100;
    private Pivot pivot = Pivot.Center;
    private int depth;
    private Color color = Color.White;
    private int aboveVersion = -1;
    private IFades? above;
    private Panel? panel;
    private Signal<Material>? onRender;
    private uint tint;
    private float tintAlpha = -1;

    public int Width
    {
        get => width;
        set => SetSize(value, height);
    }

    public int Height
    {
        get => height;
        set => SetSize(width, value);
    }

    public Pivot Pivot
    {
        get => pivot;
        set
        {
            pivot = value;
            Resize();
        }
    }

    /// <summary>Within a panel, greater depths cover smaller ones; equal ones lie in the order of the tree.</summary>
    public int Depth
    {
        get => depth;
        set
        {
            if (depth == value)
                return;
            depth = value;
            DrawOrder.Changed();
        }
    }

    /// <summary>Multiplies the widget's own colours; its alpha fades everything below the node too.</summary>
    public Color Color
    {
        get => color;
        set
        {
            if (color == value)
                return;
            color = value;
            tintAlpha = -1;
            OnRecolored();
        }
    }

    public float Alpha
    {
        get => color.A;
        set => Color = color.WithAlpha(value);
    }

    /// <summary>The alpha it is drawn with: its own times that of the widgets and panels above it.</summary>
    public float FinalAlpha
    {
        get
        {
            if (aboveVersion != Stage.TreeVersion)
                LookUp();
            return above == null ? color.A : color.A * above.FinalAlpha;
        }
    }

    /// <summary>The panel that clips and orders it: on its own node or the nearest above.</summary>
    public Panel? Panel
    {
        get
        {
            if (aboveVersion != Stage.TreeVersion)
                LookUp();
            return panel;
        }
    }

    /// <summary>An own shader with own parameters; none to be drawn together with the others.</summary>
    public Material? Material { get; set; }

    /// <summary>Called with the draw call's material each time the widget is drawn, to set its parameters.</summary>
    public Signal<Material> OnRender => onRender ??= new();

    internal bool HasRenderCallbacks => onRender is { HasAny: true };

    /// <summary>The widget's area in the space of its node.</summary>
    public Rect LocalRect { get; private set; } = new(-50, -50, 100, 100);

    /// <summary>Bottom left, top left, top right, bottom right. The array is reused: read it at once.</summary>
    public Vector3[] WorldCorners => LocalRect.ToWorld(Node, corners ??= new Vector3[4]);

    /// <summary>Drawn at all: enabled, active, not wholly faded and not scrolled out of its panel.</summary>
    public bool IsVisible => Running && FinalAlpha > 0.001f && (Panel?.Shows(this) ?? true);

    /// <summary>What the widget may paint on, in the space of its node; outside its panel's clip it is skipped.</summary>
    protected internal virtual Rect PaintedArea => LocalRect;

    public void SetSize(int newWidth, int newHeight)
    {
        (newWidth, newHeight) = (Math.Max(0, newWidth), Math.Max(0, newHeight));
        if ((newWidth, newHeight) == (width, height))
            return;
        (width, height) = (newWidth, newHeight);
        Resize();
    }

    /// <summary>
    /// Lets edges follow a target's (none: the screen's), each at its distance inwards. With both edges of an axis given
    /// the widget stretches; with one it keeps its size and moves along.
    /// </summary>
    public void AnchorTo(
        Node? target = null,
        float? left = null,
        float? right = null,
        float? bottom = null,
        float? top = null
    )
    {
        var anchor = Node.GetOrAdd<Anchor>();
        (anchor.Target, anchor.Left, anchor.Right, anchor.Bottom, anchor.Top) = (target, left, right, bottom, top);
        anchor.Apply();
    }

    /// <summary>Draws the widget in the space of its node; colour, alpha, clipping and material are already set.</summary>
    protected abstract void Paint(Painter painter);

    /// <summary>The size or the pivot has changed.</summary>
    protected virtual void OnResized() { }

    protected virtual void OnRecolored() { }

    /// <summary>The colour at this alpha as the vertex buffer takes it.</summary>
    internal uint Tint(float alpha)
    {
        if (tintAlpha != alpha)
            (tint, tintAlpha) = ((color with { A = 1 }).Packed(alpha), alpha);
        return tint;
    }

    /// <summary>What a render callback is handed where the widget has no material.</summary>
    internal Material OwnMaterial() => Material ??= new Material();

    internal void PaintInto(Painter painter) => Paint(painter);

    private void Resize()
    {
        var share = pivot.Share();
        LocalRect = new(-share.X * width, -share.Y * height, width, height);
        OnResized();
    }

    private void LookUp()
    {
        aboveVersion = Stage.TreeVersion;
        panel = Node.GetAbove<Panel>();
        above = panel?.Node == Node ? panel : Fading.Above(Node);
    }
}
