namespace Games.CampRoulette;

/// <summary>What the symbols of the camps have won, on the reels or on the wheel.</summary>
/// <param name="g_iSunJPCount">The sun's symbols; 0 if the sun has no part in the win.</param>
/// <param name="g_iMultiple">Of the small wheel.</param>
public sealed record JackpotData(int g_iSunJPCount, int g_iMoonJPCount, long g_lBaseScore, int g_iMultiple = 1)
{
    public long g_lScore => g_lBaseScore * g_iMultiple;

    /// <summary>None for the three or four symbols of a wheel.</summary>
    public int[] WonPools =>
        [
            .. Enum.GetValues<EBonusCamp>()
                .Where(camp => CountOf(camp) >= Pools.JP_NEED_COUNT)
                .Select(camp => Pools.IndexOf(camp, CountOf(camp))),
        ];

    public int CountOf(EBonusCamp camp) => camp == EBonusCamp.SUN ? g_iSunJPCount : g_iMoonJPCount;
}
