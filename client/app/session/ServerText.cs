/*
 * Turns a notice's number and raw text into what the player reads. Translate takes off a leading
 * dash, lets Reword swap a known phrase for its system message, passes the result through
 * GetSystemMsg and puts the number's own message in front. Reword tries the whole sentences first,
 * then the shorter phrases, and stops at the first that fits; a text that fits none goes on
 * unchanged.
 */
using Utility;

/// <summary>
/// Puts the servers' notices into the player's words. Some are whole sentences that are known by heart, some carry a
/// name or a number inside.
/// </summary>
public static class ServerText
{
    private const int LineBreakNotice = 197;
    private const int PlainNotice = 220;
    private const string ClosingSoon = "】即將關閉";
    private const string ChannelWait = "秒後才可換頻";

    private static readonly (string Phrase, int Text)[] Sentences =
    [
        (
            "選擇【還原交易】而您選擇【完成交易】目前此筆交易無法完成!您還可選擇改為【還原交易】讓此筆交易單還原，或維持現狀保持交易安全!",
            25120
        ),
        (
            "選擇【完成交易】而您選擇【還原交易】目前此筆交易無法完成!您還可選擇改為【完成交易】讓此筆交易單完成，或維持現狀保持交易安全!",
            25116
        ),
        ("已經選擇【還原交易】請您至銀行選取此筆交易單 進行【完成交易】或者【還原交易】", 25118),
        ("已經選擇【完成交易】請您至銀行選取此筆交易單 進行【完成交易】或者【還原交易】", 25114),
        ("已經選擇【還原交易】請至銀行進行安全交易單 完成交易 以及領取作業~", 25119),
        ("已經選擇【完成交易】請至銀行進行安全交易單 完成交易 以及領取作業~", 25113),
        ("已經選擇【完成交易】請至銀行進行此筆交易單領取作業~", 25115),
        ("已經選擇【還原交易】請至銀行進行此筆交易單領取作業~", 25121),
    ];

    public static string Translate(int id, string text)
    {
        var separator = "";
        if (text.StartsWith('-'))
            (separator, text) = ("-", text[1..]);
        // The line break takes the place of a dash, and is put in even when the text had none.
        if (id == LineBreakNotice)
            separator = "\n";
        var shown = separator + ZibUtility.GetSystemMsg(Reword(text));
        // Notice 220 goes without the message of its number, but a leading dash stays.
        return id == PlainNotice ? shown : ZibUtility.GetSystemMsg(id) + shown;
    }

    private static string Reword(string text)
    {
        foreach (var (phrase, sentence) in Sentences)
            if (text.Contains(phrase))
                return text.Replace(phrase, " " + ZibUtility.GetSystemMsg(sentence));
        if (text.Contains("不得使用此功能!"))
            return text.Replace("不得使用此功能!", ZibUtility.GetSystemMsg(250021));
        if (text.Contains("此館無押注不可保留機台"))
            return text.Replace("此館無押注不可保留機台", ZibUtility.GetSystemMsg(25242));
        // The closing bracket belongs to the phrase: "【A】即將關閉" shrinks to "【A", then to "A", which
        // is looked up itself before it goes into message 25445.
        if (text.Contains(ClosingSoon))
            return ZibUtility.GetSystemMsg(
                25445,
                ZibUtility.GetSystemMsg(text.Replace(ClosingSoon, "").Replace("【", ""))
            );
        if (text.Contains(ChannelWait))
            return ZibUtility.GetSystemMsg(25431, text.Replace(ChannelWait, ""));
        return text;
    }
}
