using Communication;

namespace Games.Kit;

/// <summary>
/// The messages of the machines whose result is a block of data that the client counts again:
/// <code>
/// bet      [20][total bet, 4]
/// result   [120][money, 6][win, 6][length, 2][data]
/// end      [23]
/// machine  [111][machine number, 2][length, 2][a byte for each cell]
/// </code>
/// </summary>
public static class ResultMessages
{
    private const int DataAt = 15;

    public static Protocol Protocol { get; } = new(Result: 120, BetUnit: 1);

    public static byte[] WriteResult(long money, long win, byte[] data) =>
        [
            Protocol.Result,
            .. 封包解析.數值轉byte_6(money),
            .. 封包解析.數值轉byte_6(win),
            .. 封包解析.數值轉byte_2(data.Length),
            .. data,
        ];

    /// <summary>The length is skipped: servers may leave it at 0.</summary>
    public static (long Money, long Win, byte[] Data) ReadResult(byte[] payload)
    {
        var amounts = new 封包解析(payload, 1);
        return (amounts.Get_Long(6), amounts.Get_Long(6), payload[DataAt..]);
    }

    /// <summary>For a game in which the length tells what the data holds.</summary>
    public static int LengthOf(byte[] payload) => new 封包解析(payload, DataAt - 2).Get_UShort_2();

    public static byte[] WriteMachine(byte[] cells) =>
        [Heads.Machine, 0, 1, .. 封包解析.數值轉byte_2(cells.Length), .. cells];

    /// <summary>There may be fewer cells than the board has, or none.</summary>
    public static (int Number, int[] Cells) ReadMachine(byte[] payload)
    {
        var data = new 封包解析(payload, 1);
        return (data.Get_UShort_2(), [.. data.Get_Bytes_含長度() ?? []]);
    }
}
