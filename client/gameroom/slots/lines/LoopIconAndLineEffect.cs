using Engine;
using Games.Kit;

namespace Public;

/// <summary>
/// Keeps a win on the board until the next spin: one line after another with its icons, then all at once, and again.
/// It draws nothing itself but asks the game to. The panel ticks, starts and cancels it; the game sets the callbacks
/// once and arms it for each win.
/// </summary>
public sealed class LoopIconAndLineEffect
{
    private readonly List<Step> steps = [];
    private RoundData m_roundData;
    private DPlaySingleAni? m_dPlaySingleAni;
    private Action? m_dPlayAllAni;
    private int m_iCurrentIndex;
    private float timer;
    private bool m_bNeedLoop;
    private bool m_bNeedStop = true;
    private EState m_eState;
    private bool m_bCloseWinShow;
    private float closeWinShowTimer;

    public delegate void DPlayIconAni(bool[] cells, bool playSound);

    public delegate void DPlayLineAni(bool playSound, int[] lines);

    /// <param name="faded">Called with the display's object once it has faded; none to close it at once.</param>
    public delegate void DCloseWinShow(CWidgetTween.OnTweenEnd? faded);

    private delegate void DPlaySingleAni(int step);

    private enum EState
    {
        ShowAll,
        ShowSingle,
    }

    // set by the game

    public DPlayIconAni? g_dPlayIconAni { get; set; }

    public DPlayLineAni? g_dPlayLineAni { get; set; }

    public DCloseWinShow? g_dCloseWinShow { get; set; }

    public Action? g_dStopAllAni { get; set; }

    public Action? g_dOnWinShowFadeOut { get; set; }

    /// <summary>How long the amount stays after it has been counted over.</summary>
    public float waitStartSecond { get; set; } = 2;

    public float allAniToSingleAniSecond { get; set; } = 2;

    public float showSingleSecond { get; set; } = 2;

    /// <summary>Each step sounds until everything has been shown once.</summary>
    public bool NeedPlaySound { get; set; }

    /// <summary>A win is shown again and again.</summary>
    public bool IsRunning { get; private set; }

    private int LoopCount => steps.Count;

    /// <summary>Call it for each result that has lines alone: without a need, arming does nothing.</summary>
    public void SetNeedRun(bool need) => m_bNeedLoop = need;

    /// <summary>Arms it with lines alone.</summary>
    /// <param name="checkLoopStart">A single line goes on undisturbed from step to step.</param>
    public void SetLineData(int[] lines, bool checkLoopStart)
    {
        if (!m_bNeedLoop)
            return;
        m_bNeedStop = !checkLoopStart || lines.Length > 1;
        m_bNeedLoop = lines.Length > 0;
        foreach (var line in lines)
            steps.Add(new(line, []));
        (m_dPlaySingleAni, m_dPlayAllAni) = (PlayLine, PlayAllLines);
    }

    /// <summary>Arms it with lines and their icons: they stay on the board until the next spin.</summary>
    /// <param name="cells">All that win on a line.</param>
    /// <param name="others">Those that win without one, and are shown before the lines.</param>
    public void Arm(LineData[] lines, bool[] cells, bool[]? others = null)
    {
        bool[] all = others == null ? cells : [.. cells.Zip(others, (onLine, alone) => onLine || alone)];
        m_roundData = new(Array.ConvertAll(lines, line => line.g_iLineIndex), all, others);
        m_bNeedLoop = others != null || lines.Length > 0;
        m_bNeedStop = lines.Length > (others != null ? 0 : 1);
        foreach (var line in lines)
        {
            var own = new bool[cells.Length];
            foreach (var cell in line.g_iListLinePosition)
                own[cell] = cells[cell];
            steps.Add(new(line.g_iLineIndex, own));
        }
        (m_dPlaySingleAni, m_dPlayAllAni) = (PlayLineAndIcons, PlayAllLinesAndIcons);
    }

