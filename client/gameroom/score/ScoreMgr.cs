using System.Collections;
using Engine;
using Utility;

namespace Public;

/// <summary>
/// The win box. It lets a win flash, hands it to the player's wallet (counted over, or at once), adds parts of a win as
/// they come, and tells when each of these is over.
/// </summary>
public sealed class ScoreMgr : Component
{
    /// <summary>Dark, but still there for the pointer.</summary>
    private const float Dark = 0.01f;
    private const float CountSeconds = 0.15f;
    private const float m_fEndDelay = 0.16f;

    private Signal onRunScoreEnd = new();
    private Signal onFlashScoreEnd = new();
    private Signal onAddScoreEnd = new();
    private long currentScore;

    /// <summary>What the box is doing, one step a frame; nothing while it is idle.</summary>
    private IEnumerator? running;

    /// <summary>The win is handed over as soon as it has flashed.</summary>
    private bool m_bAutoRunScore;

    /// <summary>The pause before a win is handed over at once.</summary>
    private float m_iEndTime = 0.66f;

    /// <summary>While parts are added: what has been counted, and what is still to come.</summary>
    private long m_lTotalScore;
    private long lTempScore;

    public Label m_txtScore { get; set; } = null!;

    /// <summary>Sounds for as long as the score runs.</summary>
    public Sound? m_soundScore { get; set; }

    /// <summary>Lets a win flash before it is handed over.</summary>
    public bool m_bFlashSwitch { get; set; } = true;

    /// <summary>Seconds from the end of a run until its end is told.</summary>
    public float DelayTime { get; set; } = 0.5f;

    /// <summary>Without servers the wallet stays as it is.</summary>
    public bool OfflineMode { get; set; }

    public long Value
    {
        get => currentScore;
        set
        {
            currentScore = value;
            m_txtScore.Text = ZibUtility.GetNumberWithComma(value);
        }
    }

    /// <summary>The number at which the display will come to rest.</summary>
    public long EndValue => IsAdding ? m_lTotalScore + lTempScore : Value;

    private bool IsAdding => lTempScore != 0;

    public void Init(bool offline, Signal runEnd, Signal flashEnd, Signal addEnd)
    {
        Value = 0;
        (OfflineMode, onRunScoreEnd, onFlashScoreEnd, onAddScoreEnd) = (offline, runEnd, flashEnd, addEnd);
    }

    public void Show(bool shown) => m_txtScore.Alpha = shown ? 1 : Dark;

    /// <param name="noRun">Hands the win over at once, and leaves the number standing.</param>
    public void RunScore(bool noRun)
    {
        EndAddScore();
        if (running != null)
            return;
        Show(true);
        if (Value != 0 && !noRun)
            PlayCountSound();
        running =
            Value == 0 ? TellEnd()
            : noRun ? HandOver()
            : CountOver(Value);
    }

    public void RunScoreAfterFlash(bool alwaysFlash)
    {
        m_iEndTime = m_bFlashSwitch ? 0 : 0.66f;
        if (!m_bFlashSwitch)
        {
            RunScore(noRun: true);
            return;
        }
        m_bAutoRunScore = true;
        FlashScore(3, 0.5f, alwaysFlash);
    }

    /// <param name="always">A score of 0 flashes too.</param>
    public void FlashScore(int times, float duration, bool always)
    {
        EndAddScore();
        if (running == null)
            running = Flash(times, duration, isSkipped: !always && Value == 0);
        else
            m_bAutoRunScore = false;
    }

    /// <summary>Counts a part of the win up. A part that comes while another one runs is added to it.</summary>
    public void AddScore(long amount)
    {
        if (running != null && !IsAdding)
            return;
        if (amount == 0 && !IsAdding)
        {
            onAddScoreEnd.Call();
            return;
        }
        if (!IsAdding)
            PlayCountSound();
        (m_lTotalScore, lTempScore) = (Value, lTempScore + amount);
        Show(true);
        running = CountUp();
    }

    /// <summary>Shows the whole sum at once.</summary>
    public void EndAddScore()
    {
        if (!IsAdding)
            return;
        Value = EndValue;
        OnAdded();
    }

    protected override void OnUpdate() => running?.MoveNext();

    protected override void OnDestroyed() => StopCountSound();

    /// <summary>Counts the win over to the player.</summary>
    private IEnumerator CountOver(long left)
    {
        foreach (var rest in CountDown(left))
        {
            Credit(left - rest);
            Value = left = rest;
            if (rest > 0)
                yield return null;
        }
        StopCountSound();
        running = TellEnd();
    }

    /// <summary>Gives the player the whole win, and leaves the number standing.</summary>
    private IEnumerator HandOver()
    {
        for (var time = 0f; !FrameTime.HasReached(time, m_iEndTime); time += Time.Delta)
            yield return null;
        Credit(Value);
        running = TellEnd();
    }

    private IEnumerator TellEnd()
    {
        for (var time = 0f; !FrameTime.HasReached(time, DelayTime); time += Time.Delta)
            yield return null;
        running = null;
        onRunScoreEnd.Call();
        if (!OfflineMode)
            XMain.instance?.CheckEventStatus4MissionAchieve();
    }

    private IEnumerator Flash(int times, float duration, bool isSkipped)
    {
        var phase = duration / times;
        for (
            var time = isSkipped ? duration : 0;
            !FrameTime.HasReached(time, duration + m_fEndDelay);
            time += Time.Delta
        )
        {
            if (time <= duration)
                Show(Value <= 0 || time % phase < phase / 2);
            yield return null;
        }
        Show(true);
        running = null;
        onFlashScoreEnd.Call();
        if (!m_bAutoRunScore)
            yield break;
        m_bAutoRunScore = false;
        RunScore(noRun: true);
    }

    /// <summary>Adds what is still to come to what has been counted.</summary>
    private IEnumerator CountUp()
    {
        foreach (var rest in CountDown(lTempScore))
        {
            m_lTotalScore += lTempScore - rest;
            lTempScore = rest;
            Value = m_lTotalScore;
            if (rest > 0)
                yield return null;
        }
        OnAdded();
    }

    private void OnAdded()
    {
        (running, lTempScore) = (null, 0);
        StopCountSound();
        onAddScoreEnd.Call();
    }

    /// <summary>What is left of an amount, frame by frame: the way to 0 is quick at first and gentle at its end.</summary>
    private IEnumerable<long> CountDown(long amount)
    {
        float smooth = amount;
        var velocity = 0f;
        for (var rest = amount; rest > 0; )
        {
            smooth = Maths.SmoothDamp(smooth, 0, ref velocity, CountSeconds, Time.Delta);
            AudioPlayer._instance?.ClimbSound(m_soundScore, smooth, amount);
            rest = Math.Min(rest, (long)smooth);
            yield return rest;
        }
    }

    private void Credit(long amount)
    {
        if (!OfflineMode && amount > 0)
            Lobby.BasicInfo.Money += amount;
    }

    private void PlayCountSound()
    {
        if (m_soundScore != null)
            AudioPlayer._instance?.PlaySound(m_soundScore, _bLoop: true);
    }

    private void StopCountSound()
    {
        if (m_soundScore != null)
            AudioPlayer._instance?.StopSound(m_soundScore);
    }
}
