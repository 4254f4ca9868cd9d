using System.Buffers.Binary;
using System.Runtime.InteropServices;
using System.Text;

namespace Communication;

/// <summary>
/// A growing sequence of bytes with a reading position. Writes always append and leave the position at the end: set
/// <see cref="position"/> to read what was written. Counted numbers are big-endian; the 4- and 8-byte reads without a
/// count are little-endian.
/// </summary>
public sealed class ByteArray
{
    private readonly List<byte> bytes;
    private int m_iAvailable;
    private int m_iPosition;

    public ByteArray(List<byte>? initBt)
        : this(CollectionsMarshal.AsSpan(initBt)) { }

    public ByteArray(ByteArray bts, int pos, int length)
        : this(bts.Span.Slice(pos, length)) { }

    public ByteArray(params ReadOnlySpan<byte> initBt)
    {
        bytes = [.. initBt];
        m_iAvailable = Count;
    }

    public int Count => bytes.Count;

    public byte this[int index] => bytes[index];

    public int available => m_iAvailable;

    public int position
    {
        get => m_iPosition;
        set
        {
            m_iPosition = Math.Clamp(value, 0, Count);
            m_iAvailable = Count - m_iPosition;
        }
    }

    private ReadOnlySpan<byte> Span => CollectionsMarshal.AsSpan(bytes);

    public byte[] ToArray() => [.. bytes];

    public void writeByte(byte bt) => Append([bt]);

    public void writeByte(int bt) => Append([(byte)bt]);

    public void writeBytes(byte[] bts) => Append(bts);

    public void writeBytes(ByteArray bts) => Append(bts.ToArray());

    public void writeBytes(ByteArray bts, int pos, int length) => Append(bts.Span.Slice(pos, length).ToArray());

    public void writeI(int value, int count) => writeBytes(writeInt(value, count));

    public static ByteArray writeInt(int value, int count)
    {
        var number = new byte[Math.Max(0, count)];
        for (var i = number.Length - 1; i >= 0; i--, value >>= 8)
            number[i] = (byte)value;
        var written = new ByteArray();
        written.writeBytes(number);
        return written;
    }

    public byte readUnsignedByte()
    {
        if (available == 0)
            return 0;
        var value = bytes[m_iPosition];
        position++;
        return value;
    }

    public int readInt() => BinaryPrimitives.ReadInt32LittleEndian(Take(4));

    public int readInt(int count) => (int)readLong(count);

    public long readLong(int count)
    {
        long value = 0;
        for (var i = 0; i < count; i++)
            value = value << 8 | readUnsignedByte();
        return value;
    }

    public string readString() => readString(0);

    /// <param name="iLength">In bytes; 0 reads to the end.</param>
    public string readString(int iLength) => Encoding.Unicode.GetString(Take(iLength == 0 ? available : iLength));

    /// <summary>Four bytes as a dotted address.</summary>
    public string readIPv4() => $"{readUnsignedByte()}.{readUnsignedByte()}.{readUnsignedByte()}.{readUnsignedByte()}";

    public static int readInt(ByteArray bt) => bt.readInt();

    public static int readInt(ByteArray bt, int count) => bt.readInt(count);

    public static uint readUInt(ByteArray bt, int count) => (uint)bt.readInt(count);

    public static long readLong(ByteArray bt) => BinaryPrimitives.ReadInt64LittleEndian(bt.Take(8));

    public static long readLong(ByteArray bt, int count) => bt.readLong(count);

    public static ulong readULong(ByteArray bt, int count) => (ulong)bt.readLong(count);

    public static string readString(ByteArray bt) => bt.readString();

    public static string readString(ByteArray bt, int iLength) => bt.readString(iLength);

    public static void CheckInt(int value) { }

    private void Append(ReadOnlySpan<byte> added)
    {
        bytes.AddRange(added);
        position = Count;
    }

    private ReadOnlySpan<byte> Take(int count)
    {
        if (count < 0 || count > available)
            throw new ArgumentOutOfRangeException(nameof(count), count, $"Only {available} bytes are left.");
        var taken = Span.Slice(m_iPosition, count);
        position += count;
        return taken;
    }
}
