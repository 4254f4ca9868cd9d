namespace Lobby;

/// <summary>For a limited time a bet costs less than it counts.</summary>
public sealed partial class Lobby
{
    public delegate void OnBetCostRatioChanged(float ratio, string totalTime, TimeSpan remaining);

    /// <summary>Told when a discount starts, changes or ends.</summary>
    public event OnBetCostRatioChanged? g_OnBetCostRatioChanged;

    /// <summary>The part of a bet that is paid; 1 without a discount.</summary>
    public float BetCostRatio { get; private set; } = 1;

    public string BetCostOffTotalTimeText { get; private set; } = "";

    public TimeSpan BetCostOffRemainTime { get; private set; }

    public void SetBetCostOff(float ratio, string totalTime, TimeSpan remaining)
    {
        (BetCostRatio, BetCostOffTotalTimeText, BetCostOffRemainTime) = (ratio, totalTime, remaining);
        g_OnBetCostRatioChanged?.Invoke(ratio, totalTime, remaining);
    }
}
