namespace Baker.Art;

/// <summary>How the frame round the board is made.</summary>
internal enum Build
{
    /// <summary>A band of stone between two rails of metal.</summary>
    Rails,

    /// <summary>Fluted columns under a gable.</summary>
    Temple,

    /// <summary>Round posts under a tiled roof with raised ends.</summary>
    Pagoda,

    /// <summary>A lacquered case with bulbs and a lever.</summary>
    Machine,

    /// <summary>Poles lashed together at the corners.</summary>
    Timber,

    /// <summary>A wall of single stones.</summary>
    Blocks,

    /// <summary>Glowing tubes.</summary>
    Neon,

    /// <summary>Silk between two rollers.</summary>
    Scroll,

    /// <summary>Overgrown with its studs: leaves, shells, sweets.</summary>
    Wreath,

    /// <summary>Metal set with cut stones and pearls.</summary>
    Jewels,

    /// <summary>Neither frame nor ground: the scene shows the symbols in its own way.</summary>
    None,
}

/// <summary>What the symbols lie on.</summary>
internal enum Ground
{
    /// <summary>A strip with shaded sides for each reel.</summary>
    Strips,

    /// <summary>Curved by shading, as in a classic machine.</summary>
    Drums,

    /// <summary>A socket for each cell.</summary>
    Cells,

    /// <summary>One pane that lets the scenery through.</summary>
    Glass,

    /// <summary>A table's cloth, in the colour of the game's gem.</summary>
    Felt,
}

/// <summary>What stands round the board and lies under it. Ornaments are icons; silhouettes are made of the game's metal.</summary>
internal sealed record Cabinet
{
    public Build Build { get; init; }

    /// <summary>The outer edge of the builds that are one band: rails, machine, neon, jewels.</summary>
    public Contour Contour { get; init; }

    public Ground? Ground { get; init; }

    /// <summary>The ground's colours from top to bottom; a dark shade of the game's gem or, for drums, white if left out.</summary>
    public Colours? Reels { get; init; }

    /// <summary>How many cells each reel has, round the board's middle, where <see cref="Outline"/> is "columns".</summary>
    public int[] Open { get; init; } = [];

    /// <summary>
    /// The edge of a board that is no rectangle: "columns" follows <see cref="Open"/>; or a contour that fills the board; or
    /// commands as in SVG, in units from the board's middle. The builds that are one band run along it.
    /// </summary>
    public string? Outline { get; init; }

    /// <summary>The cabinet's own outer edge where it has one, as a vase or a cauldron: commands as in SVG.</summary>
    public string? Body { get; init; }

    /// <summary>Small, repeated along the frame.</summary>
    public string? Stud { get; init; }

    public string? Corner { get; init; }

    /// <summary>Right of the logo, and mirrored on its left.</summary>
    public string? Crest { get; init; }

    /// <summary>The shape of notices.</summary>
    public Contour Plaque { get; init; } = Contour.Notched;
}
