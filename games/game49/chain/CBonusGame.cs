/*
 * Plays the bonus from rounds that are already drawn; nothing here decides an outcome. Play takes
 * each round through the same steps: the chain rolls, the talons strike and lift, an egg may
 * hatch, and the pearls break into a win. ChainStage and its parts do the showing, while this
 * class keeps the time and the two running sums, score and percent. The percent is applied to the
 * score once, after the last round. Steps that run side by side are started on a talon, and the
 * others are waited for in turn.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Jux;

namespace Game49;

/// <summary>
/// The bonus. Each round the talons take four pearls out of the chain: their worth adds up, rainbows multiply it, and four
/// alike hatch the golden egg. A skull ends it.
/// </summary>
public sealed class CBonusGame(SlotScene kit, SoundHolder sounds, GameSpeed_G49 speed, ChainStage stage)
{
    private const int DeadFrames = 90;

    private long m_lTotalScore;
    private int m_iTotalPre;

    /// <summary>Ends with the last pearl; the stage is left as it is.</summary>
    public IEnumerator Play(ChainRound[] rounds)
    {
        (m_lTotalScore, m_iTotalPre) = (0, 0);
        // The loop ends with the array, not with IsLast, which only adds the skull's scene. The
        // talons leave after the last round too.
        foreach (var (number, round) in rounds.Index())
        {
            stage.ShowRound(number + 1);
            yield return stage.Balls.Roll(round.Balls);
            yield return Wait.Frames(speed.g_iCBounsGame_BallStopTick);
            yield return Push(round);
            if (round.IsGoldEgg)
                yield return HatchEgg(round);
            yield return Score(round);
            if (round.IsLast)
                yield return Die();
            foreach (var talon in stage.Talons)
                talon.Leave();
            yield return Wait.Frames(speed.Frames(10));
        }
        // Without a win or without an egg there is nothing to add. Otherwise the stage is given
        // the new total, not the increase, and m_lTotalScore keeps the sum without the percent.
        if (m_lTotalScore == 0 || m_iTotalPre == 0)
            yield break;
        sounds.PlaySound("gather", loop: true);
        yield return stage.AddPercent(m_iTotalPre, ChainRound.AddPercent(m_lTotalScore, m_iTotalPre));
        sounds.StopSound("gather");
        yield return Wait.Frames(speed.Frames(30));
    }

    private IEnumerator Push(ChainRound round)
    {
        sounds.PlaySound("talon");
        // Zip pairs by place: the first ball belongs to the first talon, as in BallChain.Roll,
        // which lays the same balls under Track.Talons in that order.
        foreach (var (talon, ball) in stage.Talons.Zip(round.Balls))
            talon.Push(ball);
        yield return Wait.Frames(speed.g_iCBonusGame_FireTick);
        stage.Balls.TakeBalls();
        // The ticks all count from the strike, so each wait is the difference to the tick before.
        // They must not decrease from fire to lights on to lights off.
        yield return Wait.Frames(speed.g_iCBounsGame_PushPlayAniTick - speed.g_iCBonusGame_FireTick);
        SetLights(talon => talon.Ball.Type != BallType.Dead);
        yield return Wait.Frames(speed.g_iCBounsGame_PushStopLightTick - speed.g_iCBounsGame_PushPlayAniTick);
        SetLights(_ => false);
    }

    private void SetLights(Func<Talon, bool> isLit)
    {
        // Lighting plays a sound for each talon that is lit. The colour comes from the talon's
        // Ball, so Talon.Push must have set it before.
        foreach (var talon in stage.Talons)
            talon.Light(isLit(talon));
    }

    private IEnumerator HatchEgg(ChainRound round)
    {
        SetLights(_ => true);
        yield return stage.Egg.PlayEggGlow(round.Percent);
        SetLights(_ => false);
        // The sum grows only after the egg has finished, and percents add up: 20 and then 30 show
        // 50%.
        stage.ShowPercent(m_iTotalPre += round.Percent);
    }

    private IEnumerator Score(ChainRound round)
    {
        var bet = kit.Panel.TotalBetValue;
        var (low, win) = (round.BaseOf(bet), round.WinOf(bet));
        Talon[] normal = [.. stage.Talons.Where(talon => talon.Ball.IsNormal)];
        Talon[] rainbows = [.. stage.Talons.Where(talon => talon.Ball.Type == BallType.rainbow)];
        // The normal pearls count up to the base and the rainbows go on from there. With a base of
        // 1000 and a win of 3000 the number runs from 0 to 1000, then from 1000 to 3000.
        yield return Break(normal, () => Show(0, low));
        yield return Break(rainbows, () => Show(low, win));
        if (win == 0)
            yield break;
        yield return Wait.Frames(speed.Frames(40));
        yield return stage.AddScore(m_lTotalScore += win);

        void Show(long from, long to)
        {
            if (to == 0)
                return;
            // The sound goes by the increase, not the whole win. At a bet of 100, a rise of 5000
            // is still small and 5001 is large.
            sounds.PlaySound(to - from > 50L * bet ? "win_large" : "win_small");
            stage.ShowScore(from, to);
        }
    }

    /// <summary>One pearl after the other shines and bursts; four rainbows do so together.</summary>
    /// <param name="onCounted">The first number is about to go.</param>
    private IEnumerator Break(Talon[] talons, Action onCounted)
    {
        // With no pearls of this kind onCounted is not called, so that part of the win is not
        // shown.
        if (talons.Length == 0)
            yield break;
        // Each BreakOne counts this down when its talon is done, and the wait at the end holds
        // until the last one is.
        var left = talons.Length;
        var areTogether = left == stage.Talons.Length && talons[0].Ball.Type == BallType.rainbow;
        sounds.PlaySound("gather", loop: true);
        foreach (var talon in areTogether ? talons : talons[..1])
            talon.Light(true);
        yield return Wait.Frames(speed.Frames(areTogether || left == 1 ? 75 : 70));
        foreach (var (number, talon) in talons.Index())
        {
            talon.Run(BreakOne(talon, number == 0));
            // Together, all start without a wait between them. One by one, the next pearl lights
            // up 5 frames after the last has started and breaks 10 later, so they overlap.
            if (areTogether || number + 1 == talons.Length)
                continue;
            yield return Wait.Frames(speed.Frames(5));
            talons[number + 1].Light(true);
            yield return Wait.Frames(speed.Frames(10));
        }
        sounds.StopSound("gather");
        yield return Wait.While(() => left > 0);

        IEnumerator BreakOne(Talon talon, bool isFirst)
        {
            yield return talon.Break(() =>
            {
                stage.Gather(talon);
                if (isFirst)
                    onCounted();
            });
            left--;
        }
    }

    private IEnumerator Die()
    {
        sounds.PlaySound("skull");
        SetLights(talon => talon.Ball.Type == BallType.Dead);
        foreach (var talon in stage.Talons.Where(talon => talon.Ball.Type == BallType.Dead))
            talon.Run(talon.Node.Rattle(5, 1));
        yield return Wait.Frames(speed.Frames(DeadFrames));
    }
}
