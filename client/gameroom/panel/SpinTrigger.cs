using System.Numerics;
using Engine;

namespace Public;

/// <summary>An area over the reels: a quick swipe up or down, or a tap, starts a spin.</summary>
public sealed class SpinTrigger : Component
{
    private Touch touch = null!;
    private Vector2 m_v2StartPosition;
    private double m_fStartTime;
    private bool m_bIsTriggerActive;
    private DOnValidSwipe? m_dOnValidSwipe;

    public delegate void DOnValidSwipe();

    /// <summary>How far off the vertical a swipe may lie, in degrees.</summary>
    public float m_fAngleOffset { get; set; } = 15;

    public float m_fMaximumSwipeTime { get; set; } = 0.5f;

    public void init(DOnValidSwipe onValidSwipe)
    {
        m_dOnValidSwipe = onValidSwipe;
        touch = Touch.On(Node);
        touch.Press.Add(OnPress);
    }

    public void setPlayTriggerActive(bool active)
    {
        m_bIsTriggerActive = active;
        Node.GetOrAdd<HitArea>().Enabled = active;
    }

    private void OnPress((Node Node, bool Down) press)
    {
        if (press.Down)
            (m_v2StartPosition, m_fStartTime) = (Input.Pointer, Time.Now);
        else if (m_bIsTriggerActive && !touch.WasLost && Time.Now - m_fStartTime <= m_fMaximumSwipeTime && IsSteep())
            m_dOnValidSwipe?.Invoke();
    }

    private bool IsSteep()
    {
        var way = Vector2.Abs(Input.Pointer - m_v2StartPosition);
        return MathF.Tan(m_fAngleOffset * MathF.PI / 180) * way.Y >= way.X;
    }
}
