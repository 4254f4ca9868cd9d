using System.Collections;
using Engine;
using Games.Kit;
using Public;
using static Games.StayingWilds.FlowControlTimer;

namespace Games.StayingWilds;

/// <summary>The steps that these games show alike: reels, winning icons, the win, icons that turn wild, and notices.</summary>
public abstract class BoardView : RoundView<SpinResult>
{
    private const float LoopSeconds = 3;

    private WinRun winRun = null!;

    // set by the scene

    public SlotScene Kit { get; set; } = null!;

    public GameData Rules { get; set; } = null!;

    public WildBoard Board { get; set; } = null!;

    public SoundHolder m_soundMgr { get; set; } = null!;

    /// <summary>Gives a notice the game's light and ornaments.</summary>
    public Func<Notice, Notice> DressNotice { get; set; } = notice => notice;

    protected TimedNotice StartNotice { get; private set; } = null!;

    protected TimedNotice ResultNotice { get; private set; } = null!;

    protected static bool IsMusicPlaying => AudioPlayer._instance is { _bIsMusicPlaying: true };

    private TimedNotice MoreNotice { get; set; } = null!;

    /// <summary>Puts a board on the reels at once.</summary>
    public void EnterRoom(RoundData round) => Board.Show(round.g_iArrIcons);

    protected override void Prepare()
    {
        winRun = new(Kit);
        StartNotice = AddNotice(new("免費遊戲") { Button = "開始", Unit = "次" });
        MoreNotice = AddNotice(new("再加免費遊戲") { Unit = "次" });
        ResultNotice = AddNotice(new("免費遊戲結束") { Button = "返回", Sum = Notice.WholeRound });
        var loop = Panel.g_loopIconAndLineEffect;
        (loop.showSingleSecond, loop.allAniToSingleAniSecond) = (LoopSeconds, LoopSeconds);
        Board.Repeat(loop);
        // icons celebrate until others do
        loop.g_dStopAllAni = Board.Lines.stopLine;
    }

    protected internal override IEnumerator StopWithoutResult()
    {
        Board.Set(Board.Icons);
        return StopReels();
    }

    protected internal override void HandOver()
    {
        base.HandOver();
        if (!GameControlPanel.IsAutoPlay)
            SoundHolder.StopMusic(fade: true);
    }

    protected TimedNotice AddNotice(Notice notice) => new(Kit, DressNotice(notice));

    protected void InitGame()
    {
        Board.Release();
        Panel.g_loopIconAndLineEffect.CancelLoop();
    }

    protected virtual IEnumerator SpinReels()
    {
        Board.Start();
        return KeepSpinning(Tempo.Spin);
    }

    protected IEnumerator StopReels() => Board.Stop(Tempo);

    /// <summary>The winning icons celebrate, and their lines are drawn.</summary>
    protected void ShowLines(RoundData round)
    {
        Board.Celebrate(round.g_bArrAnimatingStatus);
        Board.DrawLines(round.g_listLineData);
    }

    /// <summary>Counts a win, if it is one, and adds it to the panel's score.</summary>
    protected IEnumerator RunScore(long win)
    {
        yield return Wait.Frames(Tempo.BeforeCount);
        if (win >= 1)
            yield return winRun.Show(win, Tempo.Count);
        Panel.ScoreValue += win;
    }

    /// <summary>The notice of more free games comes and goes.</summary>
    protected IEnumerator ShowGetFreeGame(int count)
    {
        MoreNotice.Open(count);
        yield return Wait.Frames(g_iDelayGetFreeGameTick);
        MoreNotice.Close();
        yield return MoreNotice.UntilGone();
    }

    /// <summary>The win stays on the board until the next spin.</summary>
    protected void ArmLineLoop(RoundData round) =>
        Panel.g_loopIconAndLineEffect.Arm(round.g_listLineData, round.g_bArrAnimatingStatus);
}
