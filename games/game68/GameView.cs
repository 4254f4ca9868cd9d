/*
 * Plays a round from the pull of the lever to the total, as coroutines that await the reels, the
 * line and the wheel in turn. Prepare builds the parts once, and Play then spins, waits for the
 * result in Roll, shows the line win and hands a bonus to BonusMgr. The panel's ScoreValue gathers
 * the money on the way: first the line, then the bonus. HandOver starts the total as a separate
 * routine, which IsShowingTotal reports to the root until it ends.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Public;
using static Game68.Sounds;

namespace Game68;

/// <summary>Shows a round: the reels, slowly while pinwheels may come; the line; the wheel; and the total among coins.</summary>
public sealed class GameView : RoundView<GameData>
{
    private const int minWaitRollingTick = 30;
    private const int WaitRollingTick = 30;
    private const int FORECAST_TIME = 30;
    private const int CheckAwardTick = 15;
    private const int ScoreEndTick = 10;
    private const int BonusGameTick = 5;
    private const int GameOverTick = 15;
    private const int CoinFlightTick = 10;

    private SoundHolder m_SoundMgr = null!;
    private SlotMgr m_SlotMgr = null!;
    private EffectMgr m_EffectMgr = null!;
    private BonusMgr m_BonusMgr = null!;
    private RunningScore m_ScoreMgr = null!;
    private CParticleEffect m_CoinEffect = null!;
    private Lever m_btnPull = null!;
    private Routine? total;

    // set by the scene

    public SlotScene Kit { get; set; } = null!;

    public Hillside Hillside { get; set; } = null!;

    /// <summary>
    /// False before the first total as well, since a null routine doesn't match the pattern.
    /// </summary>
    public bool IsShowingTotal => total is { Done: false };

    public void EnterRoom(int[] cells)
    {
        m_SlotMgr.SetSlotIcon(cells);
        m_SoundMgr.StartMusic(Index_NGBgm, fade: true);
    }

    protected override void Prepare()
    {
        // The order matters: everything below takes the sounds, and the reels also take the
        // lights.
        m_SoundMgr = new(Kit);
        m_EffectMgr = EffectMgr.Create(Kit, m_SoundMgr);
        m_SlotMgr = new(Kit, m_SoundMgr, m_EffectMgr);
        m_BonusMgr = BonusMgr.Create(Kit, m_SoundMgr);
        m_CoinEffect = CParticleEffect.Create(Kit, m_SoundMgr, new(Index_NGGet, Index_NGGold1));
        m_ScoreMgr = RunningScore.Create(Kit, -140);
        m_btnPull = Lever.Create(Kit, Kit.Shape.Size.X / 2 + 62, -40);
        // it goes with the board when the wheel comes
        m_btnPull.Node.Parent = Kit.Symbols;
        m_btnPull.OnClick(OnLever);
        // Any stop press, from the button or the lever, moves the lever through this handler.
        Panel.StopPressed.Add(PressLever);
    }

    protected internal override IEnumerator Play()
    {
        m_EffectMgr.CloseEffect();
        m_SlotMgr.ResetSlotEffect();
        PressLever();
        // Offline the reels are never set in motion, and the round goes straight to waiting in
        // Roll.
        if (!GameControlPanel.OfflineMode)
        {
            m_EffectMgr.Led = Led.Spin_Now;
            m_EffectMgr.ShowGoodLuck();
            yield return m_SlotMgr.Play();
        }
        yield return Roll();
        m_EffectMgr.ShowWin(
            Result.LineScore > 0 ? Result.WinType(Panel.m_listBigWinInfo.Select(step => step.iBet)) : null
        );
        if (Result.IsSlotWin)
            yield return ShowLine();
        if (Result.IsBonus)
        {
            yield return Wait.Frames(BonusGameTick);
            yield return m_BonusMgr.Play(Result);
            // Added only after the line's score has been counted, because ShowLine waits for
            // ScoreValue to equal the line score alone.
            Panel.ScoreValue += Result.BonusMoney;
        }
        yield return Wait.Frames(GameOverTick);
    }

    protected internal override IEnumerator StopWithoutResult()
    {
        m_EffectMgr.ShowWin(null);
        return m_SlotMgr.StopAsBefore();
    }

    protected internal override void HandOver()
    {
        // Not awaited, so the panel call below follows at once while coins and score still run. A
        // win that the panel is to celebrate itself gets no total here.
        if (Panel.ScoreValue > 0 && !Panel.IsNeedShowSuperWin())
            total = Run(ShowTotal(Panel.ScoreValue));
        Panel.RunScoreAfterFlash(alwaysFlash: false, delay: 0);
    }

    private IEnumerator Roll()
    {
        // Taken before the wait for the result, so that waiting counts towards the minimum spin. A
        // result after 20 frames leaves 10 more to wait; one after 45 leaves none.
        var firstFrame = Time.Frame;
        yield return UntilResult();
        // The win that was sent has to match the one worked out from the round's data. If not,
        // this coroutine never goes on, and nothing of the result is shown.
        if (Result.Win != Result.TotalMoney)
        {
            // the box logs the player out, and until then the reels go on
            XMain.instance?.onErrorPacket();
            yield return Wait.While(() => true);
        }
        m_SlotMgr.SetSlotData(Result);
        yield return Wait.While(() => Time.Frame - firstFrame < minWaitRollingTick);
        // Slow stops take their own time and pass over the stop button. Otherwise the reels stop
        // together only if stop was pressed and the panel asks for all at once.
        if (Result.IsForecast)
        {
            yield return m_SlotMgr.StopInForecast(FORECAST_TIME, () => Hillside.Blow(1.2f));
        }
        else
        {
            yield return KeepSpinning(WaitRollingTick);
            yield return m_SlotMgr.Stop(together: IsStopPressed && Panel.IsNeedStopAll);
        }
    }

    private IEnumerator ShowLine()
    {
        if (Result.IsBonus)
            m_SoundMgr.PlaySound(Result.IsSuperBonus ? Index_SuperBounsBG : Index_BounsBG);
        Kit.Won.Call(Result.TotalMoney);
        // A bonus counts as 10, the multiple from which Celebrate also throws paper, however small
        // the line itself is.
        Hillside.Celebrate(Result.IsBonus ? 10 : Result.LineMultiple);
        yield return Wait.Frames(CheckAwardTick);
        yield return m_SlotMgr.StartRunLineEffect(Result.CelebratingReels);
        Panel.AddScore(Result.LineScore);
        // The panel counts up over several frames, and the round goes on only at exact equality.
        yield return Wait.While(() => Panel.ScoreValue != Result.LineScore);
        yield return Wait.Frames(ScoreEndTick);
    }

    private IEnumerator ShowTotal(long win)
    {
        m_CoinEffect.PlayParticle(win);
        // Loops for as long as the number climbs, so it has to be stopped by hand before the
        // closing sound.
        m_SoundMgr.PlaySound(Index_NGCollect01, loop: true);
        yield return m_ScoreMgr.RunUp(win);
        m_SoundMgr.StopSound(Index_NGCollect01);
        m_SoundMgr.PlaySound(Index_NGCollect02);
        yield return Wait.Frames(RunningScore.CoinTimeOf(win, (15, 25, 35)));
        m_CoinEffect.MoveToTarget();
        yield return Wait.Frames(CoinFlightTick);
        m_CoinEffect.Reset();
        m_ScoreMgr.Close();
    }

    /// <summary>The lever starts a spin like the button, but stops the reels one after another.</summary>
    private void OnLever()
    {
        // Doesn't pull the lever itself: Play does so for a start, and the StopPressed handler for
        // a stop. In any other state a click has no effect.
        if (Panel.IsGameIdle())
            Panel.TestClickPlayOrStopButton();
        else if (Panel.m_PlayController.State == PlayController.EState.CanStop)
            Panel.StopPressed.Call();
    }

    private void PressLever()
    {
        m_SoundMgr.PlaySound(Index_NGHandle);
        m_btnPull.Pull();
    }
}
