using Engine;
using Games.Kit;
using Public;

namespace Tests.Games;

internal static class StopTicks
{
    /// <summary>When the reels of a one-line machine are told to stop, in frames after the first of them.</summary>
    /// <param name="presses">The player presses the stop button as soon as he can.</param>
    /// <param name="holdsLast">The spin has held the last reel back, as now and then a plain one does too: that is not taken.</param>
    public static int[] TicksOfStops(this Guest guest, string deal, bool presses, Func<bool> holdsLast)
    {
        int[] ticks;
        do ticks = guest.TicksOfStops(deal, presses);
        while (deal == "plain" && holdsLast());
        return ticks;
    }

    private static int[] TicksOfStops(this Guest guest, string deal, bool presses)
    {
        var (panel, drums) = ((GameControlPanelWidget)guest.Panel, Scenes.Current.GetBelow<Drum>().ToArray());
        guest.Spin(deal);
        guest.Until(
            () => panel.m_PlayController.State == PlayController.EState.CanStop && drums[0].Bar.IsRunning,
            "the stop button"
        );
        guest.Frames(2);
        if (presses)
            panel.TestClickPlayOrStopButton();
        return guest.TicksOfStops();
    }

    /// <summary>The same for reels that run.</summary>
    public static int[] TicksOfStops(this Guest guest)
    {
        var drums = Scenes.Current.GetBelow<Drum>().ToArray();
        var ran = new int[drums.Length];
        for (; drums[^1].Bar.IsRunning; guest.Frames(1))
        for (var i = 0; i < ran.Length; i++)
            ran[i] += drums[i].Bar.IsRunning ? 1 : 0;
        return Array.ConvertAll(ran, frames => frames - ran[0]);
    }
}
