using System.Collections;
using Engine;
using Games.Kit;

namespace Games.PickRows;

/// <summary>Plays one board: it starts and stops the reels, and shows what has won. Each step is a routine to wait for.</summary>
public class ReelGameController : Component
{
    private Kit.Board board = null!;
    private WinRun winRun = null!;

    // set by the scene

    public SlotScene Kit { get; set; } = null!;

    public GameDataParser Rules { get; set; } = null!;

    public SoundMgr Sounds { get; set; } = null!;

    public Func<int, SymbolRank> RankOf { get; set; } = null!;

    public virtual FlowControlTimer m_flowControlTimer { get; } = new();

    public ReelMgr Mgr => board.Reels;

    /// <summary>The board on which the reels stand or will stop.</summary>
    public RoundData Round { get; private set; } = null!;

    /// <summary>Each winning icon gets a frame.</summary>
    protected virtual bool FramesIcons => true;

    private FlowControlTimer Timer => m_flowControlTimer;

    public virtual void initViews()
    {
        Round = Rules.CreateRoundData(new byte[Board.CellCount], 0);
        board = new(
            Kit,
            Kit.AddReels<Reel>(),
            new(Board.SlotIconTypeCount, RankOf)
            {
                Lines = Rules.Lines,
                HasFrames = FramesIcons,
                // only a game with masks of its own darkens the cells that have not won
                Darkness = 0,
            }
        );
        Mgr.ColumnLanded.Add(_ => Sounds.PlaySound(EGameSound.ReelStop));
        winRun = new(Kit);
    }

    public void setSlotIcons(RoundData round)
    {
        Round = round;
        board.Show(round.g_iArrIcons);
    }

    public virtual IEnumerator startAllReel()
    {
        Sounds.PlaySound(EGameSound.ReelStart);
        board.Start();
        // the start ends in the frame after its last one, and the next step begins in the frame after that
        return Wait.Frames(Timer.g_iReelStartEndTick + 2);
    }

    public virtual IEnumerator stopAllReel(RoundData round)
    {
        Round = round;
        board.Set(round.g_iArrIcons);
        return board.Stop(Timer.StopTicks(round.g_iStartShowFrameReelIndex));
    }

    public IEnumerator StopOnLastBoard()
    {
        Round.g_iStartShowFrameReelIndex = RoundData.NoReel;
        return stopAllReel(Round);
    }

    /// <summary>Icons, lines, and the win that counts up and flies to the panel. No time passes without a win.</summary>
    public IEnumerator ShowResult()
    {
        if (Round.g_lScore == 0)
            yield break;
        yield return Wait.Frames(Timer.g_iIconAnimationStartTick);
        Sounds.PlaySound(EGameSound.NG_Get);
        OnWinShown();
        playIconAnimation(Round.g_bArrAnimatingStatus);
        yield return Wait.Frames(Timer.g_iLineAniStartTick - Timer.g_iIconAnimationStartTick);
        Sounds.PlaySound(EGameSound.Line);
        setLine(Round.LineIndexes);
        yield return Wait.Frames(Timer.g_iIconAniEndTick - Timer.g_iLineAniStartTick);
        yield return RunScore(Round.g_lScore);
    }

    /// <summary>The icons that start a feature celebrate.</summary>
    public IEnumerator startSpecialIconAnim()
    {
        yield return Wait.Frames(Timer.g_iIconAnimationStartTick);
        playIconAnimation(Round.g_bArrSpecialIcon_AnimatingStatus);
        OnSpecialIconsShown();
        yield return Wait.Frames(Timer.g_iBonusAniamtionDuration);
        resetView();
    }

    /// <summary>Icons that move stand over the reels, and nothing behind them.</summary>
    public virtual void playIconAnimation(bool[] cells) => board.Celebrate(cells);

    public void setLine(int[] lines) => board.DrawLines(lines);

    /// <summary>Takes lines and moving icons away.</summary>
    public virtual void ClearBoard() => board.Clear();

    public void resetView()
    {
        ClearBoard();
        winRun.Clear();
    }

    protected virtual void OnWinShown()
    {
        if (Round.g_bMammon)
            Sounds.PlaySound(EGameSound.Laugh);
    }

    protected virtual void OnSpecialIconsShown() { }

    private IEnumerator RunScore(long win)
    {
        yield return Wait.Frames(Timer.g_iScoreAnimationStartTick);
        Sounds.PlaySound(EGameSound.ClaimCoin, loop: true);
        yield return winRun.Show(win, Timer.g_iScoreDisplayTick - Timer.g_iScoreAnimationStartTick);
        Sounds.StopSound(EGameSound.ClaimCoin);
    }
}
