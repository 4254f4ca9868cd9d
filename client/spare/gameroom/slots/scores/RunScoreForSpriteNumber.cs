using Utility;

namespace Public;

/// <summary>Counts in digit sprites.</summary>
public sealed class RunScoreForSpriteNumber : RunScore
{
    /// <summary>Set by the scene.</summary>
    public AbstractSpriteNumber number { get; set; } = null!;

    protected override void UpdateScoreUI(long score) => number.SetNumber(ZibUtility.GetNumberWithComma(score));
}
