/*
 * Puts an evening backdrop under the given root: a colour gradient drawn as a mesh, faint rays
 * that turn slowly, and drifting dots. Build hands Paint to the mesh widget, and Paint turns the
 * Bands table into vertices and triangles.
 */
using System.Numerics;
using Engine;

namespace Desktop;

/// <summary>An evening sky with slow light in it, for scenes that need a ground to stand on.</summary>
internal static class Sky
{
    /// <summary>
    /// Keep the heights rising, since Paint joins each band to the next. Equal colours at -3 and
    /// -1, and at 1 and 3, keep the outer parts flat.
    /// </summary>
    private static readonly (float Height, string Color)[] Bands =
    [
        // far beyond the edges, for windows taller than the canvas
        (-3, "#b8397c"),
        (-1, "#b8397c"),
        (-0.45f, "#8a2f86"),
        (0.2f, "#4b1c7d"),
        (1, "#1d0a4a"),
        (3, "#1d0a4a"),
    ];

    public static void Build(Node root)
    {
        var sky = root.AddNode("Sky");
        sky.Add<MeshWidget>(Paint);
        var rays = sky.AddSprite("rays", 0, -80, 1900, 1900);
        (rays.Color, rays.Material) = (Color.FromHex("#c98bff22"), new Material { Blend = Blend.Add });
        rays.Node.Add<TweenRotation>(turn =>
            (turn.To, turn.Duration, turn.Style) = (new(0, 0, 360), 240, TweenStyle.Loop)
        );
        sky.AddNode("Motes")
            .Add<Particles>(motes =>
            {
                (motes.Atlas, motes.SpriteNames) = (Atlas.Find("ui"), ["dot"]);
                (motes.Rate, motes.Life, motes.Speed, motes.Direction) = (4, (8, 14), (6, 22), (60, 120));
                (motes.Size, motes.Spread) = ((0.2f, 0.7f), new(1500, 800));
                motes.Tints = [Color.FromHex("#ffd9f566"), Color.FromHex("#ffe9a855")];
                // Motes fade in over the first fifth of their life and out over the last, so none
                // pops in or out.
                motes.AlphaOverLife = new Curve(new(0, 0), new(0.2f, 1), new(0.8f, 1), new(1, 0));
                // Without this the sky would open empty and fill at only 4 motes a second.
                motes.Prewarm(12);
            });
    }

    private static void Paint(MeshWidget sky)
    {
        const float reach = 1600;
        foreach (var (height, color) in Bands)
        {
            // Height 1 lies 0.6 of the design height from the centre, a little past the edge at
            // 0.5.
            var y = height * Screen.DesignHeight * 0.6f;
            sky.Vertices.Add(new(new Vector2(-reach, y), Color.FromHex(color)));
            sky.Vertices.Add(new(new Vector2(reach, y), Color.FromHex(color)));
        }
        // Each band adds a left and then a right vertex, so i and i + 1 are one band, i + 2 and i
        // + 3 the next. Six bands give 12 vertices; i runs from 0 to 8 and makes five quads.
        for (var i = 0; i + 3 < sky.Vertices.Count; i += 2)
            sky.Triangles.AddRange([i, i + 2, i + 3, i, i + 3, i + 1]);
    }
}
