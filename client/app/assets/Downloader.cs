using System.Collections;
using Engine;

/// <summary>Fetches one mission after the other, and music beside them, watched frame by frame.</summary>
public sealed class Downloader : Component
{
    /// <summary>How long a frame may stand still for an answer where only a loading page is seen.</summary>
    private static readonly TimeSpan Glance = TimeSpan.FromMilliseconds(10);

    private bool m_bIsDownloading;
    private long wokenAt;
    private Func<IQuestParameter?> takeMission = () => null;
    private Action<HttpCall, IQuestParameter, DownloadMgr.EDownloadResult> deliver = (_, _, _) => { };

    public void Init(
        Func<IQuestParameter?> takeMission,
        Action<HttpCall, IQuestParameter, DownloadMgr.EDownloadResult> deliver
    )
    {
        this.takeMission = takeMission;
        this.deliver = deliver;
    }

    /// <summary>Starts on what waits, unless that is under way already.</summary>
    public void DownloadFile()
    {
        if (m_bIsDownloading)
            return;
        wokenAt = Time.Frame;
        Run(DownloadAll());
    }

    private IEnumerator DownloadAll()
    {
        m_bIsDownloading = true;
        while (takeMission() is { } mission)
            // music may be long in the making, and nothing else waits for it
            if (mission is AudioClipParameter)
                Run(Download(mission));
            else
                yield return Download(mission);
        m_bIsDownloading = false;
    }

    private IEnumerator Download(IQuestParameter mission)
    {
        if (mission.IsEmergencyStop)
            yield break;
        if (mission is { IfShowLoading: true, LoadingMessage: not "" })
            XMain.instance?.loadingMgr.SetLoadingMsg(mission.LoadingMessage);
        var call = GetLoader(mission);
        // a frame for each small file would make a start long, so what lies on this device is read at once, and a loading page
        // waits a moment for a server. The first answer never comes within the request, though: who asks must know the
        // mission's number first
        var isFirst = Time.Frame == wokenAt;
        if (mission.Url.StartsWith("file:") && !isFirst)
            call.Finish();
        else if (!mission.IfShowLoading || isFirst || !call.Finish(Glance))
            do
            {
                yield return null;
                if (mission.IsEmergencyStop)
                {
                    call.Cancel();
                    yield break;
                }
                if (call.Progress > 0)
                    deliver(call, mission, DownloadMgr.EDownloadResult.SHOW_PROGRESS);
            } while (!call.Done);
        var failed = call.Error != null;
        deliver(call, mission, failed ? DownloadMgr.EDownloadResult.ERROR : DownloadMgr.EDownloadResult.COMPLETE);
    }

    private static HttpCall GetLoader(IQuestParameter mission) =>
        mission.WWWForm is { } form ? Http.PostForm(mission.Url, form) : Http.Get(mission.Url);
}
