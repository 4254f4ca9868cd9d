/*
 * Shows the badge collection in a popup and hands the chosen badge's id to a callback.
 * OpenBadgePage sets that callback, while UpdateBadgePageData brings the earned ids, before or
 * during the time the page is open. Changes of tab, filter or data run through UpdateBadgeDisplay,
 * which refills the grid and then calls OnChooseBadgeCallBack to bring mark, preview and button
 * into line. The choice is kept as an id, so it can stay on a badge that the present tab doesn't
 * list.
 */
using Engine;
using static Utility.ZibUtility;

namespace Lobby;

/// <summary>All badges by kind, locked where the player doesn't have them yet, and the button that pins one on.</summary>
internal sealed class JuxPlayerInfoBadgePage
{
    private const int FilterText = 25122;
    private const int NoBadgeText = 25123;

    private readonly Popup popup;
    private readonly Tabs tabs;
    private readonly Pager groups;
    private readonly Choices<int> choices;
    private readonly Toggle filter;
    private readonly Label m_lbNoBadgeWord;
    private readonly Node preview;
    private readonly Label title;
    private readonly Label description;
    private readonly Button m_btnUseBadge;
    private readonly AchievementData[] all = AchievementMgr.getAllAchievementData();
    /// <summary>
    /// Empty until the ids have come from the server; until then each badge is drawn as locked.
    /// </summary>
    private IReadOnlyList<int> m_iListAchieveAchievementID = [];
    private int m_iChooseAchievementID;
    private Action<int>? m_dOnChooseBadgeCallBack;

    public JuxPlayerInfoBadgePage(Node window)
    {
        popup = window.AddPopup("徽章收藏", 1120, 620, Tone.Blue);
        tabs = new(popup.Body, -160, 226, 190, "一般", "老虎機", "休閒");
        tabs.Changed.Add(_ => UpdateBadgeDisplay(toFirstGroup: true));
        filter = popup.Body.AddToggle("check", GetSystemMsg(FilterText), 290, 226);
        filter.Changed.Add(_ => UpdateBadgeDisplay(toFirstGroup: true));
        groups = new(popup.Body, -160, -16, 690, 402, columns: 5, rows: 3);
        m_lbNoBadgeWord = popup.Body.AddLabel(GetSystemMsg(NoBadgeText), -160, -16, 26, TextStyle.Outlined, 540);
        choices = new(132, 134, OnChooseBadgeCallBack);
        var card = popup.Body.AddCard(362, -36, 290, 458).Node;
        card.AddRays(0, 110, 230);
        preview = card.AddNode("Preview", 0, 110);
        title = card.AddLabel("", 0, 2, 28, TextStyle.Title, 260);
        description = card.AddLabel("", 0, -74, 20, TextStyle.Outlined, 260);
        description.Height = 100;
        m_btnUseBadge = card.AddTextButton("green", "佩戴", 0, -174, onClickUseBadge, 190, 68);
    }

    public void OpenBadgePage(Action<int> onUse)
    {
        m_dOnChooseBadgeCallBack = onUse;
        popup.Open();
        // Starts at the first group only while the pager holds nothing, so that reopening keeps
        // the group last looked at.
        UpdateBadgeDisplay(toFirstGroup: groups.Count == 0);
    }

    /// <summary>
    /// Called with each redraw of the panel. While the popup is open the player may be trying out
    /// badges, so his choice is kept and only the grid is refreshed; while it is closed the choice
    /// goes back to the badge in use.
    /// </summary>
    public void UpdateBadgePageData(int inUse, IReadOnlyList<int> achieved)
    {
        m_iListAchieveAchievementID = achieved;
        if (popup.IsOpen)
            UpdateBadgeDisplay(toFirstGroup: false);
        else
            m_iChooseAchievementID = inUse;
    }

    private bool IsAchieved(int id) => m_iListAchieveAchievementID.Contains(id);

    private void UpdateBadgeDisplay(bool toFirstGroup)
    {
        // Tabs count from 0 and types from 1: the second tab, with Selected 1, lists type 2.
        var shown = all.Where(badge => badge.g_iType == tabs.Selected + 1)
            .Select(badge => badge.g_iAchievementID)
            .Where(id => !filter.Value || IsAchieved(id))
            .ToArray();
        // The refill registers its cells through AddBadge, so those of the last fill are dropped
        // first.
        choices.Clear();
        groups.Fill(shown, AddBadge, toFirstGroup);
        m_lbNoBadgeWord.Enabled = shown.Length == 0;
        // With the filter on, a choice not yet earned moves to the first badge listed: 7 becomes 3
        // if the list is 3, 5. An empty list keeps the choice, as there is no shown[0].
        var movesOn = filter.Value && shown.Length > 0 && !IsAchieved(m_iChooseAchievementID);
        OnChooseBadgeCallBack(movesOn ? shown[0] : m_iChooseAchievementID);
    }

    private void AddBadge(Node cell, int id)
    {
        cell.AddAchievement(id, 0, 0, 122, IsAchieved(id));
        if (!IsAchieved(id))
            cell.AddSprite("icon_lock", 42, 40, 36, 36);
        choices.Add(cell, id);
    }

    private void OnChooseBadgeCallBack(int id)
    {
        m_iChooseAchievementID = id;
        choices.Show(id);
        m_btnUseBadge.Interactable = IsAchieved(id);
        // Copied by ToArray, so that the loop doesn't run over a list that destroying changes.
        foreach (var old in preview.Children.ToArray())
            old.DestroyNow();
        if (Array.Find(all, badge => badge.g_iAchievementID == id) is not { } chosen)
        {
            preview.AddSprite("no_badge", 0, 0, 150, 150, JuxPlayerInfo.Art);
            (title.Text, description.Text) = ("", "請選擇一枚徽章");
            return;
        }
        AchievementMgr.getGameIDByAchievementID(id, out var game);
        preview.AddAchievement(id, 0, 0, 150, IsAchieved(id));
        (title.Text, description.Text) = (chosen.g_stTitle, $"{GetGameName(game)}\n{chosen.g_stContent}");
    }

    private void onClickUseBadge()
    {
        // Closing comes first because the callback redraws the window, which calls
        // UpdateBadgePageData, and that refills the grid only while the popup is open.
        popup.Close();
        if (IsAchieved(m_iChooseAchievementID))
            m_dOnChooseBadgeCallBack?.Invoke(m_iChooseAchievementID);
    }
}
