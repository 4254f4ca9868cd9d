using System.Buffers.Binary;
using System.Runtime.InteropServices;
using System.Text;

namespace Communication;

/// <summary>
/// Writes and reads the payload of one message. An instance made without bytes is a writer; one made over bytes is a
/// reader that starts behind the head bytes its caller has already looked at. Money travels in 6 bytes.
/// </summary>
public sealed class 封包解析
{
    private const int MaxTextLength = 30000;

    private readonly List<byte[]> array = [];
    private byte[]? s;
    private int 指標;

    public 封包解析(byte[]? bt = null, int 指標位移 = 0)
    {
        s = bt;
        Length = bt?.Length ?? 0;
        指標 = 指標位移;
    }

    public int Length { get; private set; }

    public bool HasNextByte => 指標 < Length;

    public void Add_Byte(byte a) => Add([a]);

    public void Add_Bool(bool _bBool) => Add([_bBool ? (byte)1 : (byte)0]);

    public void Add_UShort_2(ushort a) => Add(數值轉byte_2(a));

    public void Add_int_3(int a) => Add(數值轉byte_3(a));

    public void Add_int_4(int a) => Add(數值轉byte_4(a));

    public void Add_ULong_6(long longNumber) => Add(數值轉byte_6(longNumber));

    public void Add_DateTime(DateTime t) => Add(LowByteFirst(t.Ticks));

    public void Add_TimeSpan(TimeSpan time) => Add(LowByteFirst(time.Ticks));

    public void Add_Bytes(byte[]? bt)
    {
        if (bt != null)
            Add(bt);
    }

    public void Add_Bytes_含長度(byte[]? bt)
    {
        if (bt != null)
            Add([.. 數值轉byte_2(bt.Length), .. bt]);
    }

    /// <summary>Text without a count: it runs to the end of the payload, so nothing can follow it.</summary>
    public void Add_String(string? st)
    {
        if (st != null)
            Add(BytesOf(st));
    }

    public void Add_String_含長度(string? st)
    {
        st ??= "";
        Add_Bytes_含長度(BytesOf(st.Length > MaxTextLength ? st[..MaxTextLength] : st));
    }

    public byte[] ToByteArray() => s ??= [.. array.SelectMany(piece => piece)];

    public byte Get_Byte() => TryTake(1, out var field) ? field[0] : throw Short("封包長度不足，解析byte失敗");

    public bool Get_Bool() => TryTake(1, out var field) ? field[0] != 0 : throw Short("封包長度不足，解析布林值失敗");

    public ushort Get_UShort_2() => TryTake(2, out var field) ? BinaryPrimitives.ReadUInt16BigEndian(field) : (ushort)0;

    public int Get_int_2() => Get_UShort_2();

    public int Get_int_3() =>
        TryTake(3, out var field) ? byte轉數值(field[0], field[1], field[2]) : throw Short("封包長度不足，解析int失敗");

    public int Get_int_4() => TryTake(4, out var field) ? BinaryPrimitives.ReadInt32BigEndian(field) : 0;

    public long Get_Long(int _iCount)
    {
        long result = 0;
        for (var i = 0; i < _iCount; i++)
            result = result * 256 + Get_Byte();
        return result;
    }

    public float Get_Float() =>
        TryTake(4, out var field)
            ? BinaryPrimitives.ReadSingleLittleEndian(field)
            : throw Short("封包長度不足，解析浮點數失敗");

    public DateTime Get_DateTime()
    {
        if (!TryTake(8, out var field))
            throw Short("封包長度不足，解析時間失敗");
        var ticks = BinaryPrimitives.ReadInt64LittleEndian(field);
        return ticks >= 0 && ticks <= DateTime.MaxValue.Ticks
            ? new DateTime(ticks)
            : throw Short($"解析時間失敗，ticks值【{ticks}】超出0~{DateTime.MaxValue.Ticks}有效範圍");
    }

    public TimeSpan Get_TimeSpan() =>
        TryTake(8, out var field)
            ? new TimeSpan(BinaryPrimitives.ReadInt64LittleEndian(field))
            : throw Short("封包長度不足，解析時間長度失敗");

    /// <summary>None, with the cursor unmoved, when the announced bytes are not all there.</summary>
    public byte[]? Get_Bytes_含長度()
    {
        var start = 指標;
        if (TryTake(2, out var head) && TryTake(byte轉數值(head[0], head[1]), out var bytes))
            return bytes.ToArray();
        指標 = start;
        return null;
    }

    public string Get_String_含長度() => Encoding.Unicode.GetString(Get_Bytes_含長度() ?? []);

    /// <summary>Everything from the cursor to the end as text. The cursor stays where it is.</summary>
    public string Get_String() => HasNextByte ? Encoding.Unicode.GetString(ToByteArray().AsSpan(指標)) : "";

    public int 取得指標() => 指標;

    public void 指標移動(int value) => 指標 += value;

    public static byte[] 數值轉byte_2(int value) => [(byte)(value >> 8), (byte)value];

    public static byte[] 數值轉byte_3(int value) => [(byte)(value >> 16), (byte)(value >> 8), (byte)value];

    public static byte[] 數值轉byte_4(int value) =>
        [(byte)(value >> 24), (byte)(value >> 16), (byte)(value >> 8), (byte)value];

    public static byte[] 數值轉byte_6(long value) => [.. 數值轉byte_2((int)(value >> 32)), .. 數值轉byte_4((int)value)];

    public static int byte轉數值(byte 數值1, byte 數值2) => 數值1 << 8 | 數值2;

    public static int byte轉數值(byte 數值1, byte 數值2, byte 數值3) => 數值1 << 16 | 數值2 << 8 | 數值3;

    public static int byte轉數值(byte 數值1, byte 數值2, byte 數值3, byte 數值4) =>
        數值1 << 24 | 數值2 << 16 | 數值3 << 8 | 數值4;

    private static byte[] LowByteFirst(long value)
    {
        var bytes = new byte[8];
        BinaryPrimitives.WriteInt64LittleEndian(bytes, value);
        return bytes;
    }

    /// <summary>Two bytes a character, low byte first; half a character pair is kept as it is.</summary>
    private static byte[] BytesOf(string text) => MemoryMarshal.AsBytes(text.AsSpan()).ToArray();

    /// <summary>A truncated reply ends the handling of that one message.</summary>
    private static ArgumentOutOfRangeException Short(string text) => new(null, text);

    private void Add(byte[] piece)
    {
        array.Add(piece);
        Length += piece.Length;
        s = null;
    }

    private bool TryTake(int count, out ReadOnlySpan<byte> field)
    {
        field = default;
        if (Length - 指標 < count)
            return false;
        field = ToByteArray().AsSpan(指標, count);
        指標 += count;
        return true;
    }
}
