using Engine;
using Utility;

/// <summary>The show of great wins for the newer slot panel.</summary>
public sealed class SuperWinControlCanvas : Public.ASuperWinControl
{
    /// <summary>Set by the game's scene.</summary>
    public Label label { get; set; } = null!;

    public override void SetScore() => label.Text = ZibUtility.GetNumberWithComma(fromScore);
}
