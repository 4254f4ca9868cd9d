using System.Numerics;
using Engine;

/// <summary>Two halves that part from the centre, or close over it.</summary>
public class OpeningAnim : Component
{
    public delegate void DAniEnd();

    public Sprite m_spLeft = null!;
    public Sprite m_spRight = null!;

    /// <summary>Seconds of an opening or a closing.</summary>
    public float m_fSecTarget = 1;

    /// <summary>How far from the centre each half stands when open.</summary>
    public float m_fOpenTargetX;

    private Tween? running;

    public void playOpenAnim() => Play(0, m_fOpenTargetX, null);

    public void playCloseAnim(DAniEnd? closed) => Play(m_fOpenTargetX, 0, closed);

    /// <summary>Puts the right half here, and the left one opposite.</summary>
    public void setPos(Vector3 right)
    {
        m_spLeft.Node.LocalPosition = -right;
        m_spRight.Node.LocalPosition = right;
    }

    public void addPos(Vector3 apart)
    {
        m_spLeft.Node.LocalPosition -= apart;
        m_spRight.Node.LocalPosition += apart;
    }

    private void Play(float from, float to, DAniEnd? end)
    {
        running?.Kill();
        running = Tween
            .Value(from, to, m_fSecTarget, x => setPos(new Vector3(x, 0, 0)))
            .OnDone(() => end?.Invoke())
            .Bind(this);
    }
}
