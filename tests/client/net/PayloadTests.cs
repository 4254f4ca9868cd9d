/*
 * Checks the payload reader and writer 封包解析, the frame buffer ByteArray, the purchase queue of
 * ZibIOStream and the dispatch of game packets by their first bytes. The field table pairs a write
 * with its bytes and the matching read, and one theory runs each row through a fresh writer and
 * reader. In these rows whole numbers put the high byte first, while times, spans and the
 * characters of a text put the low byte first. Other tests cover what happens at the end of the
 * data, where some reads throw and others give 0, null or empty text.
 */
using Communication;
using Engine;
using Public;

namespace Tests.Client;

public sealed class PayloadTests
{
    private static readonly DateTime LastMoment = new(DateTime.MaxValue.Ticks);

    /// <summary>What is written, its bytes on the wire, and how it is read back.</summary>
    public static TheoryData<string, Action<封包解析>, string, Func<封包解析, object?>, object?> Fields =>
        new()
        {
            { "byte", w => w.Add_Byte(255), "FF", r => r.Get_Byte(), (byte)255 },
            { "bool", w => w.Add_Bool(true), "01", r => r.Get_Bool(), true },
            { "2 bytes", w => w.Add_UShort_2(65534), "FFFE", r => r.Get_int_2(), 65534 },
            { "3 bytes", w => w.Add_int_3(-1), "FFFFFF", r => r.Get_int_3(), 16777215 },
            { "4 bytes", w => w.Add_int_4(-2), "FFFFFFFE", r => r.Get_int_4(), -2 },
            { "least", w => w.Add_int_4(int.MinValue), "80000000", r => r.Get_int_4(), int.MinValue },
            { "money", w => w.Add_ULong_6(-1), "FFFFFFFFFFFF", r => r.Get_Long(6), (1L << 48) - 1 },
            { "small money", w => w.Add_ULong_6(0x010203040506), "010203040506", r => r.Get_Long(6), 0x010203040506 },
            {
                "time",
                w => w.Add_DateTime(new DateTime(1)),
                "0100000000000000",
                r => r.Get_DateTime(),
                new DateTime(1)
            },
            { "last time", w => w.Add_DateTime(LastMoment), "FF3F37F47528CA2B", r => r.Get_DateTime(), LastMoment },
            { "span", w => w.Add_TimeSpan(new(-2)), "FEFFFFFFFFFFFFFF", r => r.Get_TimeSpan(), new TimeSpan(-2) },
            { "text", w => w.Add_String_含長度("AB"), "000441004200", r => r.Get_String_含長度(), "AB" },
            { "no text", w => w.Add_String_含長度(null), "0000", r => r.Get_String_含長度(), "" },
            { "open text", w => w.Add_String("贏"), "0F8D", r => r.Get_String(), "贏" },
            { "float", w => w.Add_Bytes([0, 0, 0xC0, 0xBF]), "0000C0BF", r => r.Get_Float(), -1.5f },
        };

    /// <summary>
    /// The rows hold delegates, which xUnit cannot serialise while it lists the tests, so they are
    /// enumerated when the theory runs.
    /// </summary>
    [Theory]
    [MemberData(nameof(Fields), DisableDiscoveryEnumeration = true)]
    public void A_field_reads_back_as_written(
        string field,
        Action<封包解析> write,
        string wire,
        Func<封包解析, object?> read,
        object? value
    )
    {
        var writer = new 封包解析();
        writer.Add_Byte(9);
        write(writer);
        Assert.Equal("09" + wire, Convert.ToHexString(writer.ToByteArray()));
        Assert.Equal(value, read(new 封包解析(writer.ToByteArray(), 1)));
        Assert.True(writer.Length == 1 + wire.Length / 2, field);
    }

    [Fact]
    public void A_long_text_is_cut_and_later_fields_still_follow()
    {
        var writer = new 封包解析();
        writer.Add_String_含長度(new string('a', 30001));
        // Cut to 30000 characters of two bytes, 60000 in all, behind a two-byte length that counts
        // bytes, not characters.
        Assert.Equal(60002, writer.ToByteArray().Length);
        writer.Add_ULong_6(1);
        var reader = new 封包解析(writer.ToByteArray());
        Assert.Equal(30000, reader.Get_String_含長度().Length);
        Assert.Equal(1, reader.Get_Long(6));
        Assert.False(reader.HasNextByte);
    }

