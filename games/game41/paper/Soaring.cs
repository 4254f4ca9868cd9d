using System.Numerics;
using Engine;
using Games.Kit;

namespace Game41;

/// <summary>Keeps a crane in the air: it beats its wings slowly, and quickly when there is something to cheer.</summary>
public sealed class Soaring : Component
{
    private const float CheerSeconds = 1.6f;
    private const float Reach = 14;

    private Crane crane = null!;
    private Vector3 home;
    private double beat;
    private float cheer;

    /// <param name="yaw">See <see cref="Crane.Heading"/>.</param>
    public static void Create(SlotScene kit, World world, Vector2 place, float size, string paper, float yaw) =>
        world
            .Node.AddNode("Soaring", place.X, place.Y)
            .Add<Soaring>(it =>
            {
                (it.home, it.beat) = (it.Node.LocalPosition, place.X);
                it.crane = it.Node.Add<Crane>(crane =>
                    (crane.Size, crane.Paper, crane.Turn) = (size, Color.FromHex(paper), Crane.Heading(yaw))
                );
                kit.Won.Add(_ => it.cheer = CheerSeconds);
            });

    protected override void OnUpdate()
    {
        cheer = Math.Max(0, cheer - Time.Delta);
        beat += Time.Delta * (cheer > 0 ? 11 : 1.7f);
        crane.Flap = 0.62f + 0.34f * Maths.Cos(beat);
        // each stroke lifts it
        Node.LocalPosition = home + new Vector3(0, Reach * Maths.Sin(beat), 0);
    }
}
