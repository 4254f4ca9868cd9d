using System.Numerics;
using Engine;

/// <summary>The badge on the spin button that counts the spins that cost nothing.</summary>
public abstract class AExtraSpin : Component
{
    private int m_iExtraSpinTimes;

    public enum EPosition
    {
        /// <summary>Out of the way of the counts for auto play.</summary>
        Up,
        Down,
    }

    public Vector3 m_v3Up { get; set; } = new(550, 45, 0);

    public Vector3 m_v3Down { get; set; } = new(550, -224, 0);

    /// <summary>Shows the count; without spins the badge hides.</summary>
    public void setExtraSpinTimes(int times)
    {
        if (times < 1)
        {
            setExtraSpinShowOrClose(false);
            return;
        }
        m_iExtraSpinTimes = times;
        Write(times.ToString());
    }

    public void setExtraSpinShowOrClose(bool shown)
    {
        Node.Active = shown;
        if (shown)
            setExtraSpinTimes(m_iExtraSpinTimes);
    }

    public void setPosition(EPosition position) => Node.LocalPosition = position == EPosition.Up ? m_v3Up : m_v3Down;

    protected abstract void Write(string times);
}
