using System.Collections;
using Engine;
using Games.Kit;

namespace Game39;

/// <summary>Every win of the game: it counts up among coins, flies to the panel, and is added there.</summary>
public sealed class Wins
{
    /// <summary>The board reaches down to the panel, so the amount hangs a little lower than usual.</summary>
    private const float Lowered = 18;

    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly CountedWin counter;

    public Wins(SlotScene kit, SoundHolder sounds)
    {
        (this.kit, this.sounds, counter) = (kit, sounds, CountedWin.Create(kit, sounds));
        counter.Node.LocalPosition -= new System.Numerics.Vector3(0, Lowered, 0);
    }

    public IEnumerator Show(long win)
    {
        if (win <= 0)
            yield break;
        sounds.PlaySound(kit.IsSmall(win) ? "win_small" : "win_medium");
        counter.Count(win, delayed: true);
        yield return Wait.While(() => !counter.IsRunOver_Add());
        yield return Wait.Seconds(0.5f);
        yield return counter.FlyOff(coinsAfter: 30, coinsFor: 30);
        kit.Panel.AddScore(win);
    }
}
