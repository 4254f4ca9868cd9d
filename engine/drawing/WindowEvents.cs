using System.Numerics;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>Turns what happens to the window into what <see cref="Input"/>, <see cref="Screen"/> and the stage understand.</summary>
internal sealed unsafe class WindowEvents
{
    private const SDL_WindowFlags Unseen =
        SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_HIDDEN | SDL_WindowFlags.SDL_WINDOW_OCCLUDED;

    private readonly SDL_Window* window;
    private ITypist? typist;
    private Rect caret;

    /// <summary>Of the next click with these, only the release will be told.</summary>
    private SDL_MouseButtonFlags unheard;

    public WindowEvents(SDL_Window* window)
    {
        this.window = window;
        Place = new WindowPlace(window);
        Input.Clipboard = new SystemClipboard();
        Resize();
    }

    public WindowPlace Place { get; }

    /// <summary>Whether the player sees anything of the window: it is neither minimised nor hidden nor covered.</summary>
    public bool IsVisible => (Flags & Unseen) == 0;

    /// <summary>Whether the player is busy with another window.</summary>
    public bool IsInBackground => (Flags & SDL_WindowFlags.SDL_WINDOW_INPUT_FOCUS) == 0;

    private SDL_WindowFlags Flags => SDL_GetWindowFlags(window);

    public void Pump()
    {
        SDL_Event happening;
        while (SDL_PollEvent(&happening))
            Take(happening);
        FollowTypist();
    }

    private void Take(in SDL_Event happening)
    {
        switch ((SDL_EventType)happening.type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
                Device.Quit();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                Resize();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOVED:
            case SDL_EventType.SDL_EVENT_WINDOW_RESIZED:
                Place.Follow();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                Input.Release();
                Stage.SetFocused(false);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                unheard = HeldByMistake();
                Stage.SetFocused(true);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                Input.InjectPointer(ToCanvas(happening.motion.x, happening.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN:
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                // buttons are numbered left, middle, right from 1; a mouse may have more
                if (happening.button.button is >= 1 and <= 3)
                {
                    Input.InjectPointer(ToCanvas(happening.button.x, happening.button.y));
                    TakeButton(happening.button.button - 1, happening.button.down);
                }
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                Input.InjectWheel(happening.wheel.y);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when IsForFullScreen(happening.key):
                if (!happening.key.repeat)
                    Place.ToggleFullScreen();
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
            case SDL_EventType.SDL_EVENT_KEY_UP:
                if (Keys.Find(happening.key) is not Key.None and var key)
                    Input.InjectKey(key, happening.key.down);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                Input.InjectText(Text(happening.text.text));
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                Input.InjectComposition(Text(happening.edit.text), Math.Max(0, happening.edit.start));
                break;
        }
    }

    private void TakeButton(int number, bool down)
    {
        var button = (PointerButton)number;
        var flag = (SDL_MouseButtonFlags)(1u << number);
        if (!down && (unheard & flag) != 0)
            Input.InjectButton(true, button);
        unheard &= ~flag;
        Input.InjectButton(down, button);
    }

    /// <summary>
    /// Buttons that were released while the window was away. The library still takes them for held, and so tells of the
    /// next click's end alone.
    /// </summary>
    private static SDL_MouseButtonFlags HeldByMistake() =>
        SDL_GetMouseState(null, null) & ~SDL_GetGlobalMouseState(null, null);

    private void Resize()
    {
        int width,
            height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        Screen.Resize(width, height);
    }

    /// <summary>The mouse counts in the window's own units, which a dense display divides into several pixels.</summary>
    private Vector2 ToCanvas(float x, float y) =>
        Screen.ToCanvas(new Vector2(x, y) * SDL_GetWindowPixelDensity(window));

    /// <summary>The input method runs only while somebody takes text, and shows its candidates at the caret.</summary>
    private void FollowTypist()
    {
        if (Input.Typist != typist)
        {
            typist = Input.Typist;
            if (typist != null)
                SDL_StartTextInput(window);
            else
                SDL_StopTextInput(window);
        }
        if (typist == null || typist.Caret == caret)
            return;
        caret = typist.Caret;
        var density = SDL_GetWindowPixelDensity(window);
        var corner = Screen.ToPixel(new(caret.MinX, caret.MaxY)) / density;
        var area = new SDL_Rect
        {
            x = (int)corner.X,
            y = (int)corner.Y,
            w = (int)(caret.Width * Screen.Density / density),
            h = (int)(caret.Height * Screen.Density / density),
        };
        SDL_SetTextInputArea(window, &area, 0);
    }

    private static bool IsForFullScreen(in SDL_KeyboardEvent happening) =>
        Keys.Find(happening) switch
        {
            Key.F11 => true,
            Key.Enter => (happening.mod & SDL_Keymod.SDL_KMOD_ALT) != 0,
            _ => false,
        };

    private static string Text(byte* text) => Marshal.PtrToStringUTF8((nint)text) ?? "";

    private sealed class SystemClipboard : IClipboard
    {
        public string Text
        {
            get => SDL_GetClipboardText() ?? "";
            set => SDL_SetClipboardText(value);
        }
    }
}
