namespace Public;

/// <summary>The results of purchases, left here by the main service until the shop asks for them.</summary>
public static class ZibIOStream
{
    private const byte firstByte = 2;
    private static readonly Queue<byte[]> _recvMsgs = [];
    private static int serviceCode;

    public static void init(int _iServiceCode) => serviceCode = _iServiceCode;

    public static void recDispatcher(int a_serviceCode, byte[] a_packets)
    {
        if (a_serviceCode == serviceCode && a_packets.Length > 0 && a_packets[0] == firstByte)
            _recvMsgs.Enqueue(a_packets);
    }

    public static void Clear() => _recvMsgs.Clear();

    /// <summary>False, and the argument as it was, when nothing waits.</summary>
    public static bool read(ref byte[] a_msgReceive)
    {
        if (!_recvMsgs.TryDequeue(out var oldest))
            return false;
        a_msgReceive = oldest;
        return true;
    }
}
