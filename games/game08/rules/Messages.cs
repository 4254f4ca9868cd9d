using System.Text;
using Communication;
using Games.Kit;

namespace Game08;

/// <param name="Fight">1 to 13; none for a bonus and for a result without a show.</param>
/// <param name="Fire">The cell, from 1, that keeps burning after fight 1.</param>
public sealed record SpinResult(
    long? Win,
    long[] Pools,
    long Money,
    int HighestLevel,
    int? Fight,
    int Fire,
    int[][] Rounds
) : RoundResult(Win);

/// <summary>
/// The game's messages, for both of its sides:
/// <code>
/// bet      [20][total bet, 4]
/// result   [20][jackpots, 3 x 6][win, 6][money, 6][highest level][text, UTF-16]
/// text     a hexadecimal digit for the kind and nine for each round; kind 1 has a fire group of three after its first round
/// machine  [111][number, 2][jackpot 1, 6][highest level]
/// </code>
/// </summary>
public static class Messages
{
    public const byte WinJPEndPacket = 45;

    public const int FireFight = 1;
    public const int LastFight = 13;
    public const int Bonus = 14;
    public const int NoShow = 15;

    private const int TextStart = 32;
    private const int FireGroup = 3;

    public static Protocol Protocol { get; } = new(BetUnit: 1);

    /// <param name="digits">The values of the text's characters.</param>
    public static byte[] WriteResult(long[] pools, long win, long money, byte highestLevel, IEnumerable<byte> digits) =>
        [
            Protocol.Result,
            .. pools.Append(win).Append(money).SelectMany(封包解析.數值轉byte_6),
            highestLevel,
            .. Encoding.Unicode.GetBytes(string.Concat(digits.Select(digit => $"{digit:X}"))),
        ];

    /// <exception cref="FormatException">The text has no whole round, or an icon that is no digit.</exception>
    public static SpinResult ReadResult(byte[] payload)
    {
        var data = new 封包解析(payload, 1);
        long[] pools = [data.Get_Long(6), data.Get_Long(6), data.Get_Long(6)];
        var (win, money) = (data.Get_Long(6), data.Get_Long(6));
        var text = Encoding.Unicode.GetString(payload.AsSpan(TextStart));
        if (text.Length <= Rules.Cells)
            throw new FormatException($"The result '{text}' has no round.");
        var kind = char.IsAsciiHexDigitUpper(text[0]) ? ValueOf(text[0]) : NoShow;
        var (rounds, fire) = (text[1..], 0);
        if (kind == FireFight && rounds.Length >= Rules.Cells + FireGroup)
            (fire, rounds) = (rounds[Rules.Cells + 1] - '0', rounds.Remove(Rules.Cells, FireGroup));
        int[][] whole = [.. rounds.Select(ValueOf).Chunk(Rules.Cells).Where(round => round.Length == Rules.Cells)];
        var fight = kind is >= FireFight and <= LastFight ? kind : (int?)null;
        return new(win, pools, money, payload[TextStart - 1], fight, fire, whole) { HasBonus = kind == Bonus };
    }

    public static byte[] WriteMachine(long jackpot, byte highestLevel) =>
        [Heads.Machine, 0, 1, .. 封包解析.數值轉byte_6(jackpot), highestLevel];

    public static (int Number, long Jackpot, int HighestLevel) ReadMachine(byte[] payload)
    {
        var data = new 封包解析(payload, 1);
        return (data.Get_UShort_2(), data.Get_Long(6), (int)data.Get_Long(1));
    }

    private static int ValueOf(char digit) => Convert.ToInt32(digit.ToString(), 16);
}
