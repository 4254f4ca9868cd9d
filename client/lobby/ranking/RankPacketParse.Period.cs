/*
 * Reads the running period and its lists, and keeps marks on the device of what has been seen.
 * ReadPeriod builds the boards and asks for the results. ReadRankStart takes the player's scores
 * and has AwaitBatch empty the rows and store an action; ConvertPlayerData then adds rows packet
 * by packet and runs that action after the last one. Arriving rows stay in m_playerData until
 * ShowLists makes them the shown ones. The boards must be there before standings or lists, because
 * NeedSet throws without them.
 */
using Communication;
using Engine;
using Lobby;

namespace Rank;

/// <summary>The period that runs: its boards, the player's standing and the lists.</summary>
public sealed partial class RankPacketParse
{
    // Each key holds the opening time of the period in which this device has last seen or done something.
    private const string RankFirstOpenKey = "RankOpenTime";
    private const string RankFirstCloseKey = "RankCloseTime";
    private const string RnakFirstEndKey = "RankEndTime";
    private const string RankLastEndKey = "RankLastEnd";
    private const string RankFirstOpenPrize = "RankPrize";

    private DateTime m_dOpenTime;

    /// <summary>The window has not been opened in this period.</summary>
    private bool m_bFirstOpenRank;

    /// <summary>Runs once, after the last list of a batch.</summary>
    private Action? ConvertPlayerDataEndEvent;

    public IReadOnlyList<RankPlayerDataSet> m_rankPlayerDataSet { get; private set; } = [];

    /// <summary>The window had not been opened in this period when the period was last told.</summary>
    public bool NeedShowOpen { get; private set; }

    private static void Stamp(string key, DateTime time) => Preferences.SetString(key, $"{time.Ticks}");

    /// <summary>
    /// Lazy: bytes leave the packet only as the caller's loop advances, so the loop must run to its
    /// end before anything behind the standings is read.
    /// </summary>
    private static IEnumerable<Standing> ReadStandings(封包解析 data)
    {
        for (int left = data.Get_Byte(); left > 0; left--)
            yield return new((RankType)data.Get_Byte(), data.Get_int_2(), data.Get_Long(6));
    }

    /// <summary>
    /// Needs m_dOpenTime of the current period. Any stored text other than its ticks counts as
    /// first, so a new period resets the marks by itself.
    /// </summary>
    private bool IsFirst(string key) => Preferences.GetString(key) != $"{m_dOpenTime.Ticks}";

    private RankPlayerDataSet? FindSet(RankType type) =>
        m_rankPlayerDataSet.FirstOrDefault(set => set.m_eRankType == type);

    /// <summary>
    /// ReceiveRankData catches the exception, logs it and gives up the rest of the packet.
    /// </summary>
    private RankPlayerDataSet NeedSet(RankType type) =>
        FindSet(type) ?? throw new InvalidDataException($"The period has no board {type}");

    private void ReadPeriod(封包解析 data)
    {
        m_dOpenTime = data.Get_DateTime();
        var (closeTime, timeLeft) = (data.Get_DateTime(), data.Get_TimeSpan());
        // The sets are created here once and filled in place below; a lazy query would make new,
        // empty sets at each walk.
        m_rankPlayerDataSet = [.. Enumerable.Range(0, data.Get_Byte()).Select(_ => new RankPlayerDataSet())];
        foreach (var set in m_rankPlayerDataSet)
        {
            set.m_eRankType = (RankType)data.Get_Byte();
            for (var place = 0; place < RewardData.Places; place++)
                set.m_rewardDatas.Add(RewardData.Read(data));
        }
        // Restore builds its preference keys from m_eRankType, so the types must have been read
        // first.
        foreach (var set in m_rankPlayerDataSet)
            set.Restore();
        Window.SetData(m_rankPlayerDataSet, closeTime);
        // Compares the marks with m_dOpenTime, and sets the flag that decides below whether the
        // last results are asked for.
        SetFirstOpenRank();
        Window.StartRunTime(RankWaitTime.Open, timeLeft);
        m_bRankEnd = false;
        Request(RankCommand.RANK_END);
        if (!m_bFirstOpenLastEndRank || timeLeft <= TimeSpan.Zero)
            return;
        Request(RankCommand.LAST_RANK);
        // Stamped with the request and not with the answer, so the next ReadPeriod in this period
        // doesn't ask again. The flag itself stays true here, because ReadLastRank accepts the
        // answer only while it is.
        Stamp(RankLastEndKey, m_dOpenTime);
    }

