/*
 * Turns the text of the banner table into BannerData objects, one for each row, and makes a second
 * list from a fixed set of picture names. All of it happens in the constructor, so both lists are
 * complete once the reader exists. Each column has a parser that logs what it can't read and
 * carries on, so a bad field does not cost the whole row.
 */
using Engine;

/// <summary>Reads the list of banners, and adds one for each kind of event.</summary>
public sealed class BannerDataReader
{
    /// <summary>
    /// Read uses the indexes 0 to 10; a new column has to change both places.
    /// </summary>
    private const int Columns = 11;
    /// <summary>
    /// The order carries over to ActivityBannerList: "Journey_Quest.png" is entry 3 in both.
    /// </summary>
    private static readonly string[] activityBannerImageName =
    [
        "",
        "snake.png",
        "CandyLand.png",
        "Journey_Quest.png",
        "BINGO.png",
    ];

    public BannerDataReader(string text)
    {
        BannerDataList = [.. DataRows.Read(text, Columns).Select(row => Read(row.Fields))];
        ActivityBannerList = [.. activityBannerImageName.Select(CreateActivityBannerData)];
    }

    public List<BannerData> BannerDataList { get; }

    public List<BannerData> ActivityBannerList { get; }

    private static BannerData Read(string[] fields) =>
        new()
        {
            sDownloadImageName = fields[0],
            bIfShowCountDownTime = ParseBool(fields[1]),
            dateStart = ParseDateTime(fields[2], true),
            dateEnd = ParseDateTime(fields[3], false),
            eListOpportunity = ParseHasSeparate(fields[4], ParseWhenToShowList),
            eClickAction = ParseHasSeparate(fields[5], ParseClickAction),
            sProductID = ParseHasSeparate(fields[6], product => product),
            iGameID = ParseInt(fields[7]),
            eListConditionToShow = ParseConditionToShowList(fields[8]),
            iModelID = ParseInt(fields[9]),
            bIfUseAnimatedButton = ParseBool(fields[10]),
        };

    /// <summary>
    /// The dates keep their defaults, the earliest and the latest possible, so these banners have
    /// no time limit.
    /// </summary>
    private static BannerData CreateActivityBannerData(string imageName) =>
        new()
        {
            sDownloadImageName = imageName,
            eListOpportunity = [BannerData.EOpportunity.AfterLogin],
            eClickAction = [BannerData.EClickAction.GoToActivity],
            sProductID = [""],
            bIfUseAnimatedButton = false,
        };

    private static bool ParseBool(string text)
    {
        if (!bool.TryParse(text, out var value))
            Log.Error($"Banner解讀bool失敗，無法解讀【{text}】");
        return value;
    }

    private static int ParseInt(string text)
    {
        if (!DataRows.TryInt(text, out var value))
            Log.Error($"Banner解讀int失敗，無法解讀【{text}】");
        return value;
    }

    /// <summary>
    /// An empty field means no limit on that side and is not an error. Unreadable text gets the
    /// same open limit, but is logged.
    /// </summary>
    private static DateTime ParseDateTime(string text, bool isStart)
    {
        if (DataRows.TryDate(text, out var value))
            return value;
        if (text != "")
            Log.Error($"{(isStart ? "開始" : "結束")}時間格式錯誤，無法解讀【{text}】");
        return isStart ? DateTime.MinValue : DateTime.MaxValue;
    }

    /// <summary>
    /// An empty column still yields one item, since splitting "" gives [""]; the parser is then
    /// called with an empty text.
    /// </summary>
    private static List<T> ParseHasSeparate<T>(string column, Func<string, T> read) =>
        [.. column.Split(',').Select(read)];

    private static BannerData.EOpportunity ParseWhenToShowList(string item)
    {
        if (Enum.TryParse<BannerData.EOpportunity>(item, out var value))
            return value;
        // The fallback is named here because a failed parse leaves value at 0, which is AfterLogin
        // and would show the banner.
        Log.Error($"解讀Banner顯示時機失敗，無法解讀【{item}】");
        return BannerData.EOpportunity.None;
    }

    private static BannerData.EClickAction ParseClickAction(string item)
    {
        // Here a failed parse leaves 0, which is None, so None has to stay the first member.
        if (!Enum.TryParse<BannerData.EClickAction>(item, out var value))
            Log.Error($"解讀Banner的按鈕事件失敗：沒有【{item}】");
        return value;
    }

    private static List<BannerData.EConditionToShow> ParseConditionToShowList(string column)
    {
        var conditions = new List<BannerData.EConditionToShow>();
        // An empty column means no conditions. In any other, an empty item, as in "A,,B", is
        // logged. What can't be read is dropped, since the enum has no neutral member and 0 is a
        // real condition.
        foreach (var item in column.Split(',', column == "" ? StringSplitOptions.RemoveEmptyEntries : default))
        {
            if (Enum.TryParse<BannerData.EConditionToShow>(item, out var value))
                conditions.Add(value);
            else
                Log.Error($"解讀Banner顯示條件失敗，無法解讀【{item}】");
        }
        return conditions;
    }
}
