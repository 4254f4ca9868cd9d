using System.Text;

namespace Engine;

/// <summary>
/// Breaks a text into lines. Chinese breaks anywhere except within a word, before closing and after opening marks, and
/// leaves no letter alone on the last line or behind a clause; words stay whole, with the particles that follow them, and
/// so do numbers with their measures, unless one alone is too long.
/// </summary>
internal static class TextLines
{
    private const string Closing = "，。、；：？！）」』】》〉”’…—～％·,.;:?!)]}%";
    private const string Opening = "（「『【《〈“‘([{$";
    private const string EndsOfClauses = "，；：。？！";

    /// <summary>They belong to the word before them.</summary>
    private const string Particles = "了的著們嗎呢吧囉喔啦";

    /// <param name="Start">The first letter.</param>
    /// <param name="End">Behind the last letter that is drawn.</param>
    public readonly record struct Line(int Start, int End, float Width);

    /// <param name="advances">How far each letter runs.</param>
    /// <param name="into">Takes the lines.</param>
    /// <param name="tears">Whether a word that alone is too long goes on in the next line, or runs beyond the width.</param>
    public static void Break(
        List<Letter> letters,
        List<float> advances,
        float width,
        List<Line> into,
        bool tears = true
    )
    {
        into.Clear();
        var start = 0;
        while (start < letters.Count)
        {
            var (end, next) = FindEnd(letters, advances, start, width, tears);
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
    private static (int End, int Next) FindEnd(
        List<Letter> letters,
        List<float> advances,
        int start,
        float width,
        bool tears
    )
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
            if ((FindBreak(letters, start, i, wholeWords: true) ?? FindBreak(letters, start, i, false)) is { } end)
                return (end, end);
            if (tears)
                return (i, i);
        }
        return (letters.Count, letters.Count);
    }

    /// <summary>The last place behind the line's start, up to a letter, where the next line may begin.</summary>
    private static int? FindBreak(List<Letter> letters, int start, int last, bool wholeWords)
    {
        for (var i = last; i > start; i--)
            if (
                MayBreak(letters[i - 1].Rune, letters[i].Rune)
                && !(wholeWords && (IsWithinWord(letters, i) || IsAlone(letters, i) || IsClauseTorn(letters, i)))
            )
                return i;
        return null;
    }

    /// <summary>Whether a letter goes on with the word before it, or is its particle: 中斷｜了, 綁定｜過了.</summary>
    private static bool IsWithinWord(List<Letter> letters, int letter) =>
        ChineseWords.Join(letters[letter - 1].Rune, letters[letter].Rune)
        || IsParticle(letters, letter)
        || letters[letter].Rune.Value == '過' && IsParticle(letters, letter + 1)
        || IsMeasure(letters, letter)
        || IsOrdinal(letters, letter);

    private static bool IsParticle(List<Letter> letters, int letter) =>
        letter < letters.Count && Particles.Contains((char)letters[letter].Rune.Value);

    /// <summary>Whether a single letter tells what a number counts: 5｜倍, but not 5｜金幣.</summary>
    private static bool IsMeasure(List<Letter> letters, int letter) =>
        letter > 1
        && IsBlank(letters[letter - 1])
        && Rune.IsDigit(letters[letter - 2].Rune)
        && IsIdeographic(letters[letter].Rune)
        && !(letter + 1 < letters.Count && ChineseWords.Join(letters[letter].Rune, letters[letter + 1].Rune));

    /// <summary>Whether a number tells a place: 第｜3 輪.</summary>
    private static bool IsOrdinal(List<Letter> letters, int letter) =>
        letter > 1
        && Rune.IsDigit(letters[letter].Rune)
        && IsBlank(letters[letter - 1])
        && letters[letter - 2].Rune.Value == '第';

    /// <summary>Whether nothing follows a Chinese letter but marks: it would be a line by itself.</summary>
    private static bool IsAlone(List<Letter> letters, int letter)
    {
        var next = letter + 1;
        while (next < letters.Count && Closing.Contains((char)letters[next].Rune.Value))
            next++;
        return IsIdeographic(letters[letter].Rune) && (next == letters.Count || IsNewLine(letters[next]));
    }

    /// <summary>Whether the line would end with the first letter of a clause: 登入失敗，請｜稍後再試。</summary>
    private static bool IsClauseTorn(List<Letter> letters, int letter) =>
        letter > 1
        && EndsOfClauses.Contains((char)letters[letter - 2].Rune.Value)
        && IsIdeographic(letters[letter - 1].Rune)
        && !Closing.Contains((char)letters[letter - 1].Rune.Value);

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
