namespace Engine;

/// <summary>A run of quads that one draw call takes.</summary>
internal sealed class Batch
{
    public const int MaxTextures = 4;
    public const int MaxClips = 24;

    public readonly Texture[] Textures = new Texture[MaxTextures];

    public int TextureCount;
    public int FirstQuad;
    public int QuadCount;
    public int FirstClip;
    public Blend Blend;

    /// <summary>Nothing in it is clipped, greyed or adds light, so a shorter shader will do.</summary>
    public bool IsPlain;

    /// <summary>Set where a widget has a shader or a render callback of its own; it is then alone in the batch.</summary>
    public Material? Material;
    public Widget? Owner;

    public void Begin(int firstQuad, int firstClip, Blend blend, Material? material, Widget? owner)
    {
        (FirstQuad, FirstClip, Blend, Material, Owner) = (firstQuad, firstClip, blend, material, owner);
        (QuadCount, TextureCount, IsPlain) = (0, 0, true);
    }

    /// <summary>The texture's slot, or -1 where as many are taken as there may be.</summary>
    public int Slot(Texture texture, int limit)
    {
        for (var i = 0; i < TextureCount; i++)
            if (ReferenceEquals(Textures[i], texture))
                return i;
        if (TextureCount == limit)
            return -1;
        Textures[TextureCount] = texture;
        return TextureCount++;
    }
}
