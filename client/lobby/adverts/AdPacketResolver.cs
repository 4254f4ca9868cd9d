/*
 * Turns an advert's reply into an AdPacketResult, by the kind in its third byte, and passes it to
 * the one callback registered for that kind.
 */
using Communication;
using Engine;

namespace Lobby;

/// <summary>Reads the results of adverts and hands each to the feature that offered the advert.</summary>
public sealed class AdPacketResolver
{
    private const byte CanShowAd = 40;
    private const byte FreeCoins = 21;

    /// <summary>Multiples of this tell of a prize.</summary>
    private const byte m_byPacketCarry = 10;

    private readonly Dictionary<byte, ResultCallBack> m_dicReportResult = [];

    public delegate void ResultCallBack(AdPacketResult result);

    public bool checkHaveRegister(byte kind) => m_dicReportResult.ContainsKey(kind);

    /// <summary>
    /// A kind takes one callback: adding a second throws, so unregister the first or ask
    /// checkHaveRegister.
    /// </summary>
    public void registerRcvAdPacket(byte kind, ResultCallBack callback) => m_dicReportResult.Add(kind, callback);

    public void unregisterRcvAdPacket(byte kind) => m_dicReportResult.Remove(kind);

    public void rcvAdResultPacket(byte[] payload)
    {
        var kind = payload[2];
        var data = new 封包解析(payload, 3);
        AdPacketResult result;
        // Has to be tested first: 40 is a multiple of 10 too and would be read as a prize.
        if (kind == CanShowAd)
            result = new(0, default, data.Get_Byte() == 1);
        else
        {
            // Kind 30 carries a prize ahead of the date and 31 gives -1; 21 carries one although
            // it is no multiple of 10.
            var prize = kind == FreeCoins || kind % m_byPacketCarry == 0 ? data.Get_int_3() : -1;
            result = new(prize, data.Get_DateTime(), false);
        }
        if (m_dicReportResult.TryGetValue(kind, out var callback))
            callback(result);
        else
            Log.Warn("沒有此封包,確定有註冊嗎?");
    }
}
