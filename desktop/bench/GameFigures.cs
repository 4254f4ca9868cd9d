using System.Diagnostics;
using Engine;
using Public;

namespace Desktop;

/// <summary>A slot game: what a step costs while it is played, and how long the ways in and out take.</summary>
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

    /// <summary>From the press on the logo to the machine that can be played, for a game that was played before.</summary>
    public static double EnterMilliseconds() => Visit().Enter;

    public static double LeaveMilliseconds() => Visit().Leave;

    private static (double Enter, double Leave) Visit()
    {
        using var screen = new Rehearsal("lobby");
        var root = XMain.instance!;
        // the first visit downloads the game
        Enter();
        Leave();
        return (Enter(), Leave());

        double Enter()
        {
            root.LoadSceneWithLoading(Games.Kit.GameBook.SceneName(Game));
            return Until(screen, () => GameFramework.isChangedToGame && !root.loadingMgr.IsLoading);
        }

        double Leave()
        {
            Scenes.Current.GetBelow<GameFramework>().Single().OnClickBack();
            return Until(screen, () => root.IsInLobby && !root.loadingMgr.IsLoading);
        }
    }

    /// <summary>Steps at the pace of a display; returns the milliseconds that it took.</summary>
    private static double Until(Rehearsal screen, Func<bool> done)
    {
        var start = Stopwatch.GetTimestamp();
        for (var frame = 1; !done(); frame++)
        {
            screen.Frame();
            var early = frame * Time.UnscaledDelta - Stopwatch.GetElapsedTime(start).TotalSeconds;
            if (early > 0)
                Thread.Sleep(TimeSpan.FromSeconds(early));
        }
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
