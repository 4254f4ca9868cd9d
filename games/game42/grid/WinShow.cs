using System.Collections;
using Engine;
using Games.Kit;

namespace Game42;

/// <summary>The bursts of one board and what they win, on the table as in the cauldron.</summary>
public sealed class WinShow(SlotScene kit, SoundHolder sounds, CandyPanel panel)
{
    private const int Combos = 3;
    private const int CountFrames = 60;

    private readonly WinRun m_Score = new(kit);
    private readonly CCombo m_Combo = new(kit);
    private Routine? count;

    public CandyEffect Effect { get; } = new(kit, sounds, panel);

    /// <summary>Three sound in turn.</summary>
    /// <param name="number">Of the burst, from 0.</param>
    public static string SoundInTurn(string name, int number) => $"{name}_{number % Combos + 1}";

    /// <summary>Ends when the win flies off to the panel, so that the gaps close meanwhile.</summary>
    /// <param name="bursts">Of the round, with this one.</param>
    /// <param name="sound">See <see cref="SoundInTurn"/>.</param>
    /// <param name="begin">Something has burst.</param>
    public IEnumerator Show(Drop drop, int bursts, string sound, Action begin)
    {
        TickClock? clock = null;
        yield return Burst(
            drop,
            () =>
            {
                if (clock != null)
                    return;
                clock = new();
                count = kit.Panel.Run(Count(drop.Win));
                sounds.PlaySound(sound);
                m_Combo.Play(bursts);
                begin();
            }
        );
        yield return clock!.Until(CountFrames);
        m_Combo.closeThisAni();
    }

    /// <summary>Bursts what wins, and counts nothing.</summary>
    public IEnumerator Burst(Drop drop, Action? popped = null)
    {
        panel.darkenColor(drop.Winners);
        return Effect.playBoom(drop.Winners, popped);
    }

    /// <summary>Until the latest win stands in the panel.</summary>
    public IEnumerator UntilCounted() => Wait.While(() => count is { Done: false });

    private IEnumerator Count(long win)
    {
        yield return m_Score.Show(win, CountFrames);
        kit.Panel.ScoreValue += win;
    }
}
