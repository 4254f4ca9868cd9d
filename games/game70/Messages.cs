using Communication;
using Games.Kit;

namespace Game70;

/// <summary>
/// The game's messages, for both of its sides:
/// <code>
/// bet      [20][total bet, 4]
/// result   [120][money, 6][win, 6][unused, 2][reel 2 | reel 1][unused | reel 3], half a byte for each icon
/// machine  [111][unused, 2][length, 2][a byte for each reel]
/// </code>
/// </summary>
public static class Messages
{
    public const int Reels = 3;

    public static Protocol Protocol { get; } = new(Result: 120, BetUnit: 1);

    public static byte[] WriteResult(long money, long win, byte[] icons) =>
        [
            Protocol.Result,
            .. 封包解析.數值轉byte_6(money),
            .. 封包解析.數值轉byte_6(win),
            0,
            0,
            (byte)(icons[1] << 4 | icons[0]),
            icons[2],
        ];

    public static (long Win, int[] Icons) ReadResult(byte[] payload) =>
        (new 封包解析(payload, 7).Get_Long(6), [payload[15] & 0xF, payload[15] >> 4, payload[16] & 0xF]);

    public static byte[] WriteMachine(byte[] icons) => [111, 0, 0, .. 封包解析.數值轉byte_2(icons.Length), .. icons];

    /// <summary>A reel of which nothing is told shows icon 0.</summary>
    public static int[] ReadMachine(byte[] payload)
    {
        var icons = new 封包解析(payload, 3).Get_Bytes_含長度() ?? [];
        return [.. Enumerable.Range(0, Reels).Select(reel => (int)icons.ElementAtOrDefault(reel))];
    }
}
