using System.Globalization;
using Engine;

namespace Games.ValuedCells;

/// <summary>The values that cash cells show.</summary>
public static class ViewData
{
    private static readonly int[] m_iArrFastCashDivider = [100, 50, 20, 10, 5, 4, 2];

    /// <summary>As it fits on a cell: 2,000, 12.5K, 150K, 2.5M.</summary>
    public static string formatNumber(long value) =>
        value switch
        {
            > 999_999 => Write(value / 1e6, "0.#") + "M",
            > 99_999 => Write(value / 1e3, "#,0") + "K",
            < 10_000 => Write(value, "#,0"),
            _ => Write(value / 1e3, "0.#") + "K",
        };

    public static string LabelOf(long value) => "$" + formatNumber(value);

    /// <summary>For the cash cells that run by.</summary>
    /// <param name="mostTimes">The dearest that the house deals, in total bets.</param>
    public static string[] generateRandomFastCash(int totalBet, int mostTimes) =>
        [.. Enumerable.Range(0, 3).Select(_ => LabelOf((long)totalBet * Maths.RandomInt(1, mostTimes + 1)))];

    /// <summary>The value with which the cells land: a large one shows only a part of itself at first.</summary>
    public static long checkFastCash(RoundData round) =>
        round.g_bNeedIncrease
            ? round.g_iFastCash / m_iArrFastCashDivider[Maths.RandomInt(0, m_iArrFastCashDivider.Length)]
            : round.g_iFastCash;

    private static string Write(double number, string format) => number.ToString(format, CultureInfo.InvariantCulture);
}
