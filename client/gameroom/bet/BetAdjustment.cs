using Utility;

namespace Public;

/// <summary>
/// Walks a game's bet ladder: what the next, the previous and the highest bet are that the player's level allows and the
/// money covers. It remembers the last bet from one visit to the next.
/// </summary>
public sealed partial class BetAdjustment(BetAdjustmentSetting betSetting)
{
    private const int LevelLimitText = 82;
    private const int LadderTopText = 678;

    /// <summary>The part of a bet that is paid; below 1 while a discount runs.</summary>
    public float BetCostRatio { get; set; } = 1;

    /// <summary>The unit bet.</summary>
    public int OneBetValue => betSetting.單注金額;

    public int MaxBetRatio => Ranges[^1].最大可押注倍率;

    public int MaxBetValue => OneBetValue * MaxBetRatio;

    public int MinBetValue => OneBetValue * Ranges[0].最大可押注倍率;

    public int GetMaxBetRatioByLevel => GetMaxBetValueByLevel / OneBetValue;

    public int GetMaxBetValueByLevel => betSetting.GetMaxBetValueByLevel(CurrentLevel);

    /// <summary>The highest bet that the money covers, whatever the level; 0 when it covers none.</summary>
    public int GetMaxBetValueByMoney =>
        OneBetValue
        * (Ranges.LastOrDefault(range => IsCovered(OneBetValue * range.最大可押注倍率))?.最大可押注倍率 ?? 0);

    private IReadOnlyList<押注區間設定> Ranges => betSetting.押注區間;

    private static long CurrentMoney => Lobby.BasicInfo.Money;

    private static int CurrentLevel => Lobby.BasicInfo.Level;

    /// <summary>The first step above this multiple, or the top.</summary>
    public int GetNextBetRatio(int ratio) =>
        Ranges.FirstOrDefault(range => range.最大可押注倍率 > ratio)?.最大可押注倍率 ?? MaxBetRatio;

    /// <summary>The last step below this multiple, or the bottom.</summary>
    public int GetLastBetRatio(int ratio) =>
        Ranges.LastOrDefault(range => range.最大可押注倍率 < ratio)?.最大可押注倍率 ?? Ranges[0].最大可押注倍率;

    /// <summary>The bet after a press on plus; above the top the ladder begins anew.</summary>
    /// <param name="reachLimit">The money ends here.</param>
    /// <param name="hasExtraSpin">A spin costs nothing.</param>
    public int GetNextFitBetValue(int currentBet, bool showMessages, out bool reachLimit, bool hasExtraSpin)
    {
        var next = Math.Min(GetNextBetRatio(currentBet / OneBetValue), GetMaxBetRatioByLevel) * OneBetValue;
        reachLimit = !IsCovered(next) && !hasExtraSpin;
        if (!reachLimit)
            return currentBet == MaxBetValue || currentBet == GetMaxBetValueByLevel ? MinBetValue : next;
        if (showMessages)
            OpenBankrupt();
        return Affordable;
    }

    /// <summary>The bet after a press on minus; below the bottom the ladder begins at its top, if that can be paid.</summary>
    /// <param name="reachLimit">The bottom: a held button ends there.</param>
    /// <param name="hasExtraSpin">A spin costs nothing.</param>
    public int GetLastFitBetValue(int currentBet, bool showMessages, out bool reachLimit, bool hasExtraSpin)
    {
        var less =
            currentBet != MinBetValue ? GetLastBetRatio(currentBet / OneBetValue) * OneBetValue
            : IsCovered(GetMaxBetValueByLevel) || hasExtraSpin ? GetMaxBetValueByLevel
            : MinBetValue;
        reachLimit = less == MinBetValue;
        if (showMessages && less == currentBet && !IsCovered(less) && !hasExtraSpin)
            OpenBankrupt();
        return less;
    }

    /// <summary>The highest bet for level and money. Who has it already is told why there is no higher one.</summary>
    public int GetMaxFitBetValue(int currentBet, bool showMessages, bool hasExtraSpin)
    {
        var top = GetMaxBetValueByLevel;
        if (!IsCovered(top) && !hasExtraSpin)
        {
            if (showMessages && currentBet == Affordable)
                OpenBankrupt();
            return Affordable;
        }
        if (showMessages && currentBet == MaxBetValue)
            Tell(LadderTopText, MaxBetValue);
        else if (showMessages && currentBet == top)
            Tell(LevelLimitText, ZibUtility.GetNumberWithComma(currentBet));
        return top;
    }

    private int Affordable => Math.Max(GetMaxBetValueByMoney, MinBetValue);

    private bool IsCovered(int bet) => BetAdjustmentSetting.Cost(BetCostRatio, bet) <= CurrentMoney;

    private static void OpenBankrupt() => XMain.instance?.lobby?.OpenPanelBankrupt();

    private static void Tell(int text, object value) =>
        UIMsgBox.Show(EMessageType.NORMAL, ZibUtility.GetSystemMsg(text, value));
}
