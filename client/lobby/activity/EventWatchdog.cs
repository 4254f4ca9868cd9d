namespace Lobby;

/// <summary>An event's use of the shell's watchdog, which all pages share: it stops only a watch of its own.</summary>
public sealed class EventWatchdog
{
    public bool IsWaiting { get; private set; }

    private static ConnectionInterrupter? Shell => XMain.instance?.ConnectionInterrupter;

    /// <param name="onTimeOut">Runs after the player has been told that the server is silent.</param>
    public void Start(Action onTimeOut, bool showsLoading = true, bool hidesBackground = true)
    {
        Stop();
        if (Shell is not { IsStart: false } shell)
            return;
        IsWaiting = true;
        shell.StartConnect(GiveUp, true, false, hidesBackground, true, showsLoading);

        void GiveUp()
        {
            IsWaiting = false;
            onTimeOut();
        }
    }

    public void Stop()
    {
        if (IsWaiting)
            Shell?.StopConnect();
        IsWaiting = false;
    }
}
