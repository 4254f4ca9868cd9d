using Engine;

namespace Public;

/// <summary>A board in which every cell is a reel of its own.</summary>
public class FrameMachina : Component
{
    private readonly List<FrameUnit> singleFields = [];
    private int[] allDestination = [];
    private int animateType;
    private int counter;
    private int step;
    private int done;

    // set by the scene

    public Atlas? atlas { get; set; }

    /// <summary>The picture of each icon.</summary>
    public string[] textureNames { get; set; } = [];

    public int textureHeight { get; set; } = 150;

    public int w { get; set; } = 5;

    public int h { get; set; } = 3;

    /// <summary>From one cell to the next.</summary>
    public int deltaX { get; set; } = 150;

    public int deltaY { get; set; } = 150;

    public Template framePrefeb { get; set; } = null!;

    /// <summary>Row by row.</summary>
    public IReadOnlyList<FrameUnit> Cells => singleFields;

    /// <param name="type">1 starts all cells at once, anything else one every second frame.</param>
    public void start(int type, int[] destinations)
    {
        allDestination = [.. destinations];
        (counter, step, done, animateType) = (0, 0, 0, type == 1 ? 2 : 1);
    }

    public void stopAll()
    {
        foreach (var cell in singleFields)
            cell.stop();
    }

    public void stopLine(int column)
    {
        for (var i = column; i < singleFields.Count; i += w)
            singleFields[i].stop();
    }

    /// <summary>A cell rests.</summary>
    public void jobDone()
    {
        if (++done == singleFields.Count)
            finished();
    }

    /// <summary>All cells rest.</summary>
    protected virtual void finished() { }

    protected override void OnCreated()
    {
        for (var i = 0; i < w * h; i++)
        {
            var cell = framePrefeb.Create<FrameUnit>(Node);
            cell.Node.LocalPosition = new(deltaX * (i % w), -deltaY * (i / w), 0);
            cell.construct(this, atlas, textureNames, textureHeight);
            singleFields.Add(cell);
        }
    }

    protected override void OnUpdate()
    {
        if (animateType == 0)
            return;
        var due = animateType == 2 ? singleFields.Count : 1 - counter++ % 2;
        for (; due > 0; due--)
        {
            singleFields[step].start(allDestination[step]);
            step++;
        }
        if (step == singleFields.Count)
            animateType = 0;
    }
}
