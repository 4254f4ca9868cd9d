using Engine;

namespace Game.Tool;

/// <summary>Several atlases as one pool of sprite names. Where two have the same name, the earlier one holds.</summary>
public sealed class CAtlasGroup(params IEnumerable<Atlas> members)
{
    private readonly List<Atlas> m_listAtlas = [.. members];
    private readonly Dictionary<string, int> m_dicSpriteIndex = [];

    /// <summary>The member that has the sprite, or else <paramref name="BaseAtlas"/>.</summary>
    public Atlas? GetAtlas(string sName, Atlas? BaseAtlas)
    {
        if (m_dicSpriteIndex.Count == 0)
            CreateSpriteIndex();
        return m_dicSpriteIndex.TryGetValue(sName, out var index) ? m_listAtlas[index] : BaseAtlas;
    }

    /// <summary>Adds it and returns "", or returns a name that the group already has.</summary>
    public string AddAtlas(Atlas newAtlas)
    {
        if (m_listAtlas.SelectMany(atlas => atlas.Names).FirstOrDefault(newAtlas.Names.Contains) is { } clash)
            return clash;
        m_listAtlas.Add(newAtlas);
        m_dicSpriteIndex.Clear();
        return "";
    }

    public void RemoveAtlas(Atlas atlas)
    {
        if (m_listAtlas.Remove(atlas))
            m_dicSpriteIndex.Clear();
    }

    private void CreateSpriteIndex()
    {
        foreach (var (index, atlas) in m_listAtlas.Index())
        foreach (var name in atlas.Names)
            if (!m_dicSpriteIndex.TryAdd(name, index))
                Log.Info($"\"{name}\" (spriteName) is repeat!!");
    }
}
