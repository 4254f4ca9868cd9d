using Engine;

namespace Lobby;

/// <summary>The player's way to the next level.</summary>
public sealed class ExpMgr : Component
{
    public float expRatio { get; private set; }

    public long m_lRequiredExp { get; private set; }

    /// <param name="permille">Above 1000 when a new level was reached.</param>
    /// <param name="requiredExp">What the next level still takes.</param>
    public void SetExp(int permille, long requiredExp) =>
        (expRatio, m_lRequiredExp) = (permille / 10 / 100f, requiredExp);

    public void ContinueExpBarAnimation() { }

    public void SetDoubleExpTime(int seconds) { }
}
