using Engine;
using Utility;

namespace Public;

/// <summary>Counts on a label.</summary>
public sealed class RunScoreForWidget : RunScore
{
    /// <summary>Set by the scene.</summary>
    public Label scoreLabel { get; set; } = null!;

    protected override void UpdateScoreUI(long score) => scoreLabel.Text = ZibUtility.GetNumberWithComma(score);
}
