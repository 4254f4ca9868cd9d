/*
 * Decides whether a text has the form of an e-mail address by matching the whole of it against one
 * source-generated pattern.
 */
using System.Text.RegularExpressions;

public static partial class EmailAddressFormatChecker
{
    [GeneratedRegex(
        """
            ^(?:".+"|[0-9a-zA-Z](?:\.?[-!#$%&'*+/=?^`{}|~\w])*(?<=[0-9a-zA-Z]))
            @(?:\[(?:\d{1,3}\.){3}\d{1,3}\]|(?:[0-9a-zA-Z][-\w]*[0-9a-zA-Z]\.)+[a-zA-Z]{2,6})\z
            """,
        RegexOptions.IgnorePatternWhitespace,
        matchTimeoutMilliseconds: 1000
    )]
    private static partial Regex Address { get; }

    /// <summary>
    /// A match that takes over a second throws instead of returning false.
    /// </summary>
    public static bool IsValidEmail(string _sEmailAddress) => Address.IsMatch(_sEmailAddress);
}
