using Engine;

namespace Games.CupWheels;

/// <summary>Tells what the cups are for. A click on the collector opens and closes it, and it closes by itself.</summary>
public sealed class Hint : Component
{
    private const int m_iAutoCloseTick = 120;

    private int m_iTick;

    // set by the scene

    public Node m_goHint { get; set; } = null!;

    public HitArea m_colliderHint { get; set; } = null!;

    public void Open() => (m_goHint.Active, m_iTick) = (true, 0);

    public void Close() => m_goHint.Active = false;

    public void ClickHint() => (m_goHint.Active, m_iTick) = (!m_goHint.Active, 0);

    public void SetColider(bool enabled) => m_colliderHint.Enabled = enabled;

    protected override void OnUpdate()
    {
        if (m_goHint.Active && m_iTick++ == m_iAutoCloseTick)
            Close();
    }
}
