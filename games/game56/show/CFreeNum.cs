/*
 * Builds a shelf with two groups of nodes, of which one is active at a time: the ages outside the
 * free games, the count during them. Open switches to the count, PlayFreeSpin changes its number,
 * and reset brings the ages back.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game56;

/// <summary>The shelf under the fifth reel: the dragon's three ages, and in free games how many are left.</summary>
public sealed class CFreeNum
{
    private const float FlipSeconds = 0.4f;

    private readonly SoundHolder sounds;
    private readonly Node ages;
    private readonly Node count;
    private readonly AbstractSpriteNumber number;

    public CFreeNum(SlotScene kit, SoundHolder sounds, Node fifth)
    {
        this.sounds = sounds;
        var shelf = fifth.AddSprite("shelf", 0, -186, atlas: kit.Bundle).Node;
        ages = shelf.AddNode("Ages");
        foreach (var age in (int[])[Den.Egg, Den.YoungDragon, Den.GreatDragon])
        {
            // The egg, 2, stands at -72, the young dragon, 1, at 0 and the great dragon, 0, at 72.
            var x = (1 - age) * 72;
            ages.AddLight("glow", x, 0, 110, "#6a9aff70");
            ages.AddSprite($"{SymbolNames.Of(age)}_icon", x, 0, 66, 66, kit.Bundle);
        }
        count = shelf.AddNode("Count");
        count.AddLabel("免費遊戲", -48, 0, 25, TextStyle.Outlined, 110);
        number = kit.AddNumber(count, 62, 0, 62);
        reset();
    }

    /// <summary>Turns over to a new count.</summary>
    public IEnumerator PlayFreeSpin(int left)
    {
        // The sound plays at the call itself, as this method is no iterator; only the flip waits
        // for the caller to run it.
        sounds.PlaySound("counter");
        var isTold = false;
        return Motions.Over(
            FlipSeconds,
            share =>
            {
                number.Node.LocalScale = new(1, MathF.Abs(MathF.Cos(share * MathF.PI)), 1);
                // The number changes once, at the first step from the half on, when the cosine has
                // made it flattest.
                if (isTold || share < 0.5f)
                    return;
                isTold = true;
                number.SetNumber(left);
            }
        );
    }

    /// <param name="games">All of them, before the first one is played.</param>
    public void Open(int games)
    {
        number.SetNumber(games);
        (ages.Active, count.Active) = (false, true);
    }

    public void reset() => (ages.Active, count.Active) = (true, false);
}
