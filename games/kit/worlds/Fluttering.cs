using System.Numerics;
using Engine;

namespace Games.Kit;

/// <summary>Flies about its place on wings that beat: butterflies, birds, bats.</summary>
public sealed class Fluttering : Component
{
    private Vector3 home;
    private double time;

    // set by the scene

    public Node[] Wings { get; set; } = [];

    /// <summary>How far it gets from its place.</summary>
    public Vector2 Reach { get; set; } = new(90, 60);

    /// <summary>Beats a second.</summary>
    public float Beats { get; set; } = 3;

    protected override void OnCreated()
    {
        home = Node.LocalPosition;
        time = Maths.RandomFloat(0, 20);
    }

    protected override void OnUpdate()
    {
        time += Time.Delta;
        // two slow waves that never meet make a way without an end
        var x = Maths.Sin(time * 0.43f) + 0.35f * Maths.Sin(time * 1.31f);
        var y = Maths.Sin(time * 0.61f + 1) + 0.3f * Maths.Sin(time * 1.73f);
        Node.LocalPosition = home + new Vector3(x * Reach.X, y * Reach.Y, 0);
        Node.LocalAngle = 14 * Maths.Sin(time * 0.9f);
        var spread = 0.62f + 0.38f * Maths.Cos(time * Beats * MathF.Tau);
        foreach (var wing in Wings)
            wing.LocalScale = new(spread, 1, 1);
    }
}
