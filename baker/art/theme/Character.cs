using Engine;

namespace Baker.Art;

/// <summary>A figure that stands beside the board and acts, if it can.</summary>
internal sealed record Character
{
    /// <summary>An icon; without one the figure is composed of its layers alone, and as large as what is seen of them.</summary>
    public string? Figure { get; init; }

    public Material? Material { get; init; }

    /// <summary>The side of the square that it is drawn in.</summary>
    public float Size { get; init; } = 240;

    /// <summary>Drawn over the icon: a hat, a beard, a staff.</summary>
    public Layer[] Layers { get; init; } = [];

    /// <summary>Keeps the figure from acting, and sharp: its own movements would leave the layers behind.</summary>
    public bool Still { get; init; }

    public IEnumerable<SpriteRecipe> Draw(string name, Theme theme, Easel easel) =>
        Figure == null ? DrawComposed(name, easel) : DrawIcon(name, Figure, theme.Metal, easel);

    /// <summary>For other pictures of the theme.</summary>
    public Figure Compose(Material metal, Easel easel) =>
        new([.. Figure == null ? [] : new[] { Icon(Figure, metal, frame: null) }, .. Layers], Size, Size, easel);

    private IEnumerable<SpriteRecipe> DrawIcon(string name, string icon, Material metal, Easel easel)
    {
        return
        [
            Pose(name, 0),
            .. Enumerable.Range(0, Still ? 0 : easel.CountFrames(icon)).Select(i => Pose($"{name}_act_{i:00}", i)),
        ];

        SpriteRecipe Pose(string sprite, int frame) =>
            new()
            {
                Name = sprite,
                Size = [Size, Size],
                Pad = Size * 0.03f,
                // the frames have no more pixels than this
                Scale = Still ? 2 : Math.Clamp(Actors.Pixels / Size, 1, 2),
                Sheet = name,
                Layers = [Icon(icon, metal, Still ? null : frame), .. Layers],
            };
    }

    private IconLayer Icon(string icon, Material metal, int? frame) =>
        new()
        {
            Icon = icon,
            Frame = frame,
            Vivid = true,
            Material = Material ?? (Icons.IsSilhouette(icon) ? metal : null),
        };

    /// <summary>The whole figure, and its pieces from back to front if any of them moves.</summary>
    private IEnumerable<SpriteRecipe> DrawComposed(string name, Easel easel)
    {
        var figure = easel.Figures.Find(name);
        var whole = figure.Whole;
        return
        [
            Picture(name, figure.Pieces),
            .. figure
                .Pieces.Where(_ => figure.CountFrames > 0)
                .Select((piece, i) => Picture($"{name}_part_{i:00}", piece) with { Joint = JointOf(piece) }),
        ];

        SpriteRecipe Picture(string sprite, params Layer[] layers) =>
            new()
            {
                Name = sprite,
                Size = [whole.Width, whole.Height],
                Scale = 1.6f,
                Sheet = name,
                Layers =
                [
                    new PartLayer
                    {
                        Layers = layers,
                        Size = [Size, Size],
                        At = [-whole.MidX, -whole.MidY],
                    },
                ],
            };

        SpriteJoint? JointOf(PartLayer piece)
        {
            if (piece.Name == "")
                return null;
            var joint = figure.Place(piece.Joint[0], piece.Joint[1]);
            return piece.JointAt((joint.X - whole.MidX) / whole.Width, (whole.MidY - joint.Y) / whole.Height);
        }
    }
}
