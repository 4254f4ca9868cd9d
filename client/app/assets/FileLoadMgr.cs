using Engine;
using Utility;

/// <summary>
/// The way into the download queues: numbers a mission, points it at the server or at this device, and stores what
/// comes back.
/// </summary>
public sealed class FileLoadMgr
{
    private readonly EmergencyStopHandler m_emergencyStopHandler = new();
    private readonly DownloadMgr m_DownloaderMgr;
    private readonly Action<string> forgetBundle;

    /// <param name="forgetBundle">Told the name of each bundle that is about to be fetched anew.</param>
    public FileLoadMgr(Downloader downloader, Action<string> forgetBundle)
    {
        m_DownloaderMgr = new(downloader, OnDownloadCompleted);
        this.forgetBundle = forgetBundle;
    }

    public bool CheckHaveMission() => m_DownloaderMgr.CheckHaveMission();

    /// <summary>Queues a request to the server and returns its number.</summary>
    public int AddCloudDownloadMission(IQuestParameter mission)
    {
        // refuses at once what could not be stored in the end
        if (mission.FileName != "")
            PathMgr.GetDocumentDirectoryPath(mission.FileName, false, mission.UseType);
        if (mission.Url == "")
            mission.Url = PathMgr.GetCloudSystemAssetBundlePath(mission.FileName, mission.UseType);
        if (mission is NormalParameter && !mission.FileName.Contains(BundleManifest.Ending))
            forgetBundle(mission.FileName);
        return Queue(mission);
    }

    /// <summary>Queues the reading of this device's copy and returns its number.</summary>
    public int AddLocalDownloadMission(IQuestParameter mission)
    {
        mission.Url = PathMgr.GetDocumentDirectoryPath(mission.FileName, true, mission.UseType);
        return Queue(mission);
    }

    public void CancelMission(int key) => m_emergencyStopHandler.emergencyStopMission(key);

    private int Queue(IQuestParameter mission)
    {
        mission.CompleteKey = m_emergencyStopHandler.registerStopSwitchAndGetKey(mission);
        m_DownloaderMgr.DownloadFile(mission);
        return mission.CompleteKey;
    }

    /// <summary>The label follows the file: one that was not stored as a whole never counts as current.</summary>
    private bool OnDownloadCompleted(IQuestParameter mission, byte[] content)
    {
        m_emergencyStopHandler.cancelRegister(mission.CompleteKey);
        var isHere = new Uri(mission.Url).IsFile;
        if (isHere || mission.FileName == "" || mission.FileName == ZibUtility.sceneVer)
            return true;
        var path = PathMgr.GetDocumentDirectoryPath(mission.FileName, false, mission.UseType);
        var stored = FilesWriter.WriteFile(path, content);
        if (!stored)
            return false;
        if (mission is StringParameter)
            TextSeals.Put(mission, content);
        ZibUtility.SaveCRC32(mission.FileName);
        return true;
    }
}
