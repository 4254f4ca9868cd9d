/*
 * Uses one list for two things: the suggestions while searched is null, and otherwise the result
 * of a search. Filling or scrolling the list down to its end asks the server for more, and askedAt
 * remembers the length at which it last asked. A search looks among the suggestions first and then
 * asks the server, and ShowSearched takes the result. Begin has to run before Refresh when the tab
 * is shown.
 */
using Engine;

namespace Lobby;

/// <summary>Players who might become friends, fetched page by page as the list is scrolled, and the search by user id.</summary>
internal sealed class SuggestFriendPanel
{
    private readonly FriendController controller;
    private readonly ScrollList list;
    private readonly TextInput userIDInput;
    private readonly Button searchButton;

    /// <summary>The result of a search, perhaps nobody; none while the suggestions show.</summary>
    private SuggestData[]? searched;

    /// <summary>The length of the list when its last row was last met.</summary>
    private int askedAt;

    public SuggestFriendPanel(Node page, FriendController controller)
    {
        this.controller = controller;
        userIDInput = page.AddInput("輸入玩家 ID", FriendPanel.ListX - 90, 162, 660, 56);
        userIDInput.MaxLength = 12;
        userIDInput.Validation = letter => char.IsAsciiDigit(letter) || letter == '-';
        userIDInput.Changed.Add(OnChangeUserID);
        userIDInput.Submitted.Add(_ => OnClickSearch());
        searchButton = page.AddTextButton("blue", "搜尋", FriendPanel.ListX + 340, 162, OnClickSearch, 170, 58);
        list = new(page, FriendPanel.ListX, -72, FriendPanel.ListWidth, 380, "找不到玩家");
        list.View.Panel.OnClipMove.Add(_ => RequestNewDataFromServerIfNeed());
    }

    /// <summary>The tab is shown.</summary>
    public void Begin()
    {
        (searched, askedAt, searchButton.Interactable) = (null, -1, false);
        userIDInput.SetWithoutNotice("");
    }

    public void ShowSearched(SuggestData? found)
    {
        // Nobody found gives an empty array, not null: the list stays a search result and does not
        // fall back to the suggestions.
        searched = found == null ? [] : [found];
        Refresh();
    }

    public void Refresh()
    {
        list.Fill<SuggestData>(searched ?? [.. controller.SuggestFriendDataList], FriendItem.Height, AddSuggestion, 2);
        RequestNewDataFromServerIfNeed();
    }

    private void RequestNewDataFromServerIfNeed()
    {
        var count = controller.SuggestFriendDataList.Count;
        var showsLastRow = list.View.Panel.FinalClip.Y < list.View.Bounds.Y + FriendItem.Height;
        // With 20 suggestions the first arrival at the end sends a request; further moves send
        // none until the count is no longer 20. An answer that adds nobody thus ends the asking
        // until Begin puts askedAt back to -1.
        if (searched != null || !controller.CanGetMoreSuggest || !showsLastRow || askedAt == count)
            return;
        askedAt = count;
        FriendPacketSender.GetListOfSuggestFormServer();
    }

    private void AddSuggestion(Node cell, SuggestData who)
    {
        var card = cell.AddPresence(who, who.offlineTime);
        if (who.canAdd)
            card.AddTextButton("green", "邀請", 150, 0, () => AddFriend(who), 96, 54).Interactable =
                controller.CanAddFriend;
    }

    /// <summary>Somebody who has written first is accepted, and not invited.</summary>
    private void AddFriend(SuggestData who)
    {
        if (controller.RequestFriendDataList.Find(request => request.UserID == who.UserID) is { } his)
            FriendPacketSender.SendAcceptInviteToServer(his);
        else
            FriendPacketSender.SendAddFriendToServer(who.UserID);
        who.canAdd = false;
        Refresh();
    }

    private void OnChangeUserID(string text)
    {
        if (text == "-")
            userIDInput.SetWithoutNotice("");
        searchButton.Interactable = BasicInfo.IsUserIdLengthValid(text);
        // A text that is no longer a valid id ends the search and brings the suggestions back;
        // while it is valid, the old result stays.
        if (searchButton.Interactable || searched == null)
            return;
        searched = null;
        Refresh();
    }

    private void OnClickSearch()
    {
        // The input's Submitted comes here too, and does not pass through the button, so the
        // button's state is checked again.
        if (!searchButton.Interactable)
            return;
        if (controller.SuggestFriendDataList.Find(one => one.UserID == userIDInput.Value) is { } known)
            ShowSearched(known);
        else
            FriendPacketSender.GetPlayerDataFormServer(userIDInput.Value);
    }
}
