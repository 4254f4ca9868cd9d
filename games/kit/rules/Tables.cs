using System.Globalization;

namespace Games.Kit;

/// <summary>Reads the tables in a game's folder. Their first line is a heading, every other one numbers with commas.</summary>
public static class Tables
{
    public static string Read(int game, string name) => Read(FolderOf(game) + name);

    /// <summary>A game's tables whose names end so.</summary>
    public static IEnumerable<string> NamesOf(int game, string ending) =>
        typeof(Tables)
            .Assembly.GetManifestResourceNames()
            .Where(path => path.StartsWith(FolderOf(game)) && path.EndsWith(ending))
            .Select(Path.GetFileName)!;

    /// <param name="path">Below the folder of the games.</param>
    public static string Read(string path)
    {
        using var stream =
            typeof(Tables).Assembly.GetManifestResourceStream(path)
            ?? throw new FileNotFoundException($"There is no table games/{path}");
        return new StreamReader(stream).ReadToEnd();
    }

    public static List<T[]> Parse<T>(string text)
        where T : IParsable<T> =>
        [
            .. text.TrimEnd()
                .Split('\n')
                .Skip(1)
                .Select(line => Array.ConvertAll(line.Split(','), part => ParseNumber<T>(part, line))),
        ];

    public static List<T[]> Load<T>(int game, string name)
        where T : IParsable<T> => Parse<T>(Read(game, name));

    private static T ParseNumber<T>(string part, string line)
        where T : IParsable<T> =>
        T.TryParse(part, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new FormatException($"'{part}' is no number, in a table's row '{line}'");

    private static string FolderOf(int game) => $"game{game:00}/tables/";
}
