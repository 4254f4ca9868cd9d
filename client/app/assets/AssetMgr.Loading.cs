using System.Collections;
using Engine;

namespace Public;

public sealed partial class AssetMgr
{
    private const string LobbyPanelBundle = "lobbypanel";

    private void Queue(MissionParameter mission)
    {
        // two questions about the same download may have been open at once
        if (!m_dicMissionPool.TryAdd(mission.sAssetName, mission))
            return;
        m_sQuKeyPool.Enqueue(mission.sAssetName);
        if (!m_bIsLoading)
            Run(LoadAll());
    }

    private IEnumerator LoadAll()
    {
        m_bIsLoading = true;
        while (m_sQuKeyPool.TryDequeue(out var name))
        {
            // each load is a routine of its own: one that breaks down leaves the others standing
            yield return Run(Load(m_dicMissionPool[name]));
            DoLoadOver(m_dicMissionPool[name]);
        }
        m_bIsLoading = false;
    }

    private IEnumerator Load(MissionParameter mission)
    {
        if (mission.bShowLoading)
            ShowLoading(mission);
        yield return Download(mission);
        if (mission is { bShowLoading: true, bShowProgress: true })
            // what is there already is only read
            Page?.SetProgress(0.5f);
        var reading = Bundles.Read(mission.sAssetName);
        yield return Wait.For(() => reading.IsCompleted);
        if (reading.IsCompletedSuccessfully)
        {
            foreach (var bundle in reading.Result)
                Bundles.Add(bundle);
            yield return Run(mission.Make(Bundles.Find(mission.sAssetName)!));
        }
        if (!mission.IsMade)
            DoLoadError((reading.Exception?.InnerException as DamagedBundleException)?.Bundle ?? mission.sAssetName);
    }

    /// <summary>
    /// Fetches what is not current of the bundle and those that it needs. A download that fails never ends here: the
    /// box that tells of it ends the program.
    /// </summary>
    private IEnumerator Download(MissionParameter mission)
    {
        var due = Bundles
            .WithNeeds(mission.sAssetName)
            .Where(bundle => bundle == mission.sAssetName || Bundles.Find(bundle) == null)
            .Where(bundle => !IsFileExist(bundle, true))
            .ToArray();
        if (due.Length == 0)
            yield break;
        Log.Warn("DownloadAsset_" + mission.sOriginalName);
        var arrived = 0;
        foreach (var bundle in due)
            CreateAssetBundle(
                bundle,
                (_, _) => arrived++,
                mission.bShowLoading,
                mission.sLoadingMessage,
                mission.bShowProgress ? progress => SetProgress((arrived + progress) / due.Length) : null
            );
        yield return Wait.For(() => arrived == due.Length);
    }

    private static void ShowLoading(MissionParameter mission)
    {
        if (Page is not { } page)
            return;
        page.SetLoadingMsg(mission.sLoadingMessage);
        if (page.IsLoading)
            page.BeginStretch();
        else if (!UIMsgBox.IsShow)
            page.addLoadingEvent(LoadingMgr.ELoadingType.WAIT_FOR_BUNDLELOAD, !mission.bShowBackground);
    }

    private void DoLoadOver(MissionParameter mission)
    {
        m_dicMissionPool.Remove(mission.sAssetName);
        if (!mission.bShowLoading)
            return;
        Page?.cancelLoadingEvent(LoadingMgr.ELoadingType.WAIT_FOR_BUNDLELOAD);
        XMain.instance?.ReleaseMemory();
    }

    private void OnErrorOccurred(ErrorInformation error) => DoLoadError(error.sFileName);

    /// <summary>Removes what is broken, so that the next start fetches it anew, and tells the player.</summary>
    private void DoLoadError(string name)
    {
        Log.Error($"下載 {name} 失敗");
        DeleteFile(name);
        DeleteFile(name + BundleManifest.Ending);
        XMain.instance?.OnDownloadErrot();
        if (name == LobbyPanelBundle)
            XMain.instance?.LogoutFacebook("Can't load LobbyPanel");
    }

    private void DeleteFile(string name)
    {
        Bundles.Forget(name);
        Utility.ZibUtility.DeleteCRC32(name);
        try
        {
            File.Delete(PathMgr.GetDocumentDirectoryPath(name, false, PathMgr.EUseType.OTHER));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"刪除該檔案失敗：{name}");
        }
    }
}
