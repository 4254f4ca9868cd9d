using Engine;

namespace Games.CoinBonus;

/// <summary>What stands in a column where wilds have come together: one tall picture in place of several small ones.</summary>
public abstract class TallWild : Component
{
    /// <summary>Of all that it is made of.</summary>
    public float Alpha
    {
        get => Group.Alpha;
        set => Group.Alpha = value;
    }

    /// <summary>Has no picture of its own.</summary>
    private Sprite Group => Node.GetOrAdd<Sprite>();

    /// <summary>Comes up, and then stays until its node is hidden.</summary>
    /// <param name="height">From the upper edge of the first wild to the lower edge of the last one.</param>
    public abstract void Rise(float height);
}
