using Communication;

namespace House;

/// <summary>Opens the account that a secret belongs to, or a new one, and tells the client who its player is.</summary>
internal sealed class LoginService(AccountBook accounts) : HouseService
{
    private const byte Social = 2;
    private const byte Guest = 4;

    public override void Received(byte[] payload)
    {
        if (payload is not [0, 240, 1, ..])
            return;
        var (accountType, secret) = ReadRequest(new 封包解析(payload, 3));
        var account = accounts.Find(secret);
        if (account == null && accountType == Guest && secret != "")
        {
            Send(0, 2, 0xFF, 0xFF); // this secret is void: the client forgets it and logs in anew
            return;
        }
        if (secret == "")
            secret = AccountBook.NewSecret();
        Seat.Session.LogIn(account ?? accounts.Open(secret));
        if (accountType == Social && Account.SocialId == "")
            Account.SocialId = Public.SocialId.Of(secret);
        Send(0, 1);
        // the client keeps the secret that it got at the binding
        Send(PlayerData(accountType == Social && Account.TokenDigest != "" ? "" : secret));
    }

    private static (byte AccountType, string Secret) ReadRequest(封包解析 request)
    {
        request.Get_Byte(); // platform
        Skip(request, 4); // protocol version, product
        var accountType = request.Get_Byte();
        Skip(request, 6);
        return (accountType, request.Get_String_含長度());
    }

    private static void Skip(封包解析 request, int texts)
    {
        for (var i = 0; i < texts; i++)
            request.Get_String_含長度();
    }

    /// <summary>Its first three bytes make the client go on to the mission service.</summary>
    private 封包解析 PlayerData(string secret)
    {
        var data = new 封包解析();
        data.Add_Bytes([0, 4, 1]);
        data.Add_int_4((int)Account.Bills.Balance);
        data.Add_int_3(Account.Level);
        data.Add_String_含長度($"{Account.UserId}\t{Account.Name}\t{Account.SocialId}");
        data.Add_ULong_6(Account.Coins.Balance);
        data.Add_int_3(Account.Permille);
        data.Add_ULong_6(Account.ExperienceToGo);
        data.Add_Byte((byte)Account.TutorialStep);
        data.Add_String_含長度(secret);
        data.Add_String_含長度(Account.UserId);
        data.Add_int_4(Account.Badge);
        data.Add_Byte(0);
        data.Add_Byte((byte)Account.Image);
        data.Add_Byte((byte)Account.Country);
        return data;
    }
}
