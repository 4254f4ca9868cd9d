using Engine;
using Utility;

namespace Public;

/// <summary>Counts on a text of the newer games.</summary>
public class RunScoreForCanvas : RunScore
{
    /// <summary>Set by the scene.</summary>
    public Label scoreText { get; set; } = null!;

    protected override void UpdateScoreUI(long score) => scoreText.Text = ZibUtility.GetNumberWithComma(score);
}
