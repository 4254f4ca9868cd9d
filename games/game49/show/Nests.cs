/*
 * Dresses both sides of the board once, mirrored about the middle at x -552 and 552; afterwards a
 * listener merely shows or hides the whole group as the world changes.
 */
using Engine;
using Games.Kit;

namespace Game49;

/// <summary>What the phoenix guards on either side: its golden egg, and a chick that has hatched.</summary>
public static class Nests
{
    private const int X = 552;
    private const int Top = 128;

    public static void Add(SlotScene kit)
    {
        var nests = kit.Ground.AddNode("Nests");
        foreach (var side in (int[])[-X, X])
        {
            nests.AddLight("glow", side, 220, 210, "#ffc060a0").Breathing(0.7f, 1.8f);
            nests.AddSprite("pillar", side, 56, 150, 150, kit.Bundle).Lit();
        }
        nests.AddSprite("egg", -X, Top + 106, 166, 200, kit.Bundle).Node.Swaying(1.5f, 2.6f);
        var chick = kit.AddCharacter("hero", X, 170, y: Top + 4);
        // Moved under the common node, so that the switch below hides the chick with the rest.
        chick.Node.Parent = nests;
        foreach (var side in (int[])[-X, X])
            nests.AddSprite("nest", side, Top + 22, 190, 84, kit.Bundle).Lit();
        kit.Worlds.Changed.Add(world => nests.Active = world.Name != "chain");
    }
}
