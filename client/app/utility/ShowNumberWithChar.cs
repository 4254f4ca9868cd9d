/*
 * Divides a number by the largest range it reaches and appends that range's letter.
 */
using System.Globalization;

namespace Utility;

/// <summary>Shortens large numbers with a letter.</summary>
public sealed class ShowNumberWithChar
{
    /// <summary>
    /// Must ascend by range, because the lookup takes the last entry that fits.
    /// </summary>
    private static readonly StringNumberSetting[] m_stringNumberSettings = [new(1000, "K"), new(1000000, "M")];

    private readonly record struct StringNumberSetting(long Range, string ReplaceString);

    public string GetNumberWithString(long _lNumber, bool _bNeedDecimalMark)
    {
        var setting = Array.FindLast(m_stringNumberSettings, entry => entry.Range <= _lNumber);
        // Without a match the entry is the default one, so numbers below 1000, negatives included,
        // are written whole.
        if (setting.Range == 0)
            return _lNumber.ToString(CultureInfo.InvariantCulture);
        var number = _bNeedDecimalMark
            ? TrimEndPlaces(((float)_lNumber / setting.Range).ToString("F2", CultureInfo.InvariantCulture))
            : (_lNumber / setting.Range).ToString(CultureInfo.InvariantCulture);
        return number + setting.ReplaceString;
    }

    /// <summary>
    /// The text needs a decimal point: 2.00 becomes 2, but 100 would become 1.
    /// </summary>
    public static string TrimEndPlaces(string number) => number.TrimEnd('0').TrimEnd('.');
}
