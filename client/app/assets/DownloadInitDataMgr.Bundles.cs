/*
 * Works out which bundles and banner pictures this device lacks, queues their downloads and ends
 * the step when the last one is answered. Both public methods filter first, then call Begin to
 * reset the counts, and only then queue missions, whose messages and progress use these counts.
 * The set downloadsUnderWay holds the numbers of the awaited missions; Completed takes one out,
 * and once the set is empty CheckAllDownloadDataCompleted calls AllDataDownloadFinish.
 */
using System.Globalization;
using Engine;
using Public;
using Utility;

public sealed partial class DownloadInitDataMgr
{
    private readonly HashSet<int> downloadsUnderWay = [];
    /// <summary>
    /// Stays as Begin set it while downloadsUnderWay shrinks: with 4 in all, 3 under way and the
    /// present one half done, OnProgress reports (4 - 3 + 0.5) / 4 = 0.375.
    /// </summary>
    private int m_totalDownloadCount;
    private int m_iLogDownloadCount;

    private static LoadingMgr? Page => XMain.instance?.loadingMgr;

    /// <summary>Fetches the lobby's bundles and the banners' pictures that are not current.</summary>
    /// <param name="needAsk">Lets the player decide; if he declines, the next step does not come.</param>
    public void DownloadRequiredAssetBundle(bool needAsk)
    {
        var bundles = NeedDownload(RequiredAssets.m_listAssetNames);
        var pictures = NeedDownloadTexture();
        var files = Files(bundles).Concat(pictures).ToArray();
        if (files.Length > 0)
            Log.Warn("Init Download Data Size_" + AssetMgr.Instance.GetDataSizeToMessage(files));
        if (files.Length == 0 || !needAsk)
        {
            Start();
            return;
        }
        LogEventMgr.instance?.TrackerLogEvent("UpdateDownloadStart");
        AssetMgr.Instance.ShowAskDownloadMsg(
            Start,
            () => LogEventMgr.instance?.TrackerLogEvent("UpdateDownloadCancell"),
            files
        );

        void Start()
        {
            // the login scene, where a player is asked, shows nothing of a download
            if (needAsk && files.Length > 0 && Page?.CheckHaveKey(LoadingMgr.ELoadingType.WAIT_FOR_FILELOAD) == false)
                Page.addLoadingEvent(LoadingMgr.ELoadingType.WAIT_FOR_FILELOAD, hideBackground: false);
            Begin(bundles.Length + pictures.Length);
            DownloadAssetBundles(bundles);
            DownloadPendingTexture(pictures);
            // Ends the step at once if nothing was queued, since no answer would come then;
            // otherwise it returns, and the last answer ends the step.
            CheckAllDownloadDataCompleted();
        }
    }

    /// <summary>Offers the bundles that a beginner doesn't need yet.</summary>
    public void DownloadAnotherAssetBundle()
    {
        var bundles = NeedDownload(RequiredAssets.m_listAnotherAssetNames);
        if (bundles.Length == 0)
        {
            CheckAllDownloadDataCompleted();
            return;
        }
        // Declining only logs an event here, so AllDataDownloadFinish is not called.
        AssetMgr.Instance.ShowAskDownloadMsg(
            () =>
            {
                LogEventMgr.instance?.TrackerLogEvent("AnotherAssetDownloadStart");
                Begin(bundles.Length);
                DownloadAssetBundles(bundles);
            },
            () => LogEventMgr.instance?.TrackerLogEvent("AnotherAssetDownloadCancell"),
            Files(bundles)
        );
    }

    private static string[] NeedDownload(IEnumerable<string> names) =>
        [.. names.Where(name => !AssetMgr.Instance.IsFileExist(name, true)).Select(AssetMgr.FormatAssetBundleName)];

    /// <summary>
    /// Manifests belong to the files the player is asked about, but not to the number of downloads
    /// that Begin gets.
    /// </summary>
    private static IEnumerable<string> Files(IEnumerable<string> bundles) =>
        bundles.SelectMany(bundle => (string[])[bundle, bundle + BundleManifest.Ending]);

    private static string[] NeedDownloadTexture()
    {
        var banners = ZibUtility.BannerDataList.Select(banner => banner.sDownloadImageName).ToArray();
        // Except drops the pictures that a banner names already, and repeats among the events as
        // well.
        var events = ZibUtility.ActivityBannerDataList.Select(banner => banner.sDownloadImageName).Except(banners);
        return
        [
            .. banners
                .Concat(events)
                .Where(image => image != "" && AssetMgr.Instance.GetDataSize(image) > 0)
                .Where(image => !AssetMgr.Instance.IsFileExist(image, false)),
        ];
    }

    private void Begin(int count)
    {
        // Numbers left from an earlier step go, so Completed ignores their late answers.
        downloadsUnderWay.Clear();
        (m_iLogDownloadCount, m_totalDownloadCount) = (0, count);
    }

    private void DownloadAssetBundles(IEnumerable<string> bundles)
    {
        // Only the bundle's own number is kept, not its manifest's, so the pair counts as one
        // download. The answer must come after the number is added, or Completed would not find
        // it.
        foreach (var bundle in bundles)
            downloadsUnderWay.Add(
                AssetMgr.Instance.CreateAssetBundle(
                    bundle,
                    (_, key) => Completed(key),
                    true,
                    NextMessage(bundle),
                    OnProgress
                )
            );
    }

    /// <summary>A banner whose picture can't be had is no reason to keep the player waiting.</summary>
    private void DownloadPendingTexture(IEnumerable<string> images)
    {
        foreach (var image in images)
        {
            var mission = new TextureParameter((_, key) => Completed(key), image, PathMgr.EUseType.BANNER)
            {
                IfShowLoading = true,
                LoadingMessage = NextMessage(image),
                ShowProgressCallBack = OnProgress,
                ErrorCallBack = error =>
                {
                    Log.Warn($"The banner {error.sFileName} is missing: {error.sErrorMsg}");
                    Completed(error.iErrorMissionKey);
                },
            };
            // A request that fails gives -1; such a picture is not awaited, though it still counts
            // in the total.
            var key = AssetMgr.Instance.LoadFile(mission);
            if (key > 0)
                downloadsUnderWay.Add(key);
        }
    }

    /// <summary>One file comes after the other.</summary>
    private void OnProgress(float progress) =>
        AssetMgr.Instance.SetProgress(
            (m_totalDownloadCount - downloadsUnderWay.Count + progress) / m_totalDownloadCount
        );

    /// <summary>
    /// The count rises when a mission is queued, not when its download starts: with 2 bundles and 1
    /// picture, the picture's message ends in (3/3).
    /// </summary>
    private string NextMessage(string name) =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"Downloading {name} ({++m_iLogDownloadCount}/{m_totalDownloadCount})"
        );

    private void Completed(int key)
    {
        // An answer whose number is gone already must not end the step a second time.
        if (downloadsUnderWay.Remove(key))
            CheckAllDownloadDataCompleted();
    }

    private void CheckAllDownloadDataCompleted()
    {
        if (downloadsUnderWay.Count > 0)
            return;
        AllDataDownloadFinish?.Invoke();
        Page?.EndWait(LoadingMgr.ELoadingType.WAIT_FOR_FILELOAD);
    }
}
