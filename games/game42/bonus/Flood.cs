/*
 * Builds a curtain from a pink sheet covered with foam, which rises from below, rests over the
 * window and leaves at the top.
 */
using Engine;
using Games.Kit;

namespace Game42;

/// <summary>A wave of foam that rises through the whole window.</summary>
public static class Flood
{
    private const int Height = 1200;
    private const int Away = 1500;

    public static Curtain Create(SlotScene kit)
    {
        var node = Curtain.AddNode(kit);
        var wave = node.AddNode("Wave");
        wave.AddSprite("white", 0, 0, 1800, Height).Color = Color.FromHex("#ff9ad8");
        // Multiples taken modulo the width and height scatter the foam without a random source, so
        // the wave looks the same each time.
        for (var i = 0; i < 90; i++)
        {
            var size = 150 + i * 53 % 170;
            wave.AddSprite($"foam_{i % 3}", i * 397 % 1800 - 900, i * 211 % 1000 - 500, size, size, kit.Bundle).Alpha =
                0.45f;
        }
        for (var i = 0; i < 84; i++)
        {
            var size = 130 + i * 37 % 90;
            // Pairs share an x from -902 to 902, one on the upper and one on the lower edge, and
            // hide the sheet's straight borders.
            var (x, edge) = ((i / 2 - 20.5f) * 44, i % 2 == 0 ? 1 : -1);
            wave.AddSprite($"foam_{i % 3}", x, edge * (Height / 2 - i * 29 % 60), size, size, kit.Bundle);
        }
        return Curtain.Create(
            node,
            new Clip().On("Wave").Y((0, -Away), (0.7f, 0, Ease.OutQuad), (0.95f, 0), (1.6f, Away, Ease.InQuad)),
            coveredAt: 0.8f
        );
    }
}
