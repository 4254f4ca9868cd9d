using System.Text.Json;

namespace Engine;

/// <summary>
/// Names the pictures that lie together on a few large ones.
/// </summary>
/// <param name="Pages">The bundle's entries that hold the pages, as PNG or WebP with straight (not premultiplied) alpha.</param>
public sealed record AtlasIndex(IReadOnlyList<string> Pages, IReadOnlyList<AtlasSprite> Sprites)
{
    public byte[] ToBytes() => JsonSerializer.SerializeToUtf8Bytes(this, AssetJson.Default.AtlasIndex);
}
