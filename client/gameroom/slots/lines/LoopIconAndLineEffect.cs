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
    private readonly List<Line> lines = [];

    /// <summary>All that wins, on a line or without one; none when lines are shown without their icons.</summary>
    private bool[]? allCells;
    private bool[]? otherCells;
    private bool m_bNeedLoop;

    /// <summary>A single line goes on undisturbed from step to step.</summary>
    private bool m_bNeedStop = true;

    /// <summary>The running loop: it gives the seconds for which each step stays.</summary>
    private IEnumerator<float>? course;
    private float timer;
    private float? closeWinShowTimer;

    public delegate void DPlayIconAni(bool[] cells, bool playSound);

    public delegate void DPlayLineAni(bool playSound, int[] lines);

    /// <param name="faded">Called with the display's object once it has faded; none to close it at once.</param>
    public delegate void DCloseWinShow(CWidgetTween.OnTweenEnd? faded);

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
    public bool IsRunning => course != null;

    /// <summary>Call it for each result that has lines alone: without a need, arming does nothing.</summary>
    public void SetNeedRun(bool need) => m_bNeedLoop = need;

    /// <summary>Arms it with lines alone.</summary>
    /// <param name="checkLoopStart">A single line goes on undisturbed from step to step.</param>
    public void SetLineData(int[] lines, bool checkLoopStart)
    {
        if (!m_bNeedLoop)
            return;
        (allCells, otherCells) = (null, null);
        m_bNeedStop = !checkLoopStart || lines.Length > 1;
        m_bNeedLoop = lines.Length > 0;
        this.lines.AddRange(lines.Select(line => new Line(line, null)));
    }

    /// <summary>Arms it with lines and their icons: they stay on the board until the next spin.</summary>
    /// <param name="cells">All that win on a line.</param>
    /// <param name="others">Those that win without one, and are shown before the lines.</param>
    public void Arm(LineData[] lines, bool[] cells, bool[]? others = null)
    {
        allCells = others == null ? cells : [.. cells.Zip(others, (onLine, alone) => onLine || alone)];
        otherCells = others;
        m_bNeedLoop = others != null || lines.Length > 0;
        m_bNeedStop = lines.Length > (others != null ? 0 : 1);
        foreach (var line in lines)
        {
            var own = new bool[cells.Length];
            foreach (var cell in line.g_iListLinePosition)
                own[cell] = cells[cell];
            this.lines.Add(new(line.g_iLineIndex, own));
        }
    }

    public void StartLoop()
    {
        (course, timer) = (m_bNeedLoop ? Course() : null, 0);
        NeedPlaySound = true;
        course?.MoveNext();
    }

    /// <summary>Clears the board and forgets the win.</summary>
    public void CancelLoop()
    {
        if (IsRunning)
            g_dStopAllAni?.Invoke();
        lines.Clear();
        (allCells, otherCells, course) = (null, null, null);
        (m_bNeedLoop, closeWinShowTimer) = (false, null);
        g_dCloseWinShow?.Invoke(null);
    }

    /// <summary>The win has been counted over: its amount fades a little later.</summary>
    public void OnRunScoreEnd() => closeWinShowTimer = 0;

    public void TickLoopAni()
    {
        timer += Time.Delta;
        if (course is { } running && FrameTime.HasReached(timer, running.Current))
        {
            if (m_bNeedStop)
                g_dStopAllAni?.Invoke();
            timer = 0;
            running.MoveNext();
        }
        closeWinShowTimer += Time.Delta;
        if (closeWinShowTimer is not { } waited || !FrameTime.HasReached(waited, waitStartSecond))
            return;
        closeWinShowTimer = null;
        g_dCloseWinShow?.Invoke(_ => g_dOnWinShowFadeOut?.Invoke());
    }

    /// <summary>What wins without a line, line after line, then all at once; and again, without a sound.</summary>
    private IEnumerator<float> Course()
    {
        const float oneFrame = 0;
        yield return showSingleSecond;
        while (true)
        {
            while (lines.Count == 0 && allCells == null)
            {
                Log.Error("沒有設定連線資料");
                yield return showSingleSecond;
            }
            if (otherCells != null)
            {
                Show(null, otherCells);
                yield return showSingleSecond;
            }
            else if (allCells != null)
            {
                yield return oneFrame;
            }
            for (var i = 0; i < lines.Count; i++)
            {
                Show([lines[i].Number], lines[i].Cells);
                yield return showSingleSecond;
            }
            if (allCells == null)
                yield return oneFrame;
            NeedPlaySound = false;
            Show([.. lines.Select(line => line.Number)], allCells);
            yield return allAniToSingleAniSecond;
        }
    }

    private void Show(int[]? numbers, bool[]? cells)
    {
        if (numbers != null)
            g_dPlayLineAni?.Invoke(NeedPlaySound, numbers);
        if (cells != null)
            g_dPlayIconAni?.Invoke(cells, NeedPlaySound);
    }

    /// <param name="Cells">Those that win on it; none when lines are shown without their icons.</param>
    private readonly record struct Line(int Number, bool[]? Cells);
}
