using Engine;

namespace Desktop;

/// <summary>Runs a scene by hand, without a window and as fast as the machine can.</summary>
internal sealed class Rehearsal
{
    private readonly ManualClock clock = new();

    public Rehearsal(string scene)
    {
        Stage.Begin(clock);
        Scenes.Load(scene);
    }

    public Painter Painter { get; } = new();

    /// <summary>One step with everything that a frame costs but the graphics card's part.</summary>
    public void Frame()
    {
        clock.Advance(TimeSpan.FromSeconds(Time.UnscaledDelta));
        Stage.Step();
        Painter.PaintStage();
        Stage.EndFrame();
    }

    public void Frames(int count)
    {
        for (var i = 0; i < count; i++)
            Frame();
    }
}
