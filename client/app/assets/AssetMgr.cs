using Engine;
using Utility;

namespace Public;

/// <summary>
/// Turns names into things: a file from the server or this device, an object, a scene or a piece of data from a bundle.
/// Bundles that are not current are downloaded first, and load one after the other in the order of the requests.
/// </summary>
public sealed partial class AssetMgr : Component
{
    private static AssetMgr? m_instance;
    private readonly Dictionary<string, MissionParameter> m_dicMissionPool = [];
    private readonly Queue<string> m_sQuKeyPool = [];
    private FileLoadMgr? m_fileLoadMgr;
    private bool m_bIsLoading;

    public static AssetMgr Instance =>
        m_instance.IsAlive() ? m_instance : m_instance = new Node(nameof(AssetMgr), Stage.Persistent).Add<AssetMgr>();

    public BundleManager Bundles { get; } = new();

    private static LoadingMgr? Page => XMain.instance?.loadingMgr;

    private FileLoadMgr Files =>
        m_fileLoadMgr ?? throw new InvalidOperationException($"{nameof(InitDownloader)} comes first");

    /// <summary>Comes before every request.</summary>
    public void InitDownloader(Downloader downloader) => m_fileLoadMgr = new(downloader, Bundles.Forget);

    /// <summary>Reads the overall manifest, which must have been downloaded.</summary>
    public void InitBundleLoader() =>
        Bundles.Initialize(PathMgr.GetDocumentDirectoryPath(RequiredAssets.Platform, false, PathMgr.EUseType.OTHER));

    /// <summary>Reads a current file from this device and fetches any other; returns the mission's number, or -1.</summary>
    public int LoadFile(IQuestParameter mission)
    {
        try
        {
            var isCurrent =
                mission.FileName != ""
                && IsStored(mission.FileName, mission.UseType)
                && (mission is not StringParameter || TextSeals.IsWhole(mission));
            return isCurrent ? Files.AddLocalDownloadMission(mission) : Files.AddCloudDownloadMission(mission);
        }
        catch (Exception error)
        {
            Log.Error(error, $"Request for the file '{mission.FileName}'");
            return -1;
        }
    }

    /// <summary>
    /// Makes a copy of the object that the bundle of the same name holds. False if the name is empty or asked for
    /// already; the callback is not called then.
    /// </summary>
    /// <param name="askBeforeDownload">Lets the player decide about a download; declining calls <paramref name="onCancel"/>.</param>
    /// <param name="parent">Where to hang the copy; at the top of the scene by default.</param>
    public bool LoadFile(
        string objectName,
        Action<Node>? onCompleted,
        bool showLoading = false,
        bool showBackground = false,
        string loadingMessage = "",
        bool showProgress = false,
        bool askBeforeDownload = false,
        Action? onCancel = null,
        Node? parent = null
    )
    {
        var name = FormatAssetBundleName(objectName);
        if (!CheckLoaderState(name))
            return false;
        var mission = new SceneObjectParameter(objectName, onCompleted, parent)
        {
            bShowLoading = showLoading,
            bShowBackground = showBackground,
            bShowProgress = showProgress,
            sLoadingMessage = loadingMessage,
        };
        if (!askBeforeDownload || IsFileExist(name, true))
        {
            Queue(mission);
            return true;
        }
        mission.bShowLoading = mission.bShowBackground = mission.bShowProgress = true;
        mission.sLoadingMessage = ZibUtility.GetSystemMsg(DownloadingText);
        ShowAskDownloadMsg(() => Queue(mission), onCancel, name, name + BundleManifest.Ending);
        return true;
    }

    /// <summary>Loads a scene, whose pictures and sounds lie in the bundle of the same name.</summary>
    public void LoadScene(string sceneName, Action? onCompleted, string loadingMessage)
    {
        if (CheckLoaderState(FormatAssetBundleName(sceneName)))
            Queue(
                new SceneParameter(sceneName, onCompleted)
                {
                    bShowLoading = true,
                    bShowBackground = true,
                    bShowProgress = true,
                    sLoadingMessage = loadingMessage,
                }
            );
    }

