using System.Numerics;
using Engine;

/// <summary>
/// Opens and closes the hidden log console: whoever touches the secret places of the screen in the right order. An open
/// console is open again after the next start.
/// </summary>
public sealed class LogTool : Component
{
    private const float m_fIntervalTime = 1;
    private const int m_fResetTimes = 3;

    /// <summary>The corners of the canvas, from the lower left one counter-clockwise.</summary>
    private static readonly Rect[] Corners = [At(-640, -260), At(540, -260), At(540, 360), At(-640, 360)];

    /// <summary>Twice around: nobody does that by accident.</summary>
    private static readonly Rect[] m_aryKeyPoint = [.. Corners, .. Corners];

    private static LogFile? m_logFile;

    private LogView? m_logView;
    private Gui? marks;
    private bool m_bIsShowLogView;
    private int m_iNowKeyPosIndex;
    private float m_fIntervalTimeCount;
    private int m_iResetTimesCount;

    /// <summary>Numbers the secret places on the screen.</summary>
    public bool m_bIsNeedShowGui { get; set; }

    private static Utility.Settings Settings => XMain.instance!.localSetting;

    public void Init() => SetLogViewShow(Settings.NeedShowLogMessage);

    public void SetLogViewShow(bool show)
    {
        m_bIsShowLogView = show;
        if (show)
            ShowLogView();
        else
            CloseLogView();
    }

    /// <summary>From now on faults are also written to a file, until the program ends.</summary>
    public static void InitLogFile()
    {
        if (m_logFile == null)
            Log.Written += (m_logFile = new()).recvLogMsg;
    }

    /// <inheritdoc cref="LogFile.writeLogFile"/>
    public static string? WriteLogFile() => m_logFile?.writeLogFile();

    protected override void OnUpdate()
    {
        if (m_bIsNeedShowGui)
            marks ??= Gui.On(Node, DrawKeyPoints);
        if (Input.GetButtonDown())
            Touched(Input.Pointer);
        if (m_iNowKeyPosIndex == 0)
            (m_fIntervalTimeCount, m_iResetTimesCount) = (0, 0);
        else if (checkTime(Time.Delta) && doResetTimes())
            m_iNowKeyPosIndex = 0;
    }

    protected override void OnPause(bool paused)
    {
        if (!paused)
            return;
        WriteLogFile();
        SaveLogStatePlayerSetting();
    }

    protected override void OnDisabled()
    {
        SaveLogStatePlayerSetting();
        WriteLogFile();
        CloseLogView();
    }

    private static Rect At(float x, float top) => new(x, top - 100, 100, 100);

    private void DrawKeyPoints(Gui gui)
    {
        gui.FontSize = (int)(40 * Screen.Density);
        // a place that is touched twice shows the number of the touch to come
        for (var i = m_iNowKeyPosIndex; m_bIsNeedShowGui && i < m_iNowKeyPosIndex + Corners.Length; i++)
        {
            var point = m_aryKeyPoint[i % m_aryKeyPoint.Length];
            var mark = Rect.Around(Screen.ToPixel(point.Center), point.Size * Screen.Density);
            gui.Box(mark, new(1, 0, 0), $"{i % m_aryKeyPoint.Length}");
        }
    }

    private void Touched(Vector2 place)
    {
        if (!m_aryKeyPoint[m_iNowKeyPosIndex].Contains(place))
            return;
        m_iResetTimesCount = 0;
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
        m_logView ??= Node.AddNode(nameof(LogView)).Add<LogView>();
        m_logView.Node.Active = true;
    }

    private void CloseLogView()
    {
        if (m_logView.IsAlive())
            m_logView.Node.Active = false;
    }

    private void SaveLogStatePlayerSetting()
    {
        if (XMain.instance == null)
            return;
        Settings.NeedShowLogMessage = m_bIsShowLogView;
        Settings.Save();
    }
}
