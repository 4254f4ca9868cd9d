using System.Collections;
using Engine;
using Game.Tool;
using Games.Kit;
using Public;

namespace Game240;

/// <summary>The steps that this game and those built on it show alike: reels, winning icons, the win, and icons that turn wild.</summary>
public abstract class BoardView : RoundView<SpinResult>
{
    private const float LoopSeconds = 3;

    private bool hasWinFlownOff;

    // set by the scene

    public GameData Rules { get; set; } = null!;

    public BoardShape Shape { get; set; } = null!;

    public ReelMgr m_reelMgr { get; set; } = null!;

    public IconAnimation m_iconAnimation { get; set; } = null!;

    public DrawLine Lines { get; set; } = null!;

    public CoinEffect m_coinEffect { get; set; } = null!;

    public ScoreText m_scoreText { get; set; } = null!;

    public CWinShowMgr m_winShowMgr { get; set; } = null!;

    public MessageMgr m_messageMgr { get; set; } = null!;

    /// <summary>Changes to the scenery of the free games, and back.</summary>
    public Action<bool> ShowFreeWorld { get; set; } = _ => { };

    public SoundMgr m_soundMgr { get; set; } = null!;

    public FlowControlTimer m_flowControlTimer { get; set; } = new();

    protected FlowControlTimer Timer => m_flowControlTimer;

    /// <summary>The round on which the reels stand or will stop.</summary>
    protected RoundData? m_currentRoundData { get; private set; }

    /// <summary>Puts a board on the reels at once.</summary>
    public void ShowBoard(RoundData round)
    {
        m_currentRoundData = round;
        m_reelMgr.SetIcon(round.g_iArrIcons);
    }

    protected override void Prepare()
    {
        m_reelMgr.Init(Shape);
        m_iconAnimation.init(Rules.getInitialGameData());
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

    protected void InitGame()
    {
        m_winShowMgr.FadeOut(0);
        m_iconAnimation.CloseAndStopAllAni();
        m_reelMgr.EnableAllSloat();
        Lines.stopLine();
        m_scoreText.reset();
        Panel.g_loopIconAndLineEffect.CancelLoop();
    }

    protected void SetRoundData(RoundData round)
    {
        m_currentRoundData = round;
        m_reelMgr.SetSloatTarget(round.g_iArrIcons);
        m_iconAnimation.setAnimationAtlas(round.g_iArrIcons, round.g_barrDonCloseIcon);
    }

    protected virtual IEnumerator SpinReels()
    {
        yield return Wait.Frames(Timer.g_iReelStartTick);
        m_reelMgr.StartAllReel();
        yield return KeepSpinning(Timer.g_iReelSpinDuration);
    }

    protected IEnumerator StopReels() => m_reelMgr.StopInTurn(Timer.g_iarrReelStopTick);

    /// <summary>The winning icons celebrate, and their lines are drawn.</summary>
    protected void ShowLines(RoundData round)
    {
        playIconAnimation(round.g_bArrAnimatingStatus);
        Lines.runLine([.. round.g_listLineData.Select(line => line.g_iLineIndex)]);
    }

    /// <summary>Counts a win, if it is one, and adds it to the panel's score.</summary>
    protected IEnumerator RunScore(long win)
    {
        yield return Wait.Frames(Timer.g_iScoreAnimationStartTick);
        if (win >= 1)
            yield return CountUp(win);
        m_scoreText.reset();
        m_coinEffect.moveToTarget();
        Panel.ScoreValue += win;
    }

    protected void ShowFreeGamesLeft(int left)
    {
        if (left < 1)
            Panel.ShowFreeSpinCompletedText();
        else
            Panel.setFreeSpinCount(left);
    }

    /// <summary>The notice of more free games comes and goes.</summary>
    protected IEnumerator ShowGetFreeGame(int count)
    {
        m_messageMgr.ShowGetFreeGame(count);
        for (var frame = 0; frame < Timer.g_iDelayGetFreeGameTick && m_messageMgr.AwaitsButton; frame++)
            yield return null;
        if (m_messageMgr.AwaitsButton)
            m_messageMgr.CloseGetFreeGame();
        yield return Wait.While(() => m_messageMgr.IsShowing);
    }

    protected IEnumerator ChangeToWild(bool[] cells)
    {
        yield return Wait.Frames(Timer.g_iFreeGameIconToWildStartTick);
        m_iconAnimation.PlayFreeGameIconToWild(cells);
        m_reelMgr.SetSloatDisable(cells);
        yield return Wait.Frames(Timer.g_iFreeGameIconToWildEndTick - Timer.g_iFreeGameIconToWildStartTick);
        m_iconAnimation.StopFreeGameToWild();
        ClearBoard();
    }

    /// <summary>Only the special wilds stay.</summary>
    protected void ClearBoard()
    {
        m_iconAnimation.stopAnimation();
        m_reelMgr.EnableAllSloat();
        Lines.stopLine();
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
    protected void playIconAnimation(bool[] cells)
    {
        m_reelMgr.EnableAllSloat();
        m_reelMgr.SetSloatDisable(cells);
        m_iconAnimation.playAnimation(cells);
    }

    /// <summary>The win stays on the board until the next spin.</summary>
    protected void ArmLineLoop(RoundData round) =>
        Panel.g_loopIconAndLineEffect.Arm([.. round.g_listLineData], round.g_bArrAnimatingStatus);
}
