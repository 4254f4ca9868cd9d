using System.Text;

namespace Engine;

/// <summary>
/// Breaks a text into lines. Chinese breaks anywhere except before closing and after opening marks; words of other
/// scripts stay whole unless one alone is too long.
/// </summary>
internal static class TextLines
{
    private const string Closing = "，。、；：？！）」』】》〉”’…—～％·,.;:?!)]}%";
    private const string Opening = "（「『【《〈“‘([{$";

    /// <param name="Start">The first letter.</param>
    /// <param name="End">Behind the last letter that is drawn.</param>
    public readonly record struct Line(int Start, int End, float Width);

    /// <param name="advances">How far each letter runs.</param>
    /// <param name="into">Takes the lines.</param>
    public static void Break(List<Letter> letters, List<float> advances, float width, List<Line> into)
    {
        into.Clear();
        var start = 0;
        while (start < letters.Count)
        {
            var (end, next) = FindEnd(letters, advances, start, width);
            var trimmed = end;
            // blanks at the text's end count: somebody may be typing them
            while (end < letters.Count && trimmed > start && IsBlank(letters[trimmed - 1]))
                trimmed--;
            var length = 0f;
            for (var i = start; i < trimmed; i++)
                length += advances[i];
            into.Add(new(start, trimmed, length));
            start = next;
            if (start == letters.Count && end < start && IsNewLine(letters[start - 1]))
                into.Add(new(start, start, 0));
        }
    }

    /// <returns>Behind the line's last letter, and where the next line starts.</returns>
    private static (int End, int Next) FindEnd(List<Letter> letters, List<float> advances, int start, float width)
    {
        var length = 0f;
        var lastBreak = -1;
        for (var i = start; i < letters.Count; i++)
        {
            if (IsNewLine(letters[i]))
                return (i, i + 1);
            if (i > start && MayBreak(letters[i - 1].Rune, letters[i].Rune))
                lastBreak = i;
            length += advances[i];
            // rounding must not push out what was measured to fit
            if (length <= width + 0.01f || IsBlank(letters[i]) || i == start)
                continue;
            var end = lastBreak > start ? lastBreak : i;
            return (end, end);
        }
        return (letters.Count, letters.Count);
    }

    private static bool MayBreak(Rune before, Rune after)
    {
        if (Rune.IsWhiteSpace(after) || Closing.Contains((char)after.Value) || Opening.Contains((char)before.Value))
            return false;
        return Rune.IsWhiteSpace(before) || before.Value == '-' || IsIdeographic(before) || IsIdeographic(after);
    }

    private static bool IsIdeographic(Rune rune) => rune.Value >= 0x2e80;

    private static bool IsBlank(Letter letter) => letter.Rune.Value is ' ' or '\t' or 0x3000;

    private static bool IsNewLine(Letter letter) => letter.Rune.Value == '\n';
}
