/*
 * Writes the packet that tells how the free coins' timer stands.
 */
using Communication;

namespace Jux;

public static class MakeUpCoinMessages
{
    /// <summary>The reply about the free coins' timer.</summary>
    public static byte[] WriteTimer(int secondLeft, int totalTime, int coin)
    {
        var packet = new 封包解析();
        packet.Add_Bytes([0, 10, 33]);
        // Both times must fit 16 bits, so 65535 seconds at most.
        packet.Add_UShort_2((ushort)secondLeft);
        packet.Add_UShort_2((ushort)totalTime);
        packet.Add_int_3(coin);
        return packet.ToByteArray();
    }
}
