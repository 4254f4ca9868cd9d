using Engine;
using Games.Kit;

namespace Game59;

/// <summary>The floodlights on either side of the board blink while the free games last.</summary>
public sealed class LightEffect : Component
{
    private const int Period = 20;
    private const int LitFrames = 11;

    /// <summary>Where they are painted.</summary>
    private const float X = 564;
    private const float Y = 226;

    private readonly List<Sprite> lamps = [];
    private int m_iTimer;

    public static void Create(World world) =>
        world.Node.Add<LightEffect>(effect =>
        {
            foreach (var side in (int[])[-1, 1])
                for (var column = -1; column <= 1; column++)
                    effect.lamps.Add(world.Node.AddLight("glow", side * X + column * 40, Y, 130, "#ffe8c0d0"));
        });

    protected override void OnUpdate()
    {
        var isLit = m_iTimer++ % Period < LitFrames;
        foreach (var lamp in lamps)
            lamp.Node.Active = isLit;
    }
}
