using System.Text;
using Communication;
using Games.Kit;

namespace Game07;

/// <param name="Multipliers">By sign.</param>
/// <param name="Pools">As <see cref="Jackpot"/> counts them.</param>
/// <param name="Money">The player's, after the round.</param>
public sealed record GameResult(int[] Multipliers, long[] Pools, long Money, List<Step> Steps)
    : RoundResult(Steps.Sum(step => step.Win));

/// <summary>
/// The game's messages, for both of its sides:
/// <code>
/// machine   [111][machine, 2][pools, 2 x 6]
/// bet       [20][total bet / 120, 4]
/// result    [20][multipliers of the signs 5 to 12][pools, 2 x 6][money, 6][script, UTF-16]
/// jackpot   [45], when the client has shown one
/// </code>
/// </summary>
public static class Messages
{
    public const byte WinJPEndPacket = 45;

    private const int ScriptAt = 27;

    public static Protocol Protocol { get; } = new(BetUnit: 120);

    public static byte[] WriteMachine(long[] pools) =>
        [Heads.Machine, 0, 1, .. pools.SelectMany(封包解析.數值轉byte_6)];

    public static (int Number, long[] Pools) ReadMachine(byte[] payload)
    {
        var data = new 封包解析(payload, 1);
        return (data.Get_UShort_2(), [data.Get_Long(6), data.Get_Long(6)]);
    }

    /// <param name="multipliers">Of the signs without a fixed one.</param>
    public static byte[] WriteResult(ReadOnlySpan<byte> multipliers, long[] pools, long money, string script) =>
        [
            Protocol.Result,
            .. multipliers,
            .. pools.Append(money).SelectMany(封包解析.數值轉byte_6),
            .. Encoding.Unicode.GetBytes(script),
        ];

    public static GameResult ReadResult(byte[] payload, int totalBet)
    {
        var multipliers = MultipliersOf(payload.AsSpan(1, Zodiac.Signs - Zodiac.Fixed.Count));
        var data = new 封包解析(payload, 1 + Zodiac.Signs - Zodiac.Fixed.Count);
        return new(
            multipliers,
            [data.Get_Long(6), data.Get_Long(6)],
            data.Get_Long(6),
            Script.Read(Encoding.Unicode.GetString(payload.AsSpan(ScriptAt)), multipliers, totalBet)
        );
    }

    /// <summary>By sign; the goddess has none.</summary>
    public static int[] MultipliersOf(ReadOnlySpan<byte> drawn) => [0, .. Zodiac.Fixed, .. drawn];
}
