using Engine;
using Games.Kit;

namespace Game42;

/// <summary>The witch and her cat behind the counter, and what lies at the bottom of her cauldron.</summary>
public static class Kitchen
{
    public static void Furnish(SlotScene kit)
    {
        kit.Home.AddMotes("#ffe8ff");
        kit.AddCharacter("hero", -480, 320, kit.Home, y: 96).Add(Acts.Rock());
        kit.Home.Ground.AddSprite("counter", 0, 60, atlas: kit.Bundle);
        kit.AddCharacter("cat", 500, 170, kit.Home, y: 108);
        kit.Home.Ground.AddSprite("cupcake", 604, 168, 104, 104, kit.Bundle).Lit();
    }

    public static void Fill(SlotScene kit, World cauldron)
    {
        cauldron.AddMotes("#ffc0ff", "bubble", rise: 70);
        cauldron.AddRays("#ffb0ff50", 0, 330, 900);
        cauldron.Hang("spoon", -440, 440, sway: 9);
        foreach (
            var (sweet, x, y, size, angle) in ((int, int, int, int, int)[])
                [(2, -560, 60, 250, 18), (0, -400, 20, 170, -14), (3, 560, 64, 240, -16), (4, 420, 16, 160, 24)]
        )
        {
            var giant = cauldron.Ground.AddSprite(SymbolNames.Of(sweet), x, y, size, size, kit.Bundle).Lit();
            giant.Node.LocalAngle = angle;
            giant.Node.Swaying(3, 2.6f + size / 300f);
        }
    }
}
