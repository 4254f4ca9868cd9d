/*
 * Shows the energy as a row of hearts, coloured up to the current value and dark beyond it, and
 * remembers the last value to find which hearts changed.
 */
using Engine;
using Games.Kit;

namespace Game39;

/// <summary>The runner's energy. What changes beats.</summary>
public sealed class Hearts
{
    private const string Spent = "#202040c0";

    private readonly Sprite[] hearts;
    private int shown;

    public Hearts(SlotScene kit, Node parent)
    {
        var place = parent.AddEdge("Energy", left: 0, top: 0);
        hearts =
        [
            .. Enumerable
                .Range(0, MaryWalk.MostEnergy)
                .Select(heart => place.AddSprite("heart", 44 + heart * 46, -104, 46, 46, kit.Bundle)),
        ];
    }

    public void Show(int energy)
    {
        foreach (var (index, heart) in hearts.Index())
        {
            heart.Color = index < energy ? Color.White : Color.FromHex(Spent);
            // Compares whether the heart is full now with whether it was before. Going from 5 to 3
            // beats indexes 3 and 4 only.
            if (index < energy != index < shown)
                Tween
                    .Value(1.7f, 1, 0.4f, size => heart.Node.LocalScale = new(size, size, 1))
                    .Ease(Ease.OutBounce)
                    .Bind(heart);
        }
        // Set after the loop, which still needs the old value.
        shown = energy;
    }
}
