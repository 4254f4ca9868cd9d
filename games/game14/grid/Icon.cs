using Engine;
using Games.Kit;

namespace Game14;

/// <summary>The picture of a cell's value: its icon, and the badge of a bonus cell. All wilds rock in step.</summary>
public sealed class Icon : Component
{
    /// <summary>The theme numbers the icons of the bonus boards from here.</summary>
    public const int FirstOfBonus = 10;

    private const int WildFrames = 30;

    private Sprite badge = null!;
    private bool isWild;

    public Sprite Picture { get; private set; } = null!;

    public int Symbol { get; private set; }

    public static Icon Create(SlotScene kit, Node parent)
    {
        var picture = parent.AddSprite(SymbolNames.Of(0), 0, 0, kit.SymbolSize, kit.SymbolSize, kit.Bundle);
        var badge = picture.Node.AddSprite("badge", 24, -12, 44, 44, kit.Bundle);
        return picture.Node.Add<Icon>(icon => (icon.Picture, icon.badge) = (picture, badge));
    }

    public void Set(int value, bool isBonus = false, bool isBlurred = false)
    {
        var (icon, wild) = (value % CGameData.Key, CGameData.WildOf(isBonus));
        Symbol = Math.Min(icon, wild) + (isBonus ? FirstOfBonus : 0);
        Picture.SpriteName = isBlurred ? SymbolNames.Blurred(Symbol) : SymbolNames.Of(Symbol);
        (isWild, badge.Enabled, Node.LocalAngle) = (icon == wild, !isBonus && value / CGameData.Key == 1, 0);
    }

    protected override void OnUpdate()
    {
        if (isWild)
            Node.LocalAngle = 5 * MathF.Sin(Time.Frame % WildFrames * MathF.Tau / WildFrames);
    }
}
