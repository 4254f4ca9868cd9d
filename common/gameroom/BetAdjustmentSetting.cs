namespace Public;

/// <summary>A game's bet ladder.</summary>
/// <param name="單注金額">The unit bet.</param>
/// <param name="押注區間">In ascending order; the first step is open to everybody.</param>
public sealed record BetAdjustmentSetting(int 單注金額, IReadOnlyList<押注區間設定> 押注區間)
{
    /// <summary>What a bet costs, without the fraction of a coin.</summary>
    /// <param name="ratio">Below 1 while a discount runs.</param>
    public static int Cost(float ratio, int bet) => ratio < 1 ? (int)(ratio * bet) : bet;

    /// <summary>The highest bet that a player of this level may make.</summary>
    public int GetMaxBetValueByLevel(int level) =>
        單注金額 * (押注區間.LastOrDefault(range => range.等級 <= level) ?? 押注區間[0]).最大可押注倍率;

    /// <summary>The highest step that isn't above this bet, or else the lowest, as a multiple of the unit.</summary>
    public int GetRatioFor(int bet) =>
        (押注區間.LastOrDefault(range => 單注金額 * range.最大可押注倍率 <= bet) ?? 押注區間[0]).最大可押注倍率;
}
