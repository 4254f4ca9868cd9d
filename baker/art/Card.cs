/*
 * Describes a game's card and builds it as a stack of layers, from the ground up to the metal
 * ring. Draw works out the measures from the card's size and returns the layers back to front; the
 * scenery and icons sit in a ClipLayer so that they end at the rounded rim. Trio and Icon place
 * the three logo pictures within that stack. Positions are offsets from the middle of the card,
 * with y growing downwards.
 */
using System.Text.Json.Serialization;

namespace Baker.Art;

/// <summary>A game as the hall shows it.</summary>
internal sealed record Card
{
    public required string Name { get; init; }

    /// <summary>Icons: the middle one, and those that look out behind it on its left and right.</summary>
    public required string[] Logo { get; init; }

    /// <summary>
    /// The JSON key is "card", not the property's name. Being required, it makes deserializing fail
    /// when the key is missing.
    /// </summary>
    [JsonPropertyName("card")]
    public required Colours Fill { get; init; }

    public required string Silhouette { get; init; }

    public required Colours SilhouetteColor { get; init; }

    public Layer[] Draw(float width, float height, float picture, float letters)
    {
        const float rim = 7;
        const float radius = 24;
        // the pictures stand above the middle: the name needs the lower part
        var centre = -height * 0.08f;
        // Half a rim is taken off each side, and the clip's radius shrinks by the same 3.5, so the
        // cut edge runs concentric with the card's own, half a rim further in.
        float[] inside = [width - rim, height - rim];
        // The skyline's height. Its centre lies at (inside[1] - ground) / 2, which puts its foot
        // on the lower edge: with an inner height of 293 and a ground of 120 the centre is at
        // 86.5, and 86.5 + 60 = 146.5, half of 293.
        var ground = inside[0] * 0.62f;
        return
        [
            new BoxLayer
            {
                Fill = Fill,
                Radius = radius,
                Shadow = 8,
            },
            new ClipLayer
            {
                Size = inside,
                Radius = radius - rim / 2,
                Layers =
                [
                    new RaysLayer
                    {
                        Alpha = 0.3f,
                        Count = 14,
                        At = [0, centre],
                        Size = [height * 1.3f, height * 1.3f],
                    },
                    new GlowLayer
                    {
                        Alpha = 0.6f,
                        At = [0, centre],
                        Size = [width * 1.1f, width * 1.1f],
                    },
                    new SkylineLayer
                    {
                        Icons = [Silhouette],
                        Fill = SilhouetteColor,
                        Alpha = 0.5f,
                        At = [0, (inside[1] - ground) / 2],
                        Size = [inside[0], ground],
                    },
                    .. Trio(Logo, picture, centre),
                    new BoxLayer
                    {
                        Fill = Colours.Parse("#00000000", "#00000090", "#000000c0"),
                        Radius = 0,
                        At = [0, inside[1] / 2 - letters * 1.1f],
                        Size = [inside[0], letters * 2.2f],
                    },
                    new BoxLayer
                    {
                        Fill = Colours.Parse("#ffffff70", "#ffffff00"),
                        Radius = 0,
                        At = [0, 18 - inside[1] / 2],
                        Size = [inside[0], 36],
                    },
                ],
            },
            new TextLayer
            {
                Text = Name,
                Height = letters,
                At = [0, height / 2 - rim - letters * 0.85f],
                Size = [width - 30, letters],
            },
            new RingLayer { Radius = radius, Width = rim },
        ];
    }

    /// <summary>
    /// Needs at least three icons and ignores further ones. The middle icon comes last so that it
    /// covers the inner parts of the other two. At size 100 the side icons are 78 wide with centres
    /// 48 out and 17 down, so the right one spans 9 to 87 and the middle one hides it up to 50.
    /// </summary>
    private static IEnumerable<Layer> Trio(string[] icons, float size, float centre)
    {
        var (side, aside) = (size * 0.78f, size * 0.48f);
        yield return Icon(icons[1], side, -aside, centre + size * 0.17f);
        yield return Icon(icons[2], side, aside, centre + size * 0.17f);
        yield return Icon(icons[0], size, 0, centre);
    }

    private static IconLayer Icon(string icon, float size, float x, float y) =>
        new()
        {
            Icon = icon,
            Size = [size, size],
            At = [x, y],
            Shadow = size * 0.04f,
        };
}
