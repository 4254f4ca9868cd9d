using System.Text;

namespace Engine;

/// <summary>The words that a line's end doesn't tear. Chinese writes no gaps, so somebody has to name them.</summary>
public static class ChineseWords
{
    /// <summary>Letters that follow each other in a word.</summary>
    private static readonly HashSet<(int, int)> Neighbours = [];

    /// <param name="words">Of two or three letters, with blanks or line ends between them.</param>
    public static void Learn(string words)
    {
        foreach (var word in words.Split())
            Neighbours.UnionWith(word.Zip(word.Skip(1), (before, after) => ((int)before, (int)after)));
        Fonts.Changed();
    }

    internal static bool Join(Rune before, Rune after) => Neighbours.Contains((before.Value, after.Value));
}
