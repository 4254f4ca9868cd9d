using Engine;

/// <summary>The badge on the spin button that counts the spins that cost nothing.</summary>
public abstract class AExtraSpin : Component
{
    public enum EPosition
    {
        /// <summary>Out of the way of the counts for auto play.</summary>
        Up,
        Down,
    }

    public abstract void SetCount(int count);

    public virtual void setPosition(EPosition position) { }
}
