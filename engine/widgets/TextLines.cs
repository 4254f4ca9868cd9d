using System.Text;

namespace Engine;

/// <summary>
/// Breaks a text into lines. Chinese breaks anywhere except within a word, before closing and after opening marks, and
/// leaves no letter alone on the last line; words stay whole unless one alone is too long.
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
        for (var i = start; i < letters.Count; i++)
        {
            if (IsNewLine(letters[i]))
                return (i, i + 1);
            length += advances[i];
            // rounding must not push out what was measured to fit
            if (length <= width + 0.01f || IsBlank(letters[i]) || i == start)
                continue;
            var end = FindBreak(letters, start, i, wholeWords: true) ?? FindBreak(letters, start, i, false) ?? i;
            return (end, end);
        }
        return (letters.Count, letters.Count);
    }

    /// <summary>The last place behind the line's start, up to a letter, where the next line may begin.</summary>
    private static int? FindBreak(List<Letter> letters, int start, int last, bool wholeWords)
    {
        for (var i = last; i > start; i--)
            if (
                MayBreak(letters[i - 1].Rune, letters[i].Rune)
                && !(wholeWords && (ChineseWords.Join(letters[i - 1].Rune, letters[i].Rune) || IsAlone(letters, i)))
            )
                return i;
        return null;
    }

    /// <summary>Whether nothing follows a Chinese letter but marks: it would be a line by itself.</summary>
    private static bool IsAlone(List<Letter> letters, int letter)
    {
        var next = letter + 1;
        while (next < letters.Count && Closing.Contains((char)letters[next].Rune.Value))
            next++;
        return IsIdeographic(letters[letter].Rune) && (next == letters.Count || IsNewLine(letters[next]));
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
