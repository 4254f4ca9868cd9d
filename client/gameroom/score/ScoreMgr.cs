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

    // frames add up in binary fractions
    private const float HalfMillisecond = 0.0005f;

    private Signal onRunScoreEnd = new();
    private Signal onFlashScoreEnd = new();
    private Signal onAddScoreEnd = new();
    private enuScoreStep m_eScoreStep;
    private long currentScore;
    private bool m_bAutoRunScore;
    private float m_fTickTime;
    private float m_fDuration;
    private float fPhaseTick;
    private float m_iEndTime = 0.66f;

    /// <summary>What has been counted, and what is still to be added.</summary>
    private long m_lTotalScore;
    private long lTempScore;

    private float fVelocity;
    private float fTempScore;
    private float startScore;

    private enum enuScoreStep
    {
        Idle,
        RunScore,
        EndScore,
        Flash,
        AddScore,
        DelayEnd,
    }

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
    public long EndValue => m_eScoreStep == enuScoreStep.AddScore ? m_lTotalScore + lTempScore : Value;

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
        if (m_eScoreStep != enuScoreStep.Idle)
            return;
        Show(true);
        if (Value == 0 || noRun)
        {
            Enter(Value == 0 ? enuScoreStep.DelayEnd : enuScoreStep.EndScore);
            return;
        }
        (m_lTotalScore, fTempScore, startScore, fVelocity) = (Value, Value, Value, 0);
        PlayCountSound();
        Enter(enuScoreStep.RunScore);
    }

    public void RunScoreAfterFlash(bool alwaysFlash)
    {
        if (!m_bFlashSwitch)
        {
            m_iEndTime = 0.66f;
            RunScore(noRun: true);
            return;
        }
        m_iEndTime = 0;
        m_bAutoRunScore = true;
        FlashScore(3, 0.5f, alwaysFlash);
    }

    /// <param name="always">A score of 0 flashes too.</param>
    public void FlashScore(int times, float duration, bool always)
    {
        EndAddScore();
        if (m_eScoreStep != enuScoreStep.Idle)
        {
            m_bAutoRunScore = false;
            return;
        }
        (m_fDuration, fPhaseTick) = (duration, duration / times);
        Enter(enuScoreStep.Flash);
        if (!always && Value == 0)
            m_fTickTime = duration;
    }

    /// <summary>Counts a part of the win up. A part that comes while another one runs is added to it.</summary>
    public void AddScore(long amount)
    {
        if (m_eScoreStep is not (enuScoreStep.Idle or enuScoreStep.AddScore))
            return;
        var isCounting = m_eScoreStep == enuScoreStep.AddScore;
        if (amount == 0 && !isCounting)
        {
            onAddScoreEnd.Call();
            return;
        }
        lTempScore = isCounting ? lTempScore + amount : amount;
        (m_lTotalScore, fTempScore, startScore, fVelocity) = (Value, lTempScore, lTempScore, 0);
        Show(true);
        if (!isCounting)
            PlayCountSound();
        Enter(enuScoreStep.AddScore);
    }

    /// <summary>Shows the whole sum at once.</summary>
    public void EndAddScore()
    {
        if (m_eScoreStep != enuScoreStep.AddScore)
            return;
        Enter(enuScoreStep.Idle);
        Value = m_lTotalScore + lTempScore;
        StopCountSound();
        onAddScoreEnd.Call();
    }

    protected override void OnUpdate()
    {
        switch (m_eScoreStep)
        {
            case enuScoreStep.RunScore:
                StepRunScore();
                break;
            case enuScoreStep.EndScore when IsOver(m_iEndTime):
                Credit(Value);
                Enter(enuScoreStep.DelayEnd);
                break;
            case enuScoreStep.Flash:
                StepFlash();
                break;
            case enuScoreStep.AddScore:
                StepAddScore();
                break;
            case enuScoreStep.DelayEnd when IsOver(DelayTime):
                Enter(enuScoreStep.Idle);
                onRunScoreEnd.Call();
                if (!OfflineMode)
                    XMain.instance?.CheckEventStatus4MissionAchieve();
                break;
        }
    }

    protected override void OnDestroyed() => StopCountSound();

    private void StepRunScore()
    {
        var rest = Math.Min(m_lTotalScore, CountDown());
        Credit(m_lTotalScore - rest);
        Value = m_lTotalScore = rest;
        if (rest != 0)
            return;
        StopCountSound();
        Enter(enuScoreStep.DelayEnd);
    }

    private void StepAddScore()
    {
        var rest = Math.Min(lTempScore, CountDown());
        m_lTotalScore += lTempScore - rest;
        lTempScore = rest;
        Value = m_lTotalScore;
        if (rest != 0)
            return;
        Enter(enuScoreStep.Idle);
        StopCountSound();
        onAddScoreEnd.Call();
    }

    private void StepFlash()
    {
        if (m_fTickTime <= m_fDuration)
            Show(Value <= 0 || m_fTickTime % fPhaseTick < fPhaseTick / 2);
        if (!IsOver(m_fDuration + m_fEndDelay))
            return;
        Show(true);
        Enter(enuScoreStep.Idle);
        onFlashScoreEnd.Call();
        if (!m_bAutoRunScore)
            return;
        m_bAutoRunScore = false;
        RunScore(noRun: true);
    }

    /// <summary>Counts the step's time; true once it has lasted so long.</summary>
    private bool IsOver(float seconds)
    {
        if (m_fTickTime >= seconds - HalfMillisecond)
            return true;
        m_fTickTime += Time.Delta;
        return false;
    }

    /// <summary>The way to 0 is quick at first and gentle at its end.</summary>
    private long CountDown()
    {
        fTempScore = Maths.SmoothDamp(fTempScore, 0, ref fVelocity, CountSeconds, Time.Delta);
        AudioPlayer._instance?.ClimbSound(m_soundScore, fTempScore, startScore);
        return (long)fTempScore;
    }

    private void Enter(enuScoreStep step) => (m_eScoreStep, m_fTickTime) = (step, 0);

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
