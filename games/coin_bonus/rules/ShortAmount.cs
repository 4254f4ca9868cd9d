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

    private static string Write(long amount, int unit, string sign) =>
        ((decimal)amount / unit).ToString("0.######", CultureInfo.InvariantCulture) + sign;
}
