/*
 * Starts and stops the lobby's three hint bubbles. Callers choose one by EHint, and the ranking
 * bubble can queue behind the mission bubble through that item's finish callback. The three items
 * must be assigned before OnCreated runs, since it hides them all.
 */
using Engine;

namespace Lobby;

/// <summary>The bubbles that point at something new.</summary>
public sealed class HintPanel : Component
{
    public enum EHint
    {
        MaxBet,
        Mission,
        Ranking,
    }

    // set by the lobby's template

    public HintItem m_MaxBetHintItem { get; set; } = null!;

    public HintItem m_MissionHintItem { get; set; } = null!;

    public HintItem m_RankingHintItem { get; set; } = null!;

    private HintItem[] Items => [m_MaxBetHintItem, m_MissionHintItem, m_RankingHintItem];

    public void StartHint(EHint hint)
    {
        switch (hint)
        {
            case EHint.MaxBet:
                // The bubble plays even without a root; the setting that asks for it is cleared
                // only where there is a root to hold it.
                m_MaxBetHintItem.StartHint();
                if (XMain.instance is { } root)
                    root.localSetting.NeedHintMaxBetUp = false;
                break;
            case EHint.Mission:
                m_MissionHintItem.StartHint();
                break;
            case EHint.Ranking:
                StartRankingHint();
                break;
        }
    }

    public void StopAllHint()
    {
        foreach (var item in Items)
            item.Stop();
    }

    public void ClearCallbacks()
    {
        foreach (var item in Items)
            item.m_onPlayFinished = null;
    }

    protected override void OnCreated()
    {
        foreach (var item in Items)
            item.SetActive(false);
    }

    /// <summary>One bubble at a time: the missions go first.</summary>
    private void StartRankingHint()
    {
        if (m_MissionHintItem.IsPlaying)
        {
            // Replaces any callback the mission bubble had, so the ranking bubble starts when that
            // one finishes.
            m_MissionHintItem.m_onPlayFinished = m_RankingHintItem.StartHint;
            return;
        }
        // Once the ranking bubble finishes, all three callbacks are dropped, including one left on
        // the mission bubble.
        m_RankingHintItem.m_onPlayFinished = ClearCallbacks;
        m_RankingHintItem.StartHint();
    }
}
