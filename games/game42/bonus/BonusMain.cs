/*
 * Plays the bonus rounds between the way into the cauldron and the way back. Each round opens its
 * bubbles, shows its number, fills the board and runs PlayRound, which bursts and refills until a
 * drop has no lines or wins greatly. The board, the pot and the win display are those of the main
 * game, so the main game has to wait until Play ends.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game42;

/// <summary>The game in the cauldron, round by round, until one wins nothing.</summary>
public sealed class BonusMain(SlotScene kit, SoundHolder sounds, CandyPanel m_slotPanel, WinShow wins, CPoilerAni pot)
{
    private const float BeforeBurst = 0.1f;
    private const float AfterRound = 0.4f;
    private const float BeforeSweep = 0.3f;
    private const float SweepStep = 0.05f;
    private const float AfterSweep = 0.6f;

    /// <summary>
    /// It notes where the board stands when it is created, so this object has to be made while the
    /// board is in its normal place.
    /// </summary>
    private readonly CBonusInAni way = new(kit, sounds, m_slotPanel, pot);
    private readonly CRound m_Round = new(kit, sounds);
    private readonly CBubbleCtrl m_BubbleCtrl = new(kit, sounds, wins.Effect);
    private readonly CBigWin m_bigWin = new(kit, sounds);

    /// <summary>In all rounds so far.</summary>
    private int bursts;

    /// <param name="board">The table, as the spin has left it.</param>
    public IEnumerator Play(List<BonusRound> rounds, int[] board)
    {
        // What the score gains from here on is shown as the bonus's win on leaving.
        var before = kit.Panel.ScoreValue;
        bursts = 0;
        yield return way.Enter(board);
        foreach (var (number, round) in rounds.Index())
        {
            var hasWonGreatly = number > 0 && rounds[number - 1].Drops[^1].IsGreatWin;
            yield return m_BubbleCtrl.OpenBubble(round.Order, isHeard: hasWonGreatly);
            yield return m_Round.showNo(number + 1);
            m_BubbleCtrl.Aim();
            yield return m_slotPanel.fillAll(round.Drops[0].Candies);
            yield return PlayRound(round.Drops);
            m_BubbleCtrl.Close();
        }
        yield return way.Leave(board, kit.Panel.ScoreValue - before);
    }

    private IEnumerator PlayRound(List<BonusDrop> drops)
    {
        for (var step = 0; drops[step].HasLines; step++)
        {
            var drop = drops[step];
            yield return Wait.Seconds(BeforeBurst);
            // A great win ends the round without a refill, so it needs no drop behind it. The
            // caller still closes the bubbles.
            if (drop.IsGreatWin)
            {
                yield return WinGreatly(drop);
                yield break;
            }
            // The count runs on from round to round: after three bursts in the first round, the
            // second starts with sound 3.
            var sound = WinShow.SoundInTurn("bonus_combo", bursts++);
            yield return wins.Show(drop, step + 1, sound, drop.HasBurst ? m_BubbleCtrl.Shine : () => { });
            if (drop.HasBurst)
                yield return BurstBubble(drop);
            yield return m_slotPanel.fillEmpty(drop.Boom, drops[step + 1].Candies);
        }
        yield return wins.UntilCounted();
        yield return Wait.Seconds(AfterRound);
    }

    /// <summary>With the bubble goes what is left of its kind on the board.</summary>
    private IEnumerator BurstBubble(BonusDrop drop)
    {
        yield return m_BubbleCtrl.Burst();
        yield return Wait.Seconds(BeforeSweep);
        // The sweets go one by one: six of them take 6 * 0.05 = 0.3 seconds.
        foreach (var cell in drop.Swept)
        {
            wins.Effect.Pop(cell);
            yield return Wait.Seconds(SweepStep);
        }
        yield return Wait.Seconds(AfterSweep);
        m_BubbleCtrl.Aim();
    }

    private IEnumerator WinGreatly(BonusDrop drop)
    {
        m_BubbleCtrl.Shine();
        yield return wins.Burst(drop);
        // The count under way has to end before the great win is added to the score directly.
        yield return wins.UntilCounted();
        yield return m_bigWin.Play(drop.Target, drop.Win);
        // CBigWin only shows the amount, so it is credited here.
        kit.Panel.ScoreValue += drop.Win;
    }
}
