using Engine;
using Games.Kit;

namespace Game08;

/// <summary>Animals that walk along the road one behind the other, in no fixed order. The road runs from 0 to 1280.</summary>
public sealed class Procession : Component
{
    private const float RoadEnd = 1280;
    private const float Border = -200;
    private const float Spread = 60;

    /// <summary>So that the road spans the widest window.</summary>
    private const float Stretch = 1.4f;

    private static readonly (string Figure, int Size)[] Kinds =
    [
        ("horse", 80),
        ("camel", 86),
        ("goat", 56),
        ("piglet", 60),
    ];

    private readonly List<Walker> waiting = [];
    private readonly List<Walker> walking = [];
    private float speed;

    /// <summary>The next one is due as soon as one comes back.</summary>
    private bool m_bReCreate;

    /// <param name="speed">Units a frame.</param>
    public static void Create(SlotScene kit, World world, float speed, Color light)
    {
        var road = world.Ground.AddNode(nameof(Procession), -900, 6);
        road.LocalScale = new(Stretch, Stretch, 1);
        road.Add<Procession>(procession =>
        {
            procession.speed = speed / Stretch;
            foreach (var (figure, size) in Kinds.Concat(Kinds).Concat(Kinds))
            {
                var animal = Character.Create(road, kit.Bundle, figure, size).Add(Acts.Walk(Acts.IdleName, 1.1f));
                (animal.Tint, animal.Node.Active) = (light, false);
                procession.waiting.Add(new(animal.Node, size));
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
        waiting.Add(walker);
        if (!m_bReCreate || waiting.Count > 1)
            return;
        m_bReCreate = false;
        showObj(-100);
    }

    private void showObj(float behind)
    {
        var walker = Maths.RandomOf(waiting);
        waiting.Remove(walker);
        walking.Add(walker);
        var x = behind - Maths.RandomInt(0, 100) - walker.Width + Maths.RandomFloat(0, Spread) - Spread;
        (walker.Node.LocalPosition, walker.Node.Active, walker.HasCalledNext) = (new(x, 0, 0), true, false);
    }

    private sealed record Walker(Node Node, int Width)
    {
        public bool HasCalledNext { get; set; }
    }
}
