using System.Text.Json.Serialization;
using Engine;

namespace Baker.Art;

/// <summary>How one sprite is drawn; lengths are units of the canvas.</summary>
internal sealed record SpriteRecipe
{
    public required string Name { get; init; }

    /// <summary>A second name for the same picture.</summary>
    public string? Alias { get; init; }

    public required float[] Size { get; init; }

    /// <summary>Room round the layers for shadows and light.</summary>
    public float Pad { get; init; }

    /// <summary>What stays unstretched at the edges: one length for all, or left, top, right, bottom.</summary>
    public float[] Slice { get; init; } = [];

    /// <summary>Pixels to a unit. Soft pictures do with fewer.</summary>
    public float Scale { get; init; } = 2;

    /// <summary>Endings of the name for each <see cref="Look"/> in turn; null leaves one out.</summary>
    public string?[] States { get; init; } = [""];

    /// <summary>Sprites of one sheet share pages. A large picture that is seldom shown gets a sheet of its own.</summary>
    public string Sheet { get; init; } = "";

    public required Layer[] Layers { get; init; }

    /// <summary>Of a figure's moving part.</summary>
    [JsonIgnore]
    public SpriteJoint? Joint { get; init; }

    /// <summary>Draws it, if its figures are another theme's than those of the sprites beside it.</summary>
    [JsonIgnore]
    public Easel? Easel { get; init; }
}

/// <summary>How a sprite answers to the pointer.</summary>
internal enum Look
{
    Normal,
    Hover,
    Pressed,
    Off,
}
