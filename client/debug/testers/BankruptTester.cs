using Communication;
using Engine;

namespace Lobby;

/// <summary>
/// Tries the relief without a server: A makes up an offer, S its payment. It also switches the panel's developer keys on.
/// </summary>
public sealed class BankruptTester : Component
{
    private const byte ExtraSpins = 10;

    private BankruptPacketParse? bankruptPacketParse;

    public int BetValue { get; set; }

    protected override void OnCreated()
    {
        bankruptPacketParse = XMain.instance?.lobby?.g_BankruptPacketParse;
        bankruptPacketParse?.HasDeveloperKeys = true;
    }

    protected override void OnUpdate()
    {
        if (Input.GetKeyUp(Key.A))
            Tell(Offer());
        if (Input.GetKeyUp(Key.S))
            Tell([0, (byte)EMainCommand.Bankrupt, 2]);
    }

    private byte[] Offer()
    {
        var offer = new 封包解析();
        offer.Add_Bytes([0, (byte)EMainCommand.Bankrupt, 1]);
        offer.Add_Bool(true);
        offer.Add_TimeSpan(TimeSpan.FromHours(1));
        offer.Add_ULong_6(BetValue * 10L);
        offer.Add_Byte(ExtraSpins);
        return offer.ToByteArray();
    }

    private void Tell(byte[] payload) => bankruptPacketParse?.RcvPacket(ref payload);
}
