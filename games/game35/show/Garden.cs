using Engine;
using Games.Kit;

namespace Game35;

/// <summary>The terrace on which the King and the Queen receive their guests, by day and by night.</summary>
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
        foreach (var world in (World[])[kit.Home, night])
        {
            kit.AddCharacter("hero", -Side, 250, world, y: 66);
            kit.AddCharacter("bride", Side, 250, world, y: 66);
            foreach (var side in (int[])[-1, 1])
                world.Ground.AddSprite("hedge", side * (Side + 6), 56, atlas: kit.Bundle);
        }
    }
}
