using Communication;

/// <summary>Makes the reply about the free coins' timer from three numbers.</summary>
public sealed class MakeUpCoinFakeServer
{
    private (int secondLeft, int totalTime, int coin) values;

    public static byte[] WriteTimer(int secondLeft, int totalTime, int coin)
    {
        var packet = new 封包解析();
        packet.Add_Bytes([0, 10, 33]);
        packet.Add_UShort_2((ushort)secondLeft);
        packet.Add_UShort_2((ushort)totalTime);
        packet.Add_int_3(coin);
        return packet.ToByteArray();
    }

    public void SetValue(int secondLeft, int totalTime, int coin) => values = (secondLeft, totalTime, coin);

    public void Reset() => values = (0, values.totalTime, 0);

    public byte[] GetNextCollectTime() => WriteTimer(values.secondLeft, values.totalTime, values.coin);
}
