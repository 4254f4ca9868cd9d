using Engine;
using Games.Kit;

namespace Game59;

/// <summary>Three lamps on either side of the board that blink while the free games last.</summary>
public sealed class LightEffect : Component
{
    private const int Period = 20;
    private const int LitFrames = 11;

    private readonly List<Sprite> lamps = [];
    private int m_iTimer;

    /// <summary>They hang from the top bar, between the board and the corner of an event's collector.</summary>
    public static LightEffect Create(SlotScene kit, World world)
    {
        var effect = world.Ceiling.Add<LightEffect>();
        foreach (var side in (int[])[-1, 1])
        {
            world.Ceiling.AddSprite("pole", side * 462, -70, 14, 170, kit.Bundle);
            for (var i = 0; i < 3; i++)
            {
                var lamp = world.Ceiling.AddSprite("lamp", side * 462, -30 - i * 50, 48, 48, kit.Bundle);
                lamp.Node.AddLight("glow", 0, 0, 150, "#ffc060a0");
                effect.lamps.Add(lamp);
            }
        }
        return effect;
    }

    protected override void OnUpdate()
    {
        var isLit = m_iTimer++ % Period < LitFrames;
        foreach (var lamp in lamps)
            (lamp.SpriteName, lamp.Node.Children[0].Active) = (isLit ? "lamp_strike" : "lamp", isLit);
    }
}
