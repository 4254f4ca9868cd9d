using Engine;

namespace Public;

/// <summary>
/// The number of a <see cref="NewWinShowMgr"/>: a small win stands at once, a great one runs up through its stages, each
/// with its own sounds. Everything is counted in frames.
/// </summary>
public sealed class NewWinShowNumber : Component
{
    /// <summary>Up to so many times the bet a win is small.</summary>
    public const int SmallMulti = 49;

    /// <summary>Where the second and the third stage begin, in bets.</summary>
    private const int SuperMulti = 99;
    private const int MegaMulti = 999;

    /// <summary>A win that ends shortly after a stage has begun enters it so many bets earlier.</summary>
    private const int EarlySuper = 15;
    private const int EarlyMega = 20;

    private m_delegate? m_WinShowEnd;
    private long m_TotalBet;

    /// <summary>The running value, and what each frame adds to it in each stage.</summary>
    private double m_tempScore;
    private double[] m_AddScore = [];
    private int m_AnimTime;
    private int m_Tick;
    private bool m_IsPlaying;

    public delegate void m_delegate();

    // set by the scene

    public Widget m_YouWin { get; set; } = null!;

    /// <summary>Shows small wins.</summary>
    public AbstractSpriteNumber m_NumberYouWin { get; set; } = null!;

    /// <summary>Shows great wins.</summary>
    public AbstractSpriteNumber m_NumberNewWinShow { get; set; } = null!;

    public NewWinShowAnimEffect m_WinShowAnimEffect { get; set; } = null!;

    public Sound? m_YouWinSound { get; set; }

    public Sound? m_CollectEndSound { get; set; }

    /// <summary>For the big, the super and the mega stage.</summary>
    public StageSounds[] m_StageSounds { get; set; } = [new(), new(), new()];

    /// <summary>The win in bets; the game tells it first.</summary>
    public float ScoreMulti { get; set; }

    /// <summary>The stage that has been reached: 1 big, 2 super, 3 mega, 0 for none.</summary>
    public int WinShowState { get; private set; }

    public long Value { get; private set; }

    public bool IsBig => ScoreMulti > SmallMulti;

    /// <param name="turbo">The number waits for <see cref="GotoScoreRunEnd"/>.</param>
    public void ShowScoreAnim(bool turbo, long win, int bet, m_delegate ended)
    {
        (Value, m_TotalBet, m_WinShowEnd, WinShowState) = (win, bet, ended, 0);
        m_YouWin.Alpha = IsBig ? 0 : 1;
        (m_tempScore, m_Tick, m_IsPlaying) = (0, 0, false);
        SetNumber(IsBig ? 0 : win);
        if (!IsBig)
        {
            OptionalSound.Play(m_YouWinSound);
            m_WinShowEnd();
            return;
        }
        SetSteps();
        m_IsPlaying = !turbo;
    }

    /// <summary>Jumps to the whole amount, and to the stage that it belongs to.</summary>
    public void GotoScoreRunEnd()
    {
        var last = StageOf(Value, SuperMulti, MegaMulti);
        OptionalSound.Stop(Sounds(WinShowState).Collect);
        if (last > WinShowState)
            EnterStage(last, collects: false);
        End();
    }

    public void StartWinShowBGM() =>
        OptionalSound.Play(m_StageSounds[StageOf((long)MathF.Ceiling(ScoreMulti), SuperMulti, MegaMulti, 1) - 1].Music);

    public void StopSound()
    {
        foreach (var sounds in m_StageSounds)
        {
            OptionalSound.Stop(sounds.Collect);
            OptionalSound.Stop(sounds.Fountain);
            OptionalSound.Stop(sounds.Music);
        }
    }

