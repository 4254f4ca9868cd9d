using Engine;
using Games.Kit;
using Public;

namespace Game70;

/// <summary>Bends the flat strip of a reel round a drum: icons flatten and move together towards the window's edges.</summary>
public sealed class Drum : Component
{
    private const float Radius = 168;

    /// <summary>Heavy: slow to reach its speed, and long in swinging out.</summary>
    private static readonly SlotBarPropertyFormat Weight = new()
    {
        SpeedUp = 1.25f,
        MaxSpeed = 46,
        ShockStopSpeed = 0.86f,
        ShcokPower = 0.42f,
    };

    private Sprite[] icons = [];

    public static SlotBarUnit Create(Node parent, float x, string art, int iconSize)
    {
        var node = parent.AddNode(nameof(Drum), x, 0);
        // the reel moves each icon along a flat strip, and the drum moves the icon's carrier
        Sprite[] icons =
        [
            .. Enumerable
                .Range(0, 3)
                .Select(row =>
                    node.AddNode("Carrier")
                        .AddSprite(SymbolNames.Of(row), 0, (1 - row) * iconSize, iconSize, iconSize, art)
                ),
        ];
        node.Add<Drum>(drum => drum.icons = icons);
        return node.Add<SlotBarUnit>(bar =>
        {
            (bar.Icons, bar.PropertyFormat) = (icons, Weight);
            (bar.SpriteTitle, bar.TurboSymbol, bar.IsTurbo) = ("symbol_0", "_blur", true);
        });
    }

    protected override void OnLateUpdate()
    {
        foreach (var icon in icons)
        {
            var flat = icon.Node.LocalPosition.Y;
            var (sin, cos) = MathF.SinCos(flat / Radius);
            icon.Node.Parent!.LocalPosition = new(0, Radius * sin - flat, 0);
            icon.Node.LocalScale = new(0.86f + 0.14f * cos, cos, 1);
        }
    }
}
