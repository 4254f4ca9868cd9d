/*
 * Compares three sources for each game in the book: the types in its namespace, found by
 * reflection, the files in its folder, and its rows in the shared tables. FaultsOf turns each
 * mismatch into a sentence, so one failing run lists the faults of all games together.
 * GameIndexTests uses IsRoot and IsView as well.
 */
using Games.Kit;
using Public;

namespace Tests.Games;

/// <summary>Holds every game's folder to the shape that games/README.md describes, and what the hall must know of it.</summary>
public sealed class GameFolderTests
{
    /// <summary>What the system's own people call roots and views, besides names with the game's number.</summary>
    private static readonly string[] Named =
    [
        "BoardView",
        "CFrameMachina",
        "CGameStateControler",
        "CNormalGameMachina",
        "GameCenter",
        "GameControler",
        "GameMain",
        "MainGame",
        "NormalGame",
        "NormalView",
    ];

    [Fact]
    public void Every_game_has_the_same_shape() =>
        Assert.Empty(GameBook.All.SelectMany(game => FaultsOf($"Game{game.Number:00}")));

    private static IEnumerable<string> FaultsOf(string game)
    {
        var folder = Path.Combine(SourceTree.Folder, "games", game.ToLowerInvariant());
        var types = typeof(IGame).Assembly.GetTypes().Where(type => type.Namespace == game).ToArray();
        var roots = types.Where(IsRoot);
        var views = types.Where(IsView);
        // Game05 gives 5, so its rows must start with 5 and 2005. The tab in the start keeps 22
        // from being satisfied by the row of 223.
        var number = int.Parse(game[4..]);
        (string File, string Start)[] rows =
        [
            ("content/tables/games.txt", $"{number}\t"),
            ("content/texts/games.txt", $"{2000 + number}\t"),
            ("content/hall/logos.json", $"\"{number}\": {{"),
        ];
        string[] files = ["theme.json", "Scene.cs", "rules/Croupier.cs", .. roots.Concat(views).Select(FileOf)];
        return
        [
            .. files.Where(file => !File.Exists(Path.Combine(folder, file))).Select(file => $"{game} lacks {file}"),
            .. rows.Where(row => !HasRow(row.File, row.Start))
                .Select(row => $"{game} lacks {row.Start.Trim()} in {row.File}"),
            .. roots.Where(root => !IsCalled(root, "GameRoot")).Select(root => $"{root} should be GameRoot"),
            .. views.Where(view => !IsCalled(view, "GameView")).Select(view => $"{view} should be GameView"),
            .. roots
                .Where(root => root.IsSubclassOf(typeof(TableRoot)) && !OtherGames.All.Contains(number))
                .Select(_ => $"{game} lacks its number in OtherGames.Tables"),
        ];

        static string FileOf(Type type) => type.Name + ".cs";

        // A class may bear the usual name, contain its game's name, such as Game44, or be listed
        // in Named.
        bool IsCalled(Type type, string usual) =>
            type.Name == usual || type.Name.Contains(game) || Named.Contains(type.Name);
    }

    /// <summary>
    /// Leading blanks are skipped because the entries in the JSON file may be indented.
    /// </summary>
    private static bool HasRow(string file, string start) =>
        File.ReadLines(Path.Combine(SourceTree.Folder, file))
            .Any(line => line.TrimStart().StartsWith(start, StringComparison.Ordinal));

    internal static bool IsRoot(Type type) =>
        type.IsSubclassOf(typeof(GameInstance)) || type.IsSubclassOf(typeof(TableRoot));

    /// <summary>
    /// Climbs the base types until one is built from RoundView&lt;,&gt;, so indirect descendants
    /// count too. The climb ends with false where there is no base type.
    /// </summary>
    internal static bool IsView(Type type) =>
        type.BaseType is { } parent
        && (parent.IsGenericType && parent.GetGenericTypeDefinition() == typeof(RoundView<,>) || IsView(parent));
}
