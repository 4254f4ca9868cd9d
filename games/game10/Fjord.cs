using System.Numerics;
using Engine;
using Games.Kit;

namespace Game10;

/// <summary>The cabinet is a longship with shields along its side; Odin has his high seat in the bow, where a raven tells him what his eye can't see.</summary>
public sealed class Fjord
{
    private readonly Character odin;
    private readonly Particles bolts;

    public Fjord(SlotScene kit, string free, Node[] reelFrames)
    {
        kit.Home.AddMotes("#d8f4ff");
        kit.Home.AddMist("#b8dce040");
        Sail(kit, kit.Home, Color.White, (532, 156, 220));
        var night = kit.AddWorld(free);
        night.AddDrift("snowflake").Rate = 5;
        // under the count of free games
        Sail(kit, night, Color.FromHex("#8098e0"), (532, 128, 136));

        kit.TakeCollectorCorner();
        odin = kit.AddCharacter("hero", -518, 364, y: 50);
        odin.Add(Acts.Rock(), Acts.Attack("strike", 0.8f, 40));
        kit.Ground.AddSprite("prow", -560, 50, atlas: kit.Bundle);
        var rails = kit.Frame.Node.Parent!;
        for (var shield = -3; shield <= 3; shield++)
            rails.AddSprite($"shield_{shield & 1}", shield * 108, kit.AmountY + 6, 44, 44, kit.Bundle);
        foreach (var side in (int[])[-1, 1])
            rails.AddSprite("beast", side * 402, 243, 96, 96, kit.Bundle).Node.LocalScale = new(side, 1, 1);

        foreach (var frame in reelFrames)
        foreach (var height in (int[])[-110, 110])
            frame.AddNode("Circle", 0, height).Turning(0.9f).AddSprite("raven", 0, 56, 70, 70, kit.Bundle);
        bolts = kit.AddBurst(kit.Front, "bolt");
        (bolts.Speed, bolts.Gravity, bolts.Spin, bolts.Rotation) = (0, 0, 0, (-14, 14));
        (bolts.Size, bolts.Life, bolts.Material) = ((0.9f, 1.1f), (0.35f, 0.7f), Material.Additive);
    }

    /// <summary>Odin raises his staff, and lightning strikes these cells.</summary>
    public void Strike(IEnumerable<Vector3> cells)
    {
        odin.Play("strike");
        foreach (var cell in cells)
            bolts.EmitAt(cell with { Y = cell.Y + 130 }, 2);
    }

    private static void Sail(SlotScene kit, World world, Color light, (int X, int Y, int Size) nearest)
    {
        foreach (var (x, y, size) in ((int, int, int)[])[nearest, (760, 145, 130), (-790, 145, 170)])
        {
            var ship = world.Ground.AddNode("Ship", x, y).Bobbing(7, 1.8f + size / 300f);
            ship.AddSprite("longship", 0, 0, size, size, kit.Bundle).Color = light;
            ship.Children[0].Swaying(4, 2.2f);
            // a raven on the mast, and the sea over the hull's foot
            ship.Children[0].AddSprite("raven", 0, size * 0.5f, size / 4, size / 4, kit.Bundle).Color = light;
            world.Ground.AddSprite("surf", x, y - size * 0.26f, size * 11 / 10, size / 3, kit.Bundle).Color = light;
        }
        world.Node.AddSprite("raven", -545, 215, 64, 64, kit.Bundle).Node.Add<Fluttering>(it => it.Reach = new(25, 18));
    }
}
