/// <summary>What waits to be fetched: three queues, and an earlier one is emptied before the next.</summary>
public sealed class DownloadMissionPool
{
    /// <summary>
    /// Each queue is first in, first out. GetMission looks here first every time, so a mission
    /// added here late still goes before those that wait in the other two.
    /// </summary>
    private readonly Queue<IQuestParameter> m_quFirstMissionPool = [];
    private readonly Queue<IQuestParameter> m_quShowLoadingMissionPool = [];
    private readonly Queue<IQuestParameter> m_quNormalMissionPool = [];

    public void AddFirstDownloadMissionPool(IQuestParameter mission) => m_quFirstMissionPool.Enqueue(mission);

    public void AddShowLoadingMissionPool(IQuestParameter mission) => m_quShowLoadingMissionPool.Enqueue(mission);

    public void AddNormalMission(IQuestParameter mission) => m_quNormalMissionPool.Enqueue(mission);

    /// <summary>
    /// Counts only what waits: a mission that GetMission has handed out is no longer included, even
    /// while it downloads.
    /// </summary>
    public bool CheckHaveMission() =>
        m_quFirstMissionPool.Count + m_quShowLoadingMissionPool.Count + m_quNormalMissionPool.Count > 0;

    /// <summary>
    /// Also false for a mission already handed out, which can therefore be queued again.
    /// </summary>
    public bool CheckIfMissionExists(IQuestParameter mission) =>
        m_quFirstMissionPool.Contains(mission)
        || m_quShowLoadingMissionPool.Contains(mission)
        || m_quNormalMissionPool.Contains(mission);

    /// <summary>The next mission, or none.</summary>
    public IQuestParameter? GetMission() =>
        m_quFirstMissionPool.TryDequeue(out var mission)
        || m_quShowLoadingMissionPool.TryDequeue(out mission)
        || m_quNormalMissionPool.TryDequeue(out mission)
            ? mission
            : null;
}
