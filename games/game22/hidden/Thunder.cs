/*
 * Keeps a list of running bolts and rebuilds the mesh in Light from it on every update. Strike
 * only records a target and a start time; OnUpdate drops what has expired and draws the rest,
 * fading with age.
 */
using System.Numerics;
using Engine;

namespace Game22;

/// <summary>Lightning that falls on cubes out of the top of the grotto.</summary>
public sealed class Thunder : Component
{
    private const float Seconds = 0.42f;

    private static readonly (float Width, Color Color)[] Layers =
    [
        (34, Color.FromHex("#b040ff50")),
        (13, Color.FromHex("#e0a0ffc0")),
        (5, Color.White),
    ];

    private readonly List<(Vector2 Goal, double Start)> bolts = [];

    // set by the scene

    public MeshWidget Light { get; set; } = null!;

    public Camera Camera { get; set; } = null!;

    /// <summary>
    /// The goal is projected once, so a bolt keeps its screen point even if the camera or cube
    /// moves afterwards.
    /// </summary>
    public void Strike(Cube cube) => bolts.Add((Camera.Project(cube.Place + new Vector3(0, 0, Pool.Half)), Time.Now));

    protected override void OnUpdate()
    {
        if (Light.Vertices.Count > 0)
            Light.Clear();
        // Removing before drawing keeps each share at 1 or less, so the alpha below cannot turn
        // negative.
        bolts.RemoveAll(bolt => Time.Now - bolt.Start > Seconds);
        foreach (var (goal, start) in bolts)
            Draw(goal, (float)(Time.Now - start) / Seconds);
    }

    private void Draw(Vector2 goal, float share)
    {
        var from = new Vector2(goal.X * 0.7f, 400);
        Span<Vector2> path = stackalloc Vector2[12];
        // Both end points stay unshifted, so the bolt meets its goal exactly; the ten between are
        // thrown anew on each update, which makes it flicker.
        for (var i = 0; i < path.Length; i++)
            path[i] = Vector2.Lerp(from, goal, i / 11f) + new Vector2(i is 0 or 11 ? 0 : Maths.RandomFloat(-22, 22), 0);
        foreach (var (width, color) in Layers)
            Light.AddLine(path, width, color.WithAlpha(color.A * (1 - share)));
    }
}
