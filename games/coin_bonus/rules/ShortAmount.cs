/*
 * Turns amounts into short texts for coins and such texts back into numbers, dividing or
 * multiplying by the unit that the closing K or M stands for.
 */
using System.Globalization;

namespace Games.CoinBonus;

/// <summary>Amounts as they fit on a coin: 950, 1.5K, 2M.</summary>
public static class ShortAmount
{
    private const int Kilo = 1000;
    private const int Million = 1000000;

    public static string GetStringNumber(long amount) =>
        amount switch
        {
            < Kilo => amount.ToString(CultureInfo.InvariantCulture),
            < Million => Write(amount, Kilo, "K"),
            _ => Write(amount, Million, "M"),
        };

    /// <summary>The amount that a text stands for; 0 for none.</summary>
    public static long Read(string text) =>
        text switch
        {
            "" => 0,
            [.. var number, 'K'] => Read(number, Kilo),
            [.. var number, 'M'] => Read(number, Million),
            _ => Read(text, 1),
        };

    private static long Read(string number, int unit) =>
        (long)(decimal.Parse(number, CultureInfo.InvariantCulture) * unit);

    /// <summary>
    /// Six decimals reach down to a single unit of a million, so nothing is rounded away and Read
    /// gives the same amount back: 1234567 becomes 1.234567M.
    /// </summary>
    private static string Write(long amount, int unit, string sign) =>
        ((decimal)amount / unit).ToString("0.######", CultureInfo.InvariantCulture) + sign;
}
