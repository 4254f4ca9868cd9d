/*
 * Turns the tab-separated lines of a table into a GameStreet and serialises that as UTF-8 JSON.
 * Rows pass through Read in table order. The row of game 0 is left out of the list of games but
 * sets the bets that later rows take over with a dash, so it has to stand before them. Those bets
 * are held in a field and outlast a call.
 */
using System.Globalization;
using System.Text.Json;
using Lobby;
using Public;

namespace House;

/// <summary>
/// Makes the catalogue that the client downloads out of the table of games. What the table need not say follows from the
/// recipes: a game without one is still to open, and stands behind the others.
/// </summary>
internal sealed class GameCatalogue(Func<string, bool> hasRecipe)
{
    private const string AsUsual = "-";
    private BetAdjustmentSetting usual = new(0, []);

    public byte[] Build(string table) => JsonSerializer.SerializeToUtf8Bytes(ReadAll(table));

    public GameStreet ReadAll(string table) => ReadAll(File.ReadLines(table));

    public GameStreet ReadAll(IEnumerable<string> table)
    {
        var rows = table.Where(line => line != "" && line[0] != '#').Select(line => line.Split('\t'));
        // ToList reads all rows now, because usual must have its final value before
        // defaultBetSetting takes it.
        var games = rows.Select(Read).ToList();
        // False sorts before true and OrderBy is stable, so open games come first and both groups
        // keep their table order.
        return new GameStreet
        {
            defaultBetSetting = usual,
            gameLogoDatas = [.. games.Where(game => game.gameID != 0).OrderBy(game => game.ifOpenLater)],
        };
    }

    private GameLogoData Read(string[] row, int index)
    {
        if (row is not [var game, var level, var tag, var size, var unit, var ladder])
            throw new InvalidDataException($"Not a row of the table of games: {string.Join(' ', row)}");
        var bets = new BetAdjustmentSetting(
            unit == AsUsual ? usual.單注金額 : Number(unit),
            ladder == AsUsual ? usual.押注區間 : [.. ladder.Split(' ').Select(ReadStep)]
        );
        if (game == "0")
            usual = bets;
        // Game 7 looks for the recipes game07 and game07helpjux.
        var bundle = $"game{Number(game):00}";
        // The index counts the row of game 0 too, and is given before the sorting.
        return new()
        {
            index = index,
            gameID = Number(game),
            g_iRestrictLevel = Number(level),
            tag = tag == AsUsual ? default : Enum.Parse<GameLogoData.Tag>(tag),
            g_bIsLargeSize = size == "large",
            g_bHasGameHelp = hasRecipe(bundle + "helpjux"),
            ifOpenLater = !hasRecipe(bundle),
            betAdjustmentSetting = bets,
        };
    }

    /// <summary>
    /// "5x20" becomes level 5 and multiple 20; a second x makes it throw.
    /// </summary>
    private static 押注區間設定 ReadStep(string step) =>
        step.Split('x') is [var level, var times]
            ? new(Number(level), Number(times))
            : throw new InvalidDataException($"Not a player level and a multiple: {step}");

    private static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
