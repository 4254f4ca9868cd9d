/*
 * Tests when a bundle is baked anew, when the cache serves, and what is told when baking fails.
 * Each test writes recipes and sources into its own Checkout, changes something, and compares
 * labels, contents or messages before and after. The kitchen properties of Checkout build a new
 * Kitchen at each use, so a later step never leans on the instance of an earlier one.
 * Checkout.Bake returns the names whose file differs from the one it recorded last, which is how a
 * test sees what was stale.
 */
using System.Security.Cryptography;
using System.Text;
using Baker;
using Engine;

namespace Tests.Baker;

public sealed class KitchenTests : IDisposable
{
    private readonly Checkout checkout = new();

    public void Dispose() => checkout.Dispose();

    [Fact]
    public void Only_what_is_stale_is_baked()
    {
        checkout.Write("content/tables/awards.txt", "5\t1000");
        checkout.Write("content/art/tables.json", """{ "files": { "awards": "content/tables/awards.txt" } }""");
        checkout.Write("content/art/plain.json", """{ "atlas": [], "needs": ["tables"] }""");
        // At the first bake no file is recorded yet, so both names come back, in the order of the
        // menu.
        Assert.Equal(["plain", "tables"], checkout.Bake());
        Assert.Empty(checkout.Bake());

        checkout.Write("content/tables/awards.txt", "5\t2000");
        // The bundle plain needs tables but isn't listed here: new content in a needed bundle
        // doesn't make those that need it stale.
        Assert.Equal(["tables"], checkout.Bake());
        using (var bundle = checkout.Open("tables"))
            Assert.Equal("5\t2000", bundle.ReadText("awards"));

        // The label has to cover the needs as well: here they are all that changes in the recipe.
        var label = checkout.Kitchen.ReadMenu()["plain"].Label;
        checkout.Write("content/art/plain.json", """{ "atlas": [], "needs": [] }""");
        Assert.NotEqual(label, checkout.Kitchen.ReadMenu()["plain"].Label);

        checkout.Delete("content/art/plain.json");
        Assert.Equal(["tables"], checkout.Kitchen.ReadMenu().Keys);
    }

    [Fact]
    public void Nobody_else_gets_at_the_cache_and_its_locks()
    {
        checkout.Write("content/art/plain.json", """{ "atlas": [] }""");
        // The baked file lies one folder below the cache, hence the parent of its directory. The
        // expected mode gives the owner everything and group and others nothing. Windows has no
        // such modes, so the check is left out there.
        var cache = new FileInfo(checkout.Kitchen.Bake("plain")).Directory!.Parent!;
        if (!OperatingSystem.IsWindows())
            Assert.Equal((UnixFileMode)0b111_000_000, cache.UnixFileMode);
    }

    [Fact]
    public void The_menu_of_the_last_start_serves_until_a_file_changes()
    {
        checkout.Write("content/tables/awards.txt", "5\t1000");
        checkout.Write("content/art/tables.json", """{ "files": { "awards": "content/tables/awards.txt" } }""");
        checkout.Write("content/art/plain.json", """{ "atlas": [], "needs": ["tables"] }""");
        var first = Tell(checkout.KitchenOfPlayer);
        // The menu that is kept for a player must say the same as one that is read from the
        // recipes.
        Assert.Equal(Tell(checkout.Kitchen), first);
        checkout.KitchenOfPlayer.LeaveCard();
        // No call to Bake has come before this, so the count is about what ReadMenu and LeaveCard
        // leave behind themselves.
        Assert.Equal(1, checkout.CachedFiles);
        // the next one has no recipes in memory, and bakes all the same
        Assert.Equal(first, Tell(checkout.KitchenOfPlayer));
        using (var bundle = Bundle.Open(checkout.KitchenOfPlayer.Bake("tables")))
            Assert.Equal("5\t1000", bundle.ReadText("awards"));

        // The text grows by one character, so the change shows in the file's size as well as in
        // its time of writing.
        checkout.Write("content/tables/awards.txt", "5\t20000");
        Assert.NotEqual(first, Tell(checkout.KitchenOfPlayer));
        Assert.Equal(Tell(checkout.Kitchen), Tell(checkout.KitchenOfPlayer));

        // a recipe that can't be read strikes nobody but those who want its bundle
        checkout.Write("content/art/plain.json", "{");
        using (var bundle = Bundle.Open(checkout.KitchenOfPlayer.Bake("tables")))
            Assert.Equal("5\t20000", bundle.ReadText("awards"));
        // The broken recipe may only come to light when its own bundle is asked for; the bake of
        // tables just before had to succeed beside it.
        Assert.Throws<BakeException>(() => checkout.KitchenOfPlayer.Bake("plain"));

        // Reduces a menu to what must agree between two kitchens: name, label and needs of each
        // dish. The arrays are compared in order, so the order of the menu counts too.
        static string[] Tell(Kitchen kitchen) =>
            [.. kitchen.ReadMenu().Values.Select(dish => $"{dish.Name} {dish.Label} {string.Join(' ', dish.Needs)}")];
    }

