using System.Numerics;
using Engine;

/// <summary>The widgets of one window of a <see cref="Gui"/>. They are used again in every frame, in the same order.</summary>
internal sealed class GuiLayer
{
    private readonly List<GuiCell> cells = [];
    private readonly List<GuiCell> fields = [];
    private readonly Panel panel;
    private int cellsUsed;
    private int fieldsUsed;

    public GuiLayer(Node parent, int depth)
    {
        Node = parent.AddNode("Layer");
        // a panel answers also while a window of the program silences the rest
        Node.Add<HitTester>();
        panel = Node.Add<Panel>(it => (it.Depth, it.Clipping) = (depth, Clipping.Soft));
    }

    public Node Node { get; }

    /// <summary>Its upper left corner, in pixels.</summary>
    public Vector2 Origin { get; private set; }

    public GuiCell? UpcomingCell => cells.ElementAtOrDefault(cellsUsed);

    public void Begin(Rect pixels)
    {
        (Origin, cellsUsed, fieldsUsed) = (new(pixels.X, pixels.Y), 0, 0);
        panel.BaseClip = Place(pixels with { X = 0, Y = 0 });
    }

    public void End()
    {
        foreach (var unused in cells.Skip(cellsUsed).Concat(fields.Skip(fieldsUsed)))
            unused.Node.Active = false;
    }

    public GuiCell NextCell() => Next(cells, cellsUsed++);

    public GuiCell NextField() => Next(fields, fieldsUsed++);

    /// <summary>From the layer's pixels to the canvas.</summary>
    public Rect Place(Rect rect) => Rect.Around(Screen.ToCanvas(Origin + rect.Center), rect.Size / Screen.Density);

    private GuiCell Next(List<GuiCell> pool, int index)
    {
        if (index == pool.Count)
            pool.Add(new(Node));
        pool[index].Node.Active = true;
        return pool[index];
    }
}
