/*
 * Shows one rank with its prize, or hides the whole entry when RankPrizePanel has no prize for
 * that place.
 */
using Engine;
using Utility;

namespace Game251;

/// <summary>A rank and its prize.</summary>
public sealed class PrizeItem : Component
{
    public Sprite background { get; set; } = null!;

    public Label rankLabel { get; set; } = null!;

    public Label prizeLabel { get; set; } = null!;

    /// <summary>The first three ranks, then all others.</summary>
    public string[] backgroundNames { get; set; } = ["No.1", "No.2", "No.3", "No_bg"];

    public void ShowPrize(int rank, long prize)
    {
        Node.Active = true;
        // Rank 1 takes name 0, and every rank from 4 on takes name 3.
        background.SpriteName = backgroundNames[Math.Clamp(rank, 1, 4) - 1];
        rankLabel.Text = rank > 3 ? rank.ToString() : "";
        // A prize of 0 or less leaves the label blank while the rank stays visible.
        prizeLabel.Text = prize < 1 ? "" : ZibUtility.GetNumberWithComma(prize);
    }

    public void Hide() => Node.Active = false;
}
