/*
 * Shows a popup list of the player's past results. The window is built once under a parent node,
 * and each call of Open fills it afresh. ScrollList gets SetHistoryData as its callback, which
 * lays out a row with the period's days, the board's title picture, the place and the reward.
 */
using Engine;

namespace Rank;

/// <summary>The player's places in past periods, the latest first.</summary>
internal sealed class HistoryMgr
{
    private readonly Popup page;
    private readonly ScrollList list;

    public HistoryMgr(Node parent)
    {
        page = parent.AddPopup("歷史紀錄", 900, 600);
        list = new(page.Body, -14, -12, 760, 462, "還沒有紀錄，今天就來挑戰吧！");
    }

    /// <summary>
    /// Months and days have no leading zeros and no year: 3 May to 9 May reads 5/3-5/9.
    /// </summary>
    public static string Days(DateTime open, DateTime close) => $"{open.Month}/{open.Day}-{close.Month}/{close.Day}";

    /// <summary>
    /// Nothing here sorts the entries, so the caller decides their order.
    /// </summary>
    public void Open(IReadOnlyList<HistoryData> entries)
    {
        page.Open();
        list.Fill(entries, 77, SetHistoryData);
        list.View.ResetPosition();
    }

    private static void SetHistoryData(Node cell, HistoryData entry)
    {
        var (type, rank, reward) = entry.Result;
        cell.AddRow(752, 73);
        cell.AddLabel(Days(entry.g_dOpenTime, entry.g_dCloseTime), -286, 0, 22, TextStyle.Outlined, 150);
        // A type without a title is logged and gets no picture, but the rest of the row is still
        // built.
        if (RankInfo.Title(type) == "")
            Log.Error($"{type} No Setting");
        else
            cell.AddSprite($"title_s_{type}", -120, 0, atlas: RankMgr.Art);
        if (rank is >= 1 and <= RewardData.TopRows)
            cell.AddSprite($"icon_trophy{rank}", 20, 0);
        else
            cell.AddLabel($"{rank}", 20, 0, 32, TextStyle.Amount);
        new RewardView(cell.AddNode("Reward", 226), 1).Show(reward);
    }
}
