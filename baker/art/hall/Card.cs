using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Baker.Art;

/// <summary>How the figures of a card stand.</summary>
internal enum Pose
{
    /// <summary>The hero fills the card and rises out of its frame; the companions are small, at his feet.</summary>
    Giant,

    /// <summary>The hero breaks out of a lit medallion.</summary>
    Medal,

    /// <summary>The hero stands behind and above the two companions.</summary>
    Trio,

    /// <summary>The companions face each other, with the hero as the prize above them.</summary>
    Duel,
}

/// <summary>A game as the hall shows it: one line of content/hall/logos.json.</summary>
internal sealed record Card
{
    public required string Name { get; init; }

    /// <summary>The same as in the game's theme. Its edge is the metal of the whole card, its rim the gem.</summary>
    public required Logo Logo { get; init; }

    /// <summary>The hall shows its large card. The others' are only seen small, in the tournament, and get fewer pixels.</summary>
    public bool Large { get; init; }

    public Contour Frame { get; init; }

    /// <summary>What lies between the frame's rails.</summary>
    public required Material Band { get; init; }

    /// <summary>A silhouette that stands on both sides of the logo.</summary>
    public required string Crest { get; init; }

    public Pose Pose { get; init; }

    public Contour Medal { get; init; } = Contour.Oval;

    /// <summary>The hero, and the companions on the left and right. "lion*gold" is cast in a material.</summary>
    public required string[] Cast { get; init; }

    public required SceneryLayer Scenery { get; init; }

    /// <summary>Of the game: as much of it as the cast's own figures are drawn from.</summary>
    public JsonObject? Theme { get; init; }

    [JsonIgnore]
    public Material Metal => Logo.Edge;

    /// <param name="index">Into <see cref="Cast"/>.</param>
    public IconLayer Figure(int index, float x, float y, float size, bool mirrored = false, float turn = 0)
    {
        var parts = Cast[index].Split('*');
        var isCast = parts.Length > 1;
        return new()
        {
            Icon = parts[0],
            Material = isCast ? parts[1] : (Material?)null,
            At = [x, y],
            Size = [size, size],
            Mirrored = mirrored,
            Turn = turn,
            Rims = isCast ? [new("ink", 1.5f, Light: 0.15f)] : [],
            Vivid = true,
            // a dark halo lifts it off the scenery at a fraction of what an outline and a shadow cost to bake
            Halo = "black",
            HaloWidth = 7,
            Shadow = 0,
        };
    }

    /// <summary>A plate of the card's gem with rays on it, in a ring of its metal.</summary>
    public IEnumerable<Layer> Medallion(float y, float size)
    {
        float[] at = [0, y];
        float[] round = [size, size];
        yield return new BoxLayer
        {
            Contour = Medal,
            At = at,
            Size = round,
            Fill = Logo.Rim.Tones(0.72f, 0.4f, 0.1f),
            Radial = true,
            Rims = [new(Metal, size * 0.045f)],
            Shadow = 6,
        };
        yield return new RaysLayer
        {
            At = at,
            Size = round,
            Count = 16,
            Alpha = 0.45f,
        };
    }
}
