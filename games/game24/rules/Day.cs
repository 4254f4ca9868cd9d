using Communication;

namespace Game24;

/// <summary>What the history board tells of one day at the machine.</summary>
/// <param name="Lamps">One for each bounty; the board has eight.</param>
/// <param name="Score">Points won.</param>
/// <param name="Rounds">Games played.</param>
/// <param name="Pride">Games that won something.</param>
public readonly record struct Day(int Lamps, long Score, long Rounds, long Pride)
{
    public const int Count = 10;

    /// <summary>The lamps of all days, then their scores and so on.</summary>
    /// <param name="widths">Bytes of a score, of a count of rounds, and of a pride.</param>
    public static byte[] Write(Day[] days, (int Score, int Rounds, int Pride) widths) =>
        [
            .. days.Select(day => (byte)day.Lamps),
            .. days.SelectMany(day => Field(day.Score, widths.Score)),
            .. days.SelectMany(day => Field(day.Rounds, widths.Rounds)),
            .. days.SelectMany(day => Field(day.Pride, widths.Pride)),
        ];

    public static Day[] Read(封包解析 data, (int Score, int Rounds, int Pride) widths)
    {
        var lamps = Column(1);
        var (scores, rounds, prides) = (Column(widths.Score), Column(widths.Rounds), Column(widths.Pride));
        return [.. lamps.Select((lit, day) => new Day((int)lit, scores[day], rounds[day], prides[day]))];

        long[] Column(int width) => [.. Enumerable.Range(0, Count).Select(_ => data.Get_Long(width))];
    }

    /// <summary>A number too great for its field shows as the greatest that fits.</summary>
    public static byte[] Field(long value, int width) =>
        封包解析.數值轉byte_6(Math.Min(value, (1L << 8 * width) - 1))[^width..];
}
