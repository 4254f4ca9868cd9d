/*
 * Follows the player's touches through a fixed sequence of screen corners and toggles the log
 * console when the sequence is complete. Each frame first handles a touch, then lets the timer
 * drop a sequence that has stalled. The wanted state is kept in a flag, which is written to the
 * settings on pause and on disabling, and Init restores it from there. The console's node is built
 * on first use and afterwards only switched on and off.
 */
using System.Numerics;
using Engine;

/// <summary>
/// Opens and closes the hidden log console: whoever touches the secret places of the screen in the right order. An open
/// console is open again after the next start.
/// </summary>
public sealed class LogTool : Component
{
    private const int m_iLogViewPanelDepth = 1100;
    private const float m_fIntervalTime = 1;
    /// <summary>
    /// Counted in intervals: as a touch resets this count but not the running interval, the next
    /// corner must follow within two to three seconds.
    /// </summary>
    private const int m_fResetTimes = 3;

    /// <summary>The corners of the canvas, from the lower left one counter-clockwise.</summary>
    private static readonly Rect[] Corners = [At(-640, -260), At(540, -260), At(540, 360), At(-640, 360)];

    /// <summary>Twice around: nobody does that by accident.</summary>
    private static readonly Rect[] m_aryKeyPoint = [.. Corners, .. Corners];

    private LogView? m_logView;
    private bool m_bIsShowLogView;
    private int m_iNowKeyPosIndex;
    private float m_fIntervalTimeCount;
    private int m_iResetTimesCount;

    private static Utility.Settings Settings => XMain.instance!.localSetting;

    /// <summary>
    /// Reads the settings through XMain.instance, which must be set by then.
    /// </summary>
    public void Init() => SetLogViewShow(Settings.NeedShowLogMessage);

    public void SetLogViewShow(bool show)
    {
        m_bIsShowLogView = show;
        if (show)
            ShowLogView();
        else
            CloseLogView();
    }

    protected override void OnUpdate()
    {
        if (Input.GetButtonDown())
            Touched(Input.Pointer);
        // With no sequence under way both counters stay at zero, so the first touch starts with a
        // full interval.
        if (m_iNowKeyPosIndex == 0)
            (m_fIntervalTimeCount, m_iResetTimesCount) = (0, 0);
        else if (checkTime(Time.Delta) && doResetTimes())
            m_iNowKeyPosIndex = 0;
    }

    protected override void OnPause(bool paused)
    {
        if (paused)
            SaveLogStatePlayerSetting();
    }

    protected override void OnDisabled()
    {
        SaveLogStatePlayerSetting();
        // Hides the console but leaves the flag alone, so a later save still records it as open.
        CloseLogView();
    }

    /// <summary>
    /// Takes the top edge, while the rectangle starts at its bottom: a top of -260 gives y from
    /// -360 to -260.
    /// </summary>
    private static Rect At(float x, float top) => new(x, top - 100, 100, 100);

    private void Touched(Vector2 place)
    {
        // A touch elsewhere is ignored; it neither restarts the sequence nor extends the time.
        if (!m_aryKeyPoint[m_iNowKeyPosIndex].Contains(place))
            return;
        m_iResetTimesCount = 0;
        // Wraps to 0 after the eighth corner, which is what marks the sequence as complete.
        m_iNowKeyPosIndex = (m_iNowKeyPosIndex + 1) % m_aryKeyPoint.Length;
        if (m_iNowKeyPosIndex == 0)
            SetLogViewShow(!m_bIsShowLogView);
    }

    /// <summary>Whether another interval is over.</summary>
    private bool checkTime(float seconds)
    {
        m_fIntervalTimeCount += seconds;
        if (m_fIntervalTimeCount < m_fIntervalTime)
            return false;
        // Keeps the remainder, so that long frames don't stretch the intervals that follow.
        m_fIntervalTimeCount -= m_fIntervalTime;
        return true;
    }

    /// <summary>Whether the touches were too slow.</summary>
    private bool doResetTimes()
    {
        m_iResetTimesCount = (m_iResetTimesCount + 1) % m_fResetTimes;
        return m_iResetTimesCount == 0;
    }

    private void ShowLogView()
    {
        if (m_logView == null)
        {
            var node = Node.AddNode(nameof(LogView));
            node.Add<Panel>(panel => panel.Depth = m_iLogViewPanelDepth);
            m_logView = node.Add<LogView>();
        }
        m_logView.Node.Active = true;
    }

    private void CloseLogView()
    {
        if (m_logView.IsAlive())
            m_logView.Node.Active = false;
    }

    private void SaveLogStatePlayerSetting()
    {
        // The settings hang on this instance, which may already be gone when the component is
        // disabled.
        if (XMain.instance == null)
            return;
        Settings.NeedShowLogMessage = m_bIsShowLogView;
        Settings.Save();
    }
}
