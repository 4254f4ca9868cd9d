/*
 * Reads the table of scrolling logos into LogoData objects while the reader is being constructed.
 * Fields go by position to the parsers, which log a bad value and let the row continue.
 */
using Engine;
using Lobby.ScrollLogo;

/// <summary>Reads the promotional logos that scroll beside the game hall.</summary>
public sealed class ScrollLogoDataReader(string text)
{
    private const int Columns = 9;

    public List<ScrollLogoMgr.LogoData> listLogoData { get; } =
    [.. DataRows.Read(text, Columns).Select(row => Read(row.Fields))];

    /// <summary>
    /// The enum columns hold numbers, not names as in the banner table: a 4 in column 3 becomes
    /// ClickScrollLogo. Renumbering an enum changes what existing rows mean.
    /// </summary>
    private static ScrollLogoMgr.LogoData Read(string[] fields) =>
        new(
            (ScrollLogoMgr.ELogoType)tryParseInt(fields[1]),
            tryParseBool(fields[2]),
            (BannerData.EOpportunity)tryParseInt(fields[3]),
            tryParseInt(fields[4]),
            fields[5],
            tryParseDateTime(fields[6], true),
            tryParseDateTime(fields[7], false),
            (Lobby.EActivity)tryParseInt(fields[8])
        );

    private static int tryParseInt(string text)
    {
        if (!DataRows.TryInt(text, out var value))
            Log.Error("ScrollLogoData的Int轉換失敗!!!");
        return value;
    }

    private static bool tryParseBool(string text)
    {
        if (!bool.TryParse(text, out var value))
            Log.Error("ScrollLogoData的Bool轉換失敗");
        return value;
    }

    private static DateTime tryParseDateTime(string text, bool isStart)
    {
        if (DataRows.TryDate(text, out var value))
            return value;
        // An empty date is a limit left open, so it is not logged.
        if (text != "")
            Log.Error("ScrollLogoData的時間格式錯誤!!!");
        return isStart ? DateTime.MinValue : DateTime.MaxValue;
    }
}
