using System.Globalization;

namespace House;

/// <summary>The coins that a new level brings, by the table that the client shows to its player.</summary>
internal static class LevelAwards
{
    private static readonly Dictionary<int, int> Awards = Read();

    /// <summary>Beyond the table every level pays the last award.</summary>
    public static int Of(int level)
    {
        var last = Awards.Keys.Max();
        return level > last ? Awards[last] : Awards.GetValueOrDefault(level);
    }

    private static Dictionary<int, int> Read()
    {
        using var table = new StreamReader(typeof(LevelAwards).Assembly.GetManifestResourceStream("LvAward.txt")!);
        return table
            .ReadToEnd()
            .Split('\n')
            .Skip(1)
            .Select(line => line.Split('\t'))
            .ToDictionary(row => Number(row[0]), row => Number(row[1]));
    }

    private static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
