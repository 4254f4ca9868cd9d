using Engine;

/// <summary>Puts missions in order, and tells them how they went.</summary>
public sealed class DownloadMgr
{
    public enum EDownloadResult
    {
        ERROR,
        SHOW_PROGRESS,
        COMPLETE,
    }

    private readonly Func<IQuestParameter, byte[], bool> m_onMissionCompleted;
    private readonly DownloadMissionPool pool = new();
    private readonly ReportSender sender = new();
    private readonly Downloader downloader;

    /// <param name="onMissionCompleted">Stores the content; false when it could not.</param>
    public DownloadMgr(Downloader downloader, Func<IQuestParameter, byte[], bool> onMissionCompleted)
    {
        this.downloader = downloader;
        m_onMissionCompleted = onMissionCompleted;
        downloader.Init(pool.GetMission, CatchDownloadResult);
    }

    public bool CheckHaveMission() => pool.CheckHaveMission();

    public void DownloadFile(IQuestParameter mission)
    {
        if (pool.CheckIfMissionExists(mission))
        {
            Log.Warn("重覆下載相同內容:" + mission.FileName);
            return;
        }
        if (mission.FirstDownload)
            pool.AddFirstDownloadMissionPool(mission);
        else if (mission.IfShowLoading)
            pool.AddShowLoadingMissionPool(mission);
        else
            pool.AddNormalMission(mission);
        downloader.DownloadFile();
    }

    /// <summary>A callback that fails costs its own mission only: the ones behind it still run.</summary>
    public void CatchDownloadResult(HttpCall call, IQuestParameter mission, EDownloadResult result)
    {
        try
        {
            switch (result)
            {
                case EDownloadResult.ERROR:
                    sender.CameOutErrorMsg(mission, call, call.Error!);
                    break;
                case EDownloadResult.SHOW_PROGRESS:
                    sender.CameOutProgress(mission, call);
                    break;
                case EDownloadResult.COMPLETE:
                    HandleResult(mission, call);
                    break;
            }
        }
        catch (Exception error)
        {
            Log.Error(error, $"Result of the download of '{mission.FileName}'");
        }
        if (result != EDownloadResult.SHOW_PROGRESS && !CheckHaveMission())
            Utility.ZibUtility.SaveLabels();
    }

    public void HandleResult(IQuestParameter mission, HttpCall call)
    {
        var stored = m_onMissionCompleted(mission, call.Bytes);
        if (mission.IsEmergencyStop)
            return;
        // the other kinds hand their content over from memory, so a full disk only costs them the next start's download
        if (!stored && mission is NormalParameter)
            sender.CameOutErrorMsg(mission, call, "The file could not be stored");
        else
            mission.VisitBy(sender, call);
    }
}
