using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace Communication;

/// <summary>Conversions between numbers, texts and bytes for payloads that are built by hand. Big-endian unless said.</summary>
public static class ServiceHardSocket
{
    public static readonly Random rand = new();

    public static byte[] inttoUShortBytes(int v) => [(byte)(v >> 8), (byte)v];

    /// <summary>Low byte first.</summary>
    public static byte[] inttoUShortBytesString(int v) => [(byte)v, (byte)(v >> 8)];

    public static byte[] intto4BytesR(int v) => [(byte)(v >> 24), (byte)(v >> 16), (byte)(v >> 8), (byte)v];

    /// <summary>Low byte first.</summary>
    public static byte[] longtoBytes(long v)
    {
        var bytes = new byte[8];
        BinaryPrimitives.WriteInt64LittleEndian(bytes, v);
        return bytes;
    }

    public static int bytetoInt(byte a, byte b) => a << 8 | b;

    public static int bytetoInt(byte a, byte b, byte c) => a << 16 | b << 8 | c;

    public static short bytesToInt16(byte[] d, int i) =>
        d.Length < i + 2 ? (short)0 : BinaryPrimitives.ReadInt16BigEndian(d.AsSpan(i));

    public static int bytesToInt32(byte[] d, int i) =>
        d.Length < i + 4 ? 0 : BinaryPrimitives.ReadInt32BigEndian(d.AsSpan(i));

    /// <summary>Low byte first.</summary>
    public static long bytetoLong(byte[] d, int i) => BinaryPrimitives.ReadInt64LittleEndian(d.AsSpan(i));

    /// <summary>Two bytes a character, low byte first; half a character pair is kept as it is.</summary>
    public static byte[] stringToBytes(string text) => MemoryMarshal.AsBytes(text.AsSpan()).ToArray();

    public static byte[] cutArray(byte[] d, int i, int n) => d.AsSpan(i, n).ToArray();

    public static byte[] mergeArray(IEnumerable<byte[]> arrays) => [.. arrays.SelectMany(part => part)];
}
