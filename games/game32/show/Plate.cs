/*
 * Keeps the plate on a node of its own below one that holds its resting height, so that each drop
 * starts at Above and ends at 0.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game32;

/// <summary>A plate with an amount. It drops into its place, and bounces.</summary>
public sealed class Plate
{
    private const float Above = 470;

    private readonly Node plate;
    private readonly AbstractSpriteNumber amount;

    public Plate(SlotScene kit, Node parent, float y)
    {
        plate = parent.AddNode("Plate", 0, y).AddNode("Stake");
        plate.AddSprite("stake", atlas: kit.Bundle);
        amount = kit.AddNumber(plate.AddNode("Amount").Add<NumberFit>(fit => fit.Width = 330).Node, 0, 2, 56);
    }

    public bool IsShown
    {
        set => plate.Active = value;
    }

    public IEnumerator Drop(long sum)
    {
        // Amount and position are set at the call, but the fall begins only when the returned
        // routine is run, from the position it then finds.
        amount.SetNumber(Utility.ZibUtility.GetNumberWithComma(sum));
        (plate.Active, plate.LocalPosition) = (true, new(0, Above, 0));
        return FlopAni.Drop(plate);
    }
}
