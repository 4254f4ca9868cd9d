/*
 * Checks what a Pantry does when packages in its folder are damaged or missing, or break off on
 * their way. Some tests pass in Fetch, which writes a tiny package and counts its calls, so the
 * counter tells whether a file was served from disk or got anew. The others leave the fetching to
 * npm, which a Registry on this machine answers. NextStart makes a new Pantry over the same
 * folder, as a new run of the program would.
 */
using Baker;

namespace Tests.Baker;

public sealed class PantryTests : IDisposable
{
    private const string Icons = "@iconify-json/game-icons/icons.json";
    private const string Licence = "@iconify-json/game-icons/more/license.txt";

    private readonly string cache = Directory.CreateTempSubdirectory("pantry").FullName;
    private int fetched;

    public void Dispose() => Directory.Delete(cache, recursive: true);

    /// <summary>
    /// The icons are left empty, cut off, changed or deleted (null). The third text is valid JSON
    /// and exactly as long as the right one, so neither its size nor parsing it gives the change
    /// away.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("{ \"icons")]
    [InlineData("{ \"icons\": 0 }")]
    [InlineData(null)]
    public void A_package_that_is_no_longer_whole_is_fetched_again_and_what_is_whole_of_it_stays(string? left)
    {
        var icons = NextStart().Find(Icons);
        var licence = NextStart().Find(Licence);
        // One fetch brings the whole package, so the second pantry finds the licence on disk.
        Assert.Equal(1, fetched);
        // A day back, so that rewriting the licence, even with the same text, would show in its
        // time.
        var written = DateTime.UtcNow.AddDays(-1);
        File.SetLastWriteTimeUtc(licence, written);
        if (left == null)
            File.Delete(icons);
        else
            File.WriteAllText(icons, left);

        Assert.Equal("{ \"icons\": 7 }", File.ReadAllText(NextStart().Find(Icons)));

        // another program may have it open
        Assert.Equal(written, File.GetLastWriteTimeUtc(NextStart().Find(Licence)));
        Assert.Equal(2, fetched);
    }

    [Fact]
    public void A_list_that_is_damaged_with_all_the_rest_vouches_for_nothing()
    {
        NextStart().Find(Icons);
        foreach (var file in Directory.GetFiles(cache, "*", SearchOption.AllDirectories))
            File.WriteAllBytes(file, []);

        Assert.Equal("{ \"icons\": 7 }", File.ReadAllText(NextStart().Find(Icons)));
        // A file that the package doesn't have is an error of its own and no reason to fetch
        // again: the counter stays at two.
        Assert.Throws<BakeException>(() => NextStart().Find("@iconify-json/game-icons/no.json"));
        Assert.Equal(2, fetched);

        // The empty file now has no list beside it that it could be compared with, and still it
        // must not be served.
        File.WriteAllBytes(NextStart().Find(Icons), []);
        foreach (var list in Directory.GetFiles(cache, "*.files", SearchOption.AllDirectories))
            File.Delete(list); // older programs left none
        Assert.Equal("{ \"icons\": 7 }", File.ReadAllText(NextStart().Find(Icons)));
    }

    [Fact]
    public void What_a_game_can_do_without_is_fetched_later_also_in_place_of_what_is_damaged()
    {
        File.WriteAllText(NextStart().Find(Icons), "{ \"icons");
        // Whoever doesn't wait gets null for a damaged file, and no fetch is started for it.
        Assert.Null(NextStart(waits: false).TryFind(Icons));
        Assert.Equal(1, fetched);

        new Kitchen(checkout: cache, Place) { Fetch = Fetch }.FetchFigures();

        Assert.Equal("{ \"icons\": 7 }", File.ReadAllText(NextStart(waits: false).TryFind(Icons)!));
        Assert.Equal(2, fetched);
        // whoever may wait has it at once
        File.Delete(NextStart().Find(Icons));
        Assert.Equal("{ \"icons\": 7 }", File.ReadAllText(NextStart().TryFind(Icons)!));
    }

    /// <summary>
    /// With 2 cuts the third archive arrives whole, but it holds noise and is turned down. With 9
    /// all three attempts break off. Both cases therefore end at three requests, with different
    /// messages.
    /// </summary>
    [Theory]
    [InlineData(2, "is not the one that is pinned")] // so it has come whole, and was looked at
    [InlineData(9, "Is this machine online?")]
    public void A_package_is_asked_for_three_times_where_the_line_is_cut(int cuts, string end)
    {
        // The registry has to be made before the pantry looks for anything, since it writes the
        // .npmrc that leads npm to this machine.
        using var registry = new Registry(cache, "@iconify-json/game-icons") { Cuts = cuts };
        Assert.Contains(end, Assert.Throws<PackageException>(() => new Pantry(cache).Find(Icons)).Message);
        Assert.Equal(3, registry.Asked.Archive);
    }

    [Fact]
    public void Where_nothing_comes_a_package_is_not_asked_for_again()
    {
        using var registry = new Registry(cache, "@iconify-json/game-icons") { HasIt = false };
        var error = Assert.Throws<PackageException>(() => new Pantry(cache).Find(Icons));
        Assert.Contains("Is this machine online?", error.Message);
        Assert.InRange(registry.Asked.List, 1, 2); // npm asks in two ways
    }

    /// <summary>A place can be written in many ways; on Windows each has two kinds of separators.</summary>
    private string Place => Path.Combine(cache, ".");

    private Pantry NextStart(bool waits = true) => new(Place, Fetch, waits);

    /// <summary>
    /// Stands in for npm: it fills the folder with two files, one of them in a subfolder, and
    /// counts how often it was needed.
    /// </summary>
    private void Fetch(Package package, string folder)
    {
        fetched++;
        Directory.CreateDirectory(Path.Combine(folder, "more"));
        File.WriteAllText(Path.Combine(folder, "icons.json"), "{ \"icons\": 7 }");
        File.WriteAllText(Path.Combine(folder, "more", "license.txt"), "free");
    }
}
