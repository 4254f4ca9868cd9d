using Engine;

namespace Games.CoinBonus;

/// <summary>What stands in a column where wilds have come together: one tall picture in place of several small ones.</summary>
public abstract class TallWild : Component
{
    /// <summary>Comes up, and then stays until its node is hidden.</summary>
    /// <param name="height">From the upper edge of the first wild to the lower edge of the last one.</param>
    public abstract void Rise(float height);
}
