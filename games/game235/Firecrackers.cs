/*
 * Shows the remaining free games as a string of paired crackers with a flame at its lower end.
 * Build creates the flame and all the crackers once; each call of Burn then only switches pairs on
 * or off and moves the flame.
 */
using Engine;
using Games.Kit;

namespace Game235;

/// <summary>A string of firecrackers beside the board. It burns shorter with every free game.</summary>
public sealed class Firecrackers : Component
{
    /// <summary>
    /// Counted in pairs, so Build makes 30 sprites.
    /// </summary>
    private const int Longest = 15;
    private const float Distance = 29;
    private const int Size = 54;

    private readonly List<Sprite> crackers = [];
    private Particles flame = null!;
    private int left;

    public static Firecrackers Build(Node world, SlotScene kit, float x)
    {
        var node = world.AddNode("Firecrackers", x, 250);
        return node.Add<Firecrackers>(crackers =>
        {
            crackers.flame = node.AddNode("Flame")
                .Add<Particles>(p =>
                {
                    (p.Atlas, p.SpriteNames, p.Material) = (Atlas.Find("ui"), ["sparkle", "star"], Material.Additive);
                    (p.Life, p.Speed, p.Gravity, p.Rate) = ((0.25f, 0.6f), (60, 260), 300, 40);
                    (p.Size, p.Tints) = ((0.15f, 0.45f), [Color.FromHex("#ffe08a"), Color.FromHex("#ff8a3a")]);
                    p.AlphaOverLife = new((0, 1), (1, 0));
                });
            for (var i = 0; i < Longest * 2; i++)
            {
                // Even indices give -1, odd ones 1: sprites 4 and 5 form the third pair, at height
                // -58.
                var side = i % 2 * 2 - 1;
                var cracker = node.AddSprite("cracker", side * 20, -Distance * (i / 2), Size, Size, kit.Bundle);
                (cracker.Node.LocalAngle, cracker.Flip) = (side * -24, side > 0 ? Flip.Horizontal : Flip.None);
                crackers.crackers.Add(cracker);
            }
        });
    }

    public void Burn((int Left, int Total) games)
    {
        // With 20 games left the string still shows 15 pairs; it shortens only below that.
        left = Math.Min(Longest, games.Left);
        for (var i = 0; i < crackers.Count; i++)
            crackers[i].Node.Active = i / 2 < left;
        // With 3 left, pairs 0 to 2 hang down to -58 and the flame burns one step lower, at -87.
        flame.Node.LocalPosition = new(0, -Distance * left, 0);
        flame.Emit(60);
    }
}
