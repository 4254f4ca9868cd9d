using static Baker.Art.Pieces;

namespace Baker.Art;

/// <summary>
/// Puts a card together in one size: scenery in a frame, the figures standing behind a plaque, the logo on it. The upper
/// corners stay free for the hall's badges.
/// </summary>
internal sealed class CardLayout(Card card, Layer scenery, float width, float height)
{
    private const float Rail = 3;

    private bool IsTall => height > width;

    private float Band => IsTall ? 10 : 6;

    /// <summary>The frame is lower than the card, so that the hero can rise out of it.</summary>
    private float[] FrameSize => [width - 12, height - 20];

    private float Radius =>
        card.Frame switch
        {
            Contour.Arch => width * 0.3f,
            Contour.Barrel => width * 0.13f,
            Contour.Stepped => width * 0.06f,
            _ => width * 0.1f,
        };

    private float Letters => Math.Min(width * 0.235f, width * 0.92f / (card.Name.Length + 0.1f));

    private float LogoY => height / 2 - (IsTall ? 88 : 42);

    /// <summary>Where the figures disappear behind the plaque.</summary>
    private float Feet => LogoY - width * 0.06f;

    public Layer[] Draw() => [.. Ground(), .. Frame(), .. Figures(), .. Title()];

    private IEnumerable<Layer> Ground()
    {
        yield return new ClipLayer
        {
            Contour = card.Frame,
            Radius = Radius,
            At = [0, 4],
            Size = FrameSize,
            Layers =
            [
                scenery,
                new BoxLayer
                {
                    Fill = Colours.Parse("#ffffff30", "#00000000", "#00000090"),
                    Radial = true,
                    Radius = 0,
                },
                new BoxLayer { Fill = Colours.Parse("#00000000", "#00000000", "#00000020", "#000000b0"), Radius = 0 },
            ],
        };
    }

    private IEnumerable<Layer> Frame()
    {
        yield return new RingLayer
        {
            Contour = card.Frame,
            Radius = Radius,
            At = [0, 4],
            Size = FrameSize,
            Width = Band,
            Material = card.Band,
            Rims = [new(card.Metal, Rail)],
        };
    }

    private IEnumerable<Layer> Figures()
    {
        // a tall card has room for larger figures, one above the other
        var unit = width * (IsTall ? 1.06f : 0.88f);
        var lift = IsTall ? width * 0.12f : 0;
        Layer Standing(int index, float x, float size, float raised = 0, bool mirrored = false, float turn = 0) =>
            card.Figure(index, x * width, Feet - size * unit * 0.44f - raised, size * unit, mirrored, turn);

        return card.Pose switch
        {
            Pose.Giant =>
            [
                Standing(0, 0, IsTall ? 0.96f : 0.88f, lift * 0.1f),
                Standing(1, -0.33f, 0.32f, mirrored: true, turn: -10),
                Standing(2, 0.33f, 0.32f, turn: 10),
            ],
            Pose.Medal =>
            [
                .. card.Medallion(Feet - unit * 0.36f - lift, unit * (IsTall ? 0.72f : 0.76f)),
                Standing(0, 0, 0.7f, lift + unit * 0.07f),
                Standing(1, -0.32f, 0.34f, mirrored: true, turn: -12),
                Standing(2, 0.32f, 0.34f, turn: 12),
            ],
            Pose.Trio =>
            [
                Standing(0, 0, 0.72f, lift + unit * 0.12f),
                Standing(1, -0.26f, 0.46f, mirrored: true, turn: -8),
                Standing(2, 0.26f, 0.46f, turn: 8),
            ],
            _ =>
            [
                Standing(0, 0, 0.46f, lift * 1.6f + unit * 0.38f),
                Standing(1, -0.225f, IsTall ? 0.54f : 0.6f, mirrored: true, turn: 6),
                Standing(2, 0.225f, IsTall ? 0.54f : 0.6f, turn: -6),
            ],
        };
    }

    private IEnumerable<Layer> Title()
    {
        var crest = Icons.Silhouette(card.Crest);
        yield return new BoxLayer
        {
            Contour = card.Frame is Contour.Arch or Contour.Barrel ? Contour.Hexagon : card.Frame,
            Radius = width * 0.06f,
            At = [0, LogoY + 4],
            Size = [width - 14, width * 0.2f],
            Material = card.Band,
            Light = card.Band.Light - 0.12f,
            Rims = [new(card.Metal, Rail)],
            Shadow = 5,
        };
        if (IsTall)
        {
            foreach (var side in Sides)
                yield return Ornament(crest, side * 48, height / 2 - 31, 58, card.Metal, mirrored: side > 0);
            yield return Jewel(0, height / 2 - 22, 13, card.Logo.Rim, card.Metal);
        }
        yield return new LogoLayer
        {
            Text = card.Name,
            Style = card.Logo,
            Height = Letters,
            At = [0, LogoY],
            Size = [width - 4, Letters],
        };
        yield return new SparkLayer { At = [-width * 0.3f, LogoY - Letters * 0.36f], Size = [Letters, Letters] };
    }
}
