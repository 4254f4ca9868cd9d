using System.Collections;
using Engine;
using Games.Kit;
using Public;

namespace Game28;

/// <summary>Counts what a board wins up in the panel, while the figures stand over the board.</summary>
/// <param name="isAlongCurve">Otherwise in steps that grow with what is left.</param>
public sealed class ScoreCount(GameControlPanel panel, SoundHolder sounds, bool isAlongCurve)
{
    /// <summary>The figures stay at least so long.</summary>
    private const int LeastTicks = 50;

    /// <summary>The share of the win over seconds.</summary>
    private static readonly Curve m_acvAddScore = Curve.Of(Ease.OutQuad, endTime: 1.2f);

    public IEnumerator Add(long win)
    {
        var (before, after) = (panel.ScoreValue, panel.ScoreValue + win);
        if (win > 0)
            sounds.PlaySound("count", loop: true);
        for (var tick = 1; tick < LeastTicks || panel.ScoreValue < after; tick++)
        {
            yield return Ticks.Wait(1);
            if (panel.ScoreValue >= after)
                continue;
            panel.ScoreValue = isAlongCurve
                ? before + (long)(m_acvAddScore.At(tick * Ticks.Seconds) * (double)win)
                : Math.Min(after, panel.ScoreValue + StepFor(after - panel.ScoreValue));
            if (panel.ScoreValue >= after)
                sounds.StopSound("count");
        }
    }

    /// <summary>What a tick adds.</summary>
    private static long StepFor(long left) =>
        left switch
        {
            > 10_000_000 => 2_000_000,
            > 1_000_000 => 200_000,
            > 100_000 => 20_000,
            _ => 2_000,
        };
}
