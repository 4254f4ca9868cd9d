/*
 * Draws a jagged bolt through given points by building its mesh anew for each picture of a short
 * animation. Create makes a hidden node with the mesh and the picture player; Strike stores the
 * way, shows the node and starts the player, which calls Draw and hides the node at the end. An
 * instance holds one bolt, so a new Strike replaces the one still playing.
 */
using System.Numerics;
using Engine;

namespace Game223;

/// <summary>A bolt that leaps from point to point, trembles for a moment and is gone.</summary>
public sealed class Lightning : Component
{
    private const int Pictures = 10;
    /// <summary>
    /// Each picture holds for 30 / 10 = 3 frames. Picture 9 comes at tick 27, and the player stops
    /// in that same update.
    /// </summary>
    private const int Frames = 30;
    private const float Step = 26;
    private const float Reach = 17;

    /// <summary>
    /// A wide faint halo, a narrower band and a white core; the additive material sums them, so the
    /// middle is brightest.
    /// </summary>
    private static readonly (float Width, Color Color)[] Layers =
    [
        (26, Color.FromHex("#2a6cff50")),
        (11, Color.FromHex("#8ac4ffc0")),
        (4, Color.White),
    ];

    private readonly List<Vector2> path = [];
    private MeshWidget bolt = null!;
    private SingleIconAni pictures = null!;
    private Vector2[] way = [];

    public bool IsPlaying => pictures.IsPlaying;

    /// <summary>Hidden until it strikes.</summary>
    public static Lightning Create(Node parent)
    {
        var node = parent.AddNode("Lightning");
        node.Active = false;
        return node.Add<Lightning>(lightning =>
        {
            lightning.bolt = node.Add<MeshWidget>(mesh => (mesh.Material, mesh.Depth) = (Material.Additive, 60));
            lightning.bolt.SetSize(1, 1);
            lightning.pictures = node.Add<SingleIconAni>(player =>
                (player.changeSprite, player.spriteMaxCount, player.totalFream) = (lightning.Draw, Pictures, Frames)
            );
        });
    }

    /// <param name="points">Where it strikes on its way.</param>
    /// <param name="done">Called when it has gone.</param>
    public void Strike(Vector2[] points, Action? done = null)
    {
        (way, Node.Active) = (points, true);
        bolt.Clear();
        pictures.PlayAnimation(done, close: true);
    }

    private void Draw(int picture)
    {
        bolt.Clear();
        // Falls from 1 at picture 0 to 0.46 at picture 9.
        bolt.Alpha = 1 - 0.6f * picture / Pictures;
        path.Clear();
        // The way needs two points or more: with fewer, path stays empty and the side arm has no
        // point to start from.
        for (var i = 1; i < way.Length; i++)
            Leap(way[i - 1], way[i]);
        foreach (var (width, color) in Layers)
            bolt.AddLine([.. path], width, color);
        // a side arm that ends in the air
        var from = path[Maths.RandomInt(0, path.Count)];
        var arm = new Vector2(Maths.RandomFloat(-70, 70), Maths.RandomFloat(-90, -30));
        bolt.AddLine([from, from + arm * 0.5f + new Vector2(9, 4), from + arm], 3, Color.FromHex("#8ac4ff90"));
    }

    private void Leap(Vector2 from, Vector2 to)
    {
        var steps = Math.Max(2, (int)(Vector2.Distance(from, to) / Step));
        // The two points must differ, since a zero vector normalizes to NaN.
        var along = Vector2.Normalize(to - from);
        var side = new Vector2(-along.Y, along.X);
        // A later leap skips its first point, which the leap before has already added. Only the
        // last point of a leap stays exactly in place; the others are pushed aside.
        for (var i = path.Count == 0 ? 0 : 1; i <= steps; i++)
            path.Add(
                Vector2.Lerp(from, to, (float)i / steps) + side * (i == steps ? 0 : Maths.RandomFloat(-Reach, Reach))
            );
    }
}
