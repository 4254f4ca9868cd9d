/*
 * Turns each request into a row whose text, colour, picture and buttons depend on its type, and
 * sends the player's answer. Invitations and asks leave the list as soon as they are answered,
 * without waiting for the server. A gift is not removed here when it is collected; a loading event
 * is added instead.
 */
using Engine;
using Public;
using static Utility.ZibUtility;

namespace Lobby;

/// <summary>What others have sent, one in a row: invitations, asks for help and gifts.</summary>
internal sealed class RequestFriendPanel(Node page, FriendController controller)
{
    private const int AskText = 25358;
    private const int GiftText = 520051;

    private readonly ScrollList list = new(
        page,
        FriendPanel.ListX,
        -38,
        FriendPanel.ListWidth,
        448,
        "目前沒有新的請求"
    );

    public void Refresh() => list.Fill(controller.RequestFriendDataList, FriendItem.Height, AddRequest);

    private void AddRequest(Node cell, RequestData request)
    {
        // The system messages of asks and gifts take the cut name, while an invitation, which
        // lands in the last case, shows the whole name and nothing else.
        var (text, tone, caption, picture) = request.type switch
        {
            RequestData.Type.Ask => (GetSystemMsg(AskText, request.CutName()), Tone.Red, "送禮", "prize_gift"),
            RequestData.Type.Gift => (GetSystemMsg(GiftText, request.CutName()), Tone.Gold, "領取", "prize_coins"),
            _ => (request.DisplayName, Tone.Blue, "接受", "icon_friends"),
        };
        var card = cell.AddPlayer(request, text, FriendPanel.ListWidth - 6, tone, 350);
        card.AddSprite("icon_clock", -204, -21, 22, 22);
        // Worked out when the row is filled, so it stands still until the next Refresh.
        var timeLeft = TimeUnitSingularMsgHelper.EndsWithin(request.expireDate - ServerClock.BestKnownTime);
        card.AddLabel(timeLeft, -188, -21, 17, null, 120, Align.Left);
        card.AddSprite(picture, 120, 0, 84, 84);
        // A gift can only be taken, so it has neither a note nor a button to reject it.
        if (request.type != RequestData.Type.Gift)
        {
            var note = request.type == RequestData.Type.Ask ? "不花您的金幣" : "想和您成為好友";
            card.AddLabel(note, -64, -21, 17, TextStyle.Gold, 130, Align.Left);
            card.AddRoundButton("red", "close", 372, 0, 56, () => RejectRequest(request)).Node.Name = "Reject";
        }
        // Only accepting an invitation depends on CanAddFriend; such a row can still be rejected.
        card.AddTextButton("green", caption, 256, 0, () => OnClickOk(request), 150, 64).Interactable =
            request.type != RequestData.Type.Invite || controller.CanAddFriend;
    }

    private void OnClickOk(RequestData request)
    {
        switch (request.type)
        {
            case RequestData.Type.Invite:
                FriendPacketSender.SendAcceptInviteToServer(request);
                RemoveDataAndRefresh(request);
                break;
            case RequestData.Type.Ask:
                FriendPacketSender.SendGiftToFriend(request);
                RemoveDataAndRefresh(request);
                break;
            // While something is loading, no case matches a gift and the click does nothing, which
            // keeps a tap during the wait from sending the key again.
            case RequestData.Type.Gift when XMain.instance is { loadingMgr.IsLoading: false }:
                FriendPacketSender.CollectGift(request);
                XMain.instance.loadingMgr.addLoadingEvent(LoadingMgr.ELoadingType.WAIT_FOR_SERVER);
                break;
        }
    }

    private void RejectRequest(RequestData request)
    {
        if (request.type == RequestData.Type.Ask)
            FriendPacketSender.RejectSendGift(request);
        else if (request.type == RequestData.Type.Invite)
            FriendPacketSender.RejectInvite(request);
        RemoveDataAndRefresh(request);
    }

    private void RemoveDataAndRefresh(RequestData request)
    {
        controller.RequestFriendDataList.Remove(request);
        controller.Refresh();
    }
}
