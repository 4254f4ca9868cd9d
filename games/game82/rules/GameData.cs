using Communication;
using Engine;
using Games.Kit;

namespace Game82;

/// <summary>
/// A result, and its data in the <see cref="ResultMessages"/>: [n, 2][n codes of multipliers][three reels for each round].
/// </summary>
/// <param name="Rounds">The base spin, the respins that win, and the one that ends the chain.</param>
public sealed record GameData(long? Win, long m_lPlayerGold, Round[] Rounds) : RoundResult(Win)
{
    /// <summary>On the chart; the last is the gold island, which opens again for every further win.</summary>
    public const int Chests = 6;

    /// <summary>The last round ends the chain, and pays nothing whatever it shows.</summary>
    public IEnumerable<Round> Winners => Rounds.SkipLast(1).TakeWhile(round => round.BaseScore > 0);

    public long m_lTotalWin_Client => Rounds.SkipLast(1).Sum(round => round.Score);

    /// <exception cref="InvalidDataException">There is no round in it.</exception>
    public static GameData Read(byte[] payload, int totalBet)
    {
        var (money, win, data) = ResultMessages.ReadResult(payload);
        var codes = data.AsSpan(2, new 封包解析(data, 0).Get_UShort_2()).ToArray();
        var count = (ResultMessages.LengthOf(payload) - 2 - codes.Length) / ReelStop.Reels;
        if (count < 1)
            throw new InvalidDataException("The result holds no round.");
        if (codes.Length < count - 1 && count > 2)
            Log.Error("ReSpinOdds.Count is less than _iRoundIdx");
        var rounds = data.AsSpan(2 + codes.Length, count * ReelStop.Reels).ToArray().Chunk(ReelStop.Reels);
        return new(
            win,
            money,
            [
                .. rounds.Select(
                    (reels, i) =>
                        new Round(ReelStop.Unpack(reels), totalBet, i == 0 ? 1 : OddsOf(codes.ElementAtOrDefault(i)))
                ),
            ]
        );
    }

    /// <param name="rounds">Each as <see cref="Pack"/> makes it.</param>
    public static byte[] Write(long money, long win, IReadOnlyList<byte[]> rounds) =>
        ResultMessages.WriteResult(
            money,
            win,
            [
                .. 封包解析.數值轉byte_2(rounds.Count),
                .. rounds.Select(round => round[0]),
                .. rounds.SelectMany(round => round[1..]),
            ]
        );

    /// <summary>The code of its multiplier, and its reels.</summary>
    public static byte[] Pack(Round round) => [(byte)(2 * round.Odds - 2), .. ReelStop.Pack(round.Stops)];

    /// <summary>The further the ship has come, the richer its chests.</summary>
    public static float getRandomOdds(Random random, int round) =>
        0.5f
        * round switch
        {
            0 => 2,
            <= 3 => random.Next(3, 3 + 2 * round),
            <= 5 => random.Next(5, 3 + 2 * round),
            _ => random.Next(7, 15),
        };

    private static float OddsOf(int code) => code is >= 1 and <= 12 ? 1 + 0.5f * code : 0;
}
