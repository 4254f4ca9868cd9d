/*
 * Shows the friends and the two ways to ask for help, one friend by his row or everybody at once.
 * Refresh works out who can be asked and sets the buttons from that; Ask sends, clears the flags
 * and refreshes, which takes the buttons away. Removal goes to the controller by way of a message
 * box.
 */
using Engine;
using Utility;

namespace Lobby;

/// <summary>The player's friends, two in a row. He can remove them, and ask them for help when he is out of coins.</summary>
internal sealed class MyFriendPanel
{
    private const int RemoveText = 25214;

    private readonly FriendController controller;
    private readonly ScrollList list;
    private readonly Node askForAllButton;

    public MyFriendPanel(Node page, FriendController controller)
    {
        this.controller = controller;
        list = new(page, FriendPanel.ListX, -38, FriendPanel.ListWidth, 448);
        // Askable is read at the click, so it finds those who can be asked then, not when the page
        // was built.
        askForAllButton = page.AddTextButton("orange", "全部求助", -446, -226, () => Ask(Askable), 184, 64).Node;
    }

    private List<MyFriendData> Askable =>
        controller.MyFriendDataList.FindAll(friend =>
            friend.canAskForHelp && controller.canUseAskFriendForHelpFunction
        );

    public void Refresh()
    {
        var askable = Askable;
        askForAllButton.Active = askable.Count > 0;
        list.Fill(
            controller.MyFriendDataList,
            FriendItem.Height,
            (cell, friend) => AddFriend(cell, friend, askable.Contains(friend)),
            columns: 2
        );
    }

    private void AddFriend(Node cell, MyFriendData friend, bool canAsk)
    {
        var card = cell.AddPresence(friend, friend.offlineTime);
        if (canAsk)
            card.AddTextButton("orange", "求助", 150, -20, () => Ask([friend]), 96, 48);
        if (friend.CanRemove)
            card.AddRoundButton("purple", "trash", 174, 25, 40, () => OnClickRemove(friend)).Node.Name = "RemoveFriend";
    }

    private void Ask(List<MyFriendData> friends)
    {
        FriendPacketSender.SendAskFriendForHelpToServer(friends);
        // Cleared without waiting for an answer, and before Refresh, which would otherwise offer
        // the same friends again.
        friends.ForEach(friend => friend.canAskForHelp = false);
        Refresh();
    }

    private void OnClickRemove(MyFriendData friend) =>
        UIMsgBox.Show(
            EMessageType.NORMAL,
            ZibUtility.GetSystemMsg(RemoveText, friend.DisplayName),
            _ => controller.RemoveFriend(friend.UserID),
            buttons: MsgBoxType.MsgBoxType_OK_CANCEL
        );
}