    /// <summary>
    /// Loads the asset that bears its bundle's name: an <see cref="Atlas"/>, a <see cref="Template"/>, or data of a type
    /// of its own. The bundle stays in memory.
    /// </summary>
    public void GetAssetBundle<T>(string bundleName, Action<T> onCompleted)
        where T : class
    {
        if (CheckLoaderState(FormatAssetBundleName(bundleName)))
            Queue(new AssetBundleParameter<T>(bundleName, onCompleted));
    }

    /// <summary>Fetches a bundle, its manifest first, and returns the number of the bundle's mission.</summary>
    public int CreateAssetBundle(
        string fileName,
        NormalParameter.DUploadResult? onResult,
        bool showLoading,
        string loadingMessage,
        ReportSender.ShowProgressCallBack? onProgress
    )
    {
        var name = FormatAssetBundleName(fileName);
        Files.AddCloudDownloadMission(Mission(name + BundleManifest.Ending, null, null));
        return Files.AddCloudDownloadMission(Mission(name, onResult, onProgress));

        NormalParameter Mission(
            string file,
            NormalParameter.DUploadResult? result,
            ReportSender.ShowProgressCallBack? progress
        ) =>
            new(result, file, PathMgr.EUseType.OTHER)
            {
                IfShowLoading = showLoading,
                LoadingMessage = loadingMessage,
                ShowProgressCallBack = progress,
                ErrorCallBack = OnErrorOccurred,
            };
    }

    /// <summary>Fetches a piece of music.</summary>
    public int LoadAudioClip(
        AudioClipParameter.DUploadResult onResult,
        string fileName,
        bool showLoading = false,
        string loadingMessage = ""
    ) =>
        LoadFile(
            new AudioClipParameter(onResult, fileName, PathMgr.EUseType.BACKGROUND_MUSIC)
            {
                IfShowLoading = showLoading,
                LoadingMessage = loadingMessage,
                ShowProgressCallBack = showLoading ? SetProgress : null,
            }
        );

    /// <summary>Whether this device holds the server's present version of a file, or of a bundle and its manifest.</summary>
    public bool IsFileExist(string name, bool isBundle)
    {
        if (!isBundle)
            return ZibUtility.CheckCRC(name);
        var bundle = FormatAssetBundleName(name);
        return IsStored(bundle, PathMgr.EUseType.OTHER)
            && Opens(bundle)
            && IsStored(bundle + BundleManifest.Ending, PathMgr.EUseType.OTHER);
    }

    public void CancelMission(int key) => Files.CancelMission(key);

    /// <summary>How far a download is. The last tenth of the bar is for what becomes of the files then.</summary>
    public void SetProgress(float progress) => Page?.SetProgress(progress * 0.9f, true);

    public static string FormatAssetBundleName(string name) => name.ToLowerInvariant();

    /// <summary>A file that the player has removed is fetched again, whatever its label says.</summary>
    private static bool IsStored(string name, PathMgr.EUseType useType) =>
        ZibUtility.CheckCRC(name) && File.Exists(PathMgr.GetDocumentDirectoryPath(name, false, useType));

    /// <summary>One that was emptied, cut short or locked away is fetched again before anything needs it.</summary>
    private static bool Opens(string bundle)
    {
        try
        {
            using var content = Bundle.Open(PathMgr.GetDocumentDirectoryPath(bundle, false, PathMgr.EUseType.OTHER));
            return true;
        }
        catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Log.Warn($"'{bundle}' is damaged and fetched again: {error.Message}");
            return false;
        }
    }

    private bool CheckLoaderState(string name) => name != "" && !m_dicMissionPool.ContainsKey(name);
}
