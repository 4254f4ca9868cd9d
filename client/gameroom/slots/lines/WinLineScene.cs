using System.Numerics;
using Engine;
using Game.Tool;

namespace Public;

/// <summary>Builds the win lines of a board: each in its own colour, with a spark that draws it.</summary>
public static class WinLineScene
{
    private static readonly Color[] Colors =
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

    /// <param name="board">What the cells' places are counted from.</param>
    /// <param name="lines">The cells of each line, from left to right.</param>
    /// <param name="reach">How far a line goes on beyond its first and last cell.</param>
    /// <param name="atlas">Of the game: it holds the picture "line".</param>
    public static DrawLine Build(Node board, Vector3[] cells, List<int[]> lines, float reach, string atlas)
    {
        var node = new Node("Lines");
        var drawer = node.Add<DrawLine>(d =>
        {
            (d.m_tfLineRoot, d.m_sprite) = (node, Atlas.Find(atlas)?.Get("line"));
            d.m_lineDir = new(BuildSpark);
            d.m_iLineWidth = 28;
        });
        node.Parent = board;
        drawer.initLines(cells, lines, reach);
        for (var i = 0; i < drawer.m_listShowLine.Count; i++)
            drawer.m_listShowLine[i].setImageColor(Colors[i % Colors.Length]);
        return drawer;
    }

    private static Node BuildSpark()
    {
        var spark = new Node("Spark");
        Shine(spark.Add<Sprite>(), "flare", 150);
        spark.Add<LineDir>(dir => (dir.m_iTrailCount, dir.m_TrailPrefab) = (4, new(BuildTrail)));
        return spark;
    }

    private static Node BuildTrail()
    {
        var trail = new Node("Trail");
        Shine(trail.Add<Sprite>(), "glow", 90);
        return trail;
    }

    private static void Shine(Sprite light, string sprite, int size)
    {
        (light.Atlas, light.SpriteName, light.Material) = (Atlas.Find("ui"), sprite, Material.Additive);
        light.SetSize(size, size);
    }
}
