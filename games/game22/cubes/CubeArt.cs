using Engine;

namespace Game22;

/// <summary>The pictures that cubes are covered with.</summary>
internal sealed class CubeArt(Atlas art)
{
    /// <summary>Of each icon, in coloured glaze.</summary>
    public SpriteInfo[] Tops { get; } = [.. Numbered(art, "top_")];

    /// <summary>Of each icon, in bare stone.</summary>
    public SpriteInfo[] Sides { get; } = [.. Numbered(art, "side_")];

    public SpriteInfo Cracks { get; } = art.Need("cracks")!;

    public SpriteInfo Winner { get; } = art.Need("winner")!;

    /// <summary>The glowing inside.</summary>
    public SpriteInfo Core { get; } = art.Need("core")!;

    private static IEnumerable<SpriteInfo> Numbered(Atlas art, string name)
    {
        for (var icon = 0; art.Get($"{name}{icon}") is { } picture; icon++)
            yield return picture;
    }
}