    [Theory]
    [InlineData("emptied")]
    [InlineData("cut")]
    [InlineData("overwritten")]
    [InlineData("overwritten, but for the joined file, which is empty")]
    public void Whatever_has_damaged_the_cache_the_next_start_bakes_anew(string damage)
    {
        // The sizes let Damage tell the bundles apart: the file of "both" holds 10000 digits and
        // more, that of "single" only about half as many.
        checkout.Write("one.txt", new string('1', 5000));
        checkout.Write("two.txt", new string('2', 5000));
        checkout.Write("content/art/both.json", """{ "files": { "one": "one.txt", "two": "two.txt" } }""");
        checkout.Write("content/art/single.json", """{ "files": { "two": "two.txt" } }""");
        // The card is left before the damage, so that what it writes is damaged along with the
        // bundles.
        checkout.KitchenOfPlayer.LeaveCard();
        checkout.KitchenOfPlayer.Bake(["both", "single"]);
        // The arms are tried in order. "emptied" and "cut" are gone by the third, so its pattern
        // is left with the fourth case only, where it empties the file above 10000 bytes.
        // Everything else gets ten zero bytes at offset 100 and keeps its length, so a look at the
        // size alone won't find the damage. This needs files of at least 110 bytes.
        checkout.Damage(content =>
            damage switch
            {
                "emptied" => [],
                "cut" => content[..(content.Length / 2)],
                not "overwritten" when content.Length > 2 * 5000 => [],
                // the end of the file, which tells what is in it, stays readable
                _ => [.. content[..100], .. new byte[10], .. content[110..]],
            }
        );

        var kitchen = checkout.KitchenOfPlayer;
        var menu = kitchen.ReadMenu();
        // a start looks at all that it may need, but reads little of it
        kitchen.Bake([menu["both"], menu["single"]], ahead: true);
        // The second bake, without ahead, has to return bundles that read whole. A zero byte is no
        // digit, so an entry that kept the overwritten stretch would count fewer than 5000.
        foreach (var file in kitchen.Bake(["both", "single"]))
            using (var bundle = Bundle.Open(file))
                Assert.All(bundle.Names, name => Assert.Equal(5000, bundle.ReadText(name).Count(char.IsDigit)));
    }

    [Fact]
    public void What_can_not_be_made_next_door_fails_here_by_its_name()
    {
        checkout.Write("there.txt", "1");
        checkout.Write("content/art/there.json", """{ "files": { "it": "there.txt" } }""");
        checkout.Write("content/art/gone.json", """{ "files": { "it": "gone.txt" } }""");
        var shares = new List<float>();
        // The source gone.txt is never written, yet the menu has to be readable with it missing.
        // Only the bake of that one bundle may fail.
        var dishes = checkout.KitchenNextDoor.ReadMenu();
        using (var bundle = Bundle.Open(checkout.KitchenNextDoor.Bake([dishes["there"]], shares.Add)[0]))
            Assert.Equal("1", bundle.ReadText("it"));
        // Progress has to end at exactly 1, whatever was reported on the way.
        Assert.Equal(1, shares[^1]);
        var error = Assert.Throws<BakeException>(() => checkout.KitchenNextDoor.Bake("gone"));
        Assert.Contains("gone.txt", error.Message);
    }

    [Fact]
    public void What_lies_at_the_machine_is_told_once_however_many_bundles_it_strikes()
    {
        string[] bundles = ["one", "two", "three"];
        foreach (var bundle in bundles)
            checkout.Write(
                $"content/art/{bundle}.json",
                """{ "atlas": [{ "size": [8, 8], "layers": [{ "draw": "icon", "icon": "$" }], "sprites": { "it": "ox" } }] }"""
            );
        // Every fetch is refused, so all three bundles fail for the same reason. The
        // PackageException has to reach the caller as a BakeException, and the message is compared
        // as a whole: the same sentence repeated for each bundle would fail.
        var error = Assert.Throws<BakeException>(() => checkout.KitchenWith(_ => false).Bake(bundles));
        Assert.Equal("The line is down.", error.Message);
    }

