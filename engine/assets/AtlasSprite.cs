namespace Engine;

/// <summary>
/// One picture of an <see cref="AtlasIndex"/>. All figures but the scale are pixels of the page, counted from its top left.
/// </summary>
public sealed record AtlasSprite(string Name)
{
    /// <summary>Index into <see cref="AtlasIndex.Pages"/>.</summary>
    public int Page { get; init; }

    public int X { get; init; }
    public int Y { get; init; }
    public int Width { get; init; }
    public int Height { get; init; }

    /// <summary>Pixels to a unit of the canvas: a sprite of scale 2 is drawn at half its pixel size.</summary>
    public float Scale { get; init; } = 1;

    /// <summary>What stays unstretched at the edges; all zero for a sprite that is not sliced.</summary>
    public SpriteEdges Border { get; init; }

    /// <summary>Clear pixels that were cut off around the picture: they count for its size and its middle.</summary>
    public SpriteEdges Trimmed { get; init; }

    /// <summary>For a part of a figure that moves by itself.</summary>
    public SpriteJoint? Joint { get; init; }
}

public readonly record struct SpriteEdges(int Left, int Top, int Right, int Bottom);
