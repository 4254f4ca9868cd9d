using Engine;

/// <summary>The menu that slides out of the top bar: contact us, settings, about. The first entry stays in its place.</summary>
public class JSDownList : Component
{
    public delegate void DOnOpenWindowCallBack();

    private enum State
    {
        Closed,
        Opening,
        Closing,
        Open,
    }

    public Node[] m_goBtnList = [];

    /// <summary>Units a second, for each entry.</summary>
    public float[] m_fSpeed = [];

    /// <summary>Where each entry stands when the menu is closed, and when it is open.</summary>
    public float[] m_fStartY = [],
        m_fEndY = [];

    private readonly DOnOpenWindowCallBack?[] callbacks = new DOnOpenWindowCallBack?[3];
    private State state;
    private Overlay overlay = null!;

    public void setOpenContactUsCallBack(DOnOpenWindowCallBack callback) => callbacks[0] = callback;

    public void setOpenSettingCallBack(DOnOpenWindowCallBack callback) => callbacks[1] = callback;

    public void setOpenAboutCallBack(DOnOpenWindowCallBack callback) => callbacks[2] = callback;

    /// <summary>Opens a closed menu and closes an open one; while it slides, it goes on.</summary>
    public void showDownList()
    {
        foreach (var entry in m_goBtnList)
            entry.Active = true;
        state = state switch
        {
            State.Closed => State.Opening,
            State.Open => State.Closing,
            _ => state,
        };
        overlay.Enabled = state is State.Opening or State.Open;
    }

    /// <summary>Closes at once.</summary>
    public void Close()
    {
        state = State.Closed;
        overlay.Enabled = false;
        for (var i = 0; i < m_goBtnList.Length; i++)
        {
            MoveTo(i, m_fStartY[i]);
            m_goBtnList[i].Active = false;
        }
    }

    protected override void OnCreated()
    {
        overlay = Node.Add<Overlay>(overlay =>
            (overlay.Back, overlay.Close, overlay.IsMenu, overlay.Enabled) = (Close, Close, true, false)
        );
        foreach (var entry in m_goBtnList)
            Touch.On(entry).Click.Set(OnClickFunction);
    }

    protected override void OnStart() => Close();

    protected override void OnUpdate()
    {
        if (state == State.Opening && Slide(m_fEndY))
            state = State.Open;
        else if (state == State.Closing && Slide(m_fStartY))
            Close();
    }

    /// <summary>True when the last entry has arrived.</summary>
    private bool Slide(float[] targets)
    {
        var last = m_goBtnList.Length - 1;
        for (var i = 1; i <= last; i++)
            MoveTo(i, Maths.MoveTowards(m_goBtnList[i].LocalPosition.Y, targets[i], m_fSpeed[i] * Time.Delta));
        return last < 1 || m_goBtnList[last].LocalPosition.Y == targets[last];
    }

    private void MoveTo(int entry, float y) =>
        m_goBtnList[entry].LocalPosition = m_goBtnList[entry].LocalPosition with { Y = y };

    private void OnClickFunction(Node entry)
    {
        ClickSound.Play();
        var index = Array.IndexOf(m_goBtnList, entry);
        if (index >= 0 && index < callbacks.Length)
            callbacks[index]?.Invoke();
        Close();
    }
}
