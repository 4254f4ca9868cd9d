using System.Numerics;
using Engine;

namespace Games.Kit;

/// <summary>A tail of light behind whatever flies: a spark, a ball, an arrow.</summary>
public sealed class Trail : Component
{
    private readonly List<(Vector2 Place, double Time)> way = [];
    private MeshWidget tail = null!;

    // set by the scene

    public Node Flying { get; set; } = null!;

    public Color Color { get; set; } = Color.FromHex("#ffd070");

    public float Width { get; set; } = 40;

    /// <summary>How long the light stays in a place.</summary>
    public float Seconds { get; set; } = 0.45f;

    /// <param name="stage">What the tail lies in: something that does not fly along.</param>
    /// <param name="glows">Otherwise it covers what lies behind, as a flame must on a bright ground.</param>
    public static Trail Create(Node stage, Node flying, bool glows = true)
    {
        var node = stage.AddNode("Trail");
        var tail = node.Add<MeshWidget>(mesh => mesh.Material = glows ? Material.Additive : null);
        return node.Add<Trail>(it => (it.tail, it.Flying) = (tail, flying));
    }

    protected override void OnLateUpdate()
    {
        way.RemoveAll(point => point.Time < Time.Now - Seconds);
        if (Flying is { Alive: true, ActiveInTree: true })
        {
            var place = Node.ToLocal(Flying.Position);
            way.Add((new(place.X, place.Y), Time.Now));
        }
        tail.Clear();
        if (way.Count > 1)
            tail.AddBand(
                [.. way.Select(point => point.Place)],
                fades: true,
                (-Width / 2, Color.WithAlpha(0)),
                (0, Color.Lerp(Color, Color.White, 0.5f)),
                (Width / 2, Color.WithAlpha(0))
            );
    }
}
