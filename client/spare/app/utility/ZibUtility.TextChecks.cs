using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;

namespace Utility;

public static partial class ZibUtility
{
    private const int LongestName = 20;
    private const string chars = "abcdefghijklmnopqrstuvwxyz0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZ";

    /// <summary>Goes in front of the texts that <see cref="ShortUrl"/> shortens.</summary>
    public static string key { get; set; } = "";

    [GeneratedRegex(@"^[A-Za-z0-9\u4e00-\u9fa5]{1,12}\z")]
    private static partial Regex RegexString { get; }

    /// <summary>How wide a text is shown: ASCII counts 1, everything else 2.</summary>
    public static int GetCharCount(string a_string) => a_string.Sum(character => char.IsAscii(character) ? 1 : 2);

    /// <summary>Tells the player in a box what is wrong with the name.</summary>
    public static bool isPlayerNameValid(string? a_playerName)
    {
        var fault =
            string.IsNullOrEmpty(a_playerName) ? 12069
            : GetCharCount(a_playerName) > LongestName ? 12070
            : !RegexString.IsMatch(a_playerName.Trim()) ? 12071
            : 0;
        if (fault != 0)
            UIMsgBox.Show(EMessageType.NORMAL, GetSystemMsg(fault));
        return fault == 0;
    }

    /// <summary>Masks every word of the text that equals the stop word; true when there was one.</summary>
    public static bool CheckStopTalkInfo(string stopLau, ref string content)
    {
        var before = content;
        var begin = 0;
        for (var i = 0; i <= before.Length; i++)
        {
            if (i < before.Length && char.IsAsciiLetter(before[i]))
                continue;
            if (i > begin && before[begin..i].ToLowerInvariant() == stopLau)
                TheReplace(ref content, begin, i - 1);
            begin = i + 1;
        }
        return content != before;
    }

    /// <summary>Masks the stop words of a text, word by word.</summary>
    public static bool CheckStopNick(string content)
    {
        foreach (var part in content.Split(' '))
        {
            var word = part;
            _ = stopLauNickList.Exists(stopWord => CheckStopTalkInfo(stopWord, ref word));
        }
        return false;
    }

    /// <summary>Puts stars in place of what follows the first character, up to the last one.</summary>
    public static void TheReplace(ref string cons, int begin, int last) =>
        cons = string.Concat(cons.Select((character, index) => index <= begin || index > last ? character : '*'));

    public static bool 是否英文(string st) => st.Length > 0 && char.IsAsciiLetter(st[0]);

    public static string GetMD5Hash(string str) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(str)));

    /// <summary>Four names of six characters for an address, any of which may be taken.</summary>
    public static string[] ShortUrl(string s)
    {
        var digest = GetMD5Hash(key + s);
        return [.. Enumerable.Range(0, 4).Select(i => SixCharacters(digest.Substring(i * 8, 8)))];

        static string SixCharacters(string digits)
        {
            var number = uint.Parse(digits, NumberStyles.HexNumber, CultureInfo.InvariantCulture) & 0x3FFFFFFF;
            return string.Concat(Enumerable.Range(0, 6).Select(i => chars[(int)(number >> (5 * i) & 61)]));
        }
    }
}
