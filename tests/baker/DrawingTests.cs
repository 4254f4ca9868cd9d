/*
 * Checks that an SVG figure bakes to the expected pixels, and that a mistake in one is reported
 * with enough to find it. Each test writes coat.svg and a recipe named ui into its own checkout
 * and bakes with the user's cache. It then reads sprites back out of the atlas or looks at the
 * message of the failure. A successful bake has to come before Pixels or Picture, because
 * Checkout.Open looks a bundle up among the files that Checkout.Bake has recorded.
 */
using Baker;
using SkiaSharp;

namespace Tests.Baker;

public sealed class DrawingTests : IDisposable
{
    /// <summary>
    /// Opens the svg element but doesn't close it: each test appends its shapes and the end tag.
    /// The viewBox is as large as the 100 by 100 sprites, so coordinates in a drawing can be
    /// compared with those in a recipe. The class coat has the same colour, bevel and rims that the
    /// listed layers spell out.
    /// </summary>
    private const string Head = """
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100"><style>
          * { fill: currentColor } .line { fill: none; stroke: currentColor }
          .coat { color: #c02030; finish: cloth; bevel: 9; rims: ink .8, gold 2 .6 }
          .seam { color: #ffffff }
        </style>
        """;

    private readonly Checkout checkout = new();

    public void Dispose() => checkout.Dispose();

    /// <summary>
    /// The cases reach the same shapes by different routes. In the second, the translation by 10,20
    /// turns the corners 10,0 and 70,40 into 20,20 and 80,60. In the fourth, two squares 40 wide
    /// are placed at x 20 and 40, so they overlap between 40 and 60 and together cover 20 to 80.
    /// </summary>
    [Theory]
    // as a person writes it
    [InlineData(
        """<path class="coat" light=".5" d="M20 20H80V60H20Z"/><path class="line seam" opacity=".502" stroke-width="4" d="M30 40H70"/><g id="arm" joint="20 30" sway="2"><box color="#2040ff" radius="4" size="20 20" at="-20 10"/></g>"""
    )]
    // as a drawing program leaves it: moved, dyed, with notes of its own
    [InlineData(
        """<n:view xmlns:n="urn:n" n:zoom="2"/><g transform="translate(10,20)"><path class="coat" light=".5" id="path1" style="fill:#c02030;-n-fill:none" d="M10 0H70V40H10Z"/></g><path style="fill:none;stroke:#ffffff;stroke-width:4;stroke-opacity:0.502" d="M30 40H70"/><g id="arm" joint="20 30" sway="2"><box color="#2040ff" radius="4" size="20 20" at="-20 10"/></g>"""
    )]
    // as others leave it: colours by name and number, polygons and lines, what was hidden, and what says nothing
    [InlineData(
        """<g style="display:none"><path d="M0 0H9V9Z"/></g><circle visibility="hidden" r="50"/><polygon class="coat" light=".5" stroke="none" fill-rule="nonzero" fill="rgb(192, 32, 48)" points="20,20 80,20 80,60 20,60"/><line x1="30" y1="40" x2="70" y2="40" stroke-linecap="round" stroke="rgba(100%, 100%, 100%, .502)" stroke-width="4px"/><path style="fill:none;stroke:none" d="M0 0H9"/><g id="arm" joint="20 30" sway="2"><box color="#2040ff" radius="4" size="20 20" at="-20 10"/></g>"""
    )]
    // what repeats is said once, and a group with a colour is one shape: there is no rim between its halves
    [InlineData(
        """<defs><path id="half" d="M0 0H40V40H0Z"/><path id="seam" class="line seam" opacity=".502" stroke-width="4" d="M0 0H40"/></defs><g class="coat" light=".5"><use href="#half" x="20" y="20"/><use href="#half" x="40" y="20"/></g><use href="#seam" x="30" y="40"/><g id="arm" joint="20 30" sway="2"><box color="#2040ff" radius="4" size="20 20" at="-20 10"/></g>"""
    )]
    public void A_drawing_is_the_layers_that_the_recipe_would_list(string shapes)
    {
        checkout.Write("content/art/figures/coat.svg", $"{Head}{shapes}</svg>");
        // The sprite "listed" puts its material where the layers say $, and "gilded" does so with
        // gold. The stroke's alpha 80 is hexadecimal for 128, which is what an opacity of .502
        // gives: 0.502 * 255 is 128.01. The twin uses the drawing but gives the class coat another
        // material.
        checkout.Write(
            "content/art/ui.json",
            """
            { "atlas": [
              { "size": [100, 100], "slice": [0], "sprites": { "drawn": null }, "layers": "coat" },
              { "size": [100, 100], "slice": [0], "sprites": { "twin": null }, "layers": "coat", "colours": { "coat": "gold" } },
              { "size": [100, 100], "slice": [0], "sprites": { "listed": "cloth #c02030", "gilded": "gold" }, "layers": [
                { "draw": "shape", "material": "$", "bevel": 9, "light": 0.5, "path": "M20 20H80V60H20Z",
                  "rims": [{ "material": "ink", "width": 0.8 }, { "material": "gold", "width": 2, "light": 0.6 }] },
                { "draw": "shape", "fill": "#ffffff80", "stroke": 4, "path": "M30 40H70" },
                { "draw": "part", "name": "arm", "joint": [20, 30], "layers": [
                  { "draw": "box", "fill": "#2040ff", "radius": 4, "size": [20, 20], "at": [-20, 10] }] }
              ] }
            ] }
            """
        );
        checkout.Bake(Pantry.UserCache);

        Assert.Equal(Pixels("listed"), Pixels("drawn"));
        // a colour that a drawing program gave to one shape is no longer its class's
        if (!shapes.Contains("fill:#") && !shapes.Contains("rgb"))
            Assert.Equal(Pixels("gilded"), Pixels("twin"));
        // Without this, the comparisons above would also pass if materials had no effect or if
        // each sprite came out blank.
        Assert.NotEqual(Pixels("listed"), Pixels("gilded"));
    }

