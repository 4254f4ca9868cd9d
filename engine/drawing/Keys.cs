/*
 * Translates SDL key events into the engine's Key values in two steps. The event's key code, which
 * follows the keyboard layout, settles letters and digits; whatever it leaves open goes on to the
 * overload that looks at the scancode. Both turn ranges into keys by adding an offset, so A to Z,
 * D0 to D9 and F1 to F12 must each stay consecutive in Key.
 */
using SDL;

namespace Engine;

/// <summary>The keyboard's keys as <see cref="Input"/> names them.</summary>
internal static class Keys
{
    /// <summary>Letters and digits go by what is printed on the key, the others by their place.</summary>
    public static Key Find(in SDL_KeyboardEvent happening) =>
        (uint)happening.key switch
        {
            >= 'a' and <= 'z' and var letter => Key.A + (int)(letter - 'a'),
            >= '0' and <= '9' and var digit => Key.D0 + (int)(digit - '0'),
            _ => Find(happening.scancode),
        };

    /// <summary>
    /// Gives Key.None for a place that isn't listed, so callers must expect it. F5 lies 4 after F1
    /// and becomes Key.F1 + 4. Left and right modifiers share one value and can't be told apart
    /// afterwards. On macOS the Command key reports Key.Control and the Ctrl key nothing; elsewhere
    /// Ctrl reports it and the GUI key nothing.
    /// </summary>
    private static Key Find(SDL_Scancode place) =>
        place switch
        {
            >= SDL_Scancode.SDL_SCANCODE_F1 and <= SDL_Scancode.SDL_SCANCODE_F12 => Key.F1
                + (place - SDL_Scancode.SDL_SCANCODE_F1),
            SDL_Scancode.SDL_SCANCODE_ESCAPE => Key.Escape,
            SDL_Scancode.SDL_SCANCODE_RETURN or SDL_Scancode.SDL_SCANCODE_KP_ENTER => Key.Enter,
            SDL_Scancode.SDL_SCANCODE_SPACE => Key.Space,
            SDL_Scancode.SDL_SCANCODE_TAB => Key.Tab,
            SDL_Scancode.SDL_SCANCODE_BACKSPACE => Key.Backspace,
            SDL_Scancode.SDL_SCANCODE_DELETE => Key.Delete,
            SDL_Scancode.SDL_SCANCODE_LEFT => Key.Left,
            SDL_Scancode.SDL_SCANCODE_RIGHT => Key.Right,
            SDL_Scancode.SDL_SCANCODE_UP => Key.Up,
            SDL_Scancode.SDL_SCANCODE_DOWN => Key.Down,
            SDL_Scancode.SDL_SCANCODE_HOME => Key.Home,
            SDL_Scancode.SDL_SCANCODE_END => Key.End,
            SDL_Scancode.SDL_SCANCODE_PAGEUP => Key.PageUp,
            SDL_Scancode.SDL_SCANCODE_PAGEDOWN => Key.PageDown,
            SDL_Scancode.SDL_SCANCODE_MINUS or SDL_Scancode.SDL_SCANCODE_KP_MINUS => Key.Minus,
            SDL_Scancode.SDL_SCANCODE_EQUALS => Key.Equals,
            SDL_Scancode.SDL_SCANCODE_GRAVE => Key.BackQuote,
            SDL_Scancode.SDL_SCANCODE_LSHIFT or SDL_Scancode.SDL_SCANCODE_RSHIFT => Key.Shift,
            SDL_Scancode.SDL_SCANCODE_LALT or SDL_Scancode.SDL_SCANCODE_RALT => Key.Alt,
            SDL_Scancode.SDL_SCANCODE_LCTRL or SDL_Scancode.SDL_SCANCODE_RCTRL => OperatingSystem.IsMacOS()
                ? Key.None
                : Key.Control,
            SDL_Scancode.SDL_SCANCODE_LGUI or SDL_Scancode.SDL_SCANCODE_RGUI => OperatingSystem.IsMacOS()
                ? Key.Control
                : Key.None,
            _ => Key.None,
        };
}
