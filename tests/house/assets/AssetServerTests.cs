/*
 * Checks the asset server over real HTTP, on a small content folder that the constructor writes.
 * Labels reads the list of files with their labels, by which a client tells what has changed.
 * Texts and tables are served from the content, while a bundle is baked by a Kitchen when first
 * asked for and kept in the cache folder.
 */
using System.Net;
using System.Text.Json;
using Baker;
using Engine;
using House;

namespace Tests.House;

/// <summary>Shares the program's own <see cref="Http"/> with the tests that step its frames.</summary>
[Collection(nameof(Stage))]
public sealed class AssetServerTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;
    private readonly AssetServer server;
    private readonly HttpClient http;

    public AssetServerTests()
    {
        Write("content/art/game223.json", """{ "files": { "symbols": "content/texts/a.txt" } }""");
        Write("content/texts/a.txt", "20\ttwenty\n3\tthree\n");
        Write("content/texts/b.txt", "4\tfour\n");
        Write("content/tables/stop.ver", "1\tbad\n");
        Write("content/tables/products.json", """{ "ProductDatas": [{ "id": "coins", "price": 1.99 }] }""");
        // Row 0 is no game: it holds the bets for rows that have a dash there, such as 223. Only
        // 223 has a recipe under content/art, so 7 has no bundle.
        Write(
            "content/tables/games.txt",
            "0\t1\t-\tsmall\t100\t1x1 5x10\n223\t1\tNew\tlarge\t-\t-\n7\t3\t-\tsmall\t50\t1x2\n"
        );
        server = new AssetServer(new Kitchen(folder, Path.Combine(folder, "cache")), "1.2.3");
        // The closing slash matters, since relative names would otherwise replace the version
        // instead of following it.
        http = new() { BaseAddress = new(server.Address + "/oversea/Mirthvale/Android/usa/1.2.3/") };
    }

    public void Dispose()
    {
        http.Dispose();
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task Lists_every_file_with_a_label_that_changes_with_the_content_alone()
    {
        var before = await Labels();
        Assert.Equal("1.2.3", before["Ver"]);
        // Names are listed in lower case, each with its manifest.
        Assert.All(
            RequiredAssets.m_listAssetNames,
            name =>
                Assert.True(
                    before.ContainsKey(name.ToLowerInvariant())
                        && before.ContainsKey(name.ToLowerInvariant() + ".manifest")
                )
        );

        Write("content/texts/b.txt", "4\tvier\n");
        // Clients fetch Android at each start, so the server gets this request before its labels
        // are read again.
        await http.GetAsync("Android");
        var after = await Labels();

        // the list of sizes may change with any file
        Assert.Equal(
            ["System.ver"],
            before.Keys.Where(name => before[name] != after[name] && name != "AssetBundleDataList.ver")
        );
        // The texts of both files are merged and sorted as numbers, so 20 comes after 4.
        Assert.Equal("3\tthree\n4\tvier\n20\ttwenty", await http.GetStringAsync("System/System.ver"));
    }

    [Fact]
    public async Task The_catalogue_marks_games_without_a_bundle_as_opening_later()
    {
        using var bundle = Bundle.Open(new MemoryStream(await http.GetByteArrayAsync("gamestreet")));
        var street = JsonSerializer.Deserialize<GameStreet>(bundle.ReadBytes("gamestreet.json"))!;

        Assert.Equal([223, 7], street.GameIDs);
        Assert.Equal([false, true], street.gameLogoDatas.Select(game => game.ifOpenLater));
        // Game 223 takes 100 and the step 5x10 from row 0, which makes 1000 at level 5.
        Assert.Equal(100 * 10, street.GetBetSetting(223)!.GetMaxBetValueByLevel(5));
        // Game 7 has only the step 1x2, which still holds at level 5: 50 * 2 = 100.
        Assert.Equal(50 * 2, street.GetBetSetting(7)!.GetMaxBetValueByLevel(5));
    }

    [Fact]
    public async Task A_bundle_is_listed_at_once_and_baked_by_its_first_download_which_shows_progress_meanwhile()
    {
        var label = (await Labels())["game223"];
        Assert.Matches(@"game223\t[1-9]", await http.GetStringAsync("System/AssetBundleDataList.ver"));
        // Listing a bundle with its label and a size above zero must not bake it.
        Assert.False(Directory.Exists(Path.Combine(folder, "cache", "baked")));

        // another process is at work on it
        var portion = new Kitchen(folder, Path.Combine(folder, "cache")).Bake("game223");
        // With the result gone but its lock file left, the server has to bake again, and the lock
        // held below keeps it from doing so.
        File.Delete(portion);
        HttpCall call;
        using (new FileStream(portion + ".lock", FileMode.Open, FileAccess.Read, FileShare.None))
        {
            call = Http.Get(http.BaseAddress + "game223");
            // Progress must show although the baking cannot even begin while the lock is held.
            Patience.Await(() => call.Progress > 0.1f, "the download's progress");
            Assert.False(call.Done);
        }
        Patience.Await(() => call.Done, "the end of the download");
        using var bundle = Bundle.Open(new MemoryStream(call.Bytes));
        Assert.Equal("20\ttwenty\n3\tthree\n", bundle.ReadText("symbols"));
        await http.GetAsync("Android");
        // The label was given out before there was a bundle, so baking must not alter it, or
        // clients would fetch the file twice.
        Assert.Equal(label, (await Labels())["game223"]);
    }

    /// <summary>
    /// The slashes are escaped because the client would resolve a plain ../ itself before sending.
    /// </summary>
    [Theory]
    [InlineData("System/nothing.ver")]
    [InlineData("System/..%2f..%2fcontent%2ftables%2fgames.txt")]
    [InlineData("/etc/passwd")]
    public async Task Serves_nothing_but_what_it_lists(string path) =>
        Assert.Equal(HttpStatusCode.NotFound, (await http.GetAsync(path)).StatusCode);

    /// <summary>
    /// A name listed twice would make ToDictionary throw.
    /// </summary>
    private async Task<Dictionary<string, string>> Labels() =>
        (await http.GetStringAsync("System/SceneUsa.ver"))
            .Split('\n', StringSplitOptions.RemoveEmptyEntries)
            .Select(line => line.Split(','))
            .ToDictionary(line => line[0], line => line[1]);

    private void Write(string name, string content)
    {
        var path = Path.Combine(folder, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, content);
    }
}
