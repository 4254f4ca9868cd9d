using System.Globalization;

namespace Utility;

public static partial class ZibUtility
{
    private static readonly ShowNumberWithChar m_showNumberWithChar = new();

    /// <summary>1234567 as 1,234,567.</summary>
    public static string GetNumberWithComma(long _lNumber) => _lNumber.ToString("N0", CultureInfo.InvariantCulture);

    /// <summary>1234567 as 1M, or as 1.23M with decimals.</summary>
    public static string ConvertNumberToShortString(long _lNumber, bool _bNeedDecimal) =>
        m_showNumberWithChar.GetNumberWithString(_lNumber, _bNeedDecimal);
}
