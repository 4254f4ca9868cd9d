using Engine;
using Games.Kit;

namespace Game35;

/// <summary>The terrace on which the King woos the Queen across the board, by day and by night.</summary>
public static class Garden
{
    /// <summary>From the middle to those who stand beside the board.</summary>
    public const float Side = 486;

    public static void Furnish(SlotScene kit)
    {
        kit.AddScenery("petal_0", "petal_1");
        var night = kit.AddWorld("free");
        night.AddMotes("#ffe0a0");
        night.AddDrift("petal_0", "petal_1");
        var hall = kit.AddWorld("bonus");
        hall.AddMotes("#ffd890");
        Receive(kit, kit.Home, 312, -Side, Side);
        // the cake takes the King's place
        Receive(kit, night, 236, Side - 62, Side + 66);
        Receive(kit, hall, 196, -Side - 68, Side + 68);
    }

    /// <param name="groom">Where the King stands; the Queen stands before him if they are close.</param>
    private static void Receive(SlotScene kit, World world, int size, float groom, float bride)
    {
        kit.AddCharacter("hero", groom, size, world, y: 98);
        kit.AddCharacter("bride", bride, size, world, y: 86);
        foreach (var side in (int[])[-1, 1])
            world.Ground.AddSprite("hedge", side * (Side + 6), 40, atlas: kit.Bundle);
    }
}
