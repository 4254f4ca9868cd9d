/*
 * Turns the command line into a scene name, an optional picture path and a timetable of input to
 * inject. Parse tells bare words from option pairs and hands each pair to Set, which stores a
 * setting or, through Add and Drag, appends to Acts. No input is injected while parsing: an act is
 * a closure paired with the step it belongs to. Acts stands in the order of the words, not sorted
 * by step.
 */
using System.Globalization;
using System.Numerics;
using Engine;

namespace Desktop;

/// <summary>What <c>./look</c> was asked for.</summary>
internal sealed class LookOptions
{
    public string Scene { get; private set; } = "";

    /// <summary>Where to write the picture; empty to open a window.</summary>
    public string Picture { get; private set; } = "";

    public int Frames { get; private set; } = 60;

    public int Every { get; private set; }

    public int Width { get; private set; } = 1280;

    public int Height { get; private set; } = 720;

    public string? Deal { get; private set; }

    /// <summary>Draws the answers to what the game asks; without it nobody answers.</summary>
    public Random? Luck { get; private set; }

    /// <summary>What happens before which step.</summary>
    public List<(int Frame, Action Do)> Acts { get; } = [];

    /// <exception cref="FormatException">The words make no sense; the message says which.</exception>
    public static LookOptions Parse(string[] args)
    {
        var options = new LookOptions();
        var names = new List<string>();
        for (var i = 0; i < args.Length; i++)
        {
            // An option takes the next word as its value, whatever it looks like, and ++i keeps
            // that word from being read again as a name. So "lobby --size 800x600 a.png" leaves
            // the names "lobby" and "a.png".
            if (!args[i].StartsWith("--"))
                names.Add(args[i]);
            else if (i + 1 < args.Length)
                options.Set(args[i], args[++i]);
            else
                throw new FormatException($"{args[i]} needs a value.");
        }
        if (names is not [var scene, ..] || names.Count > 2)
            throw new FormatException("Name a scene, and a picture to write if you want one.");
        (options.Scene, options.Picture) = (scene, names.ElementAtOrDefault(1) ?? "");
        if (options.Picture != "")
            CheckPlace(options.Picture);
        return options;
    }

    /// <summary>Before anything is drawn, which may take long.</summary>
    private static void CheckPlace(string picture)
    {
        // The comparison is exact, so "a.PNG" is refused too.
        if (Path.GetExtension(picture) != ".png")
            throw new FormatException($"Pictures are PNG files, which '{picture}' is not called.");
        // A bare file name has an empty folder part and skips this check.
        if (Path.GetDirectoryName(picture) is { Length: > 0 } folder && !Directory.Exists(folder))
            throw new FormatException($"There is no folder '{folder}'.");
    }

    private void Set(string name, string value)
    {
        // The helpers throw whatever comes naturally, such as IndexOutOfRangeException for a size
        // without 'x'; the catch below turns it into one message that names the option and its
        // value.
        try
        {
            switch (name)
            {
                case "--frames":
                    Frames = Whole(value);
                    break;
                case "--every":
                    Every = Whole(value);
                    break;
                case "--size":
                    var size = value.Split('x');
                    (Width, Height) = (Whole(size[0]), Whole(size[1]));
                    break;
                case "--deal":
                    Deal = value;
                    break;
                case "--luck":
                    // The number is the seed, so the same number draws the same answers again.
                    Luck = new(Whole(value));
                    break;
                case "--click":
                    Add(value, what => Input.InjectClick(Place(what)));
                    break;
                case "--drag":
                    Drag(value);
                    break;
                case "--hold":
                    // A hold is a drag that goes nowhere: "100,200@30" becomes
                    // "100,200>100,200@30", pressed at step 30 and released at 91. It needs its
                    // '@'; without one the slice throws and the value is refused.
                    Drag(value.Insert(value.IndexOf('@'), ">" + value[..value.IndexOf('@')]), steps: 60);
                    break;
                case "--wheel":
                    Add(value, Wheel);
                    break;
                case "--key":
                    Add(value, Press);
                    break;
                case "--type":
                    Add(value, Input.InjectText);
                    break;
                default:
                    throw new FormatException();
            }
        }
        catch (Exception error) when (error is FormatException or IndexOutOfRangeException or ArgumentException)
        {
            throw new FormatException($"{name} {value} makes no sense.");
        }
    }

    private void Add(string value, Action<string> act)
    {
        // The last '@' parts the step from the rest, so typed text may hold one itself: "a@b@5"
        // types "a@b" at step 5. Without any '@' the step is 1.
        var at = value.LastIndexOf('@');
        var what = at < 0 ? value : value[..at];
        Acts.Add((at < 0 ? 1 : Whole(value[(at + 1)..]), () => act(what)));
    }

    /// <summary>Ten steps from press to release, as a hand would do it.</summary>
    private void Drag(string value, int steps = 10)
    {
        // "0,0>100,50@20" moves to 0,0 and presses at step 20, passes 10,5 at 21, reaches 100,50
        // at 30 and releases at 31.
        var at = value.LastIndexOf('@');
        var frame = at < 0 ? 1 : Whole(value[(at + 1)..]);
        var ends = (at < 0 ? value : value[..at]).Split('>');
        var (from, to) = (Place(ends[0]), Place(ends[1]));
        Acts.Add((frame, () => Input.InjectPointer(from)));
        Acts.Add((frame, () => Input.InjectButton(true)));
        for (var i = 1; i <= steps; i++)
        {
            // The cast keeps the division from being one of whole numbers, which would give 0
            // until the last step. The variable belongs to one round of the loop, so each closure
            // keeps its own place.
            var place = Vector2.Lerp(from, to, (float)i / steps);
            Acts.Add((frame + i, () => Input.InjectPointer(place)));
        }
        Acts.Add((frame + steps + 1, () => Input.InjectButton(false)));
    }

    private static void Wheel(string what)
    {
        // The last comma parts the turn from the place: "640,360,-3" points at 640,360 and then
        // turns by -3.
        var comma = what.LastIndexOf(',');
        Input.InjectPointer(Place(what[..comma]));
        Input.InjectWheel(Number(what[(comma + 1)..]));
    }

    private static void Press(string name)
    {
        var key = Enum.Parse<Key>(name, ignoreCase: true);
        Input.InjectKey(key, true);
        Input.InjectKey(key, false);
    }

    private static Vector2 Place(string text)
    {
        var parts = text.Split(',');
        return new(Number(parts[0]), Number(parts[1]));
    }

    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>
    /// NumberStyles.None admits digits only, so "-5", "+5" and " 5" are refused and no step, size
    /// or seed is negative.
    /// </summary>
    private static int Whole(string text) => int.Parse(text, NumberStyles.None, CultureInfo.InvariantCulture);
}
