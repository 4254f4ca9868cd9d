/*
 * Pushes SDL events at an offscreen window and checks what the engine's input, screen and window
 * placement make of them. The constructor begins a stage, starts SDL's video and wraps a 640 by
 * 360 window in WindowEvents; Dispose undoes this and restores the clipboard and screen size that
 * other tests share. Tell carries an event all the way: it queues it, lets WindowEvents pump it
 * and steps the stage. The two theories about placement need no events and compare rectangles
 * written as "x y width height".
 */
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
    /// <summary>
    /// Field initializers run before the constructor's body, so this holds the clipboard from
    /// before WindowEvents existed.
    /// </summary>
    private readonly IClipboard clipboard = Input.Clipboard;

    public WindowTests()
    {
        Stage.Begin(new ManualClock());
        // SDL picks its video driver when the subsystem starts, so the hint has to come first.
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
        // The window counts from its upper left corner downwards, the canvas from its middle
        // upwards. 480 lies 160 right of the middle and 90 lies 90 above it; 360 pixels of height
        // show 720 units, which doubles both.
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
        // Here the height decides the scale: 720 / 500 is 1.44, so the corner 500 left of and 250
        // above the middle becomes -720 and 360. The canvas grows wider instead of being squeezed.
        Assert.Equal(new Vector2(-720, 360), Input.Pointer);
    }

    [Fact]
    public void A_window_comes_back_in_its_size_and_F11_or_Alt_and_Enter_fill_the_screen()
    {
        SDL_SetWindowSize(window, 1000, 500);
        Tell(new() { type = (uint)SDL_EventType.SDL_EVENT_WINDOW_RESIZED });
        Press(SDL_Scancode.SDL_SCANCODE_F11);
        Assert.True(FillsScreen());
        // Remembered while the screen is filled, the place must keep both that state and the
        // window's own size of 1000 by 500.
        events.Place.Remember();
        Press(SDL_Scancode.SDL_SCANCODE_RETURN, SDL_Keymod.SDL_KMOD_LALT);
        Assert.False(FillsScreen());

        // Each round stands for a new start with a small window. The second shows that remembering
        // a restored full screen does not lose the size kept for the window beneath it.
        for (var evening = 1; evening <= 2; evening++)
        {
            SDL_SetWindowSize(window, 640, 360);
            var place = new WindowPlace(window);
            place.Restore();
            Assert.True(FillsScreen());
            place.Remember();
            Press(SDL_Scancode.SDL_SCANCODE_F11);
            int width;
            SDL_GetWindowSize(window, &width, null);
            Assert.Equal(1000, width);
        }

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

    /// <summary>
    /// In the third row the wished 1920 by 1080 does not fit into 1920 by 1040. It becomes 936
    /// high, nine tenths of the room, and 1664 wide to stay 16:9. That leaves 128 at the left, and
    /// 69 above instead of the middle's 52, which gives the title bar its room.
    /// </summary>
    [Theory]
    [InlineData("0 0 1920 1080", 1, "320 180 1280 720")]
    [InlineData("0 0 1920 1040", 1.25, "160 70 1600 900")]
    [InlineData("0 0 1920 1040", 1.5, "128 69 1664 936")]
    [InlineData("0 0 1366 728", 2, "101 48 1164 655")]
    [InlineData("70 30 1210 690", 1, "123 76 1104 621")]
    [InlineData("0 0 720 1240", 1, "0 417 720 405")]
    public void The_first_window_fits_into_the_screen_with_its_title_bar(string room, float scale, string place) =>
        Assert.Equal(
            place,
            Write(WindowPlace.Fit(WindowPlace.Middle(Read(room), (int)(1280 * scale), (int)(720 * scale)), Read(room)))
        );

    /// <summary>
    /// A place within reach comes back unchanged, even across two displays. Otherwise it is moved
    /// first: 700 + 1280 ends 60 past 1920, so x becomes 640. Only a window too large for the room
    /// shrinks, keeping its proportions, and is centred sideways.
    /// </summary>
    [Theory]
    [InlineData("beside the edges", "0 20 960 1020", "0 20 960 1020")]
    [InlineData("across two displays, down to the edge", "1500 30 1280 1050", "1500 30 1280 1050", "1920 0 1920 1080")]
    [InlineData("over the right edge", "700 300 1280 720", "640 300 1280 720")]
    [InlineData("over the left edge", "-300 300 1280 720", "0 300 1280 720")]
    [InlineData("over the lower edge", "320 500 1280 720", "320 320 1280 720")]
    [InlineData("on a display that is gone", "2500 -900 1280 720", "640 69 1280 720")]
    [InlineData("larger than the screen", "320 160 1918 1015", "76 69 1768 936")]
    [InlineData("without room for a title bar", "0 0 1280 1040", "384 69 1152 936")]
    public void A_kept_place_changes_only_if_it_can_not_be_reached(
        string where,
        string kept,
        string expected,
        string? second = null
    )
    {
        var room = Read("0 0 1920 1040");
        // With two displays the first one's full height of 1080 counts, though the room has only
        // 1040. That is why a window ending at 1080 may stay.
        SDL_Rect[] displays = second == null ? [room] : [Read("0 0 1920 1080"), Read(second)];
        var place = Write(WindowPlace.Reach(Read(kept), room, displays));
        Assert.True(place == expected, $"{where}: {place}");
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

        // No release is sent for the key or the button, so the loss of focus alone has to let go
        // of both.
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
        // The event carries only a pointer to the text, so the bytes must stay pinned until Tell
        // has pumped it. SDL's texts end with a zero byte.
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

    private static SDL_Rect Read(string place)
    {
        var numbers = Array.ConvertAll(place.Split(' '), int.Parse);
        return new()
        {
            x = numbers[0],
            y = numbers[1],
            w = numbers[2],
            h = numbers[3],
        };
    }

    private static string Write(SDL_Rect place) => $"{place.x} {place.y} {place.w} {place.h}";

    /// <summary>
    /// SDL copies the event into its queue, so the address of a parameter is enough.
    /// </summary>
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

        /// <summary>
        /// Appending shows a text that arrives twice, which a plain assignment would hide.
        /// </summary>
        public void Type(string text) => Typed += text;

        public void Compose(string text, int caret) { }

        public bool Take(Key key) => false;
    }
}
