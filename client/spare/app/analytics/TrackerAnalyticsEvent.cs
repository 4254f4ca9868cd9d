/*
 * Hooks its node's click on start; each click passes the key and values to LogEventMgr, or does
 * nothing without an instance.
 */
using Engine;

/// <summary>Reports the clicks on its object.</summary>
public class TrackerAnalyticsEvent : Component
{
    public string m_sEventKey { get; set; } = "";

    public TrackerEvent.EventParameter[] m_eventValue { get; set; } = [];

    protected override void OnStart() => Touch.On(Node).Click.Add(Click);

    protected virtual void Click(Node sender) => LogEventMgr.instance?.TrackerLogEvent(m_sEventKey, m_eventValue);
}
