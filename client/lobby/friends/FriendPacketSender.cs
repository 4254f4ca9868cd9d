/*
 * Turns what the player does in the friend lists into messages of bytes. The public methods pick a
 * command, detail bytes and a text, and all of them end in Send, which joins these and hands them
 * to XMain. Nothing here waits for an answer or touches a list, so callers change their own data.
 */
using System.Globalization;
using System.Text;

namespace Lobby;

/// <summary>Every request of the friends' window: what it asks for, and ids or a key as text.</summary>
internal static class FriendPacketSender
{
    private const char NAME_SEPERATE_SIGH = ';';

    public static void SendAddFriendToServer(string userID) => Send(EMainCommand.FriendRequest, [2], userID);

    public static void SendAcceptInviteToServer(RequestData invite) =>
        Send(EMainCommand.FriendRequest, [4, 1], invite.UserID);

    public static void RejectInvite(RequestData invite) => Send(EMainCommand.FriendRequest, [4, 2], invite.UserID);

    public static void AskIfNeedFriendTutorialFromServer() => Send(EMainCommand.FriendRequest, [255, 0]);

    public static void SendFriendTutorialFinish() => Send(EMainCommand.FriendRequest, [255, 1]);

    public static void GetListOfSuggestFormServer() => Send(EMainCommand.SuggestData, []);

    public static void GetPlayerDataFormServer(string userID) => Send(EMainCommand.SearchedPlayer, [], userID);

    public static void SendRemoveFriendToServer(string userID) => Send(EMainCommand.RemoveFriend, [], userID);

    public static void SendGiftToFriend(RequestData ask) => SendKey(32, ask);

    public static void RejectSendGift(RequestData ask) => SendKey(33, ask);

    public static void CollectGift(RequestData gift) => SendKey(34, gift);

    /// <summary>
    /// Friends go by QueryName here, not by UserID: "A" and "B" become the one text "A;B".
    /// </summary>
    public static void SendAskFriendForHelpToServer(IEnumerable<MyFriendData> friends) =>
        Send(EMainCommand.InBox, [36], string.Join(NAME_SEPERATE_SIGH, friends.Select(friend => friend.QueryName)));

    private static void SendKey(byte kind, RequestData request) =>
        Send(EMainCommand.InBox, [kind], request.key.ToString(CultureInfo.InvariantCulture));

    /// <summary>
    /// The text follows the details as UTF-16, two bytes a char: RemoveFriend for "12" is 0, the
    /// command, 49, 0, 50, 0. Without an XMain the message is dropped silently.
    /// </summary>
    private static void Send(EMainCommand command, byte[] details, string text = "") =>
        XMain.instance?.send([0, (byte)command, .. details, .. Encoding.Unicode.GetBytes(text)]);
}
