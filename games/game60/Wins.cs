using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game60;

/// <summary>Every win of the game: it counts up among coins, lines of food multiply it, and it flies to the panel.</summary>
public sealed class Wins
{
    private const int FewLines = 10;
    private const int FramesBeforeRate = 25;
    private const int FramesAfterRate = 10;
    private const int FramesShown = 25;

    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly CountedWin counter;
    private readonly AbstractSpriteNumber rate;
    private readonly Node rateNode;

    public Wins(SlotScene kit, SoundHolder sounds)
    {
        (this.kit, this.sounds) = (kit, sounds);
        counter = CountedWin.Create(kit, sounds);
        counter.Shower.Adjust = burst => burst with { Life = 2.4f };
        rateNode = kit.Amounts.AddNode("Rate");
        rateNode.AddRays(0, 0, 420);
        rate = kit.AddNumber(rateNode, 0, 0, 130);
        rateNode.Active = false;
    }

    /// <summary>For which winning lines are shown before they are counted: many take longer to draw.</summary>
    public static int FramesOf(LineData[] lines) => lines.Length < FewLines ? 30 : 45;

    /// <param name="win">What the lines of the barn win, or all of it if nothing multiplies it.</param>
    /// <param name="multiplied">0 if nothing does.</param>
    /// <param name="from">Where the factor comes from, in the world.</param>
    public IEnumerator Show(long win, int factor = 0, long multiplied = 0, Vector3 from = default)
    {
        if (win <= 0)
            yield break;
        sounds.PlaySound(kit.IsSmall(Math.Max(win, multiplied)) ? "win_small" : "win_medium");
        counter.Count(win, delayed: true);
        if (multiplied > 0)
        {
            yield return Wait.Frames(FramesBeforeRate);
            yield return Multiply(factor, from);
            counter.AddScoreToOrigin(multiplied - win);
            counter.Shower.PlayParticle(multiplied - win);
            counter.StartShow(true);
        }
        yield return Wait.While(() => !counter.IsRunOver_Add());
        yield return Wait.Frames(FramesShown);
        yield return counter.FlyOff(coinsAfter: FramesAfterRate);
        kit.Panel.AddScore(Math.Max(win, multiplied));
    }

    /// <summary>The factor springs out of the food crate, waits for the count, and falls on it.</summary>
    private IEnumerator Multiply(int factor, Vector3 from)
    {
        var place = kit.Amounts.ToLocal(from);
        (rateNode.LocalPosition, rateNode.Active) = (place, true);
        rate.SetNumber($"x{factor}");
        sounds.PlaySound("multiplier");
        yield return Motions.Over(0.4f, size => rateNode.LocalScale = new(size, size, 1), Ease.OutBack);
        yield return Wait.While(() => !counter.IsRunOver_Add());
        yield return Wait.Frames(FramesAfterRate);
        yield return rateNode.FlyTo(new(0, kit.AmountY), 0.45f, arc: 90);
        rateNode.Active = false;
    }
}
