using System.Collections;
using Engine;
using Public;

namespace Game240;

/// <summary>Shows a spin: the reels, the winning icons, the win, and the free games that came with it.</summary>
public sealed partial class NormalView : BoardView
{
    /// <summary>Reels that have landed with free-game icons, from the left and without a gap.</summary>
    private int luckyReels;

    // set by the scene

    public Vine Vine { get; set; } = null!;

    public SoundSetting m_soundSetting { get; set; }

    protected override void Prepare()
    {
        base.Prepare();
        m_reelMgr.ColumnLanded.Add(OnReelLanded);
    }

    protected internal override IEnumerator Play()
    {
        InitGame();
        if (!GameControlPanel.IsAutoPlay || !m_soundMgr.IsPlayingMusic())
            m_soundMgr.PlayMusic(m_soundSetting.g_iNgBgm, bLoop: GameControlPanel.IsAutoPlay, bNeedFade: true);
        yield return SpinReels();
        var round = Result.Rounds[0];
        if (Result.Rounds.Count == 1)
            ArmLineLoop(round);
        SetRoundData(round);
        yield return StopReels();
        yield return ShowWin(round);
        yield return PlayFreeGames();
        yield return Wait.Frames(Timer.g_iFinalScoreStartTick);
    }

    /// <summary>The board that won the free games stands on the reels; its own win is not counted again.</summary>
    protected internal override IEnumerator Resume()
    {
        InitGame();
        SetRoundData(Result.Rounds[0]);
        yield return PlayFreeGames();
        yield return Wait.Frames(Timer.g_iFinalScoreStartTick);
    }

    protected override IEnumerator SpinReels()
    {
        luckyReels = 0;
        Vine.Wither();
        return base.SpinReels();
    }

    /// <summary>Reels land from left to right.</summary>
    private void OnReelLanded(int column)
    {
        m_soundMgr.PlaySound(m_soundSetting.g_iReelStopSound);
        if (Flow.Result == null || luckyReels < column || !Rules.HasFreeGameIcon(m_currentRoundData!, column))
            return;
        luckyReels++;
        Vine.Grow();
    }

    private IEnumerator ShowWin(RoundData round)
    {
        var hasWon = round.g_lScore >= 1;
        yield return Wait.Frames(Timer.g_iIconAnimationStartTick);
        if (round.g_bHasAni)
        {
            ShowLines(round);
            m_soundMgr.PlaySound(hasWon ? m_soundSetting.g_iLineSound : m_soundSetting.g_iFgSound);
            yield return Wait.Frames(Timer.g_iIconAniamtionDuration + (hasWon ? 0 : Timer.m_iFreeGameIconDuration));
        }
        yield return RunScore(round.g_lScore);
    }
}
