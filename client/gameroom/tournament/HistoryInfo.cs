/*
 * Shows one entry of the history in a row of the list; HistoryPanel.repaintAsk calls SetData with
 * the entry that the row is to show.
 */
using System.Globalization;
using Engine;
using Utility;

namespace Game251;

/// <summary>One earlier result.</summary>
public sealed class HistoryInfo : Component
{
    public Sprite gameLogo { get; set; } = null!;

    public Label prize { get; set; } = null!;

    /// <summary>Each of the first three has its own; any other rank a cup.</summary>
    public Sprite medal { get; set; } = null!;

    public Label rank { get; set; } = null!;

    public Label date { get; set; } = null!;

    public void SetData(HistoryData data)
    {
        AtlasRegisterManager.RegisterGameLogoAtlas(data.gameID, false, gameLogo);
        prize.Text = ZibUtility.GetNumberWithComma(data.prize);
        // Rank 2 gives "icon_trophy2", rank 4 gives "icon_rank".
        medal.SpriteName = data.rank <= 3 ? $"icon_trophy{data.rank}" : "icon_rank";
        rank.Text = data.rank.ToString();
        // The invariant culture keeps the slashes and the calendar the same whatever the device's
        // language.
        date.Text = data.date.ToString("MM/dd/yyyy", CultureInfo.InvariantCulture);
    }
}
