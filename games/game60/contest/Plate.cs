/*
 * Stages one animal's meal on the table: the food, the crumbs and the score that rises at the end.
 * A meal runs from Serve through the calls of TakeBite to ShowGain. They share one food sprite,
 * which the bites shrink, so Serve has to bring it back to full size before the next flight.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game60;

/// <summary>What lies before an animal: the food flies in and goes bite by bite, and its worth rises from it.</summary>
public sealed class Plate
{
    private const int FoodSize = 118;
    private const int Bites = 3;
    private const float FoodY = -38;
    private const float FlightSeconds = 0.35f;
    private const float GainSeconds = 0.8f;

    private readonly float x;
    private readonly Sprite food;
    private readonly Particles crumbs;
    private readonly Node gain;
    private readonly AbstractSpriteNumber gainNumber;

    public Plate(SlotScene kit, Node table, float x)
    {
        this.x = x;
        table.AddSprite("plate", x, FoodY - 40, atlas: kit.Bundle);
        food = table.AddSprite("food_carrot", x, FoodY, FoodSize, FoodSize, kit.Bundle);
        crumbs = kit.AddBurst(table, "crumb");
        gain = table.AddNode("Gain");
        gainNumber = kit.AddNumber(gain, 0, 0, 56);
        Clear();
    }

    public void Clear() => food.Node.Active = gain.Active = false;

    /// <summary>
    /// Places the food as soon as it is called and hands back just the flight, which the caller has
    /// to run.
    /// </summary>
    public IEnumerator Serve(EFood kind)
    {
        food.SpriteName = $"food_{kind}".ToLowerInvariant();
        (food.Node.Active, food.Node.LocalScale) = (true, Vector3.One);
        food.Node.LocalPosition = new(x + 120, 330, 0);
        return food.Node.FlyTo(new(x, FoodY), FlightSeconds);
    }

    /// <param name="number">From 1 on; the last one leaves nothing.</param>
    public void TakeBite(int number)
    {
        // The cast keeps this from being a whole-number division: bite 1 leaves 2/3, bite 2 leaves
        // 1/3 and bite 3 leaves 0.
        var left = 1 - (float)number / Bites;
        food.Node.LocalScale = new(left, left, 1);
        crumbs.EmitAt(new(x, FoodY + 6, 0), 7);
    }

    public void ShowGain(long score)
    {
        food.Node.Active = false;
        gainNumber.SetNumber($"+{score:N0}");
        gain.Active = true;
        // The number climbs from 80 to 150 and then hides itself, so nobody has to clear it.
        Tween
            .Value(80, 150, GainSeconds, y => gain.LocalPosition = new(x + 34, y, 0))
            .Ease(Ease.OutQuad)
            .OnDone(() => gain.Active = false)
            .Bind(gainNumber);
    }
}
