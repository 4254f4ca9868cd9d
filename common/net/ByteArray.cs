using System.Runtime.InteropServices;
using System.Text;

namespace Communication;

/// <summary>
/// The body of a frame while it is written or read. Writes always append and leave the position at the end: set
/// <see cref="position"/> to read what was written. Numbers are big-endian, and 0 past the end.
/// </summary>
public sealed class ByteArray
{
    private readonly List<byte> bytes;

    public ByteArray(ByteArray bts, int pos, int length)
        : this(bts.Span.Slice(pos, length)) { }

    public ByteArray(params ReadOnlySpan<byte> initBt) => bytes = [.. initBt];

    public int Count => bytes.Count;

    public byte this[int index] => bytes[index];

    public int available => Count - position;

    public int position
    {
        get;
        set => field = Math.Clamp(value, 0, Count);
    }

    private ReadOnlySpan<byte> Span => CollectionsMarshal.AsSpan(bytes);

    public byte[] ToArray() => [.. bytes];

    public void writeBytes(byte[] bts) => Append(bts);

    public void writeBytes(ByteArray bts) => Append(bts.ToArray());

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

    public byte readUnsignedByte() => available == 0 ? (byte)0 : bytes[position++];

    public int readInt(int count)
    {
        var value = 0;
        for (var i = 0; i < count; i++)
            value = value << 8 | readUnsignedByte();
        return value;
    }

    /// <summary>All that is left.</summary>
    public string readString()
    {
        var text = Encoding.Unicode.GetString(Span[position..]);
        position = Count;
        return text;
    }

    /// <summary>Four bytes as a dotted address.</summary>
    public string readIPv4() => $"{readUnsignedByte()}.{readUnsignedByte()}.{readUnsignedByte()}.{readUnsignedByte()}";

    public static uint readUInt(ByteArray bt, int count) => (uint)bt.readInt(count);

    private void Append(ReadOnlySpan<byte> added)
    {
        bytes.AddRange(added);
        position = Count;
    }
}