    public void StartLoop()
    {
        (m_iCurrentIndex, timer, m_eState) = (-1, 0, EState.ShowSingle);
        NeedPlaySound = true;
        IsRunning = m_bNeedLoop;
    }

    /// <summary>Clears the board and forgets the win.</summary>
    public void CancelLoop()
    {
        if (IsRunning)
            g_dStopAllAni?.Invoke();
        steps.Clear();
        (IsRunning, m_bNeedLoop, m_bCloseWinShow) = (false, false, false);
        g_dCloseWinShow?.Invoke(null);
    }

    /// <summary>The win has been counted over: its amount fades a little later.</summary>
    public void OnRunScoreEnd() => (m_bCloseWinShow, closeWinShowTimer) = (true, 0);

    public void TickLoopAni()
    {
        if (IsRunning)
            TickLoop();
        if (!m_bCloseWinShow || !HasPassed(ref closeWinShowTimer, waitStartSecond))
            return;
        (m_bCloseWinShow, closeWinShowTimer) = (false, 0);
        g_dCloseWinShow?.Invoke(_ => g_dOnWinShowFadeOut?.Invoke());
    }

    private static bool HasPassed(ref float time, float seconds)
    {
        time += Time.Delta;
        return FrameTime.HasReached(time, seconds);
    }

    private void TickLoop()
    {
        if (!HasPassed(ref timer, m_eState == EState.ShowSingle ? showSingleSecond : allAniToSingleAniSecond))
            return;
        if (m_bNeedStop)
            g_dStopAllAni?.Invoke();
        timer = 0;
        if (m_eState == EState.ShowAll)
        {
            (m_eState, m_iCurrentIndex) = (EState.ShowSingle, 0);
            PlaySingle();
        }
        else if (m_iCurrentIndex < LoopCount)
        {
            m_iCurrentIndex++;
            PlaySingle();
        }
        else
        {
            NeedPlaySound = false;
            (m_eState, m_iCurrentIndex) = (EState.ShowAll, 0);
            if (m_dPlayAllAni != null)
                m_dPlayAllAni();
            else
                ReportNoLines();
        }
    }

    private void PlaySingle()
    {
        if (m_dPlaySingleAni != null)
            m_dPlaySingleAni(m_iCurrentIndex);
        else
            ReportNoLines();
    }

    private static void ReportNoLines() => Log.Error("沒有設定連線資料");

    private void SkipStep() => timer = showSingleSecond;

    private void PlayLine(int step)
    {
        if (step < LoopCount)
            g_dPlayLineAni?.Invoke(NeedPlaySound, [steps[step].g_iLineIndex]);
        else
            SkipStep();
    }

    private void PlayAllLines() => g_dPlayLineAni?.Invoke(NeedPlaySound, [.. steps.Select(line => line.g_iLineIndex)]);

    /// <summary>The icons without a line come first, then line after line.</summary>
    private void PlayLineAndIcons(int step)
    {
        if (g_dPlayIconAni == null)
            return;
        if (step > 0)
        {
            var line = steps[step - 1];
            g_dPlayLineAni?.Invoke(NeedPlaySound, [line.g_iLineIndex]);
            g_dPlayIconAni(line.g_barrShowIconAni, NeedPlaySound);
        }
        else if (m_roundData.g_barrOtherIconAni is { } others)
        {
            g_dPlayIconAni(others, NeedPlaySound);
        }
        else
        {
            SkipStep();
        }
    }

    private void PlayAllLinesAndIcons()
    {
        g_dPlayLineAni?.Invoke(NeedPlaySound, m_roundData.g_iarrAllLineIndex);
        g_dPlayIconAni?.Invoke(m_roundData.g_barrAllIconAni, NeedPlaySound);
    }

    private readonly record struct RoundData(
        int[] g_iarrAllLineIndex,
        bool[] g_barrAllIconAni,
        bool[]? g_barrOtherIconAni
    );

    private readonly record struct Step(int g_iLineIndex, bool[] g_barrShowIconAni);
}
