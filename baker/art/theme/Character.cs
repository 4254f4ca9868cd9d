namespace Baker.Art;

/// <summary>A figure that stands beside the board and acts, if it can.</summary>
internal sealed record Character
{
    public required string Figure { get; init; }

    public Material? Material { get; init; }

    public float Size { get; init; } = 240;

    public bool Mirrored { get; init; }

    /// <summary>Drawn over the figure, in a square of its size: a hat, a beard, a staff.</summary>
    public Layer[] Layers { get; init; } = [];

    /// <summary>Keeps the figure from acting, and sharp: its own movements would leave the layers behind.</summary>
    public bool Still { get; init; }

    public IEnumerable<SpriteRecipe> Draw(string name, Theme theme, Actors actors)
    {
        SpriteRecipe Pose(string sprite, int frame) =>
            new()
            {
                Name = sprite,
                Size = [Size, Size],
                Pad = Size * 0.03f,
                // the frames have no more pixels than this
                Scale = Still ? 2 : Math.Clamp(Actors.Pixels / Size, 1, 2),
                Sheet = name,
                Layers =
                [
                    new IconLayer
                    {
                        Icon = Figure,
                        Frame = Still ? null : frame,
                        Vivid = true,
                        Material = Material ?? (Icons.IsSilhouette(Figure) ? theme.Metal : null),
                        Mirrored = Mirrored,
                    },
                    .. Layers,
                ],
            };
        return
        [
            Pose(name, 0),
            .. Enumerable.Range(0, Still ? 0 : actors.Count(Figure)).Select(i => Pose($"{name}_act_{i:00}", i)),
        ];
    }
}
