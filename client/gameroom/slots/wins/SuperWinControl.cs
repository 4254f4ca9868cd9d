using Engine;
using Utility;

namespace Public;

/// <summary>The show of great wins for the usual slot panel.</summary>
public sealed class SuperWinControl : ASuperWinControl
{
    // set by the game's scene

    /// <summary>Holds the overlay.</summary>
    public Panel m_uiPanel { get; set; } = null!;

    public Label label { get; set; } = null!;

    public int m_iNormalPanelDepth { get; set; } = 5;

    public override void SetScore() => label.Text = ZibUtility.GetNumberWithComma(fromScore);

    public override void SetSuperWinOfGame(int gameNumber)
    {
        base.SetSuperWinOfGame(gameNumber);
        m_uiPanel.Depth = m_iNormalPanelDepth;
    }
}
