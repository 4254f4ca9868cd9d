using Engine;

/// <summary>Keeps a time and writes it into a label, frame by frame while it is enabled.</summary>
public abstract class TimeShower : Component
{
    public Label m_lblTime = null!;
    public string m_sTimeFormat = "{0:00}:{1:00}:{2:00}";

    private (string Format, int, int, int) written;
    private string text = "";

    public TimeSpan ShowTime { get; set; }

    public string TimeText => m_lblTime.Text;

    public void Stop() => Enabled = false;

    public void ResetTime()
    {
        ShowTime = TimeSpan.Zero;
        Enabled = false;
        UpdateTimeText();
    }

    public void PreviewTimeText() => UpdateTimeText();

    protected abstract void TickTime();

    protected abstract void UpdateTimeText();

    protected override void OnUpdate()
    {
        TickTime();
        UpdateTimeText();
    }

    protected void Start(TimeSpan from)
    {
        ShowTime = from;
        Node.Active = true;
        Enabled = true;
        UpdateTimeText();
    }

    /// <summary>Writes up to three numbers into the label; a new text is made only when one of them has changed.</summary>
    protected void Write(string format, int first, int second = 0, int third = 0)
    {
        if (written != (format, first, second, third))
        {
            written = (format, first, second, third);
            text = string.Format(format, first, second, third);
        }
        m_lblTime.Text = text;
    }
}
