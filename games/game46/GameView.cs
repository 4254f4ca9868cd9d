/*
 * Plays a round as a chain of coroutines that starts in Play. The reels run until the result is
 * there and stop on the first spin's icons, and its lines and win are shown; the search follows if
 * there is bonus data, and the free games if the result holds more than one spin. Prepare has to
 * run first, since it builds the parts that the other methods use. StopOn and EnterRoom keep board
 * up to date, so that a round without a result can stop on known icons.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Jux;
using TwinWindows;
using static Game46.CDataMgr;
using static TwinWindows.TwinBoard;

namespace Game46;

/// <summary>Shows a round: the base spin, then the search, then the free games.</summary>
public sealed class GameView : RoundView<CGameData>
{
    /// <summary>A spin that wins more than so many times the bet is announced.</summary>
    private const int BigWinTimes = 100;

    private GameSpeed_G46 m_juxGameSpeed = null!;
    private CBarMachine m_BarMachine = null!;
    private CSlotEffectMgr m_EffectMgr = null!;
    private CLineMgr m_LineMgr = null!;
    private WinLoop wins = null!;
    private CScoreMgr m_ScoreMgr = null!;
    private CFreeMgr m_FreeMgr = null!;
    private FeatureWin freeWin = null!;
    private CBonusMain m_BonusMain = null!;
    private BonusTurn m_goBonusTurn = null!;
    private CBigWinMgr m_BigWinMgr = null!;
    private SoundHolder sounds = null!;

    /// <summary>What the reels show, or showed before they started.</summary>
    private int[] board = [];

    /// <summary>Set by the scene.</summary>
    public SlotScene Kit { get; set; } = null!;

    public void EnterRoom(int[] icons)
    {
        wins.Clear();
        // The icons go into board as well, so that even the first spin has something to stop on
        // when no result comes.
        m_BarMachine.Reels.AssignTarget(board = icons);
        sounds.StartMusic("music", fade: true);
    }

    /// <summary>While the scene runs by itself: what the parts can do besides a round.</summary>
    public void DrawTestPanel(GuiColumn gui)
    {
        m_BarMachine.Reels.m_bFreeMode = gui.Toggle("Free mode", m_BarMachine.Reels.m_bFreeMode);
        gui.Button("Stop", m_BarMachine.Stop);
        gui.Button("Stop in 50 frames", () => m_BarMachine.SetStop(50));
        gui.Button("Stop sound", m_BarMachine.PlayStopSoundByOnce);
        gui.Button("Flash", () => Run(m_FreeMgr.PlayFlash(Flow.m_juxGameSpeedMode == EGameSpeedMode.X2)));
        sounds.IsSilent = gui.Toggle("Silent", sounds.IsSilent);
        gui.Button("Low music", () => SoundHolder.SetMusicVol(0.5f));
        gui.Button("Full music", () => SoundHolder.SetMusicVol(1));
    }

    protected override void Prepare()
    {
        m_juxGameSpeed = SpeedOf<GameSpeed_G46>(Scene.Game);
        sounds = new(Kit);
        m_BarMachine = new(Kit, sounds, m_juxGameSpeed);
        m_EffectMgr = new(Kit, m_BarMachine.Reels);
        // Run starts the effect as a routine of its own, so the reels need not wait for it.
        m_BarMachine.WildColumnLanded.Add(reel => Run(m_EffectMgr.PlayColWild(reel)));
        m_LineMgr = new(Kit, Scene.Windows, sounds);
        m_ScoreMgr = new(Kit, sounds);
        m_FreeMgr = new(Kit);
        freeWin = new(Kit, "免費遊戲", "#c080ff");
        // Takes the same score popup that the spins use, and lifts it while the search is open.
        m_BonusMain = new(Kit, sounds, m_ScoreMgr);
        m_goBonusTurn = new(Kit);
        m_BigWinMgr = new(Kit);
        wins = new(Panel.g_loopIconAndLineEffect, m_LineMgr, m_EffectMgr, Rules)
        {
            KeepsSingleLine = true,
            WildsHeard = () => sounds.PlaySound("wild"),
        };
    }

    protected internal override IEnumerator Play()
    {
        wins.Clear();
        m_BarMachine.Play();
        yield return UntilResult();
        var first = Result.m_NormalDatas[0];
        var isPlain = Result is { m_NormalDatas.Length: 1, HasBonus: false };
        // Armed before the reels stop. If a search or free games follow, isNeeded is false, as
        // both clear the loop when they begin.
        wins.Arm(first.ListLineData, first.ListWild, isNeeded: isPlain);
        yield return StopOn(first.ListIcons);
        yield return LinePlay(first, isFree: false);
        if (Result.m_BonusData is { } bonus)
            yield return BonusGame(first, bonus);
        // Entry 0 is the base spin, so a length of 1 means no free games and a length of 11 means
        // ten.
        if (Result.m_NormalDatas.Length > 1)
        {
            yield return FreeGames(first);
            Kit.TellTotal();
        }
    }

    /// <summary>
    /// No new icons have come, so board still holds those from before the reels started.
    /// </summary>
    protected internal override IEnumerator StopWithoutResult() => StopOn(board);

    protected internal override void HandOver() => Panel.RunScoreAfterFlash(alwaysFlash: false, delay: 0);

    protected internal override void OnRoundEnd() => m_ScoreMgr.Reset();

    private IEnumerator StopOn(int[] icons) => m_BarMachine.StopOn(board = icons);

    private IEnumerator LinePlay(NormalGameData spin, bool isFree)
    {
        // Without lines there is only a short wait, and the score is left alone: a win is counted
        // only for a spin that has lines.
        if (spin.ListLineData.Length == 0)
        {
            // The speed table can give 0 here, and the + 1 still leaves a wait of one frame.
            yield return Wait.Frames(m_juxGameSpeed.g_iGame46Main_NoLinePlayToBonusGameWaitTick + 1);
            yield break;
        }
        m_EffectMgr.PlayEffect(spin.ListWild, INT_WILD_ICON);
        sounds.PlaySound("wild");
        yield return m_LineMgr.Play(spin.ListLineData);
        // Multiplied as long, so that the product can't overflow an int. The limit itself doesn't
        // count as big: at a bet of 50, a win of 5000 is not announced and 5001 is.
        var isBig = spin.lWinMoney > (long)BigWinTimes * Panel.TotalBetValue;
        if (isBig)
        {
            yield return Wait.Frames(5);
            m_BigWinMgr.Play();
            sounds.PlaySound("win_large");
            yield return Wait.Frames(60);
            m_BigWinMgr.FadeOut();
        }
        sounds.PlaySound("win_small");
        // lWinMoney already includes the doubling of a free spin: a win of 200 pops up as 100 and
        // then turns into 200.
        yield return m_ScoreMgr.PlayNumber(spin.lWinMoney, isDoubled: isFree);
        Panel.ScoreValue += spin.lWinMoney;
        yield return Wait.Frames((isBig ? 15 : m_juxGameSpeed.g_iGame46Main_LinePlayToBonusGameTick) + 1);
    }

    private IEnumerator BonusGame(NormalGameData first, BonusGameData bonus)
    {
        wins.Clear();
        m_EffectMgr.PlayEffect(CellsOf(first.ListIcons, INT_BONUS_ICON), INT_BONUS_ICON);
        sounds.PlaySound("scatter_5");
        yield return Wait.Frames(70);
        sounds.PlaySound("bonus_intro");
        sounds.StartMusic("bonus");
        yield return m_goBonusTurn.Cover();
        yield return m_BonusMain.Play(bonus);
        // The sum is only shown on the curtain. CBonusMain.Play has already added each round's win
        // to the panel.
        yield return m_goBonusTurn.Cover(won: bonus.ListRounds.Sum(round => round.iWinMoney));
        // Cover ends once nothing behind it can be seen, so the search gives way to the reels
        // unnoticed.
        m_BonusMain.Hide();
        m_EffectMgr.Idle();
        yield return Wait.Frames(30);
        sounds.StartMusic("music", fade: true);
        yield return Wait.Frames(40);
    }

    private IEnumerator FreeGames(NormalGameData first)
    {
        wins.Clear();
        m_EffectMgr.PlayEffect(Rules.FreeCells(first.ListIcons), INT_FREE_ICON);
        sounds.PlaySound("free_intro");
        sounds.StartMusic("free", fade: true);
        yield return Wait.Frames(30);
        // The sign counts from the base spin's icons, while the loop below runs over the spins in
        // the result. Both must agree for the sign to reach 0 on the last game: with 3 games it
        // reads 2, 1 and 0 as the spins start.
        m_FreeMgr.FadeIn(Rules.GetFreeNum(first.ListIcons), 25);
        yield return Wait.Frames(45);
        m_FreeMgr.ShowLogo();
        yield return Wait.Frames(25);
        for (var game = 1; game < Result.m_NormalDatas.Length; game++)
        {
            yield return FreePlay(Result.m_NormalDatas[game], isLogoShown: game == 1);
            yield return Wait.Frames(game < Result.m_NormalDatas.Length - 1 ? 5 : 0);
        }
        m_FreeMgr.MinusFreeTimes();
        // Skip(1) leaves out the base spin, whose win is not part of the free total. LinePlay has
        // put the single wins into the score by now.
        yield return freeWin.Tell(Result.m_NormalDatas.Skip(1).Sum(spin => spin.lWinMoney));
        sounds.StartMusic("music", fade: true);
        yield return Wait.Frames(30);
        m_FreeMgr.FadeOut(25);
        yield return Wait.Frames(40);
    }

    private IEnumerator FreePlay(NormalGameData spin, bool isLogoShown)
    {
        wins.Clear();
        // The hands race from before the sign changes until the reels have stopped.
        m_FreeMgr.m_Clock.m_bPlay = true;
        sounds.PlaySound("clock");
        // FreeGames has raised the sign before the first game and waited for it, so only later
        // games raise it here, and they wait a little longer.
        if (!isLogoShown)
            m_FreeMgr.ShowLogo();
        yield return Wait.Frames(isLogoShown ? 10 : 15);
        m_FreeMgr.MinusFreeTimes();
        yield return Wait.Frames(15);
        m_FreeMgr.HideLogo();
        m_BarMachine.Play();
        yield return StopOn(spin.ListIcons);
        m_FreeMgr.m_Clock.m_bPlay = false;
        yield return LinePlay(spin, isFree: true);
    }
}
