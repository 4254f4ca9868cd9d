using System.Collections;
using Engine;
using Public;

namespace Games.Kit;

/// <summary>
/// Takes a <see cref="Series{TRound}"/> from board to board: it counts the free games, shows each win on the label, and
/// ends with the server's total. A game spins its reels, and says how its three notices come and go.
/// </summary>
public abstract class SeriesView<TRound> : RoundView<Series<TRound>>
    where TRound : SeriesRound
{
    private const int g_iScoreFadeOutTick = 5;
    private const int g_iFinalScoreStartTick = 5;

    private WinRun winRun = null!;
    private CWinShowMgr m_winShowMgr = null!;

    // set by the scene

    public SlotScene Kit { get; set; } = null!;

    public SeriesRules<TRound> Rules { get; set; } = null!;

    /// <summary>Gives a notice the game's light and ornaments.</summary>
    public Func<Notice, Notice> DressNotice { get; set; } = notice => notice;

    /// <summary>From the first notice of a spin until its last one.</summary>
    public bool InFreeGame { get; private set; }

    /// <summary>The board on which the reels stand or will stop.</summary>
    protected TRound Round { get; set; } = null!;

    /// <summary>The spin was left earlier, and its first board is not played again.</summary>
    protected bool IsResumed { get; private set; }

    protected TimedNotice StartNotice { get; private set; } = null!;

    protected TimedNotice MoreNotice { get; private set; } = null!;

    protected TimedNotice ResultNotice { get; private set; } = null!;

    /// <summary>The panel's score as a resumed spin begins.</summary>
    protected virtual long ScoreOnResume => Result.Collected;

    /// <summary>The last notice tells all that the spin has won, and not what the free games have brought.</summary>
    protected virtual bool TellsWholeRound => false;

    /// <summary>Puts the first board on the reels.</summary>
    public abstract void ReceiveFirstPacket(TRound round);

    protected internal override IEnumerator Play()
    {
        IsResumed = false;
        OnClickSpin();
        yield return PlayRound(0);
        yield return PlayFreeGames();
    }

    protected internal override IEnumerator Resume()
    {
        IsResumed = true;
        Panel.ScoreValue = ScoreOnResume;
        return PlayFreeGames();
    }

    protected override void Prepare()
    {
        (winRun, m_winShowMgr) = (new(Kit), Kit.AddWinBox());
        m_winShowMgr.SetVisible(false);
        Panel.g_loopIconAndLineEffect.g_dCloseWinShow = m_winShowMgr.FadeOut;
        var ending = new Notice("免費遊戲結束")
        {
            Button = "返回",
            Count = "次免費遊戲",
            Sum = TellsWholeRound ? Notice.WholeRound : "",
        };
        StartNotice = new(Kit, DressNotice(new("免費遊戲") { Button = "開始", Unit = "次" }));
        MoreNotice = new(Kit, DressNotice(new("再加免費遊戲") { Unit = "次" }));
        ResultNotice = new(Kit, DressNotice(ending));
    }

    protected abstract void OnClickSpin();

    /// <summary>From the start of the reels until the board's win is in the panel. The first one waits for the result.</summary>
    protected abstract IEnumerator PlayRound(int index);

    /// <summary>No icon celebrates any more, and none is dark.</summary>
    protected abstract void RestBoard();

    /// <summary>The icons of <see cref="Round"/> that have won free games celebrate.</summary>
    protected abstract IEnumerator CelebrateFreeGame();

    protected abstract IEnumerator ShowFreeGameNotice(int count);

    protected abstract IEnumerator ShowMoreFreeGameNotice(int count);

    /// <param name="win">See <see cref="TellsWholeRound"/>.</param>
    protected abstract IEnumerator ShowFreeGameResult(int count, long win);

    /// <summary>A free game is about to begin, and any notice has gone.</summary>
    /// <param name="shown">The board that still stands on the reels.</param>
    protected virtual IEnumerator BetweenBoards(int shown) => Wait.Frames(0);

    protected virtual void OnLastRound() { }

    /// <summary>All has been shown, and the panel holds the client's own count.</summary>
    protected virtual IEnumerator BeforeFinalScore() => Wait.Frames(0);

    /// <summary>Takes the last win's box away, and ends the loop over its lines.</summary>
    protected void ClearWin()
    {
        Panel.g_loopIconAndLineEffect.CancelLoop();
        m_winShowMgr.FadeOut(g_iScoreFadeOutTick);
    }

    /// <summary>The lines of a spin without free games are shown one by one until the next spin.</summary>
    protected void ArmWinLoop()
    {
        if (Result.Rounds.Length == 1)
            Panel.g_loopIconAndLineEffect.Arm(Round.g_listLineData, Round.g_bArrAnimatingStatus);
    }

    /// <summary>The round's win counts up among coins for so many frames, and flies to the panel.</summary>
    protected IEnumerator RunScore(int frames)
    {
        var win = Round.g_lScore;
        yield return winRun.Show(win, frames);
        Panel.ScoreValue += win;
    }

    /// <summary>Every board behind the first, as far as there are boards, and the end of the spin.</summary>
    private IEnumerator PlayFreeGames()
    {
        var rounds = Result.Rounds;
        var course = new FreeGames
        {
            Announce = (board, _) => Award(rounds[board].g_iFreeGameCount, isSeen: IsResumed && board == 0),
            ShowLeft = Panel.setFreeSpinCount,
            Between = BetweenBoards,
            PlayBoard = PlayRound,
        };
        yield return course.Play(Array.ConvertAll(rounds, round => round.g_iFreeGameCount));
        OnLastRound();
        if (rounds.Length > 1)
            Panel.closeFreeSpinSign();
        if (InFreeGame)
        {
            RestBoard();
            var freeWin = rounds.Skip(1).Sum(round => round.g_lScore);
            yield return ShowFreeGameResult(course.Total, TellsWholeRound ? Panel.ScoreValue : freeWin);
        }
        InFreeGame = false;
        yield return BeforeFinalScore();
        yield return Wait.Frames(g_iFinalScoreStartTick);
        // these games take the server's word without comparing; a tester's boards come without a total
        if (!GameControlPanel.OfflineMode && Result.Win is { } win)
            Panel.ScoreValue = win;
    }

    private IEnumerator Award(int count, bool isSeen)
    {
        if (!isSeen)
            yield return CelebrateFreeGame();
        if (InFreeGame)
        {
            yield return ShowMoreFreeGameNotice(count);
            yield break;
        }
        InFreeGame = true;
        yield return ShowFreeGameNotice(count);
        Flow.Send(Heads.SpecialGame);
    }
}
