/*
 * Bakes small art descriptions and checks the atlas that comes out: where sprites lie, their
 * borders and sizes, and the smoothness of a drawn edge. Bake writes the description, runs the
 * baker and returns the index from the bundle; who needs pixels opens the bundle again afterwards.
 * xUnit makes a new instance for each test, so each has its own checkout.
 */
using Engine;
using SkiaSharp;

namespace Tests.Baker;

public sealed class AtlasTests : IDisposable
{
    private readonly Checkout checkout = new();

    public void Dispose() => checkout.Dispose();

    [Fact]
    public void Sprites_never_touch_and_fill_their_pages()
    {
        // The fixed seed gives the same sizes in each run, so a failure can be repeated.
        var dice = new Random(1);
        var sprites = Enumerable.Range(0, 400).Select(i => $"\"{i}\": [{dice.Next(1, 150)}, {dice.Next(1, 150)}]");
        var index = Bake(
            $$"""
            {
              "size": "$", "scale": 1, "slice": [0],
              "layers": [{ "draw": "box", "radius": 0, "fill": "white" }],
              "sprites": { {{string.Join(',', sprites)}}, "tall": [300, 4000], "wide": [4000, 300] }
            }
            """
        );

        Assert.Equal(402, index.Sprites.Count);
        foreach (var page in index.Sprites.GroupBy(sprite => sprite.Page))
        {
            var placed = page.ToArray();
            for (var i = 0; i < placed.Length; i++)
            for (var j = 0; j < i; j++)
                Assert.False(TooClose(placed[i], placed[j]), $"{placed[i]} lies on {placed[j]}");
            Assert.All(placed, sprite => Assert.True(sprite.X >= 2 && sprite.Y >= 2));
            Assert.All(
                placed,
                sprite => Assert.True(sprite.X + sprite.Width <= 4094 && sprite.Y + sprite.Height <= 4094)
            );
        }
        // The tall and the wide sprite cannot share a page: side by side or stacked they need 4304
        // of the 4092 pixels within the rim. Two pages must do for everything.
        Assert.InRange(index.Pages.Count, 1, 2);
    }

    [Fact]
    public void Borders_sizes_and_states_survive_the_way_into_the_bundle()
    {
        var sprites = Bake(
            """
            {
              "size": [40, 30], "pad": 5, "slice": [9, 8, 7, 6], "states": ["1", null, "2"],
              "layers": [{ "draw": "box", "fill": "green" }],
              "sprites": { "btn_go_": null }
            },
            {
              "size": [40, 30], "layers": [{ "draw": "box", "radius": 0, "fill": "red", "size": [10, 4], "at": [5, -3] }],
              "sprites": { "small": null }
            }
            """
        )
            .Sprites.ToDictionary(sprite => sprite.Name);

        // The null state makes no sprite; the others are appended to the name.
        Assert.Equal(["btn_go_1", "btn_go_2", "small"], sprites.Keys.Order());
        var button = sprites["btn_go_2"];
        Assert.Equal(new SpriteEdges(18, 16, 14, 12), button.Border);
        Assert.Equal((80, 60, 2f), (button.Width, button.Height, button.Scale));

        // 20 x 8 pixels and a clear rim of two
        var small = sprites["small"];
        Assert.Equal((24, 12), (small.Width, small.Height));
        // The box is centred at 20 + 5 = 25, so it covers 20 to 30, or pixels 40 to 60, and 38 to
        // 62 with its rim. That leaves 38 and 80 - 62 = 18; of the height, 60 - 12 = 48 is split
        // into 18 and 30.
        Assert.Equal(new SpriteEdges(38, 18, 18, 30), small.Trimmed);
    }

    [Fact]
    public void The_rim_of_a_gentle_slope_does_not_climb_in_steps()
    {
        Bake(
            """
            {
              "size": [200, 200], "scale": 1,
              "layers": [{
                "draw": "shape", "path": "M0 40L100 45V60L0 55Z",
                "material": "gold", "bevel": 4, "rims": [{ "material": "ink", "width": 8 }]
              }],
              "sprites": { "slope": null }
            }
            """
        );
        using var bundle = checkout.Open("ui");
        var atlas = bundle.ReadAtlas("ui");
        using var page = SKBitmap.Decode(bundle.ReadBytes(atlas.Pages[0].Entry));
        var sprite = Assert.Single(atlas.Sprites);

        // how far down the clear part reaches in each column, by what is covered of its upper half
        var middle = sprite.Y + sprite.Height / 2;
        // Partly covered pixels count in part: ten clear rows and a half covered one give 10.5.
        var tops = Enumerable
            .Range(sprite.X + 40, 120)
            .Select(x => Enumerable.Range(sprite.Y, middle - sprite.Y).Sum(y => 1 - page.GetPixel(x, y).Alpha / 255f))
            .ToArray();
        // The edge falls 5 in 100, so column 60 should lie 3 pixels below the first. Steps of
        // whole pixels would stray over nearly a pixel, more than the 0.7 allowed here.
        Assert.All(tops.Index(), top => Assert.InRange(top.Item - tops[0] - top.Index / 20f, -0.35f, 0.35f));
    }

    /// <summary>
    /// A gap of 4 on one axis is enough: after a sprite from 2 to 12 the next may start at 16.
    /// </summary>
    private static bool TooClose(AtlasSprite a, AtlasSprite b) =>
        a.X < b.X + b.Width + 4 && b.X < a.X + a.Width + 4 && a.Y < b.Y + b.Height + 4 && b.Y < a.Y + a.Height + 4;

    private AtlasIndex Bake(string groups)
    {
        checkout.Write("content/art/ui.json", $$"""{ "atlas": [{{groups}}] }""");
        checkout.Bake();
        using var bundle = checkout.Open("ui");
        return bundle.ReadAtlas("ui");
    }
}
