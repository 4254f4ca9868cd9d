using Engine;

namespace Game251;

/// <summary>The ranking. It is redrawn between spins only, so that nothing moves while the reels turn.</summary>
public sealed class GameRankMgr : Component
{
    private List<GameRankData> realDatas = [];
    private GameRankData[] showDatas = [];
    private GameRankData? selfData;

    public WrapContent wrapContent { get; set; } = null!;

    /// <summary>A short ranking is filled up to so many rows.</summary>
    public int maxEmptyItemCount { get; set; } = 5;

    public Lobby.BasicInfo? BasicInfo { get; set; }

    public void Init()
    {
        wrapContent.InitItem = UpdateItem;
        Refresh();
    }

    public void SetAllData(List<GameRankData> players)
    {
        realDatas = players;
        selfData = players.Find(IsSelfData) ?? selfData;
    }

    public void SetSelfData(GameRankData data) => selfData = data;

    public void Refresh()
    {
        showDatas = [.. realDatas];
        if (selfData != null)
        {
            BasicInfo?.SetTournamentRank(selfData.rank);
            BasicInfo?.SetTournamentScore(selfData.score);
        }
        var last = 1 - Math.Max(showDatas.Length, maxEmptyItemCount);
        if (wrapContent.MinIndex == last)
        {
            // no row moves away under a finger that presses it
            wrapContent.Repaint();
            return;
        }
        // the list paints only the rows that it needs
        foreach (var row in wrapContent.Node.GetBelow<GameRankItem>(inactiveToo: true))
            row.Hide();
        wrapContent.MinIndex = last;
        wrapContent.SortBasedOnScroll();
        wrapContent.WrapAll();
    }

    /// <param name="itemIndex">Which of the row objects.</param>
    /// <param name="positionIndex">Counts downwards from 0.</param>
    public void UpdateItem(Node row, int itemIndex, int positionIndex)
    {
        var item = row.Need<GameRankItem>();
        if (-positionIndex < showDatas.Length)
        {
            var data = showDatas[-positionIndex];
            item.ShowRankData(data, IsSelfData(data));
        }
        else if (itemIndex < maxEmptyItemCount)
            item.ShowEmpty(itemIndex + 1);
        else
            item.Hide();
    }

    public bool IsSelfData(GameRankData data) => data.DisplayName == BasicInfo?.GetName();
}
