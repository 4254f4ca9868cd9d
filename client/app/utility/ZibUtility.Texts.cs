using System.Globalization;
using System.Text;
using Engine;

namespace Utility;

/// <summary>
/// What every screen asks for: texts by number, numbers as text, and what has been downloaded. This part holds the
/// downloaded text tables.
/// </summary>
public static partial class ZibUtility
{
    /// <summary>Stands in the answer of a lookup that came after the tables were dropped.</summary>
    public const string JUX_SYSTEM_NOT_LOADED = "JUX System Message Is Not Loaded";
    private const string SYSTEM_NOT_LOADED = "System Message Is Not Loaded";
    private const string JUX_SYSTEM_NOT_CONTAIN = "JUX System Message Error:";

    private static readonly OrderedDictionary<int, string> listCarouel = [];
    private static readonly OrderedDictionary<int, string> missionList = [];
    private static readonly List<string> stopLauNickList = [];
    private static readonly List<string> stopLauTalkList = [];
    private static readonly List<int> tutorialGamesList = [];
    private static OrderedDictionary<int, string>? _systemMsgs = [];
    private static OrderedDictionary<int, string>? listJux = [];

    public static int[] TutorialGamesList => [.. tutorialGamesList];

    /// <summary>Whether adverts may be offered for a reward.</summary>
    public static bool ADEnable => TryReadNumber(GetSystemMsg(520121), out var value) && value == 1;

    /// <summary>The texts as the server writes them, by which its messages are recognised.</summary>
    public static void initSystemMsgs(string sAllText)
    {
        _systemMsgs = [];
        foreach (var (id, text) in Numbered(sAllText))
            _systemMsgs.TryAdd(id, id is >= 259000 and <= 259999 ? text.Replace("#", "\r\n") : text);
    }

    /// <summary>The texts as the player reads them.</summary>
    public static void initJuxSystem(string sAllText) => Fill(listJux = [], sAllText.TrimStart('\uFEFF'));

    public static void InitMissionText(string allText) => Fill(missionList, allText);

    public static void initCarouel(string sAllText)
    {
        listCarouel.Clear();
        foreach (var fields in Rows(sAllText))
        {
            if (fields.Length != 2 || fields[1].Split("__") is not [var minute, { Length: > 0 } text, ..])
                continue;
            if (TryReadNumber(minute, out var number))
                listCarouel.TryAdd(number, text);
        }
    }

    public static void initStop(string sAllText)
    {
        stopLauNickList.Clear();
        stopLauTalkList.Clear();
        foreach (var fields in Rows(sAllText))
        {
            if (fields is not [{ Length: > 0 } flag, { Length: > 0 } word])
                continue;
            stopLauNickList.Add(word.ToLowerInvariant());
            if (flag == "1")
                stopLauTalkList.Add(word.ToLowerInvariant());
        }
    }

    public static void InitTutorialGamesList()
    {
        tutorialGamesList.Clear();
        foreach (var part in GetSystemMsg(90).Split(','))
            if (TryReadNumber(part, out var game))
                tutorialGamesList.Add(game);
    }

    /// <summary>Drops the system texts; every later lookup counts as missing.</summary>
    public static void Dispose() => (_systemMsgs, listJux) = (null, null);

    /// <summary>Whether the text is there: the first downloads run before any is.</summary>
    public static bool HasSystemMsg(int a_index) => listJux?.ContainsKey(a_index) == true;

    public static string GetSystemMsg(int a_index)
    {
        if (listJux?.TryGetValue(a_index, out var text) == true)
            return WithLineBreaks(text);
        Log.Missing(JUX_SYSTEM_NOT_CONTAIN + a_index);
        return JUX_SYSTEM_NOT_CONTAIN;
    }

    /// <summary>
    /// A system text with its places filled in. The texts are downloaded, so one with a broken place is shown as it
    /// stands instead of failing its screen.
    /// </summary>
    public static string GetSystemMsg(int a_index, params object[] values)
    {
        var text = GetSystemMsg(a_index);
        try
        {
            return string.Format(CultureInfo.InvariantCulture, text, values);
        }
        catch (FormatException)
        {
            Log.Warn($"System text {a_index} has a place that can't be filled");
            return text;
        }
    }

    /// <summary>A text that the server sent, in the player's words; one that is not known stays as it is.</summary>
    public static string GetSystemMsg(string? a_strIndex)
    {
        if (string.IsNullOrEmpty(a_strIndex))
            return "";
        if (_systemMsgs == null)
            return SYSTEM_NOT_LOADED;
        if (listJux == null)
            return JUX_SYSTEM_NOT_LOADED;
        var sent = Encoding.UTF8.GetString(Encoding.UTF8.GetBytes(a_strIndex));
        foreach (var (id, text) in _systemMsgs)
            if (text == sent && listJux.TryGetValue(id, out var local))
                return WithLineBreaks(local);
        return WithLineBreaks(sent);
    }

    public static string GetMissionText(int index)
    {
        if (missionList.TryGetValue(index, out var text))
            return WithLineBreaks(text);
        Log.Warn("Mission: " + JUX_SYSTEM_NOT_CONTAIN + index);
        return "Mission: " + JUX_SYSTEM_NOT_CONTAIN + index;
    }

    public static string getCarouelMsg(int _iMinute) => listCarouel.TryGetValue(_iMinute, out var text) ? text : "";

    public static string GetGameName(int a_gameID) =>
        a_gameID switch
        {
            < 1 => GetSystemMsg(21243),
            > 999 => "",
            _ => GetSystemMsg(2000 + a_gameID),
        };

    private static void Fill(OrderedDictionary<int, string> table, string allText)
    {
        table.Clear();
        foreach (var (id, text) in Numbered(allText))
            table.TryAdd(id, text);
    }

    private static IEnumerable<(int Id, string Text)> Numbered(string allText)
    {
        foreach (var fields in Rows(allText))
            if (fields is [var first, { Length: > 0 } text] && TryReadNumber(first, out var id))
                yield return (id, text);
    }

    private static IEnumerable<string[]> Rows(string allText) =>
        allText.Replace("\r", "").Split('\n').Select(line => line.Split('\t'));

    private static bool TryReadNumber(string text, out int number) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);

    private static string WithLineBreaks(string text) => text.Replace("\\n", "\n");
}