    /// <summary>
    /// The colours are expected at x 50 and x 10, both at y 50, written as alpha, red, green, blue.
    /// An opacity of .2 gives 51, hexadecimal 33. A stroke 30 wide lies half inside the border and
    /// so covers x 0 to 15, which makes the edge yellow while the middle stays navy. The even-odd
    /// path has a hole from 30 to 70, so its middle is transparent.
    /// </summary>
    [Theory]
    [InlineData("""<rect width="100" height="100" fill="red"/>""", "#ffff0000", "#ffff0000")]
    [InlineData("""<rect width="100" height="100" style="fill:#0f0;fill-opacity:.2"/>""", "#3300ff00", "#3300ff00")]
    [InlineData(
        """<rect width="100" height="100" fill="navy" stroke="#ffff00" stroke-width="30"/>""",
        "#ff000080",
        "#ffffff00"
    )]
    [InlineData(
        """<g opacity="1"><rect width="100" height="100" fill="navy" stroke="#ffff00" stroke-width="0"/></g>""",
        "#ff000080",
        "#ff000080"
    )]
    [InlineData(
        """<path fill="lime" fill-rule="evenodd" d="M0 0H100V100H0ZM30 30H70V70H30Z"/>""",
        "#00000000",
        "#ff00ff00"
    )]
    public void A_shape_has_the_colours_that_a_drawing_program_shows(string shape, string middle, string edge)
    {
        checkout.Write("content/art/figures/coat.svg", $"{Head}{shape}</svg>");
        // The pixel positions asserted below count on scale 1 giving one pixel for each unit of
        // the viewBox.
        checkout.Write(
            "content/art/ui.json",
            """{ "atlas": [{ "size": [100, 100], "slice": [0], "scale": 1, "sprites": { "drawn": null }, "layers": "coat" }] }"""
        );
        checkout.Bake(Pantry.UserCache);

        using var drawn = Picture("drawn");

        Assert.Equal((middle, edge), ($"{drawn.GetPixel(50, 50)}", $"{drawn.GetPixel(10, 50)}"));
    }

    [Theory]
    [InlineData("""<path class="boot" d="M0 0H9"/>""", "<path>", "boot")]
    [InlineData("""<path d="M0 0H9">""", "", "path")]
    [InlineData("""<use href="#eye"/>""", "<use>", "eye")]
    [InlineData("""<path id="sky" fill="url(#blue)" d="M0 0H9"/>""", "<path id=\"sky\">", "gradient")]
    [InlineData("""<path fill="reddish" d="M0 0H9"/>""", "<path>", "reddish")]
    [InlineData("""<g><g><image width="9" height="9"/></g></g>""", "<image>", "can't be drawn")]
    [InlineData("""<path bevel="wide" d="M0 0H9"/>""", "<path>", "bevel=\"wide\"")]
    [InlineData("""<text x="4">Hi</text>""", "<text>", "x=\"4\"")]
    [InlineData("""<icon size="9 9"/>""", "<icon>", "\"icon\" is missing")]
    [InlineData("""<g style="opacity:.5"><path d="M0 0H9"/></g>""", "<g>", "transparent")]
    public void Whoever_mistypes_reads_in_which_file(string shapes, string element, string word)
    {
        checkout.Write("content/art/figures/coat.svg", $"{Head}{shapes}</svg>");
        checkout.Write(
            "content/art/ui.json",
            """{ "atlas": [{ "size": [9, 9], "sprites": { "drawn": null }, "layers": "coat" }] }"""
        );

        // Throws accepts exactly BakeException, so a raw XML or parsing error that got through
        // would fail the test.
        var error = Assert.Throws<BakeException>(() => checkout.Bake(Pantry.UserCache));

        Assert.Contains("coat.svg", error.Message);
        Assert.Contains(element, error.Message);
        Assert.Contains(word, error.Message);
    }

    /// <summary>
    /// The comparison of these arrays allows no tolerance: a single channel that is off by one
    /// makes two sprites differ.
    /// </summary>
    private byte[] Pixels(string name)
    {
        using var picture = Picture(name);
        return picture.Bytes;
    }

    private SKBitmap Picture(string name)
    {
        using var bundle = checkout.Open("ui");
        var atlas = bundle.ReadAtlas("ui");
        // Single also fails if the atlas has the name twice, so a test can't compare the wrong
        // sprite by accident.
        var sprite = atlas.Sprites.Single(it => it.Name == name);
        using var page = SKBitmap.Decode(bundle.ReadBytes(atlas.Pages[sprite.Page].Entry));
        using var part = new SKBitmap();
        page.ExtractSubset(part, SKRectI.Create(sprite.X, sprite.Y, sprite.Width, sprite.Height));
        // The subset shares its pixels with the page, which is disposed on return. The copy has
        // pixels of its own, and the caller has to dispose it.
        return part.Copy();
    }
}
