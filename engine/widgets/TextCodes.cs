using System.Text;

namespace Engine;

/// <summary>A letter of a text, with what the codes before it ask for.</summary>
internal readonly record struct Letter(
    Rune Rune,
    Color? Color = null,
    bool Bold = false,
    bool Raised = false,
    bool Struck = false
);

/// <summary>
/// Reads the codes in texts: [RRGGBB] to [-] colours, [b] to [/b] is bold, [sup] to [/sup] small and raised, [s] to
/// [/s] struck through. Anything else in brackets is text.
/// </summary>
internal static class TextCodes
{
    /// <summary>The colours begun and not yet ended; kept, since texts are read all the time.</summary>
    private static readonly Stack<Color> Colors = [];

    public static void Parse(string text, bool encoded, List<Letter> into)
    {
        into.Clear();
        Colors.Clear();
        var (bold, raised, struck) = (false, false, false);
        for (var i = 0; i < text.Length; )
        {
            if (encoded && text[i] == '[' && text.IndexOf(']', i) is > 0 and var end)
            {
                var known = true;
                var code = text.AsSpan(i + 1, end - i - 1);
                switch (code)
                {
                    case "-":
                        Colors.TryPop(out _);
                        break;
                    case "b" or "/b":
                        bold = code is "b";
                        break;
                    case "sup" or "/sup":
                        raised = code is "sup";
                        break;
                    case "s" or "/s":
                        struck = code is "s";
                        break;
                    default:
                        known = Color.TryHex(code, out var color) && code[0] != '#';
                        if (known)
                            Colors.Push(color);
                        break;
                }
                if (known)
                {
                    i = end + 1;
                    continue;
                }
            }
            // half a pair that stands alone is no letter
            if (!Rune.TryGetRuneAt(text, i, out var rune))
                rune = Rune.ReplacementChar;
            i += rune.Utf16SequenceLength;
            if (rune.Value != '\r')
                into.Add(new(rune, Colors.TryPeek(out var top) ? top : null, bold, raised, struck));
        }
    }
}