    [Fact]
    public void New_art_or_a_new_sound_leaves_the_music_of_the_same_bundle_alone()
    {
        const string Sounds = """
            { "sound": { "song": { "style": "swing" }, "music": { "base": {} }, "cues": { "click": CUE } } }
            """;
        checkout.Write("one.txt", "1");
        // The bundle game07 has a recipe under art and another under sound, and its entries come
        // from both. The test changes one input of each and looks at the label of the music alone.
        checkout.Write("content/art/game07.json", """{ "files": { "art": "one.txt" } }""");
        checkout.Write("content/sound/game07.json", Sounds.Replace("CUE", "1"));
        var before = Music();
        checkout.Write("one.txt", "2");
        checkout.Write("content/sound/game07.json", Sounds.Replace("CUE", "2"));
        Assert.Equal(before, Music());
        // Labels have to be known without baking anything, so reading the menu twice leaves the
        // cache empty.
        Assert.Equal(0, checkout.CachedFiles);

        string Music() => checkout.Kitchen.ReadMenu()["game07"].Entries.First(entry => entry.Name == "base.ogg").Label;
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_game_has_still_figures_while_their_package_is_not_there_and_acting_ones_later(bool waits)
    {
        checkout.Write(
            "games/game07/theme.json",
            """
            { "name": "蜂", "scenery": { "sky": "#97c4a4" },
              "symbols": [{ "is": "0 bee", "icon": "honeybee", "plate": "#f5b01f" }] }
            """
        );
        // Packages with "anim" in their name can't be fetched in this first round, so the figures
        // stay still but the bake must succeed.
        var (label, acts) = Bake(largePackages: false);
        Assert.False(acts);
        if (!waits)
        {
            // A kitchen that doesn't wait leaves the figures still even though the package could
            // be had now. FetchFigures then gets it, and the next bake finds it there.
            Assert.False(Bake(largePackages: true).Acts);
            checkout.KitchenWith(_ => true).FetchFigures();
        }
        var (secondLabel, actsLater) = Bake(largePackages: true);
        Assert.True(actsLater);
        // or the player would keep what he has downloaded
        Assert.NotEqual(label, secondLabel);
        // An ordinary kitchen has to arrive at the same label once the package is there.
        Assert.Equal(secondLabel, checkout.Kitchen.ReadMenu()["game07"].Label);

        (string Label, bool Acts) Bake(bool largePackages)
        {
            // The local Bake tells acting figures by sprites with "_act_" in their names, and
            // takes label and bundle from the same dish so that the two belong together.
            var kitchen = checkout.KitchenWith(package => largePackages || !package.Contains("anim"), waits);
            var dish = kitchen.ReadMenu()["game07"];
            using var bundle = Bundle.Open(kitchen.Bake([dish])[0]);
            return (dish.Label, bundle.ReadAtlas("game07").Sprites.Any(sprite => sprite.Name.Contains("_act_")));
        }
    }

    [Fact]
    public void A_protected_table_opens_with_the_key_of_the_checkout_and_is_baked_anew_for_another()
    {
        checkout.Write("content/tables/key.txt", "12345678\n");
        checkout.Write("content/tables/games.txt", "");
        checkout.Write("content/tables/secret.txt", "第一\t1\n");
        checkout.Write("content/art/tables.json", """{ "protected": { "secret": "content/tables/secret.txt" } }""");
        checkout.Bake();
        // The table is encrypted with DES in CBC mode, where the key serves as the initialisation
        // vector too, and its text is UTF-16. DES takes exactly eight bytes, so the line break at
        // the end of key.txt can't be part of the key.
        using var cipher = DES.Create();
        cipher.Key = "12345678"u8.ToArray();
        using (var bundle = checkout.Open("tables"))
            Assert.Equal(
                "第一\t1\n",
                Encoding.Unicode.GetString(cipher.DecryptCbc(bundle.ReadBytes("secret"), cipher.Key))
            );

        // The table itself stays as it was; the key alone has to make the bundle stale.
        checkout.Write("content/tables/key.txt", "87654321\n");
        Assert.Equal(["tables"], checkout.Bake());
    }

    [Theory]
    [InlineData("""{ "draw": "icon", "icon": "no-such-thing" }""", "no-such-thing")]
    [InlineData("""{ "draw": "icon", "icon": "g:no-such-shape" }""", "g:no-such-shape")]
    [InlineData("""{ "draw": "text", "text": "好\uE123" }""", "\uE123")]
    [InlineData("""{ "draw": "box", "fill": "#12345z" }""", "#12345z")]
    [InlineData("""{ "draw": "box", "radios": 5 }""", "radios")]
    public void What_is_missing_fails_by_its_name_and_leaves_the_old_bundle(string layer, string name)
    {
        const string Recipe = """{ "atlas": [{ "size": [8, 8], "layers": [LAYER], "sprites": { "it": null } }] }""";
        checkout.Write("content/art/ui.json", Recipe.Replace("LAYER", """{ "draw": "box", "fill": "white" }"""));
        // This good bake is needed first: it records the file that the end of the test opens.
        checkout.Bake(Pantry.UserCache);

        checkout.Write("content/art/ui.json", Recipe.Replace("LAYER", layer));
        var error = Assert.Throws<BakeException>(() => checkout.Bake(Pantry.UserCache));

        Assert.Contains(name, error.Message);
        // The failed bake threw before Checkout recorded anything, so this opens the file of the
        // first bake, which must still lie in the cache and be whole.
        using var bundle = checkout.Open("ui");
        Assert.Equal("it", Assert.Single(bundle.ReadAtlas("ui").Sprites).Name);
    }
}
