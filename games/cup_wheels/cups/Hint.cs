using Engine;

namespace Games.CupWheels;

/// <summary>
/// A bubble that tells what the cups are for. A click on the collector opens and closes it, and it closes by itself.
/// </summary>
public sealed class Hint : Component
{
    private const int m_iAutoCloseTick = 120;

    /// <summary>For a text that comes while the round goes on.</summary>
    private const int LongTick = 300;

    private int m_iTick;

    // set by the scene

    public Node m_goHint { get; set; } = null!;

    public HitArea m_colliderHint { get; set; } = null!;

    public Label m_lb { get; set; } = null!;

    /// <summary>What the cups are for.</summary>
    public string Purpose { get; set; } = "";

    public void Open() => Show(Purpose, m_iAutoCloseTick);

    public void Tell(string text) => Show(text, LongTick);

    public void Close() => m_goHint.Active = false;

    public void ClickHint()
    {
        if (m_goHint.Active)
            Close();
        else
            Open();
    }

    public void SetColider(bool enabled) => m_colliderHint.Enabled = enabled;

    protected override void OnUpdate()
    {
        if (m_goHint.Active && m_iTick-- == 0)
            Close();
    }

    private void Show(string text, int ticks) => (m_lb.Text, m_goHint.Active, m_iTick) = (text, true, ticks);
}
