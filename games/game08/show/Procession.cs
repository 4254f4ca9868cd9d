using Engine;
using Games.Kit;

namespace Game08;

/// <summary>
/// The pilgrims, and the demon at their heels, walk along the road one behind the other, in no fixed order. The road runs
/// from 0 to 1280 and ends behind the pavilion, so that nobody passes behind the spin button.
/// </summary>
public sealed class Procession : Component
{
    private const float RoadEnd = 1280;
    private const float Border = -200;
    private const float Spread = 60;

    /// <summary>Of the road, with room to the next one: four of them fill it.</summary>
    private const int Width = 290;

    /// <summary>Against their size in a fight.</summary>
    private const float Scale = 0.75f;

    private static readonly (string Figure, int Size)[] Travellers =
    [
        ("rider", 262),
        ("pig", 230),
        ("monk", 230),
        ("bull", 230),
    ];

    private readonly List<Node> waiting = [];
    private readonly List<Walker> walking = [];
    private float speed;

    /// <summary>The next one is due as soon as one comes back.</summary>
    private bool m_bReCreate;

    /// <param name="speed">Units a frame.</param>
    public static void Create(SlotScene kit, World world, float speed, Color light)
    {
        var road = world.Ground.AddNode(nameof(Procession), -900, 4);
        road.Add<Procession>(procession =>
        {
            procession.speed = speed;
            foreach (var (figure, size) in Travellers)
            {
                var traveller = Character.Create(road, kit.Bundle, figure, size).Add(Acts.Walk(Acts.IdleName, 1.1f));
                if (Fights.Props.TryGetValue(figure, out var props) && props[0] is var (name, sprite, x, y, length))
                    traveller.AddProp(name, sprite, x, y, length, shown: true);
                (traveller.Tint, traveller.Node.Active) = (light, false);
                traveller.Node.LocalScale = new(Scale, Scale, 1);
                procession.waiting.Add(traveller.Node);
            }
            procession.showObj(1250);
        });
    }

    protected override void OnUpdate()
    {
        for (var i = walking.Count - 1; i >= 0; i--)
        {
            var walker = walking[i];
            var x = walker.Node.LocalPosition.X + speed;
            walker.Node.LocalPosition = new(x, 0, 0);
            if (x > RoadEnd)
                onCallBackEnd(walker);
            else if (x > Border && !walker.HasCalledNext)
                onCallBackCreate(walker);
        }
    }

    private void onCallBackCreate(Walker leader)
    {
        leader.HasCalledNext = true;
        if (waiting.Count > 0)
            showObj(leader.Node.LocalPosition.X);
        else
            m_bReCreate = true;
    }

    private void onCallBackEnd(Walker walker)
    {
        walker.Node.Active = false;
        walking.Remove(walker);
        waiting.Add(walker.Node);
        if (!m_bReCreate || waiting.Count > 1)
            return;
        m_bReCreate = false;
        showObj(-100);
    }

    private void showObj(float behind)
    {
        var walker = Maths.RandomOf(waiting);
        waiting.Remove(walker);
        walking.Add(new(walker));
        var x = behind - Maths.RandomInt(0, 100) - Width + Maths.RandomFloat(0, Spread);
        (walker.LocalPosition, walker.Active) = (new(x, 0, 0), true);
    }

    private sealed record Walker(Node Node)
    {
        public bool HasCalledNext { get; set; }
    }
}
