/*
 * Builds the text that the README should have, keeping what stands before the heading and making
 * the rest from the code, then either writes it or demands that the file equals it. RowOf draws
 * each row from the game's theme, its croupier and its class hierarchy.
 */
using System.Text.Json;
using System.Text.RegularExpressions;
using Games.Kit;

namespace Tests.Games;

/// <summary>Keeps the list of games at the end of games/README.md true. "INDEX=write ./test" writes it anew.</summary>
public sealed partial class GameIndexTests
{
    private const string Heading = "## All games\n";

    private static readonly string Folder = Path.Combine(SourceTree.Folder, "games");

    [Fact]
    public void The_readme_lists_every_game()
    {
        var readme = Path.Combine(Folder, "README.md");
        var text = File.ReadAllText(readme);
        // Everything behind the heading is replaced, so text added by hand below the table is lost
        // on writing and fails the comparison. The heading must exist: without it IndexOf gives -1
        // and the slice throws.
        var expected = $"""
            {text[..text.IndexOf(Heading, StringComparison.Ordinal)]}{Heading}
            Made from the code. `INDEX=write ./test` writes it anew. The family is the folder whose scene the game derives from; each feature is a deal for `--deal`.

            | game | name | family | root | view | features |
            |---|---|---|---|---|---|
            {string.Join('\n', GameBook.All.Select(RowOf))}

            """;
        if (Environment.GetEnvironmentVariable("INDEX") == "write")
            File.WriteAllText(readme, expected);
        else
            Assert.True(text == expected, "The list of games is old: run \"INDEX=write ./test\".");
    }

    private static string RowOf(IGame game)
    {
        var theme = File.ReadAllText(Path.Combine(Folder, $"game{game.Number:00}", "theme.json"));
        var name = JsonDocument.Parse(
            theme,
            new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true }
        );
        // Only deals beyond the usual ones count as features.
        var deals = Croupier.Create(game.Number).Deals.Except(SlotCroupier.UsualDeals.Keys);
        return $"| {game.Number} | {name.RootElement.GetProperty("name")} | {FamilyOf(game)} | {ClassOf(game, GameFolderTests.IsRoot)} | {ClassOf(game, GameFolderTests.IsView)} | {string.Join(", ", deals)} |";
    }

    /// <summary>The game's own class of a kind, or its family's.</summary>
    private static string ClassOf(IGame game, Func<Type, bool> isKind)
    {
        var classes = typeof(IGame).Assembly.GetTypes().Where(type => !type.IsAbstract && isKind(type)).ToArray();
        // Starts at the game's own namespace and moves to those of its base types, so a class of
        // its own wins over the family's. Abstract classes are left out, and nothing found gives
        // an empty cell.
        for (var type = game.GetType(); type != null; type = type.BaseType)
            if (Array.Find(classes, it => it.Namespace == type.Namespace) is { } found)
                return found.Name;
        return "";
    }

    /// <summary>The folder of the class that the game derives from.</summary>
    private static string FamilyOf(IGame game)
    {
        var space = game.GetType().BaseType!.Namespace!;
        // A game that derives straight from object has no family. Otherwise the last part of the
        // namespace is used: Games.TwinWindows becomes twin_windows.
        return space == nameof(System) ? "" : WordStart().Replace(space.Split('.')[^1], "_").ToLowerInvariant();
    }

    [GeneratedRegex("(?<=[a-z])(?=[A-Z])")]
    private static partial Regex WordStart();
}
