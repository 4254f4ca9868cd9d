using Engine;

namespace Game251;

/// <summary>What each rank wins.</summary>
public sealed class RankPrizePanel : Component
{
    /// <summary>One a rank, from the first.</summary>
    public PrizeItem[] awardItems { get; set; } = [];

    public void SetPrizes(long[] prizes)
    {
        for (var i = 0; i < awardItems.Length; i++)
            if (i < prizes.Length)
                awardItems[i].ShowPrize(i + 1, prizes[i]);
            else
                awardItems[i].Hide();
    }
}
