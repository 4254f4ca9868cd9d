using System.Text;

namespace Engine;

/// <summary>
/// The words that a line's end doesn't tear, of two or three letters: Chinese writes no gaps, so they have to be known.
/// words.txt has those of the program's texts; a new one may stand anywhere in it.
/// </summary>
internal static class ChineseWords
{
    /// <summary>Letters that follow each other in a word.</summary>
    private static readonly HashSet<(int, int)> Neighbours = Read();

    public static bool Join(Rune before, Rune after) => Neighbours.Contains((before.Value, after.Value));

    private static HashSet<(int, int)> Read()
    {
        using var stream = typeof(ChineseWords).Assembly.GetManifestResourceStream("words.txt")!;
        var words = new StreamReader(stream).ReadToEnd();
        return
        [
            .. words.Split().SelectMany(word => word.Zip(word.Skip(1), (before, after) => ((int)before, (int)after))),
        ];
    }
}
