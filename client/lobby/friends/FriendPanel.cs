/*
 * Builds the window and decides which of its three pages is filled, and when. The controller owns
 * the data; Refresh copies its counts to the badge and the first tab and then refills the selected
 * page alone, so the others stay stale until SwitchBoard runs for them. Open also starts the
 * tutorial if it is still due, and Close ends it.
 */
using Engine;

namespace Lobby;

/// <summary>The friends' window: their club house on the left, and beside it three tabs of lists.</summary>
internal sealed class FriendPanel
{
    public const string Art = "friendpanel";

    /// <summary>The middle and the width of the lists.</summary>
    public const int ListX = 96;
    public const int ListWidth = 840;

    private readonly FriendController controller;
    private readonly Popup popup;
    private readonly Tabs tabs;
    private readonly Badge newRequestMark;
    private readonly MyFriendPanel myFriendPanel;
    private readonly RequestFriendPanel requestFriendPanel;

    public FriendPanel(Node parent, FriendController controller)
    {
        this.controller = controller;
        popup = parent.AddPopup("好友", 1180, 620, Tone.Green);
        popup.Closed.Add(Close);
        var poster = popup.Body.AddSprite("club", -446, -12, atlas: Art).Node;
        poster.AddSprite("hearts", 0, 168, atlas: Art).Node.Beating(1.08f);
        poster.AddGlints(0, 60, 180, 360);
        tabs = new(popup.Body, ListX, 226, 230, "我的好友", "請求", "推薦好友");
        tabs.Changed.Add(_ => SwitchBoard());
        newRequestMark = new(tabs.Tab((int)ETab.Request), 102, 18);
        myFriendPanel = new(tabs.Page((int)ETab.MyFriends), controller);
        requestFriendPanel = new(tabs.Page((int)ETab.Request), controller);
        Suggestions = new(tabs.Page((int)ETab.Suggest), controller);
    }

    /// <summary>
    /// The values are indexes into the captions given to Tabs, so both must keep the same order.
    /// </summary>
    private enum ETab
    {
        MyFriends,
        Request,
        Suggest,
    }

    public SuggestFriendPanel Suggestions { get; }

    /// <summary>None under the tester.</summary>
    private static Lobby? Hall => XMain.instance?.lobby;

    public void Open()
    {
        popup.Open();
        tabs.Show((int)ETab.MyFriends);
        SwitchBoard();
        // Null means that nobody has told yet whether the tutorial is due; the window opens all
        // the same, only without it.
        if (controller.NeedFriendTutorial == null)
            Log.Error("沒有設定是否要好友教學，可能是沒接到封包");
        else if (controller.NeedFriendTutorial == true)
            Hall?.Tutorials.StartFriendTutorial(OnFriendTutorialFinished);
    }

    public void Refresh()
    {
        if (!popup.IsOpen)
            return;
        newRequestMark.Count = controller.RequestFriendDataList.Count;
        tabs.Tab((int)ETab.MyFriends).Need<Button>().Caption().Text =
            $"我的好友 {controller.MyFriendDataList.Count}/{MyFriendData.MAX_FRIEND_COUNT}";
        switch ((ETab)tabs.Selected)
        {
            case ETab.MyFriends:
                myFriendPanel.Refresh();
                break;
            case ETab.Request:
                requestFriendPanel.Refresh();
                break;
            case ETab.Suggest:
                Suggestions.Refresh();
                break;
        }
    }

    private void SwitchBoard()
    {
        // Begin has to come before Refresh: it drops an old search and resets askedAt, without
        // which Refresh could show that search again and ask for nothing new.
        if (tabs.Selected == (int)ETab.Suggest)
            Suggestions.Begin();
        Refresh();
    }

    private void OnFriendTutorialFinished()
    {
        // Cleared here as well as reported, so that the next Open does not start the tutorial
        // again.
        controller.NeedFriendTutorial = false;
        Hall?.Tutorials.DoingNewPlayerTutorial = false;
        FriendPacketSender.SendFriendTutorialFinish();
    }

    private void Close()
    {
        controller.canUseAskFriendForHelpFunction = false;
        Hall?.Tutorials.CloseTutorial();
    }
}
