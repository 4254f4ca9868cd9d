using System.Diagnostics;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>
/// Ends the program when its Wayland compositor has ended and it can't do so itself: SDL may then wait for good, in a swap
/// or for events, and an invisible program would keep a core busy.
/// </summary>
internal sealed unsafe partial class DisplayWatch : IDisposable
{
    /// <summary>From one look to the next, and how long the program has to close as by its button.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(5);

    private readonly Timer? timer;
    private bool hasEnded;

    public DisplayWatch(SDL_Window* window)
    {
        var display = SDL_GetPointerProperty(
            SDL_GetWindowProperties(window),
            SDL_PROP_WINDOW_WAYLAND_DISPLAY_POINTER,
            0
        );
        // other displays end their programs themselves
        if (display != 0)
            timer = new(_ => Look(display), null, Patience, Timeout.InfiniteTimeSpan);
    }

    /// <summary>To be called before SDL frees the display.</summary>
    public void Dispose() => timer?.DisposeAsync().AsTask().Wait();

    private void Look(nint display)
    {
        // whoever hangs can't clean up, and would keep an orderly exit waiting; files are safe from a crash at any time
        if (hasEnded)
            Process.GetCurrentProcess().Kill();
        hasEnded = GetError(display) != 0;
        // one that repeats by itself looks twice at once after a pause, and so leaves no time to close
        timer!.Change(Patience, Timeout.InfiniteTimeSpan);
    }

    [LibraryImport("libwayland-client.so.0", EntryPoint = "wl_display_get_error")]
    private static partial int GetError(nint display);
}
