using Engine;

namespace Public;

/// <summary>
/// A few notices from the top of the screen down. Only the oldest counts its time and fades; the others wait behind it.
/// </summary>
public class FloatingMessage : Component
{
    public class DrawMessageInfo
    {
        /// <summary>Seconds left.</summary>
        public float DurationTime;

        public string DrawString = "";
    }

    /// <summary>The most notices shown at once.</summary>
    public int MaxDisplayCount = 3;

    /// <summary>How far below the upper edge the first line begins.</summary>
    public float StartPosY;

    public float DefaultDisplayTime = 3;
    public TextStyle SystemStyle = TextStyle.Plain;
    public int LineHeight = 32;

    private readonly List<DrawMessageInfo> m_ShowMessage = [];
    private readonly List<Label> lines = [];

    public void DrawMessage(string text) => DrawMessage(text, DefaultDisplayTime);

    public void DrawMessage(string text, float seconds) =>
        DrawMessage(new DrawMessageInfo { DrawString = text, DurationTime = seconds });

    public void DrawMessage(DrawMessageInfo message) => m_ShowMessage.Add(message);

    /// <summary>Leaves out a text that waits already.</summary>
    public void DrawMessageCheckOverlap(string text)
    {
        if (!m_ShowMessage.Exists(message => message.DrawString == text))
            DrawMessage(text);
    }

    protected override void OnUpdate()
    {
        var shown = Math.Min(MaxDisplayCount, m_ShowMessage.Count);
        while (lines.Count < shown)
            lines.Add(AddLine(lines.Count));
        for (var i = 0; i < lines.Count; i++)
        {
            lines[i].Node.Active = i < shown;
            if (i >= shown)
                continue;
            lines[i].Text = m_ShowMessage[i].DrawString;
            lines[i].Alpha = i == 0 ? m_ShowMessage[0].DurationTime / DefaultDisplayTime * 0.5f + 0.3f : 1;
        }
        if (shown == 0)
            return;
        m_ShowMessage[0].DurationTime -= Time.Delta;
        m_ShowMessage.RemoveAll(message => message.DurationTime <= 0);
    }

    protected override void OnDisabled()
    {
        foreach (var line in lines)
            line.Node.Active = false;
    }

    private Label AddLine(int index)
    {
        var node = new Node($"Line{index}", Node);
        var label = node.Add<Label>(line =>
        {
            (line.Style, line.Align, line.Height) = (SystemStyle, Align.Left, LineHeight);
            line.FontSize = LineHeight * 3 / 4;
        });
        node.Add<Anchor>(anchor => (anchor.Left, anchor.Right, anchor.Top) = (0, 0, StartPosY + index * LineHeight));
        return label;
    }
}
