using System.Text.RegularExpressions;

/// <summary>Finds the words of a text.</summary>
public static partial class BreakIterator
{
    /// <summary>Words, numbers and runs of ideographs, without the spaces and punctuation between them.</summary>
    public static List<string> Split(string text) => [.. Words().Matches(text).Select(word => word.Value)];

    // an apostrophe between letters, and a point or comma between figures, belong to the word
    [GeneratedRegex(
        @"\p{IsCJKUnifiedIdeographs}+|(?:[\w-[\p{IsCJKUnifiedIdeographs}]]|(?<=\p{L})['’](?=\p{L})|(?<=\d)[.,](?=\d))+"
    )]
    private static partial Regex Words();
}
