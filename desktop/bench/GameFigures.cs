using Engine;
using Public;

namespace Desktop;

/// <summary>What a step of a slot game costs while it is played.</summary>
internal static class GameFigures
{
    private const int Game = 240;
    private const int Frames = 1200;

    /// <summary>The median of a step's milliseconds, drawing lists included, spin after spin.</summary>
    public static double StepMilliseconds()
    {
        using var screen = new Rehearsal($"game{Game}");
        var panel = Scenes.Current.GetBelow<GameControlPanelWidget>().Single();
        var times = new double[Frames];
        for (var i = 0; i < Frames; i++)
        {
            if (panel.IsGameIdle())
                panel.TestClickPlayOrStopButton();
            times[i] = screen.Frame();
        }
        Array.Sort(times);
        return times[Frames / 2];
    }
}