    [Theory]
    [InlineData("", "封包長度不足，解析byte失敗", nameof(封包解析.Get_Byte))]
    [InlineData("", "封包長度不足，解析布林值失敗", nameof(封包解析.Get_Bool))]
    [InlineData("0102", "封包長度不足，解析int失敗", nameof(封包解析.Get_int_3))]
    [InlineData("010203", "封包長度不足，解析浮點數失敗", nameof(封包解析.Get_Float))]
    [InlineData("01", "封包長度不足，解析時間失敗", nameof(封包解析.Get_DateTime))]
    [InlineData("01", "封包長度不足，解析時間長度失敗", nameof(封包解析.Get_TimeSpan))]
    [InlineData(
        "FFFFFFFFFFFFFFFF",
        "解析時間失敗，ticks值【-1】超出0~3155378975999999999有效範圍",
        nameof(封包解析.Get_DateTime)
    )]
    public void A_read_past_the_end_fails_with_its_text(string bytes, string text, string read)
    {
        var method = typeof(封包解析).GetMethod(read)!;
        // Reflection wraps what the method throws, so the expected error is the inner one. The row
        // of eight FF bytes is long enough but gives -1 ticks, which fails on the range instead of
        // the length.
        var error = Record.Exception(() => method.Invoke(new 封包解析(Convert.FromHexString(bytes)), null));
        Assert.Equal(text, Assert.IsType<ArgumentOutOfRangeException>(error!.InnerException).Message);
    }

    [Fact]
    public void Short_fields_that_may_be_missing_leave_the_cursor_where_it_was()
    {
        var reader = new 封包解析([0, 5, 0x41, 0]);
        // The length says 5, but two bytes follow: the reads give null or empty text and leave the
        // cursor at 0.
        Assert.Null(reader.Get_Bytes_含長度());
        Assert.Equal("", reader.Get_String_含長度());
        Assert.Equal(0, reader.取得指標());
        reader.指標移動(3);
        // One byte is left. These three reads give 0 without taking it, or Get_Byte below would
        // find nothing and throw.
        Assert.Equal(0, reader.Get_int_2() + reader.Get_UShort_2() + reader.Get_int_4());
        Assert.Equal(0, reader.Get_Byte());
        Assert.Equal("", reader.Get_String());
    }

    [Fact]
    public void A_frame_reads_as_0_past_its_end()
    {
        var bytes = new ByteArray(0xFF, 0xFE, 1, 0, 0xAB, 0xCD);
        Assert.Equal(65534, bytes.readInt(2));
        bytes.position = 4;
        // Two bytes remain for a read of three; the missing one counts as 00 at the low end.
        Assert.Equal(0xABCD00, bytes.readInt(3));
        Assert.Equal((0, 0), (bytes.available, bytes.readUnsignedByte()));

        // A position below 0 reads from the start. writeBytes then appends at the end, although
        // just four bytes have been read: the six there were and two more make 8.
        bytes.position = -1;
        Assert.Equal(0xFFFE0100, ByteArray.readUInt(bytes, 4));
        bytes.writeBytes([0x41, 0]);
        Assert.Equal((8, 0), (bytes.position, bytes.available));
        bytes.position = 6;
        Assert.Equal(("A", ""), (bytes.readString(), bytes.readString()));
        Assert.Equal("5678", Convert.ToHexString(ByteArray.writeInt(0x12345678, 2).ToArray()));
        Assert.Equal("FFFFFFFFFFFF", Convert.ToHexString(ByteArray.writeInt(-1, 6).ToArray()));
        Assert.Equal(0, ByteArray.writeInt(5, 0).Count);
    }

    [Fact]
    public void Purchases_wait_in_order_and_other_payloads_are_left_out()
    {
        ZibIOStream.init(13901);
        // Just service 13901, given to init, and a first byte of 2 let a payload into the queue,
        // so the two that remain are [2, 1] and [2, 2].
        ZibIOStream.recDispatcher(13901, [2, 1]);
        ZibIOStream.recDispatcher(13000, [2, 9]);
        ZibIOStream.recDispatcher(13901, [3, 9]);
        ZibIOStream.recDispatcher(13901, []);
        ZibIOStream.recDispatcher(13901, [2, 2]);
        byte[] payload = [];
        Assert.True(ZibIOStream.read(ref payload) && payload is [2, 1]);
        Assert.True(ZibIOStream.read(ref payload) && payload is [2, 2]);
        Assert.False(ZibIOStream.read(ref payload));
    }

    [Fact]
    public void A_prepared_packet_reaches_the_handlers_of_its_type_once()
    {
        var scene = new Node();
        var packets = scene.Add<VirtualPacket>();
        var dispatcher = scene.Add<GamePacketDispatcher>();
        packets.GameData = [1, 2, 7, 8];
        var heard = new List<string>();
        void Hear(ref byte[] data) => heard.Add(Convert.ToHexString(data));
        dispatcher.AddHandler([1, 2], Hear);
        // Its third byte 3 does not match the 7 in the data, so this handler stays silent; the
        // other gets what follows its prefix, 0708.
        dispatcher.AddHandler([1, 2, 3], Hear);
        packets.ProduceVirtualGameData();
        dispatcher.GraphicUpdate();
        dispatcher.GraphicUpdate();
        dispatcher.RemoveHandler([1, 2], Hear);
        packets.ProduceVirtualGameData();
        dispatcher.GraphicUpdate();
        Assert.Equal(["0708"], heard);
    }
}
