/*
 * Dresses the game's two places with sprites, lights and motion: Furnish the home world, Fill the
 * cauldron's. Both take their candles from AddCandle.
 */
using Engine;
using Games.Kit;

namespace Game42;

/// <summary>The witch and her cat behind the counter, and what lies at the bottom of her cauldron.</summary>
public static class Kitchen
{
    public static void Furnish(SlotScene kit)
    {
        kit.Home.AddMotes("#ffe8ff");
        kit.AddCharacter("hero", -486, 320, kit.Home, y: 96).Add(Acts.Rock());
        kit.Home.Ground.AddSprite("counter", 0, 60, atlas: kit.Bundle);
        kit.AddCharacter("cat", 500, 170, kit.Home, y: 108);
        kit.Home.Ground.AddSprite("cupcake", 436, 152, 74, 74, kit.Bundle).Lit();
        foreach (var side in (int[])[-1, 1])
            AddCandle(kit, kit.Home.Ground, side * 612, 160, "#ffb050c0");
    }

    public static void Fill(SlotScene kit, World cauldron)
    {
        cauldron.AddMotes("#ffc0ff", "bubble", rise: 70);
        cauldron.Ceiling.AddRays(0, 40, 900, "#ffb0ff40");
        cauldron.Hang("spoon", -440, 440, sway: 9);
        foreach (
            var (sweet, x, y, size, angle) in ((int, int, int, int, int)[])
                [(2, -560, 60, 250, 18), (0, -400, 20, 170, -14), (3, 560, 64, 240, -16), (4, 420, 16, 160, 24)]
        )
        {
            var giant = cauldron.Ground.AddSprite(SymbolNames.Of(sweet), x, y, size, size, kit.Bundle).Lit();
            giant.Node.LocalAngle = angle;
            giant.Node.Swaying(3, 2.6f + size / 300f);
            // Only the sweets of 250 and 240 carry a candle. It hangs on the sweet's own node, so
            // it tilts and sways along, and 0.56 of the size puts it just above the top edge: 140
            // where half the sweet is 125.
            if (size > 200)
                AddCandle(kit, giant.Node, 0, size * 0.56f, "#60c0ffc0");
        }
    }

    /// <param name="light">Of its flame.</param>
    private static void AddCandle(SlotScene kit, Node parent, float x, float y, string light)
    {
        var candle = parent.AddSprite("candle", x, y, atlas: kit.Bundle).Node;
        candle.AddLight("glow", 0, 56, 190, light).Breathing(0.7f, 0.4f);
        // The pivot at the bottom lets the flame swing from its wick. Its colour is that of the
        // light, made opaque and mixed half with white.
        var flame = candle.AddSprite("flame", 0, 42, atlas: kit.Bundle);
        (flame.Pivot, flame.Color) = (Pivot.Bottom, Color.Lerp(Color.FromHex(light).WithAlpha(1), Color.White, 0.5f));
        flame.Node.Swaying(7, 0.23f).Beating(1.14f);
    }
}
