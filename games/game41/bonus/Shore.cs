using System.Numerics;
using Engine;

namespace Game41;

/// <summary>Every hit lets a crane out of its balloon. It flies down and settles at the water's edge, until the bonus ends.</summary>
public sealed class Shore : Component
{
    private const float FlySeconds = 1.3f;
    private const float FlyingSize = 64;
    private const float SittingSize = 21;

    /// <summary>When all places are taken, the next crane sends the first one away.</summary>
    private const int Places = 11;

    private readonly List<Crane> cranes = [];
    private int called;

    public void Clear()
    {
        called = 0;
        foreach (var crane in cranes)
            crane.Node.Active = false;
    }

    public void Call(Vector2 from)
    {
        var place = called++ % Places;
        if (place == cranes.Count)
            cranes.Add(Node.AddNode($"Crane{place}").Add<Crane>());
        var crane = cranes[place];
        (crane.Paper, crane.Turn, crane.Node.Active) = (Papers.Of(called), Crane.Heading(0.5f), true);
        var goal = new Vector2(-505 + 41 * place, -226);
        var bend = new Vector2((from.X + goal.X) / 2, from.Y + 120);
        Tween
            .Value(
                0,
                1,
                FlySeconds,
                share =>
                {
                    var way = Vector2.Lerp(Vector2.Lerp(from, bend, share), Vector2.Lerp(bend, goal, share), share);
                    crane.Node.LocalPosition = new(way, 0);
                    crane.Size = float.Lerp(FlyingSize, SittingSize, share);
                    crane.Flap = 0.6f + 0.5f * MathF.Sin(share * 22) * (1 - share);
                }
            )
            .Ease(Ease.InOutSine)
            .Bind(crane);
    }
}
