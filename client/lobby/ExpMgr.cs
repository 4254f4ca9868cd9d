using Engine;

namespace Lobby;

/// <summary>The player's way to the next level.</summary>
public sealed class ExpMgr : Component
{
    private LvAward? awards;

    public Sprite? m_spBar { get; set; }

    public float expRatio { get; private set; }

    public long m_lRequiredExp { get; private set; }

    /// <param name="permille">Above 1000 when a new level was reached.</param>
    /// <param name="requiredExp">What the next level still takes.</param>
    public void SetExp(int permille, long requiredExp)
    {
        (expRatio, m_lRequiredExp) = (permille / 10 / 100f, requiredExp);
        if (m_spBar != null)
            m_spBar.DrawnPart = new(0, 0, expRatio % 1, 1);
    }

    /// <summary>The table of the levels that pay a bonus.</summary>
    public void SetsDetailData(string text) => awards = new(text);

    /// <summary>The next level that pays a bonus.</summary>
    public string GetNextBonusLevel() => awards?.getNextAward(BasicInfo.Level) ?? "";

    public void ContinueExpBarAnimation() { }

    public void SetDoubleExpTime(int seconds) { }
}
