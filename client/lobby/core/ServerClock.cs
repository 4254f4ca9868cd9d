using System.Globalization;
using Engine;
using Utility;

namespace Lobby;

/// <summary>The server's clock: asked every few seconds, and moved on by the frames in between.</summary>
public sealed class ServerClock : LobbyFeature
{
    private const string DateFormat = "yyyy/MM/dd";
    private const int FirstYear = 1911;

    private static readonly TimeSpan TimeBetweenQuestions = TimeSpan.FromSeconds(5);
    private static readonly byte[] ASK_SERVER_TIME_PACKET = [0, (byte)EMainCommand.ServerTime];

    /// <summary>By the device's clock in UTC, which no journey and no summer moves.</summary>
    private DateTime m_dateLastAskServerTime;

    /// <summary>The stored date once it could be read.</summary>
    private string m_stDateBuffer = "";

    /// <summary>The day that was seen last.</summary>
    private DateTime m_dtLocalDate;

    private readonly Signal m_secondTimeToUpdate = new();
    private readonly Signal m_delTimeToUpdate = new();

    /// <summary>The smallest date until the server has told its own.</summary>
    public DateTime g_dateServerTime { get; private set; }

    /// <summary>How far the server's clock is ahead of the device's, as the events' service has told it.</summary>
    public TimeSpan ServerClockLead { get; set; }

    /// <summary>The server's time or, until the lobby has been told that, the best guess.</summary>
    public static DateTime BestKnownTime =>
        XMain.instance?.lobby?.Clock.g_dateServerTime is { Ticks: > 0 } told
            ? told
            : DeviceTime.ToLocalTime() + (XMain.instance?.lobby?.Clock.ServerClockLead ?? default);

    /// <summary>The clock's text, as it came last.</summary>
    public string strTime { get; private set; } = "";

    /// <summary>Told the time at each answer of the server.</summary>
    public Signal<DateTime> OnUpdateSystemTime { get; } = new();

    /// <summary>The day, for settings that keep when something was last done.</summary>
    public string Today => $"{g_dateServerTime:yyyyMMdd}";

    private static Settings Settings => XMain.instance!.localSetting;

    private static DateTime DeviceTime => Stage.Clock.UtcNow;

    public override void Attach(Lobby lobby) => lobby.Hear(EMainCommand.ServerTime, RecvTime);

    public override void Update()
    {
        AskServerTime();
        if (g_dateServerTime != default)
            g_dateServerTime = g_dateServerTime.AddSeconds(Time.RealDelta);
    }

    /// <summary>Tells of every new day.</summary>
    public void subTimeToUpdate(Action callback) => m_delTimeToUpdate.Add(callback);

    public void canelSubTimeToUpdate(Action callback) => m_delTimeToUpdate.Remove(callback);

    /// <summary>Tells of each answer of the server, every few seconds.</summary>
    public void SubSecondTimeToUpdate(Action callback) => m_secondTimeToUpdate.Add(callback);

    public void CanelSecondTSubTimeToUpdate(Action callback) => m_secondTimeToUpdate.Remove(callback);

    public void NoticeTimeToUpdate() => m_delTimeToUpdate.Call();

    public void NoticeSecondTTimeToUpdate() => m_secondTimeToUpdate.Call();

    private void AskServerTime()
    {
        if (XMain.instance is not { } root)
            return;
        var passed = DeviceTime - m_dateLastAskServerTime;
        // a clock that was set back would otherwise keep the client silent until it has caught up
        if (passed >= TimeSpan.Zero && passed <= TimeBetweenQuestions)
            return;
        m_dateLastAskServerTime = DeviceTime;
        root.send(ASK_SERVER_TIME_PACKET);
    }

    public bool RecvTime(ref byte[] payload)
    {
        if (payload is not [_, _, var year, var month, var day, var hour, var minute, var second, ..])
            return true;
        strTime = $"{year + FirstYear}/{month:00}/{day:00} {hour:00}:{minute:00}:{second:00}";
        if (
            !DateTime.TryParseExact(
                strTime,
                DateFormat + " HH:mm:ss",
                CultureInfo.InvariantCulture,
                default,
                out var time
            )
        )
        {
            Log.Error("The server's time makes no sense: " + strTime);
            return true;
        }
        g_dateServerTime = time;
        CheckDate();
        OnUpdateSystemTime.Call(g_dateServerTime);
        return true;
    }

    private void CheckDate()
    {
        if (m_stDateBuffer == "")
            m_dtLocalDate = ReadStoredDate();
        NoticeSecondTTimeToUpdate();
        var (date, last) = (g_dateServerTime.Date, m_dtLocalDate);
        if (date == last)
            return;
        // an earlier day follows a wrong one: its end is the next news
        ChangeLocalDate(date);
        if (date > last)
            NoticeTimeToUpdate();
    }

    private DateTime ReadStoredDate()
    {
        if (Settings.LobbySaveDate == "")
            Settings.LobbySaveDate = g_dateServerTime.ToString(DateFormat, CultureInfo.InvariantCulture);
        return ParseToDateTime(Settings.LobbySaveDate);
    }

    private DateTime ParseToDateTime(string text)
    {
        if (DateTime.TryParse(text, CultureInfo.InvariantCulture, out var date))
            m_stDateBuffer = text;
        else
            Log.Error("!!注意!! Lobby的時間轉換有問題 " + text);
        return date;
    }

    private void ChangeLocalDate(DateTime date)
    {
        m_dtLocalDate = date;
        Settings.LobbySaveDate = date.ToString(DateFormat, CultureInfo.InvariantCulture);
    }
}
