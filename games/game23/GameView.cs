/*
 * Plays a round on the screen as a chain of coroutines. Play starts the reels, waits for Result,
 * shows Boards[0] as the paid board, and then runs the free games and the wheel if the result has
 * them. Paid and free boards alike go through ShowBoard, which stops the reels, hands over the
 * pieces, draws the lines and counts the win. CountWin adds to Panel.ScoreValue, so a feature's
 * total is the score after it less the score before.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Jux;

namespace Game23;

/// <summary>Shows a round: the paid board, the free games, and the turns of the wheels.</summary>
public sealed class GameView : RoundView<GameData>
{
    private const string WheelName = "寶石輪盤";
    private const int startRunScoreTick = 10;
    private const int startHideScoreTick = 60;
    private const int nextFreeGameDelayTick = 10;

    /// <summary>Stands there when free games begin: the largest giant that there is.</summary>
    private static readonly int[] FreeBoard = [0, 5, 2, 4, .. Enumerable.Repeat(Icons.Wild, 16)];

    private SlotBarMgr reels = null!;
    private SingleIconMgr m_SingleIconMgr = null!;
    private TrailLineMgr m_TrailLineMgr = null!;
    private FreeGameTransitionMgr m_FreeGameTransitionMgr = null!;
    private WheelMgr m_BonusGameWheelMgr = null!;
    private Curtain gems = null!;
    private Title title = null!;
    private WinRun winRun = null!;
    private FeatureWin freeWin = null!;
    private FeatureWin wheelWin = null!;
    /// <summary>
    /// The room's first board or the latest paid one. Free boards are not stored here, so the reels
    /// can return to it after the free games or when no result comes.
    /// </summary>
    private int[] lastIcons = [];

    // set by the scene

    public SlotScene Kit { get; set; } = null!;

    public SoundHolder Sounds { get; set; } = null!;

    public void EnterRoom(int[] icons)
    {
        reels.SetIcon(lastIcons = icons);
        Sounds.StartMusic("music", fade: true);
    }

    /// <summary>
    /// Kit and Sounds must be set before this runs, since the helpers are created from them.
    /// </summary>
    protected override void Prepare()
    {
        reels = SlotBarMgr.Create(Kit, Sounds);
        m_SingleIconMgr = SingleIconMgr.Create(Kit, Sounds);
        m_TrailLineMgr = TrailLineMgr.Create(Kit, Sounds);
        m_TrailLineMgr.m_nIntervalTick = SpeedOf<GameSpeed_G23>(Scene.Game).g_iLineMgr_IntervalTick;
        // Ties the symbols to the lines: whenever the trail manager shows a frame, the symbol
        // manager is called as well.
        m_TrailLineMgr.onShowFrameEffect.Add(m_SingleIconMgr.showSingleIcon);
        m_FreeGameTransitionMgr = FreeGameTransitionMgr.Create(Kit, Sounds);
        m_BonusGameWheelMgr = WheelMgr.Create(Kit, Sounds);
        gems = Curtain.Swarm(Kit, "#2a0a5a", "gem_05", "gem_06", "gem_04", "gem_07", "gem_08");
        title = new(Kit, WheelName);
        winRun = new(Kit);
        (freeWin, wheelWin) = (new(Kit, "免費遊戲"), new(Kit, WheelName, "#c080ff"));
        var loop = Panel.g_loopIconAndLineEffect;
        (loop.g_dPlayLineAni, loop.g_dStopAllAni) = (RepeatLines, Clear);
    }

    protected internal override IEnumerator Play()
    {
        Clear();
        reels.StartRun();
        yield return UntilResult();
        var paid = Result.Boards[0];
        var loop = Panel.g_loopIconAndLineEffect;
        // The lines repeat only if nothing follows the paid board, as a feature changes what
        // stands beneath them.
        loop.SetNeedRun(!Result.HasFreeGames && !Result.HasBonus);
        loop.SetLineData([.. Enumerable.Range(0, paid.Lines.Length)], checkLoopStart: false);
        yield return ShowBoard(paid, spinFrames: 0);
        lastIcons = paid.Icons;
        // Free games come before the wheel. Their exit lays the paid board back, and the wheel's
        // announcement needs that board's symbols.
        if (Result.HasFreeGames)
            yield return PlayFreeGames();
        if (Result.HasBonus)
            yield return PlayWheel();
    }

    /// <summary>
    /// Always hurried, so the plan is a single group of all five reels, which come to rest together
    /// on the last board.
    /// </summary>
    protected internal override IEnumerator StopWithoutResult() => reels.Stop(lastIcons, () => true);

    /// <summary>Between rounds.</summary>
    private void RepeatLines(bool isHeard, int[] lines)
    {
        var paid = Result.Boards[0];
        foreach (var line in lines)
            m_TrailLineMgr.PlayLineAni(paid.Lines[line]);
        if (!isHeard)
            return;
        if (lines.Length > 1)
            Sounds.PlaySound("line");
        // The sound follows the win of the whole board, whichever lines are being shown.
        PlayPrizeSound(paid.WinOf(Panel.TotalBetValue));
    }

    /// <summary>
    /// Called before the reels start or another board is laid, so that no line or symbol effect
    /// outlives its board.
    /// </summary>
    private void Clear()
    {
        m_TrailLineMgr.StopAll();
        m_SingleIconMgr.resetScreen();
    }

    /// <summary>The reels stop on a board, and what it wins is counted.</summary>
    private IEnumerator ShowBoard(SlotRoundData board, int spinFrames)
    {
        yield return KeepSpinning(spinFrames);
        // The button is asked again while the reels stop, so a press halfway stops those that
        // still run.
        yield return StopOneByOne(reels.Stop(board.Icons, () => IsStopPressed));
        // Comes before the exit for boards without lines, because announcing a feature needs the
        // pieces even if nothing was won. It also precedes SetLine, whose frames call the symbol
        // manager.
        m_SingleIconMgr.setData(reels.Pieces, LineData.CellsOf(board.Lines, board.Icons.Length));
        if (board.Lines.Length == 0)
            yield break;
        var win = board.WinOf(Panel.TotalBetValue);
        // Started without being waited for, so the win is counted while the lines are still drawn.
        Run(m_TrailLineMgr.SetLine(board.Lines));
        yield return Wait.Frames(startRunScoreTick);
        PlayPrizeSound(win);
        yield return CountWin(win, startHideScoreTick);
    }

    /// <summary>
    /// At a total bet of 100, a win of 199 is small, 200 to 999 medium, and 1000 or more large. The
    /// long factors keep the products in 64 bits.
    /// </summary>
    private void PlayPrizeSound(long win) =>
        Sounds.PlaySound(
            win < 2L * Panel.TotalBetValue ? "win_small"
            : win < 10L * Panel.TotalBetValue ? "win_medium"
            : "win_large"
        );

    /// <summary>
    /// The score rises only after the count has been shown. No other method of this class changes
    /// it.
    /// </summary>
    private IEnumerator CountWin(long win, int frames)
    {
        yield return winRun.Show(win, frames);
        Panel.ScoreValue += win;
    }

    private IEnumerator PlayFreeGames()
    {
        var before = Panel.ScoreValue;
        // The list starts with the paid board's free games, so number 0 means entering; a higher
        // number is a free board that has brought more.
        yield return new FreeGames
        {
            Announce = (number, left) => number == 0 ? EnterFreeGames(left) : AddFreeGames(number, left),
            ShowLeft = Panel.setFreeSpinCount,
            PlayBoard = PlayFreeGame,
        }.Play([.. Result.Boards.Select(board => board.FreeGames)]);
        Panel.closeFreeSpinSign();
        yield return Wait.Frames(10);
        yield return freeWin.Tell(Panel.ScoreValue - before);
        yield return m_FreeGameTransitionMgr.playExit(() =>
        {
            Clear();
            // The mode must change before SetIcon, which melts the icons by it: the paid board has
            // giants of 2×2, not of three and four.
            reels.m_FreeGameMode = false;
            reels.SetIcon(lastIcons);
            // a server may send the wheel as well, which this board's rings then announce
            m_SingleIconMgr.setData(reels.Pieces, []);
        });
    }

    private IEnumerator EnterFreeGames(int games)
    {
        yield return Announce(Icons.Free, "call_free");
        yield return m_FreeGameTransitionMgr.playEnter(
            games,
            () =>
            {
                Clear();
                // Set before the board is laid, so that its sixteen wilds melt into one giant of
                // 4×4 beside the first reel.
                reels.m_FreeGameMode = true;
                reels.SetIcon(FreeBoard);
            }
        );
        yield return Wait.Frames(20);
    }

    /// <summary>The sign counts them up, one after the other.</summary>
    private IEnumerator AddFreeGames(int number, int left)
    {
        m_FreeGameTransitionMgr.PlayFirework();
        Clear();
        yield return m_SingleIconMgr.setSingleIconsShowInSequence(Icons.Free);
        // The new games are already contained in left. With 7 left, of which 3 are new, the sign
        // shows 5, 6 and 7.
        for (var shown = left - Result.Boards[number].FreeGames + 1; shown <= left; shown++)
        {
            yield return Wait.Frames(6);
            Sounds.PlaySound("free_one");
            Panel.setFreeSpinCount(shown);
        }
        yield return Wait.Frames(60);
        m_FreeGameTransitionMgr.StopFirework();
    }

    private IEnumerator PlayFreeGame(int number)
    {
        Clear();
        reels.StartRun();
        // The result is already known here, so these frames give the reels a visible spin that the
        // wait for the server gives a paid board.
        yield return ShowBoard(Result.Boards[number], spinFrames: 20);
        yield return Wait.Frames(nextFreeGameDelayTick);
    }

    /// <summary>The symbols that have brought a feature show themselves.</summary>
    private IEnumerator Announce(int icon, string sound)
    {
        Clear();
        Sounds.PlaySound(sound);
        yield return m_SingleIconMgr.setSingleIconsShowInSequence(icon);
        yield return Wait.Frames(60);
    }

    private IEnumerator PlayWheel()
    {
        var before = Panel.ScoreValue;
        yield return Announce(Icons.Bonus, "call_bonus");
        title.Open(WheelName);
        yield return Wait.Frames(60);
        title.Close();
        // The first round is set up behind the curtain, which is why the loop below calls
        // ChangeNext only from the second round on, with numbers counted from 1.
        yield return ChangeWorld("wheel", "bonus_intro", () => m_BonusGameWheelMgr.Open(Result.Wheel[0]));
        foreach (var (number, round) in Result.Wheel.Index())
        {
            if (number > 0)
                yield return m_BonusGameWheelMgr.ChangeNext(round, number + 1);
            yield return m_BonusGameWheelMgr.Play();
            yield return Wait.Frames(10);
            yield return m_BonusGameWheelMgr.ShowPrizes();
            yield return Wait.Frames(10);
            // A round may pay nothing; then there is no sound and no count, and only the lights go
            // out.
            if (round.Pay > 0)
            {
                Sounds.PlaySound("wheel_prize");
                // Cast before multiplying, so the product cannot overflow an int. A pay of 5 at a
                // total bet of 100 counts 500.
                yield return CountWin((long)round.Pay * Panel.TotalBetValue, 70);
            }
            m_BonusGameWheelMgr.StopLights();
            yield return Wait.Frames(10);
        }
        Sounds.PlaySound("wheel_over");
        yield return Wait.Frames(30);
        yield return wheelWin.Tell(Panel.ScoreValue - before);
        yield return ChangeWorld("", "bonus_end", m_BonusGameWheelMgr.Close);
    }

    /// <summary>
    /// An empty name means the base game; another name serves for both the world and its music.
    /// There is no yield here, so the change starts at the call itself, and the returned wait ends
    /// when the last callback sets isDone.
    /// </summary>
    private IEnumerator ChangeWorld(string world, string sound, Action onCovered)
    {
        var isDone = false;
        SoundHolder.StopMusic(fade: true);
        Sounds.PlaySound(sound);
        Kit.Worlds.Curtain = gems;
        Kit.Worlds.Change(
            world,
            () =>
            {
                // Runs while the curtain covers the screen, so the player does not see effects
                // vanish or the board come and go.
                Clear();
                Kit.ShowBoard(world == "");
                onCovered();
                Sounds.StartMusic(world == "" ? "music" : world);
            },
            () => isDone = true
        );
        return Wait.While(() => !isDone);
    }
}
