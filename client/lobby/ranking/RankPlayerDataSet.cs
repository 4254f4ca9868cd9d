using Engine;
using Utility;

namespace Rank;

/// <summary>One board of the period: its rewards, the rows that arrive and the rows that are shown.</summary>
public sealed class RankPlayerDataSet
{
    public const string RankLastOrderKey = "LastRank";

    public RankType m_eRankType { get; set; }

    /// <summary>The player's place in the last list; 0 for none.</summary>
    public int NowRank { get; private set; }

    public long m_lMyScore { get; set; }

    public List<RankPlayerData> m_rankPlayerDatas { get; private set; } = [];

    /// <summary>The rows of the batch that is arriving.</summary>
    public List<RankPlayerData> m_playerData { get; } = [];

    public List<RewardData> m_rewardDatas { get; } = [];

    private string RowsKey => $"RankData_{m_eRankType}";

    public static string LastRankKey(RankType type) => $"{RankLastOrderKey}_{type}";

    public RewardData? RewardOf(int rank) => m_rewardDatas.ElementAtOrDefault(rank - 1);

    /// <summary>The player is on the board, and not at the place that the preferences hold under this key.</summary>
    public bool RankChange(string key) => NowRank > 0 && NowRank != Preferences.GetInt($"{key}_{m_eRankType}");

    /// <summary>How the player has moved since the places were saved. Entering the board is a rise.</summary>
    public RankChangeType GetRankChangeType() =>
        Preferences.GetInt(LastRankKey(m_eRankType)) switch
        {
            var last when NowRank == 0 || NowRank == last => RankChangeType.NoChange,
            var last when last != 0 && last < NowRank => RankChangeType.Down,
            _ => RankChangeType.Up,
        };

    public string? TargetPlayerRank(int rank) => m_rankPlayerDatas.Find(row => row.Rank == rank)?.DisplayName;

    public void FindPlayer(string name)
    {
        if (m_playerData.Count == 0)
            return;
        NowRank = m_playerData.FindIndex(row => name != "" && row.DisplayName == name) + 1;
        if (NowRank > 0)
            m_lMyScore = m_playerData[NowRank - 1].lScore;
    }

    /// <summary>The received rows become the shown ones, each with an arrow from where it stood.</summary>
    public void ProcessRankData()
    {
        if (m_playerData.Count == 0)
            return;
        foreach (var (index, row) in m_playerData.Index())
        {
            var before = m_rankPlayerDatas.Find(shown => shown.DisplayName == row.DisplayName)?.Rank ?? 0;
            (row.Rank, row.rewardData) = (index + 1, RewardOf(index + 1));
            row.Score = ZibUtility.GetNumberWithComma(row.lScore);
            row.RankChange =
                before == 0 || before == row.Rank ? RankChangeType.NoChange
                : before < row.Rank ? RankChangeType.Down
                : RankChangeType.Up;
        }
        m_rankPlayerDatas = [.. m_playerData];
        while (m_rankPlayerDatas.Count < RewardData.TopRows)
            m_rankPlayerDatas.Add(new());
    }

    public void Save()
    {
        Preferences.SetString(
            RowsKey,
            string.Join(':', m_rankPlayerDatas.Select(row => $"{row.DisplayName},{row.Rank}"))
        );
        Preferences.SetInt(LastRankKey(m_eRankType), NowRank);
    }

    /// <summary>Brings back the saved places, on a device whose preferences name this board.</summary>
    public void Restore()
    {
        if (!Preferences.Has($"RankType_{m_eRankType}"))
            return;
        foreach (var saved in Preferences.GetString(RowsKey).Split(':'))
            if (saved.Split(',') is [var name, var rank, ..])
                m_rankPlayerDatas.Add(new() { DisplayName = name, Rank = int.TryParse(rank, out var at) ? at : 0 });
    }
}
