using Engine;
using Games.Kit;

namespace Game32;

/// <summary>The middle of the ring: the gang races round a fire, which grows with what the ring has won.</summary>
public sealed class Speedway : Component
{
    private const int RiderSize = 176;

    /// <summary>Laps a second, while the light stands and while it runs.</summary>
    private const float Cruising = 0.07f;
    private const float Racing = 0.5f;

    /// <summary>The second rider is a little faster, and overtakes.</summary>
    private const float Overtaking = 1.09f;

    private static readonly Ellipse Way = new(150, 62);

    private readonly List<Node> riders = [];
    private readonly List<Node> flames = [];
    private Node bonfire = null!;
    private float way;
    private float speed = Cruising;
    private float goal = Cruising;
    private float heat;

    /// <summary>From 0, some embers, to 1, a blaze.</summary>
    public float Heat { get; set; }

    public static Speedway Create(SlotScene kit, Node parent) =>
        parent
            .AddNode(nameof(Speedway), 0, -82)
            .Add<Speedway>(race =>
            {
                // oil drums burn in front of the stands, on both sides of the ring
                foreach (var x in new[] { -590, -500, -410, 405 })
                {
                    race.flames.Add(Fire(race.Node, x, -128));
                    race.Node.AddSprite("drum", x, -148, 62, 70, kit.Bundle);
                }
                race.bonfire = race.Node.AddNode("Bonfire");
                race.bonfire.AddLight("glow", 0, 30, 260, "#8aff3090");
                race.flames.AddRange([
                    Fire(race.bonfire, -30, 0),
                    Fire(race.bonfire, 30, 0),
                    Fire(race.bonfire, 0, -8),
                ]);
                race.bonfire.AddSprite("skull", 0, 12, 62, 62, kit.Bundle);
                foreach (var figure in new[] { "hero", "boss" })
                    race.riders.Add(Character.Create(race.Node, kit.Bundle, figure, RiderSize).Unlit().Node);

                Node Fire(Node place, float x, float y)
                {
                    var fire = place.AddNode("Fire", x, y);
                    fire.AddSprite("flame", 0, 44, 76, 92, kit.Bundle).Node.Beating(0.8f + 0.07f * race.flames.Count);
                    return fire;
                }
            });

    public void Race() => goal = Racing;

    public void Cruise() => goal = Cruising;

    protected override void OnUpdate()
    {
        speed += (goal - speed) * 0.04f;
        way += speed * Time.Delta;
        heat += (Heat - heat) * 0.05f;
        foreach (var flame in flames)
            flame.LocalScale = new(0.55f + 0.6f * heat, 0.35f + 1.2f * heat, 1);
        Ride(riders[0], way);
        Ride(riders[1], 0.45f + way * Overtaking);
        // who is nearer hides what is farther
        foreach (var node in riders.Append(bonfire).OrderByDescending(node => node.LocalPosition.Y).ToArray())
            node.SiblingIndex = Node.Children.Count - 1;
    }

    private static void Ride(Node rider, float turns)
    {
        var (place, ahead) = (Way.At(turns), Way.At(turns + 0.01f));
        var size = 0.55f + 0.45f * Way.NearnessOf(place);
        // it turns round at both ends of the track
        var facing = Math.Clamp((ahead.X - place.X) / 4, -1, 1);
        rider.LocalPosition = new(place.X, place.Y - 30, 0);
        rider.LocalScale = new(size * facing, size, 1);
    }
}
