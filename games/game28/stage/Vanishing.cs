/*
 * Clears the winning cells of a step in a wave and ends with a dove. Play hides the cells diagonal
 * by diagonal, and Puff colours a burst of smoke and one of sparks for each. Both emitters and the
 * single dove are made once and used again for every step. Play ends when the dove sets off, not
 * when it has gone.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game28;

/// <summary>
/// The magician waves his wand, and from the lower right corner on the winning suits vanish, one diagonal after the other,
/// each in smoke of its own colour. A dove flies out of the last.
/// </summary>
public sealed class Vanishing
{
    private const int TicksPerDiagonal = 2;
    private const float FlightSeconds = 1.6f;

    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly FruitPlateMachine plate;
    private readonly Particles smoke;
    private readonly Particles sparks;
    private readonly Character dove;

    public Vanishing(SlotScene kit, SoundHolder sounds, FruitPlateMachine plate)
    {
        (this.kit, this.sounds, this.plate) = (kit, sounds, plate);
        smoke = kit.AddBurst(kit.Front, "smoke");
        (smoke.Life, smoke.Speed, smoke.Drag, smoke.Gravity) = ((0.6f, 1.1f), (30, 190), 3, -70);
        (smoke.Size, smoke.Spin) = ((0.8f, 1.5f), (-80, 80));
        smoke.SizeOverLife = new((0, 0.4f), (0.3f, 1), (1, 1.5f));
        smoke.AlphaOverLife = new((0, 1), (0.4f, 0.8f), (1, 0));
        sparks = kit.AddBurst(kit.Front, "spark");
        dove = Character.Create(kit.Amounts, kit.Bundle, "dove", 100);
        dove.Node.Active = false;
    }

    public IEnumerator Play(Step step)
    {
        // Turns the flags into cell numbers. At least one cell must be set, because the dove's
        // starting cell is read from the front of this list.
        int[] left = [.. Enumerable.Range(0, step.Burst.Length).Where(cell => step.Burst[cell])];
        var last = left[0];
        var hasBegun = false;
        // Diagonals without a winner still take their wait. With winners 2 and 4 steps from the
        // corner, five passes run, and the sound comes on the third.
        for (var diagonal = 0; left.Length > 0; diagonal++)
        {
            foreach (var cell in left.Where(cell => FruitPlateMachine.StepsFromCorner(cell) == diagonal))
            {
                if (!hasBegun)
                    sounds.PlaySound("vanish");
                hasBegun = true;
                plate.HideUnit(cell);
                Puff(smoke, cell, 9, Color.Lerp(Suits.Colors[step.Kinds[cell]], Color.White, 0.25f));
                Puff(sparks, cell, 8, Color.Lerp(Suits.Colors[step.Kinds[cell]], Color.White, 0.5f));
            }
            // Drops the diagonal just cleared, which also ends the loop right after the farthest
            // winner.
            left = [.. left.Where(cell => FruitPlateMachine.StepsFromCorner(cell) > diagonal)];
            yield return Ticks.Wait(TicksPerDiagonal);
        }
        ReleaseDove(kit.Shape.CellsByColumns[last]);
    }

    private void Puff(Particles bits, int cell, int number, Color color)
    {
        // Bits already in the air belong to other cells, so only those past the old count are
        // coloured.
        var before = bits.Live.Length;
        bits.EmitAt(kit.Shape.CellsByColumns[cell], number);
        foreach (ref var bit in bits.Live[before..])
            bit.Color = color;
    }

    /// <summary>Up and away over the logo.</summary>
    private void ReleaseDove(Vector3 from)
    {
        dove.Node.Active = true;
        // The offset starts at zero, on the cell itself, and ends 760 to the left and about 441
        // up; the sine adds the flutter.
        Tween
            .Value(
                0,
                1,
                FlightSeconds,
                share =>
                    dove.Node.LocalPosition =
                        from + new Vector3(-760 * share, 420 * share * share + 50 * MathF.Sin(share * 9), 0)
            )
            .OnDone(() => dove.Node.Active = false)
            .Bind(dove);
    }
}
