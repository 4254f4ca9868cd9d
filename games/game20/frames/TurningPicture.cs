using System.Numerics;
using Engine;

namespace Game20;

/// <summary>A picture that turns over about its level axis: what comes towards the viewer grows, the rest shrinks.</summary>
public sealed class TurningPicture(Node parent, Atlas? art, float size)
{
    private const int Strips = 5;
    private const float Perspective = 0.28f;

    /// <summary>What a picture loses of its light when it is seen from its edge.</summary>
    private const float Shade = 0.5f;

    private readonly MeshWidget mesh = parent.AddNode("Picture").Add<MeshWidget>();
    private (string Sprite, float Turn, float Light) shown;

    public Node Node => mesh.Node;

    /// <param name="turn">From 0 to 1, where it is upright again; halfway it is seen from its edge.</param>
    public void Show(string sprite, float turn, float light)
    {
        if (shown == (sprite, turn, light) || art?.Need(sprite) is not { } picture)
            return;
        shown = (sprite, turn, light);
        mesh.Clear();
        mesh.Texture = picture.Texture;
        var (sin, cos) = MathF.SinCos((turn < 0.5f ? turn : turn - 1) * MathF.PI);
        var bright = light * (1 - Shade * MathF.Abs(sin));
        var color = new Color(bright, bright, bright);
        var (unit, trimmed) = (size / picture.Width, picture.Trimmed);
        var (left, right) = (trimmed.Left - picture.Width / 2, picture.Width / 2 - trimmed.Right);
        var (bottom, top) = (trimmed.Bottom - picture.Height / 2, picture.Height / 2 - trimmed.Top);
        for (var strip = 0; strip <= Strips; strip++)
        {
            var share = (float)strip / Strips;
            var height = float.Lerp(bottom, top, share) * unit;
            var near = 1 / (1 + Perspective * sin * height * 2 / size);
            var v = picture.Uv.Y + share * picture.Uv.Height;
            Add(left, picture.Uv.X);
            Add(right, picture.Uv.X + picture.Uv.Width);
            if (strip == 0)
                continue;
            var last = mesh.Vertices.Count - 4;
            mesh.Triangles.AddRange([last, last + 1, last + 3, last, last + 3, last + 2]);

            void Add(float x, float u) =>
                mesh.Vertices.Add(new(new Vector2(x * unit, height * cos) * near, new(u, v), color));
        }
    }
}
