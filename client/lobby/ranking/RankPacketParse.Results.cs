using Communication;

namespace Rank;

/// <summary>The results of a period that is over, which a device shows once.</summary>
public sealed partial class RankPacketParse
{
    private DateTime m_dNextTime;
    private bool m_bRankEnd;

    // The results of this period, and those of the one before, have not been shown.
    private bool m_bFirstOpenEndRank;
    private bool m_bFirstEndRank;
    private bool m_bFirstOpenLastEndRank;

    /// <summary>The standing was asked for by the countdown: the period ends under the player's eyes.</summary>
    private bool m_bNeedShowHint;

    /// <summary>Shows the results that wait for a good moment.</summary>
    private Action? SetEndRankResult;

    public bool IsRankEnd => m_bRankEnd;

    /// <summary>Counts this period's results as seen.</summary>
    public void ShowRankEndHint()
    {
        if (m_bFirstEndRank)
            Stamp(RnakFirstEndKey, m_dOpenTime);
        m_bFirstEndRank = false;
    }

    public void ShowEndRankResult()
    {
        (var show, SetEndRankResult) = (SetEndRankResult, null);
        show?.Invoke();
    }

    private void ReadRankEnd(封包解析 data)
    {
        m_bRankEnd = true;
        LobbyObject?.g_BottomBar?.SetRankingEffect(false);
        var results = new List<RankResult>();
        foreach (var (type, rank, score) in ReadStandings(data))
        {
            if (FindSet(type) is not { } set)
                continue;
            set.m_lMyScore = score;
            results.Add(new(type, rank, set.RewardOf(rank) ?? RewardData.None));
        }
        var (largestReward, untilNext) = (data.Get_Long(6), data.Get_TimeSpan());
        if (data.HasNextByte)
            m_dNextTime = data.Get_DateTime();
        // the results may have to wait, and meanwhile time passes
        var nextOpen = Lobby.ServerClock.BestKnownTime + untilNext;
        SetEndRankResult = () => SetEndRankData(results, nextOpen, largestReward);
        if (m_bNeedShowHint)
            ShowEndRankResult();
        m_bNeedShowHint = false;
        Stamp(RankLastEndKey, m_dNextTime);
        Window.StartRunTime(RankWaitTime.NextOpen, untilNext);
        AwaitBatch(RankEndEvent);
    }

    private void RankEndEvent()
    {
        if (Window.Active || m_bNeedOpenRank)
            ShowLists();
    }

    private void SetEndRankData(List<RankResult> results, DateTime nextOpen, long largestReward)
    {
        if (m_bFirstEndRank)
            Window.SetEndRankData(results, largestReward, nextOpen);
        m_bFirstOpenEndRank = m_bFirstEndRank = m_bFirstOpenLastEndRank = false;
        Stamp(RnakFirstEndKey, m_dOpenTime);
        Stamp(RankFirstCloseKey, m_dOpenTime);
    }

    private void ReadLastRank(封包解析 data)
    {
        var largestReward = data.Get_Long(6);
        var results = new List<RankResult>();
        while (data.HasNextByte)
        {
            if ((RankType)data.Get_Byte() is not RankType.Null and var type && data.Get_int_2() is > 0 and var rank)
                results.Add(new(type, rank, rank <= RewardData.Places ? RewardData.Read(data) : RewardData.None));
        }
        if (results.Count == 0 || !m_bFirstOpenLastEndRank)
            return;
        SetEndRankResult = () => Window.SetEndRankData(results, largestReward, DateTime.MinValue);
        if (IsComeFromLogin)
            return;
        ShowEndRankResult();
        m_bFirstOpenLastEndRank = false;
    }

    /// <summary>The greetings after the login are over.</summary>
    private void OnBannerAllClose()
    {
        if (m_bRankEnd)
            Window.SetEndTimeText();
        if (m_bRankEnd ? !m_bFirstOpenEndRank : !m_bFirstOpenLastEndRank || SetEndRankResult == null)
            return;
        ShowEndRankResult();
        m_bFirstOpenLastEndRank = false;
    }
}
