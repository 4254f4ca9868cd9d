/*
 * Bakes small JSON recipes into atlases and checks the pixels and measures that come out.
 * BakeSprites and BakeTheme wrap a fragment into a whole recipe and hand it to Bake, which writes
 * it to the checkout, bakes, and leaves the result in the fields bundle and atlas. Find and Pixels
 * read those fields, so a test has to bake before it looks at a sprite. The expected numbers
 * follow from the sizes in the recipes, so the two change together.
 */
using Baker;
using Engine;
using SkiaSharp;

namespace Tests.Baker;

public sealed class ThemeTests : IDisposable
{
    /// <summary>
    /// Members without their outer braces, so that a test can add its own after them. The board of
    /// 3 by 2 cells of 100 is 300 wide and 200 high, which the tests of cabinets count on.
    /// </summary>
    private const string Plain = """
        "name": "試", "board": [3, 2, 100, 100], "scenery": { "sky": "#204080", "planes": [], "clouds": 0 }
        """;

    private readonly Checkout checkout = new();
    private Bundle? bundle;
    private AtlasIndex atlas = null!;

    public void Dispose()
    {
        bundle?.Dispose();
        checkout.Dispose();
    }

    [Fact]
    public void A_relief_is_lit_from_above_and_its_rim_is_equally_wide_all_round()
    {
        BakeSprites(
            """
            { "size": [200, 200], "scale": 1, "slice": [0], "sprites": { "dome": null }, "layers": [{
              "draw": "box", "contour": "oval", "size": [80, 80], "material": "sapphire", "bevel": 40,
              "rims": [{ "material": "ruby", "width": 50 }]
            }] }
            """
        );

        using var dome = Pixels("dome");
        // Since y grows downwards, 270 degrees is above the middle and 90 below it.
        SKColor At(float degrees, float radius) =>
            dome.GetPixel(
                (int)(100 + radius * MathF.Cos(degrees * MathF.PI / 180)),
                (int)(100 + radius * MathF.Sin(degrees * MathF.PI / 180))
            );
        // The oval has a radius of 40 and the rim adds 50, so the dome ends at 90: opaque at 88,
        // empty at 92. At 45 the ruby rim is seen, at 30 the sapphire.
        for (var degrees = 0f; degrees < 360; degrees += 22.5f)
        {
            Assert.Equal((255, 0), (At(degrees, 88).Alpha, At(degrees, 92).Alpha));
            Assert.True(At(degrees, 45).Red > At(degrees, 45).Blue && At(degrees, 30).Blue > At(degrees, 30).Red);
        }
        Assert.True(At(270, 25).Green > At(90, 25).Green + 60);
    }

    [Fact]
    public void A_rim_follows_the_picture_and_not_its_soft_shadow()
    {
        BakeSprites(
            """
            { "size": [60, 60], "scale": 1, "slice": [0], "sprites": { "tile": null }, "layers": [{
              "draw": "clip", "inset": 5, "rims": [{ "material": "ruby", "width": 3 }], "layers": [
                { "draw": "box", "radius": 0, "fill": "#00000040" },
                { "draw": "box", "radius": 0, "size": [20, 20], "fill": "white" }
              ]
            }] }
            """
        );

        using var tile = Pixels("tile");
        // The white square spans 20 to 40, so a rim of 3 round it covers y 17 to 20. At y 10 only
        // the faint fill lies, whose alpha 0x40 is 64.
        Assert.True(tile.GetPixel(30, 18) is { Alpha: 255, Red: > 100 });
        Assert.InRange(tile.GetPixel(30, 10).Alpha, 50, 80);
    }

