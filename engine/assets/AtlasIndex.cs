using System.Text.Json;

namespace Engine;

/// <summary>
/// Names the pictures that lie together on a few large ones.
/// </summary>
public sealed record AtlasIndex(IReadOnlyList<AtlasPage> Pages, IReadOnlyList<AtlasSprite> Sprites)
{
    public byte[] ToBytes() => JsonSerializer.SerializeToUtf8Bytes(this, AssetJson.Default.AtlasIndex);
}

/// <summary>Its size in pixels stands here, so that nobody needs the picture before it is seen.</summary>
/// <param name="Entry">The bundle's entry that holds it, as PNG or WebP with straight (not premultiplied) alpha.</param>
public sealed record AtlasPage(string Entry, int Width, int Height);
