/*
 * Plays one result from start to end. Play sets the reels running, waits for the result, and then
 * takes its rounds in order: SpinTo brings the reels to rest on a round, ShowWin tells what it
 * won, and the sum goes to the panel's score. In a bonus, round 0 is played on the road and round
 * 1 raises the stage, which stays up after Play until EndShow takes it down. The scene must set
 * the managers before Prepare hooks up the panel.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Jux;

namespace Game08;

/// <summary>Shows a result: its rounds one after another, with a fight beside them or on the bonus stage.</summary>
public sealed class GameView : RoundView<SpinResult>
{
    private const int LastingFireTick = 70;
    private const int DarkFrames = 10;

    /// <summary>For which the monkey king lies under the palm before the levels' win is told.</summary>
    private const int BuriedFrames = 60;

    private GameSpeed_G08 m_juxGameSpeed = null!;
    /// <summary>
    /// True only while SpinTo waits for the reels; a press on stop at another time is ignored.
    /// </summary>
    private bool mayStop;

    // set by the scene

    public CBarManager m_barManagr { get; set; } = null!;

    public CBgManager m_bgManage { get; set; } = null!;

    public CAniManager m_aniManager { get; set; } = null!;

    public CBonusManager m_bonusManager { get; set; } = null!;

    public Boards Boards { get; set; } = null!;

    public WinNumber m_textNumberScore { get; set; } = null!;

    public Sprite m_spDarkPass { get; set; } = null!;

    public SoundHolder Sounds { get; set; } = null!;

    public FeatureWin LevelsWin { get; set; } = null!;

    /// <summary>The bonus stage is up.</summary>
    public bool m_bBonus { get; private set; }

    /// <summary>
    /// The jackpot given is the first one, and the others are scaled from it by JackpotTimes.
    /// Multiplying comes before the integer division, or the smaller shares would be cut to 0.
    /// </summary>
    public void EnterRoom(long jackpot, int highestLevel)
    {
        // the first result brings the real values of the two lesser jackpots
        Boards.ShowPools(Array.ConvertAll(Croupier.JackpotTimes, times => jackpot * times / Croupier.JackpotTimes[0]));
        Boards.ShowHighestLevel(highestLevel);
        m_bgManage.setIdle();
        Sounds.StartMusic("music");
    }

    /// <summary>After the win has been handed over: back to the road, through the dark if it is from the bonus stage.</summary>
    public IEnumerator EndShow()
    {
        if (m_bBonus)
            yield return LeaveBonus();
        Boards.DimHighestLevel(false);
        m_bgManage.setIdle();
        m_aniManager.setIdle();
        m_barManagr.closeFire();
    }

    protected override void Prepare()
    {
        m_juxGameSpeed = SpeedOf<GameSpeed_G08>(Scene.Game);
        m_barManagr.SetGameSpeed(m_juxGameSpeed);
        Panel.StopPressed.Add(OnBtnAllStopClick);
        // Reads lines[0] alone, which fits the single line that Play hands over.
        Panel.g_loopIconAndLineEffect.g_dPlayLineAni = (sound, lines) => m_barManagr.PlayWinLine(lines[0], sound);
    }

    protected internal override IEnumerator Play()
    {
        // Starts the reels before the result is known; SpinTo later calls PlayRun again with the
        // signs to stop on.
        m_barManagr.PlayRun();
        yield return UntilResult();
        Boards.ShowPools(Result.Pools);
        // between spins the line of the round that stays on the reels is shown again
        var lastLine = Rules.GetWinLine(Result.Rounds[^1]).Line;
        Panel.g_loopIconAndLineEffect.SetNeedRun(lastLine > 0 && !Result.HasBonus);
        Panel.g_loopIconAndLineEffect.SetLineData([lastLine], checkLoopStart: false);

        foreach (var (number, round) in Result.Rounds.Index())
        {
            // A fire fight starts with round 0 alone, while another fight starts anew in each
            // round. In a bonus no fight is started here.
            var bringsFire = Result.Fight == Messages.FireFight && number == 0;
            if (Result.HasBonus)
                CountBonusRound(number);
            else if (Result.Fight is { } fight && (bringsFire || fight != Messages.FireFight))
                StartFight(fight);
            yield return SpinTo(round);
            yield return ShowWin(round);
            if (bringsFire)
                yield return Burn();
            // what the round before the fire has won is paid together with the next one
            if (bringsFire && Result.Rounds.Length > 1)
                m_barManagr.closeFire();
            else
                Panel.ScoreValue += m_textNumberScore.Take();
        }
        // the clouds that open the levels pay nothing themselves
        if (!Result.HasBonus)
            yield break;
        // Reached after the last round, so ScoreValue already holds the wins of all levels.
        yield return Wait.Frames(BuriedFrames);
        yield return LevelsWin.Tell(Panel.ScoreValue);
    }

    protected internal override IEnumerator StopWithoutResult() => m_barManagr.StopAsBefore();

    private void OnBtnAllStopClick()
    {
        if (!mayStop)
            return;
        AudioPlayer._instance?.PlaySound(Panel.m_soundStop);
        m_barManagr.allStop();
    }

    private void StartFight(int fight)
    {
        Boards.DimHighestLevel(true);
        m_bgManage.setFight();
        m_aniManager.setFight(fight, m_barManagr);
    }

    /// <summary>Round 0 brings the bonus, and is played like any other.</summary>
    private void CountBonusRound(int number)
    {
        // Round 0 sets the number while the shield is still hidden, round 1 raises the stage, and
        // later rounds change nothing but the number.
        Boards.ShowStageNumber(number);
        if (number != 1)
            return;
        // Set before SpinTo, which passes it to the reels and chooses by it between an attack and
        // the stop button.
        m_bBonus = true;
        Boards.ShowJackpots(false);
        Boards.SlideStageIn();
        m_bonusManager.init();
        m_bgManage.setBonus();
        Sounds.StartMusic("bonus");
    }

    private IEnumerator SpinTo(int[] round)
    {
        m_barManagr.PlayRun(round, m_bBonus, Panel.IsTurbo);
        mayStop = true;
        // The tick counts frames, and the test for equality makes its action happen once. If the
        // reels rest sooner, neither the attack nor the stop button comes.
        for (var tick = 0; m_barManagr.IsRun; tick++)
        {
            if (tick == m_juxGameSpeed.g_iMain_CanStopTick && m_bBonus)
                m_bonusManager.attack();
            else if (tick == m_juxGameSpeed.g_iMain_CanStopTick)
                Panel.SetCanStop(true);
            yield return null;
        }
        mayStop = false;
        Panel.SetCanStop(false);
    }

    private IEnumerator ShowWin(int[] round)
    {
        var (line, icon) = Rules.GetWinLine(round);
        var isJackpot = Rules.IsJackpot(icon);
        // No line and a line of clouds add nothing. A jackpot adds the result's whole win, another
        // sign its times multiplied by the total bet.
        if (icon is not (0 or Rules.Cloud))
            m_textNumberScore.Add(isJackpot ? Result.Win ?? 0 : Rules.TimesOf(icon) * Panel.TotalBetValue);
        m_barManagr.PlayWinLine(line, playSound: true);
        // The reels' outcome decides the bonus fight: a line brings the counter, a round without
        // one the end.
        if (m_bBonus && line > 0)
            m_bonusManager.counter();
        else if (m_bBonus)
            m_bonusManager.end();
        if (isJackpot)
        {
            Flow.Send(Messages.WinJPEndPacket);
            // Without a bet adjustment this is 0, so the pool's start is 0 too and the label shows
            // the bare remainder, though not below 0.
            long highestBet = Panel.m_BetAdjustment?.GetMaxBetValueByLevel ?? 0;
            // Jackpot signs count from 1 and pools from 0, so sign 1 pays the first pool.
            yield return Boards.PayJackpot(icon - 1, Result.Win ?? 0, Croupier.JackpotTimes[icon - 1] * highestBet);
        }
        // Holds the next round back until both the reels and the fight are over.
        yield return Wait.While(() => m_barManagr.IsRun || m_aniManager.IsFighting);
    }

    private IEnumerator Burn()
    {
        m_barManagr.playAllFire();
        yield return Wait.Frames(LastingFireTick);
        m_barManagr.PlayFire(Result.Fire - 1);
        // The two waits together make up g_iMain_WuKongWaitFireTick: 256 leaves 186 frames here,
        // and 150 leaves 80. The setting must not fall below LastingFireTick.
        yield return Wait.Frames(m_juxGameSpeed.g_iMain_WuKongWaitFireTick - LastingFireTick);
    }

    private IEnumerator LeaveBonus()
    {
        Boards.SlideStageOut();
        for (var frame = 1; frame <= 2 * DarkFrames; frame++)
        {
            // Rises from 0.1 in frame 1 to 1 in frame 10, and falls to 0 in frame 20. The cast
            // keeps the division from being cut to whole numbers.
            m_spDarkPass.Alpha = 1 - Math.Abs(frame - DarkFrames) / (float)DarkFrames;
            // The stage is swapped for the road in the one frame that is fully dark, so the change
            // is not seen.
            if (frame == DarkFrames)
            {
                m_bBonus = false;
                m_bonusManager.close();
                m_bgManage.setIdle();
                Boards.ShowJackpots(true);
            }
            yield return null;
        }
        Sounds.StartMusic("music");
        // The level that the bonus reached is shown now, once the jackpot frame is back.
        Boards.ShowHighestLevel(Result.HighestLevel);
    }
}
