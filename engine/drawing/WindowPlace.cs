using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>
/// Where the window stands and how large it is, kept from one evening to the next; and its way to the whole screen and
/// back.
/// </summary>
internal sealed unsafe class WindowPlace(SDL_Window* window)
{
    private const string Setting = "window";

    /// <summary>In these states the window has the screen's size, and not its own.</summary>
    private const SDL_WindowFlags Filling =
        SDL_WindowFlags.SDL_WINDOW_FULLSCREEN
        | SDL_WindowFlags.SDL_WINDOW_MAXIMIZED
        | SDL_WindowFlags.SDL_WINDOW_MINIMIZED;

    private SDL_Rect own;

    private SDL_WindowFlags Flags => SDL_GetWindowFlags(window);

    private bool FillsScreen => (Flags & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0;

    /// <summary>Takes the place of the last evening, as far as there is still a display to show it.</summary>
    public void Restore()
    {
        if (Preferences.GetString(Setting).Split(' ') is [var x, var y, var width, var height, var state])
        {
            var kept = new SDL_Rect
            {
                x = Number(x),
                y = Number(y),
                w = Number(width),
                h = Number(height),
            };
            if (IsOnDisplay(kept))
                SDL_SetWindowPosition(window, kept.x, kept.y);
            if (kept.w > 0 && kept.h > 0)
                SetSize(kept.w, kept.h);
            if (state == "full")
                SDL_SetWindowFullscreen(window, true);
            else if (state == "maximized")
                SDL_MaximizeWindow(window);
        }
        Follow();
    }

    /// <summary>The player has moved or resized the window.</summary>
    public void Follow()
    {
        if ((Flags & Filling) != 0)
            return;
        int x,
            y,
            width,
            height;
        SDL_GetWindowPosition(window, &x, &y);
        SDL_GetWindowSize(window, &width, &height);
        own = new()
        {
            x = x,
            y = y,
            w = width,
            h = height,
        };
    }

    public void Remember()
    {
        var state =
            FillsScreen ? "full"
            : (Flags & SDL_WindowFlags.SDL_WINDOW_MAXIMIZED) != 0 ? "maximized"
            : "own";
        Preferences.SetString(Setting, $"{own.x} {own.y} {own.w} {own.h} {state}");
    }

    public void ToggleFullScreen() => SDL_SetWindowFullscreen(window, !FillsScreen);

    /// <summary>The display may be a smaller one than last time.</summary>
    private void SetSize(int width, int height)
    {
        SDL_SyncWindow(window);
        SDL_Rect room;
        if (SDL_GetDisplayUsableBounds(SDL_GetDisplayForWindow(window), &room))
            (width, height) = (Math.Min(width, room.w), Math.Min(height, room.h));
        SDL_SetWindowSize(window, width, height);
    }

    private static int Number(string text) => int.TryParse(text, out var number) ? number : 0;

    /// <summary>Whether a display shows the middle of the upper edge, by which a window is moved.</summary>
    private static bool IsOnDisplay(SDL_Rect place)
    {
        var handle = new SDL_Point { x = place.x + place.w / 2, y = place.y };
        using var displays = SDL_GetDisplays();
        for (var i = 0; i < displays?.Count; i++)
        {
            SDL_Rect bounds;
            if (SDL_GetDisplayBounds(displays[i], &bounds) && SDL_PointInRect(&handle, &bounds))
                return true;
        }
        return false;
    }
}
