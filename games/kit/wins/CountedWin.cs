using System.Collections;
using Engine;

namespace Games.Kit;

/// <summary>A <see cref="RailWin"/> in a shower of coins, which follow it to the panel.</summary>
public sealed class CountedWin : RailWin
{
    public CParticleEffect Shower { get; private set; } = null!;

    public static CountedWin Create(SlotScene kit, SoundHolder sounds)
    {
        var win = Create<CountedWin>(kit);
        win.Shower = CParticleEffect.CreateRinging(kit, sounds, new(null, "coins") { End = "coins_end" });
        return win;
    }

    /// <param name="delayed">The number appears a moment after the coins.</param>
    public override void Count(long win, bool delayed = false)
    {
        base.Count(win, delayed);
        Shower.PlayParticle(win);
    }

    /// <summary>Ends when the number has arrived; the caller adds it to the panel's score.</summary>
    /// <param name="coinsAfter">Frames until the coins follow the number.</param>
    /// <param name="coinsFor">Frames that they get at least.</param>
    public IEnumerator FlyOff(int coinsAfter, int coinsFor = 1)
    {
        SetScoreMove();
        yield return Wait.Frames(coinsAfter);
        Shower.MoveToTarget();
        yield return Wait.Frames(coinsFor);
        yield return Wait.While(() => !IsRunOver_Move());
        Reset();
        Shower.Reset();
    }
}
