/*
 * Dresses the scene in two worlds, the home garden and the night, through a single call of Lay.
 * Plant gives both the same plants at the same places, differing only in flyer and tint, and each
 * world gets its own peacock and snail. NormalView later changes to the night by the name kept
 * here.
 */
using Engine;
using Games.Kit;

namespace Game240;

/// <summary>A lotus pond at dawn, where a peacock watches the reels; butterflies bring the night of the free games.</summary>
public static class Garden
{
    /// <summary>
    /// Lay registers the world under this name and Worlds.Change asks for it when the free games
    /// begin, so both must use the constant.
    /// </summary>
    public const string Night = "free";

    public static void Lay(SlotScene kit)
    {
        kit.AddScenery("blossom");
        kit.Home.AddRays("#ffb88440", -540, 190, 440);
        foreach (var (garland, x) in (ReadOnlySpan<(string, float)>)[("garland_left", -396), ("garland_right", 396)])
            kit.Frame.Node.AddSprite(garland, x, 4, atlas: kit.Bundle);
        Plant(kit.Home, "butterfly", Color.FromHex("#e8d0d8"));

        var night = kit.AddWorld(Night);
        night.AddMotes("#c8ff8a");
        night.AddMist("#8aa0ff50");
        Plant(night, "hero", Color.FromHex("#8088d0"));
        kit.Worlds.Curtain = Curtain.Swarm(kit, "#2a1460", "butterfly_rose", "butterfly_ice", "hero");

        kit.AddCharacter("peacock", -530, 274, kit.Home);
        kit.AddCharacter("peacock_moon", -530, 274, night);
        foreach (var world in (World[])[kit.Home, night])
        {
            world.Ground.AddSprite("bed", 530, 50, atlas: kit.Bundle);
            kit.AddCharacter("snail", 528, 130, world, y: 72);
        }
    }

    /// <summary>
    /// The light tints only the standing plants; the lantern and the flyers are left as they are.
    /// </summary>
    private static void Plant(World world, string butterfly, Color light)
    {
        (string Sprite, float X, int Size)[] plants =
        [
            ("sunflower", -790, 210),
            ("fern", -690, 170),
            ("lotus", -740, 110),
            ("sunflower", 790, 210),
            ("fern", 690, 170),
            ("lotus", 740, 110),
        ];
        foreach (var (sprite, x, size) in plants)
            world.Stand(sprite, x, size, sunk: 20).Color = light;
        world.Hang("lantern", -474, 84);
        // below an event's collector
        world.AddFlyer(butterfly, -540, 44, 56).Reach = new(60, 16);
        world.AddFlyer(butterfly, 560, 200, 56);
        world.AddFlyer(butterfly, 530, 80, 170).Reach = new(16, 34);
    }
}
