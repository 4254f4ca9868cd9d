using Games.Kit;

namespace Games.CampRoulette;

/// <summary>One board and what it wins. Cells count column by column.</summary>
/// <param name="g_listLineData">The paylines, then what is paid anywhere for bonus, sun and moon symbols.</param>
/// <param name="g_lNormalScore">Of those lines.</param>
/// <param name="g_JackpotData">None unless a camp has five symbols or more.</param>
public sealed record RoundData(
    int[] g_iArrIcon,
    LineData[] g_listLineData,
    long g_lNormalScore,
    JackpotData? g_JackpotData
)
{
    public const int BONUS_NEED_COUNT = 3;

    /// <summary>In a free game, by the number of bonus symbols.</summary>
    public static readonly IReadOnlyList<int> EXTRA_FREE_SPIN_COUNT = [0, 0, 0, 8, 15];

    public long Score => g_lNormalScore + (g_JackpotData?.g_lScore ?? 0);

    public bool g_bNeedBonusGame => BonusCount >= BONUS_NEED_COUNT;

    /// <summary>What the bonus symbols bring in a free game.</summary>
    public int g_iMoreFreeSpinCount => EXTRA_FREE_SPIN_COUNT[Math.Min(BonusCount, EXTRA_FREE_SPIN_COUNT.Count - 1)];

    public bool[] g_bArrAnimationLocation => LineData.CellsOf(g_listLineData, g_iArrIcon.Length);

    public bool[] g_bArrBonusLocation => Array.ConvertAll(g_iArrIcon, icon => icon == Icon.BONUS_INDEX);

    public bool[] g_bArrJPLocation =>
        Array.ConvertAll(
            g_iArrIcon,
            icon =>
                (g_JackpotData?.g_iSunJPCount > 0 && Icon.CountsForSun(icon))
                || (g_JackpotData?.g_iMoonJPCount > 0 && Icon.CountsForMoon(icon))
        );

    private int BonusCount => g_iArrIcon.AsSpan().Count(Icon.BONUS_INDEX);
}
