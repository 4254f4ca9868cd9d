/*
 * Checks the real content of the source tree, so that a mistake in a table, text or theme shows up
 * here and not in a running client. Some tests read the files directly and compare them with each
 * other or with the source code. Others pass them through the server, the bundle reader or the
 * client's own parsers, to prove that what is delivered can be read.
 */
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Baker;
using Engine;
using House;
using Lobby;

namespace Tests.House;

/// <summary>What this checkout's own content must keep, whoever adds to it.</summary>
[Collection(nameof(Stage))]
public sealed partial class ContentTests
{
    /// <summary>The folders of all games but the sample.</summary>
    private static readonly string[] Games =
    [
        .. Directory
            .GetDirectories(Path.Combine(SourceTree.Folder, "games"), "game*")
            .Where(folder => File.Exists(Path.Combine(folder, "theme.json")))
            .Select(folder => Path.GetFileName(folder))
            .Where(game => game != "game00"),
    ];

    [Fact]
    public void Every_game_has_the_same_name_and_logo_in_its_theme_and_on_its_card()
    {
        var cards = Read("content", "hall", "logos.json");
        // Assert.All passes on an empty list, so a search that finds no games would otherwise go
        // unnoticed.
        Assert.NotEmpty(Games);
        Assert.All(
            Games,
            game =>
            {
                // Cards are keyed by the plain number, so game07 is looked up as 7. A missing card
                // gives null, and the message below then names the game.
                var (theme, card) = (Read("games", game, "theme.json"), cards[$"{int.Parse(game[4..])}"]);
                foreach (var part in (string[])["name", "logo"])
                    Assert.True(
                        JsonNode.DeepEquals(theme[part], card?[part]),
                        $"The {part} of {game} differs from that in content/hall/logos.json."
                    );
            }
        );

        static JsonNode Read(params string[] path) =>
            JsonNode.Parse(
                File.ReadAllText(Path.Combine([SourceTree.Folder, .. path])),
                documentOptions: new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true }
            )!;
    }

    /// <summary>The instruments are a large download. Sounds of these bundles are listed as coming later.</summary>
    [Fact]
    public void Nothing_that_stands_before_a_first_game_waits_for_instruments()
    {
        var recipes = Path.Combine(SourceTree.Folder, "content");
        var collectors = Directory
            .GetFiles(Path.Combine(recipes, "art"), "*collector.json")
            .Select(Path.GetFileNameWithoutExtension);
        // A recipe of the same name under content/sound is what gives a bundle sounds, so none may
        // exist for the required bundles, the quest bar or any collector.
        Assert.All(
            [.. RequiredAssets.m_listAssetNames.Select(name => name.ToLowerInvariant()), "gamequestbar", .. collectors],
            bundle => Assert.False(File.Exists(Path.Combine(recipes, "sound", bundle + ".json")), bundle)
        );
    }

    [Fact]
    public void Every_text_has_a_number_of_its_own_and_every_number_that_the_client_asks_for_has_a_text()
    {
        var lines = Directory
            .GetFiles(Path.Combine(SourceTree.Folder, "content", "texts"), "*.txt")
            .SelectMany(File.ReadLines)
            .ToArray();
        // This form is checked first because the parsing below relies on it: digits, one tab, then
        // a text without tabs.
        Assert.All(lines, line => Assert.Matches(@"^\d+\t[^\t]+$", line));
        var numbers = lines.Select(line => int.Parse(line.Split('\t')[0])).ToArray();
        // Numbers must differ across all the text files together, since they end up in one list.
        Assert.Equal(numbers.Length, numbers.Distinct().Count());

        var asked = ((string[])["client", "common", "games"])
            .SelectMany(folder =>
                Directory.GetFiles(Path.Combine(SourceTree.Folder, folder), "*.cs", SearchOption.AllDirectories)
            )
            .SelectMany(file => Lookup.Matches(File.ReadAllText(file)))
            .Select(match => int.Parse(match.Groups[1].Value));
        // Only numbers written out in the source are found this way; names of games, whose numbers
        // are computed, are checked against the catalogue in the next test.
        Assert.Empty(asked.Except(numbers));
    }

    [Fact]
    public async Task The_catalogues_can_be_read_and_all_games_have_a_name()
    {
        using var server = new AssetServer(new Kitchen(SourceTree.Folder), "1.0.0");
        using var http = new HttpClient { BaseAddress = new(server.Address + "/oversea/Mirthvale/Android/usa/1.0.0/") };
        var street = Read<GameStreet>("gamestreet", await http.GetByteArrayAsync("gamestreet"));
        var products = Read<AllProductList>("productlist", await http.GetByteArrayAsync("productlist"));

        // The first argument is the larger set: each game folder must be in the catalogue, which
        // may also list games without a folder.
        Assert.Subset(street.GameIDs.ToHashSet(), Games.Select(game => int.Parse(game[4..])).ToHashSet());
        Assert.Distinct(street.GameIDs);
        // The first range of bets has to begin at level 1, so that new players have one.
        Assert.All(street.gameLogoDatas, game => Assert.Equal(1, game.betAdjustmentSetting!.押注區間[0].等級));
        Assert.Distinct(products.ProductIDs);
        // The texts must be loaded before HasSystemMsg is asked. The name of a game is text 2000
        // plus its number, so 2007 for game 7.
        Utility.ZibUtility.initJuxSystem(await http.GetStringAsync("System/System.ver"));
        Assert.All(street.GameIDs, game => Assert.True(Utility.ZibUtility.HasSystemMsg(2000 + game)));
    }

    [Fact]
    public void Every_achievement_can_be_read_has_a_number_of_its_own_and_follows_one_of_the_same_game()
    {
        // The key is shared static state: set it before the transform is made, and leave it until
        // AchievementDataMgr has decrypted the table.
        GameFileMgr.m_PrivateKey = "testkey1";
        using var cipher = GameFileMgr.GetCryptoTransform(bEncrypto: true);
        var pattern = File.ReadAllLines(Path.Combine(SourceTree.Folder, "content", "tables", "achievements.txt"));
        int[] games = [7, 27, 223, 235, 240, 241, 244];
        // The file is only a pattern, which Expand turns into rows for each of these games.
        var table = Baker.GameRows.Expand(pattern, games).ToArray();
        var text = Encoding.Unicode.GetBytes(string.Join('\n', table));
        var achievements = new AchievementDataMgr(cipher.TransformFinalBlock(text, 0, text.Length));
        // One line of the table is not an achievement, hence the 1 less; any other line that
        // failed to parse would show here.
        Assert.Equal(table.Length - 1, achievements.m_iAchievementTotalCount);
        Assert.All(games, game => Assert.Equal(5, achievements.OfGame(game)!.Length));
        Assert.Distinct(achievements.All.Select(achievement => achievement.g_iAchievementID));
        Assert.All(
            achievements.All.Where(achievement => achievement.g_bHasNeedFinishedAchievementID),
            achievement =>
            {
                Assert.True(achievements.TryFind(achievement.g_iAchievementID, out var game, out _));
                Assert.True(achievements.TryFind(achievement.g_iNeedFinishedAchievementID, out var before, out _));
                // A prerequisite from another game could leave an achievement out of reach for
                // those who play only this one.
                Assert.Equal(game, before);
            }
        );
    }

    private static T Read<T>(string bundle, byte[] content)
        where T : class
    {
        // The reader takes a path, so the bytes pass through a temporary file. It is deleted
        // before the asset is read, so the loaded bundle must not need the path by then.
        var file = Path.GetTempFileName();
        File.WriteAllBytes(file, content);
        var loaded = Public.LoadedBundle.Read(bundle, file);
        File.Delete(file);
        return loaded.ReadMainAsset<T>()!;
    }

    /// <summary>
    /// The bracket or comma after the digits makes sure that the number is the whole argument; a
    /// sum such as 2000 + game does not match.
    /// </summary>
    [GeneratedRegex(@"GetSystemMsg\((\d+)[),]")]
    private static partial Regex Lookup { get; }
}
