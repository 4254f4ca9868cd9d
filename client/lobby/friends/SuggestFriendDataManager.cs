namespace Lobby;

/// <summary>The players whom the server has suggested as friends, in the order of their arrival.</summary>
internal sealed class SuggestFriendDataManager
{
    private const int maxSuggestCount = 100;

    public List<SuggestData> DataList { get; } = [];

    public bool IsDataFull => DataList.Count >= maxSuggestCount;

    public bool TryFindAndUpdateData(SuggestData news)
    {
        var known = DataList.Find(one => one.UserID == news.UserID);
        known?.Update(news);
        return known != null;
    }
}
