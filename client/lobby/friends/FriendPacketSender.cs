using System.Globalization;
using System.Text;

namespace Lobby;

/// <summary>Every request of the friends' window: a head, and ids or a key as text.</summary>
internal static class FriendPacketSender
{
    private const char NAME_SEPERATE_SIGH = ';';

    public static void SendAddFriendToServer(string userID) => Send([6, 2], userID);

    public static void SendAcceptInviteToServer(RequestData invite) => Send([6, 4, 1], invite.UserID);

    public static void RejectInvite(RequestData invite) => Send([6, 4, 2], invite.UserID);

    public static void AskIfNeedFriendTutorialFromServer() => Send([6, 255, 0]);

    public static void SendFriendTutorialFinish() => Send([6, 255, 1]);

    public static void GetListOfSuggestFormServer() => Send([51]);

    public static void GetPlayerDataFormServer(string userID) => Send([52], userID);

    public static void SendRemoveFriendToServer(string userID) => Send([61], userID);

    public static void SendGiftToFriend(RequestData ask) => SendKey(32, ask);

    public static void RejectSendGift(RequestData ask) => SendKey(33, ask);

    public static void CollectGift(RequestData gift) => SendKey(34, gift);

    public static void SendAskFriendForHelpToServer(IEnumerable<MyFriendData> friends) =>
        Send([254, 36], string.Join(NAME_SEPERATE_SIGH, friends.Select(friend => friend.QueryName)));

    private static void SendKey(byte kind, RequestData request) =>
        Send([254, kind], request.key.ToString(CultureInfo.InvariantCulture));

    private static void Send(byte[] head, string tail = "") =>
        XMain.instance?.send([0, .. head, .. Encoding.Unicode.GetBytes(tail)]);
}