    [Fact]
    public void A_polished_picture_keeps_its_colour_between_a_light_and_a_dark_edge()
    {
        BakeSprites(
            """
            { "size": [60, 60], "scale": 1, "slice": [0], "sprites": { "tile": null },
              "layers": [{ "draw": "box", "radius": 0, "inset": 10, "fill": "#608040", "polish": 8 }] }
            """
        );

        using var tile = Pixels("tile");
        // The box spans 10 to 50, so its middle is 20 from each edge, out of reach of a polish of
        // 8. The pixels below are close to the top and the right edge, where green 0x80 must turn
        // lighter and darker.
        Assert.Equal(new SKColor(0x60, 0x80, 0x40), tile.GetPixel(30, 30));
        Assert.True(tile.GetPixel(30, 13).Green > 0x90 && tile.GetPixel(46, 30).Green < 0x78);
    }

    [Fact]
    public void A_fitted_icon_fills_its_box_whatever_its_own_margins_are()
    {
        BakeSprites(
            """
            { "size": [140, 140], "scale": 1, "sprites": { "low": "racing-car", "thin": "g:katana", "round": "lemon" },
              "layers": [{ "draw": "icon", "icon": "$", "size": [100, 100], "fitted": true, "shadow": 0 }] }
            """
        );

        Assert.All(
            atlas.Sprites,
            sprite =>
            {
                // The longer side has to come near the 100 of the box. Nearly equal trims on
                // opposite sides show that the icon also stands in the middle.
                Assert.InRange(Math.Max(sprite.Width, sprite.Height), 98, 120);
                Assert.InRange(sprite.Trimmed.Left - sprite.Trimmed.Right, -3, 3);
                Assert.InRange(sprite.Trimmed.Top - sprite.Trimmed.Bottom, -3, 3);
            }
        );
    }

    [Fact]
    public void Every_kind_of_scenery_covers_a_picture_of_any_shape()
    {
        var kinds =
            "ridges peaks hills dunes mesas skyline city forest waves underwater clouds space cave falls papercut stadium pillars curtains room vault arcade".Split(
                ' '
            );
        // The "$" in the layer takes the value beside each sprite's name, so one group makes a
        // sprite of each kind. The shape is part of the name because Find accepts a name only
        // once.
        string Group(string name, string size) =>
            $$"""
                { "size": {{size}}, "scale": 1, "slice": [0],
                  "layers": [{ "draw": "scenery", "kind": "$", "sky": ["#102040", "#f0a060"], "shapes": ["pagoda"] }],
                  "sprites": { {{string.Join(',', kinds.Select(kind => $"\"{name} {kind}\": \"{kind}\""))}} } }
                """;
        BakeSprites(Group("wide", "[173, 72]") + "," + Group("high", "[49, 73]"));

        Assert.Equal(2 * kinds.Length, atlas.Sprites.Count);
        Assert.All(
            atlas.Sprites,
            sprite =>
            {
                using var pixels = Pixels(sprite.Name);
                Assert.DoesNotContain(pixels.Pixels, pixel => pixel.Alpha < 255);
            }
        );
    }

    [Fact]
    public void Every_cabinet_closes_round_the_board_and_leaves_its_middle_free()
    {
        var builds = "rails temple pagoda machine timber blocks neon scroll wreath jewels".Split(' ');
        var features = builds.Select(build => $$""" "{{build}}": { "cabinet": { "build": "{{build}}" } } """);
        BakeTheme($$""" "cabinet": { "corner": "g:law-star" }, "features": { {{string.Join(',', features)}} } """);

        Assert.All(
            builds,
            build =>
            {
                using var frame = Pixels("frame_" + build);
                var sprite = Find("frame_" + build);
                var (x, y) = (frame.Width / 2, frame.Height / 2);
                // The board reaches 150 and 100 from its middle, so these points lie 3 units
                // outside its edge, where the frame has to be nearly solid. The scale turns units
                // into pixels.
                var (right, bottom) = ((int)(153 * sprite.Scale), (int)(103 * sprite.Scale));
                SKPointI[] edges = [new(x - right, y), new(x + right, y), new(x, y - bottom), new(x, y + bottom)];
                Assert.All(edges, at => Assert.InRange(frame.GetPixel(at.X, at.Y).Alpha, 200, 255));

                // the scene does not draw what lies inside the border
                using var middle = new SKBitmap();
                // The border gives the widths of the sides, but the rectangle wants edges, so
                // right and bottom are subtracted from the frame's size. The subset shares its
                // pixels with the frame, which has to live longer.
                var border = sprite.Border;
                frame.ExtractSubset(
                    middle,
                    new(border.Left, border.Top, frame.Width - border.Right, frame.Height - border.Bottom)
                );
                Assert.DoesNotContain(middle.Pixels, pixel => pixel.Alpha > 8);
            }
        );
    }

