using System.Numerics;
using Engine;
using SDL;
using static SDL.SDL3;

namespace Tests.Engine;

/// <summary>A window that nobody sees, and what the system tells it.</summary>
public sealed unsafe class WindowTests : IDisposable
{
    private readonly SDL_Window* window;
    private readonly WindowEvents events;
    private readonly IClipboard clipboard = Input.Clipboard;

    public WindowTests()
    {
        Stage.Begin(new ManualClock());
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen");
        Assert.True(SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO), SDL_GetError());
        window = SDL_CreateWindow("", 640, 360, SDL_WindowFlags.SDL_WINDOW_RESIZABLE);
        events = new WindowEvents(window);
    }

    public void Dispose()
    {
        // the system's goes with the window
        Input.Clipboard = clipboard;
        SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
        Screen.Resize((int)Screen.DesignWidth, (int)Screen.DesignHeight);
        Stage.Begin(new ManualClock());
    }

    [Fact]
    public void The_pointer_lands_on_the_canvas_whatever_the_windows_size()
    {
        Tell(
            new()
            {
                motion = new()
                {
                    type = SDL_EventType.SDL_EVENT_MOUSE_MOTION,
                    x = 480,
                    y = 90,
                },
            }
        );
        Assert.Equal(new Vector2(320, 180), Input.Pointer);

        SDL_SetWindowSize(window, 1000, 500);
        Tell(
            new()
            {
                motion = new()
                {
                    type = SDL_EventType.SDL_EVENT_MOUSE_MOTION,
                    x = 0,
                    y = 0,
                },
            }
        );
        Assert.Equal((1000, 500), (Screen.PixelWidth, Screen.PixelHeight));
        Assert.Equal(new Vector2(-720, 360), Input.Pointer);
    }

    [Fact]
    public void A_window_comes_back_in_its_size_and_F11_or_Alt_and_Enter_fill_the_screen()
    {
        SDL_SetWindowSize(window, 1000, 500);
        Tell(new() { type = (uint)SDL_EventType.SDL_EVENT_WINDOW_RESIZED });
        Press(SDL_Scancode.SDL_SCANCODE_F11);
        Assert.True(FillsScreen());
        events.Place.Remember();
        Press(SDL_Scancode.SDL_SCANCODE_RETURN, SDL_Keymod.SDL_KMOD_LALT);
        Assert.False(FillsScreen());

        SDL_SetWindowSize(window, 640, 360);
        events.Place.Restore();
        Assert.True(FillsScreen());
        Press(SDL_Scancode.SDL_SCANCODE_F11);
        int width;
        SDL_GetWindowSize(window, &width, null);
        Assert.Equal(1000, width);

        bool FillsScreen() => (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0;

        void Press(SDL_Scancode place, SDL_Keymod with = 0) =>
            Tell(
                new()
                {
                    key = new()
                    {
                        type = SDL_EventType.SDL_EVENT_KEY_DOWN,
                        down = true,
                        scancode = place,
                        mod = with,
                    },
                }
            );
    }

    [Fact]
    public void A_window_that_loses_the_focus_lets_go_of_keys_and_buttons()
    {
        var press = new SDL_KeyboardEvent { type = SDL_EventType.SDL_EVENT_KEY_DOWN, down = true };
        press.key = (SDL_Keycode)'a';
        Tell(new() { key = press });
        Tell(
            new()
            {
                button = new()
                {
                    type = SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN,
                    button = 1,
                    down = true,
                },
            }
        );
        Assert.True(Input.GetKey(Key.A));
        Assert.True(Input.GetButton());

        Tell(new() { type = (uint)SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST });
        Assert.False(Input.GetKey(Key.A));
        Assert.False(Input.GetButton());
    }

    [Fact]
    public void The_input_method_runs_while_somebody_types()
    {
        var typist = new Typist();
        Input.Typist = typist;
        events.Pump();
        Assert.True(SDL_TextInputActive(window));
        fixed (byte* text = "中\0"u8)
            Tell(
                new()
                {
                    text = new() { type = SDL_EventType.SDL_EVENT_TEXT_INPUT, text = text },
                }
            );
        Assert.Equal("中", typist.Typed);

        Input.Typist = null;
        events.Pump();
        Assert.False(SDL_TextInputActive(window));
    }

    private void Tell(SDL_Event happening)
    {
        SDL_PushEvent(&happening);
        events.Pump();
        Stage.Step();
    }

    private sealed class Typist : ITypist
    {
        public string Typed { get; private set; } = "";

        public Rect Caret => new(10, 10, 2, 20);

        public void Type(string text) => Typed += text;

        public void Compose(string text, int caret) { }

        public bool Take(Key key) => false;
    }
}
