using Engine;
using Games.Kit;

namespace Game59;

/// <summary>A lamp that flashes as it lights up, and stays lit until it is reset.</summary>
public sealed class Lamp
{
    private const float FlashSeconds = 5f / 60;

    private readonly string lit;
    private readonly Sprite m_outLight;
    private readonly Sprite m_outLightW;

    /// <param name="lit">Its picture when it is lit.</param>
    public Lamp(SlotScene kit, Node parent, string lit, float x, float y, int size)
    {
        this.lit = lit;
        m_outLight = parent.AddSprite("lamp", x, y, size, size, kit.Bundle);
        m_outLightW = m_outLight.Node.AddLight("glow", 0, 0, size * 3, "#fff0c0");
        Reset();
    }

    public void Play() =>
        Tween
            .Sequence()
            .Then(0, 1, FlashSeconds, Glow)
            .Call(() => m_outLight.SpriteName = lit)
            .Then(1, 0.25f, 2 * FlashSeconds, Glow)
            .Bind(m_outLight);

    public void Reset()
    {
        m_outLight.SpriteName = "lamp";
        Glow(0);
    }

    private void Glow(float alpha) => m_outLightW.Alpha = alpha;
}
