using System.Diagnostics;
using Engine;

namespace Desktop;

/// <summary>Runs a scene by hand, without a window and as fast as the machine can.</summary>
internal sealed class Rehearsal : IDisposable
{
    private readonly ManualClock clock = new();
    private readonly RealGame? game;

    public Rehearsal(string scene)
    {
        Stage.Begin(clock);
        var options = LookOptions.Parse([scene]);
        if (RealGame.Plays(options))
        {
            game = new RealGame(options);
            return;
        }
        var load = Scenes.Load(scene);
        Frame();
        if (load.Error != null)
            throw new InvalidOperationException(load.Error);
    }

    public Painter Painter { get; } = new();

    /// <summary>One step with everything that a frame costs but the graphics card's part; returns its milliseconds.</summary>
    public double Frame()
    {
        clock.Advance(TimeSpan.FromSeconds(Time.UnscaledDelta));
        game?.Listen();
        var start = Stopwatch.GetTimestamp();
        Stage.Step();
        Painter.PaintStage();
        Stage.EndFrame();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    public void Frames(int count)
    {
        for (var i = 0; i < count; i++)
            Frame();
    }

    public void Dispose() => game?.Dispose();
}