    private void SetFirstOpenRank()
    {
        NeedShowOpen = m_bFirstOpenRank = IsFirst(RankFirstOpenKey);
        m_bFirstOpenEndRank = IsFirst(RankFirstCloseKey);
        m_bFirstEndRank = IsFirst(RnakFirstEndKey);
        m_bFirstOpenLastEndRank = IsFirst(RankLastEndKey);
        Window.g_bFirstPrize = IsFirst(RankFirstOpenPrize);
        // Until the window is opened in the new period, places saved earlier are removed, or
        // GetRankChangeType would measure the player's move against them.
        if (m_bFirstOpenRank)
            foreach (var type in Enum.GetValues<RankType>())
                Preferences.Delete(RankPlayerDataSet.LastRankKey(type));
    }

    private void ReadRankStart(封包解析 data)
    {
        var untilUpdate = data.Get_TimeSpan();
        var ranks = new List<int>();
        foreach (var (type, rank, score) in ReadStandings(data))
        {
            NeedSet(type).m_lMyScore = score;
            ranks.Add(rank);
        }
        // Zeros are left out: 0, 7 and 3 give 3. Without any place DefaultIfEmpty supplies a 0,
        // where Min alone would throw on the empty list.
        LobbyObject?.g_BottomBar?.SetRankText(ranks.Where(rank => rank > 0).DefaultIfEmpty().Min());
        LobbyObject?.g_BottomBar?.SetRankingEffect(m_bFirstOpenRank);
        Window.StartRunTime(RankWaitTime.Update, untilUpdate);
        AwaitBatch(RankStartEvent);
    }

    /// <summary>
    /// ConvertPlayerData only appends, so rows of an earlier batch must go first. A second call
    /// before the batch ends replaces the waiting action.
    /// </summary>
    private void AwaitBatch(Action onEnd)
    {
        foreach (var set in m_rankPlayerDataSet)
            set.m_playerData.Clear();
        ConvertPlayerDataEndEvent = onEnd;
    }

    private void ConvertPlayerData(封包解析 data)
    {
        var set = NeedSet((RankType)data.Get_Byte());
        // Joined before the split, so a record cut between two pieces stays whole: "a;b" and "c;d"
        // give a, bc and d.
        var text = string.Concat(Enumerable.Range(0, data.Get_Byte()).Select(_ => data.Get_String_含長度()));
        var moreFollow = data.Get_Bool();
        foreach (var (index, record) in text.Split(';').Index())
        {
            if (RankPlayerData.Parse(record) is { } row)
                set.m_playerData.Add(row);
            else if (record != "")
                Log.Error($"解析錯誤_{index}_{record}");
        }
        if (moreFollow)
            return;
        (var onEnd, ConvertPlayerDataEndEvent) = (ConvertPlayerDataEndEvent, null);
        // The field was emptied before the call, so the action runs once and may itself set up
        // another batch.
        onEnd?.Invoke();
        // Comes after the action, which may have replaced the shown rows that Save writes.
        SaveRankData();
    }

    private void RankStartEvent()
    {
        foreach (var set in m_rankPlayerDataSet)
            set.FindPlayer(BasicInfo.playerName);
        // Otherwise the rows stay in m_playerData, and the shown ones keep the places from which
        // the arrows are worked out.
        if (Window.Active || m_bNeedOpenRank || IsInGame)
            ShowLists();
        if (!IsComeFromLogin && IsInLobby)
            LobbyObject?.OpenHintPanel(HintPanel.EHint.Ranking);
    }

    private void ShowLists()
    {
        foreach (var set in m_rankPlayerDataSet)
            set.ProcessRankData();
        Window.ShowRows();
        if (!m_bNeedOpenRank)
            return;
        // The lists are here, so the watchdog must not withdraw the wish to open any more.
        watchdog.Stop();
        m_bNeedOpenRank = false;
        Window.OpenRank();
    }

    private void SaveRankData()
    {
        foreach (var set in m_rankPlayerDataSet)
            set.Save();
        Preferences.Save();
    }
}
