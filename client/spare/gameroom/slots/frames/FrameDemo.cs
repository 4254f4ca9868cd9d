using Engine;

namespace Public;

/// <summary>A bench whose buttons drive a board of cells that spin by themselves.</summary>
public sealed class FrameDemo : Component
{
    /// <summary>Set by the scene.</summary>
    public FrameMachina frameMachina { get; set; } = null!;

    protected override void OnStart() => GuiColumn.On(Node, nameof(FrameDemo), Draw, width: 140);

    private void Draw(GuiColumn column)
    {
        foreach (var type in Enumerable.Range(0, 2))
            column.Button($"start{type}", () => frameMachina.start(type, new int[frameMachina.Cells.Count]));
        column.Button("stopAll", frameMachina.stopAll);
        foreach (var line in Enumerable.Range(0, frameMachina.w))
            column.Button($"stop{line}", () => frameMachina.stopLine(line));
    }
}
