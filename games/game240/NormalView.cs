using System.Collections;
using Engine;
using Game.Tool;
using Games.Kit;
using Public;

namespace Game240;

/// <summary>Shows a spin: the reels, the winning icons, the win, and the free games that came with it.</summary>
public sealed partial class NormalView : RoundView<SpinResult>
{
    private const float LoopSeconds = 3;

    /// <summary>The round on which the reels stand or will stop.</summary>
    private RoundData? m_currentRoundData;
    private bool hasWinFlownOff;

    /// <summary>Reels that have landed, and how many of them hold free-game icons without a gap.</summary>
    private int landedReels;
    private int luckyReels;

    // set by the scene

    public GameData Rules { get; set; } = null!;

    public BoardShape Shape { get; set; } = null!;

    public ReelMgr m_reelMgr { get; set; } = null!;

    public IconAnimation m_iconAnimation { get; set; } = null!;

    public DrawLine Lines { get; set; } = null!;

    public Vine Vine { get; set; } = null!;

    public CoinEffect m_coinEffect { get; set; } = null!;

    public ScoreText m_scoreText { get; set; } = null!;

    public CWinShowMgr m_winShowMgr { get; set; } = null!;

    public MessageMgr m_messageMgr { get; set; } = null!;

    /// <summary>Changes to the scenery of the free games, and back.</summary>
    public Action<bool> ShowFreeWorld { get; set; } = _ => { };

    public SoundMgr m_soundMgr { get; set; } = null!;

    public SoundSetting m_soundSetting { get; set; }

    public FlowControlTimer m_flowControlTimer { get; set; } = new();

    private FlowControlTimer Timer => m_flowControlTimer;

    /// <summary>Puts a board on the reels at once.</summary>
    public void ShowBoard(RoundData round)
    {
        m_currentRoundData = round;
        m_reelMgr.SetIcon(round.g_iArrIcons);
    }

    protected override void Prepare()
    {
        m_reelMgr.Init(Shape.Cells, Shape.Rows, Shape.CellHeight, () => { }, OnReelLanded);
        m_iconAnimation.init(Shape.Cells, Rules.getInitialGameData());
        Lines.initLines(Shape.Cells, [.. Rules.Lines], Shape.CellWidth / 2);
        m_messageMgr.g_dIsAutoPlay = () => GameControlPanel.IsAutoPlay;
        m_scoreText.init(() => hasWinFlownOff = true, null);
        m_coinEffect.init();
        var loop = Panel.g_loopIconAndLineEffect;
        (loop.showSingleSecond, loop.allAniToSingleAniSecond) = (LoopSeconds, LoopSeconds);
        loop.g_dPlayIconAni = (cells, _) => playIconAnimation(cells);
        loop.g_dPlayLineAni = (_, lines) => Lines.runLine([.. lines]);
        loop.g_dStopAllAni = Lines.stopLine;
        loop.g_dCloseWinShow = m_winShowMgr.FadeOut;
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

    protected internal override IEnumerator StopWithoutResult()
    {
        if (m_currentRoundData != null)
            m_reelMgr.SetSloatTarget(m_currentRoundData.g_iArrIcons);
        yield return StopReels();
    }

    protected internal override void HandOver()
    {
        base.HandOver();
        if (!GameControlPanel.IsAutoPlay)
            m_soundMgr.StopMusic(bNeedFade: true);
    }

    private void InitGame()
    {
        m_winShowMgr.FadeOut(0);
        m_iconAnimation.CloseAndStopAllAni();
        m_reelMgr.EnableAllSloat();
        Lines.stopLine();
        m_scoreText.reset();
        Panel.g_loopIconAndLineEffect.CancelLoop();
    }

    private void SetRoundData(RoundData round)
    {
        m_currentRoundData = round;
        m_reelMgr.SetSloatTarget(round.g_iArrIcons);
        m_iconAnimation.setAnimationAtlas(round.g_iArrIcons, round.g_barrDonCloseIcon);
    }

    private IEnumerator SpinReels()
    {
        Vine.Wither();
        yield return Wait.Frames(Timer.g_iReelStartTick);
        m_reelMgr.StartAllReel();
        yield return KeepSpinning(Timer.g_iReelSpinDuration);
    }

    private IEnumerator StopReels()
    {
        (landedReels, luckyReels) = (0, 0);
        return m_reelMgr.StopInTurn(Timer.g_iarrReelStopTick);
    }

    /// <summary>Reels land from left to right.</summary>
    private void OnReelLanded()
    {
        m_soundMgr.PlaySound(m_soundSetting.g_iReelStopSound);
        var column = landedReels++;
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
            playIconAnimation(round.g_bArrAnimatingStatus);
            Lines.runLine([.. round.g_listLineData.Select(line => line.g_iLineIndex)]);
            m_soundMgr.PlaySound(hasWon ? m_soundSetting.g_iLineSound : m_soundSetting.g_iFgSound);
            yield return Wait.Frames(Timer.g_iIconAniamtionDuration + (hasWon ? 0 : Timer.m_iFreeGameIconDuration));
        }
        yield return Wait.Frames(Timer.g_iScoreAnimationStartTick);
        if (hasWon)
            yield return CountUp(round.g_lScore);
        m_scoreText.reset();
        m_coinEffect.moveToTarget();
        Panel.ScoreValue += round.g_lScore;
    }

    /// <summary>The win counts up over the board and flies to the panel.</summary>
    private IEnumerator CountUp(long win)
    {
        hasWinFlownOff = false;
        m_scoreText.setScore(win);
        m_scoreText.startShow();
        m_coinEffect.reset();
        m_coinEffect.playParticle(win);
        yield return Wait.Frames(Timer.g_iScoreDisplayTick - Timer.g_iScoreAnimationStartTick);
        // a long number may not have come to its end
        m_scoreText.ShowScoreNumber(win);
        m_scoreText.setScoreMove();
        yield return Wait.While(() => !hasWinFlownOff);
    }

    /// <summary>Icons that move stand over the reels, and nothing behind them.</summary>
    private void playIconAnimation(bool[] cells)
    {
        m_reelMgr.EnableAllSloat();
        m_reelMgr.SetSloatDisable(cells);
        m_iconAnimation.playAnimation(cells);
    }

    /// <summary>The win stays on the board until the next spin.</summary>
    private void ArmLineLoop(RoundData round)
    {
        var loop = Panel.g_loopIconAndLineEffect;
        loop.SetNeedRun(true);
        loop.SetLineDataAndOtherIcon(
            [.. round.g_bArrAnimatingStatus],
            new bool[round.g_iArrIcons.Length],
            showOther: false,
            [.. round.g_listLineData.Select(line => line.g_iLineIndex)],
            round.g_listLineData.ToDictionary(line => line.g_iLineIndex, line => line.g_iListLinePosition)
        );
    }
}
