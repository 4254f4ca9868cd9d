/*
 * Leads the view through one result, from the pitch and the spin to the bonus game and the free
 * games. Prepare builds the parts that all later calls use, and Play then runs as a coroutine that
 * waits for each stage before it begins the next. Every win, of lines, pitches or free games, goes
 * through ShowWin, which counts it up and adds it to the panel. The waits between stages come from
 * GameSpeed_G59 or from the constants here.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game59;

/// <summary>Shows a round: the spin and its lines; then the baseball game; and last the free games.</summary>
public sealed partial class Game59Main : RoundView<GameData>
{
    private const string Music = "music";
    private const int startRunScoreTick = 20;
    /// <summary>
    /// Counted from when the lines appear, like the start: ShowWin waits only the 60 frames between
    /// the two.
    /// </summary>
    private const int endRunScoreTick = 80;
    private const int mainGameEndDelayTick = 8;

    /// <summary>For which the icons of a feature celebrate.</summary>
    private const int IconFrames = 60;

    /// <summary>
    /// These fields stay null until Prepare has run, so nothing here may be called before it.
    /// </summary>
    private SoundHolder sounds = null!;
    private GameSpeed_G59 speed = null!;
    private SlotMachine m_slotMachine = null!;
    private AtBat atBat = null!;
    private CountedWin m_Score = null!;
    private Title title = null!;
    private FeatureWin freeWin = null!;
    private FeatureWin bonusWin = null!;
    private Game59FreeGame m_freeGame = null!;
    private Game59BonusGame m_bonusGame = null!;

    /// <summary>Set by the scene.</summary>
    public SlotScene Kit { get; set; } = null!;

    /// <summary>Of the scene that runs by itself; set by it.</summary>
    public TestPanel? TestPanel { get; set; }

    public void EnterRoom(int[] board)
    {
        m_slotMachine.Board.Show(board);
        sounds.StartMusic(Music, fade: true);
    }

    protected override void Prepare()
    {
        // The sounds come first, because most of the parts below take them.
        sounds = new(Kit);
        speed = SpeedOf<GameSpeed_G59>(Scene.Game);
        m_slotMachine = new(Kit, sounds);
        atBat = new(Kit, sounds);
        m_Score = CountedWin.Create(Kit, sounds);
        title = new(Kit, "免費遊戲", "棒球大賽");
        freeWin = new(Kit, "免費遊戲");
        bonusWin = new(Kit, "棒球大賽");
        m_freeGame = new(Kit, sounds);
        m_bonusGame = new(Kit, sounds);
        Kit.Worlds.Curtain = BallCurtain.Create(Kit);
        m_slotMachine.Repeat(Panel.g_loopIconAndLineEffect);
    }

    protected internal override IEnumerator Play()
    {
        atBat.WindUp();
        yield return m_slotMachine.Start();
        yield return KeepSpinning(m_slotMachine.SpinFrames);
        var lines = Result.Main.m_listSingleMissionLineData;
        var hasFeature = Result.HasBonus || Result.HasFreeGames;
        // The result has to be set before Stop, which brings the reels to rest on it.
        m_slotMachine.Board.Set(Result.m_aryMainResult);
        // The throw already knows how the spin ends: a line or a feature makes it a hit.
        atBat.Throw(isHit: lines.Length > 0 || hasFeature);
        yield return m_slotMachine.Stop(atOnce: IsStopPressed, mayExpect: true);
        yield return ShowLines(lines, Result.Main.m_lSingleMissionWinScore);
        if (lines.Length > 0 || hasFeature)
            yield return Wait.Frames(mainGameEndDelayTick);
        // The bonus game comes first and leaves the main board in place, on which the free games
        // then look for their own icons.
        if (Result.HasBonus)
            yield return PlayBonus();
        if (Result.HasFreeGames)
            yield return PlayFreeGames();
        // The lines repeat only after a spin without a feature; otherwise the total of all stages
        // is told.
        if (hasFeature)
            Kit.TellTotal();
        else
            Panel.g_loopIconAndLineEffect.Arm(lines, LineData.CellsOf(lines, Ballpark.Cells));
    }

    protected internal override IEnumerator StopWithoutResult()
    {
        // Runs at the call, before the caller takes the first step of the stop.
        atBat.GiveUp();
        return m_slotMachine.Stop(atOnce: true, mayExpect: false);
    }

    private IEnumerator PlayBonus()
    {
        yield return Announce(Ballpark.Bonus, speed.g_iGame59Main_Update_BonusGamePlayTick01);
        sounds.PlaySound("bonus_title");
        sounds.StartMusic(Game59BonusGame.World);
        yield return ShowTitle("棒球大賽");
        yield return Kit.Worlds.GoTo(Game59BonusGame.World, () => ShowBonus(true));
        // ShowWin is handed over so that the money of each pitch is counted and added during the
        // game; the sum told afterwards adds nothing here.
        yield return m_bonusGame.Play(Result.Bonus, ShowWin, TestPanel is { Result.IsScripted: true });
        yield return bonusWin.Tell(Result.Bonus.Sum(pitch => pitch.Money));
        yield return Kit.Worlds.GoTo("", () => ShowBonus(false));
        // Both waits count from the same start: the music returns at frame 5 and the method ends
        // at frame 30, not 35, by the slower timing.
        var clock = new TickClock();
        yield return clock.Until(speed.g_iGame59Main_Update_BonusGameOverTick01);
        sounds.StartMusic(Music);
        yield return clock.Until(speed.g_iGame59Main_Update_BonusGameOverTick02);
    }

    private void ShowBonus(bool isShown)
    {
        m_slotMachine.Show(!isShown);
        m_bonusGame.Show(isShown);
    }

    /// <summary>The icons of a feature celebrate before it begins.</summary>
    private IEnumerator Announce(int icon, int framesAfter)
    {
        m_slotMachine.Clear();
        sounds.PlaySound("scatter_3");
        // The icons are read from the board and not from Result, so the same call serves the main
        // spin and each free game.
        m_slotMachine.Board.Celebrate(Ballpark.CellsWith(m_slotMachine.Board.Icons, icon));
        yield return Wait.Frames(IconFrames);
        m_slotMachine.Clear();
        yield return Wait.Frames(framesAfter);
    }

    private IEnumerator ShowTitle(string text)
    {
        title.Open(text);
        yield return Wait.Seconds(1.2f);
        title.Close();
    }

    /// <summary>The lines are drawn at once; then their win counts up, and flies to the panel.</summary>
    private IEnumerator ShowLines(LineData[] lines, long win)
    {
        // Without a win there is no wait at all, and the score isn't touched.
        if (win == 0)
            yield break;
        m_slotMachine.ShowLines(lines);
        yield return Wait.Frames(startRunScoreTick);
        yield return ShowWin(win);
    }

    private IEnumerator ShowWin(long win)
    {
        sounds.PlaySound(Kit.IsSmall(win) ? "win_small" : "win_medium");
        m_Score.Count(win, delayed: true);
        yield return Wait.Frames(endRunScoreTick - startRunScoreTick);
        // A count may last longer than the fixed wait, and the score must not fly off before it is
        // complete.
        yield return Wait.While(() => !m_Score.IsRunOver_Add());
        yield return m_Score.FlyOff(coinsAfter: 10);
        // The panel gets the win only after the score has flown to it.
        Panel.AddScore(win);
    }
}
