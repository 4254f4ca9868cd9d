using Engine;

/// <summary>Reports the clicks on its object, with who clicked and the player's level.</summary>
public sealed class TrackerEventWithUserIdAndLevelBtn : TrackerAnalyticsEvent
{
    protected override void Click(Node sender)
    {
        var report = new TrackerEvent(m_sEventKey, hasUserIdParam: true, hasLevelParam: true);
        foreach (var (name, value) in m_eventValue)
            report.AddParam(name, value);
        report.Send();
    }
}
