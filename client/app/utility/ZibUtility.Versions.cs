using Engine;

namespace Utility;

/// <summary>
/// Which files are current: the server publishes a label for each, and the label of what was downloaded is kept in the
/// preferences. Labels are compared as texts.
/// </summary>
public static partial class ZibUtility
{
    /// <summary>The file that lists the published labels.</summary>
    public const string sceneVer = "SceneUsa.ver";
    private const string APP_VERSION_FROM_SCENE_KEY = "Ver";

    private static readonly Settings settings = new();
    private static readonly Dictionary<string, string> sceneVerMaps = [];

    /// <summary>In the order of the preference, which is written from it.</summary>
    private static readonly OrderedDictionary<string, string> m_dicSceneCRC = [];
    private static bool hasNewLabels;

    /// <summary>Where downloaded files lie.</summary>
    public static string documents => Path.Combine(Device.DataFolder, "ZibGame", "uData");

    public static void InitSceneVer(string sAllText)
    {
        sceneVerMaps.Clear();
        foreach (var line in sAllText.Replace("\r", "").Split('\n'))
            if (line.Split(',') is [{ Length: > 0 } name, { Length: > 0 } label, ..])
                sceneVerMaps.TryAdd(name, label);
    }

    public static void InitSceneCRC()
    {
        m_dicSceneCRC.Clear();
        foreach (var entry in settings.AllSceneCRC.Split(','))
            if (entry.Split(':') is [{ Length: > 0 } name, var label, ..])
                m_dicSceneCRC.TryAdd(name, label);
    }

    /// <summary>The published label; empty for a file that the server does not list.</summary>
    public static string getCRC32inVer(string _stFileName) => sceneVerMaps.GetValueOrDefault(_stFileName, "");

    /// <summary>The version of the program that the server's files belong to.</summary>
    public static string GetAppVerInScene() => getCRC32inVer(APP_VERSION_FROM_SCENE_KEY);

    /// <summary>The label of the file on this device; empty when it was never downloaded.</summary>
    public static string getCRC32(string _stFileName) =>
        m_dicSceneCRC.TryGetValue(_stFileName, out var label) ? label : "";

    public static bool haveCRC(string _stFileName) => m_dicSceneCRC.ContainsKey(_stFileName);

    /// <summary>Whether the file on this device is the one that the server has.</summary>
    public static bool CheckCRC(string _stFileName) =>
        getCRC32inVer(_stFileName) is { Length: > 0 } published && published == getCRC32(_stFileName);

    /// <summary>Remembers that the published file is on this device now.</summary>
    public static void SaveCRC32(string _stFileName)
    {
        if (!sceneVerMaps.TryGetValue(_stFileName, out var published))
            return;
        m_dicSceneCRC[_stFileName] = published;
        NoteLabels();
    }

    public static void DeleteCRC32(string _stFileName)
    {
        // a download may fail before the labels have been read: nothing to write then, or all of them would go
        if (m_dicSceneCRC.Remove(_stFileName))
            NoteLabels();
    }

    /// <summary>
    /// Writes the labels to the disk, which takes its time: once at the end of a download, not after each file. Files
    /// whose labels are lost in a crash are fetched again.
    /// </summary>
    public static void SaveLabels()
    {
        if (hasNewLabels)
            settings.Save();
        hasNewLabels = false;
    }

    public static string GetNoPlatformOfAsssetBundlePath() => documents;

    private static void NoteLabels()
    {
        settings.AllSceneCRC = string.Concat(m_dicSceneCRC.Select(entry => $"{entry.Key}:{entry.Value},"));
        hasNewLabels = true;
    }
}
