namespace Baker.Art;

/// <summary>Something that stands or hangs in a scenery.</summary>
internal sealed record Prop
{
    public required string Icon { get; init; }

    public required float X { get; init; }

    /// <summary>Of its foot.</summary>
    public float Y { get; init; } = Stage.Ground;

    public float Size { get; init; } = 160;

    /// <summary>A silhouette is bronze without it; a picture keeps its colours.</summary>
    public Material? Material { get; init; }

    public bool Mirrored { get; init; }

    /// <summary>On a cord from above.</summary>
    public bool Hangs { get; init; }

    public void Draw(Stage stage)
    {
        // an icon leaves some room below its picture
        var middle = Y - Size * 0.44f;
        var cord = middle - Size * 0.3f - stage.Area.Top;
        Layer hold = Hangs
            ? new BoxLayer
            {
                Fill = "#c8a060",
                Size = [2.5f, cord],
                At = [X, stage.Area.Top + cord / 2],
            }
            : new GlowLayer
            {
                Fill = "black",
                Focus = 0.8f,
                Size = [Size * 1.2f, Size * 0.2f],
                At = [X, Y - Size * 0.02f],
            };
        stage.Shine(X, middle, Size, stage.Light, Hangs ? 0.55f : 0.25f);
        stage.Recede(
            Hangs ? 0 : 0.08f,
            blur: 0,
            hold,
            new IconLayer
            {
                Icon = Icon,
                Material = Material ?? (Icons.IsSilhouette(Icon) ? "bronze" : (Material?)null),
                Mirrored = Mirrored,
                Vivid = true,
                Size = [Size, Size],
                At = [X, middle],
            }
        );
    }
}
