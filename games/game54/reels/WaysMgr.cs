using System.Globalization;
using Engine;
using Games.Kit;

namespace Game54;

/// <summary>The number of ways, on a sign beside the towers. It grows with each of them, and swells at the last.</summary>
public sealed class WaysMgr
{
    private const float SwellSeconds = 0.16f;
    private const float Swollen = 1.5f;

    private readonly Node number;
    private readonly AbstractSpriteNumber digits;
    private readonly Component owner;

    public WaysMgr(SlotScene kit, float x, float y)
    {
        var sign = kit.Symbols.AddSprite("ways", x, y, atlas: kit.Bundle);
        sign.Node.AddLabel("路", 94, 1, 27, TextStyle.Gold);
        number = sign.Node.AddNode("Ways", -18, 1);
        (owner, digits) = (sign, kit.AddNumber(number, 0, 0, 40));
    }

    /// <param name="ways">0 for an empty sign.</param>
    public void SetWaysNumber(int ways, bool zoom = false)
    {
        digits.SetNumber(ways == 0 ? "" : ways.ToString("N0", CultureInfo.InvariantCulture));
        if (!zoom)
            return;
        Tween.Value(1, Swollen, SwellSeconds, Resize).Then(Swollen, 1, SwellSeconds, Resize).Bind(owner);

        void Resize(float size) => number.LocalScale = new(size, size, 1);
    }
}
