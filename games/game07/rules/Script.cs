using System.Globalization;
using Engine;

namespace Game07;

/// <summary>
/// The text in which the house tells a round. Signs are hexadecimal digits.
/// <code>
/// SIGN                a chase
/// 拉 SIGN SIGN SIGN   the goddess's frames. If she is in one of them, the sign that she points at follows.
///                     Three equal signs win the line jackpot: a character and the amount follow
/// 多 SIGN...          she points at several signs
/// 七 AMOUNT           the seven jackpot
/// </code>
/// A round ends with the text, with a jackpot, or when the goddess is in none of her frames.
/// </summary>
public static class Script
{
    public const char Pull = '拉';
    public const char Several = '多';
    public const char Seven = '七';

    /// <param name="multipliers">By sign.</param>
    /// <exception cref="FormatException">There is no such sign, or the text breaks off.</exception>
    public static List<Step> Read(string text, IReadOnlyList<int> multipliers, int totalBet)
    {
        var (steps, at, factor) = (new List<Step>(), 0, 1);
        while (at < text.Length)
            switch (text[at])
            {
                case Pull:
                    at++;
                    int[] frames = [ReadSign(), ReadSign(), ReadSign()];
                    steps.Add(new Pull(frames));
                    if (frames[0] != Zodiac.Goddess && Array.TrueForAll(frames, sign => sign == frames[0]))
                        return [.. steps, new Jackpot(Jackpot.Line, ReadAmount(at + 1))];
                    if (!frames.Contains(Zodiac.Goddess))
                        return steps;
                    var shown = ReadSign();
                    factor = 1 << frames.Count(sign => sign == shown);
                    steps.Add(Point(shown, hasStars: at < text.Length && text[at] == Several));
                    break;
                case Several:
                    for (at++; at < text.Length; )
                        steps.Add(Point(ReadSign(), hasStars: true));
                    break;
                case Seven:
                    return [.. steps, new Jackpot(Jackpot.Seven, ReadAmount(at + 1))];
                default:
                    var sign = ReadSign();
                    steps.Add(new Chase(sign, factor, PayOf(sign)));
                    break;
            }
        return steps;

        Pointing Point(int sign, bool hasStars) => new(sign, factor, PayOf(sign), hasStars);

        long PayOf(int sign) => Zodiac.PayOf(multipliers[sign], factor, totalBet);

        int ReadSign() =>
            at < text.Length
            && char.IsAsciiHexDigitUpper(text[at])
            && Convert.ToInt32($"{text[at]}", 16) is var sign and <= Zodiac.Signs
                ? (at++, sign).sign
                : throw new FormatException($"No sign at {at} of '{text}'");

        long ReadAmount(int start)
        {
            var amount = text[Math.Min(start, text.Length)..];
            if (!long.TryParse(amount, NumberStyles.None, CultureInfo.InvariantCulture, out var value))
                Log.Error($"Jackpot分數【{amount}】解析失敗");
            return value;
        }
    }
}
