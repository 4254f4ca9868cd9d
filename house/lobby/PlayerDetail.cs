/*
 * Answers payloads that begin with 0, 15 by their third byte, which each reply repeats in the same
 * place, and reads the figures from the account at the moment of asking.
 */
using Communication;

namespace House;

/// <summary>What the lobby shows about its player.</summary>
[LobbyFeature(0, 15)]
internal sealed class PlayerDetail : HouseService
{
    private const byte Other = 13;
    private const byte Money = 14;
    private const byte OwnInfoAtLogin = 17;

    public override void Received(byte[] payload)
    {
        // A payload of only two bytes gives 0 here, which matches no case, so it goes unanswered
        // instead of throwing.
        switch (payload.ElementAtOrDefault(2))
        {
            case Other:
                Send(0, 15, Other); // nobody's window shows more yet
                break;
            case Money:
                TellMoney(new 封包解析(payload, 3).Get_String());
                break;
            case OwnInfoAtLogin:
                TellOwnInfo();
                break;
        }
    }

    /// <summary>
    /// The name follows the three head bytes of the request, and only an exact match with the
    /// player's own gets a reply.
    /// </summary>
    private void TellMoney(string name)
    {
        if (name != Account.Name)
            return;
        var money = new 封包解析();
        money.Add_Bytes([0, 15, Money]);
        money.Add_String_含長度(name);
        money.Add_ULong_6(Account.Bills.Balance);
        money.Add_ULong_6(Account.Coins.Balance);
        Send(money);
    }

    private void TellOwnInfo()
    {
        var info = new 封包解析();
        info.Add_Bytes([0, 15, OwnInfoAtLogin]);
        info.Add_int_3(Account.Level);
        info.Add_int_4((int)Account.Bills.Balance);
        info.Add_ULong_6(Account.Coins.Balance);
        info.Add_Byte((byte)Account.Image);
        info.Add_Byte((byte)Account.Country);
        info.Add_Bytes(new byte[42]); // no friends, spins, wins, frame, effect or rank yet
        Send(info);
    }
}
