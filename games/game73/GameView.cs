/*
 * Takes a round from the first spin of the reels to the pause after the win. Play spins, waits for
 * the result, stops the reels, shows the wins, offers the double-up and closes the round with the
 * server. HandOver then starts CheckGameOver, which lets the panel count the win and calls Rested
 * at the end. Between spins the panel calls LoopLineEffect, which reads the groups that Play
 * stored. Kit and m_EffectMgr must be set before they are used, and Prepare builds the other
 * helpers.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Public;

namespace Game73;

/// <summary>Shows a round: the nine reels, each of its wins, and the offer to double them.</summary>
public sealed class GameView : RoundView<GameData>
{
    /// <summary>Frames that the reels run on after the result.</summary>
    public const int m_iWaitRollTimeTick = 25;

    /// <summary>Frames from the reels' rest to the first win.</summary>
    public const int CheckAwardFrames = 15;

    /// <summary>Frames from the panel's run-up to the end of a round with two wins; half as many after any other.</summary>
    private const int m_YouWinWaitTime = 18;

    private SoundMgr m_SoundMgr = null!;
    private SlotMgr m_SlotMgr = null!;
    private SlotEffectMgr m_SlotEffectMgr = null!;
    private LineMgr m_LineMgr = null!;
    private RunningScore m_ScoreMgr = null!;
    private CParticleEffect m_CoinEffect = null!;
    private CWinShowMgr m_WinShow = null!;
    private MsgOverAll overAll = null!;
    private DoubleGame doubleGame = null!;
    /// <summary>
    /// Filled near the end of Play; the panel's loop hands back indices into this array.
    /// </summary>
    private LineData[] loopGroups = [];
    /// <summary>
    /// True from the hand-over in CheckGameOver until the panel reports through onRunScoreEnd that
    /// its count has ended.
    /// </summary>
    private bool isRunningScore;

    /// <summary>Seconds that the server took to close the round.</summary>
    private double m_RcvSendGameEndTime;

    // set by the scene

    public SlotScene Kit { get; set; } = null!;

    /// <summary>
    /// ShowOverAll switches its effect on and off around a whole-board win.
    /// </summary>
    public EffectMgr m_EffectMgr { get; set; } = null!;

    /// <summary>The win has been counted over, and the machine has paused after it.</summary>
    public Signal Rested { get; } = new();

    /// <summary>
    /// The cast holds only while this view is run by a GameMain, whose CloseRound it needs.
    /// </summary>
    private GameMain Root => (GameMain)Flow;

    public void EnterRoom(int[] board)
    {
        m_WinShow.SetVisible(false);
        m_SlotMgr.SetSlotIcon(board);
        m_SoundMgr.Player.StartMusic(SoundType.ngBgm, fade: true);
    }

    public void Close()
    {
        m_WinShow.SetVisible(false);
        AudioPlayer._instance?.StopAllSound();
        SoundHolder.StopMusic();
        CloseEffect();
    }

    protected override void Prepare()
    {
        m_SoundMgr = SoundMgr.Create(Kit);
        m_SlotMgr = new(Kit, Kit.Reels, Kit.Front, Kit.Shape.Cells, m_SoundMgr);
        m_SlotEffectMgr = new(Kit, Kit.Symbols, m_SlotMgr, Kit.Shape.Cells, darkness: 0.5f);
        m_LineMgr = new(Kit);
        m_ScoreMgr = RunningScore.Create(Kit, Kit.AmountY);
        m_ScoreMgr.Area = ScoreNumber.GetScoreArea;
        m_CoinEffect = CParticleEffect.Create(
            Kit,
            m_SoundMgr.Player,
            new(SoundType.ngGet, SoundType.ngGold1, SoundType.ngGold2)
        );
        m_WinShow = Kit.AddWinBox();
        overAll = new(Kit, m_SoundMgr);
        // Takes Root, so Flow must be set by the time Prepare runs.
        doubleGame = new(Kit, Root, m_SoundMgr);
        var loop = Panel.g_loopIconAndLineEffect;
        (loop.g_dCloseWinShow, loop.g_dPlayLineAni) = (m_WinShow.FadeOut, LoopLineEffect);
        // The loop clears the board through the same method as a new spin, so both leave it in the
        // same state.
        loop.g_dStopAllAni = CloseEffect;
        Panel.onRunScoreEnd.Add(() => isRunningScore = false);
    }

    protected internal override IEnumerator Play()
    {
        CloseEffect();
        m_WinShow.FadeOut(5);
        m_SoundMgr.PlaySound(SoundType.ngStart);
        yield return m_SlotMgr.Play();
        // The reels already turn while the server is awaited; Result may be read only after this.
        yield return UntilResult();
        // The board must be known to the reels before they are told to stop.
        m_SlotMgr.SetSlotData(Result.Board);
        yield return KeepSpinning(m_iWaitRollTimeTick);
        yield return m_SlotMgr.Stop(Panel.IsNeedStopAll, GameData.HasForecast(Result.Board));

        if (Result.Records.Length > 0)
        {
            yield return Wait.Frames(CheckAwardFrames);
            yield return ShowWins(Result.Records);
            // The double-up needs a player to choose, so automatic play skips it. A missing win
            // counts as 0.
            if (!GameControlPanel.IsAutoPlay)
                yield return doubleGame.Offer(Result.Win ?? 0, CloseEffect);
        }
        // Set before the loop gets its indices, as LoopLineEffect looks them up in this array.
        loopGroups = GameData.LoopGroups(Result.Board);
        Panel.g_loopIconAndLineEffect.SetNeedRun(Result.Records.Length > 0);
        Panel.g_loopIconAndLineEffect.SetLineData([.. Enumerable.Range(0, loopGroups.Length)], checkLoopStart: true);
        var sent = Time.Now;
        // After a broken-off double-up the round is not closed from here, and the time measured
        // below is close to zero.
        if (!doubleGame.HasBrokenOff)
            yield return Root.CloseRound();
        m_RcvSendGameEndTime = Time.Now - sent;
    }

    protected internal override IEnumerator StopWithoutResult() => m_SlotMgr.Stop(isTurbo: true, isForecast: false);

    /// <summary>
    /// The base's hand-over is not called here but inside the coroutine, after isRunningScore has
    /// been set.
    /// </summary>
    protected internal override void HandOver() => Run(CheckGameOver());

    /// <summary>The width of the box for an amount, of at most 640.</summary>
    private static int BoxWidth(long amount) => 480 + 80 * Math.Clamp($"{amount}".Length - 6, 0, 2);

    private IEnumerator CheckGameOver()
    {
        // The timer holds frames already taken off the final pause of 18. Two wins take off none;
        // one win or none takes off 9.
        var (win, timer) = (Panel.ScoreValue, Result.Records.Length < 2 ? m_YouWinWaitTime / 2 : 0);
        // Must precede the hand-over: a count that ended at once would otherwise clear the flag
        // before it was set, and the waits below would never end.
        isRunningScore = true;
        base.HandOver();
        // At least 10 frames come off, so the pause is 8 at most. With no win and a server time of
        // 0.2 seconds, 9 + 6 = 15 come off and 3 frames remain.
        if (win == 0)
        {
            // the time that the server has taken counts as part of the pause
            timer = Math.Max(m_YouWinWaitTime - 8, timer + (int)(m_RcvSendGameEndTime * 30));
        }
        else if (Panel.IsNeedShowSuperWin())
        {
            m_SoundMgr.Duck(Wait.For(() => !isRunningScore));
        }
        else
        {
            // Up to six characters give 480, seven give 560, and eight or more give 640.
            m_WinShow.m_container.Width = BoxWidth(win);
            m_WinShow.FadeIn(5, win);
            m_SoundMgr.PlayOverMusic(SoundType.ngWin);
        }
        // With a win the pause starts only after the count. Without one this passes at once, the
        // pause runs beside the panel's count, and the second wait catches a count that is still
        // going.
        yield return Wait.While(() => win > 0 && isRunningScore);
        yield return Wait.Frames(m_YouWinWaitTime - timer);
        yield return Wait.While(() => isRunningScore);
        // GameMain offers this signal as its ScoreShown.
        Rested.Call();
    }

    private IEnumerator ShowWins(WinRecord[] records)
    {
        foreach (var record in records)
        {
            CloseEffect();
            m_SoundMgr.PlaySound(SoundType.ngIcon);
            Kit.Won.Call(record.Score);
            yield return record.OverAll == null ? ShowWin(record) : ShowOverAll(record);
            // Added after the win has been shown, so the panel's score grows win by win.
            Panel.ScoreValue += record.Score;
        }
        // Goes on only for exactly two records, the lines first and the symbols anywhere second;
        // then both are lit together.
        if (records is not [var lines, var anywhere])
            yield break;
        CloseEffect();
        m_LineMgr.ShowLine(lines.Lines);
        // Cells that also lie on a line are left out here and played by the next call, so that no
        // cell is played twice.
        m_SlotEffectMgr.Play([.. anywhere.Cells.Except(lines.Cells)], hasLine: false);
        m_SlotEffectMgr.Play(lines.Cells, hasLine: true);
    }

    private IEnumerator ShowWin(WinRecord record)
    {
        var hasLine = record.Lines.Length > 0;
        m_SoundMgr.PlaySound(hasLine ? SoundType.ngIcon01 : SoundType.ngIcon02);
        if (hasLine)
        {
            m_LineMgr.SetLine(record.Lines);
            m_SoundMgr.PlaySound(SoundType.ngLine);
        }
        m_SlotEffectMgr.Play(record.Cells, hasLine);
        yield return Wait.Seconds(1);

        // Both waits are made before the coins and the count start, and are yielded later. The
        // score closes after the first, and the coins are reset only after the second.
        var (flight, end) = (Wait.Seconds(2), Wait.Seconds(3));
        m_CoinEffect.PlayParticle(record.Score);
        yield return m_SoundMgr.Counting(record.Score, m_ScoreMgr.RunUp(record.Score));
        yield return flight;
        m_ScoreMgr.Close();
        m_CoinEffect.MoveToTarget();
        yield return end;
        m_CoinEffect.Reset();
    }

    private IEnumerator ShowOverAll(WinRecord record)
    {
        m_SoundMgr.PlaySound(SoundType.ngIcon03);
        m_SoundMgr.PlayOverMusic(record.OverAll == enuRatioKind.AllDifferent ? SoundType.ngIcon05 : SoundType.ngIcon04);
        // Switched off again at the end of this method, after the message; the two calls belong
        // together.
        m_EffectMgr.SetOverAllEffectAction(true);
        yield return m_SlotEffectMgr.Play(record.Cells, hasLine: false, isOverAll: true);
        yield return overAll.Show(record, Result.Board);
        m_EffectMgr.SetOverAllEffectAction(false);
    }

    /// <summary>Between spins; it makes no sound.</summary>
    private void LoopLineEffect(bool playSound, int[] indices)
    {
        // The indices are those that Play gave to the loop, counted from 0.
        var groups = Array.ConvertAll(indices, index => loopGroups[index]);
        CloseEffect();
        m_SlotEffectMgr.Play(
            [.. groups.SelectMany(group => group.g_iWinIndex).Distinct()],
            hasLine: Array.Exists(loopGroups, group => group.g_iLineIndex >= 0)
        );
        // A negative line index marks a group without a line, so it lights its cells but draws
        // nothing here.
        m_LineMgr.SetLine([.. groups.Select(group => group.g_iLineIndex).Where(line => line >= 0)]);
    }

    private void CloseEffect()
    {
        m_SlotEffectMgr.ResetEffect();
        m_LineMgr.ResetLine();
    }
}
