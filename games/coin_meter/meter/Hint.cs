using Engine;

namespace Games.CoinMeter;

/// <summary>The bubble that explains the meter. It is open at first and closes by itself; a click keeps it open.</summary>
public sealed class Hint : Component
{
    private const int m_iAutoCloseTick = 120;

    private int m_iTick;

    /// <summary>Under the text, for the countdown.</summary>
    public Label m_lb { get; private set; } = null!;

    public static Hint Create(Node parent, float x, float y, string text)
    {
        var bubble = parent.AddSprite("panel_tip", x, y, 410, 156).InLivery("window").Node;
        bubble.Name = nameof(Hint);
        bubble.AddLabel(text, 0, 12, 22, TextStyle.Outlined, 330).SetSize(330, 60);
        return bubble.Add<Hint>(hint => hint.m_lb = bubble.AddLabel("", 0, -32, 22, TextStyle.Gold, 330));
    }

    public void Close() => (Node.Active, Enabled) = (false, false);

    public void ClickHint() => (Node.Active, Enabled) = (!Node.Active, false);

    protected override void OnUpdate()
    {
        if (m_iTick++ == m_iAutoCloseTick)
            Close();
    }
}
