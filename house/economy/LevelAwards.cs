using System.Globalization;

namespace House;

/// <summary>The coins that a new level brings, by the table that the client shows to its player.</summary>
public static class LevelAwards
{
    private static readonly Dictionary<int, int> Awards = Tables
        .Lines("LvAward.txt")
        .Skip(1)
        .Select(line => line.Split('\t'))
        .ToDictionary(row => Number(row[0]), row => Number(row[1]));

    private static readonly int Last = Awards.Keys.Max();

    /// <summary>Beyond the table every level pays the last award.</summary>
    public static int Of(int level) => Awards.GetValueOrDefault(Math.Min(level, Last));

    private static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