    protected override void OnUpdate()
    {
        if (!m_IsPlaying)
            return;
        m_Tick++;
        m_tempScore += m_AddScore[StageOf((long)m_tempScore, SuperMulti, MegaMulti) - 1];
        var stage = ShownStage();
        if (stage > WinShowState)
            EnterStage(stage, collects: true);
        if (m_Tick < m_AnimTime && m_tempScore < Value)
        {
            SetNumber((long)m_tempScore);
            AudioPlayer._instance?.ClimbSound(Sounds(WinShowState).Collect, (float)(m_tempScore / Value));
            return;
        }
        OptionalSound.Stop(Sounds(WinShowState).Collect);
        End();
    }

    private int StageOf(long score, int superFrom, int megaFrom) => StageOf(score, superFrom, megaFrom, m_TotalBet);

    private static int StageOf(long score, int superFrom, int megaFrom, long bet) =>
        score <= superFrom * bet ? 1
        : score <= megaFrom * bet ? 2
        : 3;

    /// <summary>Stages that would last only a moment begin earlier, or are left out.</summary>
    private int ShownStage()
    {
        var score = (long)m_tempScore;
        return ScoreMulti switch
        {
            > SuperMulti and < SuperMulti + EarlyMega => StageOf(score, SuperMulti - EarlySuper, int.MaxValue),
            > MegaMulti and < MegaMulti + EarlyMega => StageOf(score, SuperMulti, MegaMulti - EarlyMega) switch
            {
                1 => 0,
                var stage => stage,
            },
            _ => StageOf(score, SuperMulti, MegaMulti),
        };
    }

    private void SetSteps()
    {
        double bet = m_TotalBet;
        if (ScoreMulti <= SuperMulti)
        {
            (m_AnimTime, m_AddScore) = (90, [Lively(Value / 88.0), 0, 0]);
            return;
        }
        var isMega = ScoreMulti > MegaMulti;
        m_AnimTime = isMega ? 360 : 180;
        var big = Lively(SuperMulti * bet / (isMega ? 86 : 87));
        var super = Lively(Math.Max((isMega ? 900 * bet : Value - SuperMulti * bet) / 93, big));
        m_AddScore = [big, super, Lively(Math.Max((Value - MegaMulti * bet) / 181, super))];
    }

    /// <summary>Steps of round numbers would let the last digits stand still.</summary>
    private static double Lively(double step) =>
        Math.Floor(step) % 5 == 0 ? step + 1
        : Math.Ceiling(step) % 5 == 0 ? step + 2
        : step;

    private StageSounds Sounds(int stage) => m_StageSounds[Math.Max(0, stage - 1)];

    private void EnterStage(int stage, bool collects)
    {
        var (before, now) = (Sounds(WinShowState), Sounds(stage));
        OptionalSound.Stop(before.Collect);
        OptionalSound.Stop(before.Fountain);
        OptionalSound.Stop(before.Voice);
        WinShowState = stage;
        m_WinShowAnimEffect.EnterStage(stage);
        if (collects && now.Collect != null)
            AudioPlayer._instance?.PlaySound(now.Collect, _bLoop: true);
        OptionalSound.Play(now.Voice);
        OptionalSound.Play(now.Fountain);
        OptionalSound.Play(now.FireWork);
    }

    private void End()
    {
        m_IsPlaying = false;
        m_tempScore = Value;
        SetNumber(Value);
        OptionalSound.Play(m_CollectEndSound);
        m_WinShowEnd?.Invoke();
    }

    private void SetNumber(long score)
    {
        var (used, other) = IsBig ? (m_NumberNewWinShow, m_NumberYouWin) : (m_NumberYouWin, m_NumberNewWinShow);
        other.hideAllNumber();
        used.SetNumber(score);
    }

    /// <param name="Collect">Goes on while the number runs.</param>
    /// <param name="FireWork">Rings out by itself.</param>
    public sealed record StageSounds(
        Sound? Music = null,
        Sound? Collect = null,
        Sound? Fountain = null,
        Sound? FireWork = null,
        Sound? Voice = null
    );
}
