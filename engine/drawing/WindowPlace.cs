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

    /// <summary>The share of a screen's height that a window may take: nobody knows its title bar's before it is shown.</summary>
    private const float MostHeight = 0.9f;

    private SDL_Rect own;

    private SDL_WindowFlags Flags => SDL_GetWindowFlags(window);

    private bool FillsScreen => (Flags & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0;

    /// <summary>Takes the middle of the screen, in this size or the largest of its shape that fits.</summary>
    public void Center(int width, int height)
    {
        var room = Room(SDL_GetDisplayForWindow(window));
        Take(Fit(Middle(room, width, height), room));
    }

    /// <summary>Takes the place of the last evening, or the nearest that shows all of the window.</summary>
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
            var room = Room(SDL_GetDisplayForRect(&kept));
            if (kept.w > 0 && kept.h > 0)
                Take(Reach(kept, room, Displays(room)));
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

    /// <summary>The nearest place in a display's room that shows all of the window and its title bar.</summary>
    internal static SDL_Rect Fit(SDL_Rect place, SDL_Rect room)
    {
        var scale = Math.Min((float)room.w / place.w, MostHeight * room.h / place.h);
        if (scale < 1)
            place = Middle(room, (int)(place.w * scale), (int)(place.h * scale));
        // the title bar stands above the place, and takes most of what is left free
        var top = room.y + (int)((1 - MostHeight) * room.h * 2 / 3);
        place.x = Math.Clamp(place.x, room.x, room.x + room.w - place.w);
        place.y = Math.Clamp(place.y, top, room.y + room.h - place.h);
        return place;
    }

    /// <summary>The place itself if all of the window can be reached there, be it on several displays, or else the nearest.</summary>
    /// <param name="room">Of the display that shows most of it.</param>
    internal static SDL_Rect Reach(SDL_Rect place, SDL_Rect room, SDL_Rect[] displays)
    {
        var (right, bottom) = (place.x + place.w - 1, place.y + place.h - 1);
        // one as high as the display has its title bar outside
        var isShown =
            place.h < displays.Max(it => it.h)
            && IsOnDisplay(place.x, place.y)
            && IsOnDisplay(right, place.y)
            && IsOnDisplay(place.x, bottom)
            && IsOnDisplay(right, bottom);
        return isShown ? place : Fit(place, room);

        bool IsOnDisplay(int x, int y) =>
            displays.Any(it => x >= it.x && x < it.x + it.w && y >= it.y && y < it.y + it.h);
    }

    internal static SDL_Rect Middle(SDL_Rect room, int width, int height) =>
        new()
        {
            x = room.x + (room.w - width) / 2,
            y = room.y + (room.h - height) / 2,
            w = width,
            h = height,
        };

    private void Take(SDL_Rect place)
    {
        own = place;
        SDL_SetWindowPosition(window, place.x, place.y);
        SDL_SetWindowSize(window, place.w, place.h);
    }

    /// <summary>What panels leave of a display.</summary>
    private static SDL_Rect Room(SDL_DisplayID display)
    {
        SDL_Rect room;
        // where X11 knows only the first display's, it leaves nothing of the others
        if (!SDL_GetDisplayUsableBounds(display, &room) || room.h == 0)
            SDL_GetDisplayBounds(display, &room);
        return room;
    }

    /// <summary>A single display's room, or all of several: X11 takes the panels of one for those of each.</summary>
    private static SDL_Rect[] Displays(SDL_Rect room)
    {
        using var displays = SDL_GetDisplays();
        if (displays is not { Count: > 1 })
            return [room];
        var all = new SDL_Rect[displays.Count];
        for (var i = 0; i < all.Length; i++)
            fixed (SDL_Rect* bounds = &all[i])
                SDL_GetDisplayBounds(displays[i], bounds);
        return all;
    }

    private static int Number(string text) => int.TryParse(text, out var number) ? number : 0;
}
