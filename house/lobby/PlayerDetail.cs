using Communication;

namespace House;

/// <summary>What the lobby shows about its player.</summary>
internal sealed class PlayerDetail : HouseService
{
    private const byte OwnInfoAtLogin = 17;

    public override void Received(byte[] payload)
    {
        if (payload is not [_, _, OwnInfoAtLogin, ..])
            return;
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
