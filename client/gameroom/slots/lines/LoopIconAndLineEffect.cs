using Engine;

namespace Public;

/// <summary>
/// Keeps a win on the board until the next spin: one line after another with its icons, then all at once, and again.
/// It draws nothing itself but asks the game to. The panel ticks, starts and cancels it; the game sets the callbacks
/// once and arms it for each win.
/// </summary>
public sealed class LoopIconAndLineEffect
{
    private readonly List<LineData> m_listLineData = [];
    private RoundData m_roundData;
    private DPlaySingleAni? m_dPlaySingleAni;
    private Action? m_dPlayAllAni;
    private int m_iCurrentIndex;
    private float timer;
    private bool m_bIsRun;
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

    private int LoopCount => m_listLineData.Count;

    /// <summary>Call it for each result: without a need, arming does nothing.</summary>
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
            m_listLineData.Add(new(line, []));
        (m_dPlaySingleAni, m_dPlayAllAni) = (PlayLine, PlayAllLines);
    }

    /// <summary>Arms it with lines and their icons.</summary>
    /// <param name="lineCells">The cells of all lines; the other cells are added to them if they are shown.</param>
    /// <param name="otherCells">Icons that win without a line.</param>
    /// <param name="cellsOfLine">The winning cells of each line.</param>
    public void SetLineDataAndOtherIcon(
        bool[] lineCells,
        bool[] otherCells,
        bool showOther,
        int[] lines,
        IReadOnlyDictionary<int, int[]> cellsOfLine
    )
    {
        if (!m_bNeedLoop)
            return;
        m_roundData = new(lines, lineCells, otherCells, showOther);
        m_bNeedLoop = showOther || lines.Length > 0;
        m_bNeedStop = lines.Length > (showOther ? 0 : 1);
        foreach (var line in lines)
        {
            var cells = new bool[lineCells.Length];
            foreach (var cell in cellsOfLine[line])
                cells[cell] = lineCells[cell];
            m_listLineData.Add(new(line, cells));
        }
        if (showOther)
            for (var i = 0; i < otherCells.Length; i++)
                lineCells[i] |= otherCells[i];
        (m_dPlaySingleAni, m_dPlayAllAni) = (PlayLineAndIcons, PlayAllLinesAndIcons);
    }

    public void StartLoop()
    {
        (m_iCurrentIndex, timer, m_eState) = (-1, 0, EState.ShowSingle);
        NeedPlaySound = true;
        m_bIsRun = m_bNeedLoop;
    }

    /// <summary>Clears the board and forgets the win.</summary>
    public void CancelLoop()
    {
        if (m_bIsRun)
            g_dStopAllAni?.Invoke();
        m_listLineData.Clear();
        (m_bIsRun, m_bNeedLoop, m_bCloseWinShow) = (false, false, false);
        g_dCloseWinShow?.Invoke(null);
    }

    /// <summary>The win has been counted over: its amount fades a little later.</summary>
    public void OnRunScoreEnd() => (m_bCloseWinShow, closeWinShowTimer) = (true, 0);

    public void TickLoopAni()
    {
        if (m_bIsRun)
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
            g_dPlayLineAni?.Invoke(NeedPlaySound, [m_listLineData[step].g_iLineIndex]);
        else
            SkipStep();
    }

    private void PlayAllLines() =>
        g_dPlayLineAni?.Invoke(NeedPlaySound, [.. m_listLineData.Select(line => line.g_iLineIndex)]);

    /// <summary>The icons without a line come first, then line after line.</summary>
    private void PlayLineAndIcons(int step)
    {
        if (g_dPlayIconAni == null)
            return;
        if (step > 0)
        {
            var line = m_listLineData[step - 1];
            g_dPlayLineAni?.Invoke(NeedPlaySound, [line.g_iLineIndex]);
            g_dPlayIconAni(line.g_barrShowIconAni, NeedPlaySound);
        }
        else if (m_roundData.g_bShowOther)
        {
            g_dPlayIconAni(m_roundData.g_barrOtherIconAni, NeedPlaySound);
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
        bool[] g_barrOtherIconAni,
        bool g_bShowOther
    );

    private readonly record struct LineData(int g_iLineIndex, bool[] g_barrShowIconAni);
}
