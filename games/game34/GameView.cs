/*
 * Plays a round as one chain of coroutines: the reels spin until the result is in, then come the
 * first game, the jackpot, the bonus rounds and the payout. PlayGame serves the spin and the bonus
 * rounds alike and adds their wins to m_Score, whose total goes to the panel once at the end.
 * ProcessRepeatAni stands apart from this chain, as the panel's callback for replaying wins
 * between spins.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Jux;
using Public;

namespace Game34;

/// <summary>Shows a round: the horses, the lines, a jackpot, and the bonus rounds on the mirrored board.</summary>
public sealed class GameView : RoundView<SpinResult>
{
    /// <summary>Among the steps of the loop between spins; the lines are numbered from 1.</summary>
    private const int HorseStep = 0;

    private const float LoopSeconds = 3.3f;

    // set by the scene

    public GameSpeed_G34 Speed { get; set; } = null!;

    public CBarManager m_BarMgr { get; set; } = null!;

    public CLineManager m_LineMgr { get; set; } = null!;

    public CSmallBarMgr m_SmallBarMgr { get; set; } = null!;

    public CSceneMgr m_SceneMgr { get; set; } = null!;

    public CTitleShow m_Title { get; set; } = null!;

    public CScore m_Score { get; set; } = null!;

    public CJPLogo m_JPLogo { get; set; } = null!;

    public SoundHolder Sounds { get; set; } = null!;

    public void EnterRoom(Machine machine)
    {
        m_SmallBarMgr.ResetAssign(machine.Goals);
        m_BarMgr.ResetAssign(machine.Icons);
        Sounds.StartMusic("music", fade: true);
    }

    protected override void Prepare()
    {
        Speed.SettingSpeedMode(Flow.m_juxGameSpeedMode);
        Panel.StopPressed.Add(m_BarMgr.StopIfKnown);
        var loop = Panel.g_loopIconAndLineEffect;
        (loop.g_dPlayLineAni, loop.showSingleSecond, loop.allAniToSingleAniSecond) = (
            ProcessRepeatAni,
            LoopSeconds,
            LoopSeconds
        );
    }

    protected internal override IEnumerator Play()
    {
        m_LineMgr.Clear();
        m_BarMgr.Play();
        m_SmallBarMgr.Play();
        Sounds.PlaySound("reel", loop: true);
        yield return UntilResult();
        // The spin itself; any further games are the bonus rounds.
        var game = Result.Games[0];
        m_SmallBarMgr.SetResult(Result.Goals);
        yield return PlayGame(game);
        if (Result.JackpotLevel > 0)
            yield return ShowJP(game);
        if (Result.HasBonus)
            yield return PlayBonus(game);
        // The jackpot is not added here, as ShowJP hands Panel.AddScore to the jackpot bar.
        Panel.AddScore(m_Score.Total);
        yield return m_Score.RunScore();

        // Step 0 is the horses and step n is line n: two lines give 0, 1, 2 with horses and 1, 2
        // without, and a board without a win gives an empty list.
        int[] steps = [.. Enumerable.Range(0, game.listLineData.Length + 1).Skip(game.bSkyHorse ? 0 : 1)];
        Panel.g_loopIconAndLineEffect.SetNeedRun(!Result.HasBonus && !GameControlPanel.IsAutoPlay);
        Panel.g_loopIconAndLineEffect.SetLineData(steps, checkLoopStart: false);
    }

    protected internal override IEnumerator StopWithoutResult()
    {
        Sounds.StopSound("reel");
        m_SmallBarMgr.SetResult(null);
        return m_BarMgr.StopAsBefore();
    }

    private IEnumerator PlayGame(GameData game)
    {
        // One array serves both managers, so that lines and reels agree on what a disguised snake
        // looks like.
        var icons = game.DisguiseSnakes();
        m_LineMgr.SetIcon(icons, game.bBonus);
        m_BarMgr.SetResult(icons);
        for (var tick = 0; m_BarMgr.IsRun; tick++)
        {
            // Stopping is allowed from this tick on. Reels that come to rest sooner never allow
            // it, and the lock after the loop holds in both cases.
            if (tick == Speed.g_iCanStopTick)
            {
                Panel.SetCanStop(true);
                m_BarMgr.EnableStopButtons();
            }
            yield return null;
        }
        Sounds.StopSound("reel");
        Panel.SetCanStop(false);

        if (game.bSkyHorse)
        {
            m_Score.AddScore(game.iHorseScore);
            m_SceneMgr.Gallop();
            Sounds.PlaySound("horses");
            yield return m_LineMgr.PlayHorse();
            yield return m_Score.UntilIdle();
        }
        if (game.listLineData.Length > 0 && !game.bBonus)
            Sounds.PlaySound("line");
        yield return m_LineMgr.PlayLine(game.listLineData, m_Score.AddScore);
        yield return m_Score.UntilIdle();
    }

    private IEnumerator ShowJP(GameData game)
    {
        // Started without waiting, so the bar pays while the logo and the lines play; the last
        // yield then waits for whatever is left of it.
        var paying = Run(m_SmallBarMgr.PlayJP(Result.JackpotLevel, Result.JackpotWin, Panel.AddScore));
        m_JPLogo.Show(Result.JackpotWin);
        Sounds.PlaySound("jackpot");
        // Levels count from 1 and 0 means no jackpot, so level 1 reads Goals[0].
        yield return m_LineMgr.PlayLine(game.LinesOf(Result.Goals[Result.JackpotLevel - 1]));
        yield return paying;
    }

    private IEnumerator PlayBonus(GameData trigger)
    {
        // Lets the closing title name the gain of the bonus alone: 300 before and 1100 after shows
        // 800.
        var before = m_Score.Total;
        yield return m_LineMgr.PlayLine(trigger.listBonusLineData);
        m_Title.ShowBonus();
        Sounds.PlaySound("bonus_intro");
        yield return ChangeBoard(toBonus: true);
        Sounds.StartMusic("bonus", fade: true);
        for (var round = 1; round < Result.Games.Length; round++)
        {
            m_Title.ShowRoundNumber(round);
            m_SceneMgr.ShowRound(round);
            Sounds.PlaySound("round");
            yield return PlayGame(Result.Games[round]);
        }
        m_Title.ShowGameOver(m_Score.Total - before);
        Sounds.StartMusic("music", fade: true);
        Sounds.PlaySound("bonus_end");
        yield return ChangeBoard(toBonus: false);
        ShowAgain(trigger);
        yield return m_Score.UntilIdle();
        yield return m_Title.UntilGone();
    }

    /// <summary>The board on which the bonus rounds began stands there again.</summary>
    private void ShowAgain(GameData game)
    {
        m_BarMgr.LightCandles(false);
        m_BarMgr.ResetAssign(game.DisguiseSnakes());
        m_LineMgr.SetIcon(game.DisguiseSnakes(), isBonus: false);
        m_LineMgr.Clear();
    }

    /// <summary>Snakes swallow the symbols, and the empty board turns round.</summary>
    private IEnumerator ChangeBoard(bool toBonus)
    {
        m_LineMgr.PlayBecomBonus();
        m_Score.FadeOut();
        yield return Wait.Frames(15);
        Sounds.PlaySound("swallow");
        // Together the waits make 61 frames. CAniSlot.PlayBonus counts to 60, so a swallowing that
        // starts at once is over before the board turns.
        yield return Wait.Frames(46);
        m_BarMgr.LightCandles(true);
        yield return toBonus ? m_SceneMgr.PlayBonus() : m_SceneMgr.PlayNormal();
        // Changed between FadeOut and FadeIn, so that the score comes back in its new state.
        m_Score.m_bBonus = toBonus;
        m_Score.FadeIn();
    }

    private void ProcessRepeatAni(bool playSound, int[] steps)
    {
        if (playSound)
            Sounds.PlaySound("line");
        if (playSound && steps.Contains(HorseStep))
            Sounds.PlaySound("horses");
        LineData[] lines = [.. steps.Except([HorseStep]).Select(step => Result.Games[0].listLineData[step - 1])];
        m_LineMgr.PlayRepeat(lines, steps.Contains(HorseStep), showsSnakes: steps.Length < 2, playSound);
    }
}
