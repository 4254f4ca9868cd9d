/*
 * Runs one spin as a chain of coroutines. Prepare wires the panel's score and line loop to the
 * reels; Play then spins the first board and hands over to PlayFeatures, which calls PlayRound
 * again for each free board. Resume skips the first board and only replays the features. PlayRound
 * relies on Result, which it reads only after UntilResult.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Games.PickRows;

/// <summary>The course of a spin: its board, its free games, its bonus.</summary>
public partial class PickRowsView : RoundView<AnalyzedGameData>
{
    /// <summary>
    /// True from the start of a score count until the panel's onAddScoreEnd clears it; PlayRound
    /// waits on it.
    /// </summary>
    private bool isAddingScore;

    // set by the scene

    public SlotScene Kit { get; set; } = null!;

    public ReelGameController m_ReelGameController { get; set; } = null!;

    public BonusGameController m_BG_Controller { get; set; } = null!;

    /// <summary>In the order of <see cref="EMsgViewShow"/>.</summary>
    public TimedNotice[] m_msgView { get; set; } = [];

    public SoundMgr Sounds { get; set; } = null!;

    private ReelGameController Reels => m_ReelGameController;

    public void SetGameInitialIcon(RoundData round)
    {
        Sounds.PlayMusic(EGameBGM.NG, fade: false);
        Sounds.SetVolume();
        Panel.ScoreValue = 0;
        Reels.setSlotIcons(round);
    }

    protected override void Prepare()
    {
        Reels.initViews();
        Panel.onAddScoreEnd.Add(() => isAddingScore = false);
        var loop = Panel.g_loopIconAndLineEffect;
        loop.g_dPlayIconAni = (cells, _) => Reels.playIconAnimation(cells);
        loop.g_dPlayLineAni = (_, lines) => Reels.setLine(lines);
        loop.g_dStopAllAni = Reels.ClearBoard;
    }

    protected internal override IEnumerator Play()
    {
        Panel.g_loopIconAndLineEffect.CancelLoop();
        yield return PlayRound(0);
        yield return PlayFeatures();
    }

    protected internal override IEnumerator Resume()
    {
        // The first board is not spun again, so its win is set directly, and the bonus adds its
        // own on top.
        Panel.ScoreValue = Result.g_listRoundData[0].g_lScore;
        return PlayFeatures();
    }

    protected internal override IEnumerator StopWithoutResult() => Reels.StopOnLastBoard();

    private IEnumerator PlayRound(int index)
    {
        var timer = Reels.m_flowControlTimer;
        Reels.resetView();
        yield return Reels.startAllReel();
        yield return UntilResult();
        var round = Result.g_listRoundData[index];
        // Lines loop only after a spin without features; otherwise the loop would run into the
        // free games or bonus that follow.
        if (!Result.HasFreeGames && !Result.HasBonus)
            Panel.g_loopIconAndLineEffect.Arm(round.g_listLineData, round.g_bArrAnimatingStatus);
        yield return Wait.Frames(timer.g_iPlayerCanStopTick);
        // The two waits share one duration: with 100 and 30, 30 frames pass above and 70 are asked
        // for here.
        yield return KeepSpinning(timer.g_iReelSpinDuration - timer.g_iPlayerCanStopTick);
        yield return Reels.stopAllReel(round);
        yield return Reels.ShowResult();
        // Raised before AddScore, so that a count that ends at once still clears it and the wait
        // below ends.
        isAddingScore = true;
        Panel.AddScore(round.g_lScore);
        yield return Wait.While(() => isAddingScore);
        Reels.resetView();
        if (round.g_bIsFG_Round)
            Sounds.PlaySound(EGameSound.Icon_FG);
        if (round.StartsBonus)
            Sounds.PlaySound(EGameSound.Icon_BG);
        if (round.g_bIsFG_Round || round.StartsBonus)
            yield return Reels.startSpecialIconAnim();
    }
}