    /// <summary>
    /// Each outline leaves the corners of the board free: the oval, the columns with one of two
    /// cells open at either side, and a diamond through the middles of the board's edges.
    /// </summary>
    [Theory]
    [InlineData(""" "outline": "oval" """)]
    [InlineData(""" "outline": "columns", "open": [1, 2, 1] """)]
    [InlineData(""" "outline": "M-150 0L0 -100L150 0L0 100Z", "build": "neon" """)]
    public void A_cabinet_follows_the_boards_own_outline(string cabinet)
    {
        BakeTheme($$""" "cabinet": { {{cabinet}}, "reels": "#204080" } """);

        using var reels = Pixels("reels");
        using var frame = Pixels("frame");
        var border = Find("frame").Border;
        Assert.Equal(0, reels.GetPixel(2, 2).Alpha);
        Assert.Equal(255, reels.GetPixel(reels.Width / 2, reels.Height / 2).Alpha);
        Assert.Equal(0, frame.GetPixel((frame.Width - border.Right + border.Left) / 2, frame.Height / 2).Alpha);
        var scale = Find("frame").Scale;
        var corner = frame.GetPixel((int)(frame.Width / 2 + 150 * scale), (int)(frame.Height / 2 - 100 * scale));
        Assert.InRange(corner.Alpha, 0, 60);
    }

    [Fact]
    public void A_game_without_a_cabinet_has_an_empty_one()
    {
        BakeTheme(""" "cabinet": { "build": "none", "corner": "g:law-star" } """);

        using var frame = Pixels("frame");
        using var reels = Pixels("reels");
        // Both sprites have to exist even so, since Pixels fails on a missing name, but the corner
        // that the recipe asks for must not be drawn.
        Assert.All([.. frame.Pixels, .. reels.Pixels], pixel => Assert.Equal(0, pixel.Alpha));
    }

    [Fact]
    public void Changes_after_an_icons_name_dye_it_and_leave_out_parts()
    {
        BakeSprites(
            """
            { "size": [100, 100], "layers": [{ "draw": "icon", "icon": "$", "shadow": 0 }], "sprites": {
              "blue": "man-mage", "red": "man-mage blue=#c02030", "club": "person-golfing", "none": "person-golfing -1..7"
            } }
            """
        );

        int Count(string name, Func<SKColor, bool> wanted)
        {
            using var pixels = Pixels(name);
            return pixels.Pixels.Count(wanted);
        }
        static bool IsBlue(SKColor colour) => colour is { Alpha: 255 } && colour.Blue > colour.Red + 60;
        static bool IsWhite(SKColor colour) => colour is { Red: > 215, Green: > 215, Blue: > 215 };
        Assert.True(Count("blue", IsBlue) > 4000);
        // The dye #c02030 has more red than blue, so hardly a blue pixel may remain. The white
        // parts have to stay nearly as they were.
        Assert.True(Count("red", IsBlue) < 40);
        Assert.InRange(Count("red", IsWhite) - Count("blue", IsWhite), -25, 25);
        Assert.True(Count("none", colour => colour.Alpha > 0) < 0.97 * Count("club", colour => colour.Alpha > 0));
    }

