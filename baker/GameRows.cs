using System.Globalization;

namespace Baker;

/// <summary>
/// A table whose rows begin with a game's number, and that has rows for games which nobody has written any for. A row may
/// name several games ("27,43"); rows that begin with "*" are those of every game that no row names. "{game}" stands for the number.
/// </summary>
public static class GameRows
{
    private const int Lobby = 1;

    /// <summary>The header, then the rows of the lobby and of each game in turn.</summary>
    public static IEnumerable<string> Expand(IReadOnlyList<string> table, IEnumerable<int> games)
    {
        var rows = table
            .Skip(1)
            .Select(line => line.Split('\t', 2))
            .SelectMany(row => row[0].Split(','), (row, game) => (Game: game, Fields: row[1]))
            .ToLookup(row => row.Game, row => row.Fields);
        return games
            .Where(game => game > Lobby)
            .Order()
            .Prepend(Lobby)
            .Select(game => game.ToString(CultureInfo.InvariantCulture))
            .SelectMany(
                game => rows[rows.Contains(game) ? game : "*"],
                (game, fields) => $"{game}\t{fields.Replace("{game}", game)}"
            )
            .Prepend(table[0]);
    }
}
