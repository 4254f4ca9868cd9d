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
    /// <summary>From one look to the next, and so also how long the program has to close by itself.</summary>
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

    /// <summary>The first look that finds the compositor gone lets the program close by itself; the next one kills it.</summary>
    private void Look(nint display)
    {
        // an orderly exit would wait for the thread that hangs; no file is damaged, since each is replaced in one step
        if (hasEnded)
            Process.GetCurrentProcess().Kill();
        hasEnded = GetError(display) != 0;
        // started anew for each look: after the program was paused, a periodic timer would call twice in a row, and the
        // program would be killed before it could close
        timer!.Change(Patience, Timeout.InfiniteTimeSpan);
    }

    [LibraryImport("libwayland-client.so.0", EntryPoint = "wl_display_get_error")]
    private static partial int GetError(nint display);
}
