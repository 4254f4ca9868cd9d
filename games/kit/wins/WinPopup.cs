using Engine;

namespace Games.Kit;

/// <summary>A win that stands whole on a ribbon, with its fountain of coins. The game gives it its motion, in frames.</summary>
public sealed class WinPopup
{
    private readonly SlotScene kit;
    private readonly Sprite ribbon;
    private readonly AbstractSpriteNumber m_SpNum;

    /// <summary>Has no size until it is scaled.</summary>
    public WinPopup(SlotScene kit, SoundHolder sounds)
    {
        this.kit = kit;
        Coins = CParticleEffect.CreateRinging(kit, sounds, new("coin", "coins", "coins_end"));
        Coins.Adjust = burst =>
            burst with
            {
                Life = 2,
                Limit = Math.Max(10, burst.Limit),
                Rate = burst.From < 500 ? 10 : burst.Rate,
            };
        Widget = kit.Amounts.AddNode("Win", 0, kit.AmountY).Add<Sprite>();
        Widget.Node.LocalScale = new(0, 0, 1);
        Widget.Node.AddLight("glow", 0, 0, 0, "#ffb84ac0").SetSize(700, 190);
        ribbon = SlotScene.AddRibbon(Widget.Node, 0, 0, 0);
        m_SpNum = kit.AddNumber(Widget.Node, 0, 2, 62);
    }

    public Widget Widget { get; }

    public CParticleEffect Coins { get; }

    /// <summary>Above the cabinet's lower rail.</summary>
    public float Lift
    {
        get => Widget.Node.LocalPosition.Y - kit.AmountY;
        set => Widget.Node.LocalPosition = new(0, kit.AmountY + value, 0);
    }

    public void Show(long amount)
    {
        m_SpNum.SetNumber(amount.ToString("N0", System.Globalization.CultureInfo.InvariantCulture));
        ribbon.Width = 170 + 46 * $"{amount}".Length;
    }

    public void Scale(float from, float to, int frames) => CWidgetTween.PlayScale(Widget, from, to, frames);

    /// <summary>Throws the coins, and lets the characters cheer.</summary>
    public void Burst(long amount)
    {
        Coins.PlayParticle(amount);
        kit.Won.Call(amount);
    }
}
