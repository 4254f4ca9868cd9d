using System.Numerics;
using Engine;

namespace Tests.Engine;

/// <summary>Sprites to draw, and a look at what the painter made of them.</summary>
internal static class Easel
{
    /// <summary>32 x 32 units with a border of 8, on a texture of its own.</summary>
    public static Atlas Atlas { get; } = new(Enumerable.Range(0, 8).Select(i => Make($"tile{i}")));

    public static Sprite Sprite(Node parent, string name = "tile0", float x = 0, float y = 0, int size = 32) =>
        new Node(name, parent) { LocalPosition = new(x, y, 0) }.Add<Sprite>(sprite =>
        {
            (sprite.Atlas, sprite.SpriteName) = (Atlas, name);
            sprite.SetSize(size, size);
        });

    public static Painter Paint()
    {
        var painter = new Painter();
        painter.PaintStage();
        return painter;
    }

    /// <summary>The upright rectangle of each quad, from back to front.</summary>
    public static List<Rect> Areas(this Painter painter)
    {
        var areas = new List<Rect>();
        for (var i = 0; i < painter.QuadCount; i++)
        {
            var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
            foreach (var corner in painter.Vertices.Slice(i * 4, 4))
            {
                min = Vector2.Min(min, new(corner.X, corner.Y));
                max = Vector2.Max(max, new(corner.X, corner.Y));
            }
            areas.Add(Rect.Between(min.X, min.Y, max.X, max.Y));
        }
        return areas;
    }

    /// <summary>Whether any quad covers the point, whatever its form.</summary>
    public static bool Covers(this Painter painter, float x, float y)
    {
        for (var i = 0; i < painter.QuadCount; i++)
        {
            var corners = painter.Vertices.Slice(i * 4, 4);
            var (left, right) = (false, false);
            for (var j = 0; j < 4; j++)
            {
                var (a, b) = (corners[j], corners[(j + 1) % 4]);
                var side = (b.X - a.X) * (y - a.Y) - (b.Y - a.Y) * (x - a.X);
                left |= side > 0.001f;
                right |= side < -0.001f;
            }
            if (!(left && right))
                return true;
        }
        return false;
    }

    private static SpriteInfo Make(string name) =>
        new(name, new Texture(1, 1, [255, 255, 255, 255]), 32, 32, Rect.One, new(8, 8, 8, 8));
}
