using Engine;
using Game.Tool;

namespace Public;

/// <summary>Builds the win lines of a board: each in its own colour, with a spark that draws it.</summary>
public static class WinLineScene
{
    public static readonly Color[] Colors =
    [
        .. new[]
        {
            "#ff3fb4",
            "#2fb8ff",
            "#3fdc5a",
            "#ffb21f",
            "#a45cff",
            "#ff5a3c",
            "#17d1c0",
            "#f7e01e",
            "#ff7ad9",
            "#5a7bff",
        }.Select(Color.FromHex),
    ];

    /// <summary>The game tells the drawer its lines with <see cref="AbstractDrawLine.initLines"/>.</summary>
    /// <param name="parent">The cells' places are counted from it.</param>
    /// <param name="atlas">Of the game: it holds the picture "line".</param>
    public static DrawLine AddWinLines(this Node parent, string atlas)
    {
        var node = new Node("Lines");
        var drawer = node.Add<DrawLine>(d =>
        {
            (d.m_tfLineRoot, d.m_sprite, d.Colors) = (node, Atlas.Find(atlas)?.Need("line"), Colors);
            (d.m_lineDir, d.m_iLineWidth) = (new(BuildSpark), 22);
        });
        node.Parent = parent;
        return drawer;
    }

    private static Node BuildSpark()
    {
        var spark = new Node("Spark");
        Shine(spark.Add<Sprite>(), "flare", 96);
        spark.Add<LineDir>(dir => (dir.m_iTrailCount, dir.m_TrailPrefab) = (4, new(BuildTrail)));
        return spark;
    }

    public static Node BuildTrail()
    {
        var trail = new Node("Trail");
        Shine(trail.Add<Sprite>(), "glow", 54);
        return trail;
    }

    private static void Shine(Sprite light, string sprite, int size)
    {
        (light.Atlas, light.SpriteName, light.Material) = (Atlas.Find("ui"), sprite, Material.Additive);
        light.SetSize(size, size);
    }
}