    [Fact]
    public void A_feature_gets_only_what_it_changes_and_a_games_own_sprite_replaces_the_usual_one()
    {
        BakeTheme(
            """
            "features": { "free": { "scenery": { "sky": "#802010" } }, "bonus": { "board": [4, 2, 100, 100] } },
            "sprites": [{ "size": [10, 10], "layers": [{ "draw": "box", "fill": "red" }], "sprites": { "plaque": null } }]
            """
        );

        // A new sky affects only the scenery, another board only the frame and the reels, so no
        // frame_free or scenery_bonus may appear.
        Assert.Equal(
            ["frame_bonus", "reels_bonus", "scenery_free"],
            atlas
                .Sprites.Select(sprite => sprite.Name)
                .Where(name => name.EndsWith("_free") || name.EndsWith("_bonus"))
                .Order()
        );
        Assert.Equal(400, Find("reels_bonus").Width / Find("reels_bonus").Scale);
        using var free = Pixels("scenery_free");
        // The feature's sky has red 128 and blue 16, the game's own red 32 and blue 128, so the
        // wrong one fails on both counts.
        Assert.True(free.GetPixel(1200, 480) is { Red: > 100, Blue: < 60 });
        Assert.Equal(20, Find("plaque").Width);
    }

    [Fact]
    public void Figures_act_unless_they_cannot_or_are_told_to_keep_still()
    {
        BakeTheme(
            """
            "symbols": [
              { "is": "0", "icon": "man-mage-medium-light", "plate": "jade" },
              { "is": "1", "icon": "man-mage", "still": true },
              { "is": "2", "icon": "lemon" }
            ]
            """
        );

        var acts = atlas.Sprites.Where(sprite => sprite.Name.Contains("_act_")).ToArray();
        // The second symbol is told to keep still and the third is a fruit, so all frames must
        // belong to symbol_00.
        Assert.InRange(acts.Length, 24, 36);
        Assert.All(acts, sprite => Assert.StartsWith("symbol_00_act_", sprite.Name));
        using var first = Pixels("symbol_00_act_00");
        using var later = Pixels("symbol_00_act_12");
        Assert.NotEqual(first.Bytes, later.Bytes);
    }

    [Fact]
    public void A_composed_figure_is_as_large_as_what_is_seen_of_it_and_its_parts_hang_on_their_joints()
    {
        BakeTheme(
            """
            "characters": { "hero": { "size": 200, "layers": [
              { "draw": "shape", "path": "M40 30H60V80H40Z", "fill": "#0000ff" },
              { "draw": "part", "name": "arm", "joint": [60, 40], "swing": -90, "layers": [
                { "draw": "shape", "path": "M60 40H70V70H60Z", "fill": "red" }
              ] }
            ] } },
            "symbols": [{ "is": "0", "icon": "@hero" }, { "is": "1", "icon": "@hero 40 30 20", "still": true }]
            """
        );

        var (hero, arm) = (Find("hero"), Find("hero_part_01"));
        // Body and arm together span x 40 to 70 and y 30 to 80, so the larger side is 50. The
        // expected 106 is twice 53, which is 50 and 6 percent more. Adding the trimmed margins
        // gives back the whole width.
        Assert.Equal(106, (hero.Width + hero.Trimmed.Left + hero.Trimmed.Right) / hero.Scale, 3f);
        Assert.InRange(hero.Trimmed.Bottom, 1, 10);
        Assert.Null(Find("hero_part_00").Joint);
        Assert.Equal(("arm", -90), (arm.Joint!.Part, arm.Joint.AngleAt(breath: 0, effort: 1)));
        // The joint (60, 40) lies 5 right of and 15 above (55, 55), the middle of what is seen.
        // Divided by the side of 53 this gives 0.094 and 0.283, so Y counts upwards.
        Assert.Equal(0.09f, arm.Joint.X, 0.01f);
        Assert.Equal(0.28f, arm.Joint.Y, 0.01f);
        // At rest the figure is 30 wide. Turned by -90 about (60, 40), the arm reaches from 60 to
        // 90 and makes it 50 wide, well over the 1.2 times asked for.
        var acts = atlas.Sprites.Where(sprite => sprite.Name.StartsWith("symbol_00_act_")).ToArray();
        // the arm is raised to the side
        Assert.True(acts.Max(act => act.Width) > 1.2f * acts[0].Width);
        using var cut = Pixels("symbol_01");
        Assert.True(cut.GetPixel(cut.Width / 2, cut.Height / 2) is { Blue: > 200, Red: < 40 });
    }

