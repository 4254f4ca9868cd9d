using Engine;

namespace Games.CoinMeter;

/// <summary>
/// The bubble that explains the meter, beside the board. It is open at first and closes by itself; a click keeps it open.
/// </summary>
public sealed class Hint : Component
{
    private const int m_iAutoCloseTick = 120;

    /// <summary>Between the board and the edge of the window.</summary>
    private const float X = -520;

    private int m_iTick;

    /// <summary>Under the text, for the countdown.</summary>
    public Label m_lb { get; private set; } = null!;

    public static Hint Create(Node parent, float y, string text)
    {
        var bubble = parent.AddSprite("panel_tip", X, y, 190, 112).InLivery("field").Node;
        bubble.Name = nameof(Hint);
        bubble.Add<Lobby.TakenCorner>();
        bubble.AddLabel(text, 0, 13, 17, TextStyle.Outlined, 176).SetSize(176, 72);
        return bubble.Add<Hint>(hint => hint.m_lb = bubble.AddLabel("", 0, -38, 17, TextStyle.Gold, 176));
    }

    public void Close() => (Node.Active, Enabled) = (false, false);

    public void ClickHint() => (Node.Active, Enabled) = (!Node.Active, false);

    protected override void OnUpdate()
    {
        if (m_iTick++ == m_iAutoCloseTick)
            Close();
    }
}
