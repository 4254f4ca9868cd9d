namespace Games.CampRoulette;

/// <summary>
/// The ten jackpots: five of the sun for 5 to 9 symbols, then five of the moon. Each is a multiple of the bet, and an
/// extra that grows on the server.
/// </summary>
public sealed class Pools(IEnumerable<long> extras)
{
    public const int JP_NEED_COUNT = 5;
    public const int JP_UPPER_LIMIT_COUNT = 9;
    public const int JP_TOTAL_COUNT = 10;
    public const int MOON_JP_START_INDEX = 5;

    private static readonly int[] JP_INIT_BONUS_RATIO = [10, 25, 50, 100, 300];

    private readonly long[] m_lArrJPExtraAward = [.. extras];

    public IReadOnlyList<long> Extras => m_lArrJPExtraAward;

    public static int IndexOf(EBonusCamp camp, int count) => (int)camp * MOON_JP_START_INDEX + count - JP_NEED_COUNT;

    /// <summary>What a pool starts from.</summary>
    public static long InitAward(int pool, int totalBet) =>
        (long)JP_INIT_BONUS_RATIO[pool % MOON_JP_START_INDEX] * totalBet;

    public long[] Totals(int totalBet) =>
        [.. m_lArrJPExtraAward.Select((extra, pool) => extra + InitAward(pool, totalBet))];

    /// <summary>Pays a pool out: its extra is gone.</summary>
    public long Win(int pool, int totalBet)
    {
        var total = m_lArrJPExtraAward[pool] + InitAward(pool, totalBet);
        m_lArrJPExtraAward[pool] = 0;
        return total;
    }
}
