using Communication;
using Games.Kit;

namespace Game69;

/// <summary>
/// A result, and its data in the <see cref="ResultMessages"/>:
/// <code>
/// result   [bulls | wild base][a round], and five more rounds if the length is above 4
/// round    a byte for each reel: [upper symbol | lower symbol], the same twice for one on the line
/// machine  [bulls][unused], the two symbols of each reel as two bytes, and the bet of the bulls in four
/// </code>
/// Servers may leave the bet of the bulls out, or send something of another length in its place, which is not read.
/// </summary>
/// <param name="m_iBonusIconCount">Bulls collected after this result.</param>
/// <param name="m_MainDatas">The base round, then the bonus rounds.</param>
public sealed record Game69Data(long? Win, int m_iBonusIconCount, MainData[] m_MainDatas) : RoundResult(Win)
{
    public const int BonusRounds = 5;

    private const int BaseLength = 1 + ReelStop.Reels;

    public static Game69Data Read(byte[] payload, int totalBet)
    {
        var (_, win, data) = ResultMessages.ReadResult(payload);
        var hasBonus = ResultMessages.LengthOf(payload) > BaseLength;
        var rounds = Enumerable.Range(0, hasBonus ? 1 + BonusRounds : 1).Select(ReadRound);
        return new(win, data[0] >> 4, [.. rounds]) { HasFreeGames = hasBonus };

        MainData ReadRound(int round) =>
            new(
                ReadStops(data.AsSpan(1 + round * ReelStop.Reels, ReelStop.Reels).ToArray()),
                totalBet,
                round == 0 ? data[0] & 0xF : round
            );
    }

    public static ReelStop[] ReadStops(byte[] round) => Array.ConvertAll(round, reel => StopOf(reel >> 4, reel & 0xF));

    public static byte[] WriteStops(ReelStop[] stops) =>
        Array.ConvertAll(stops, stop => (byte)((stop.Above == 0 ? stop.Icon : stop.Above) << 4 | stop.Icon));

    /// <summary>A machine of which too little is told has no bulls, and wild men on its line.</summary>
    public static (Herd Herd, ReelStop[] Stops) ReadMachine(int[] init) =>
        init is [var bulls, _, var a, var b, var c, var d, var e, var f, .. var more]
            ? (
                new(bulls, more is [var w, var x, var y, var z] ? w << 24 | x << 16 | y << 8 | z : 0),
                [StopOf(a, b), StopOf(c, d), StopOf(e, f)]
            )
            : (new(0, 0), ReelStop.OnLine(MainData.WILD_MAN, MainData.WILD_MAN, MainData.WILD_MAN));

    public static byte[] WriteMachine(Herd herd, byte[] round) =>
        ResultMessages.WriteMachine([
            (byte)herd.Bulls,
            0,
            .. round.SelectMany(reel => (byte[])[(byte)(reel >> 4), (byte)(reel & 0xF)]),
            .. 封包解析.數值轉byte_4(herd.Bet),
        ]);

    private static ReelStop StopOf(int upper, int lower) => new(lower, upper == lower ? 0 : upper);
}
