/*
 * Tells two requests apart by the second byte of the payload. A post brings an account that is
 * already bound one gift a day, and otherwise gets no answer. The other request binds: it is
 * either refused with a code or answered with what the account book returns, after the gift.
 */
using Communication;
using Lobby.Inbox;

namespace House;

/// <summary>Binds a guest's account to the social network, and thanks him for that and for posts.</summary>
[LobbyFeature(0, (byte)EMainCommand.FacebookBinding)]
[LobbyFeature(0, Posted)]
internal sealed class Binding : HouseService
{
    private const byte Posted = (byte)EMainCommand.FacebookPosted;
    private const int HasAccount = 0;
    private const int RefusedText = 25401;
    private const int BoundAlreadyText = 25402;
    private const string BoundGiftText = "25403";
    private const string PostGiftText = "25404";

    public override void Received(byte[] payload)
    {
        if (payload[1] != Posted)
            Bind(new 封包解析(payload, 2).Get_String().Split('\t'));
        else if (Account.SocialId != "" && IsFirstToday("social.posted"))
            Give(new(EGiftIndex.FacebookShare, Account.Scaled(20_000)) { Content = PostGiftText });
    }

    /// <summary>
    /// Takes exactly two fields: "abc\txyz" passes, "abc" or "\txyz" is refused. The secret must
    /// lead to the very account that sits here, and the token to none yet.
    /// </summary>
    private void Bind(string[] fields)
    {
        var book = Seat.Session.House.Accounts;
        if (Account.SocialId != "")
            Refuse(BoundAlreadyText);
        else if (fields is not [{ Length: > 0 } token, var guestSecret] || book.Find(guestSecret) != Account)
            Refuse(RefusedText);
        else if (book.Find(token) != null)
            Refuse(HasAccount);
        else
        {
            var reply = new 封包解析();
            reply.Add_Bytes([0, 241, 1]);
            reply.Add_String_含長度(AccountBook.Bind(Account, token));
            book.MustOutlastPowerCut = true;
            Give(new(EGiftIndex.ConnectFB, 150_000) { Content = BoundGiftText });
            Send(reply);
        }
    }

    private void Refuse(int code) => Send([0, 241, 0, .. 封包解析.數值轉byte_2(code)]);
}
