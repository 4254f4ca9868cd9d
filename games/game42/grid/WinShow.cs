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

    public CandyEffect Effect { get; } = new(kit, sounds, panel);

    /// <summary>Ends when the win stands in the panel.</summary>
    /// <param name="bursts">Of the round, with this one.</param>
    /// <param name="sound">The first one's name without its number; three sound in turn.</param>
    /// <param name="begin">Something has burst.</param>
    public IEnumerator Show(Drop drop, int bursts, string sound, Action begin)
    {
        Routine? count = null;
        yield return Burst(
            drop,
            () =>
            {
                if (count != null)
                    return;
                count = kit.Panel.Run(m_Score.Show(drop.Win, CountFrames));
                sounds.PlaySound($"{sound}_{(bursts - 1) % Combos + 1}");
                m_Combo.Play(bursts);
                begin();
            }
        );
        yield return count;
        m_Combo.closeThisAni();
        kit.Panel.ScoreValue += drop.Win;
    }

    /// <summary>Bursts what wins, and counts nothing.</summary>
    public IEnumerator Burst(Drop drop, Action? popped = null)
    {
        panel.darkenColor(drop.Winners);
        return Effect.playBoom(drop.Winners, popped);
    }
}