    [Fact]
    public void A_card_of_the_hall_depends_on_the_figures_that_it_shows_and_on_nothing_else_of_the_game()
    {
        string Theme(string fill, string word) =>
            $$"""
                { {{Plain}}, "words": ["{{word}}"], "characters": { "hero": { "layers": [
                  { "draw": "shape", "path": "M10 10H90V90H10Z", "fill": "{{fill}}" }
                ] } } }
                """;
        checkout.Write(
            "content/art/gamelogo.json",
            """ { "logos": { "from": "cards.json", "make": "companions" } } """
        );
        checkout.Write(
            "cards.json",
            """
            { "1": { "name": "試", "logo": {}, "band": "gold", "crest": "cog", "scenery": { "sky": "#204080" },
                     "cast": ["cherries", "@hero", [{ "draw": "icon", "icon": "@hero", "size": [50, 50] }]] } }
            """
        );
        checkout.Write("games/game01/theme.json", Theme("red", "一"));
        // This first bake makes everything, so that the later ones return only the names of what a
        // change has made stale.
        checkout.Bake(Pantry.UserCache);

        checkout.Write("games/game01/theme.json", Theme("red", "二"));
        Assert.Equal(["game01"], checkout.Bake(Pantry.UserCache));
        checkout.Write("games/game01/theme.json", Theme("blue", "二"));
        Assert.Equal(["game01", "gamelogo"], checkout.Bake(Pantry.UserCache).Order());
        bundle = checkout.Open("gamelogo");
        atlas = bundle.ReadAtlas("gamelogo");
        foreach (var side in (string[])["l", "r"])
        {
            using var companion = Pixels($"loading_1_{side}");
            Assert.True(companion.GetPixel(companion.Width / 2, companion.Height / 2) is { Blue: > 200, Red: < 60 });
        }
    }

    private void BakeSprites(string groups) => Bake("content/art/ui.json", $$"""{ "atlas": [{{groups}}] }""", "ui");

    private void BakeTheme(string parts) => Bake("games/game01/theme.json", $$"""{ {{Plain}}, {{parts}} }""", "game01");

    /// <summary>Into the user's cache, which has the packages.</summary>
    private void Bake(string file, string recipe, string name)
    {
        checkout.Write(file, recipe);
        checkout.Bake(Pantry.UserCache);
        bundle = checkout.Open(name);
        atlas = bundle.ReadAtlas(name);
    }

    /// <summary>
    /// Single fails for a name that is missing as well as for one that occurs twice, so each
    /// look-up is a check too.
    /// </summary>
    private AtlasSprite Find(string name) => atlas.Sprites.Single(sprite => sprite.Name == name);

    /// <summary>
    /// Only the sprite's own rectangle is cut out of its page, so coordinates count from the corner
    /// that is left after trimming. The caller disposes the bitmap.
    /// </summary>
    private SKBitmap Pixels(string name)
    {
        var sprite = Find(name);
        using var page = SKBitmap.Decode(bundle!.ReadBytes(atlas.Pages[sprite.Page].Entry));
        using var part = new SKBitmap();
        page.ExtractSubset(part, SKRectI.Create(sprite.X, sprite.Y, sprite.Width, sprite.Height));
        // ExtractSubset shares the memory of the page, which is disposed on return, so the part
        // needs pixels of its own.
        return part.Copy();
    }
}
