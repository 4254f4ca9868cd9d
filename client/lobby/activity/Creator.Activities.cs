using Engine;
using Public;

namespace Lobby;

/// <summary>What is loaded for a timed event. It may arrive when another one runs already, which has no use for it.</summary>
public sealed partial class Creator
{
    private readonly ActivityInGameHallMgr m_activityInGameHallMgr = new();

    /// <summary>One collector for each template; events may share one.</summary>
    private readonly Dictionary<Template, Node> m_activityGameHall = [];

    /// <summary>None for what arrives after the player has logged out.</summary>
    private ActivityCreator? Events => Alive ? m_Lobby.g_activityFramework?.activityCreator : null;

    /// <summary>Fetches the event's collector and hands it to the event.</summary>
    public void createActivityInGameHall(EActivity activity)
    {
        if (Events?.IsRunning(activity) == true)
            m_activityInGameHallMgr.GetCollectorObject(activity, collector => SetCollector(activity, collector));
    }

    /// <summary>Opens the event's page, and fetches it if it isn't there yet.</summary>
    public void DownloadActivity(EActivity activity) =>
        AssetMgr.Instance.LoadFile(
            activity.ToString(),
            page => SetPage(activity, page),
            showLoading: true,
            showProgress: true,
            parent: m_tfParent
        );

    /// <summary>The page of a competition is the ranking.</summary>
    public void LoadCompetitionPage() => m_Lobby.g_BottomBar?.OnClickCharts();

    private void SetCollector(EActivity activity, Template template)
    {
        if (Events is not { } events || !events.IsRunning(activity))
            return;
        if (!m_activityGameHall.TryGetValue(template, out var collector))
            m_activityGameHall[template] = collector = template.Create(m_tfParent);
        events.registerActivityGameObjectInGameHall(collector);
    }

    private void SetPage(EActivity activity, Node page)
    {
        if (Events is { } events && events.IsRunning(activity))
            events.g_activityPacketParse!.RegisterActivity(page);
        else
            page.Destroy();
    }
}
